/*
 * Describes the next level of a piece of furniture or a member of staff and shows either its price
 * or what stands in the way. Show fills the card from an offer, and the answer of
 * RoomUpgrade::MayBuy decides which button or notice appears. ShowBenefits sets up to three tags,
 * for the main gain, the star and the power, and LineUpBenefits then fits them into one row.
 * PowerChange and BenefitOf compare levels without touching the card, so they can be used without
 * one.
 */
#include "rooms/OfferCard.h"

#include <algorithm>
#include <cmath>

#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

using Engine::Format;
using Framework::LanguageUtility;
using Answer = RoomUpgrade::Answer;
using Level = RoomUpgrade::Level;
using Offer = RoomUpgrade::Offer;

const TextId secondsText{8054}, fasterText{8250}, newText{8253}, upgradeText{8254}, noPowerText{8258},
    lastPowerText{8259};

// Of a first purchase all that there is counts.
template <class T>
T Change(const Offer& offer, T Level::*value) {
  // At the top there is no further level to gain from, so each change is zero and its tag stays
  // away.
  if (offer.isTop) return {};
  // With a power of -3 now and -5 next, an upgrade changes it by -2, but a first purchase by the
  // full -5.
  return offer.owned > 0 ? offer.next.*value - offer.present.*value : offer.next.*value;
}

// Only the plus is added here; zero gets no sign, and a minus is left to Number.
std::string Signed(int32_t number) { return (number > 0 ? "+" : "") + LanguageUtility::Number(number); }

std::string Written(float seconds) {
  const float length = std::abs(seconds);
  // Whole seconds go without a decimal: 3 is written \"3\" and 2.5 is written \"2.5\". For -1.5
  // the number is 1.5, and fasterText tells the direction.
  const char* const shape = length == std::floor(length) ? "{0:0}" : "{0:0.0}";
  return LanguageUtility::ToWords(seconds < 0 ? fasterText : secondsText, Format(shape, length));
}

}  // namespace

Engine::NodeList<OfferCard> OfferCard::Nodes() {
  return {{"ImgIcon", &OfferCard::icon},
          {"LblName", &OfferCard::name},
          {"LblLvl", &OfferCard::level},
          {"LblDes", &OfferCard::description},
          {"LblStep", &OfferCard::caption},
          {"Incomes", &OfferCard::benefit},
          {"Incomes/ImgIncome", &OfferCard::benefitIcon},
          {"Incomes/LblIncome", &OfferCard::benefitText},
          {"Star", &OfferCard::star},
          {"Star/LblStar", &OfferCard::starText},
          {"Power", &OfferCard::power},
          {"Power/LblPower", &OfferCard::powerText},
          {"BtnBuy", &OfferCard::BtnBuy},
          {"BtnBuy/ImgBuy", &OfferCard::currency},
          {"BtnBuy/LblBuy", &OfferCard::price},
          {"ObjMax", &OfferCard::topLevel},
          {"BtnPower", &OfferCard::BtnPower},
          {"ObjStarLimit", &OfferCard::lacksStars},
          {"ObjStarLimit/LblStar", &OfferCard::starsNeeded}};
}

void OfferCard::Init(Engine::Delegate<void()> buy) {
  priceButton.Init(BtnBuy, price, std::move(buy));
  Framework::TapPause::Of(BtnPower);  // it takes the place of the price, and leads away
}

int32_t OfferCard::PowerChange(const Offer& offer) { return Change(offer, &Level::power); }

OfferCard::Benefit OfferCard::BenefitOf(const Offer& offer, int32_t rentGain) {
  // The order is the rank: the first change that is not zero is shown and the rest are passed
  // over. A rent that rises by 5 hides a gain in experience, and a falling rent is shown as a loss
  // in the same way.
  if (rentGain != 0) return {"icon_shop_cash", Signed(rentGain), rentGain < 0};
  if (const int32_t experience = Change(offer, &Level::experience); experience != 0)
    return {"icon_shop_exp", Signed(experience)};
  if (const float time = Change(offer, &Level::time); time != 0) return {"icon_time", Written(time)};
  if (const int32_t joy = Change(offer, &Level::pleasure); joy != 0) return {"icon_mood_3", Signed(joy)};
  return {};
}

