#pragma once

#include <array>
#include <functional>
#include <optional>
#include <string>

#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "engine/ui/FitContent.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"

namespace Nuvor::Framework {

// What somebody says, does or feels, over his head. Got from BubbleManager with nothing shown. Parts with a
// hideTime go by themselves after so many seconds of game time; with 0 they stay.
class BubbleMsg final : public Engine::Component {
 public:
  // Keeps over its target, on the screen. Not for one that hangs on a canvas of the figure itself.
  bool IsNeedUpdatePos = true;
  float offset = 180;  // how far above

  // From now on, for who has no room above him.
  void SpeakInOneLine();
  void ShowPersonTalkingPop(const std::string& content, int32_t moodState, float hideTime);
  void ShowPersonTalkingPopWithOutMood(const std::string& content, float hideTime);
  // `foodState` counts the signs on the mood from 0.
  void ShowPersonMenuTalkingPop(const std::string& content, int32_t moodState, int32_t foodState,
                                float hideTime);
  void ShowExpBubble(const std::string& value, float hideTime);
  // `hint` and `bubbleName` are names of icons in the template; unknown ones show nothing.
  void ShowPersonMoodState(const std::string& hint, float hideTime);
  void HideMoodChild();
  void ShowPersonActionHint(const std::string& bubbleName, bool isActive, float moodTransferVlaue);
  // Arrows up or down: one for more than 1, two for more than 2 and so on.
  void ShowMoodTransfer(float moodTransferVlaue);

  bool IsTalking() const { return dialog.part->IsActive(); }
  // Where his words stand in the world, else a sign of what he does or feels; none while there is nothing.
  std::optional<Engine::Rectangle> Place() const;
  bool isHushed = false;  // fades all of that out

  void SetRepairFloat(bool isActive) { repair->SetActive(isActive); }
  void RefreshRepairFloat(float timer, float totalTime);

  void ShowTreeHoldBubble(bool value) { treeHold->SetActive(value); }
  // Takes the place of what is being said.
  void ShowBtnTreeHold(bool value, std::function<void()> action = {});

  // The speech bubble of those who want the player, and who hears of taps on it.
  Engine::Ref<Engine::Object> npcBubble;
  void ShowNpcBubble(std::string_view icon = "speech-balloon");
  void SetClickEvent(std::function<void()> action);
  void RemoveClickEvent() { npcBubbleBtn->ClearEvent(); }

  void OnCreated() override;
  // He goes behind a wall. What he was saying is over when he comes out elsewhere.
  void OnDisabled() override { dialog.part->SetActive(false); }
  void OnFrame() override;
  void OnAfterFrame() override;

  static Engine::NodeList<BubbleMsg> Nodes();

 private:
  friend class BubbleManager;
  // A part that goes by itself.
  struct Timed {
    Engine::Ref<Engine::Object> part;
    float timer = 0;

    static Engine::NodeList<Timed> Nodes() { return {{"", &Timed::part}}; }
    void Show(float hideTime);
    void Pass();
  };

  void Init(Engine::Ref<Engine::Object> newTarget);
  void FreeBubble();
  void ResetAll();
  void FollowView();
  void TurnDialog();
  bool HasRoomToTalk() const;
  void Fade();
  void Talk(const std::string& content, float hideTime);
  void SetMood(int32_t moodState, int32_t foodState);

  Engine::Ref<Engine::Object> target;
  float moodTransfer = 0, widestLine = 0;
  Timed exp, dialog, mood;
  Engine::Ref<Engine::Label> expText, dialogText;
  Engine::Ref<Engine::FitContent> dialogSize;
  Engine::Ref<Engine::Image> moodImage, repairImage, npcIcon;
  Engine::Ref<Engine::Object> action, repair, treeHold, increase, decrease;
  std::array<Engine::Ref<Engine::Group>, 5> fading;
  Engine::Ref<FirmWare::EventAdaptor> npcBubbleBtn, btnTreeHold;
};

}  // namespace Nuvor::Framework
