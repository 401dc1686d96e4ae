#pragma once

#include <string>

#include "engine/ui/TextInput.h"
#include "foundation/native/NativeImpl.h"

namespace Nuvor::Game {

// Names that the player gives.
class NameEntry {
 public:
  // A platform with a keyboard of its own shows it for the field.
  static void UseKeyboard(Engine::Ref<Engine::TextInput> field);

  // Hands on a name that will do; else the player is told why it won't.
  static void Check(const std::string& name, NativeImpl::Answer<const std::string&> accept);
};

}  // namespace Nuvor::Game
