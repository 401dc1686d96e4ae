#pragma once

#include "building/RoomSigns.h"
#include "core/wallet/PriceSign.h"
#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "foundation/input/WorldEventAdaptor.h"

namespace Nuvor::Game {

// What hangs over a room in the scene: its lock or its price, the bar while it is built, repairs, its
// tenant's logo, and all that can be tapped there.
class RoomMarks {
 public:
  template <class T>
  using Ref = Engine::Ref<T>;

  Ref<FirmWare::WorldEventAdaptor> room;
  Ref<FirmWare::EventAdaptor> repair, levelUp, finishNow;
  Ref<Engine::Image> logoPicture;
  Ref<Engine::Object> leftEnd;  // of its floor

  // As the record has it now.
  void Show(const RoomData& data);
  // The room's lamps are out.
  void ShowSleep(bool isAsleep);
  // Only the bars, which change by themselves.
  void ShowProgress(const RoomData& data);
  // What never changes.
  void ShowName(const RoomData& data);

  // The button with its price jumps and is gone.
  void ShowBought();
  // With stars, for two seconds.
  void Celebrate();

  static Engine::NodeList<RoomMarks> Nodes();

 private:
  void ShowRepair(const RoomData& data);
  void ShowLogo(const RoomData& data);
  void ShowDesks(const RoomData& data, bool areMissing);

  Ref<Engine::Object> shutter, site, lock, padlock, cover, toBuild, bare, contractOver, offDuty, celebrated;
  Ref<Engine::Object> toLet, noDesks, dust;
  Ref<Engine::Object> repairWaits, broken, powerCut, repairing;
  Ref<Engine::Object> logo, starsNeeded, building;
  Ref<Engine::Label> deskCount, roomName, nameToBuild, stars, starsText, timeLeft;
  Ref<Engine::Slider> starsBar, buildingBar;
  PriceSign price, finishPrice;
};

}  // namespace Nuvor::Game
