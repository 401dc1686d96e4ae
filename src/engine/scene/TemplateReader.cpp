/*
 * Turns the XML of a template file into elements, their component parts and a list of problems.
 * ReadNode repeats a node and passes each repetition to ReadElement or, for a "Use", to
 * ReadFragment; both come back to ReadNode for the children. Parameters are filled in before an
 * attribute is interpreted. Attributes leave the list once they are understood, so what remains
 * must be a component's member. Broken XML in the file itself throws, while unknown classes,
 * members and fragments are noted and reading goes on.
 */
#include <algorithm>
#include <array>
#include <pugixml.hpp>

#include "engine/base/Log.h"
#include "engine/scene/Template.h"

namespace Engine {
namespace {

using Element = Template::Element;
using Place = Template::Place;

// What {name} stands for in attributes. An inner name hides an outer one.
using Parameters = std::map<std::string, std::string, std::less<>>;

// Attributes by name, in the order in which they are written.
using Attributes = std::vector<std::pair<std::string, std::string>>;

// With x standing for 5, "a{x}b{y}" becomes "a5b{y}": an unknown name stays as written, braces
// included. What is filled in isn't searched again.
std::string Fill(std::string_view text, const Parameters& names) {
  std::string filled;
  while (!text.empty()) {
    const size_t open = text.find('{');
    const size_t close = open == std::string_view::npos ? open : text.find('}', open);
    if (close == std::string_view::npos) break;
    const auto name = names.find(text.substr(open + 1, close - open - 1));
    filled += text.substr(0, open);
    filled += name == names.end() ? text.substr(open, close + 1 - open) : std::string_view(name->second);
    text.remove_prefix(close + 1);
  }
  return filled.append(text);
}

struct Spot {
  std::string_view name;
  Vector2 point;
};
constexpr std::array spots{Spot{"bl", {0, 0}},   Spot{"b", {0.5f, 0}},    Spot{"br", {1, 0}},
                           Spot{"l", {0, 0.5f}}, Spot{"c", {0.5f, 0.5f}}, Spot{"r", {1, 0.5f}},
                           Spot{"tl", {0, 1}},   Spot{"t", {0.5f, 1}},    Spot{"tr", {1, 1}}};

// An area stretched between margins: position and extra size follow from them.
Place Stretched(Vector2 anchorLow, Vector2 anchorHigh, Vector2 pivot, Vector2 low, Vector2 high) {
  // Low and high are measured from the two anchors, and the position is where the pivot lies
  // between them. Low {10, 40}, high {-30, -20} and a pivot in the middle give the size {-40, -60}
  // and the position {-10, 10}. A negative size means smaller than the area between the anchors.
  return {anchorLow, anchorHigh, pivot, low + (high - low) * pivot, high - low};
}

// The short forms of the attribute "box".
std::optional<Place> ReadBox(std::string_view text) {
  text = Trim(text);
  const std::string_view kind = TakePart(text, ' ');
  std::vector<float> n = ReadNumbers(text);
  const size_t given = n.size();
  n.resize(4);
  if (kind == "fill" && (given == 0 || given == 4)) {
    // The margins are left, top, right, bottom: "fill 10 20 30 40" gives low {10, 40} and high
    // {-30, -20}. Right and top are negated because they lead inward from the far anchor.
    return Stretched({0, 0}, {1, 1}, {0.5f, 0.5f}, {n[0], n[3]}, {-n[2], -n[1]});
  }
  if (const auto spot = std::ranges::find(spots, kind, &Spot::name); spot != spots.end()) {
    if (given != 4) return std::nullopt;
    return Place{spot->point, spot->point, spot->point, {n[0], n[1]}, {n[2], n[3]}};
  }
  // An edge form has two margins, the thickness and a shift, which is 0 when left out. Left and
  // right take the top margin before the bottom one. The shift follows the axes, so for top and
  // right a positive one leads out of the parent. "top 10 20 50 -5" gives low {10, -55} and high
  // {-20, -5}: size {-30, 50}, position {-5, -5}.
  if (given != 3 && given != 4) return std::nullopt;
  if (kind == "top") return Stretched({0, 1}, {1, 1}, {0.5f, 1}, {n[0], n[3] - n[2]}, {-n[1], n[3]});
  if (kind == "bottom") return Stretched({0, 0}, {1, 0}, {0.5f, 0}, {n[0], n[3]}, {-n[1], n[3] + n[2]});
  if (kind == "left") return Stretched({0, 0}, {0, 1}, {0, 0.5f}, {n[3], n[1]}, {n[3] + n[2], -n[0]});
  if (kind == "right") return Stretched({1, 0}, {1, 1}, {1, 0.5f}, {n[3] - n[2], n[1]}, {n[3], -n[0]});
  return std::nullopt;
}

}  // namespace

// Turns the text of a file into elements: inserts fragments, repeats rows, fills parameters.
class TemplateReader {
 public:
  explicit TemplateReader(Template& target) : target(target) {}

