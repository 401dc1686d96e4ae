#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Framework {

// A list of all who could work or live somewhere, of whom the player picks one. It is part of a screen whose
// template has UI/Parts/ResidentPicker.
class ResidentPicker {
 public:
  struct Food {
    float fullness = 0;  // 0 to 1
    bool isWellFed = false;
  };
  struct Resident {
    std::string icon, name, bonusIcon, bonus;  // without a bonus there is no icon for it either
    bool isOwned = false;                      // only those can be picked
    std::string place;                         // where he is now; empty: he is free
    std::optional<Food> food;                  // none: he eats at home
  };
  struct Acts {
    std::function<Resident(uint32_t id)> describe;
    std::function<void(uint32_t id)> settle;
    std::function<void(uint32_t id)> get;  // the player would like to have him
  };

  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnSure;
  Engine::Ref<ScrollRectEx> Scroll;

  static Engine::NodeList<ResidentPicker> Nodes() {
    return {{"BtnClose", &ResidentPicker::BtnClose},
            {"BtnSure", &ResidentPicker::BtnSure},
            {"PetInfo/Scroll", &ResidentPicker::Scroll}};
  }

  // Once. `view`: the screen that has it.
  void Init(const View& view, Acts acts);
  // In this order, none of them picked yet.
  void Show(std::vector<uint32_t> ids);

  // First those who are free, then by where they are, and last those whom the player doesn't have, of whom
  // `find` finds nothing.
  template <class Find>
  static std::vector<uint32_t> InOrder(std::vector<uint32_t> ids, Find&& find) {
    std::ranges::stable_sort(ids, {}, [&](uint32_t id) {
      const auto* const resident = find(id);
      return resident ? resident->GetSettleState() : std::pair(UINT32_MAX, UINT32_MAX);
    });
    return ids;
  }

 private:
  struct Row;
  void Fill(uint32_t id, Row& row);
  void Select(uint32_t id);

  const View* view = nullptr;
  Acts acts;
  std::vector<uint32_t> residents;
  uint32_t selected = 0;
};

}  // namespace Nuvor::Framework
