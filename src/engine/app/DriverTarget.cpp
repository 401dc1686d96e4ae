/*
 * Finds the objects that scripts name and the pixel where a tap reaches them. A plain path is
 * first sought among active objects only, which is quick, and then in the whole tree; with a text
 * in quotes, the labels below the matches are compared. TapPixel goes the other way as well: from
 * the object to its pixel, then through the hit tests to see who would get the tap. Nothing is
 * kept between calls, so each one sees the tree as it is at that moment.
 */
#include "engine/app/DriverTarget.h"

#include "engine/app/Driver.h"
#include "engine/physics/Area.h"
#include "engine/render/Camera.h"
#include "engine/render/Device.h"
#include "engine/scene/Scene.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerDispatcher.h"

namespace Engine {
namespace {

// Goes on below a match and past it, so "Panel/Buy" is found even when the first Panel has no Buy.
// The name of from itself isn't compared. For a path of one name rest is empty, and Find then has
// to give the child itself.
void Collect(const Object& from, std::string_view name, std::string_view rest,
             std::vector<Ref<Object>>& found) {
  for (const auto& child : from.ChildList()) {
    if (child->Name() == name) {
      if (const Ref<Object> match = child->Find(rest)) found.push_back(match);
    }
    Collect(*child, name, rest, found);
  }
}

// Most of the tree is switched off, and most often nobody is looking for that.
Ref<Object> FindActive(const Object& from, std::string_view name, std::string_view rest) {
  for (const auto& child : from.ChildList()) {
    // Leaves out the whole branch, which is what makes this quicker than Collect.
    if (!child->IsActive()) continue;
    const Ref<Object> match = child->Name() == name ? child->Find(rest) : nullptr;
    // Find may lead to an object that is switched off further down. The search then goes on, below
    // this child and beside it.
    if (match && match->IsActive()) return match;
    if (const Ref<Object> deeper = FindActive(*child, name, rest)) return deeper;
  }
  return nullptr;
}

Ref<Object> FindActive(std::string_view path) {
  // TakePart cuts the first name off path, so path is the rest from here on.
  const std::string_view name = TakePart(path, '/');
  for (const auto& scene : Scene::All()) {
    if (const Ref<Object> found = FindActive(scene->Top(), name, path)) return found;
  }
  return nullptr;
}

// Falls back to an inactive object instead of null. That lets Wanted tell "switched off" from
// "there is no", and lets Switch find what it is to show.
Ref<Object> ActiveFirst(const std::vector<Ref<Object>>& found) {
  for (const Ref<Object>& object : found) {
    if (object->IsActive()) return object;
  }
  return found.empty() ? nullptr : found.front();
}

std::vector<Ref<Object>> FindPath(std::string_view path) {
  std::vector<Ref<Object>> found;
  const std::string_view name = TakePart(path, '/');
  for (const auto& scene : Scene::All()) Collect(scene->Top(), name, path, found);
  return found;
}

std::vector<Ref<Object>> WithText(const std::vector<Ref<Object>>& roots, std::string_view text) {
  std::vector<Ref<Object>> found;
  for (const Ref<Object>& root : roots) {
    for (const Ref<Label>& label : root->GetAllBelow<Label>()) {
      // The text must be equal to the last blank. The result is the label's owner, not the root it
      // was found under. Roots inside one another may give it twice, which does no harm as
      // ActiveFirst picks one.
      if (label->Text() == text) found.emplace_back(label->Owner());
    }
  }
  return found;
}

Vector2 MiddleOf(const Object& object) {
  // What has a box is placed by its canvas and needs no camera. Anything else is seen through the
  // main camera, at the middle of its area if it has one: from (2, 0) to (6, 2) that is (4, 1).
  if (const Box* const box = object.GetBox()) return Canvas::ToPixel(object, box->Local().Middle());
  const Ref<Camera> camera = Camera::Main();
  if (!camera) throw StepFailed("no camera shows " + object.Path());
  const Ref<Area> area = object.GetBelow<Area>(false);
  return Vector2(camera->ToPixel(area ? (area->Low() + area->High()) * 0.5f : object.WorldPosition()));
}

// Either way round will do: the hit may be on an icon inside the wanted button, or on a button
// around the wanted label.
bool AreRelated(const Object& one, const Object& other) { return one.IsBelow(other) || other.IsBelow(one); }

}  // namespace

Ref<Object> FindTarget(std::string_view path) {
  path = Trim(path);
  const size_t quote = path.find('"');
  if (quote == std::string_view::npos) {
    const Ref<Object> active = FindActive(path);
    return active ? active : ActiveFirst(FindPath(path));
  }
  // From the first quote to the last, so the text may hold quotes itself. In Shop/Items "Buy" they
  // stand at 11 and 15, which leaves 3 letters from 12. Without a closing quote the count wraps
  // round to npos, and the text runs to the end.
  const std::string_view text = path.substr(quote + 1, path.rfind('"') - quote - 1);
  path = Trim(path.substr(0, quote));
  std::vector<Ref<Object>> roots;
  if (!path.empty()) {
    // All matches are kept, active or not, since the text may be below any of them.
    roots = FindPath(path);
  } else {
    for (const auto& scene : Scene::All()) {
      for (const Ref<Object>& root : scene->Roots()) roots.push_back(root);
    }
  }
  return ActiveFirst(WithText(roots, text));
}

bool IsThere(std::string_view path) {
  path = Trim(path);
  // The quick search is enough here, as an inactive match would count as not there anyway. Until
  // and Gone use this as their condition.
  if (path.find('"') == std::string_view::npos) return FindActive(path).Alive();
  const Ref<Object> object = FindTarget(path);
  return object && object->IsActive();
}

std::string ShownText(const Object& object) {
  const Ref<Label> label = object.GetBelow<Label>();
  // An object without a label gives the same as one with an empty text.
  return label ? label->Text() : "";
}

Vector2 TapPixel(const Object& object) {
  const Vector2 pixel = MiddleOf(object);
  if (!Rectangle{Vector2(0), Device::Size()}.Contains(pixel)) throw StepFailed("it lies outside the screen");
  if (PointerDispatcher::IsStray(pixel)) throw StepFailed("it came up too soon after the last tap there");
  // The UI is asked before the areas, as for a real press, and the first hit is the one that gets
  // it. Areas matter only where there is no UI hit at all.
  const std::vector<Ref<Object>> hits = PointerDispatcher::HitAll(pixel);
  if (!hits.empty()) {
    if (!AreRelated(*hits.front(), object)) throw StepFailed(hits.front()->Path() + " would get the tap");
    return pixel;
  }
  if (object.GetBox()) throw StepFailed("nothing takes a tap there");
  // There is a main camera here: the object has no box, and MiddleOf would have thrown without
  // one.
  const std::vector<Ref<Area>> areas = Areas::At(Vector2(Camera::Main()->FromPixel(Vector3(pixel, 0))));
  if (areas.empty()) throw StepFailed("no area takes a tap there");
  if (!AreRelated(areas.front()->Owner(), object)) {
    throw StepFailed(areas.front()->Owner().Path() + " would get the tap");
  }
  return pixel;
}

static void Describe(const Object& object, int depth, std::string& text) {
  // Two blanks for each level, so depth 2 starts with four. Parents come before their children, in
  // the order of ChildList.
  text.append(static_cast<size_t>(depth) * 2, ' ').append(object.Name());
  if (!object.IsSwitchedOn()) text += " (off)";
  for (const auto& component : object.Components()) text += " [" + component->Class().name + "]";
  if (const Ref<Label> label = object.Get<Label>()) text += " \"" + label->Text() + "\"";
  text += '\n';
  for (const auto& child : object.ChildList()) Describe(*child, depth + 1, text);
}

std::string DescribeTree(const Object& object) {
  std::string text;
  Describe(object, 0, text);
  return text;
}

}  // namespace Engine
