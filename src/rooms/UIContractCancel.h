#pragma once

#include "building/RoomData.h"
#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "foundation/EventAdaptor.h"

namespace Nuvor::Game {

// Asks whether a tenant shall leave before its time. Within the room panel.
class UIContractCancel {
 public:
  Engine::Ref<Engine::Object> Root;
  Engine::Ref<Engine::Label> LblTime, LblCost;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnFree, BtnCost;

  void Show(const RoomData& room) const;

  static Engine::NodeList<UIContractCancel> Nodes() {
    return {{"", &UIContractCancel::Root},
            {"BtnClose", &UIContractCancel::BtnClose},
            {"Info/TimeInfo/LblTime", &UIContractCancel::LblTime},
            {"Info/BtnFree", &UIContractCancel::BtnFree},
            {"Info/BtnCost", &UIContractCancel::BtnCost},
            {"Info/BtnCost/LblCost", &UIContractCancel::LblCost}};
  }
};

}  // namespace Nuvor::Game
