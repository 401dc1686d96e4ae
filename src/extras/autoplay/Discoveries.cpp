/*
 * Collects what the player has met as a set of "kind-id" strings, drawn from the game's data
 * models and tables. Discoveries fills one Notebook through its four Add methods, whose order
 * doesn't matter, and hands the set over. Each call starts afresh, so an entry can be missing
 * later, as when a visitor has left.
 */
#include "extras/autoplay/Discoveries.h"

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/base/TextFormat.h"
#include "mall/MallData.h"
#include "people/visitors/NpcEventMgr.h"
#include "pets/PetData.h"
#include "phone/PhoneData.h"
#include "rooms/CompanyData.h"
#include "shop/ShopEmployeeData.h"
#include "story/TreeHoldData.h"
#include "town/CityMapData.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {
namespace {

class Notebook {
 public:
  std::set<std::string> words;

  template <class Id>
  void Add(const char* kind, const Id& id) {
    // The kind keeps ids of different tables apart, and the set drops what is added twice.
    words.insert(Engine::Format("{0}-{1}", kind, id));
  }

  void AddPeople() {
    for (const Tables::tAD& visitor : Table<Tables::tAD>::TableValues())
      if (NpcEventMgr::GetNpc(visitor.id)) Add("visitor", visitor.id);
    for (const uint32_t company : The<CompanyData>().ListUnLockCompany) Add("company", company);
    for (const auto& [id, pet] : The<PetData>().DicPetInfo) Add("pet", id);
    for (const uint32_t helper : The<ShopEmployeeData>().employees) Add("helper", helper);
    for (const auto& [id, worker] : The<MallData>().DicWorker) Add("cook", id);
  }

  void AddWords() {
    // A chat counts only once it has moved past step 0.
    for (const auto& [id, chat] : The<PhoneData>().activeChat)
      if (chat.step > 0) Add("chat", id);
    for (const uint32_t story : The<TreeHoldData>().ListCondtion) Add("story", story);
    for (const auto& [id, ending] : The<TreeHoldData>().DicEndInfo)
      if (ending.hasAward) Add("thanks", id);
  }

  void AddHouse() {
    for (const RoomData* const room : The<FloorModel>().Rooms())
      if (room->RoomState == RoomState::Built) Add("room", room->RoomName);
    for (const auto& [id, store] : The<MallData>().DicStore)
      if (store.StoreState == StoreState::Open) Add("store", id);
    for (const auto& [id, dish] : The<MallData>().DicMenu)
      if (dish.State == MenuData::unlocked) Add("dish", id);
  }

  void AddTown() {
    // areaIndex counts from 0 and is itself included: 2 gives region-1, region-2 and region-3.
    for (uint32_t region = 0; region <= The<CityMapData>().areaIndex; ++region) Add("region", region + 1);
    for (const auto& [id, building] : The<CityMapData>().dicBuildingData)
      if (building.buildingState == 1 || building.buildingLv > 0) Add("building", id);
    // The same kind as above on purpose of the key: a building known from both sources appears
    // once.
    for (const auto& [id, isFirst] : The<PropertyData>().propertyfirstTime) Add("building", id);
    for (const auto& [house, garage] : The<PropertyData>().garageDict)
      for (const GarageData& place : garage)
        if (place.carId != 0) Add("car", place.carId);
  }
};

}  // namespace

std::set<std::string> Discoveries() {
  Notebook notebook;
  notebook.AddPeople();
  notebook.AddWords();
  notebook.AddHouse();
  notebook.AddTown();
  // A member of a local variable isn't moved by itself on return; without std::move the whole set
  // would be copied.
  return std::move(notebook.words);
}

}  // namespace Nuvor::Game
