#pragma once

#include "core/tables/TableItem.h"
#include "presentation/ui/ViewId.h"

namespace Nuvor::Game {

// What a tutorial group waits for. StoreBuildFinish reacts to a broken room, like RoomBroken.
enum class GuideEvent {
  OnOpenView,
  OnCloseView,
  OpenUINode,
  CloseUINode,
  StarChange,
  ContractCompany,
  CompanyCanLvUp,
  RoomBuilded,
  RoomStartBuild,
  RoomBroken,
  NotEnoughPower,
  CanContractCompany,
  FloorLoaded,
  UnlockStore,
  StoreBuildFinish,
  TargetComposeTimes,  // the first full set for a dish was merged
  CreateOrder,
  PurseFull
};
constexpr auto NamesOf(GuideEvent) { return Engine::NamesInCode<GuideEvent>(); }

// What shows that the player knows what a tutorial group teaches, however he has learnt it.
enum class LearntBy {
  End,      // only that he was led to its end
  Way,      // he has been in the group's room, or it is let
  Tenant,   // the group's room is let
  Room,     // the room to which its steps lead is built and has furniture
  Store,    // the store to which they lead is being built, or open
  Star,     // he has one
  Growth,   // a company has reached a level
  TaskDone  // he has taken a task's reward
};
constexpr auto NamesOf(LearntBy) { return Engine::NamesInCode<LearntBy>(); }

// What a step asks of the player.
enum class GuideFunc { UIComponentClik, UIComponentDrag, SceneClick, FreeSelect, SceneCg, UITalk, Count };
constexpr auto NamesOf(GuideFunc) { return Engine::NamesInCode<GuideFunc, GuideFunc::Count>(); }

enum class GuideBubbleType { None, TextOnly, TextARole };
constexpr auto NamesOf(GuideBubbleType) { return Engine::NamesInCode<GuideBubbleType>(); }

}  // namespace Nuvor::Game

namespace Nuvor::Game::Tables {

// Tutorial groups; ids are saved. Fixed ids: 1001 (the building reacts to its end), 1008 (unlocks the
// new-player and group packs), 1011 (offline income starts after it), 1018 (first repair).
struct tGuideGroup : TableItem {
  GuideEvent keepEvent{};  // what starts the group
  eVIEW_ID viewId{};       // view it also waits for; destroying that view breaks the group
  eVIEW_ID guideViewId{};  // view in which the steps find their targets
  std::string keepUINode;  // node path under that view
  uint32_t roomId = 0;     // tRoomType id the room events compare with
  float delay = 0;         // seconds
  bool allowSkip = false;  // skip button
  // 0 with formBuilding 0: accepted at every start until it is done; no other level is ever announced, so
  // 1: only follows another group
  int32_t formLevel = 0;
  uint32_t formBuilding = 0;  // building id whose move-in accepts it, 0: none
  int32_t companyId = 0;  // 1 or 2: next candidates are Setting::FirstCandidates or SecondCandidates; 0: none
  bool alone = false;     // never beside another such group
  bool delayShow = false;                     // waits until no full-screen view is open
  std::vector<uint32_t> itemLimit;            // pairs item id, least count: topped up once, and to pay
  std::vector<uint32_t> completedIdOnStart;   // groups marked done at the start
  std::vector<uint32_t> completedIdOnFinish;  // groups marked done at the end
  uint32_t nextId = 0;                        // group accepted next, 0: none
  // Group accepted at the next start when the game ended during this one, 0: none
  uint32_t reGuideIdOnBreak = 0;
  // 1 resume after the last step, 2 counts as finished, other: from the first step
  int32_t breakRestartType = 0;
  std::vector<uint32_t> guides;  // tGuideLogic ids in order
  // Done already, the group is passed over. With Tenant and Store, one that ends without it comes again.
  LearntBy learntBy{};

  static constexpr std::string_view indexed[] = {"formLevel", "formBuilding"};

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(
               Field{"keepEvent", 2, &tGuideGroup::keepEvent}, Field{"viewId", 3, &tGuideGroup::viewId},
               Field{"guideViewId", 4, &tGuideGroup::guideViewId},
               Field{"keepUINode", 5, &tGuideGroup::keepUINode}, Field{"roomId", 6, &tGuideGroup::roomId},
               Field{"delay", 7, &tGuideGroup::delay}, Field{"allowSkip", 8, &tGuideGroup::allowSkip},
               Field{"formLevel", 9, &tGuideGroup::formLevel},
               Field{"formBuilding", 10, &tGuideGroup::formBuilding},
               Field{"companyId", 11, &tGuideGroup::companyId}, Field{"alone", 12, &tGuideGroup::alone},
               Field{"delayShow", 13, &tGuideGroup::delayShow},
               Field{"itemLimit", 14, &tGuideGroup::itemLimit},
               Field{"completedIdOnStart", 15, &tGuideGroup::completedIdOnStart},
               Field{"completedIdOnFinish", 16, &tGuideGroup::completedIdOnFinish},
               Field{"nextId", 17, &tGuideGroup::nextId},
               Field{"reGuideIdOnBreak", 18, &tGuideGroup::reGuideIdOnBreak},
               Field{"breakRestartType", 19, &tGuideGroup::breakRestartType},
               Field{"guides", 20, &tGuideGroup::guides}, Field{"learntBy", 21, &tGuideGroup::learntBy});
  }
};

