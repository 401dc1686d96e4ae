#pragma once

#include <cstdint>

#include "engine/motion/Route.h"
#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"

namespace Nuvor::Game {

namespace Tables {
struct tCar;
}

// The card of a car in a house or car shop: its name, and, while it is chosen, what can be done with it.
class CarEntity {
 public:
  template <class T>
  using Ref = Engine::Ref<T>;

  uint32_t carId = 0;            // tCar id; 0: the place is free
  Ref<Engine::RouteMover> root;  // carries the card and the car itself
  Ref<Engine::Object> carUI, bottomUI;
  Ref<Engine::Image> carIcon;
  Ref<Engine::Label> carName, carDesc, netWorthTxt, priceTxt, driveTxt;
  Ref<FirmWare::EventAdaptor> buyBtn, driveBtn, sellBtn;

  const Tables::tCar* Config() const;
  void Fill(const Tables::tCar& car);
  // The shop sells; at home cars are driven and sold.
  void IsCarShop(bool isShop);

  static Engine::NodeList<CarEntity> Nodes();
};

}  // namespace Nuvor::Game