  void Read(std::string_view xml, const Parameters& given) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
    if (!result) {
      const auto line =
          1 + std::count(xml.begin(), xml.begin() + std::min<size_t>(result.offset, xml.size()), '\n');
      throw std::runtime_error(Format("line {0}: {1}", line, result.description()));
    }
    const pugi::xml_node root = document.document_element();
    const Parameters names = ParametersOf(root, given);
    for (const pugi::xml_node node : root.children()) ReadNode(node, names, target.elements);
  }

 private:
  void Problem(const std::string& text) {
    // Problems inside a fragment also carry the name of the template being parsed, not the
    // fragment's.
    target.problems.push_back(target.name + ": " + text);
    Log::Error("{0}", target.problems.back());
  }

  // The defaults of a file's parameters, overwritten by what the user gives.
  static Parameters ParametersOf(const pugi::xml_node& root, const Parameters& given) {
    Parameters names;
    std::string_view defaults = root.attribute("params").value();
    while (!Trim(defaults).empty()) {
      std::string_view entry = TakePart(defaults, ';');
      const std::string name(Trim(TakePart(entry, '=')));
      names[name] = Trim(entry);
    }
    // Names that the file doesn't declare are added as well.
    for (const auto& [name, value] : given) names[name] = value;
    return names;
  }

  static Attributes AttributesOf(const pugi::xml_node& node, const Parameters& names) {
    Attributes attributes;
    for (const pugi::xml_attribute& attribute : node.attributes()) {
      attributes.emplace_back(attribute.name(), Fill(attribute.value(), names));
    }
    return attributes;
  }

  // A missing attribute and an empty one both give an empty string, so callers can't tell them
  // apart.
  static std::string Take(Attributes& attributes, std::string_view name) {
    const auto found = std::ranges::find(attributes, name, &Attributes::value_type::first);
    if (found == attributes.end()) return {};
    std::string value = std::move(found->second);
    attributes.erase(found);
    return value;
  }

  // A node with count="3" from="1" step="0 -40" is read with {i} as 1, 2 and 3, and the results
  // are moved by 0, -40 and -80 along y. A count of 0 or less makes nothing.
  void ReadNode(const pugi::xml_node& node, const Parameters& names, std::vector<Element>& elements) {
    if (node.type() != pugi::node_element) return;
    Parameters inner = names;
    int32_t count = 1, from = 1;
    Vector3 step(0);
    if (node.attribute("count")) {
      // These are filled with the outer names: a repeated node may use the {i} of a repetition
      // around it here, but not its own.
      ReadAttribute(Fill(node.attribute("count").value(), names), count);
      ReadAttribute(Fill(node.attribute("from").value(), names), from);
      const std::vector<float> numbers = ReadNumbers(Fill(node.attribute("step").value(), names));
      for (size_t i = 0; i < std::min<size_t>(numbers.size(), 3); ++i) step[static_cast<int>(i)] = numbers[i];
    }
    for (int32_t i = 0; i < count; ++i) {
      if (node.attribute("count")) inner["i"] = std::to_string(from + i);
      Attributes attributes = AttributesOf(node, inner);
      // Left in the list, they would be taken for parameters or members further on.
      for (const char* name : {"count", "from", "step"}) Take(attributes, name);
      const size_t before = elements.size();
      if (std::string_view(node.name()) == "Use") {
        ReadFragment(node, std::move(attributes), inner, elements);
      } else {
        elements.push_back(ReadElement(node, std::move(attributes), inner));
      }
      for (size_t made = before; made < elements.size(); ++made)
        Shift(elements[made], step * static_cast<float>(i));
    }
  }

  static void Shift(Element& element, const Vector3& way) {
    // ReadPlace has already added "at" to the position, so a later move has to change both.
    element.at += way;
    if (element.place) element.place->position += Vector2(way);
  }

