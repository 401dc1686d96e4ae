/*
 * Helpers that search trees of objects, build and change them, and pause the game. The searches
 * walk down from a given object by calling themselves for each child, and the paths they deal in
 * are names joined by slashes. Apart from the pause, which remembers its last state, nothing is
 * kept between calls.
 */
#include "assets/ext/EngineExtensions.h"

#include <sstream>

#include "assets/loader/LoaderMgr.h"
#include "engine/audio/Mixer.h"
#include "engine/ui/PointerDispatcher.h"

namespace Nuvor::Framework {

using GameObject = EngineExtensions::GameObject;

// --- Finding

GameObject EngineExtensions::FindByName(const GameObject& gameObj, std::string_view childrenName) {
  // An inactive object ends the search on its branch, so nothing below it is found either.
  if (!gameObj || !gameObj->IsActive()) return nullptr;
  if (gameObj->Name() == childrenName) return gameObj;
  // Goes deep first: a match far below the first child wins over the second child itself.
  for (const GameObject& child : gameObj->Children()) {
    if (const GameObject found = FindByName(child, childrenName)) return found;
  }
  return nullptr;
}

std::vector<GameObject> EngineExtensions::FindAll(const GameObject& trans, std::string_view startName) {
  std::vector<GameObject> found;
  if (!trans) return found;
  for (const GameObject& child : trans->Children()) {
    // Unlike FindByName, this takes inactive objects too and leaves out the start itself. An
    // object comes before those below it.
    if (child->Name().starts_with(startName)) found.push_back(child);
    for (const GameObject& below : FindAll(child, startName)) found.push_back(below);
  }
  return found;
}

std::string EngineExtensions::GetTransformPath(const GameObject& child, const GameObject& parent,
                                               int32_t cullParentLevel) {
  if (!child || child == parent || (parent && !child->IsBelow(*parent))) return {};
  std::string path = child->Path(parent.Get());
  if (parent) path = parent->Name() + "/" + path;
  // For "UI/Shop/Buy", one level leaves "Shop/Buy" and two leave "Buy". Asking for more changes
  // nothing: with no slash left, find gives npos, and adding 1 wraps it to 0, so nothing is
  // erased.
  for (; cullParentLevel > 0; --cullParentLevel) path.erase(0, path.find('/') + 1);
  return path;
}

GameObject EngineExtensions::CreatePath(const GameObject& root, std::string_view path) {
  GameObject last = root;
  std::istringstream parts{std::string(path)};
  for (std::string name; std::getline(parts, name, '/');) {
    // Skips the gaps of doubled or leading slashes, so "A//B" leads to the same object as "A/B".
    // An empty path gives the root.
    if (name.empty()) continue;
    const GameObject present = last->Find(name);
    last = present ? present : Engine::Object::Create(name, last);
  }
  return last;
}

// --- Changing

void EngineExtensions::Attach(const GameObject& source, const GameObject& parent, bool keepWorldDir) {
  if (!source || !parent) return;
  // Read before the parent changes, since the world angles follow from those of the parent.
  const Engine::Vector3 angles = source->WorldAngles();
  source->SetParent(parent);
  if (keepWorldDir) source->SetWorldAngles(angles);
}

void EngineExtensions::Attach(const GameObject& source, const GameObject& parent, bool keepWorldDir,
                              bool scaleOne) {
  if (!source || !parent) return;
  Attach(source, parent, keepWorldDir);
  // Below a parent with a world scale of 2 the object gets 0.5, which makes 1 in the world.
  // Without scaleOne its own scale is 1, and it grows with the parent.
  source->SetScale(scaleOne ? 1.f / parent->WorldScale() : Engine::Vector3(1));
}

GameObject EngineExtensions::Clone(const GameObject& source) {
  return source ? Engine::CopyObject(*source, source->Parent()) : nullptr;
}

void EngineExtensions::clearChild(const GameObject& self) {
  if (!self) return;
  for (const GameObject& child : self->Children()) LoaderMgr::DestorySync(child);
}

void EngineExtensions::InitLocal(const GameObject& source) {
  if (!source) return;
  source->SetScale(1);
  source->SetPosition({0, 0, 0});
  // These are angles in the world, so below a turned parent the object's own angles don't come out
  // as zero.
  source->SetWorldAngles({0, 0, 0});
}

void EngineExtensions::SetLocal(const GameObject& source,
                                const std::vector<Engine::Vector3>& localTransform) {
  // Parts that aren't given stay as they are, and entries after the third are ignored.
  if (localTransform.size() > 0) source->SetPosition(localTransform[0]);
  if (localTransform.size() > 1) source->SetAngles(localTransform[1]);
  if (localTransform.size() > 2) source->SetScale(localTransform[2]);
}

void EngineExtensions::SetAxis(const GameObject& transform, int axis, float value) {
  Engine::Vector3 position = transform->Position();
  position[axis] = value;
  transform->SetPosition(position);
}

void EngineExtensions::ChangeDefaultShader(const Engine::Ref<Engine::Graphic>& graphic,
                                           const std::string& shaderName) {
  // An unknown name leaves the graphic alone. A known one replaces the whole look, the mode that
  // ToGrey and ToYellow set included.
  if (const auto look = LoaderMgr::FindShader(shaderName)) graphic->look = *look;
}

// --- The game

void EngineExtensions::SetPauseGame(bool pause) {
  static bool isPause = false;
  // Only a change gets through. Calls aren't counted: two pauses are ended by a single resume,
  // which sets the clock to 1 whatever it was before.
  if (pause == std::exchange(isPause, pause)) return;
  Engine::Clock::scale = pause ? 0 : 1;
  Engine::Mixer::SetMuted(pause);
}

bool EngineExtensions::IsPointerOverUi() { return Engine::PointerDispatcher::PointerOverUi(); }

}  // namespace Nuvor::Framework
