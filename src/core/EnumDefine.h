#pragma once

#include "engine/base/Record.h"

// Enumerations that many features and tables share.
namespace Nuvor::Game::EnumDefine {

enum class ItemType { Currency, Prop, ShopEmployee, Pet, CompanyExp, MonthCard, StoreWorker };
constexpr auto NamesOf(ItemType) { return Engine::NamesInCode<ItemType>(); }

enum class PayType { None, Money, Diamond, Ad };
constexpr auto NamesOf(PayType) { return Engine::NamesInCode<PayType>(); }

// Kinds of lasting bonuses; their names are also sprites.
enum class ValueProperty {
  MoneyEnhance,
  OfflineLimit,
  MoodImprove,
  OrderEnhance,
  GiftTimesImprove,
  MenuUnlockImprove,
  None,
  CookingSpeed,
  Total
};
constexpr auto NamesOf(ValueProperty) { return Engine::NamesInCode<ValueProperty, ValueProperty::Total>(); }

// Where a pet can be had; 0: in a story.
enum class JumpPageType { ToShopPet = 1, GiftGroup, Wheel };

}  // namespace Nuvor::Game::EnumDefine
