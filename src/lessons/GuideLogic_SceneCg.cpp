/*
 * Runs a step that plays a cut-scene or lets the player watch the house. Show reads the tSceneCg
 * row, lays a cover over the screen, closes systems and layers, listens for the events that may
 * end the step, and starts the clip if the row names one. The clip's end, a tap on the scene, the
 * skip button or an awaited event lead to GuideLogicFinish; Follow covers the cases in which the
 * event can't be waited for. Hide undoes it by the same row, so config must stay set until then.
 */
#include "lessons/GuideLogic_SceneCg.h"

#include "assets/loader/LoaderMgr.h"
#include "building/FloorModel.h"
#include "building/camera/FloorCamera.h"
#include "core/GamePlayer.h"
#include "core/OpenSelectModel.h"
#include "core/events/FloorEvents.h"
#include "core/events/MallEvents.h"
#include "core/events/MergeEvents.h"
#include "core/events/RoomEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MergeTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/base/TextFormat.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideModel.h"
#include "merge/ComposeData.h"
#include "merge/ComposeModel.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/ui/UIHelper.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using Framework::EventEmitter, Framework::LoaderMgr, Framework::LocalCode, Framework::SceneMgr,
    Framework::UIManager;

constexpr const char* coverPath = "UI/Unit/Guide/GuideLogic_SceneCg.prefab";

// Gives null when the file or the parent is missing; callers have to check.
Ref<Object> Make(const std::string& path, const Ref<Object>& parent) {
  const auto file =
      LoaderMgr::LoadSync<Engine::Template>(path, Base::LoadingSetting::Instance().GetLoadAppearence());
  return file && parent ? LoaderMgr::InstanceSync(file, parent) : nullptr;
}

void PutBossIn(const Ref<Object>& holder) {
  if (holder)
    Make(Engine::Format("Model/character/{0}.prefab", The<OpenSelectModel>().GetBossPrefabName()), holder);
}

// Those that wait on the merge board then.
void ShowIngredientsIn(const Object& scene) {
  const std::vector<int32_t>& ingredients = tGlobal::ListOf(Setting::FlyingIngredients);
  for (size_t i = 0; i < ingredients.size(); ++i) {
    const auto* const row = Table<Tables::tIngredient>::FindItemByID(static_cast<uint32_t>(ingredients[i]));
    // The list counts from 0, the nodes from 1: the first ingredient goes to Thing1/Icon. Entries
    // without a row or a node are skipped.
    const Ref<Object> thing = scene.Find(Engine::Format("Thing{0}/Icon", i + 1));
    if (row && thing) thing->Get<Engine::Image>()->sprite = Framework::AtlasMgr::GetSprite(row->icon);
  }
}

// The one that an earlier step has left, or a new one.
Ref<Object> FindOrMake(const std::string& path, const std::string& name) {
  const Ref<Object> root = SceneMgr::CurSceneRoot();
  if (const Ref<Object> left = root ? root->Find(name) : nullptr) return left;
  const Ref<Object> made = Make(path, root);
  if (!made) return nullptr;
  // The name is what a later step looks for, so it must be the same string that Find gets above.
  // The boss is put in only here, as a scene that was left already has him.
  made->SetName(name);
  PutBossIn(made->Find("Boss"));
  return made;
}

}  // namespace

void GuideLogic_SceneCg::RegisterClasses() { Engine::TemplateUses::Add<Cover>(coverPath); }

bool GuideLogic_SceneCg::Show() {
  config = Table<Tables::tSceneCg>::FindItemByID(Step().cgId);
  if (!config) {
    // A step without a row counts as done, so the lesson isn't held up. Hide has nothing to undo
    // then.
    Free(LocalCode::SUCCESS);
    return false;
  }
  OpenCover();
  ClearScreen();
  if (config->endByEvent == 1) EventEmitter::Register<&GuideLogic_SceneCg::OnRepaired>(this);
  if (config->endBySendEvent == 1) EventEmitter::Register<&GuideLogic_SceneCg::OnDelivered>(this);
  if (config->composeEffect == 1) SendIngredients();
  if (!config->cgPath.empty()) StartCg();
  return true;
}

void GuideLogic_SceneCg::OpenCover() {
  const Ref<Object> layer = UIManager::GetUILayerParent(eUILayerType::Guide);
  const Ref<Object> made = Make(coverPath, layer);
  // Without the cover the step goes on, only with no skip button and no tap on the mask.
  if (!made) return;
  Engine::Bind(cover, *made);
  made->Get<Engine::Canvas>()->order = layer->Get<Engine::Canvas>()->order + 2;
  cover.SkipButton->Owner().SetActive(Group().allowSkip);
  Framework::UIHelper::OnButton(cover.SkipButton, [this] { GuideLogicFinish(); });
  cover.EmptyMask->onPointerClick.Add([this] { OnImpatience(); });
}

// Watching the house is free: who taps wants to go on playing.
void GuideLogic_SceneCg::OnImpatience() {
  if (!scene && !CanNotTouch()) Free(LocalCode::SKIP);
}

