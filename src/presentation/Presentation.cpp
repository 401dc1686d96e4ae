/*
 * Makes the component classes known to the engine under fixed names, and ties the atlases, two
 * keys and the cleanup to the running application. RegisterClasses only files classes, while Start
 * needs GlobalAdaptor and its loop adaptor to exist. None of the managers is started here, but all
 * that are cleared at the end are cleared in one handler, when the loop adaptor is destroyed.
 */
#include "presentation/Presentation.h"

#include "engine/render/Atlas.h"
#include "engine/scene/Classes.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/atlas/DynamicImage.h"
#include "presentation/audio/AudioManager.h"
#include "presentation/badges/RedPointMgr.h"
#include "presentation/bubbles/BubbleCrowd.h"
#include "presentation/bubbles/BubbleMsg.h"
#include "presentation/bubbles/HushesBubbles.h"
#include "presentation/bubbles/UIStaffBubbleView.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/effects/InstanceColor.h"
#include "presentation/effects/ParticleSet.h"
#include "presentation/scene/FreeView.h"
#include "presentation/scene/KeepsInView.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/text/LanguageData.h"
#include "presentation/text/LanguageText.h"
#include "presentation/ui/BoundButton.h"
#include "presentation/ui/GridLayoutGroupEx.h"
#include "presentation/ui/KeepsWidth.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/Shade.h"
#include "presentation/ui/SimpleDisplayAdapter.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Framework {

void Presentation::RegisterClasses() {
  using Engine::Classes;
  // Templates know a class by the string, so a class that is renamed in the code must keep it.
  Classes::Add<LanguageText, Engine::Label>("LanguageText");
  Classes::Add<ScrollRectEx, Engine::ScrollView>("ScrollRectEx");
  Classes::Add<GridLayoutGroupEx, Engine::Grid>("GridLayoutGroupEx");
  Classes::Add<ParticleSet>("ParticleSet");
  Classes::Add<SimpleDisplayAdapter>("SimpleDisplayAdapter");
  Classes::Add<KeepsWidth>("KeepsWidth");
  Classes::Add<Effect, FirmWare::WorldEventAdaptor>("Effect");
  Classes::Add<BubbleMsg>("BubbleMsg");
  Classes::Add<BubbleCrowd>("BubbleCrowd");
  Classes::Add<HushesBubbles>("HushesBubbles");
  Classes::Add<FreeView>("FreeView");
  Classes::Add<KeepsInView>("KeepsInView");
  Classes::Add<InstanceColor>("InstanceColor");
  Classes::Add<BoundButton>("BoundButton");
  Classes::Add<Cross>("Cross");
  Classes::Add<Shade>("Shade");
  // DynamicImage derives from Engine::Image by way of DynamicPicture; the second type names that
  // engine base.
  Classes::Add<DynamicImage, Engine::Image>("DynamicImage");
  Classes::Add<DynamicRawImage, Engine::RawImage>("DynamicRawImage");

  UIManager::RegisterView<Game::UIStaffBubbleView>(Game::eVIEW_ID::STAFFBUBBLE_VIEW);
  Engine::TemplateUses::Add<BubbleMsg>("UI/Unit/Tip/StaffBubble");
}

void Presentation::Start() {
  Engine::Atlas::SetWanted(AtlasMgr::EngineRequestAtlas);
  GlobalAdaptor::Instance().OnEnter.Add(Engine::Delegate<void()>::Make<&UIHelper::Enter>());
  GlobalAdaptor::Instance().OnEscape.Add(Engine::Delegate<void()>::Make<&UIHelper::Escape>());
  // The handler captures nothing and reaches static functions only, so no object has to be kept
  // alive for it. AudioManager drops its sounds without calling their end callbacks, so none of
  // these can run into a manager that is cleared further down.
  GlobalAdaptor::loopAdaptor().onDestroy.Add([](LoopAdaptor&) {
    AudioManager::Clear();
    EffectManager::Clear();
    RedPointMgr::Clear();
    SceneMgr::Clear();
    AtlasMgr::Clear();
    LanguageData::Clear();
    UIManager::Clear();
  });
}

}  // namespace Nuvor::Framework
