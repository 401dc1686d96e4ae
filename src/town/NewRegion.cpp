/*
 * Stages the opening of a region as several animations that start together and wait for their own
 * moments. Show wakes the clouds, moves the map, lets the landmarks pop up and sets up the
 * greeting, while the watch tween measures the whole time and looks for a touch. End takes
 * everything to its final state; it is reached by a touch, by the end of the watch, or by the next
 * Show. Init must have run and the view's ListAreaNode must be filled before Show.
 */
#include "town/NewRegion.h"

#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/app/Input.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/Group.h"
#include "foundation/KnownIds.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref, Framework::LanguageUtility;

namespace {

const SoundId cloudsRise{63}, boatComes{67};
const TextId starsText{8737};
// By the place of the region; the first one is open from the start.
const TextId hellos[]{TextId(8739), TextId(8740), TextId(8741), TextId(8742)};

// Seconds
constexpr float yawn = 0.4f, leaving = 0.8f, apart = 0.12f;
// Counted from the start of Show, not one after the other.
constexpr float landmarksCome = 2, boatTime = 2.8f, showTime = 5.4f;

}  // namespace

void NewRegion::Init(UICityMapView& newView, MapWindow& newWindow, Landmarks& newLandmarks) {
  view = newView;
  window = &newWindow;
  landmarks = &newLandmarks;
}

void NewRegion::Show(size_t newRegion) {
  // Comes before the new region is stored, since End settles the clouds of the one still in the
  // field.
  End();
  region = newRegion;
  sounds.Play(cloudsRise);
  WakeClouds(*view->ListAreaNode[region].clouds);
  window->MoveToCenter(landmarks->MiddleOf(region), {.seconds = 1.6f, .ease = Engine::Ease::InOutQuad});
  landmarks->PopUp(region, landmarksCome);
  Greet();
  Watch();
}

// Those with a face are awake at once. All leave one after the other, each for the edge that is nearer.
void NewRegion::WakeClouds(const Object& clouds) {
  constexpr float way = 9;
  float after = yawn;
  for (const Ref<Object>& cloud : clouds.Children()) {
    const Ref<Engine::Picture> picture = cloud->Get<Engine::Picture>();
    // A copy, because the sprite may be swapped below while the old name is still needed for the
    // shadow test.
    const std::string name(picture->sprite.Name());
    const bool hasFace = name == "cloud-sleepy" || name == "cloud-merry", goesLeft = cloud->Position().x < 1;
    if (hasFace) picture->sprite = Engine::Sprite("Town/cloud-awake");
    Engine::MoveBy(cloud, {goesLeft ? -way : way, 0, 0}, leaving)
        .With(Engine::Ease::InQuad)
        .After(after)
        .OnEnd([cloud] { cloud->SetActive(false); });
    // Clouds leave at 0.4, 0.52, 0.64 seconds and so on. A shadow adds nothing, so it leaves
    // together with the cloud that follows it in the list.
    if (name != "cloud-shadow") after += apart;
    if (!hasFace) continue;
    // The delay has already grown by then: a cloud with a face that sets off at 0.4 seconds
    // changes its look at 0.52, when it is on its way.
    Engine::Sequence(picture).Pause(after).Call([picture, goesLeft] {
      picture->flip = false;
      picture->sprite = Engine::Sprite(goesLeft ? "Town/cloud-bye" : "Town/cloud-blow");
    });
  }
}

void NewRegion::Greet() {
  const RegionGreeting& greeting = view->greeting;
  const Tables::tRegion& row = *Table<Tables::tRegion>::At(static_cast<int>(region));
  greeting.stars->SetText(LanguageUtility::ToWords(starsText, BagController::GetStarNum()));
  greeting.region->SetText(LanguageUtility::ToWords(row.name));
  // Region 1 takes the first hello. For region 0 this wraps to a huge number, which fails the size
  // test just as a region past the last hello does, and the text stays empty.
  const size_t place = region - 1;
  greeting.hello->SetText(place < std::size(hellos) ? LanguageUtility::ToWords(hellos[place]) : "");
  // Region 1 is met by Guest2. All others but the boat are switched off, including the guest of an
  // earlier show.
  const std::string guest = Engine::Format("Guest{0}", region + 1);
  for (const Ref<Object>& each : greeting.guests->Children())
    each->SetActive(each->Name() == guest || each->Name() == "Boat");
  greeting.root->SetActive(false);
  greeting.root->SetActive(true);
  // Tied to the greeting's root, on which End stops the tweens, so that the boat isn't heard after
  // an early end.
  Engine::Sequence(greeting.root).Pause(boatTime).Call([this] { sounds.Play(boatComes); });
}

void NewRegion::Watch() {
  watch = Engine::Tweens::Start(view, showTime, [this](float part) {
    // Touches in the first 0.27 seconds, 0.05 of 5.4, don't end the show. A later one also cuts
    // the sounds, which the normal end leaves to run out.
    if (part < 0.05f || !Engine::Input::WentDown()) return;
    sounds.Stop();
    End();
  });
  watch.OnEnd([this] { End(); });
}

void NewRegion::End() {
  // Nothing to settle before Init.
  if (!view) return;
  watch.Stop();
  const AreaNode& node = view->ListAreaNode[region];
  for (const Ref<Object>& cloud : node.clouds->Children()) Engine::Tweens::StopAll(cloud, true);
  landmarks->Settle();
  Engine::Tweens::StopAll(view->greeting.root);
  view->greeting.root->SetActive(false);
}

}  // namespace Nuvor::Game
