/*
 * Brings a cheering crowd into the current scene for a few seconds, with sound and a camera move,
 * and then sends it running into the house. All of it starts once the prefab has loaded.
 */
#include "town/CheeringCrowd.h"

#include <glm/geometric.hpp>

#include "assets/loader/LoaderMgr.h"
#include "core/events/FloorEvents.h"
#include "engine/motion/Sequence.h"
#include "engine/render/Figure.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "lessons/GuideStage.h"
#include "presentation/audio/AudioT.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/scene/ScenePiece.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref, Engine::Vector3;
using Framework::LoaderMgr;

static const SoundId cheering{61};

void CheeringCrowd::Come() {
  const auto show = [](Framework::LocalCode, const Engine::Asset<Engine::Template>& file) {
    constexpr float rise = 0.25f, cheers = 4.5f, all = 6.5f;  // seconds
    constexpr Vector3 house{0, 4, 0};
    // Looked up only after loading, since the scene may have changed by then; without a street
    // nobody comes.
    const Ref<Object> scene = Framework::SceneMgr::CurSceneRoot();
    const Ref<Object> street = scene ? scene->Find("Dynamic") : nullptr;
    if (!file || !street) return;
    const Ref<Object> crowd = LoaderMgr::InstanceSync(file, street);
    crowd->SetScale({1, 0, 1});
    Engine::ScaleTo(crowd, Vector3(1), rise).With(Engine::Ease::OutBack);
    // Counted from the start, not from the end of the rise. The people have 2 of the 6.5 seconds
    // left to run, enough for 6 units at speed 3.
    Engine::Sequence(crowd).Pause(cheers).Call([crowd] { GoIn(*crowd); });
    crowd->DestroyAfter(all);
    GuideStage::Cheer(all);
    AudioT::PlayGeneralAudio(cheering);
    Framework::EventEmitter::Emit(MoveCameraEvent{.pos = street->ToWorld(house)});
  };
  Framework::ScenePiece::Load("Scene/Town/Crowd.prefab", show, {});
}

// The door stands in the middle, where they gather.
void CheeringCrowd::GoIn(const Object& crowd) {
  constexpr float speed = 3;  // that of the clip
  crowd.EachBelow<Engine::Figure>([](Engine::Figure& person) {
    const Ref<Object> walker = person.Owner();
    // Those left of the door run the other way and are mirrored.
    person.flip = walker->Position().x < 0;
    person.Play("run");
    Engine::MoveTo(walker, {0, 0, 0}, glm::length(walker->Position()) / speed)
        .With(Engine::Ease::Linear)
        .OnEnd([walker] { walker->SetActive(false); });
  });
}

}  // namespace Nuvor::Game
