/*
 * Draws the parts of a person's body from pieces of one shared sheet, guided by traits in
 * people.xml and the bones of a rig. The constructor indexes people by name and checks their
 * likeness first, because Trait follows those links with no guard against circles. Parts asks
 * Trait for colours, lets Shapes choose and join the pieces, and recolours them bone by bone.
 * Portrait sets the same parts at their joints for a still picture.
 */
#include "builder/pictures/People.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "builder/pictures/Xml.h"
#include "engine/base/TextFormat.h"

namespace Builder {

using Engine::Format;
using pugi::xml_node;

namespace {

const std::string parts = "figure/parts#";

// A trait such as "bob #222222" names a piece and then a colour. A single word serves as both,
// since a search without a hit leaves the whole text.
std::string FirstWord(const std::string& text) { return text.substr(0, text.find(' ')); }
std::string LastWord(const std::string& text) { return text.substr(text.rfind(' ') + 1); }

// Scales each channel by `light`, which has to lie between 0 and 1 so that no channel runs into
// its neighbour's bits. #4f9fd8 at 0.5 becomes #28506c: 79, 159 and 216 turn into 40, 80 and 108.
std::string Darker(const std::string& colour, double light) {
  if (colour.size() != 7 || colour[0] != '#' || !std::all_of(colour.begin() + 1, colour.end(), isxdigit))
    throw BuildError("\"" + colour + "\" is not a colour like #4f9fd8");
  int value = std::stoi(colour.substr(1), nullptr, 16), result = 0;
  for (int shift = 16; shift >= 0; shift -= 8) {
    result |= int(std::lround((value >> shift & 255) * light)) << shift;
  }
  char text[8];
  std::snprintf(text, sizeof text, "#%06x", result);
  return text;
}

// An icon in the place of a head, its chin on the neck.
Drawing AnimalHead(const Drawing& icon) {
  // Suits a square box that starts at 0 0, as neither height nor origin is looked at. A box 100
  // wide is scaled by 0.69 and reaches from -35 to 34 across and from -65 to 4 down.
  const std::string place = Format("<g transform=\"translate(-35 -65) scale({0})\">", 69 / icon.box.width);
  return {place + icon.shapes + "</g>", {-35, -65, 69, 69}};
}

}  // namespace

People::People(Job& job, Sheets& sheets) : job(job), sheets(sheets) {
  LoadXml(job, people, "pictures/figure/people.xml");
  for (xml_node person : people.document_element().children("Person")) {
    byName[person.attribute("name").value()] = person;
  }
  for (const auto& [name, person] : byName) CheckLikeness(name);
}

// Whoever is like somebody must come to an end with somebody who is like nobody else.
void People::CheckLikeness(const std::string& person) const {
  std::string other = person;
  for (size_t steps = 0; !other.empty(); ++steps) {
    const auto found = byName.find(other);
    if (found == byName.end()) throw BuildError("nobody is called " + other);
    // A chain without a circle visits nobody twice, so one with more steps than there are people
    // must have come back to somebody.
    if (steps > byName.size()) throw BuildError(person + " is like others who are like each other");
    other = found->second.attribute("like").value();
  }
}

xml_node People::Rig(const std::string& name) {
  const auto [rig, isNew] = rigs.try_emplace(name);
  // Each rig is read once. Nodes handed out stay valid when others are loaded, as a map does not
  // move its entries.
  if (isNew) LoadXml(job, rig->second, "pictures/figure/" + name + ".xml");
  return rig->second.document_element();
}

std::vector<std::string> People::Figures() const {
  std::vector<std::string> names;
  for (const auto& [name, person] : byName) {
    // Not asked through Trait, so being like somebody without a figure does not take one's own
    // away.
    if (person.attribute("figure").as_bool(true)) names.push_back(name);
  }
  return names;
}

double People::Factor(const std::string& person, const std::string& trait) const {
  const std::string factor = Trait(person, trait);
  return factor.empty() ? 1 : NumberIn(factor, trait + " of " + person);
}

// The person's own attribute comes first, even an empty one, then that of whoever they are like.
// At the end of the chain the first Person in the file supplies what is still lacking.
std::string People::Trait(const std::string& person, const std::string& name) const {
  const auto found = byName.find(person);
  if (found == byName.end()) throw BuildError("nobody is called " + person);
  const xml_node anybody = people.document_element().child("Person");
  if (const auto own = found->second.attribute(name.c_str())) return own.value();
  if (const auto like = found->second.attribute("like")) return Trait(like.value(), name);
  return anybody.attribute(name.c_str()).value();
}

// `pieces` may hold places like {hair}; a piece ending in "?" is drawn where there is one.
std::string People::Shapes(const std::string& person, const std::string& pieces) {
  std::string filled;
  for (size_t at = 0; at < pieces.size();) {
    const size_t open = std::min(pieces.find('{', at), pieces.size());
    filled += pieces.substr(at, open - at);
    if (open == pieces.size()) break;
    const size_t close = pieces.find('}', open);
    if (close == std::string::npos) throw BuildError("a } is missing in " + pieces);
    const std::string name = pieces.substr(open + 1, close - open - 1);
    const std::string trait = Trait(person, name);
    // These two may list several pieces; of other traits only the first word names a piece, as a
    // colour may follow it.
    filled += name == "wear" || name == "behind" ? trait : FirstWord(trait);
    at = close + 1;
  }
  std::string shapes;
  std::istringstream words(filled);
  for (std::string piece; words >> piece;) {
    const bool isOptional = piece.ends_with('?');
    if (isOptional) piece.pop_back();
    // Has is asked first because Find throws when the sheet lacks the piece.
    if (!isOptional || sheets.Has(parts + piece)) shapes += sheets.Find(parts + piece).shapes;
  }
  return shapes;
}

std::vector<BodyPart> People::Parts(const std::string& person) {
  // The colours in which pieces are drawn, each with what replaces it. An empty trait matters only
  // where its colour occurs, since Darker then throws.
  const std::map<std::string, std::string> colours = {
      {"#f6c49b", Trait(person, "skin")},          {"#6b4430", LastWord(Trait(person, "hair"))},
      {"#4f9fd8", LastWord(Trait(person, "top"))}, {"#ffffff", Trait(person, "trim")},
      {"#46557a", LastWord(Trait(person, "hip"))}, {"#3d2f33", Trait(person, "shoe")},
      {"#6ab0e0", LastWord(Trait(person, "hat"))},
  };
  const std::string head = Trait(person, "head");
  std::vector<BodyPart> result;
  for (const xml_node bone : Rig(RigOf(person)).children("Bone")) {
    const std::string name = bone.attribute("name").value();
    if (!head.empty() && name == "head") result.push_back({name, "", AnimalHead(sheets.Find(head))});
    // The animal's head stands for the whole head, so bones that hang directly on it are dropped
    // too.
    if (!head.empty() && (name == "head" || bone.attribute("parent").value() == std::string("head")))
      continue;

    const double light = bone.attribute("light").as_double(1);
    const auto add = [&](const xml_node& picture, const char* pictureName) {
      const std::string shapes = Shapes(person, picture.attribute("draw").value());
      if (shapes.empty()) return;
      const Drawing drawing = Drawing{shapes, {}}.Recoloured([&](const std::string& colour) {
        const auto found = colours.find(colour);
        return Darker(found == colours.end() ? colour : found->second, light);
      });
      result.push_back({name, pictureName, drawing});
    };
    add(bone, "");
    for (const xml_node other : bone.children("Other")) add(other, other.attribute("name").value());
  }
  return result;
}

Drawing People::Portrait(const std::string& person) {
  std::map<std::string, std::pair<double, double>> joints;
  for (const xml_node bone : Rig(RigOf(person)).children("Bone")) {
    double x = 0, y = 0;
    std::istringstream(bone.attribute("at").value()) >> x >> y;
    // A parent has to stand before its children in the rig: a bone not yet seen counts as lying at
    // 0 0, which is also how the root gets its place.
    const auto parent = joints[bone.attribute("parent").value()];
    joints[bone.attribute("name").value()] = {parent.first + x, parent.second + y};
  }
  std::string shapes;
  for (const BodyPart& part : Parts(person)) {
    // Named pictures belong to poses and would lie over the one shown at rest.
    if (!part.picture.empty()) continue;
    const auto [x, y] = joints[part.bone];
    shapes += Format("<g transform=\"translate({0} {1})\">{2}</g>", x, y, part.drawing.shapes);
  }
  return {shapes, {-46, -162, 92, 92}};
}

}  // namespace Builder
