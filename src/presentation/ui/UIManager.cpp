/*
 * Keeps the table of living screens and takes each one from creation to its end by its uuid. A
 * class of screens must be registered before CreateView can make one; the new screen enters
 * `views` before it loads and `lastViews` once it is ready, and from then on it can be shown and
 * hidden. Results come through callbacks, at once or later, so what follows an opening or closing
 * sits in lambdas that look the state up again. InitLayerParent has to run before the first
 * ShowView, since a screen opens inside the object of its layer.
 */
#include "presentation/ui/UIManager.h"

#include <algorithm>

#include "assets/loader/LoaderMgr.h"
#include "engine/base/MainThread.h"
#include "engine/base/OrderedMap.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "foundation/boot/UINode.h"
#include "foundation/log/ULogger.h"
#include "presentation/effects/Effect.h"
#include "presentation/ui/InputLock.h"
#include "presentation/ui/LayerDefine.h"
#include "presentation/ui/ViewNames.h"

namespace Nuvor::Framework {

using Engine::Object, Engine::Ref, FirmWare::ULogger;
using Game::eCachePriority, Game::eUILayerType, Game::eVIEW_ID;

namespace {

// `views` owns the screens; the rest refers to them by uuid or Ref.
struct State {
  Engine::OrderedMap<uint64_t, std::shared_ptr<View>> views;
  Engine::OrderedMap<eVIEW_ID, Ref<View>> lastViews;
  std::vector<uint64_t> opened;  // that can be fallen back to
  Engine::OrderedMap<eUILayerType, Ref<Object>> layers;
  InputLock asked;  // by LockInput
};

// Made with new and not deleted, so no destructor runs at exit, when other statics may be gone
// already.
State& Now() {
  static auto& state = *new State;
  return state;
}

// Screens keep a bare pointer to their entry here, and ViewName reads the name through it.
auto& Kinds() {
  static auto& kinds = *new Engine::OrderedMap<eVIEW_ID, View::Kind>;
  return kinds;
}

// Anchors from 0 to 1 without offsets stretch the layer over its whole parent. SetUILayerActive
// needs the Group that is added here.
Ref<Object> MakeLayer(std::string_view name, int32_t order) {
  const Ref<Object> layer = Object::Create("#Layer-" + std::string(name), UINode::UiRoot());
  layer->Add<Engine::Canvas>()->order = order;
  layer->Add<Engine::Group>();
  layer->SetLayer(LayerDefine::UI);
  layer->GetBox()->SetAnchors({0, 0}, {1, 1});
  layer->GetBox()->SetOffsets({0, 0}, {0, 0});
  return layer;
}

// The result code is ignored: without a file or an object from it, no cover is set.
void MakeCover(LocalCode, const Engine::Asset<Engine::Template>& file) {
  if (const Ref<Object> root = file ? LoaderMgr::InstanceSync(file, UINode::UiRoot()) : nullptr)
    InputLock::SetCover(root);
}

// Takes a screen out of the list. It lives on for a while, since one of its own handlers may be running.
std::shared_ptr<View> Take(uint64_t uuid) {
  // The uuid must be in the list, since the result of Find is used unchecked. Callers ask Contains
  // first.
  const std::shared_ptr<View> view = *Now().views.Find(uuid);
  Now().views.Remove(uuid);
  // The task does nothing; its capture holds a share of the screen until the main thread has run
  // it.
  Engine::MainThread::Post([view] {});
  return view;
}

void Refuse(const View::Done& callback) {
  if (callback) callback(LocalCode::FAILED);
}

void HandOver(const std::function<void(Ref<View>)>& callback, Ref<View> view) {
  if (callback) callback(view);
}

}  // namespace

void UIManager::InitLayerParent() {
  // Steps of 256 leave room for orders between two layers: Scene gets 0, Default 256, FullScreen
  // 512.
  for (const auto& [name, type] : NamesOf(eUILayerType()))
    Now().layers.Set(type, MakeLayer(name, static_cast<int32_t>(type) * 256));
  LoaderMgr::LoadAsync<Engine::Template>("UI/View/UISystemLoadingView.prefab",
                                         Base::LoadingSetting::Instance().GetLoadUi(), LoaderMgr::Channel::UI,
                                         LoaderMgr::Priority::UI, false, MakeCover);
}

void UIManager::Clear() {
  // The screens go before the kinds, because they point into them.
  Now() = {};
  InputLock::Clear();
  Kinds() = {};
}

bool UIManager::Register(eVIEW_ID id, const View::Kind& kind) {
  const View::Kind* const known = Kinds().Find(id);
  // The first kind stays. The same name again is passed over silently, another name for a known
  // number is logged, and both give false.
  if (!known) Kinds().Set(id, kind);
  if (known && known->name != kind.name)
    ULogger::Error(0, "{0} has the number of {1}", kind.name, known->name);
  return !known;
}

bool UIManager::IsRegistered(eVIEW_ID id) { return Kinds().Contains(id); }

std::string NameOf(eVIEW_ID id) {
  const View::Kind* const kind = Kinds().Find(id);
  return kind ? kind->name : "";
}

void UIManager::CreateView(eVIEW_ID id, std::function<void(Ref<View>)> callback) {
  const View::Kind* const kind = Kinds().Find(id);
  if (!kind) {
    ULogger::Error(0, "View: {0} is UnRegister", id);
    return HandOver(callback, nullptr);
  }
  const std::shared_ptr<View> view = kind->make();
  // Both must be set before Init, which builds the path of the template from the kind's name.
  view->kind = kind;
  view->id = id;
  if (!view->AssetsIsEnough()) {
    ULogger::Error(0, "View: {0} asset is no enough", id);
    return HandOver(callback, nullptr);
  }
  // From here on the table owns the screen while it loads; the lambda below holds just a Ref.
  Now().views.Set(view->Uuid(), view);
  view->Init([id, made = Ref<View>(view.get()), callback = std::move(callback)](LocalCode code) {
    if (code != LocalCode::SUCCESS) ULogger::Error(0, "View {0} Create Faild, {1}", id, code);
    // What counts is IsInit, not the code: a screen whose atlases failed is logged, but still
    // handed over.
    if (made->IsInit()) {
      Now().lastViews.Set(id, made);
      return HandOver(callback, made);
    }
    // DestroyUI may have ended the screen while it was loading. Then it has left the list already,
    // and a second Take would find nothing to dereference.
    if (Now().views.Contains(made->Uuid())) Take(made->Uuid());
    HandOver(callback, nullptr);
  });
}

void UIManager::ShowView(uint64_t viewUuid, Done callback, bool recordViewList) {
  const std::shared_ptr<View>* const view = Now().views.Find(viewUuid);
  if (!view || !(*view)->IsInit()) {
    ULogger::Error(0, "Try ShowView for uuid: {0}  but is not instance,please check init this view",
                   viewUuid);
    return Refuse(callback);
  }
  if ((*view)->IsShowed()) {
    ULogger::Error(0, "View: {0} is already showed", (*view)->ViewId());
    return Refuse(callback);
  }
  (*view)->Show([=](LocalCode code) {
    // Recorded once it has really opened; one that was hidden on the way answers CANCELED and
    // leaves no trace.
    if (recordViewList && code == LocalCode::SUCCESS) Now().opened.push_back(viewUuid);
    if (callback) callback(code);
  });
}

void UIManager::HideView(uint64_t viewUuid, Done callback, bool fallbackLastView) {
  const std::shared_ptr<View>* const view = Now().views.Find(viewUuid);
  if (!view || !(*view)->IsShowed()) {
    if (view) {
      ULogger::Error(0, "View: {0} is already hided", (*view)->ViewId());
    } else {
      ULogger::Error(0, "Try HideView for uuid: {0} but is not instance,please check init this view",
                     viewUuid);
    }
    ULogger::Error(0, "View uuid {0} Hide Faild, {1}", viewUuid, LocalCode::FAILED);
    return Refuse(callback);
  }
  (*view)->Hide([=](LocalCode code) {
    std::vector<uint64_t>& opened = Now().opened;
    const auto place = std::ranges::find(opened, viewUuid);
    // However it was hidden, it can't be fallen back to any more.
    if (place != opened.end()) opened.erase(place);
    if (fallbackLastView && code == LocalCode::SUCCESS && !opened.empty()) {
      const uint64_t last = opened.back();
      // Taken off because ShowView records it again when it has opened. With A and B recorded,
      // hiding B leaves [A]; A is popped and shown, and the list ends as [A] again.
      opened.pop_back();
      ShowView(last, {}, true);
    }
    if (callback) callback(code);
  });
}

uint64_t UIManager::LastView() { return Now().opened.empty() ? 0 : Now().opened.back(); }

void UIManager::HideViewWith(eUILayerType type) {
  // Collected first: HideView can call handlers at once, and these may add or remove screens while
  // the loop would still run over them.
  std::vector<uint64_t> open;
  for (const auto& [uuid, view] : Now().views) {
    if (view->IsShowed() && view->LayerType() == type) open.push_back(uuid);
  }
  for (const uint64_t uuid : open) HideView(uuid);
}

Ref<View> UIManager::GetView(uint64_t viewUuid) {
  if (const std::shared_ptr<View>* const view = Now().views.Find(viewUuid)) return view->get();
  ULogger::Error(0, "Try GetView for uuid: {0} but is not found instance,please check init this view",
                 viewUuid);
  return nullptr;
}

Ref<View> UIManager::GetView(eVIEW_ID viewId) {
  const Ref<View>* const view = Now().lastViews.Find(viewId);
  return view ? *view : nullptr;
}

std::vector<Ref<View>> UIManager::LastViews() {
  std::vector<Ref<View>> views;
  for (const auto& [id, view] : Now().lastViews) views.push_back(view);
  return views;
}

void UIManager::DestroyUI(uint64_t viewUuid) {
  if (!Now().views.Contains(viewUuid)) {
    return ULogger::Error(
        0, "Try DestroyUI for uuid: {0} but is not found instance,please check init this view", viewUuid);
  }
  // Out of the list before it ends, so that handlers told of the end don't find it by its uuid.
  // The local share keeps it alive until this method returns.
  const std::shared_ptr<View> view = Take(viewUuid);
  view->Destroy();
  Now().lastViews.Remove(view->ViewId());
}

void UIManager::DestroyUIWithout(eCachePriority keep) {
  // FOREVER is the top bit alone, so it is added to whatever is asked for. With Lobby the kept
  // bits are 2 and the top one: a screen of GAME (4) shares none and ends, one with LOGIN and
  // Lobby (3) stays.
  const auto kept = static_cast<uint32_t>(keep) | static_cast<uint32_t>(eCachePriority::FOREVER);
  // DestroyUI removes from `views`, so the loop over it has to be finished before.
  std::vector<uint64_t> ending;
  for (const auto& [uuid, view] : Now().views) {
    if (!(static_cast<uint32_t>(view->CachePriority()) & kept)) ending.push_back(uuid);
  }
  for (const uint64_t uuid : ending) DestroyUI(uuid);
}

void UIManager::LockInput(bool isShowLoading) { Now().asked = InputLock(isShowLoading); }
void UIManager::UnlockInput() { Now().asked = {}; }

Ref<Object> UIManager::GetUILayerParent(eUILayerType type) {
  const Ref<Object>* const layer = Now().layers.Find(type);
  return layer ? *layer : nullptr;
}

void UIManager::SetUILayerActive(eUILayerType type, bool active) {
  const Ref<Object> layer = GetUILayerParent(type);
  if (!layer) return;
  // The layer's object stays active and its screens still count as showed. Effects are switched
  // one by one, the rest by the group.
  for (const Ref<Effect>& effect : layer->GetAllBelow<Effect>()) effect->QuickShow(active);
  const Ref<Engine::Group> group = layer->Get<Engine::Group>();
  group->alpha = active ? 1 : 0;
  group->takesHits = active;
}

void UIManager::SetUILayerUnderActive(eUILayerType type, bool active) {
  for (const eUILayerType layer : Now().layers.Keys()) {
    // Layers compare by their place in the enum, and the given one is left alone: for Tip these
    // are Scene, Default and FullScreen.
    if (layer < type) SetUILayerActive(layer, active);
  }
}

// Marks in the Scene layer and all from Tip upward stay as they are.
void UIManager::ShowScreens(bool areShown) {
  for (const eUILayerType layer : {eUILayerType::Default, eUILayerType::FullScreen})
    SetUILayerActive(layer, areShown);
}

}  // namespace Nuvor::Framework