void GuideLogic_SceneCg::ClearScreen() const {
  // Systems closed here aren't opened again by Hide; only the layers come back.
  for (const int32_t system : config->hideModule) {
    if (ControllerManager::SystemIsOpened(static_cast<SystemEntry>(system)))
      ControllerManager::ExitSystem(static_cast<SystemEntry>(system));
  }
  for (const int32_t layer : config->hideUILayer)
    UIManager::SetUILayerActive(static_cast<eUILayerType>(layer), false);
}

// Once: who sees it again still has them.
void GuideLogic_SceneCg::SendIngredients() const {
  constexpr Engine::Vector3 start{215, -255, 0};  // near the middle of the board
  // Asked once before the loop, so that the answer holds for the whole list whatever the adding
  // changes. The flight is shown each time, the ingredients are given only to an empty board.
  const bool isFirst = The<ComposeData>().posToItem.Keys().empty();
  for (const int32_t number : tGlobal::ListOf(Setting::FlyingIngredients)) {
    const auto ingredient = static_cast<uint32_t>(number);
    if (isFirst) The<ComposeModel>().AddIngreDient(ingredient, 1);
    EventEmitter::Emit(ComposeFinishEvent{.sourceId = ingredient, .startPos = start});
  }
}

// --- The cut-scene

void GuideLogic_SceneCg::StartCg() {
  const int32_t boss = The<BaseData>().BossId;
  // Both path and name may hold a place for the boss's id, so each boss can have a scene of his
  // own.
  const std::string path = Engine::Format(config->cgPath, boss);
  scene = FindOrMake(path, Engine::Format(config->cgName, boss));
  player = scene ? scene->Get<Engine::ClipPlayer>() : nullptr;
  // Covers both a scene that couldn't be made and one without a ClipPlayer.
  if (!player) {
    FirmWare::ULogger::Error(0, "cg资源加载失败:{0}", path);
    return GuideLogicFinish();
  }
  if (config->composeEffect == 1) ShowIngredientsIn(*scene);
  // The id is reported with 900 added: row 3 becomes 903.
  GameAnalytics::NewBusinessEvent("start_timeline", {{"progress_id", config->id + 900}});
  // The scene can outlive this step, and its callbacks with it. Hide renews visit, so an old token
  // no longer lasts and a late click or clip end does nothing, even when a later step uses the
  // same scene.
  const auto finish = [this, token = visit.Token()] {
    if (token.Lasts()) GuideLogicFinish();
  };
  if (const auto adaptor = scene->Get<FirmWare::EventAdaptor>()) adaptor->onPointerClick.Add(finish);
  player->ended.Add(finish);
  player->Play();
  const float length = player->LengthOf(player->CurrentClip());
  // SetTime gets a share of the clip: starting at second 3 of 12 gives 0.25. A clip of length 0 is
  // left alone, as it can't be divided by.
  if (length > 0) player->SetTime(config->startTime / length);
  if (const Ref<Object> view = scene->Find("mainCamPos"))
    EventEmitter::Emit(MoveCameraEvent{.pos = view->WorldPosition()});
}

// --- The end

// When the boss can't get there, the lesson comes again. The courier may have left before the player looked.
bool GuideLogic_SceneCg::Follow() {
  constexpr double soon = 1;  // seconds until he has come
  // An unlocked camera after the first second means that nobody is being followed any more, so the
  // delivery event may never come. Before that second the camera may simply not be locked yet.
  if (config->endBySendEvent == 1 && Age() > soon && !FloorCamera::IsLockCamera()) {
    GuideLogicFinish();
    return true;
  }
  if (config->endByEvent != 1 || FloorModel::IsBossRepairing()) return true;
  // Breaks the whole group, not just this step.
  The<GuideModel>().BreakGuideGroup(Group().id);
  return true;
}

void GuideLogic_SceneCg::OnRepaired(RoomStateRefresh& event) {
  // Other changes of a room's state send the same event and must not end the step.
  if (event.fromBroken) GuideLogicFinish();
}

void GuideLogic_SceneCg::OnDelivered(DeliveryCameraFollowRemoveEvent&) { GuideLogicFinish(); }

void GuideLogic_SceneCg::GuideLogicFinish() { Free(LocalCode::SUCCESS); }

void GuideLogic_SceneCg::Hide() {
  // No row means that Show has changed nothing.
  if (!config) return;
  // Comes first, so that nothing which the clean-up sets off can finish the step through an old
  // callback.
  visit.Renew();
  EventEmitter::Unregister<&GuideLogic_SceneCg::OnRepaired>(this);
  EventEmitter::Unregister<&GuideLogic_SceneCg::OnDelivered>(this);
  // Layers in showUILayer come on at the end even if this step never hid them.
  for (const auto* const layers : {&config->hideUILayer, &config->showUILayer}) {
    for (const int32_t layer : *layers) UIManager::SetUILayerActive(static_cast<eUILayerType>(layer), true);
  }
  if (cover.root) cover.root->Destroy();
  cover = {};
  // A scene that isn't destroyed stays paused under its name, for FindOrMake to pick up in the
  // next step.
  if (player) player->Pause();
  if (scene && config->destroyOnFinish) {
    scene->SetName("");  // the next step of that name makes its own
    LoaderMgr::DestorySync(scene, static_cast<float>(config->destroyDelay));
  }
  scene = nullptr;
}

}  // namespace Nuvor::Game
