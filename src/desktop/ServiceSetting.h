#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Record.h"

namespace Nuvor::Desktop {

// What a phone's shop and its publishers would decide, gift codes among them.
struct ServiceSetting {
  struct Gift {
    std::string id;  // "tItem_1" or "tDropGroup_501"
    int32_t num = 1;
    static constexpr auto Fields() {
      return Engine::FieldList(Engine::Field{"id", 1, &Gift::id}, Engine::Field{"num", 2, &Gift::num});
    }
  };

  bool developerPanel = false;
  float ecpm = 0;  // what a thousand adverts earn
  Engine::OrderedMap<std::string, std::vector<Gift>> giftCodes;
  // Addresses of the game's pages in the web: "Chat" and "Friends", which the settings screen offers, and
  // "Group", where players help each other.
  Engine::OrderedMap<std::string, std::string> pages;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"developerPanel", 1, &ServiceSetting::developerPanel},
                             Engine::Field{"ecpm", 2, &ServiceSetting::ecpm},
                             Engine::Field{"giftCodes", 3, &ServiceSetting::giftCodes},
                             Engine::Field{"pages", 4, &ServiceSetting::pages});
  }
};

}  // namespace Nuvor::Desktop