// Tutorial steps.
struct tGuideLogic : TableItem {
  std::string description;                    // text sent to analytics
  bool pauseGame = false;                     // pause all systems during the step
  GuideFunc funcType{};                       // what the player has to do
  std::vector<int32_t> playAudio;             // empty or [tAudioRes id, plays (-1 endless)]; never one value
  float avoidFalseClickTime = 0;              // seconds without taps
  int32_t maskStatus = 0;                     // 0 dark and blocking, 1 invisible and blocking, 2 none
  GuideBubbleType bubbleType{};               // without or with a speaker
  uint32_t bubbleRoleId = 0;                  // tRole id
  Engine::Vector2 bubbleTextImagePos{0, 0};   // bubble position, design units
  Engine::Vector2 bubbleTextImageSize{0, 0};  // bubble size
  Engine::Vector2 bubbleTextPos{0, 0};        // text position
  Engine::Vector2 bubbleTextSize{0, 0};       // text size
  uint32_t bubbleTextLanId = 0;               // text id, 0: none; may hold {0} = boss name
  float bubbleTextDelay = 0;                  // seconds
  float bubbleTextSpeed = 0;                  // seconds per character
  std::vector<uint32_t> effectIdArray;        // tEffectRes ids
  std::vector<Engine::Vector2> effectPosArray;  // one per effect
  // One per effect: 0 world, 1 local, 2 in the action area, other: design units
  std::vector<uint32_t> effectPosType;
  std::string uiComPath;                    // node path of the target
  int32_t uiDragEffectIndex = 0;            // position of the moving-hand effect
  Engine::Vector2 uiDragTargetPoint{0, 0};  // goal of the drag and of the hand
  uint32_t uiDragTargetPosType = 0;         // see effectPosType
  float uiDragDuration = 0;                 // seconds
  float uiDragTargetRect = 0;               // radius of the goal
  int32_t uiClikCondition = 0;              // 0 over the target, 1 whole screen
  int32_t uiDragCondition = 0;  // 0: released in the goal; other values never finish by themselves
  bool followTarget = false;    // follow the target every frame
  // Room, store or visitor id the step points at. With UIComponentClik it waits for the room's own screen
  uint32_t roomAregionId = 0;
  int32_t maskType = 0;          // not 0: width x height, 0: square of the radius, or the target's size
  std::string maskImg;           // full asset path of the ring texture
  int32_t maskAutoSize = 0;      // 1: size of the target
  int32_t maskSizeW = 0;         // width
  int32_t maskSizeH = 0;         // height
  float maskRadius = 0;          // radius
  Engine::Vector2 offect{0, 0};  // scene taps: beside the middle of what is to be tapped
  uint32_t cgId = 0;             // tSceneCg id

  static constexpr auto Fields() {
    return TableItem::Fields() +
           FieldList(
               Field{"description", 2, &tGuideLogic::description},
               Field{"pauseGame", 3, &tGuideLogic::pauseGame}, Field{"funcType", 4, &tGuideLogic::funcType},
               Field{"playAudio", 5, &tGuideLogic::playAudio},
               Field{"avoidFalseClickTime", 6, &tGuideLogic::avoidFalseClickTime},
               Field{"maskStatus", 7, &tGuideLogic::maskStatus},
               Field{"bubbleType", 8, &tGuideLogic::bubbleType},
               Field{"bubbleRoleId", 9, &tGuideLogic::bubbleRoleId},
               Field{"bubbleTextImagePos", 10, &tGuideLogic::bubbleTextImagePos},
               Field{"bubbleTextImageSize", 11, &tGuideLogic::bubbleTextImageSize},
               Field{"bubbleTextPos", 12, &tGuideLogic::bubbleTextPos},
               Field{"bubbleTextSize", 13, &tGuideLogic::bubbleTextSize},
               Field{"bubbleTextLanId", 14, &tGuideLogic::bubbleTextLanId},
               Field{"bubbleTextDelay", 15, &tGuideLogic::bubbleTextDelay},
               Field{"bubbleTextSpeed", 16, &tGuideLogic::bubbleTextSpeed},
               Field{"effectIdArray", 17, &tGuideLogic::effectIdArray},
               Field{"effectPosArray", 18, &tGuideLogic::effectPosArray},
               Field{"effectPosType", 19, &tGuideLogic::effectPosType},
               Field{"uiComPath", 20, &tGuideLogic::uiComPath},
               Field{"uiDragEffectIndex", 21, &tGuideLogic::uiDragEffectIndex},
               Field{"uiDragTargetPoint", 22, &tGuideLogic::uiDragTargetPoint},
               Field{"uiDragTargetPosType", 23, &tGuideLogic::uiDragTargetPosType},
               Field{"uiDragDuration", 24, &tGuideLogic::uiDragDuration},
               Field{"uiDragTargetRect", 25, &tGuideLogic::uiDragTargetRect},
               Field{"uiClikCondition", 26, &tGuideLogic::uiClikCondition},
               Field{"uiDragCondition", 27, &tGuideLogic::uiDragCondition},
               Field{"followTarget", 28, &tGuideLogic::followTarget},
               Field{"roomAregionId", 29, &tGuideLogic::roomAregionId},
               Field{"maskType", 30, &tGuideLogic::maskType}, Field{"maskImg", 31, &tGuideLogic::maskImg},
               Field{"maskAutoSize", 32, &tGuideLogic::maskAutoSize},
               Field{"maskSizeW", 33, &tGuideLogic::maskSizeW},
               Field{"maskSizeH", 34, &tGuideLogic::maskSizeH},
               Field{"maskRadius", 35, &tGuideLogic::maskRadius}, Field{"offect", 36, &tGuideLogic::offect},
               Field{"cgId", 37, &tGuideLogic::cgId});
  }
};

}  // namespace Nuvor::Game::Tables
