#pragma once

#include "core/save/DataTableBase.h"

namespace Nuvor::Game {

// How the player likes the game. Numbers are 1 for yes and 0 for no.
struct SettingData : SaveTable<SettingData> {
  static constexpr std::string_view name = "SettingData";

  int32_t bgm = 0, sound = 0;                     // music, and everything else
  int32_t languageId = 0;                         // chosen, as numbered in the setting of languages
  int32_t isFrist = 0;                            // what a new player begins with was set
  int32_t clickChatBtn = 0, clickFriendsBtn = 0;  // the gift for a visit to the game's pages was taken

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"bgm", 1, &SettingData::bgm}, Field{"sound", 2, &SettingData::sound},
                             Field{"languageId", 3, &SettingData::languageId},
                             Field{"isFrist", 4, &SettingData::isFrist},
                             Field{"clickChatBtn", 5, &SettingData::clickChatBtn},
                             Field{"clickFriendsBtn", 6, &SettingData::clickFriendsBtn});
  }
};

}  // namespace Nuvor::Game
