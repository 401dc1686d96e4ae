/*
 * Shows short messages from two sources: TipsEvent and the platform's JSON calls. Floating ones
 * pass through Params and ShowWaiting, which holds them until their pool is ready; those that
 * stand still go straight to Add. Add takes an object from the pool, binds a tip to it and lets
 * CheckList make room before the tip joins TipsList. OnUpdate steps the tips each frame and gives
 * the finished ones back to the pool.
 */
#include "core/tips/TipsController.h"

#include "assets/loader/InstancePool.h"
#include "core/MakeFeature.h"
#include "core/tips/SpecificTip.h"
#include "engine/base/Clock.h"
#include "engine/base/Guard.h"
#include "engine/base/Json.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using namespace Framework;
using FirmWare::ULogger;

namespace {

constexpr Engine::Vector3 defaultPos{0, -80, 0};
constexpr size_t crowd = 3;
constexpr float distance = 10;  // between two

}  // namespace

void TipsController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&TipsController::OnShowTipsEvent>(this);
  EventEmitter::Register<&TipsController::OnCelebration>(this);
  Engine::TemplateUses::Add<TipItem>(UITipsView::ItemPath);
  Engine::TemplateUses::Add<SpecificTip>(UITipsView::ItemPath1);
}

void TipsController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  View.Open();
  GlobalAdaptor::loopAdaptor().update.Add(LoopAdaptor::List::Handler::Make<&TipsController::OnUpdate>(this));
}

void TipsController::OnExited() {
  Controller::OnExited();
  GlobalAdaptor::loopAdaptor().update.RemoveAll(
      LoopAdaptor::List::Handler::Make<&TipsController::OnUpdate>(this));
  // The tips hang under the view's Content, so they are given back before it closes.
  Clear();
  View.Close();
}

void TipsController::Clear() {
  for (const auto& tip : TipsList) InstancePool::Recycle(tip->Root);
  TipsList.clear();
}

void TipsController::InitView(UITipsView& view) {
  view.ViewAdaptor->onSdkCall.Add(
      [this](FirmWare::EventAdaptor&, const std::string& content) { OnTipsViewAdaptorSDKCall(content); });
  view.OnDestoryEvent.Add([] {
    for (const char* path : {UITipsView::ItemPath, UITipsView::ItemPath1}) InstancePool::Free(path);
  });
  for (const char* path : {UITipsView::ItemPath, UITipsView::ItemPath1}) {
    // Messages may arrive before the pool is ready, so its callback shows those that wait. Both
    // pools call it, but ShowWaiting itself checks that the first one is there.
    InstancePool::InitPool(path, 4, Base::LoadingSetting::Instance().GetLoadUi(), LoaderMgr::Priority::UI,
                           LoaderMgr::Channel::UI, InstancePoolInflationType::Increment,
                           [this](LocalCode) { ShowWaiting(); });
  }
}

void TipsController::OnShowTipsEvent(TipsEvent& event) {
  // While the controller is closed a message is dropped, not kept for later.
  if (IsOpen && View) ShowTips(event.Param);
}

void TipsController::ShowTips(const TipParam& param) {
  Params.push_back(param);
  ShowWaiting();
}

void TipsController::ShowWaiting() {
  if (!InstancePool::PoolIsInit(UITipsView::ItemPath)) return;
  // Params is emptied before the loop, so a message that is added meanwhile goes to a fresh list
  // and doesn't disturb this one.
  for (const TipParam& param : std::exchange(Params, {})) {
    // Only the newest tip is compared: A, A gives one tip that stays longer, but A, B, A gives
    // three.
    const bool isSaid = !TipsList.empty() && TipsList.back()->Repeat(param);
    if (!isSaid) Add<TipItem>(UITipsView::ItemPath, param);
  }
}

void TipsController::OnTipsViewAdaptorSDKCall(const std::string& content) {
  std::vector<uint32_t> message;
  const auto read = [&] { message = Engine::ReadJson<std::vector<uint32_t>>(content); };
  const bool isRead = Engine::Guarded(read, [&] { return "message of the platform: " + content; });
  // Past this line the message has exactly two values, so both can be read by index.
  if (!isRead || message.size() != 2) return ULogger::Error(0, "no message: {0}", content);
  ULogger::Dbg(0, "OnTipsViewAdaptorSDKCall tipsType:{0},tipsLanID:{1}", message[0], message[1]);
  if (message[0] == 0) ShowTips({LanguageUtility::ToWords(message[1]), 1});
  if (message[0] != 1) return;
  // Unlike kind 0, this kind has no waiting list: without its pool the message is lost.
  if (!InstancePool::PoolIsInit(UITipsView::ItemPath1)) return ULogger::Dbg(0, "itempath1对象未初始化");
  Add<SpecificTip>(UITipsView::ItemPath1, message[1]);
}

template <class Tip, class What>
void TipsController::Add(const char* path, const What& what) {
  const Engine::Ref<Engine::Object> root = InstancePool::Allocate(path);
  if (!root) return;
  View->ViewRoot->MoveToEnd();  // before the other screens of its layer
  root->SetParent(View->Content);
  // An object from the pool may still have the place and size of its last use.
  root->SetPosition(defaultPos);
  root->SetScale(1);
  auto tip = std::make_unique<Tip>();
  Engine::Bind(*tip, *root);
  tip->Init(what);
  // Must come before the tip joins the list: CheckList takes the last entry for its neighbour and
  // pushes all entries up, which must not include the new one.
  CheckList(*tip);
  TipsList.push_back(std::move(tip));
}

// A long message needs more room than a short one.
void TipsController::CheckList(const TipItem& next) {
  if (TipsList.empty()) return;
  // The new tip isn't counted yet, so the oldest is told to go when a fifth arrives.
  if (TipsList.size() > crowd) TipsList.front()->Enforce2Hide();
  // Half of each height plus the gap: heights of 40 and 60 give a way of 60.
  const float way = (TipsList.back()->Height() + next.Height()) / 2 + distance;
  for (const auto& tip : TipsList) tip->Enforce2Move(way);
}

void TipsController::OnUpdate(LoopAdaptor&) {
  for (const auto& tip : TipsList) tip->Step(static_cast<float>(Engine::Clock::frameTime));
  std::erase_if(TipsList, [](const auto& tip) {
    // Given back here because the TipItem, which holds the reference to its object, is destroyed
    // right after.
    if (tip->NeedHide()) InstancePool::Recycle(tip->Root);
    return tip->NeedHide();
  });
}

template std::shared_ptr<Controller> Features::NewController<TipsController>();

}  // namespace Nuvor::Game
