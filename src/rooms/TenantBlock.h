#pragma once

#include "building/RoomData.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "rooms/CompanyFace.h"

namespace Nuvor::Game {

class MaterialTemplate;

// The company that rents an office, and how it grows; of an empty office what it lacks to be let.
class TenantBlock : public CompanyFace {
 public:
  Engine::Ref<FirmWare::EventAdaptor> BtnContract, BtnEmployee, BtnHelp, BtnAddCompany;
  Engine::Ref<FirmWare::EventAdaptor> BtnNoPower;  // leads to more

  void Show(const Framework::View& view, const RoomData& room) const;
  // Changes by itself: once a second.
  void ShowExperience(const Framework::View& view, const RoomData& room) const;

  static Engine::NodeList<TenantBlock> Nodes();

 private:
  template <class T>
  using Ref = Engine::Ref<T>;

  void ShowGain(const Framework::View& view, const RoomData& room) const;
  void ShowArrow(const Framework::View& view, const char* picture, size_t look) const;
  void ShowEmpty(const RoomData& room) const;

  Ref<Engine::Object> tenant, noTenant, lacksDesks;
  Ref<Engine::Slider> experience;
  Ref<Engine::Label> experienceText, gain, desksNeeded;
  Ref<Engine::Image> arrow;
  Ref<MaterialTemplate> looks;
};

}  // namespace Nuvor::Game
