/*
 * Keeps the player's choices in the SettingData table of the player's save. Setters go through
 * Write, which changes one member and saves the table at once; the two for sound then tell AudioT.
 */
#include "extras/SettingModel.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/save/KeepTable.h"
#include "engine/storage/Preferences.h"
#include "foundation/native/NativeImpl.h"
#include "presentation/audio/AudioT.h"

namespace Nuvor::Game {

SettingData& SettingModel::Data() const { return *player.PlayerData->SettingData; }

void SettingModel::Write(int32_t SettingData::*member, int32_t value) {
  Data().*member = value;
  Data().SaveData();
  Engine::Preferences::FlushSoon();
}

// A new player hears everything.
void SettingModel::RegisterProcessors() {
  // All three must be 0: a save with music at 1 but isFrist at 0 keeps its own switches.
  const bool isNew = Data().isFrist == 0 && Data().bgm == 0 && Data().sound == 0;
  Write(&SettingData::isFrist, 1);
  // Runs for old players too, because the setters also bring the audio channels to the saved
  // state.
  SetBgmState(isNew || IsBgmOn());
  SetSoundState(isNew || IsSoundOn());
}

void SettingModel::SetBgmState(bool isOn) {
  Write(&SettingData::bgm, isOn);
  AudioT::SetBgChannelState(isOn);
}

void SettingModel::SetSoundState(bool isOn) {
  Write(&SettingData::sound, isOn);
  AudioT::SetEffectChannelState(isOn);
}

// The marks for gifts are cleared, but isFrist stays 1; otherwise a player who had switched both
// sounds off would count as new and hear everything again.
void SettingModel::Outlive() {
  Data().clickChatBtn = Data().clickFriendsBtn = 0;
  Engine::Preferences::Set(Data().TableKey(), Data().ToText(NativeImpl::accountId));
}

template std::unique_ptr<Model> Features::NewModel<SettingModel>(GamePlayer&);
template SavedTable SavedTable::Of<SettingData>(int);

}  // namespace Nuvor::Game
