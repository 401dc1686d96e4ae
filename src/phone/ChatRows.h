#pragma once

#include <string>

#include "phone/PhoneData.h"
#include "phone/UIChattingView.h"

namespace Nuvor::Game {

// The rows of a conversation: what was said, who is typing, and gifts, news and ways to the shop.
class ChatRows {
 public:
  // Whose conversation it is, with the portraits of both, and what their chat is about.
  struct Talk {
    int32_t contact = 0;
    std::string contactIcon, playerIcon;
    std::string subject;  // stands in the place of {0}
  };

  void Init(UIChattingView& newView);
  void Show(const Talk& newTalk);
  // Once something was said.
  void ShowNewest();

 private:
  ChatRecord& At(int index) const;
  const std::string& WordsOf(ChatRecord& record) const;
  Engine::Vector2 SizeOf(int index);
  ChatItemSize Measure(ChatRecord& record) const;

  void FillLine(int index, SpokenRow& row);
  void FillGift(int index, GiftRow& row);
  void TakeGift(int index, Engine::Vector2 from);

  Engine::Ref<UIChattingView> view;
  Talk talk;
};

}  // namespace Nuvor::Game
