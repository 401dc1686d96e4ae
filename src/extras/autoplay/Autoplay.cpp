/*
 * Plays the game unattended for a given time and prints how it went. Play repeats Visit::Act,
 * which goes back to the main screen and tries the duties in order until one is done. Try times
 * each attempt, prints what it changed in the purse and puts off what took long in vain. All times
 * come from Clock::runTime, in seconds. Report prints the player's progress in one line, and
 * AutoplaySteps hands these functions to the driver.
 */
#include <algorithm>
#include <iostream>
#include <set>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/wallet/BagController.h"
#include "engine/app/Driver.h"
#include "engine/app/DriverScript.h"
#include "engine/app/Facts.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Device.h"
#include "extras/autoplay/Discoveries.h"
#include "extras/autoplay/Errands.h"
#include "extras/autoplay/GoodsPromise.h"
#include "extras/autoplay/Hands.h"
#include "extras/autoplay/HouseWork.h"
#include "extras/autoplay/MallWork.h"
#include "extras/autoplay/StoryWork.h"
#include "extras/autoplay/TownWork.h"
#include "mall/MallModel.h"
#include "pets/PetData.h"

namespace Nuvor::Game {
namespace {

using Engine::Clock, Engine::Driver, Engine::Format;

// What this player does, the most urgent first.
struct Duty {
  // Appears in the log, in the closing summary and in the picture's file name.
  const char* name;
  // Tells whether something was done. True ends the round, so the next one starts again from the
  // top of the list.
  bool (*fulfil)();
  // Where false, success counts as a deed but doesn't end the wait for a gain.
  bool isGain = true;  // the player is better off for it
};
// The order is the priority. A duty's index here is also its index in notBefore and deeds.
constexpr Duty duties[] = {
    {"repair", HouseWork::Repair, false},
    {"level", HouseWork::ClaimLevels},
    {"move", TownWork::Move},
    {"home", TownWork::BuyHome},
    {"car", TownWork::BuyCar},
    {"project", TownWork::Improve},
    {"build", HouseWork::Build},
    {"tenant", HouseWork::FindTenants},
    {"task", Errands::TakeTaskRewards},
    {"bank", Errands::VisitBank},
    {"visitor", Errands::MeetVisitors, false},  // most are sent away
    {"message", Errands::ReadMessages},
    {"story", StoryWork::Listen},
    {"thanks", StoryWork::TakeThanks},
    {"store", MallWork::Build},
    {"money", MallWork::FetchMoney},
    {"orders", MallWork::TakeOrders},
    {"improve", MallWork::Improve},
    {"goal", [] { return HouseWork::FollowGoal(0); }},
    {"small goal", [] { return HouseWork::FollowGoal(1); }},
    {"furnish", HouseWork::Furnish},
    {"gift", Errands::TakeGifts},
    {"helper", Errands::HireHelpers},
    {"dish", MallWork::InventDish},
    {"town money", TownWork::FetchMoney},
    {"merge", MallWork::Merge},
};

// Back to the main screen. A screen that can't be left is a dead end.
void ComeBack() {
  // Counts rounds, lessons included: after 100 that didn't lead home, the next one gives up.
  constexpr int patience = 100;
  for (int taps = 0;; ++taps) {
    // A lesson comes first, before the front screen is even asked for; after it the loop looks
    // again without a pause.
    const bool isLearning = Hands::Learn();
    const std::string screen = isLearning ? "a lesson" : Hands::FrontScreen();
    if (screen.empty() && Hands::Sees("UIHostView/Content/Bottom")) return;
    if (taps == patience) throw Engine::StepFailed("there is no way out of " + screen);
    if (isLearning) continue;
    // With no screen in front but the bottom bar missing, the return button is the way; otherwise
    // the front screen has to be left. Only when neither worked is the game given time.
    const bool isOnWayHome =
        screen.empty() ? Hands::Tap("UIHostView/Content/BtnReturn", 2) : Hands::Leave(screen);
    if (!isOnWayHome) Hands::Think(1);
  }
}

// Two of these, taken before and after, give the change by subtraction; it is negative when
// something was bought.
struct Purse {
  int64_t cash, diamonds, stars;
  static Purse Now() {
    return {BagController::GetCashNum(), BagController::GetDiamondNum(), BagController::GetStarNum()};
  }
};

struct Visit {
  static constexpr double pause = 90;  // seconds before something is tried again that was in vain
  double longestWait = 0, lastGain = Clock::runTime;
  // Round brackets matter: braces would make a vector with a single element instead of one zero
  // for each duty. Zero lets every duty be tried at the start.
  std::vector<double> notBefore = std::vector<double>(std::size(duties));
  // Views are enough here, as the names are literals in the table of duties.
  std::set<std::string_view> puzzles;  // what was tried in vain, and has its picture
  std::set<std::string> met;
  std::vector<int> deeds = std::vector<int>(std::size(duties));

  // At most one duty is fulfilled per call. Those put off are skipped, and if nothing could be
  // done the player pauses.
  void Act() {
    ComeBack();
    met.merge(Discoveries());
    for (size_t i = 0; i < std::size(duties); ++i) {
      if (Clock::runTime >= notBefore[i] && Try(i)) return;
    }
    Hands::Think(3);
  }

