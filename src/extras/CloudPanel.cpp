#include "extras/CloudPanel.h"

#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/SDKStartUpModel.h"
#include "core/Tips.h"
#include "core/native/NativeMgr.h"
#include "engine/storage/Preferences.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/ext/SystemExtensions.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

using Framework::LocalCode, Framework::UIHelper, Framework::UIManager;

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
  UIManager::LockInput(true);
  NativeMgr::Current().GetRemoteData([self = Engine::Ref(this)](LocalCode code, const std::string& data,
                                                                const std::string& version, int64_t time) {
    UIManager::UnlockInput();
    if (!self || !self->view) return;
    if (code != LocalCode::SUCCESS) return Tips::ShowTips(nothingThereText);
    const int32_t stars = Framework::SystemExtensions::ToInt32(version);
    StartUp().ReadRemoteData("", static_cast<uint32_t>(std::max(0, stars)), time);
    if (data.empty()) Tips::ShowTips(nothingThereText);
    self->view->btnLoad->Owner().SetActive(!data.empty());
    self->ShowKnown();
    self->view->savePanel->SetActive(true);
  });
}

void CloudPanel::ShowKnown() {
  view->saveStar->SetText(std::to_string(StartUp().DataStarVersion));
  view->saveTime->SetText(StartUp().DataTime == 0 ? "-" : TimeOfSave());
}

void CloudPanel::Save() {
  UIManager::LockInput(true);
  GamePlayer::MainPlayer()->PlayerUploadData([self = Engine::Ref(this)](LocalCode code) {
    UIManager::UnlockInput();
    if (code != LocalCode::SUCCESS) return Tips::ShowTips(notSentText);
    if (!self || !self->view) return;
    self->view->btnLoad->Owner().SetActive(true);
    self->ShowKnown();
  });
}

// The next start takes it. Until it stands on the disk that this was wanted, nothing ends.
void CloudPanel::Load() {
  UIManager::LockInput(true);
  StartUp().SetUserRemote(true);
  if (Engine::Preferences::Flush()) return NativeMgr::Exit(true);
  StartUp().SetUserRemote(false);
  UIManager::UnlockInput();
}

}  // namespace Nuvor::Game