  // Makes one element from the first element of another file. An attribute that names one of that
  // file's parameters sets it; the others replace those of the fragment's top element. With
  // params="title=Play", title="Quit" changes what {title} stands for, while size="80 30"
  // overrides the size written there.
  void ReadFragment(const pugi::xml_node& node, Attributes attributes, const Parameters& names,
                    std::vector<Element>& elements) {
    const std::string path = Take(attributes, "file");
    // At the limit the file isn't looked for and the use is reported as a missing fragment, which
    // ends one that contains itself.
    const std::optional<AssetFile> file = depth < deepest ? Package::Read(path) : std::nullopt;
    pugi::xml_document document;
    if (!file || !document.load_buffer(file->bytes.data(), file->bytes.size())) {
      return Problem("no fragment \"" + path + "\"");
    }
    const pugi::xml_node root = document.document_element();
    Parameters own = ParametersOf(root, file->parameters);
    std::erase_if(attributes, [&](const auto& attribute) {
      const auto parameter = own.find(attribute.first);
      if (parameter == own.end()) return false;
      parameter->second = attribute.second;
      return true;
    });
    const pugi::xml_node top =
        root.find_child([](const auto& child) { return child.type() == pugi::node_element; });
    if (!top) return Problem("fragment \"" + path + "\" is empty");
    Attributes merged = AttributesOf(top, own);
    for (auto& [name, value] : attributes) {
      Take(merged, name);
      merged.emplace_back(name, std::move(value));
    }
    const size_t before = elements.size();
    ++depth;
    // When the top is itself a "Use", the merged attributes travel on to the element that is made
    // in the end.
    if (std::string_view(top.name()) == "Use") {
      ReadFragment(top, std::move(merged), own, elements);
    } else {
      elements.push_back(ReadElement(top, std::move(merged), own));
    }
    --depth;
    // A nested use may have failed; then back() would give a neighbour, or there would be no
    // element at all.
    if (elements.size() == before) return;
    Element& element = elements.back();
    Element* const slot = FindSlot(element);
    // Children are read with the names of the file that they are written in, not with the
    // fragment's own. Without a slot they follow the fragment's children.
    for (const pugi::xml_node child : node.children())
      ReadNode(child, names, (slot ? slot : &element)->children);
  }

  // The element below that takes the children which a user adds to a fragment; null when none is marked.
  static Element* FindSlot(Element& element) {
    // Searches depth first in written order, so the first mark wins; the element itself isn't
    // tested.
    for (Element& child : element.children) {
      Element* const found = child.isSlot ? &child : FindSlot(child);
      if (found) return found;
    }
    return nullptr;
  }

  // The order matters: attributes with a fixed meaning go first, "at" before the place that adds
  // it, and the main component before the further ones. What is left goes to ReadMember.
  Element ReadElement(const pugi::xml_node& node, Attributes attributes, const Parameters& names) {
    Element element;
    element.name = Take(attributes, "name");
    element.tag = Take(attributes, "tag");
    ReadNumber(attributes, "slot", element.isSlot);
    ReadNumber(attributes, "on", element.on);
    ReadNumber(attributes, "layer", element.layer);
    ReadVector(attributes, "at", element.at);
    ReadAngles(attributes, element);
    ReadScale(attributes, element);
    ReadPlace(attributes, element);
    const std::string_view main = node.name();
    if (main != "Node") PartFor(element, main);
    std::string with = Take(attributes, "with");
    for (std::string_view rest = with; !Trim(rest).empty();)
      PartFor(element, TakePart(rest = Trim(rest), ' '));
    for (auto& [name, value] : attributes) ReadMember(element, main, name, std::move(value));
    for (const pugi::xml_node child : node.children()) ReadNode(child, names, element.children);
    return element;
  }

  template <class T>
  void ReadNumber(Attributes& attributes, const char* name, T& value) {
    const std::string text = Take(attributes, name);
    if (!text.empty() && !ReadAttribute(text, value)) Problem(Format("{0} can't be \"{1}\"", name, text));
  }

  // Answers true when the attribute was there, even if it was reported, and leaves the count of
  // its numbers in "given". Components that aren't written keep their defaults: scale="2 3" gives
  // {2, 3, 1}.
  bool ReadVector(Attributes& attributes, const char* name, Vector3& value) {
    const std::string text = Take(attributes, name);
    if (text.empty()) return false;
    const std::vector<float> numbers = ReadNumbers(text);
    if (numbers.empty() || numbers.size() > 3) Problem(Format("{0} can't be \"{1}\"", name, text));
    for (size_t i = 0; i < std::min<size_t>(numbers.size(), 3); ++i) value[static_cast<int>(i)] = numbers[i];
    given = numbers.size();
    return true;
  }