  // Trying in vain for long is worth a line, too.
  bool Try(size_t duty) {
    // An attempt that begins at 100 and fails, back on the main screen at 104, is logged as "no"
    // with 4 seconds and not tried again before 194. A failure within one second is neither logged
    // nor put off, so the next round tries it again.
    const double began = Clock::runTime;
    const Purse before = Purse::Now();
    const bool isDone = duties[duty].fulfil();
    // Has to come before ComeBack, while the screen that held things up is still in front. The
    // time for the way back isn't counted in this test, but it is in the one below.
    if (!isDone && Clock::runTime - began > 3) Picture(duties[duty].name);
    ComeBack();
    const double seconds = Clock::runTime - began;
    if (isDone || seconds > 1) {
      const Purse now = Purse::Now();
      std::cout << Format("  {0:0} {1}{2} {3:0} cash {4} diamonds {5} stars {6}", began, isDone ? "" : "no ",
                          duties[duty].name, seconds, now.cash - before.cash, now.diamonds - before.diamonds,
                          now.stars - before.stars)
                << std::endl;
    }
    if (!isDone && seconds > 1) notBefore[duty] = Clock::runTime + pause;
    if (!isDone) return false;
    ++deeds[duty];
    if (duties[duty].isGain) Gain(began);
    return true;
  }

  void Picture(const char* puzzle) {
    // One picture for each duty per visit. The device is checked first, so nothing is marked as
    // pictured when there is none.
    if (Engine::Device::IsOpen() && puzzles.insert(puzzle).second)
      Driver::Play(Format("picture career/no-{0}.png", puzzle));
  }

  // What takes long isn't a wait.
  void Gain(double began) {
    // The wait runs from the end of one gain to the beginning of the next: after a gain that ended
    // at 50, one lasting from 80 to 95 makes a wait of 30 and starts the next at 95.
    longestWait = std::max(longestWait, began - lastGain);
    lastGain = Clock::runTime;
  }
};

void Play(std::string_view arguments) {
  // Taking the number leaves the rest of the arguments, which the next line compares with
  // "adverts". The end is looked at only between rounds, so the last deed may run past it.
  const double end = Clock::runTime + Driver::TakeNumber(arguments) * 60;
  Hands::watchesAdverts = arguments == "adverts";
  Visit visit;
  // Taken before the way to the main screen, so the welcome line shows the cash that came in on
  // it.
  const Purse before = Purse::Now();
  ComeBack();
  std::cout << Format("  {0:0} welcome 0 cash {1} diamonds 0 stars 0", Clock::runTime,
                      Purse::Now().cash - before.cash)
            << std::endl;
  while (Clock::runTime < end) visit.Act();
  // Closes the last stretch, so a long wait at the end counts too.
  visit.Gain(Clock::runTime);
  std::cout << Format("visit wait={0:0}", visit.longestWait);
  for (size_t i = 0; i < std::size(duties); ++i)
    if (visit.deeds[i] > 0) std::cout << Format(" {0}={1}", duties[i].name, visit.deeds[i]);
  std::cout << "\nmet";
  for (const std::string& word : visit.met) std::cout << " " << word;
  std::cout << std::endl;
}

void Report(std::string_view label) {
  FloorModel& floor = The<FloorModel>();
  const auto& rooms = floor.Rooms();
  const auto built = std::ranges::count(rooms, RoomState::Built, &RoomData::RoomState);
  // Adds up the levels of all furniture and staff in all rooms, built or not.
  size_t upgrades = 0;
  for (const RoomData* const room : rooms) {
    for (const Furniture& piece : room->ListFurData) upgrades += piece.Lvl;
    for (const auto& person : room->ListPropertyPersonData) upgrades += person->Lvl;
  }
  const auto let = std::ranges::count_if(rooms, [](const RoomData* room) { return room->CompanyId != 0; });
  // The building is printed as its distance from 101200, so an id of 101203 reads 3.
  std::cout << Format(
                   "report {0} stars={1} rent={2} cash={3} limit={4} rooms={5} tenants={6} building={7} "
                   "diamonds={8} worth={9} dishes={10} pets={11} memory={12} upgrades={13}",
                   label, BagController::GetStarNum(), floor.GetTotalRent(), BagController::GetCashNum(),
                   BagController::GetCashLimit(), built, let, The<FloorData>().BuildingId - 101200,
                   BagController::GetDiamondNum(), BagController::GetNetWorth(),
                   The<MallModel>().MenuUnLockedCount(), The<PetData>().DicPetInfo.Count(),
                   Engine::Facts::UsedMegabytes(), upgrades)
            << std::endl;
}

}  // namespace

class AutoplaySteps {
 public:
  static void Add() {
    Driver::Add({"play", "MINUTES [adverts]",
                 "somebody of moderate ambition plays: does what waits, buys what helps, pays nothing, and "
                 "watches adverts only when told so",
                 Play});
    // Ignores its argument, unlike the two others, which pass theirs to Play and Report.
    Driver::Add({"buy-all", "", "hands over all that the shop sells, twice: it must be what its screens say",
                 [](std::string_view) { GoodsPromise::TryAll(); }});
    Driver::Add({"report", "LABEL", "prints how far the player has come", Report});
  }
};

template void Features::AddStepsOf<AutoplaySteps>();

}  // namespace Nuvor::Game
