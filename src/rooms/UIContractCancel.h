/*
 * Declares a small panel that asks before a tenant is let go, made to be placed inside a larger
 * view. It is no view itself, so Show needs one from its owner to present the company. Init has to
 * run before the panel is used, then Show for a room, and after that ShowTime alone is enough for
 * the clock.
 */
#pragma once

#include "building/RoomData.h"
#include "core/wallet/PriceButton.h"
#include "engine/scene/Nodes.h"
#include "rooms/CompanyFace.h"

namespace Nuvor::Game {

// Asks whether a tenant shall really leave.
class UIContractCancel : public CompanyFace {
 public:
  Engine::Ref<Engine::Object> Root;

  // `letGo`: the player really wants it, and can pay.
  void Init(const Engine::Delegate<void()>& letGo);
  void Show(const Framework::View& view, const RoomData& room);
  // Changes by itself: once a second.
  void ShowTime(const RoomData& room) const;

  // The empty path binds Root to whatever node the owner chose, so the panel fits below different
  // parents. CompanyFace's grade, line and levels get no node here.
  static Engine::NodeList<UIContractCancel> Nodes() {
    return {{"", &UIContractCancel::Root},
            {"BtnClose", &UIContractCancel::close},
            {"Info/ImgIcon", &UIContractCancel::ImgIcon},
            {"Info/LblName", &UIContractCancel::LblName},
            {"Info/TimeInfo", &UIContractCancel::time},
            {"Info/TimeInfo/LblTime", &UIContractCancel::timeLeft},
            {"Info/BtnFree", &UIContractCancel::goFree},
            {"Info/BtnCost", &UIContractCancel::goPaid},
            {"Info/BtnCost/LblCost", &UIContractCancel::cost},
            {"Info/BtnStay", &UIContractCancel::stay}};
  }

 private:
  Engine::Ref<Engine::Object> time;
  Engine::Ref<Engine::Label> timeLeft, cost;
  Engine::Ref<FirmWare::EventAdaptor> close, stay, goFree, goPaid;
  // Not in Nodes, because it has no node of its own: Init gives it `goPaid` and `cost`.
  PriceButton price;
};

}  // namespace Nuvor::Game
