#pragma once

#include "building/UIBuildingNameView.h"
#include "core/events/GuideEvents.h"
#include "core/events/RoomEvents.h"
#include "core/wallet/PriceButton.h"
#include "engine/base/Routine.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Lets the player name the building. A building without a name gets one after the first lesson or, if the
// game ended before, at the next start, for nothing; any other change costs diamonds. A tap on the sign asks,
// too.
class BuildingNaming : public Engine::Referable {
 public:
  void Register();
  void Ask(bool isFree);

  // Pays and changes the sign, or changes nothing and answers false when there are too few diamonds. The name
  // that it has costs nothing.
  static bool Rename(const std::string& name, bool isFree);

 private:
  void InitView(UIBuildingNameView& view);
  void Confirm();
  std::string Suggestion() const;
  void OnLesson(GuideGroupFinishEvent& event);
  void OnStart(InitFurFinishEvent&);
  void ListenToSign();
  void AskOnce();
  Engine::Routine AskInPassing();

  bool isFree = false, isAsking = false;
  PriceButton price;
  Framework::Screen<UIBuildingNameView> screen{
      eVIEW_ID::BUILDINGNAME_VIEW, {}, [this](UIBuildingNameView& view) { InitView(view); }};
};

}  // namespace Nuvor::Game
