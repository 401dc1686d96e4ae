/*
 * Takes one screen through loading, opening, closing and its end. Init loads the template, binds
 * its nodes and then loads the atlases; Show and Hide both run through Move, which starts an
 * animation and gives it the step that finishes. `pending` holds the callback of what goes on now,
 * and tokens of `transition` tell late answers from current ones. Handlers may call back into the
 * screen, so state is settled before they are told.
 */
#include "presentation/ui/View.h"

#include "assets/loader/LoaderMgr.h"
#include "engine/base/Guard.h"
#include "engine/motion/Tween.h"
#include "foundation/boot/UINode.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Framework {

using Engine::Object, Engine::Ref, Engine::Vector3;
using Status = SomeViewStatusChange::Status;

void View::Init(Done done) {
  pending = std::move(done);
  const std::string path = PathOf(ViewName());
  const auto answer = [this, path](LocalCode code, const Engine::Asset<Engine::Template>& file) {
    ViewRoot = file ? Make(file) : nullptr;
    if (ViewRoot) return LoadAtlases();
    LoaderMgr::ReleaseAsset(path);
    // A load that succeeded but gave no object is still a failure for the caller; other codes pass
    // unchanged.
    Answer(std::exchange(pending, {}), code == LocalCode::SUCCESS ? LocalCode::FAILED : code);
  };
  LoaderMgr::LoadAsync<Engine::Template>(path, Base::LoadingSetting::Instance().GetLoadUi(),
                                         LoaderMgr::Channel::UI, LoaderMgr::Priority::UI, false, answer,
                                         transition);
}

// A screen that lacks pictures still shows the others.
void View::LoadAtlases() {
  AtlasMgr::LoadUIPrivateAtlas(ViewName(), AtlasNames(), [this, visit = transition.Token()](LocalCode code) {
    // Destroy ends the transition, so atlases that arrive after it change nothing.
    if (!visit.Lasts()) return;
    isInit = true;
    Report(Status::Created);
    Notify([this] { OnInited(); });
    // Emptied before the call, because the callback may show the screen at once and so fill
    // `pending` anew.
    Answer(std::exchange(pending, {}), code);
  });
}

Ref<Object> View::Make(const Engine::Asset<Engine::Template>& file) {
  const Ref<Object> root = LoaderMgr::InstanceSync(file, UINode::PoolRoot());
  if (!root) return root;
  root->SetName(ViewName());
  // It waits inactive under the pool until Show moves it to its layer.
  root->SetActive(false);
  LoopAdaptor = root->Get<Framework::LoopAdaptor>();
  kind->bind(*this, *root);
  return root;
}

void View::Show(Done done) {
  // A closing that still runs is finished at once, so its callback is answered before the opening
  // starts.
  if (moving == Moving::Out) EndHide();
  if (isShowed) return Answer(done, LocalCode::FAILED);  // by somebody who heard of the hiding
  isShowed = true;
  ViewRoot->SetParent(UIManager::GetUILayerParent(LayerType()));
  ViewRoot->SetActive(true);
  Move(Moving::In, std::move(done), &View::OnBeginShow, &View::EndShow);
}

void View::Move(Moving direction, Done done, void (View::*animate)(std::function<void()>),
                void (View::*end)()) {
  moving = direction;
  // Tokens of the animation before this one lapse here, so its end can no longer finish anything.
  transition.Renew();
  pending = std::move(done);
  const auto finish = [this, end, visit = transition.Token()] {
    // The token stops an end from an earlier animation, `moving` a second call from the same one.
    if (visit.Lasts() && moving != Moving::No) (this->*end)();
  };
  // An animation that fails is finished here, else the screen would hang halfway. If it had called
  // its end before failing, this call does nothing.
  if (!Notify([&] { (this->*animate)(finish); })) finish();
}

void View::OnBeginShow(std::function<void()> onShowFinish) {
  ViewRoot->SetScale(0.5f);
  Engine::ScaleTo(ViewRoot, Vector3(1), 0.25f)
      .With(Engine::Ease::OutBack)
      .InRunTime()
      .OnEnd(std::move(onShowFinish));
}

// Whoever is told may already hide the screen again; then the others don't hear that it shows.
void View::EndShow() {
  const Engine::ScopeToken visit = transition;
  moving = Moving::No;
  Answer(std::exchange(pending, {}), LocalCode::SUCCESS);
  if (visit.Lasts()) Notify([this] { OnShowedEvent.Raise(); });
  if (visit.Lasts()) Report(Status::Showed);
  if (visit.Lasts()) Notify([this] { OnEndShow(); });
}

void View::Hide(Done done) {
  // Taken out before Move puts the new callback in its place.
  const Done interrupted = std::exchange(pending, {});
  isShowed = false;
  Engine::Tweens::StopAll(ViewRoot);
  Move(Moving::Out, std::move(done), &View::OnBeginHide, &View::EndHide);
  // Comes last: when the closing ends at once, as in the base, its own SUCCESS is heard before
  // this CANCELED.
  Answer(interrupted, LocalCode::CANCELED);
}

void View::EndHide() {
  Park();
  // Taken before anybody is told, since a listener may show the screen again and set a new one.
  const Done done = std::exchange(pending, {});
  Notify([this] { OnHidedEvent.Raise(); });
  Answer(done, LocalCode::SUCCESS);
  Report(Status::Hided);
  Notify([this] { OnEndHided(); });
}

void View::Park() {
  moving = Moving::No;
  isShowed = false;
  transition.Renew();
  Engine::Tweens::StopAll(ViewRoot);
  ViewRoot->SetActive(false);
  ViewRoot->SetParent(UINode::PoolRoot());
  // An opening that was stopped may have left it at any size on the way from 0.5 to 1.
  ViewRoot->SetScale(1);
}

void View::Destroy() {
  const Done interrupted = std::exchange(pending, {});
  // One that was still loading is not announced; whoever waits for it just gets CANCELED.
  const bool wasInit = std::exchange(isInit, false);  // who hears of its end may want a new one at once
  if (wasInit) {
    Park();
    Notify([this] { OnHidedEvent.Raise(); });
    Report(Status::Destory);
    Notify([this] { OnDestoryEvent.Raise(); });
    Notify([this] { OnDestoryed(); });
  }
  transition.End();
  // Not the same as `wasInit`: the root is there already while the atlases still load.
  if (ViewRoot) {
    LoaderMgr::DestorySync(ViewRoot);
    AtlasMgr::UnLoadUIPrivateAtlas(ViewName());
  }
  if (wasInit) {
    Report(Status::Hided);
    Notify([this] { OnEndHided(); });
  }
  Answer(interrupted, LocalCode::CANCELED);
}

Engine::Sprite View::GetSprite(std::string_view spriteName) const {
  return AtlasMgr::GetSprite(ViewName(), spriteName);
}

bool View::ContaninsSprite(std::string_view spriteName) const {
  return AtlasMgr::ContainsSprite(ViewName(), spriteName);
}

void View::Answer(const Done& done, LocalCode code) const {
  if (done) Notify([&] { done(code); });
}

bool View::Notify(Engine::FunctionRef<void()> notification) const {
  return Engine::Guarded(notification, [this] { return ViewName(); });
}

void View::Report(Status status) const {
  EventEmitter::Emit(SomeViewStatusChange{.ViewId = id, .viewUUid = uuid, .status = status});
}

}  // namespace Nuvor::Framework
