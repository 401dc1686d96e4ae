/*
 * Passes two events on to the amounts and the bursts, and tells FlyResModel where the counters
 * stand. The positions are read from the host view at startup, in the world, and looked up later
 * when something flies. On exit both screens are closed. The steps at the end set off a flight or
 * the reward view by a number in a script.
 */
#include "mainscreen/flyres/FlyResController.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/wallet/BagController.h"
#include "engine/app/Driver.h"
#include "engine/ui/Canvas.h"
#include "foundation/events/EventEmitter.h"
#include "mainscreen/HostModel.h"
#include "mainscreen/UIHostView.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

void FlyResController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&FlyResController::OnGroup>(this);
  EventEmitter::Register<&FlyResController::OnBurst>(this);
}

void FlyResController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  bursts.Prepare();
  const Engine::Ref<UIHostView> host = Framework::UIManager::GetView<UIHostView>();
  // Without a ready host view the goals stay as they were. At first there are none, and bursts of
  // currency or experience then fly to the world's origin.
  if (!host || !host->IsInit()) return;
  FlyResModel& model = The<FlyResModel>();
  model.DicCurrencyPos.Set(BagController::id_SOURCE_CASH, host->LblCash->Owner().WorldPosition());
  model.DicCurrencyPos.Set(BagController::id_SOURCE_DIAMOND, host->LblDiamond->Owner().WorldPosition());
  model.DicCurrencyPos.Set(BagController::id_SOURCE_STAR, host->TransStar->WorldPosition());
  // Experience shares the star's place.
  model.ExpPos = host->TransStar->WorldPosition();
}

void FlyResController::OnExited() {
  Controller::OnExited();
  amounts.Close();
  bursts.Close();
}

class FlyResSteps {
 public:
  static void Add() {
    using Engine::Driver;
    Driver::Add(
        {"amounts", "GROUP", "the contents of a tDropGroup fly off as amounts", [](std::string_view text) {
           Engine::OrderedMap<int32_t, int32_t> items;
           for (const auto& [item, count] :
                The<HostModel>().GetGroupAwardInfo(Driver::TakeNumber(text)).DicItemNum)
             items.Set(static_cast<int32_t>(item), count);
           // The 10 is experience, so something flies even if the group holds no items.
           The<FlyResModel>().InitResInfo(items, 10, {});
         }});
    Driver::Add(
        {"burst", "ITEM", "an icon bursts out of the middle of the screen", [](std::string_view text) {
           const auto item = static_cast<int32_t>(Driver::TakeNumber(text));
           // In pixels, which IconBursts::Begin converts: on a screen 1080 wide x is 540.
           EventEmitter::Emit(ResBrustEvent{
               .itemId = item, .content = "5", .uiPos = {Engine::Canvas::ScreenPixels() * 0.5f, 0}});
         }});
    Driver::Add(
        {"award", "GROUP", "shows what is in a tDropGroup, without giving it", [](std::string_view text) {
           BagController::OpenGetAwardView(The<HostModel>().GetGroupAwardInfo(Driver::TakeNumber(text)), {});
         }});
  }
};

template std::shared_ptr<Controller> Features::NewController<FlyResController>();
template void Features::AddStepsOf<FlyResSteps>();

}  // namespace Nuvor::Game
