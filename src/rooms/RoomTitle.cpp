#include "rooms/RoomTitle.h"

#include <algorithm>
#include <cmath>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "engine/base/TextFormat.h"
#include "engine/base/ToInt.h"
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

int32_t Up(float money) { return Engine::ToInt<int32_t>(std::ceil(money)); }

// From one star to the next, 0 to 1.
float ProgressOf(const RoomData& room) {
  const auto [from, to] = RoomUpgrade::WayToStar(room);
  if (to <= from) return 1;
  return std::clamp(static_cast<float>(room.RoomExp - from) / static_cast<float>(to - from), 0.0f, 1.0f);
}

}  // namespace

Engine::NodeList<RoomTitle> RoomTitle::Nodes() {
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

// Without a tenant nobody pays for the furniture either.
void RoomTitle::ShowRent(const RoomData& room) {
  if (!rent->Owner().IsSwitchedOn()) return;
  const bool isLet = room.CompanyId != 0;
  constexpr float enhance = FloorModel::GetSceneEnhance();
  const float company = enhance * The<FloorModel>().GetCompanyRent(room.RoomName);
  const float furniture =
      isLet ? enhance * static_cast<float>(The<FloorModel>().GetFurRent(room.RoomName)) : 0;
  rent->SetText(Engine::Format("{0}/<size=16>{1}", LanguageUtility::Number(Up(company + furniture)),
                               LanguageUtility::Duration(FloorModel::rentPeriod)));
  rentParts->SetText(LanguageUtility::ToWords(partsOfRent, Up(company), Up(furniture)));
  const bool isSatisfied = The<FloorModel>().IsRoomSatisfy(room, false);
  satisfied->SetActive(isLet && isSatisfied);
  unsatisfied->SetActive(isLet && !isSatisfied);
  rentWarning->SetActive(isLet && !isSatisfied);
}

void RoomTitle::ShowProgress(const RoomData& room) {
  const float share = ProgressOf(room);
  progressBar->SetFillAmount(share);
  progressText->SetText(Engine::Format("{0}%", static_cast<int32_t>(share * 100)));
}

void RoomTitle::ShowPower() {
  if (!gauge->IsSwitchedOn()) return;
  constexpr float allFree = 270, allUsed = 90, speed = 400;  // degrees, and these a second
  const auto left = static_cast<float>(The<FloorModel>().PowerLeft()),
             total = static_cast<float>(The<FloorModel>().TotalPower);
  const float share = total > 0 ? std::clamp(left / total, 0.0f, 1.0f) : 0;
  const float way = (allFree - allUsed) * (1 - share);
  Engine::Tweens::StopAll(needle);
  needle->SetAngle(allFree);
  if (way > 0) Engine::TurnBy(needle, -way, way / speed).With(Engine::Ease::Linear).InRunTime();
  powerLeft->SetText(LanguageUtility::Number(The<FloorModel>().PowerLeft()));
}

Engine::Vector2 RoomTitle::StarPlace() const { return Engine::Canvas::ToPixel(progressBar->Owner()); }

}  // namespace Nuvor::Game
