/*
 * Draws one offer on a card and connects its two taps: the card explains, the button acts. Show
 * may be called again for another offer or a new state. Figure, colour and button follow the offer
 * itself, while words and contents follow the goods now sold under its name, which differ for the
 * piggy bank. The taps keep references to the offer and its place, so both must live as long as
 * the card can be tapped.
 */
#include "shop/PackCard.h"

#include <algorithm>
#include <cmath>

#include "core/GamePlayer.h"
#include "core/SDKStartUpModel.h"
#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/scene/Template.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/MonthCardTerms.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {
namespace {

using Engine::Color, Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tShopItem;

const TextId monthCardText{18423};

// Figures stand still on phones that have enough to do, or when the player likes it so.
std::string FigureOf(uint32_t shopItem) {
  const auto bags = Table<Tables::tGiftBag>::TableValues();
  // An offer without a gift bag gets an empty path, which ShowFigure takes as the sign to use the
  // flat picture.
  const auto bag = std::ranges::find(bags, shopItem, &Tables::tGiftBag::item);
  if (bag == bags.end()) return {};
  const bool moves = GamePlayer::MainPlayer()->SDKStartUpModel->SDKStartUpData->ShowFigureAnimation;
  return "UI/Unit/Shop/" + bag->giftbag_ani + (moves ? ".prefab" : "_static.prefab");
}

// The colour of letters on a pale ground: deep and strong.
Color InkOn(Color ground) {
  // The fourth power darkens middle tones far more than bright ones, which keeps the hue strong:
  // 1.0 becomes 0.55, 0.8 about 0.23 and 0.5 about 0.03.
  const auto deepen = [](float part) { return 0.55f * std::pow(part, 4.0f); };
  return {deepen(ground.r), deepen(ground.g), deepen(ground.b)};
}

// As much as fits on a small picture: 350, 82K, 1.4M.
std::string Short(int32_t count) {
  // Whole division cuts and doesn't round, so a picture never promises too much: 82,999 reads 82K,
  // and 1,450,000 gives 14 tenths, 1.4M.
  if (count < 10'000) return std::to_string(count);
  if (count < 1'000'000) return Engine::Format("{0}K", count / 1000);
  return Engine::Format("{0}M", static_cast<double>(count / 100'000) / 10);
}

// A month card says in numbers what it brings.
std::string WordsOf(const tShopItem& offer) {
  if (!OfferState::IsMonthCard(offer.id)) return LanguageUtility::ToWords(offer.desc);
  return LanguageUtility::ToWords(monthCardText, MonthCardTerms::DiamondsAtOnce(),
                                  MonthCardTerms::DiamondsPerDay(), MonthCardTerms::Days());
}

void Report(uint32_t page) {
  if (page != 0) NativeExtension::PageOpenDot(page);
}

void Open(SystemEntry system, uint32_t page) {
  // A system that is open already is neither opened nor reported a second time.
  if (ControllerManager::SystemIsOpened(system)) return;
  ControllerManager::OpenSystem(system);
  Report(page);
}

void Explain(const tShopItem& offer, const OfferPlace& place) {
  // Each special offer returns from its own branch, so the event with the pack's contents goes out
  // for ordinary packs alone.
  if (OfferState::IsQuiet(offer.id)) {
    place.explainQuiet();
    return Report(place.quietPage);
  }
  if (OfferState::IsMonthCard(offer.id)) return Open(SystemEntry::MonthCard, place.monthCardPage);
  if (OfferState::IsFund(offer.id)) return Open(SystemEntry::Fund, place.fundPage);
  if (OfferState::IsPiggyBank(offer.id)) {
    EventEmitter::Emit(OpenPiggyBankEvent());
    return Report(place.bankPage);
  }
  // The event carries a pointer to the offer, not a copy.
  EventEmitter::Emit(ShopGroupInfoEvent{.tShopItem = &offer, .isByPackage = true});
  for (const auto& [pack, page] : place.packPages) {
    if (pack == offer.id) Report(page);
  }
}

}  // namespace

void PackCard::Show(const tShopItem& offer, const OfferPlace& place) {
  // The exchange returns the old value, so the pattern is set at the first Show and left alone
  // when the card is drawn again.
  if (!std::exchange(isReady, true)) contents.SetPattern(item);
  // Has to come before ShowWords, which derives the colour of the letters from the ground.
  ground->color = Color::FromText(offer.color);
  UIHelper::OnButton(card, [&offer, &place] { Explain(offer, place); });
  const tShopItem& goods = OfferState::GoodsOf(offer);
  ShowWords(goods);
  ShowFigure(offer);
  ShowContents(goods);
  ShowButton(offer);
}

void PackCard::ShowWords(const tShopItem& offer) {
  const Color ink = InkOn(ground->color);
  itemName->SetText(LanguageUtility::ToWords(offer.name));
  itemName->look.outlineColor = ink;
  itemDesc->SetText(WordsOf(offer));
  itemDesc->color = ink;
  // item_tag decides whether the tag is seen; its words come from tag_desc, with item_pref as the
  // number in them.
  tag->SetActive(!offer.item_tag.empty());
  if (!offer.item_tag.empty()) tagText->SetText(LanguageUtility::ToWords(offer.tag_desc, offer.item_pref));
}

void PackCard::ShowFigure(const tShopItem& offer) {
  const std::string wanted = FigureOf(offer.id);
  picture->SetEnabled(wanted.empty());
  if (wanted.empty()) picture->sprite = Framework::AtlasMgr::GetSprite(offer.icon);
  // The same figure stays where it is, so drawing the card again doesn't load it anew or restart
  // its movement.
  if (wanted == figure) return;
  figure = wanted;
  // The old figure goes even when the new offer has none, or it would stand over the picture.
  figurePlace->DestroyChildren();
  const auto file = wanted.empty() ? nullptr : Engine::Assets::Load<Engine::Template>(wanted);
  if (file) file->Make(figurePlace);
}

void PackCard::ShowContents(const tShopItem& offer) {
  const std::vector<RewardItem> goods = OfferState::ContentsOf(offer);
  contents.Resize(goods.size());
  for (size_t i = 0; i < goods.size(); ++i) {
    contents[i].icon->sprite = Framework::AtlasMgr::GetSprite(goods[i].icon);
    // A single piece shows no number.
    contents[i].num->SetText(goods[i].count > 1 ? Short(goods[i].count) : std::string());
  }
}

void PackCard::ShowButton(const tShopItem& offer) {
  const OfferState state = OfferState::Of(offer);
  using Act = OfferState::Act;
  // Without an act the offer is owned, locked, or a month card whose gift was taken today.
  UIHelper::SetUsable(button, state.act != Act::Nothing);
  // Green marks the buttons that lead to another screen instead of buying or claiming.
  greenGround->SetActive(state.act == Act::OpenFund || state.act == Act::OpenBank);
  text->SetText(state.text);
  former->Owner().SetActive(!state.formerPrice.empty());
  former->SetText(state.formerPrice);
  diamond->SetActive(state.act == Act::TakeDiamonds);
  redPoint->SetEnabled(state.waits);
  // By then it may be something else: the day ends, the bank fills.
  UIHelper::OnButton(button, [&offer] { OfferState::Of(offer).Do(); });
}

}  // namespace Nuvor::Game
