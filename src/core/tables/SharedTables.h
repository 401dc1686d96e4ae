#pragma once

#include "core/EnumDefine.h"
#include "core/tables/TableItem.h"

namespace Nuvor::Game::Tables {

// Everything that the wallet counts or a reward grants. Pets, shop employees, store workers, pet food and
// ingredients that can be granted, held or priced have an item with the id of their own row.
struct tItem : TableItem {
  EnumDefine::ItemType itemType{};  // how it is granted and counted
  // Diamonds paid instead when it is already owned (types 2, 3, 6, one-time props)
  uint32_t diamondValue = 0;
  std::string spicon;   // sprite in pack contents and in the main screen's manager bar
  std::string icon;     // sprite of counters, prices, lists (common atlases)
  std::string bigIcon;  // sprite of the reward pop-up
  uint32_t name = 0;    // text; 0 for money, and for those whose own table has it

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"itemType", 2, &tItem::itemType}, Field{"diamondValue", 3, &tItem::diamondValue},
                     Field{"spicon", 4, &tItem::spicon}, Field{"icon", 5, &tItem::icon},
                     Field{"bigIcon", 6, &tItem::bigIcon}, Field{"name", 7, &tItem::name});
  }
};

// Contents of packs, gifts and rewards. Never empty, and each item at most once.
struct tDropGroup : TableItem {
  std::vector<uint32_t> itemIdGroups;  // item ids in display order
  // Amount per item, same length. Cash: hours of rent (amount x rent per 30 s x 120). Company experience:
  // whole hours of experience, in the contents of shop items only: every other use of a drop group counts
  // it differently or not at all. Items 3008, 3009: minutes. All others: plain count
  std::vector<float> itemsCount;

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"itemIdGroups", 2, &tDropGroup::itemIdGroups},
                                           Field{"itemsCount", 3, &tDropGroup::itemsCount});
  }
};

// Sounds; the code knows them by row id.
struct tAudioRes : TableItem {
  std::string path;    // full asset path
  bool repet = false;  // not read

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"path", 2, &tAudioRes::path}, Field{"repet", 3, &tAudioRes::repet});
  }
};

// Effects. Row 12 is the reward burst; tGuideLogic.effectIdArray names the others.
struct tEffectRes : TableItem {
  std::string path;  // full asset path
  int32_t type = 0;  // not read

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"path", 2, &tEffectRes::path}, Field{"type", 3, &tEffectRes::type});
  }
};

// Tutorial cut-scenes.
struct tSceneCg : TableItem {
  // Full asset path; may hold {0} for the boss id (0 or 1); empty: no cut-scene, only the end event counts
  std::string cgPath;
  std::string cgName;          // object name in the scene; formatted with the boss id when cgPath holds {0}
  int32_t endByEvent = 0;      // 1: also ends when a room is repaired
  int32_t endBySendEvent = 0;  // 1: also ends when the guided courier's camera follow ends
  // 1: at the start Setting::FlyingIngredients fly to the merge board
  int32_t composeEffect = 0;
  float startTime = 0;              // seconds into the cut-scene
  std::vector<int32_t> hideModule;  // systems closed at the start (SystemEntry)
  // Screen layers hidden: 0 Scene, 1 Default, 2 FullScreen, 3 Tip, 4 Announcement, 5 Loading, 6 Guide, 7
  // ScreenCAP, 8 GM
  std::vector<int32_t> hideUILayer;
  std::vector<int32_t> showUILayer;  // screen layers shown again at the end
  bool destroyOnFinish = false;      // remove the object at the end
  int32_t destroyDelay = 0;          // delay of the removal

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"cgPath", 2, &tSceneCg::cgPath},
                                           Field{"cgName", 3, &tSceneCg::cgName},
                                           Field{"endByEvent", 4, &tSceneCg::endByEvent},
                                           Field{"endBySendEvent", 5, &tSceneCg::endBySendEvent},
                                           Field{"composeEffect", 6, &tSceneCg::composeEffect},
                                           Field{"startTime", 7, &tSceneCg::startTime},
                                           Field{"hideModule", 8, &tSceneCg::hideModule},
                                           Field{"hideUILayer", 9, &tSceneCg::hideUILayer},
                                           Field{"showUILayer", 10, &tSceneCg::showUILayer},
                                           Field{"destroyOnFinish", 11, &tSceneCg::destroyOnFinish},
                                           Field{"destroyDelay", 12, &tSceneCg::destroyDelay});
  }
};

// Day visitors with an advert offer, scheduled in table order. Row 1 is the first cash visitor; ids 100
// (night visitor) and 101 (temporary meeting) stand for visitors without a row.
struct tAD : TableItem {
  uint32_t eventName = 0;           // text id
  int32_t eventTime = 0;            // seconds from scene start to the first arrival
  std::vector<int32_t> eventCD;     // seconds between visits, one value per entry of eventScene
  std::vector<int32_t> eventScene;  // building ids where it happens
  int32_t eventLimit = 0;           // visits per day
  // Figure name ("Model/character/{name}.prefab", animations "walk" and "dance")
  std::string npcPrefab;
  std::string npcRoot;     // node path under the visitor root, with children "spawnPt" and "targetPt"
  std::string eventPos;    // node path under "Dynamic/" for the arrival sequence
  std::string eventAnima;  // sequence name ("Model/Timeline/{name}.prefab")
  std::string eventIcon;   // portrait sprite
  // 1 diamonds, 2 cash, 4 company experience, nothing else (also the item id whose icon shows)
  int32_t rewardType = 0;
  int32_t eventReward = 0;  // 1: amount; 2: times the rent per 30 s; 4: seconds of experience

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(Field{"eventName", 2, &tAD::eventName}, Field{"eventTime", 3, &tAD::eventTime},
                     Field{"eventCD", 4, &tAD::eventCD}, Field{"eventScene", 5, &tAD::eventScene},
                     Field{"eventLimit", 6, &tAD::eventLimit}, Field{"npcPrefab", 7, &tAD::npcPrefab},
                     Field{"npcRoot", 8, &tAD::npcRoot}, Field{"eventPos", 9, &tAD::eventPos},
                     Field{"eventAnima", 10, &tAD::eventAnima}, Field{"eventIcon", 11, &tAD::eventIcon},
                     Field{"rewardType", 12, &tAD::rewardType}, Field{"eventReward", 13, &tAD::eventReward});
  }
};

// Speakers of the tutorial.
struct tRole : TableItem {
  uint32_t roleType = 0;  // 0: the boss (own name, portrait on the other side)
  uint32_t name = 0;      // text id
  std::string icon;       // sprite (common atlases); boss: with {0} for the boss id
  std::string model;      // not read

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"roleType", 2, &tRole::roleType},
                                           Field{"name", 3, &tRole::name}, Field{"icon", 4, &tRole::icon},
                                           Field{"model", 5, &tRole::model});
  }
};

}  // namespace Nuvor::Game::Tables
