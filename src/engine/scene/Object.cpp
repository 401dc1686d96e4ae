/*
 * Implements the object tree: who owns whom, what is active, where things are and which components
 * they carry. A parent owns its children, and every change of place in the tree goes through Adopt
 * and Release or SetIndex, which keep the version counters right. World placement is computed on
 * demand and cached until Moved clears it. Activity runs down the tree as flags first, and then
 * each component decides in its own RefreshActivity whether it must be told.
 */
#include "engine/scene/Object.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <utility>

#include "engine/base/Guard.h"
#include "engine/scene/LifeLists.h"
#include "engine/scene/Scene.h"

namespace Engine {
namespace {

int32_t lastId = 0;
uint64_t treeVersion = 1;  // grows with every change of the tree
uint64_t shapeVersion = 1;
bool isShapeKnown = false;  // somebody has asked for the version since it grew

// All that happens before somebody asks is one change.
uint64_t NewShape() {
  // The version grows only if ShapeVersion was called since it last grew. Asked at 5, then changed
  // three times, it goes to 6 with the first change and stays there.
  if (std::exchange(isShapeKnown, false)) ++shapeVersion;
  return shapeVersion;
}

// From 0 to less than 360, which a hair below 0 would be rounded to.
float InCircle(float degrees) {
  // The remainder keeps the sign, so -90 becomes 270. A tiny negative value plus 360 rounds to 360
  // and is returned as 0; adding 0.0f turns a negative zero into a plain one.
  const float rest = std::fmod(degrees, 360.0f), turned = rest < 0 ? rest + 360 : rest;
  return turned < 360 ? turned + 0.0f : 0;
}

// Of length 1; nothing stays nothing.
Vector3 Unit(const Vector3& way) {
  const float length = glm::length(way);
  return length > 0 ? way / length : way;
}

// The angles that turn the axes as they are; scale does not matter.
Vector3 AnglesOf(const Affine& affine) {
  const Vector3 x = Unit(affine.x), y = Unit(affine.y), z = Unit(affine.z);
  // Rounding can push the value just past 1, where asin has no result.
  const float sineX = std::clamp(-z.y, -1.0f, 1.0f);
  // With x within about a quarter degree of 90 up or down, the turns around y and z have the same
  // effect and can't be told apart. All of it is given to y, and z is 0.
  if (std::abs(sineX) > 0.99999f) {
    return Vector3(InCircle(glm::degrees(std::asin(sineX))), InCircle(glm::degrees(std::atan2(-x.z, x.x))),
                   0);
  }
  return {InCircle(glm::degrees(std::asin(sineX))), InCircle(glm::degrees(std::atan2(z.x, z.z))),
          InCircle(glm::degrees(std::atan2(x.y, y.y)))};
}

}  // namespace

Object::Object(std::string name) : name(std::move(name)), id(++lastId) {}

Object::~Object() { EndReferences(); }

uint64_t Object::ShapeVersion() {
  isShapeKnown = true;
  return shapeVersion;
}

void Object::ShapeChanged() {
  // `ownShape` tells of changes to this object itself, `shape` also of changes below it.
  ownShape = NewShape();
  OrderChanged();
}

// Whatever has changed already has told all above.
void Object::OrderChanged() {
  const uint64_t present = NewShape();
  for (Object* object = this; object && object->shape != present; object = object->parent)
    object->shape = present;
}

Ref<Object> Object::Create(std::string name, Ref<Object> parent) {
  std::unique_ptr<Object> created(new Object(std::move(name)));
  Object* const object = created.get();
  Object& above = parent ? *parent : Scene::Current()->top;
  above.Adopt(std::move(created), above.children.size());
  return object;
}

void Object::SetLayer(int index, bool withAllBelow) {
  layer = static_cast<int8_t>(std::clamp(index, 0, 31));
  if (!withAllBelow) return;
  for (const auto& child : children) child->SetLayer(index, true);
}

void Object::Destroy() {
  if (destroyed) return;
  destroyed = true;
  // It leaves the tree at once, so searches no longer meet it, but it lives on until DestroyDead.
  // Its components stay active until then, since Release doesn't refresh activity. A top object
  // has no parent and is only marked.
  if (parent) LifeLists::DestroyLater(Release());
}

void Object::DestroyAfter(float seconds) { LifeLists::DestroyAfter(*this, seconds); }

// --- Activity

void Object::SetActive(bool on) {
  if (switchedOn == on) return;
  switchedOn = on;
  RefreshActivity();
  LayoutHooks::Changed(*this);
}

// First all flags, then the notifications: a handler sees the tree as it will be.
void Object::RefreshActivity() {
  static auto& spare = *new std::vector<Ref<Component>>;  // kept for its memory
  // Taking the vector out leaves an empty one for a handler that gets here again, instead of the
  // one being walked.
  std::vector<Ref<Component>> changed = std::exchange(spare, {});
  // An object without a parent counts as hanging below an active one.
  MarkActivity(!parent || parent->active, changed);
  for (const Ref<Component>& component : changed) {
    if (component) component->RefreshActivity();
  }
  changed.clear();
  spare = std::move(changed);
}

void Object::MarkActivity(bool parentActive, std::vector<Ref<Component>>& changed) {
  const bool now = switchedOn && parentActive;
  // Below an object whose activity stays the same nothing can change either, so the whole branch
  // is skipped.
  if (now == active) return;
  active = now;
  ShapeChanged();
  for (const auto& component : components) changed.emplace_back(component.get());
  for (const auto& child : children) child->MarkActivity(now, changed);
}

// --- Tree

void Object::Adopt(std::unique_ptr<Object> child, size_t index) {
  // Taken now, because `child` is empty after the move into the list.
  Object& object = *child;
  object.parent = this;
  children.insert(children.begin() + std::min(index, children.size()), std::move(child));
  object.Moved();
  ++treeVersion;
  object.ShapeChanged();
  // Needed in addition to the line above: if the child already carried the present version, its
  // way up would stop at the child and the new parents would not hear of it.
  OrderChanged();
  // Handlers run here, so the links and versions must be in order before.
  object.RefreshActivity();
  LayoutHooks::Changed(object);
}

// Needs a parent. Ownership passes to the caller, who must hang the object elsewhere or hand it to
// DestroyLater.
std::unique_ptr<Object> Object::Release() {
  auto& siblings = parent->children;
  const auto place = std::ranges::find(siblings, this, &std::unique_ptr<Object>::get);
  std::unique_ptr<Object> self = std::move(*place);
  siblings.erase(place);
  Object& former = *parent;
  parent = nullptr;
  Moved();
  ++treeVersion;
  former.OrderChanged();
  LayoutHooks::Changed(former);
  return self;
}

// The top object of a scene isn't shown as a parent, so objects at the root seem to have none.
Ref<Object> Object::Parent() const { return parent && !parent->scene ? parent : nullptr; }

void Object::SetParent(Ref<Object> target, bool keepWorldPlace) {
  if (destroyed) return;
  Object& above = target ? *target : Scene::Current()->top;
  // IsBelow also holds for the object itself, so hanging it below itself is refused too. Either
  // would make a ring that walks up the tree never leave.
  if (above.IsBelow(*this)) {
    Log::Error("{0} can't hang below itself", Path());
    return;
  }
  if (!keepWorldPlace) return above.Adopt(Release(), above.children.size());
  // Read before the move, as afterwards they would count from the new parent.
  const Vector3 place = WorldPosition(), turn = WorldAngles(), size = WorldScale();
  above.Adopt(Release(), above.children.size());
  const Vector3 aboveScale = above.WorldScale();
  // World scale 2 below a parent of world scale 4 becomes 0.5. An axis on which the parent has no
  // size gets 0 instead of a division by it.
  SetScale({aboveScale.x == 0 ? 0 : size.x / aboveScale.x, aboveScale.y == 0 ? 0 : size.y / aboveScale.y,
            aboveScale.z == 0 ? 0 : size.z / aboveScale.z});
  SetWorldAngles(turn);
  SetWorldPosition(place);
}

Ref<Object> Object::Child(int index) const {
  return index >= 0 && index < ChildCount() ? children[index].get() : nullptr;
}

std::vector<Ref<Object>> Object::Children() const {
  std::vector<Ref<Object>> copy;
  copy.reserve(children.size());
  for (const auto& child : children) copy.emplace_back(child.get());
  return copy;
}

// Each Destroy takes the child out of `children`, which is what ends the loop.
void Object::DestroyChildren() {
  while (!children.empty()) children.back()->Destroy();
}

int Object::Index() const {
  if (!parent) return 0;
  const auto& siblings = parent->children;
  return static_cast<int>(std::ranges::find(siblings, this, &std::unique_ptr<Object>::get) -
                          siblings.begin());
}

void Object::SetIndex(int index) {
  if (!parent) return;
  auto& siblings = parent->children;
  const int from = Index(), to = std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
  if (from == to) return;
  const auto first = siblings.begin();
  // Only the stretch between the two places turns by one. In A B C D, moving 0 to 2 gives B C A D,
  // and moving 3 to 1 gives A D B C.
  if (from < to) {
    std::rotate(first + from, first + from + 1, first + to + 1);
  } else {
    std::rotate(first + to, first + from, first + from + 1);
  }
  ++treeVersion;
  parent->OrderChanged();
  LayoutHooks::Changed(*this);
}

bool Object::IsBelow(const Object& ancestor) const {
  for (const Object* object = this; object; object = object->parent) {
    if (object == &ancestor) return true;
  }
  return false;
}

Scene* Object::OwningScene() const {
  const Object* top = this;
  while (top->parent) top = top->parent;
  return top->scene;
}

int32_t Object::TreeOrder() const {
  static uint64_t numbered = 0;
  // The first question after a change numbers all scenes, parents before children; later ones only
  // read. An object outside the scenes isn't reached and gives -1.
  if (numbered != treeVersion) {
    numbered = treeVersion;
    int32_t next = 0;
    for (const auto& scene : Scene::All()) scene->top.NumberBelow(next);
  }
  return numberedIn == numbered ? treeOrder : -1;
}

void Object::NumberBelow(int32_t& next) const {
  treeOrder = next++;
  numberedIn = treeVersion;
  for (const auto& child : children) child->NumberBelow(next);
}

// --- Finding

Ref<Object> Object::Find(std::string_view path) const {
  const Object* object = this;
  // Cuts off one step per round: "A/B/C" leaves "B/C". Only the first child of a name is followed,
  // even if the rest of the path exists below a later one. An empty path gives the object itself.
  while (!path.empty()) {
    const size_t slash = path.find('/');
    const std::string_view step = path.substr(0, slash);
    path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
    const auto found =
        std::ranges::find_if(object->children, [&](const auto& child) { return child->name == step; });
    if (found == object->children.end()) return nullptr;
    object = found->get();
  }
  return const_cast<Object*>(object);
}

Ref<Object> Object::FindAnywhere(std::string_view wanted) const {
  for (const auto& child : children) {
    if (child->name == wanted) return child.get();
    // The whole branch of a child is searched before its next sibling is looked at.
    if (const Ref<Object> found = child->FindAnywhere(wanted)) return found;
  }
  return nullptr;
}

Ref<Object> Object::FindByTag(std::string_view wanted) const {
  for (const auto& child : children) {
    if (child->tag == wanted) return child.get();
    if (const Ref<Object> found = child->FindByTag(wanted)) return found;
  }
  return nullptr;
}

std::string Object::Path(const Object* from) const {
  std::string path;
  // `from` itself is left out: Menu/List/Row counted from Menu gives "List/Row".
  for (const Object* object = this; object && object != from && !object->scene; object = object->parent) {
    path = path.empty() ? object->name : object->name + "/" + path;
  }
  return path;
}

// --- Placement

void Object::Moved() {
  // World places the parents before the object, so nothing below an unplaced object can be placed.
  if (!isPlaced) return;  // nor is anything below
  isPlaced = false;
  for (const auto& child : children) child->Moved();
}

// With a box, x and y are fetched from it at each call, while z stays the object's own.
const Vector3& Object::Position() const {
  if (box) {
    const Vector2 place = box->LocalPosition();
    position.x = place.x;
    position.y = place.y;
  }
  return position;
}

void Object::SetPosition(Vector3 value) {
  if (box) box->SetLocalPosition(Vector2(value));
  if (position == value) return;
  position = value;
  Moved();
}

void Object::SetAngles(Vector3 degrees) {
  if (angles == degrees) return;
  angles = degrees;
  Moved();
}

void Object::SetScale(Vector3 value) {
  if (scale == value) return;
  scale = value;
  Moved();
}

const Affine& Object::World() const {
  // Comes before the test, so that a move made in there is still noticed.
  LayoutHooks::Settle();
  if (isPlaced) return world;
  const Affine local = Affine::From(Position(), angles, scale);
  world = parent ? parent->World() * local : local;
  isPlaced = true;
  return world;
}

void Object::SetWorldPosition(Vector3 value) { SetPosition(parent ? parent->ToLocal(value) : value); }

// Multiplied axis by axis; turns between the levels are not taken into account.
Vector3 Object::WorldScale() const { return parent ? parent->WorldScale() * scale : scale; }

// Without its own scale, which may be nothing for a moment.
Vector3 Object::WorldAngles() const {
  const Affine turned = Affine::From(Vector3(0), angles, Vector3(1));
  return AnglesOf(parent ? parent->World() * turned : turned);
}

void Object::SetWorldAngles(Vector3 degrees) {
  const Affine wanted = Affine::From(Vector3(0), degrees, Vector3(1));
  // World is parent times local, so the inverse of the parent leaves the local turn.
  SetAngles(parent ? AnglesOf(parent->World().Inverse() * wanted) : degrees);
}

void Object::LookAt(Vector3 worldPoint) {
  const Vector3 way = worldPoint - WorldPosition();
  const float flat = std::hypot(way.x, way.z);
  if (flat == 0 && way.y == 0) return;
  // Turns the z axis towards the point: a way of (5, 0, 0) gives y 90, and a point straight above
  // gives x -90.
  SetWorldAngles({glm::degrees(std::atan2(-way.y, flat)), glm::degrees(std::atan2(way.x, way.z)), 0});
}

Box& Object::AddBox() {
  if (!box) {
    box = std::make_unique<Box>(*this);
    // The box starts where the object is, so adding it moves nothing.
    box->SetLocalPosition(Vector2(position));
    Moved();
  }
  return *box;
}

// --- Components

Component& Object::AddQuietly(const ComponentClass& componentClass) {
  components.push_back(componentClass.create());
  components.back()->owner = this;
  return *components.back();
}

Ref<Component> Object::AddOf(const ComponentClass& componentClass) {
  const Ref<Component> component = AddQuietly(componentClass);
  ShapeChanged();
  LifeLists::Created(*component);
  // OnCreated may have ended the component, hence the test. Activity comes second because it needs
  // `created`.
  if (component) component->RefreshActivity();
  return component;
}

void Object::Remove(Ref<Component> component) {
  // A component that isn't on this object is ignored.
  const auto place = std::ranges::find(components, component.Get(), &std::unique_ptr<Component>::get);
  if (place == components.end()) return;
  std::unique_ptr<Component> removed = std::move(*place);
  components.erase(place);
  ShapeChanged();
  LifeLists::DestroyLater(std::move(removed));
}

// --- Component

std::string Component::Describe() const { return componentClass->name + " on " + owner->Path(); }

void Component::SetEnabled(bool enable) {
  if (enabled == enable) return;
  enabled = enable;
  RefreshActivity();
}

void Component::RefreshActivity() {
  const bool now = created && enabled && owner->IsActive();
  if (now == active) return;
  // Set before the handler runs, so that a SetEnabled inside it compares with the new state.
  active = now;
  owner->ShapeChanged();
  joinedIn = LifeLists::phase;
  // Queued each time it becomes active until it has started, since StartNew drops those that are
  // inactive at that moment.
  if (now && !started) LifeLists::FirstActive(*this);
  Guarded([&] { now ? OnEnabled() : OnDisabled(); }, [&] { return Describe(); });
}

}  // namespace Engine
