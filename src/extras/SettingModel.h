#pragma once

#include "core/Model.h"
#include "extras/SettingData.h"

namespace Nuvor::Game {

// The player's settings. Each change is saved and works at once.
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

  // Gifts for a visit to the game's pages
  bool GetClickLineBtn() const { return Data().clickLineBtn == 1; }
  void SetClickLineBtn() { Write(&SettingData::clickLineBtn, 1); }
  bool GetClickFaceBookBtn() const { return Data().clickFaceBookBtn == 1; }
  void SetClickFaceBookBtn() { Write(&SettingData::clickFaceBookBtn, 1); }

 private:
  SettingData& Data() const;
  void Write(int32_t SettingData::*member, int32_t value);
};

}  // namespace Nuvor::Game
