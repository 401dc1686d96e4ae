#pragma once

#include "core/Model.h"
#include "extras/SettingData.h"

namespace Nuvor::Game {

// The player's settings. Each change is saved and heard at once.
class SettingModel : public Model {
 public:
  using Model::Model;
  void RegisterProcessors() override;

  bool IsBgmOn() const { return Data().bgm == 1; }
  void SetBgmState(bool isOn);
  bool IsSoundOn() const { return Data().sound == 1; }
  void SetSoundState(bool isOn);

  int32_t GetLang() const { return Data().languageId; }
  void SetLanguageIndex(int32_t index) { Write(&SettingData::languageId, index); }

  // Once everything else was erased: the next game begins with the same sound, and can earn all gifts.
  void Outlive();

  // Gifts for a visit to the game's pages
  bool GetClickChatBtn() const { return Data().clickChatBtn == 1; }
  void SetClickChatBtn() { Write(&SettingData::clickChatBtn, 1); }
  bool GetClickFriendsBtn() const { return Data().clickFriendsBtn == 1; }
  void SetClickFriendsBtn() { Write(&SettingData::clickFriendsBtn, 1); }

 private:
  SettingData& Data() const;
  void Write(int32_t SettingData::*member, int32_t value);
};

}  // namespace Nuvor::Game
