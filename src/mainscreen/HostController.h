/*
 * Declares the controller that owns the parts of the main screen by value, so they live as long as
 * it does and outlast each single view. The parts are registered once and then given every new
 * view through Init, while the update goes on between views.
 */
#pragma once

#include "building/RentPayments.h"
#include "foundation/loop/LoopAdaptor.h"
#include "foundation/systems/Controller.h"
#include "mainscreen/Badges.h"
#include "mainscreen/EventArea.h"
#include "mainscreen/FeatureButtons.h"
#include "mainscreen/FocusButtons.h"
#include "mainscreen/HouseFloors.h"
#include "mainscreen/IncomeTip.h"
#include "mainscreen/NextGoal.h"
#include "mainscreen/NightMagic.h"
#include "mainscreen/RentCoins.h"
#include "mainscreen/ReturnButton.h"
#include "mainscreen/RoomPayment.h"
#include "mainscreen/ScreenRecorder.h"
#include "mainscreen/Stairs.h"
#include "mainscreen/TopBar.h"
#include "mainscreen/WaitingMarks.h"
#include "mainscreen/flyres/FlyIcons.h"
#include "mainscreen/offers/Offers.h"
#include "mainscreen/wheel/LuckyWheel.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// The main screen, and what goes on in the house as long as somebody plays: rent comes in, days begin.
class HostController final : public Controller {
 public:
  // Whether the player has seen the main screen in this run.
  static inline bool IsDisplayHostView = false;

  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void Init(UIHostView& view);
  void DisplayHost(UIHostView& view);
  void OnUpdate(Framework::LoopAdaptor&);
  // These three checks work on the models alone and need nothing of the controller, hence static.
  static void CheckDay();
  static void BeginActivityDay();
  static void CheckSharing();

  TopBar bar;
  NextGoal goal;
  IncomeTip incomeTip;
  RentCoins rentCoins;
  RoomPayment roomPayment;
  FlyIcons flyIcons;
  FeatureButtons features;
  Badges badges;
  EventArea eventArea;
  FocusButtons focus;
  ReturnButton returnButton;
  Stairs stairs;
  HouseFloors houseFloors;
  NightMagic magic;
  WaitingMarks waiting;
  ScreenRecorder recorder;
  RentPayments rent;
  LuckyWheel wheel;
  Offers offers;
  // Seconds since OnUpdate last ran its slower checks.
  double sinceCheck = 0;
  // Declared last, so it is destroyed first: its callback reaches the parts above through this,
  // and they must still be there.
  Framework::Screen<UIHostView> screen{eVIEW_ID::HOST_VIEW, SystemEntry::Host,
                                       [this](UIHostView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
