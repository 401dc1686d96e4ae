#pragma once

#include <utility>
#include <vector>

#include "core/save/DataTableBase.h"
#include "core/tables/MallTables.h"
#include "engine/base/OrderedMap.h"
#include "mall/orders/MallOrder.h"

namespace Nuvor::Game {

enum class StoreState : int32_t { Locked, Building, Open };

struct StoreData {
  uint32_t Id = 0;                 // tStoretype id
  uint32_t Lvl = 0;                // from 1; 0 until it opens
  std::vector<uint32_t> ListMenu;  // tMenu ids that it cooks
  Game::StoreState StoreState = Game::StoreState::Locked;
  int64_t BuildTime = 0;                                // when building ends
  Engine::OrderedMap<uint32_t, bool> DicAwardLvlState;  // not used
  std::vector<uint32_t> ListDutyState;                  // posts that are open for workers
  Engine::OrderedMap<uint32_t, uint32_t>
      DicWorkerInfo;  // all posts, and who works there: tShopworker id or 0
  Engine::OrderedMap<uint32_t, uint32_t> DicSettlePetId;  // all places for pets, and who lives there
  uint32_t OrderCanTakeTotalIncome = 0;                   // that the player hasn't fetched
  bool HasRibbon = false;                                 // it is new, and the player hasn't been there

  std::vector<MallOrder> TakenOrders;  // whose money isn't there yet

  int64_t UnLockTime = 0;  // when it opened, in this run; not saved

  // None when the tables don't know it any more.
  const Tables::tStoretype* StoretypeConfig() const;
  // Of the highest level that it has reached; before it opens, of the first.
  const Tables::tStorelevel* StorelevelConfig() const;
  // Of the one after that; none at the top.
  const Tables::tStorelevel* NextlevelConfig() const;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"Id", 1, &StoreData::Id}, Field{"Lvl", 2, &StoreData::Lvl},
        Field{"ListMenu", 3, &StoreData::ListMenu}, Field{"StoreState", 4, &StoreData::StoreState},
        Field{"BuildTime", 5, &StoreData::BuildTime},
        Field{"DicAwardLvlState", 6, &StoreData::DicAwardLvlState},
        Field{"ListDutyState", 7, &StoreData::ListDutyState},
        Field{"DicWorkerInfo", 8, &StoreData::DicWorkerInfo},
        Field{"DicSettlePetId", 9, &StoreData::DicSettlePetId},
        Field{"OrderCanTakeTotalIncome", 10, &StoreData::OrderCanTakeTotalIncome},
        Field{"TakenOrders", 11, &StoreData::TakenOrders}, Field{"HasRibbon", 12, &StoreData::HasRibbon});
  }
};

// A dish.
struct MenuData {
  static constexpr int32_t unlocked = 2;

  uint32_t Id = 0;      // tMenu id
  int32_t State = 0;    // 0, or `unlocked`
  bool IsNew = false;   // the player hasn't looked at it
  int64_t GetTime = 0;  // when it was unlocked
  bool IsHad = false;   // a store cooks it

  const Tables::tMenu* Config() const;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"Id", 1, &MenuData::Id}, Field{"State", 2, &MenuData::State},
                             Field{"IsNew", 3, &MenuData::IsNew}, Field{"GetTime", 4, &MenuData::GetTime},
                             Field{"IsHad", 5, &MenuData::IsHad});
  }
};

// Somebody who works for the player's stores.
struct StoreWorkerData {
  uint32_t Id = 0;  // tShopworker id

  // Store and post there; {0, 0} when free. Not saved: the stores know.
  std::pair<uint32_t, uint32_t> GetSettleState() const { return settleState; }
  void SetSettleState(uint32_t storeId, uint32_t posId) { settleState = {storeId, posId}; }

  static constexpr auto Fields() { return Engine::FieldList(Engine::Field{"Id", 1, &StoreWorkerData::Id}); }

 private:
  std::pair<uint32_t, uint32_t> settleState{0, 0};
};

// The stores on the ground floor. Times are seconds since 1970; 0 stands for none.
struct MallData : SaveTable<MallData> {
  static constexpr std::string_view name = "MallData";

  Engine::OrderedMap<uint32_t, StoreData> DicStore;
  Engine::OrderedMap<uint32_t, MenuData> DicMenu;
  int64_t OrderAutoReciveCDTime = 0;  // orders can't be accepted for free before
  int64_t OrderAutoReciveTimer = 0;   // orders are accepted by themselves until then
  int64_t OrderProductFastTimer = 0;  // cooks are faster until then
  Engine::OrderedMap<uint32_t, StoreWorkerData> DicWorker;
  int64_t WaColdTime = 0;                  // when the frog may come again
  int64_t WaStayTime = 0;                  // when it leaves
  bool OpenWaEvent = false;                // it knows of the mall
  uint32_t WaMenuType = 0;                 // kind of dish that it has asked for, tMenu.menuStyle
  std::vector<uint32_t> ListWaMenuRecord;  // dishes of that kind that stores have learnt since
  bool FirstOrderFinish = false;
  int32_t StoreCount = 0;         // stores ever opened
  bool ClickIncomeGuide = false;  // the player knows how to fetch income
  int64_t SeenTime = 0;           // when the stores last went on

  void LimitTimes(TimeLimit& limit) override;

  // --- The frog

  void SetOpenWaEvent(bool value) { Write(OpenWaEvent, value); }
  void SetWaColdTime(int64_t time) { Write(WaColdTime, time); }
  void SetWaStayTime(int64_t time) { Write(WaStayTime, time); }
  void SetWaMenuTypeVal(uint32_t value) { Write(WaMenuType, value); }
  void AddWaMenuIdRecord(uint32_t menuId) {
    ListWaMenuRecord.push_back(menuId);
    SaveData();
  }
  void ClearWaMenuIdRecord() { Write(ListWaMenuRecord, std::vector<uint32_t>()); }

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"DicStore", 1, &MallData::DicStore}, Field{"DicMenu", 2, &MallData::DicMenu},
        Field{"OrderAutoReciveCDTime", 3, &MallData::OrderAutoReciveCDTime},
        Field{"OrderAutoReciveTimer", 4, &MallData::OrderAutoReciveTimer},
        Field{"OrderProductFastTimer", 5, &MallData::OrderProductFastTimer},
        Field{"DicWorker", 6, &MallData::DicWorker}, Field{"WaColdTime", 7, &MallData::WaColdTime},
        Field{"WaStayTime", 8, &MallData::WaStayTime}, Field{"OpenWaEvent", 9, &MallData::OpenWaEvent},
        Field{"WaMenuType", 10, &MallData::WaMenuType},
        Field{"ListWaMenuRecord", 11, &MallData::ListWaMenuRecord},
        Field{"FirstOrderFinish", 12, &MallData::FirstOrderFinish},
        Field{"StoreCount", 13, &MallData::StoreCount},
        Field{"ClickIncomeGuide", 14, &MallData::ClickIncomeGuide},
        Field{"SeenTime", 15, &MallData::SeenTime});
  }
};

}  // namespace Nuvor::Game
