#pragma once

#include "engine/base/Record.h"

// Why something comes into the wallet or leaves it. The names go into the analytics.
namespace Nuvor::Game {

enum class EAddWay {
  None,  // free diamonds of the shop
  RoomLvlUp,
  GM,  // developer panel
  OffLine,
  AD,
  CompanyLvlUp,
  Earn30,  // rent
  Task,
  Fund,
  Shop,
  SellCar,
  GuideLimit,  // what a lesson needs and the player lacks
  ADMeeting,
  DaliyMeeting,
  Building,  // net worth
  FreeSnack,
  Wheel,
  TreeHole,
  GiftCode,
  BuildRoom,
  MonthCard,
  StoreOrder,
  MallPositiveNpc,
  HandCompose,  // merge board
  Bank,
  VitInCome,  // stamina that grows back
  StoreLvlUp,
  FrogEvent,
  ComposeShop
};
constexpr auto NamesOf(EAddWay) { return Engine::NamesInCode<EAddWay>(); }

enum class EPurchaseWay {
  None,
  NewRoom,  // also a better building on the city map
  FastBuild,
  BuyFur,
  Contract,
  ContractCancel,
  ReContract,
  Shop,
  Property,
  BuildingName,
  BuyCar,
  Wheel,
  FeedPet,
  TreeHole,
  NewStore,
  StoreFastBuild,
  StoreUp,
  BuyMenu,
  BuyIngredient,
  UnlockSpace,
  DevMenu,
  HandCompose,
  ComposeShop
};
constexpr auto NamesOf(EPurchaseWay) { return Engine::NamesInCode<EPurchaseWay>(); }

}  // namespace Nuvor::Game
