#include "presentation/Presentation.h"

#include "engine/render/Atlas.h"
#include "engine/scene/Classes.h"
#include "foundation/GlobalAdaptor.h"
#include "presentation/AtlasMgr.h"
#include "presentation/AudioManager.h"
#include "presentation/EffectManager.h"
#include "presentation/LanguageData.h"
#include "presentation/LanguageText.h"
#include "presentation/RedPointMgr.h"
#include "presentation/SceneMgr.h"

namespace Nuvor::Framework {

void Presentation::RegisterClasses() { Engine::Classes::Add<LanguageText, Engine::Label>("LanguageText"); }

void Presentation::Start() {
  Engine::Atlas::SetWanted(AtlasMgr::EngineRequestAtlas);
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
