/*
 * Fills the head of the room panel from a room and the floor's totals. Show first switches the
 * parts that suit the room on or off, then calls ShowPower, ShowProgress and ShowRent. ShowPower
 * and ShowRent look at those switches and do nothing when their part is off, so the switching has
 * to come first. The three can also be called alone when just one figure has changed.
 */
#include "rooms/RoomTitle.h"

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Canvas.h"
#include "foundation/KnownIds.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/RoomUpgrade.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;

const TextId partsOfRent{4062};

}  // namespace

Engine::NodeList<RoomTitle> RoomTitle::Nodes() {
  // LblEarn is bound twice, as the label that shows the rent and as the button that is pressed to
  // see its parts.
  return {{"LblTitle", &RoomTitle::name},
          {"LblEarn", &RoomTitle::rent},
          {"LblEarn", &RoomTitle::rentButton},
          {"LblEarn/Image/buff", &RoomTitle::satisfied},
          {"LblEarn/Image/debuff", &RoomTitle::unsatisfied},
          {"ObjRent", &RoomTitle::rentDetails},
          {"ObjRent/LblDes", &RoomTitle::rentParts},
          {"ObjRent/LblWarning", &RoomTitle::rentWarning},
          {"RoomProgress", &RoomTitle::progress},
          {"RoomProgress/ImgFill", &RoomTitle::progressBar},
          {"RoomProgress/LblFill", &RoomTitle::progressText},
          {"Power", &RoomTitle::gauge},
          {"Power/fill", &RoomTitle::needle},
          {"Power/LblPower", &RoomTitle::powerLeft}};
}

void RoomTitle::Init() { Framework::UIHelper::ShowWhilePressed(rentButton, rentDetails); }

void RoomTitle::Show(const RoomData& room) {
  name->SetText(LanguageUtility::ToWords(room.RoomConfig->name));
  const bool hasGauge = RoomController::IsPowerRoom(room);
  gauge->SetActive(hasGauge);
  progress->SetActive(!hasGauge);
  rent->Owner().SetActive(RoomController::IsOffice(room));
  rentDetails->SetActive(false);
  ShowPower();
  ShowProgress(room);
  ShowRent(room);
}

void RoomTitle::ShowRent(const RoomData& room) {
  if (!rent->Owner().IsSwitchedOn()) return;
  const bool isLet = room.CompanyId != 0;
  // The tenant's share is part of the whole: with 120 in all and 80 from the tenant, the details
  // name 80 and 40.
  const int32_t all = The<FloorModel>().RentOf(room), ofTenant = The<FloorModel>().TenantsShareOf(room);
  rent->SetText(Engine::Format("{0}/<size=16>{1}", LanguageUtility::Number(all),
                               LanguageUtility::Duration(FloorModel::rentPeriod)));
  rentParts->SetText(LanguageUtility::ToWords(partsOfRent, ofTenant, all - ofTenant));
  // No missing wish means satisfied. Both marks and the warning also depend on isLet, so they stay
  // off while CompanyId is 0.
  const bool isSatisfied = !FloorModel::MissingWish(room);
  satisfied->SetActive(isLet && isSatisfied);
  unsatisfied->SetActive(isLet && !isSatisfied);
  rentWarning->SetActive(isLet && !isSatisfied);
}

void RoomTitle::ShowProgress(const RoomData& room) {
  const int32_t percent = RoomUpgrade::PercentToStar(room);
  progressBar->SetFillAmount(static_cast<float>(percent) / 100);
  progressText->SetText(Engine::Format("{0}%", percent));
}

void RoomTitle::ShowPower() {
  if (!gauge->IsSwitchedOn()) return;
  constexpr float allFree = 270, allUsed = 90, speed = 400;  // degrees, and these a second
  // With a quarter free the way is 180 * 0.75 = 135 degrees, so the needle ends at 270 - 135 = 135
  // after about 0.34 seconds.
  const float way = (allFree - allUsed) * (1 - The<FloorModel>().FreeShare());
  // The turn below is relative, so an older one must not go on beside it, and the needle has to
  // start from allFree to end at the right angle.
  Engine::Tweens::StopAll(needle);
  needle->SetAngle(allFree);
  if (way > 0) Engine::TurnBy(needle, -way, way / speed).With(Engine::Ease::Linear).InRunTime();
  powerLeft->SetText(LanguageUtility::Number(The<FloorModel>().PowerLeft()));
}

Engine::Vector2 RoomTitle::StarPlace() const { return Engine::Canvas::ToPixel(progressBar->Owner()); }

}  // namespace Nuvor::Game
