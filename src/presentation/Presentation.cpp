#include "presentation/Presentation.h"

#include "engine/render/Atlas.h"
#include "engine/scene/Classes.h"
#include "foundation/GlobalAdaptor.h"
#include "presentation/AtlasMgr.h"
#include "presentation/AudioManager.h"
#include "presentation/BoundButton.h"
#include "presentation/BubbleCrowd.h"
#include "presentation/BubbleMsg.h"
#include "presentation/DynamicImage.h"
#include "presentation/EffectManager.h"
#include "presentation/GridLayoutGroupEx.h"
#include "presentation/InstanceColor.h"
#include "presentation/KeepsWidth.h"
#include "presentation/LanguageData.h"
#include "presentation/LanguageText.h"
#include "presentation/ParticleSet.h"
#include "presentation/RedPointMgr.h"
#include "presentation/SceneMgr.h"
#include "presentation/ScrollRectEx.h"
#include "presentation/SimpleDisplayAdapter.h"
#include "presentation/UIManager.h"
#include "presentation/UIPropTipsView.h"
#include "presentation/UIStaffBubbleView.h"

namespace Nuvor::Framework {

void Presentation::RegisterClasses() {
  using Engine::Classes;
  Classes::Add<LanguageText, Engine::Label>("LanguageText");
  Classes::Add<ScrollRectEx, Engine::ScrollView>("ScrollRectEx");
  Classes::Add<GridLayoutGroupEx, Engine::Grid>("GridLayoutGroupEx");
  Classes::Add<ParticleSet>("ParticleSet");
  Classes::Add<SimpleDisplayAdapter>("SimpleDisplayAdapter");
  Classes::Add<KeepsWidth>("KeepsWidth");
  Classes::Add<BubbleMsg>("BubbleMsg");
  Classes::Add<BubbleCrowd>("BubbleCrowd");
  Classes::Add<InstanceColor>("InstanceColor");
  Classes::Add<BoundButton>("BoundButton");
  Classes::Add<DynamicImage, Engine::Image>("DynamicImage");
  Classes::Add<DynamicRawImage, Engine::RawImage>("DynamicRawImage");

  UIManager::RegisterView<Game::UIStaffBubbleView>(Game::eVIEW_ID::STAFFBUBBLE_VIEW);
  UIManager::RegisterView<Game::UIPropTipsView>(Game::eVIEW_ID::UI_PROPTIPS_VIEW);
  Engine::TemplateUses::Add<BubbleMsg>("UI/Unit/Tip/StaffBubble");
}

void Presentation::Start() {
  Engine::Atlas::SetWanted(AtlasMgr::EngineRequestAtlas);
  GlobalAdaptor::Instance().OnEscape.Add(Engine::Delegate<void()>::Make<&UIHelper::Escape>());
  GlobalAdaptor::loopAdaptor().onDestroy.Add([](LoopAdaptor&) {
    AudioManager::Clear();
    EffectManager::Clear();
    RedPointMgr::Clear();
    SceneMgr::Clear();
    AtlasMgr::Clear();
    LanguageData::Clear();
  });
}

}  // namespace Nuvor::Framework