void OfferCard::Show(const Framework::View& view, RoomData& room, const Offer& offer, bool isLed) {
  const Level& next = offer.next;
  if (!next.icon.empty()) icon->sprite = view.GetSprite(next.icon);
  name->SetText(LanguageUtility::ToWords(next.name));
  // Two levels are written only when there is one to come from and one to go to: owned 2 gives
  // \"Lv2 › 3\", while a first purchase or the top shows the next level alone.
  const bool isStep = offer.owned > 0 && !offer.isTop;
  level->SetText(isStep ? Format("Lv{0} › {1}", offer.owned, next.level) : Format("Lv{0}", next.level));
  description->SetText(LanguageUtility::ToWords(next.description));

  ShowBenefits(view, room, offer);

  const Answer answer = RoomUpgrade::MayBuy(room, offer);
  BtnPower->Owner().SetActive(answer == Answer::Power);
  topLevel->SetActive(answer == Answer::TopLevel);
  lacksStars->SetActive(answer == Answer::Stars);
  starsNeeded->SetText(LanguageUtility::Number(RoomUpgrade::StarsNeeded(room, offer)));
  // Too little money, or another thing to be bought first, still leaves the price to be seen. Each
  // other answer hides the button, and with it the need to fill in currency and price below.
  const bool hasPrice = answer == Answer::Yes || answer == Answer::Money || answer == Answer::OtherFirst;
  BtnBuy->Owner().SetActive(hasPrice);
  ShowCaption(offer, answer);
  if (!hasPrice) return;
  currency->sprite = view.GetSprite(BagController::bagModel->GetSourceIcon(next.currency));
  priceButton.Show({next.currency, next.price}, {}, isLed ? 0 : offer.place.kind);
}

// Over the button: nobody is to learn from the dark what a purchase takes.
void OfferCard::ShowCaption(const Offer& offer, Answer answer) {
  const bool isBlocked = answer == Answer::TopLevel || answer == Answer::Stars || answer == Answer::Outdated;
  // The warning about the last power belongs to a purchase that is possible as far as this offer
  // goes, so a blocked one is not asked about it. Missing power comes first in the choice of
  // words.
  const bool lacksPower = answer == Answer::Power, isLast = !isBlocked && RoomUpgrade::TakesLastPower(offer);
  const TextId words = lacksPower ? noPowerText
                       : isLast   ? lastPowerText
                                  : (offer.owned > 0 ? upgradeText : newText);
  caption->SetText(isBlocked ? "" : LanguageUtility::ToWords(words));
  caption->color = Engine::Color::FromText(lacksPower || isLast ? "#d35666" : "#6b4226");
}

void OfferCard::ShowBenefits(const Framework::View& view, const RoomData& room, const Offer& offer) {
  const auto colorOf = [](bool isLoss) { return Engine::Color::FromText(isLoss ? "#d35666" : "#57a03c"); };
  const Benefit good = BenefitOf(offer, RoomUpgrade::RentGain(room, offer));
  benefit->SetActive(!good.icon.empty());
  if (!good.icon.empty()) benefitIcon->sprite = view.GetSprite(good.icon);
  benefitText->SetText(good.text);
  benefitText->color = colorOf(good.isLoss);
  ShowStar(room, offer);
  const int32_t powerChange = PowerChange(offer);
  power->SetActive(powerChange != 0);
  powerText->SetText(Signed(powerChange));
  powerText->color = colorOf(powerChange < 0);
  // Has to come last, as it measures the texts and skips the tags that were switched off above.
  LineUpBenefits();
}

// The star that it earns, or its share of the way there.
void OfferCard::ShowStar(const RoomData& room, const Offer& offer) {
  const bool isOnTheWay = !RoomUpgrade::HasAllStars(room) && offer.Progress() > 0;
  star->SetActive(isOnTheWay);
  if (!isOnTheWay) return;
  const int32_t then = RoomUpgrade::PercentToStar(room, offer.Progress());
  // If the way to the star stands at 40% and would then be at 65, the tag says \"+25%\"; if it
  // would reach 100, it says \"+1\".
  starText->SetText(then == 100 ? "+1" : Format("+{0}%", then - RoomUpgrade::PercentToStar(room)));
}

// Side by side, each as wide as its text. When the price is in the way, all texts shrink alike.
void OfferCard::LineUpBenefits() {
  constexpr float gap = 6, room = 274;
  struct Tag {
    Engine::Box& box;
    float text, around;
  };
  std::vector<Tag> tags;
  // Each tag below takes off a gap, though the last one needs none; the extra gap here makes up
  // for it.
  float texts = 0, free = room + gap;
  for (const Ref<Engine::Label>& text : {benefitText, starText, powerText}) {
    const Ref<Engine::Object> tag = text->Owner().Parent();
    if (!tag->IsSwitchedOn()) continue;
    Engine::Box& box = *tag->GetBox();
    // `around` is what the tag needs besides its text, such as the icon, and it is never shrunk.
    tags.push_back({box, text->PreferredWidth(), box.Size().x - text->Owner().GetBox()->Size().x});
    texts += tags.back().text;
    free -= tags.back().around + gap;
  }
  // Three tags with 30 around each leave 280 - 3 * 36 = 172 for texts. If these want 215, the
  // share is 0.8, and 90 + 172 + 12 fills the 274 exactly. Texts that fit keep their width, as the
  // share stops at 1.
  const float share = std::min(1.0f, free / texts);
  // The row begins at the benefit's place even when that tag is off. When it is on it comes first
  // and stays put, so the row does not wander from one call to the next.
  Engine::Vector2 place = benefit->GetBox()->Position();
  for (const Tag& tag : tags) {
    tag.box.SetWidth(tag.around + tag.text * share);
    tag.box.SetPosition(place);
    place.x += tag.box.Size().x + gap;
  }
}

}  // namespace Nuvor::Game
