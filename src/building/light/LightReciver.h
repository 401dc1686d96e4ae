#pragma once

#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Nuvor::Game {

enum class LightReciverType { Static, Dynamic };  // what is static never goes indoors
constexpr auto NamesOf(LightReciverType) { return Engine::NamesInCode<LightReciverType>(); }

// All pictures below take the colour of the hour, as everything does that is outdoors.
class LightReciver final : public Engine::Component {
 public:
  // Indoors, or lit by itself: as painted, whatever the hour.
  bool IsLock = false;
  LightReciverType reciverType = LightReciverType::Dynamic;
  void SetLock(bool isLocked);

  void OnCreated() override { SetLock(IsLock); }

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"IsLock", 1, &LightReciver::IsLock},
                             Engine::Field{"reciverType", 2, &LightReciver::reciverType});
  }
};

}  // namespace Nuvor::Game