  void ReadAngles(Attributes& attributes, Element& element) {
    // A single number turns around z: "90" is first read as {90, 0, 0} and then becomes {0, 0,
    // 90}.
    if (ReadVector(attributes, "turn", element.turn) && given == 1) element.turn = {0, 0, element.turn.x};
  }

  void ReadScale(Attributes& attributes, Element& element) {
    if (ReadVector(attributes, "scale", element.scale) && given == 1)
      element.scale = Vector3(element.scale.x);
  }

  void ReadPlace(Attributes& attributes, Element& element) {
    // The box comes first so that the finer attributes below can change parts of it.
    const std::string box = Take(attributes, "box");
    if (!box.empty()) {
      element.place = ReadBox(box);
      if (!element.place) Problem("box can't be \"" + box + "\"");
    }
    const auto numbers = [&](const char* name, size_t count) {
      const std::string text = Take(attributes, name);
      if (text.empty()) return std::vector<float>();
      std::vector<float> found = ReadNumbers(text);
      if (found.size() != count) {
        Problem(Format("{0} can't be \"{1}\"", name, text));
        return std::vector<float>();
      }
      // The first valid attribute creates the place with its defaults, so the lines below may use
      // it whenever numbers came back.
      if (!element.place) element.place.emplace();
      return found;
    };
    if (const auto n = numbers("anchors", 4); !n.empty()) {
      element.place->anchorLow = {n[0], n[1]};
      element.place->anchorHigh = {n[2], n[3]};
    }
    if (const auto n = numbers("pivot", 2); !n.empty()) element.place->pivot = {n[0], n[1]};
    if (const auto n = numbers("offset", 2); !n.empty()) element.place->position = {n[0], n[1]};
    if (const auto n = numbers("size", 2); !n.empty()) element.place->size = {n[0], n[1]};
    if (element.place && element.at != Vector3(0)) element.place->position += Vector2(element.at);
  }

  // Gives the part of a class and adds it at first mention, so an element has at most one of each
  // class. The pointer holds until another part is added; it is null after a problem was noted.
  Template::Part* PartFor(Element& element, std::string_view name) {
    const ComponentClass* const known = Classes::Find(name);
    if (!known || !known->create) {
      Problem(Format("{0}: no component class \"{1}\"", element.name, name));
      return nullptr;
    }
    const auto present = std::ranges::find(element.parts, known, &Template::Part::componentClass);
    if (present != element.parts.end()) return &*present;
    return &element.parts.emplace_back(Template::Part{known, {}});
  }

  // "member" belongs to the main component, "Class.member" to a further one. Either may go on into a record:
  // "look.tint". Classes begin with a capital letter.
  void ReadMember(Element& element, std::string_view main, std::string_view name, std::string value) {
    std::string_view rest = name;
    const bool namesClass = rest[0] >= 'A' && rest[0] <= 'Z' && rest.find('.') != std::string_view::npos;
    const std::string_view owner = namesClass ? TakePart(rest, '.') : main;
    if (owner == "Node") return Problem(Format("{0}: a Node has no \"{1}\"", element.name, name));
    Template::Part* const part = PartFor(element, owner);
    if (!part) return;
    const Member* const member = FindMember(part->componentClass->members, TakePart(rest, '.'));
    const bool hasInner = member && !rest.empty() && member->type->members;
    const Member* const inner = hasInner ? FindMember(member->type->members(), rest) : nullptr;
    // In "look.tint" the text is meant for tint, so tint's type must be readable. An inner name
    // that isn't found leaves null here.
    const Member* const written = rest.empty() ? member : inner;
    if (!written || !written->type->read) {
      return Problem(Format("{0}: {1} has no \"{2}\"", element.name, owner, name));
    }
    // The text is stored as written; whether it fits the member isn't checked here.
    part->values.push_back({member, inner, std::move(value)});
  }

  static constexpr int deepest = 16;  // a fragment that uses itself must end somewhere

  Template& target;
  int depth = 0;
  size_t given = 0;
};

std::shared_ptr<Template> Template::Parse(std::string_view xml, std::string name,
                                          const std::map<std::string, std::string, std::less<>>& parameters) {
  auto made = std::make_shared<Template>();
  // Problems begin with the name, so it must be set before reading. When Read throws, the
  // half-filled template is dropped with it.
  made->name = std::move(name);
  TemplateReader(*made).Read(xml, parameters);
  return made;
}

}  // namespace Engine
