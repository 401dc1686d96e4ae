#pragma once

namespace Engine {

class Object;

// Tells components what happens, phase by phase. Only the main loop calls this. Within a phase components
// come in the order of their creation; who joins during a phase counts from the next one, who leaves gets no
// more calls.
class Life {
 public:
  static void StartNew();
  static void FixedStep();
  static void Frame();
  static void AfterFrame();
  static void Pause(bool paused);
  static void Focus(bool focused);
  static void DestroyDead();

 private:
  static void EndAllBelow(const Object& object);
};

}  // namespace Engine
