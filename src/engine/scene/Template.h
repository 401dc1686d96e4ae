#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/scene/Object.h"

namespace Engine {

// A file from which objects are made: a screen, a figure, a scene. Parsed once; every copy is then built from
// the parsed form, which can also be asked without making anything.
class Template {
 public:
  // How an element lies in its parent's rectangle, as Box means it.
  struct Place {
    Vector2 anchorLow{0.5f, 0.5f}, anchorHigh{0.5f, 0.5f}, pivot{0.5f, 0.5f}, position{0, 0}, size{100, 100};
  };
  struct Part {
    const ComponentClass* componentClass;
    struct Value {
      const Member* member;
      const Member* inner;  // a member of that record, as in look.tint; null when the whole member is meant
      std::string text;
    };
    std::vector<Value> values;
  };
  struct Element {
    std::string name, tag;
    bool on = true;
    bool isSlot = false;  // takes the children that a user adds to this fragment
    int layer = 0;
    Vector3 at{0, 0, 0}, turn{0, 0, 0}, scale{1, 1, 1};
    std::optional<Place> place;
    std::vector<Part> parts;  // the main component first
    std::vector<Element> children;

    // An element below this one by its path; null when there is none.
    const Element* Find(std::string_view path) const;
  };

  // The first one is what Make builds; a scene has several.
  const std::vector<Element>& Elements() const { return elements; }

  // What an author has to mend: unknown classes, members and files. Also written to the log while loading.
  const std::vector<std::string>& Problems() const { return problems; }

  // A copy under a parent, or as a root of the current scene. None when the file holds no element.
  Ref<Object> Make(Ref<Object> parent = {}) const;
  // Copies of all elements of the file.
  std::vector<Ref<Object>> MakeAll(Ref<Object> parent = {}) const;

  static std::shared_ptr<Template> Parse(
      std::string_view xml, std::string name,
      const std::map<std::string, std::string, std::less<>>& parameters = {});

 private:
  friend class TemplateReader;
  std::string name;
  std::vector<Element> elements;
  std::vector<std::string> problems;
};

template <>
struct AssetKind<Template> {
  static bool Accepts(std::string_view ending) { return ending == "xml" || ending == "prefab"; }
  static std::shared_ptr<Template> Read(const AssetFile& file) {
    return Template::Parse(file.bytes, file.path, file.parameters);
  }
};

// A copy of an object with all below it, under a parent or as a root. It takes over what the field lists of
// its components name; subscribed handlers are not copied. Its name gets "#1", "#2" and so on when the parent
// has such a child already.
Ref<Object> CopyObject(const Object& original, Ref<Object> parent = {});

}  // namespace Engine
