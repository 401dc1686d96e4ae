/*
 * Queues calls by name and makes them when Messages::Deliver runs. The first component of the
 * found object whose class has the operation gets the call, and the rest aren't asked.
 */
#include "engine/scene/Messages.h"

#include <utility>
#include <vector>

#include "engine/base/Guard.h"
#include "engine/scene/Scene.h"

namespace Engine {
namespace {

struct Message {
  std::string objectName, operation, text;
};

std::vector<Message> sent;

void Deliver(const Message& message) {
  const Ref<Object> object = Scene::FindAnywhereInAll(message.objectName);
  if (!object) return Log::Warning("no object \"{0}\" to {1}", message.objectName, message.operation);
  for (const auto& component : object->Components()) {
    const Operation* const operation = component->Class().FindOperation(message.operation);
    if (!operation) continue;
    const Ref<Component> target = component.get();
    Guarded([&] { operation->call(*target, {.text = message.text}); }, [&] { return message.operation; });
    return;
  }
  Log::Warning("\"{0}\" can't {1}", message.objectName, message.operation);
}

}  // namespace

void Messages::Send(std::string objectName, std::string operation, std::string text) {
  sent.push_back({std::move(objectName), std::move(operation), std::move(text)});
}

void Messages::Deliver() {
  // The queue is taken out before the walk, so a message sent by a handler waits for the next call
  // instead of growing the vector under the loop.
  for (const Message& message : std::exchange(sent, {})) Engine::Deliver(message);
}

}  // namespace Engine
