/*
 * Pins down the stored form of the game's data, both as protocol buffers and as JSON. For each
 * type, Expect turns recorded bytes into JSON and that JSON back into bytes, and compares both
 * results exactly. A changed field number, type, name or order therefore shows up. When a type
 * gains a field that appears in the JSON, the expected text here has to follow, while the recorded
 * bytes stand for saves that already exist and must stay as they are.
 */
#include <gtest/gtest.h>

#include "engine/base/Encoding.h"
#include "engine/base/Json.h"
#include "engine/base/ProtocolBuffers.h"
#include "extras/SettingData.h"
#include "lessons/GuideData.h"
#include "mainscreen/tasks/ActivityData.h"
#include "mainscreen/tasks/TaskData.h"
#include "mall/MallData.h"
#include "mall/kitchen/DevMenuData.h"
#include "merge/ComposeData.h"
#include "pets/PetData.h"
#include "phone/PhoneData.h"
#include "shop/ShopData.h"
#include "shop/ShopEmployeeData.h"
#include "story/DialogData.h"
#include "story/NPCEventData.h"
#include "story/TreeHoldData.h"
#include "town/CityMapData.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {
namespace {

// Recorded bytes of a save, and what they say.
template <class T>
void Expect(const char* recorded, const char* json) {
  const std::string bytes = *Engine::FromBase64(recorded);
  // Dictionaries must keep the order in which they were read. A sorted container would fail here,
  // since 101503 comes before 101301 in the first table below.
  EXPECT_EQ(Engine::WriteJson(Engine::ReadProtocolBuffers<T>(bytes)), json) << T::name;
  // Fields at their default value have to be written or left out just as in the record, or the
  // bytes differ although nothing is lost.
  EXPECT_EQ(Engine::WriteProtocolBuffers(Engine::ReadJson<T>(json)), bytes) << T::name;
}

// Saves outlive every version of the game: whatever changes, these must still be read and written.
TEST(SaveTablesTest, KeepTheirForm) {
  // cash is above 2147483647, the most a signed 32-bit number holds, and buildingLv is negative;
  // both must come through. offlineTime is a floating-point number, hence 8.35e+08 where other
  // tables say 835000000.
  Expect<CityMapData>(
      "CAIVWxRHThoWCP+YBhIQCP+YBhAEGAEgAyiA0KzzDhoXCLWXBhIRCLWXBhACIP///////////wE=",
      R"({"areaIndex":2,"offlineTime":8.35e+08,"dicBuildingData":{"101503":{"buildingId":101503,)"
      R"("buildingType":4,"buildingState":1,"buildingLv":3,"cash":4000000000},)"
      R"("101301":{"buildingId":101301,"buildingType":2,"buildingState":0,"buildingLv":-1,"cash":0}}})");
  // Names such as _frameItemSize and isWating belong to the form and must stay as they are spelt.
  // The lists under npcChat keep their order too, 9 before 7.
  Expect<PhoneData>(
      "CAMSEQgHEg0IBxABGAQlAAAAPygBGgcIrBsSAkhpIgkIrRsSBAoCCQciCAisGxIDCgEIKiQIrBsSHwodCAcQrBsYgfoBIgNj"
      "YXQoAjIBAToC9ANAAUoCWW8yCggHEgYKBAgLEAE6CggHEgYKBAgMEAFCHQisGxIYChYNAAAZRBUAAAJDHQAA+kMlAABwQigB"
      "SgIBBFABWhEIBBCmBBoEcGx1bSIEUGx1bVoWEFAaDWljb25fQm9zc18wMDEiA0RvbQ==",
      R"({"bankLv":3,"activeChat":{"7":{"id":7,"time":1,"step":4,"cd":0.5,"finish":true}},)"
      R"("npcLastText":{"3500":"Hi"},"npcChat":{"3501":[9,7],"3500":[8]},)"
      R"("chatRecords":{"3500":[{"chatId":7,"nameId":3500,"textId":32001,"head":"cat","type":2,)"
      R"("happens":[1],"parameters":[500],"clicked":true,"text":"Yo"}]},)"
      R"("chatProbability":{"7":[{"id":11,"probability":1}]},"chatSelects":{"7":[{"id":12,)"
      R"("select":1}]},"_frameItemSize":{"3500":[{"x":612.0,"y":130.0,"font_x":500.0,"font_y":60.0,)"
      R"("isWating":true}]},"rankRewards":[1,4],"rank":1,"rankItems":[{"id":4,"value":550,)"
      R"("avatar":"plum","name":"Plum"},{"id":0,"value":80,"avatar":"icon_Boss_001","name":"Dom"}]})");
  // False and zero still count as entries inside dictionaries and lists: 101301 maps to false, and
  // carId 0 holds the second place of its garage. Dropping them would lose a key or shift a
  // position.
  Expect<PropertyData>(
      "CgYItZcGEAASBraXBrWXBhoICAQSBAgEEAMiDgi2lwYSCAoECAQQAQoAIgoItZcGEgQKAggCKAQ=",
      R"({"propertyfirstTime":{"101301":false},"boughtList":[101302,101301],"carDatas":{"4":{"id":4,)"
      R"("num":3}},"garageDict":{"101302":[{"carId":4,"inUse":true},{"carId":0,"inUse":false}],)"
      R"("101301":[{"carId":2,"inUse":false}]},"bossCar":4,"gained":0})");
  // The three times end in 0, 1 and 2, so two swapped fields would be noticed. Exp has a fraction
  // and can't become a whole number.
  Expect<PetData>(
      "CIDiz6oGEjMI1Q8SLgjVDxICTnUYASBNLQAAwD8yBQidGBB4OIHiz6oGQgUI1S8QA0iNtQZQguLPqgY=",
      R"({"FreeSnackTime":1700000000,"DicPetInfo":{"2005":{"Id":2005,"Name":"Nu","Lvl":1,"Hunger":77,)"
      R"("Exp":1.5,"DicBuffTime":{"3101":120},"SettleTime":1700000001,"DicAwardItem":{"6101":3},)"
      R"("SettleStoreId":105101,"AwardTime":1700000002}}})");
  // RefreshDateTime is a date as text, while awardTime counts seconds; neither may turn into the
  // other.
  Expect<TreeHoldData>("CgoyMDI0LTAzLTA3EAIaAgMBIgdsYW50ZXJuKg4ICxIKCAsQgOLPqgYYATIBBA==",
                       R"({"RefreshDateTime":"2024-03-07","TriggerCount":2,"ListCondtion":[3,1],)"
                       R"("ListDecorations":["lantern"],"DicEndInfo":{"11":{"id":11,"awardTime":1700000000,)"
                       R"("hasAward":true}},"ListWait":[4]})");
  // Seven times run from 1700000000 to 1700000006, each used once, so no two of these fields can
  // change places unnoticed. The empty TakenOrders and the false HasRibbon still appear in the
  // JSON.
  Expect<MallData>(
      "Cj4IjrUGEjgIjrUGEAQaBt3EBt/EBiACKIDiz6oGMgQIAxABOgIAAUIFCAAQhiBCBAgBEABKBQgAENUPUODUAxIWCN3EBhIQ"
      "CN3EBhACGAEggeLPqgYoARiC4s+qBiCD4s+qBiiE4s+qBjIICIYgEgMIhiA4heLPqgZAhuLPqgZIAVADWgPfxAZgAWgCcAE=",
      R"({"DicStore":{"105102":{"Id":105102,"Lvl":4,"ListMenu":[107101,107103],"StoreState":2,)"
      R"("BuildTime":1700000000,"DicAwardLvlState":{"3":true},"ListDutyState":[0,1],)"
      R"("DicWorkerInfo":{"0":4102,"1":0},"DicSettlePetId":{"0":2005},)"
      R"("OrderCanTakeTotalIncome":60000,"TakenOrders":[],"HasRibbon":false}},)"
      R"("DicMenu":{"107101":{"Id":107101,"State":2,"IsNew":true,)"
      R"("GetTime":1700000001,"IsHad":true}},"OrderAutoReciveCDTime":1700000002,)"
      R"("OrderAutoReciveTimer":1700000003,"OrderProductFastTimer":1700000004,)"
      R"("DicWorker":{"4102":{"Id":4102}},"WaColdTime":1700000005,"WaStayTime":1700000006,)"
      R"("OpenWaEvent":true,"WaMenuType":3,"ListWaMenuRecord":[107103],"FirstOrderFinish":true,)"
      R"("StoreCount":2,"ClickIncomeGuide":true,"SeenTime":0})");
  // The switches are numbers: as booleans they would be written as true instead of 1.
  Expect<SettingData>(
      "CAEQARgCIAEoATAB",
      R"({"bgm":1,"sound":1,"languageId":2,"isFrist":1,"clickChatBtn":1,"clickFriendsBtn":1})");
  // finishTask is not sorted; 1003 stays before 1001.
  Expect<TaskData>("CgTrB+kHEAEYwK2UjgMggOLPqgY=",
                   R"({"finishTask":[1003,1001],"shareTaskState":1,"shareLastTime":835000000,)"
                   R"("shareRecordTime":1700000000})");
  // Numbers and booleans stand side by side, such as isDailyGet with 1 and firstBuy with false,
  // and each must keep its type. GrantedOrders holds text, not numbers.
  Expect<ShopData>(
      "CgUI6gcQAQoFCM0IEAQQgOLPqgYaAgIBIB0oATAAOAFAAUj0B1CB4s+qBlgCYB5oguLPqgZwg+LPqgZ6AgIBgAEDigECQTE=",
      R"({"BuyTimes":{"1002":1,"1101":4},"LastFreeDiamondTime":1700000000,"FundList":[2,1],)"
      R"("MonthCardDay":29,"isDailyGet":1,"firstBuy":false,"needQueryOrder":true,)"
      R"("FirstFreeDiamond":1,"payItemId":1012,"TrialCardTime":1700000001,"CashPackLevel":2,)"
      R"("CashPackTime":30,"GroupEndTime":1700000002,"LastFreeOrderTime":1700000003,)"
      R"("CashGiftLevel":[2,1],"CashPackPassDays":3,"GrantedOrders":["A1"],)"
      R"("MonthCardMost":0,"MonthCardEnd":0})");
  // An empty list is written as [] and not left out, as heard shows.
  Expect<DialogData>("CiUKFXNlY3JldGFyeV93YXJuaW5nX21heBIIT2ZmaWNlXzEYwawGEAEYAQ==",
                     R"({"SecretaryDialogs":[{"typeVal":"secretary_warning_max","RoomName":"Office_1",)"
                     R"("CompanyId":104001}],"HasOfflineDialog":true,"HasOnlineDialog":true,"heard":[]})");
  Expect<ShopEmployeeData>("CgSrH6Ef", R"({"employees":[4011,4001]})");
  // 101 has the value 0 but is still an entry, and its key must not vanish.
  Expect<NPCEventData>("CMCtlI4DEgQIBBADEgQIZRAAGAEgBw==",
                       R"({"adTime":835000000,"eventTimes":{"4":3,"101":0},"cashFirst":1,"cashADTimes":7})");
  // The 0 recorded for 1002 is not the same as having no record for it. All five lists and
  // dictionaries are present, even the empty one.
  Expect<GuideData>("CgLrBxIC6gcaBPoH6QciBQjqBxAA",
                    R"({"AcceptedGuideGroupIds":[1003],"RunningGuideGroupIds":[1002],)"
                    R"("FinishedGuideGroupIds":[1018,1001],"RunningGuideLogicRecord":{"1002":0},)"
                    R"("EquippedGuideGroupIds":[]})");
  // current and target are floating-point numbers and keep their .0 in the JSON, unlike id.
  Expect<ActivityData>(
      "CCMQeBjArZSOAyDArZSOAyoSCO4HEg0I7gcVAACAPx0AAEBAKhQI6QcSDwjpBxUAAKBBHQAAoEEgATIBAToBCw==",
      R"({"dailyActivity":35,"weeklyActivity":120,"lastTime":835000000,"lastWeekTime":835000000,)"
      R"("taskDict":{"1006":{"id":1006,"current":1.0,"target":3.0,"isFinish":false},)"
      R"("1001":{"id":1001,"current":20.0,"target":20.0,"isFinish":true}},"dailyGiftList":[1],)"
      R"("weeklyGiftList":[11]})");
  // 0 is a key like the others: posToItem and posToTreasureChest both have an entry under it,
  // which must not be taken for a missing one.
  Expect<ComposeData>(
      "Cg4IAhIKCAIQHRiA4s+qBhIFCAcQ1S8SBQgAEPU1GAQiBAgAEAMo+gEwgeLPqgY6DAgBEggIAhCC4s+qBg==",
      R"({"ingredientPoints":{"2":{"id":2,"times":29,"overTime":1700000000}},"posToItem":{"7":6101,)"
      R"("0":6901},"extraPoss":4,"posToTreasureChest":{"0":3},"composeTimes":250,)"
      R"("composeAdTime":1700000001,"staminaDict":{"1":{"adTimes":2,"overTime":1700000002}}})");
  // isDevMenuShopReady is a number as in SettingData, and drawnDish is written although it is 0.
  Expect<DevMenuData>(
      "CAIQAxiA4s+qBiIKCAUSBggFEAIYASiB4s+qBjAEOAE=",
      R"({"selectSpIndex":2,"reDevTimes":3,"reDevDay":1700000000,"goodsDict":{"5":{"id":5,"num":2,)"
      R"("boughtTimes":1}},"devMenuShopRefreshCD":1700000001,"devMenuShopRefreshTimes":4,)"
      R"("isDevMenuShopReady":1,"drawnDish":0})");
}

}  // namespace
}  // namespace Nuvor::Game
