#pragma once

#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ViewId.h"

namespace Nuvor::Framework {

// What screens do with their buttons.
class UIHelper {
 public:
  // What a click does from now on, in place of what was given here before; others who listen to the button
  // still hear it. The button grows while it is pressed. One that the template lacks is passed over.
  static void OnClick(const Engine::Ref<FirmWare::EventAdaptor>& button, Engine::Delegate<void()> action);

  // The same with the sound of a button, and with that of something that closes.
  static void OnButton(const Engine::Ref<FirmWare::EventAdaptor>& button, Engine::Delegate<void()> action);
  static void OnClose(const Engine::Ref<FirmWare::EventAdaptor>& button, Engine::Delegate<void()> action);
  // OnButton for one whose second click takes back the first: those who tap twice at once mean one.
  static void OnSwitch(const Engine::Ref<FirmWare::EventAdaptor>& button, Engine::Delegate<void()> action);
  // That sound, for something else that can be tapped.
  static void PlayTap();
  // OnButton for one that leads back where the player came from.
  static void OnBack(const Engine::Ref<FirmWare::EventAdaptor>& button, Engine::Delegate<void()> action);

  // From now on Escape taps it, too, as it does with all buttons of OnClose and OnBack.
  static void AnswerEscape(const Engine::Ref<FirmWare::EventAdaptor>& button);
  // From now on Enter taps it, too: the one that most players of its screen want.
  static void AnswerEnter(const Engine::Ref<FirmWare::EventAdaptor>& button);
  static void Enter();
  // A list that unfolds from a button: Escape folds it, and so does a tap on anything else.
  static void FoldByItself(const Engine::Ref<Engine::Object>& list,
                           const Engine::Ref<FirmWare::EventAdaptor>& button, Engine::Delegate<void()> fold);
  // Closes an open list of choices, or folds one. Else taps the way back that came up last, unless something
  // lies on it, like a lesson or a question.
  static void Escape();
  // Whether the player could tap it: it shows, and nothing lies on it.
  static bool IsInReach(const Engine::Ref<FirmWare::EventAdaptor>& button);

  // Its first child covers it, and its texts lose the colour of their outlines. It can still be tapped, for
  // whoever says why it is grey.
  static void SetGrey(const Engine::Ref<FirmWare::EventAdaptor>& button, bool isGrey);
  // For a button whose picture turns grey in another way.
  static void GreyTexts(const Engine::Object& button, bool isGrey);
  // One that can't be used is grey, and doesn't answer.
  static void SetUsable(const Engine::Ref<FirmWare::EventAdaptor>& button, bool usable);

  // Explains something for as long as the button is pressed, and long enough to be read when it is clicked.
  static void ShowWhilePressed(const Engine::Ref<FirmWare::EventAdaptor>& button,
                               const Engine::Ref<Engine::Object>& explanation);

  // Lessons wait for parts of screens: this one has come up, or has gone.
  static void TellShown(Game::eVIEW_ID view, const Engine::Ref<Engine::Object>& part);
  static void TellHidden(Game::eVIEW_ID view, const Engine::Ref<Engine::Object>& part);

  // Only the growing. Can be said again at any time, and must be after the button's events were cleared.
  static void AddScaleAnimationToUIEventAdaptor(const Engine::Ref<FirmWare::EventAdaptor>& eventAdaptor);
};

}  // namespace Nuvor::Framework
