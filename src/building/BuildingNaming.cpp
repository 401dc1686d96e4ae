/*
 * Asks the player for the name of the building: once for free after the first lesson, and for
 * diamonds whenever the sign is tapped later. The question comes from OnLesson, or from OnStart
 * for players who finished that lesson earlier. AskInPassing waits for a quiet moment, Ask sets up
 * the screen, and Confirm passes the checked text to Rename, which takes payment and stores the
 * name. The free or paid mode is kept in isFree from Ask until Confirm.
 */
#include "building/BuildingNaming.h"

#include <algorithm>
#include <string_view>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/camera/FloorCamera.h"
#include "core/GamePlayer.h"
#include "core/NameEntry.h"
#include "core/tables/GlobalTable.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "engine/base/Encoding.h"
#include "engine/storage/Preferences.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/settings/LanguageMatcher.h"
#include "foundation/settings/SystemSetting.h"
#include "lessons/GuideData.h"
#include "lessons/GuideStage.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "presentation/ui/WorldTap.h"

namespace Nuvor::Game {

using namespace Framework;

namespace {

constexpr uint32_t firstLesson = 1001;
const TextId firstNameText{30002};

// So many letters have room on the sign.
int32_t LongestName() { return LanguageMatcher::HasWideLetters() ? 6 : 16; }

}  // namespace

void BuildingNaming::Register() {
  EventEmitter::Register<&BuildingNaming::OnLesson>(this);
  EventEmitter::Register<&BuildingNaming::OnStart>(this);
}

void BuildingNaming::OnLesson(GuideGroupFinishEvent& event) {
  if (event.guideId == firstLesson) AskOnce();
}

// Scripts without lessons play in a house without a name.
void BuildingNaming::OnStart(InitFurFinishEvent&) {
  ListenToSign();
  const bool isTaught = The<GuideData>().FinishedGuideGroupIds.Contains(firstLesson);
  if (isTaught && SystemSetting::Instance().UseGuide) AskOnce();
}

void BuildingNaming::ListenToSign() {
  const Engine::Ref<Engine::Object> root = SceneMgr::CurSceneRoot(),
                                    area = root ? root->Find("Dynamic/BuildingName/tap") : nullptr;
  if (!area) return;
  // Whether it is free is settled at the tap, not here, so the sign can stay as it is once the
  // building has a name.
  WorldTap::Add(*area->Get<FirmWare::WorldEventAdaptor>(), [this] { Ask(!The<FloorData>().HasOwnName()); });
}

void BuildingNaming::AskOnce() {
  // The flag is set only when there is no name yet. While one routine waits, further calls start
  // no second one.
  if (The<FloorData>().HasOwnName() || std::exchange(isAsking, true)) return;
  Engine::Routines::Start(this, AskInPassing());
}

// In a quiet moment, when nobody explains anything and no room will be ready behind the question.
Engine::Routine BuildingNaming::AskInPassing() {
  const auto isQuiet = [] {
    const auto& rooms = The<FloorModel>().Rooms();
    return GuideStage::MayAsk() && !FloorCamera::IsLockCamera() &&
           std::ranges::none_of(
               rooms, [](const RoomData* room) { return room->RoomState == RoomState::Building; }) &&
           !GuideStage::IsScreenOpen();
  };
  // It must be quiet both before and after the second; otherwise the wait begins anew.
  do {
    co_await Engine::Until(isQuiet);
    co_await Engine::Seconds(1);
  } while (!isQuiet());
  isAsking = false;
  // The player may have tapped the sign and chosen a name during the wait.
  if (!The<FloorData>().HasOwnName()) Ask(true);
}

void BuildingNaming::Ask(bool free) {
  isFree = free;
  screen.Open([this](UIBuildingNameView& view) {
    view.InputField->limit = LongestName();
    view.InputField->SetText(Suggestion());
    // The free question can only be confirmed, not closed. A paid renaming shows its price and can
    // be left.
    view.BtnSure->Owner().SetActive(isFree);
    view.BtnName->Owner().SetActive(!isFree);
    view.BtnClose->Owner().SetActive(!isFree);
    price.Show({BagController::id_SOURCE_DIAMOND, tGlobal::NumberOf(Setting::RenamingPrice)});
  });
}

std::string BuildingNaming::Suggestion() const {
  return isFree ? LanguageUtility::ToWords(firstNameText) : "";
}

void BuildingNaming::InitView(UIBuildingNameView& view) {
  NameEntry::UseKeyboard(view.InputField);
  // The suggestion makes room for the player's own name, and comes back when there is none.
  view.InputField->onSelected.Add([this, field = view.InputField] {
    // Only the untouched suggestion is cleared; a name the player typed stays. In a paid renaming
    // the suggestion is empty, so this changes nothing.
    if (field->Text() == Suggestion()) field->SetText("");
  });
  view.InputField->onEnded.Add([this, field = view.InputField] {
    if (field->IsActive() && field->Text().empty()) field->SetText(Suggestion());
  });
  UIHelper::OnButton(view.BtnSure, [this] { Confirm(); });
  price.Init(view.BtnName, view.LblCost, [this] { Confirm(); });
  UIHelper::OnClose(view.BtnClose, [this] { screen.Close(); });
}

void BuildingNaming::Confirm() {
  NameEntry::Check(screen->InputField->Text(), [this](const std::string& name) {
    // When the payment fails, the screen stays open with the text.
    if (Rename(name, isFree)) screen.Close();
  });
}

// True means that the screen may close, not that the name changed. Changing "Sunrise" to "SUNRISE"
// costs nothing and does nothing. A free naming goes on even with the same name, since SetNamed
// must still record that the player has chosen.
bool BuildingNaming::Rename(const std::string& name, bool isFree) {
  // The sign writes all in capitals.
  if (!isFree && Engine::ToCapitals(name) == Engine::ToCapitals(The<FloorData>().BuildingName)) return true;
  const bool isPaid =
      isFree || BagController::TryPurchase(EPurchaseWay::BuildingName, BagController::id_SOURCE_DIAMOND,
                                           tGlobal::NumberOf(Setting::RenamingPrice));
  // Nothing has been changed up to here, so a refused purchase leaves the old name.
  if (!isPaid) return false;
  The<FloorData>().SetNamed();
  The<FloorModel>().SetBuildingName(name);
  GuideStage::Cheer();
  Engine::Preferences::FlushSoon();
  return true;
}

}  // namespace Nuvor::Game
