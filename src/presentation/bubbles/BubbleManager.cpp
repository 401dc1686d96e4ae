/*
 * Lends out instances of one prefab from InstancePool. Init fills the pool and then makes the host
 * view; before both are there, Alloc gives none. A bubble hangs under the view's root or under a
 * parent of its own, and only the latter joins the crowd.
 */
#include "presentation/bubbles/BubbleManager.h"

#include "assets/loader/InstancePool.h"
#include "presentation/bubbles/UIStaffBubbleView.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Framework {
namespace {

using Engine::Object, Engine::Ref, Game::UIStaffBubbleView;

constexpr const char* bubblePath = "UI/Unit/Tip/StaffBubble.prefab";

// Asked for in every frame.
Ref<UIStaffBubbleView> HostView() {
  return UIManager::GetView(Game::eVIEW_ID::STAFFBUBBLE_VIEW).As<UIStaffBubbleView>();
}

void MakeHostView(std::function<void()> ready) {
  UIManager::CreateView(Game::eVIEW_ID::STAFFBUBBLE_VIEW, [ready = std::move(ready)](Ref<View> view) {
    if (view) UIManager::ShowView(view->Uuid());
    // Called even if no view was made; Alloc then still gives none.
    if (ready) ready();
  });
}

}  // namespace

void BubbleManager::Init(std::function<void()> ready) {
  if (HostView()) {
    if (ready) ready();
    return;
  }
  InstancePool::InitPool(bubblePath, 8, Base::LoadingSetting::Instance().GetLoadEffect(),
                         LoaderMgr::Priority::ENTITY, LoaderMgr::Channel::Appearence,
                         InstancePoolInflationType::Double,
                         [ready = std::move(ready)](LocalCode) { MakeHostView(ready); });
}

bool BubbleManager::IsBubbleInitFinish() { return HostView().Alive(); }

Ref<BubbleMsg> BubbleManager::Alloc(Ref<Object> target, Ref<Object> parentNode) {
  // The view provides root and crowd, the pool the instance, so both must be there.
  if (!IsBubbleInitFinish() || !InstancePool::PoolIsInit(bubblePath)) return nullptr;
  const Ref<Object> instance = InstancePool::Allocate(bubblePath);
  if (!instance) return nullptr;
  // An instance that was used before has its BubbleMsg already; Init clears what the last figure
  // left in it.
  const Ref<BubbleMsg> bubble = instance->GetOrAdd<BubbleMsg>();
  bubble->Init(target);
  instance->SetParent(parentNode ? parentNode : HostView()->root);
  if (parentNode) {
    HostView()->crowd->Join(bubble);
  } else {
    instance->MoveToFront();  // below what somebody says
  }
  instance->SetPosition(Engine::Vector3(0));
  return bubble;
}

void BubbleManager::Free(Ref<BubbleMsg> bubble) {
  if (!bubble) return;
  // Before Recycle, so that neither target nor click handlers go back into the pool with it.
  bubble->FreeBubble();
  InstancePool::Recycle(bubble->Owner());
}

}  // namespace Nuvor::Framework
