/*
 * Connects the settings view's buttons with the save in the cloud. Open and Save ask the platform
 * and go on in a callback, which may come after the panel is gone; so they hold a Ref to it and
 * check that before they touch the view. What is known of the remote save lies in the start-up
 * model, where ShowKnown reads it.
 */
#include "extras/CloudPanel.h"

#include "core/GamePlayer.h"
#include "core/SDKStartUpModel.h"
#include "core/tips/Tips.h"
#include "engine/storage/Preferences.h"
#include "foundation/KnownIds.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/ext/SystemExtensions.h"
#include "foundation/native/NativeMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/InputLock.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::InputLock, Framework::LocalCode, Framework::UIHelper;

namespace {

const TextId loadText{822}, notSentText{828}, nothingThereText{829};

SDKStartUpModel& StartUp() { return *GamePlayer::MainPlayer()->SDKStartUpModel; }

std::string TimeOfSave() { return Framework::LanguageUtility::Date(StartUp().DataTime); }

}  // namespace

void CloudPanel::Init(UISettingView& newView) {
  view = newView;
  UIHelper::OnButton(view->btnCloudStorage, [this] { Open(); });
  UIHelper::OnClose(view->btnCloseSave, [this] { Hide(); });
  UIHelper::OnButton(view->btnSave, [this] { Save(); });
  // Just asks, with the date of the save in the question; btnLoadSure does the loading.
  UIHelper::OnButton(view->btnLoad, [this] {
    view->loadDesc->SetText(Framework::LanguageUtility::ToWords(loadText, TimeOfSave()));
    view->loadPanel->SetActive(true);
  });
  UIHelper::OnClose(view->btnLoadCancel, [this] { view->loadPanel->SetActive(false); });
  UIHelper::OnButton(view->btnLoadSure, [this] { Load(); });
}

void CloudPanel::Hide() {
  view->savePanel->SetActive(false);
  view->loadPanel->SetActive(false);
}

// An empty cloud can take a save, but has none to go back to.
void CloudPanel::Open() {
  NativeMgr::Current().GetRemoteData(
      [self = Engine::Ref(this), lock = InputLock(true)](LocalCode code, const std::string& data,
                                                         const std::string& version, int64_t time) {
        // Ended before any return, or input would stay locked when the panel is gone or the
        // request failed.
        lock.End();
        if (!self || !self->view) return;
        if (code != LocalCode::SUCCESS) return Tips::ShowTips(nothingThereText);
        const int32_t stars = Framework::SystemExtensions::ToInt32(version);
        // A negative number would become huge as unsigned, so it counts as 0. This comes before
        // ShowKnown, which reads the same model.
        StartUp().ReadRemoteData("", static_cast<uint32_t>(std::max(0, stars)), time);
        if (data.empty()) Tips::ShowTips(nothingThereText);
        self->view->btnLoad->Owner().SetActive(!data.empty());
        self->ShowKnown();
        self->view->savePanel->SetActive(true);
      });
}

void CloudPanel::ShowKnown() {
  view->saveStar->SetText(std::to_string(StartUp().DataStarVersion));
  // A time of 0 means that no date is known.
  view->saveTime->SetText(StartUp().DataTime == 0 ? "-" : TimeOfSave());
}

void CloudPanel::Save() {
  GamePlayer::MainPlayer()->PlayerUploadData(
      [self = Engine::Ref(this), lock = InputLock(true)](LocalCode code) {
        lock.End();
        // Checked before the panel, so the player hears of a failure even after leaving it.
        if (code != LocalCode::SUCCESS) return Tips::ShowTips(notSentText);
        if (!self || !self->view) return;
        // After a successful upload there is a save to go back to, even if Open found none.
        self->view->btnLoad->Owner().SetActive(true);
        self->ShowKnown();
      });
}

// The next start takes it. Until it stands on the disk that this was wanted, nothing ends.
void CloudPanel::Load() {
  StartUp().SetUserRemote(true);
  if (Engine::Preferences::Flush()) return NativeMgr::Exit(true);
  // The wish couldn't be stored, so it is withdrawn and the game goes on; otherwise a later flush
  // might store it after all.
  StartUp().SetUserRemote(false);
}

}  // namespace Nuvor::Game
