#pragma once

#include <set>
#include <vector>

#include "mainscreen/offers/Offer.h"
#include "mainscreen/offers/OfferManners.h"

namespace Nuvor::Game {

// Lets offers come by themselves, as its table says.
class OfferPlan : public Engine::Referable {
 public:
  enum class Moment {
    Always,  // whatever else happens
    Now,     // or not at all, if the player is busy
    Calm     // after some calm seconds on the main screen
  };
  enum class Most {
    Unlimited,  // it is about what the player has already
    OnceAVisit,
    OnceARun,
    OnceADay
  };
  struct Row {
    Occasion occasion;
    Offer& offer;
    Moment moment;
    Most most;
  };

  // The most important first: of those that wait for a calm moment, only the first one stays.
  explicit OfferPlan(std::vector<Row> rows) : rows(std::move(rows)) { present = this; }

  void Register() { manners.Register(); }
  static void Report(Occasion occasion);
  // Every second, with whether the player sees the main screen and nothing else.
  void Watch(bool isAtHome);

 private:
  void Consider(const Row& row);
  bool IsAnyOpen() const;
  bool IsInTime(const Row& row) const;
  void LetIn(const Row& row);

  static inline Engine::Ref<OfferPlan> present;

  const std::vector<Row> rows;
  const Row* next = nullptr;  // waits for a calm moment
  int32_t calmSeconds = 0;
  std::set<Occasion> come;  // in this run
  OfferManners manners;
};

}  // namespace Nuvor::Game
