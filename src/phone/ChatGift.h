#pragma once

#include "engine/base/Vector.h"
#include "phone/PhoneData.h"

namespace Nuvor::Game {

// Cash that a contact has sent. It waits in the conversation until the player opens it.
class ChatGift {
 public:
  static bool MayClaim(const ChatRecord& record);
  // Pays it, flying off from there. False when nothing waits.
  static bool Claim(ChatRecord& record, Engine::Vector2 from = {0, 0});

  // Whether there is one in the conversation with this contact.
  static bool Waits(int32_t contact);
};

}  // namespace Nuvor::Game
