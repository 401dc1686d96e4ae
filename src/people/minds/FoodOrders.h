#pragma once

#include <cstdint>
#include <vector>

#include "people/places/FoodQueue.h"

namespace Nuvor::Game {

// What an employee has ordered from the mall: hears that it has come, fetches it from the rack before the
// house, and feels better for a while.
class FoodOrders : public Engine::Referable {
 public:
  explicit FoodOrders(EntityEmployee& person) : person(person) {}

  // For the mall: he has ordered a dish; the courier has left an order of his company on the rack.
  void AddOrderAndMenu(uint32_t orderId, uint32_t menuId);
  void AddDelivered(uint32_t orderId) { delivered.push_back(orderId); }

  // Every frame at his desk: looks after what was delivered.
  void LookForFood();
  // It is his turn to go.
  void Fetch(Meal meal);
  bool IsFetching() const { return fetched.menu != 0; }
  // Has yet to say that a dish has come, or hasn't.
  bool HasPopFood() const { return !news.empty(); }
  // Says so. False when there is nothing to say.
  bool PopFoodState();
  // Once a second of work.
  void PassSecond();
  // His hours begin or end: all is forgotten, also how good it was.
  void Clear();
  // He is at his desk again, or on his way home.
  void EndTrip();

 private:
  struct News {
    uint32_t menu = 0;
    bool hasCome = false;
  };
  struct Joy {
    uint32_t menu = 0;
    int32_t seconds = 0;
  };
  uint32_t TakeMenuOf(uint32_t orderId);
  void LeaveRoom();
  void ReachRack();
  void TakeFood();

  EntityEmployee& person;
  std::vector<Meal> ordered;
  std::vector<uint32_t> delivered;
  std::vector<News> news;
  std::vector<Joy> joys;
  Meal fetched;
  int32_t path = -1;  // from the rack to his room's door
};

}  // namespace Nuvor::Game
