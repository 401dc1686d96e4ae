#include <algorithm>
#include <fstream>
#include <iostream>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/wallet/BagController.h"
#include "engine/app/Driver.h"
#include "engine/app/DriverScript.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/TextFormat.h"
#include "extras/autoplay/Errands.h"
#include "extras/autoplay/Hands.h"
#include "extras/autoplay/HouseWork.h"
#include "extras/autoplay/MallWork.h"
#include "mall/MallModel.h"
#include "pets/PetData.h"

namespace Nuvor::Game {
namespace {

using Engine::Clock, Engine::Driver, Engine::Format;

// What this player does, the most urgent first.
struct Duty {
  const char* name;
  bool (*fulfil)();
  bool isGain = true;  // the player is better off for it
};
constexpr Duty duties[] = {
    {"repair", HouseWork::Repair, false}, {"level", HouseWork::ClaimLevels},  {"build", HouseWork::Build},
    {"tenant", HouseWork::FindTenants},   {"task", Errands::TakeTaskRewards}, {"bank", Errands::VisitBank},
    {"visitor", Errands::MeetVisitors},   {"store", MallWork::Build},         {"money", MallWork::FetchMoney},
    {"orders", MallWork::TakeOrders},     {"improve", MallWork::Improve},     {"furnish", HouseWork::Furnish},
    {"gift", Errands::TakeGifts},         {"helper", Errands::HireHelpers},   {"dish", MallWork::InventDish},
    {"merge", MallWork::Merge, false},    {"message", Errands::ReadMessages},
};

// Back to the main screen. A screen that can't be left is a dead end.
void ComeBack() {
  for (int taps = 0;; ++taps) {
    const std::string screen = Hands::FrontScreen();
    if (screen.empty()) return;
    if (taps == 40) throw Engine::StepFailed("there is no way out of " + screen);
    if (!Hands::Leave(screen)) Hands::Think(1);
  }
}

struct Visit {
  double longestWait = 0, lastGain = Clock::runTime;
  std::vector<int> deeds = std::vector<int>(std::size(duties));

  void Act() {
    ComeBack();
    for (size_t i = 0; i < std::size(duties); ++i) {
      const double began = Clock::runTime;
      const bool isDone = duties[i].fulfil();
      ComeBack();
      const double seconds = Clock::runTime - began;
      // Trying in vain is worth a line, too.
      if (isDone || seconds > 1)
        std::cout << Format("  {0:0} {1}{2} {3:0}", began, isDone ? "" : "no ", duties[i].name, seconds)
                  << std::endl;
      if (!isDone) continue;
      ++deeds[i];
      if (duties[i].isGain) Gain();
      return;
    }
    Hands::Think(3);
  }

  void Gain() {
    longestWait = std::max(longestWait, Clock::runTime - lastGain);
    lastGain = Clock::runTime;
  }
};

void Play(std::string_view minutes) {
  const double end = Clock::runTime + Engine::Number(minutes) * 60;
  Visit visit;
  while (Clock::runTime < end) visit.Act();
  visit.Gain();
  std::cout << Format("visit wait={0:0}", visit.longestWait);
  for (size_t i = 0; i < std::size(duties); ++i)
    if (visit.deeds[i] > 0) std::cout << Format(" {0}={1}", duties[i].name, visit.deeds[i]);
  std::cout << std::endl;
}

// In use by this process.
size_t Megabytes() {
  size_t total = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> total >> resident;
  return resident * 4096 >> 20;
}

void Report(std::string_view label) {
  FloorModel& floor = The<FloorModel>();
  const auto& rooms = floor.Rooms();
  const auto built = std::ranges::count(rooms, RoomState::Built, &RoomData::RoomState);
  const auto let = std::ranges::count_if(rooms, [](const RoomData* room) { return room->CompanyId != 0; });
  std::cout << Format(
                   "report {0} stars={1} rent={2} cash={3} limit={4} rooms={5} tenants={6} building={7} "
                   "diamonds={8} worth={9} dishes={10} pets={11} memory={12}",
                   label, BagController::GetStarNum(), floor.GetTotalRent(), BagController::GetCashNum(),
                   BagController::GetCashLimit(), built, let, The<FloorData>().BuildingId - 101200,
                   BagController::GetDiamondNum(), BagController::GetNetWorth(),
                   The<MallModel>().MenuUnLockedCount(), The<PetData>().DicPetInfo.Count(), Megabytes())
            << std::endl;
}

}  // namespace

class AutoplaySteps {
 public:
  static void Add() {
    Driver::Add(
        {"play", "MINUTES",
         "somebody of moderate ambition plays: does what waits, buys what helps, watches no advert and "
         "pays nothing",
         Play});
    Driver::Add({"report", "LABEL", "prints how far the player has come", Report});
  }
};

template void Features::AddStepsOf<AutoplaySteps>();

}  // namespace Nuvor::Game
