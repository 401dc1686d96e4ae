#include "rooms/OfferCard.h"

#include <cmath>

#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "engine/base/ToInt.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

using Engine::Format;
using Framework::LanguageUtility;
using Answer = RoomUpgrade::Answer;
using Level = RoomUpgrade::Level;
using Offer = RoomUpgrade::Offer;

const TextId fasterText{8250};

std::string Written(float value) {
  const auto whole = Engine::ToInt<int64_t>(value);
  return static_cast<float>(whole) == value ? LanguageUtility::Number(whole) : Format("{0:0.0}", value);
}

std::string Change(float now, float next) {
  if (next == now) return Written(now);
  return Format("{0}{1}<color=#1CCAFF>{2}</color>", Written(now), next > now ? "+" : "", Written(next - now));
}

}  // namespace

Engine::NodeList<OfferCard> OfferCard::Nodes() {
  return {{"ImgIcon", &OfferCard::icon},
          {"LblName", &OfferCard::name},
          {"LblLvl", &OfferCard::level},
          {"LblDes", &OfferCard::description},
          {"Incomes", &OfferCard::benefit},
          {"Incomes/ImgIncome", &OfferCard::benefitIcon},
          {"Incomes/LblIncome", &OfferCard::benefitText},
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

std::string OfferCard::PowerText(const Offer& offer) {
  const int32_t now = offer.present.power, change = offer.next.power - now;
  std::string text = Format(now > 0 ? "+{0}" : "{0}", std::abs(now));
  if (change > 0) text += Format("<color=#478603>+{0}</color>", change);
  if (change < 0) text += Format("<color=#CD2222>+{0}</color>", -change);
  return text;
}

// Some levels say how long something takes, others by how much less.
float OfferCard::SecondsSaved(const Offer& offer) {
  return offer.owned == 0 ? -offer.next.time : offer.present.time - offer.next.time;
}

OfferCard::Benefit OfferCard::BenefitOf(const Offer& offer) {
  const struct {
    const char* icon;
    float now, next;
  } benefits[] = {
      {"icon_shop_cash", static_cast<float>(offer.present.rent), static_cast<float>(offer.next.rent)},
      {"icon_shop_exp", static_cast<float>(offer.present.experience),
       static_cast<float>(offer.next.experience)}};
  for (const auto& each : benefits) {
    if (each.next != 0) return {each.icon, Change(each.now, each.next)};
  }
  if (offer.next.time == 0) return {};
  const float saved = SecondsSaved(offer);
  return {offer.place.isFurniture ? "OfflineLimit" : "icon_time",
          saved > 0 ? LanguageUtility::ToWords(fasterText, Written(saved)) : Written(offer.next.time)};
}

void OfferCard::Show(const Framework::View& view, RoomData& room, const Offer& offer) {
  const Level& next = offer.next;
  if (!next.icon.empty()) icon->sprite = view.GetSprite(next.icon);
  name->SetText(LanguageUtility::ToWords(next.name));
  level->SetText(Format("Lv{0}", next.level));
  description->SetText(LanguageUtility::ToWords(next.description));

  ShowBenefits(view, offer);

  const Answer answer = RoomUpgrade::MayBuy(room, offer);
  BtnPower->Owner().SetActive(answer == Answer::Power);
  topLevel->SetActive(answer == Answer::TopLevel);
  lacksStars->SetActive(answer == Answer::Stars);
  starsNeeded->SetText(LanguageUtility::Number(RoomUpgrade::StarsNeeded(room, offer)));
  const bool hasPrice = answer == Answer::Yes || answer == Answer::Money || answer == Answer::OtherFirst;
  BtnBuy->Owner().SetActive(hasPrice);
  if (!hasPrice) return;
  currency->sprite = view.GetSprite(BagController::bagModel->GetSourceIcon(next.currency));
  priceButton.Show({next.currency, next.price});
}

// Side by side, or in the first place what stands alone.
void OfferCard::ShowBenefits(const Framework::View& view, const Offer& offer) {
  constexpr float gap = 8;
  const Benefit good = BenefitOf(offer);
  const bool hasBenefit = !good.icon.empty();
  benefit->SetActive(hasBenefit);
  if (hasBenefit) benefitIcon->sprite = view.GetSprite(good.icon);
  benefitText->SetText(good.text);
  power->SetActive(offer.next.power != 0);
  powerText->SetText(PowerText(offer));
  const Engine::Box& first = *benefit->GetBox();
  const float taken = hasBenefit ? first.Size().x + gap : 0;
  power->GetBox()->SetPosition(first.Position() + Engine::Vector2(taken, 0));
}

void OfferCard::ShowBought() { Framework::UIHelper::SetGrey(BtnBuy, true); }

}  // namespace Nuvor::Game
