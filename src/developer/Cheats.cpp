/*
 * Holds the developers' shortcuts in one fixed table: a name, a label and a function that changes
 * the game's models and answers with a sentence. The panel builds its buttons from the table, the
 * console looks a name up in it, and both show the answer. Entries that hand out items go through
 * Cheat::Give, as does the panel's typed field. The functions use the models directly, so the game
 * must have loaded; DeveloperConsole::Run checks that before it calls one.
 */
#include "developer/Cheats.h"

#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "building/light/LightManager.h"
#include "core/GamePlayer.h"
#include "core/events/RoomEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "developer/GMController.h"
#include "foundation/events/EventEmitter.h"
#include "mainscreen/tasks/ActivityModel.h"
#include "pets/PetModel.h"
#include "rooms/CompanyModel.h"
#include "rooms/RoomUpgrade.h"

namespace Nuvor::Game {
namespace {

using Engine::Format;

// The line break goes before each answer but the first, so three items make three lines with no
// empty one at the end. An empty list answers with empty text.
std::string AddAll(std::span<const uint32_t> items, uint32_t count) {
  std::string answer;
  for (const uint32_t item : items) answer += (answer.empty() ? "" : "\n") + Cheat::Give(item, count);
  return answer;
}

// Negative seconds turn the clock back. The time is calculated anew before it is read, so the
// answer shows the clock after the move.
std::string MoveClock(int64_t seconds) {
  GameTimeManager::offsetTime += seconds;
  GameTimeManager::CalculateCurrGameTime();
  const GameTime now = GameTimeManager::GetCurrGameTime();
  return Format("The house's clock shows {0}:{1:00}", now.hour, now.minute);
}

// Null means that no room was found to break; both cheats that break something share this wording.
std::string TellBroken(const RoomData* room) {
  return room ? room->RoomName + " is broken" : "No room is left that can break";
}

// Joins two lists from the global table. They aren't compared, so an item that stood in both would
// be given twice, 20 in all.
std::string AddMenuItems() {
  std::vector<uint32_t> items;
  for (const Setting chains : {Setting::StandardIngredients, Setting::SpecialIngredients}) {
    for (const int32_t item : tGlobal::ListOf(chains)) items.push_back(static_cast<uint32_t>(item));
  }
  return AddAll(items, 10);
}

// Both ends count, so 2001 to 2012 makes twelve calls. The answer asks the model for its pets, so
// it includes those the player had before.
std::string AddPets() {
  constexpr uint32_t first = 2001, last = 2012;
  for (uint32_t pet = first; pet <= last; ++pet) The<PetModel>().AddNewPet(pet);
  return Format("{0} pets live here now", The<PetModel>().ListPetsId().size());
}

// Companies that are known already are passed over, so a second use unlocks nothing again.
std::string UnlockCompanies() {
  for (const auto& company : Table<Tables::tCompany>::TableValues()) {
    if (!The<CompanyModel>().IsCompanyUnlock(company.id)) The<CompanyModel>().SetCompanyUnLock(company.id);
  }
  return "The player knows all companies";
}

// --- Furniture

// By one level, or to the top. Answers how many pieces have grown.
int32_t Improve(RoomData& room, bool isMaxLvl) {
  int32_t grown = 0;
  for (const RoomUpgrade::Place& place : RoomUpgrade::PlacesOf(room)) {
    // The loop below gives a level before it looks at the offer again, so a piece that is at the
    // top must be left out here.
    if (!place.isFurniture || RoomUpgrade::OfferFor(room, place).isTop) continue;
    // Counts pieces, not levels: one that climbs three levels to its top still adds 1.
    ++grown;
    // Without isMaxLvl this runs once. With it, the offer is asked for anew after each level,
    // since the level just given may have been the last.
    do {
      RoomUpgrade::Give(room, place, {0, 0}, true);
    } while (isMaxLvl && !RoomUpgrade::OfferFor(room, place).isTop);
  }
  return grown;
}

std::string ImproveSelectedRoom() {
  const std::string& name = The<FloorModel>().CurSelectRoomName;
  RoomData* const room = The<RoomModel>().GetRoomData(name);
  if (!room) return "Tap a room first";
  const int32_t grown = Improve(*room, false);
  // Sent after the levels are given, so that listeners find the room as it is now. It goes out
  // even when no piece could grow, but not when no room is selected.
  Framework::EventEmitter::Emit(GMUpgradeRoomFurEvent());
  return Format("{0}: {1} pieces are better now", name, grown);
}

// The power room goes straight to the top, the others rise by one level a use. Without a power
// room the count simply starts at 0.
std::string ImproveHouse() {
  int32_t grown = 0;
  if (RoomData* const power = The<RoomModel>().GetRoomData(RoomModel::powerRoom))
    grown = Improve(*power, true);
  for (RoomData* const room : The<FloorModel>().Rooms()) {
    // The power room had its turn above and must not be counted with the ordinary rooms.
    if (!RoomController::IsPowerRoom(*room)) grown += Improve(*room, false);
  }
  return Format("{0} pieces are better now", grown);
}

}  // namespace

// Reads the bag after adding, so the answer tells the whole amount held, not the amount given.
std::string Cheat::Give(uint32_t item, uint32_t count) {
  BagController::AddItem(EAddWay::GM, item, count);
  return Format("Item {0}: {1:N0} now", item, BagController::GetItemCount(item));
}

std::span<const Cheat> Cheat::All() {
  using Bag = BagController;
  // Static, so the span and the references that the panel's buttons keep stay valid for the whole
  // run. The lambdas capture nothing, which lets them become plain function pointers. A name is
  // also what is typed in the console, so renaming an entry changes the command.
  static constexpr Cheat cheats[] = {
      {"BtnCash", "Cash", [] { return Give(Bag::id_SOURCE_CASH, 9'999'999); }},
      {"BtnDiamond", "Diamonds", [] { return Give(Bag::id_SOURCE_DIAMOND, 99'999); }},
      {"BtnStar", "10 stars", [] { return Give(Bag::id_SOURCE_STAR, 10); }},
      {"BtnTimeAdd", "Clock +", [] { return MoveClock(60); }},
      {"BtnTimeRed", "Clock -", [] { return MoveClock(-60); }},
      {"BtnExp", "Experience",
       [] {
         The<CompanyModel>().GMAddExp();
         return std::string("Every tenant has 10,000 points more, or a level to claim");
       }},
      {"BtnFix", "Break a room", [] { return TellBroken(FloorModel::GMBroken()); }},
      {"BtnContractFull", "End contracts",
       [] { return Format("{0} contracts have ended", The<FloorModel>().GMContractFull()); }},
      {"BtnPowerLack", "Power cut", [] { return TellBroken(FloorModel::GMPowerLack()); }},
      {"BtnDark", "Night light",
       [] {
         // Only the light is told; the clock isn't moved here, so the answer calls the dark
         // passing.
         LightManager::NotifyUpdate(0);
         return std::string("Dark until the hour changes the light");
       }},
      {"BtnNetWorth", "Net worth", [] { return Give(Bag::id_SOURCE_NETWORTH, 10); }},
      {"BtnSnack", "Pet food",
       [] {
         // The array is a temporary that lives until AddAll returns, long enough for the span made
         // from it.
         return AddAll(
             std::array{Bag::id_SOURCE_PETSNACK1, Bag::id_SOURCE_PETSNACK2, Bag::id_SOURCE_PETSNACK3}, 10);
       }},
      {"BtnPet", "All pets", AddPets},
      {"BtnRoomFur", "Better room", ImproveSelectedRoom},
      {"BtnPiggy", "Piggy bank",
       [] {
         The<BaseData>().SetPiggyRankTarget(300);
         return Format("The piggy bank holds {0}", The<BaseData>().PiggyBankCurrent);
       }},
      {"BtnActivity", "Activity",
       [] {
         The<ActivityModel>().AddDailyActivity(10);
         The<ActivityModel>().AddWeeklyActivity(11);
         return std::string("10 points more for the day, 11 for the week");
       }},
      {"BtnAd", "No adverts",
       [] {
         // Goes one way: using the button again doesn't bring the adverts back.
         GMController::IsGmAdOff = true;
         return std::string("Adverts are skipped until the game restarts");
       }},
      {"BtnCompany", "Companies", UnlockCompanies},
      {"BtnFull", "Better house", ImproveHouse},
      {"BtnHistory", "Moods",
       [] {
         // Switched before the text is chosen, so the answer describes the new state.
         GMController::IsOpenEmployeeHistory = !GMController::IsOpenEmployeeHistory;
         return std::string(GMController::IsOpenEmployeeHistory ? "Employees tell what they do and feel"
                                                                : "Employees are discreet again");
       }},
      {"BtnVIT", "Stamina", [] { return Give(Bag::id_SOURCE_VIT, 99'999); }},
      {"BtnMenu", "Ingredients", AddMenuItems},
      {"BtnChest", "Chests", [] { return Give(Bag::id_SOURCE_BOX, 99'999); }},
  };
  return cheats;
}

}  // namespace Nuvor::Game
