#pragma once

#include <cstdint>

#include "core/Model.h"
#include "engine/scene/Object.h"

namespace Nuvor::Game {

struct GarageData;
struct PropertyData;
namespace Tables {
struct tHouse;
}

// Houses of the player, and the cars in their garages. Each operation saves; whoever calls has taken or paid
// the money. Buildings go by their tProperty id, parking places count from 0; unknown ones are passed over.
class PropertyModel : public Model {
 public:
  explicit PropertyModel(GamePlayer& player);

  // True until AddFirstTime was called.
  bool GetFirstTime(uint32_t houseId) const;
  void AddFirstTime(uint32_t houseId);

  void AddBought(uint32_t id);
  bool IsBoughtBuilding(uint32_t id) const;
  // Of a house that was bought; a second time changes nothing.
  void AddGarage(const Tables::tHouse& houseConfig);

  // --- Cars, by tCar id

  // At each start of the building's scene: models that are new in the tables come into the shops.
  void InitCars();
  bool IsCarEnought(uint32_t carId) const;  // the shops have one
  bool GarageAvailable() const;             // there is room for one
  void BuyCar(uint32_t carId) {
    ReduceCar(carId);
    CarParked(carId);
  }
  void ReduceCar(uint32_t carId);
  // Into the first free place; the boss drives it from now on. Without a place it is lost.
  void CarParked(uint32_t carId);
  void DriveCar(uint32_t houseId, int32_t garageIndex);
  void SellCar(uint32_t houseId, int32_t garageIndex);
  void SetBossCar(uint32_t carId);

  // The house or car shop that is shown now; none in the office building.
  Engine::Ref<Engine::Object> houseRoot;

 private:
  PropertyData& Data() const;
  GarageData* FindPlace(uint32_t houseId, int32_t garageIndex) const;
  void Drive(GarageData& place);
  void AddBoughtHouses();
};

}  // namespace Nuvor::Game
