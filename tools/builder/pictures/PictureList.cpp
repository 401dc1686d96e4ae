/*
 * Turns an XML list into pictures that are ready to be drawn, each with its names, scale and
 * flags. Reader walks down the groups, collecting looks on the way, and fetches drawings from
 * Sheets, from People or from its own Caption. Names works out what each result is called, and
 * InLook recolours it. Everything ends in Add, which applies the settings that Setting finds on
 * the element or on the groups around it.
 */
#include "builder/pictures/PictureList.h"

#include <algorithm>
#include <optional>
#include <set>
#include <sstream>

#include "builder/pictures/People.h"
#include "builder/pictures/Xml.h"
#include "engine/base/TextFormat.h"

namespace Builder {

using Engine::Format;
using pugi::xml_node;

namespace {

void Replace(std::string& text, std::string_view what, std::string_view by) {
  // Goes on behind the inserted text, so the loop ends even when `by` contains `what`.
  for (size_t at = text.find(what); at != std::string::npos; at = text.find(what, at + by.size())) {
    text.replace(at, what.size(), by);
  }
}

// What a group says holds for all that it contains.
std::string Setting(xml_node node, const char* name) {
  while (node && !node.attribute(name)) node = node.parent();
  // An attribute that is there but empty ends the climb as well, so tile="" on a picture takes its
  // group's tile away. Without a hit the node is null, and pugixml gives an empty text.
  return node.attribute(name).value();
}

// A rounded tile with the picture on it, as large as `share` of the tile.
Drawing OnTile(const Drawing& picture, const std::string& colour, const std::string& rim, double share) {
  // The longer side gets `share` of the tile, and the centres coincide. A box of 200 by 100 at 0 0
  // with share 0.7 gives scale 0.35, x 15 and y 32.5.
  const double scale = 100 * share / std::max(picture.box.width, picture.box.height);
  const double x = 50 - (picture.box.x + picture.box.width / 2) * scale;
  const double y = 50 - (picture.box.y + picture.box.height / 2) * scale;
  std::string shapes = "<clipPath id=\"tile\"><rect width=\"100\" height=\"100\" rx=\"22\"/></clipPath>";
  shapes += Format("<rect width=\"100\" height=\"100\" rx=\"22\" fill=\"{0}\"/>", rim.empty() ? colour : rim);
  if (!rim.empty()) {
    shapes += Format("<rect x=\"7\" y=\"7\" width=\"86\" height=\"86\" rx=\"16\" fill=\"{0}\"/>", colour);
  }
  // Only the tile's outer edge clips, so a large picture may cover the rim.
  shapes +=
      Format("<g clip-path=\"url(#tile)\"><g transform=\"translate({0} {1}) scale({2})\">", x, y, scale);
  return {shapes + picture.shapes + "</g></g>", {0, 0, 100, 100}};
}

// Serves for one list, as Read moves the result out. `sheets` is declared before `people`, which
// is given a reference to it.
class Reader {
 public:
  explicit Reader(Job& job) : job(job), sheets(job) {}

  PictureList Read(const std::string& file) {
    pugi::xml_document document;
    LoadXml(job, document, file);
    const xml_node root = document.document_element();
    list.isAtlas = root.name() == std::string("Atlas");
    list.path = root.attribute("path").value();
    ReadGroup(root, {});
    return std::move(list);
  }

 private:
  // `looks` is a copy, so a group's looks add to the inherited ones and end with the group. They
  // are gathered before anything else is read and so hold for pictures that stand above them too.
  void ReadGroup(const xml_node& group, std::vector<xml_node> looks) {
    for (xml_node look : group.children("Look")) looks.push_back(look);
    for (xml_node node : group) {
      const std::string kind = node.name();
      if (kind == "Group") {
        ReadGroup(node, looks);
      } else if (kind == "Include") {
        pugi::xml_document part;
        LoadXml(job, part, Format("pictures/{0}.xml", node.attribute("from").value()));
        // Copied below the Include element so that Setting can climb from them to the groups
        // around it. Attributes of the part's own root are not taken over.
        for (xml_node child : part.document_element()) node.append_copy(child);
        ReadGroup(node, looks);
      } else if (kind == "Picture") {
        for (const std::string& pattern : Words(node.attribute("from").value())) {
          for (const std::string& from : sheets.Names(pattern)) ReadPicture(node, from, looks);
        }
      } else if (kind == "Portrait") {
        const std::string name = node.attribute("of").value();
        // Made for the first portrait only, since the constructor reads and checks all people.
        if (!people) people.emplace(job, sheets);
        Add(node, Names(node, name, {}), name, people->Portrait(name));
      } else if (kind == "Caption") {
        Add(node, Names(node, "", {}), "", Caption(node));
      } else if (kind != "Look" && node.type() == pugi::node_element) {
        throw BuildError("unknown element " + kind);
      }
    }
  }

  // Outlined letters, alone or in the middle of a picture.
  Drawing Caption(xml_node node) {
    const double size = node.attribute("fontSize").as_double(32);
    std::string style = Format("font-size=\"{0}\" font-family=\"{1}, Noto Sans Thai\" font-weight=\"bold\"",
                               size, node.attribute("font").as_string("Noto Sans CJK SC"));
    style += Format(" fill=\"{0}\"", node.attribute("color").as_string("#ffffff"));
    if (const std::string outline = node.attribute("outline").value(); !outline.empty()) {
      // The stroke is painted first and the letters cover its inner half: at size 32 it is 6.72
      // wide and shows 3.36 around them.
      style += Format(" stroke=\"{0}\" stroke-width=\"{1}\" stroke-linejoin=\"round\" paint-order=\"stroke\"",
                      outline, size * 0.21);
    }
    std::string shapes;
    std::istringstream lines(node.attribute("text").value());
    double y = 0;
    for (std::string text; std::getline(lines, text, '|'); y += size * 1.35) {
      // Fitting tells the width of the line, which is then centred on x 0. Each further line sits
      // 1.35 font sizes lower.
      const Drawing line = Drawing{Format("<text {0}>{1}</text>", style, text), {}}.Fitted();
      shapes += line.Placed(1, 1, -line.box.x - line.box.width / 2, y).shapes;
    }
    const Drawing letters = Drawing{shapes, {}}.Fitted();
    if (!node.attribute("on")) return letters;
    Drawing ground = sheets.Find(node.attribute("on").value());
    const Box &below = ground.box, &above = letters.box;
    const double moveX = below.x + (below.width - above.width) / 2 - above.x;
    const double moveY =
        below.y + (below.height - above.height) / 2 - above.y + node.attribute("lower").as_double();
    // Only the shapes are added. The ground keeps its box, so letters that stick out do not
    // enlarge the picture.
    ground.shapes += letters.Placed(1, 1, moveX, moveY).shapes;
    return ground;
  }

  void ReadPicture(xml_node node, const std::string& from, const std::vector<xml_node>& looks) {
    const Drawing drawing = sheets.Find(from);
    // The unchanged drawing is listed only where no look holds; otherwise each look gives a
    // picture of its own.
    if (looks.empty()) Add(node, Names(node, from, {}), from, drawing);
    for (xml_node look : looks) Add(node, Names(node, from, look), from, InLook(drawing, node, look));
  }

  static std::vector<std::string> Names(xml_node node, const std::string& from, xml_node look) {
    const bool isPortrait = node.name() == std::string("Portrait");
    std::vector<std::string> names =
        Words(node.attribute("as").as_string(isPortrait ? "portrait_{name}" : "{name}"));
    // Keeps what follows the last slash or hash: "scene/street#car" gives "car".
    const std::string ownName = from.substr(from.find_last_of("/#", from.find('+')) + 1);
    for (std::string& name : names) Replace(name, "{name}", ownName);
    return look ? NamesInLook(names, node.attribute("kind").value(), look) : names;
  }

  static std::vector<std::string> NamesInLook(const std::vector<std::string>& names, const std::string& kind,
                                              xml_node look) {
    // The set sorts the names and drops repeated ones. For the name star, the patterns "{name}_on
    // {kind}_{name}" give star_on and, with the kind gold, gold_star too; without a kind the
    // second pattern is passed over.
    std::set<std::string> result;
    for (const std::string& pattern : Words(look.attribute("as").value())) {
      if (kind.empty() && pattern.find("{kind}") != std::string::npos) continue;
      for (const std::string& name : names) {
        std::string filled = pattern;
        Replace(filled, "{name}", name);
        Replace(filled, "{kind}", kind);
        result.insert(filled);
      }
    }
    return {result.begin(), result.end()};
  }

  // The picture names its own key colours, the look says what becomes of them.
  static Drawing InLook(const Drawing& drawing, xml_node node, xml_node look) {
    std::map<std::string, std::string> colours;
    for (const char* key : {"body", "shade", "trim"}) {
      for (const std::string& old : Words(node.attribute(key).value())) {
        // A colour for which the look has no answer stays as it is. If it is listed under two
        // keys, the later key decides.
        colours[old] = look.attribute(key).as_string(old.c_str());
      }
    }
    return drawing.Recoloured([&](const std::string& colour) {
      const auto found = colours.find(colour);
      return found == colours.end() ? colour : found->second;
    });
  }

  // The order of steps matters. The tile comes first, so that `size` measures the tile and not the
  // picture on it. What stands on its foot is fitted before it is measured, so that empty space in
  // a view box does not count. Its origin moves to the middle of the lower edge last, once scaling
  // and mirroring have settled the box.
  void Add(xml_node node, std::vector<std::string> names, const std::string& from, Drawing drawing) {
    Picture picture;
    picture.names = std::move(names);
    picture.isCut = Setting(node, "edge") == "cut";
    const std::string detail = Setting(node, "detail");
    if (!detail.empty()) picture.detail = NumberIn(detail, "detail");
    const std::string tile = Setting(node, "bare").empty() ? Setting(node, "tile") : "";
    if (!tile.empty()) {
      drawing = OnTile(drawing, tile, Setting(node, "rim"), node.name() == std::string("Portrait") ? 1 : 0.7);
    } else if (node.name() == std::string("Picture")) {
      picture.isPiece = from.find('#') != std::string::npos;
      picture.border = node.attribute("border").as_string(sheets.Border(from).c_str());
    }
    const bool standsOnFoot = !Setting(node, "foot").empty();
    if (standsOnFoot) drawing = drawing.Fitted();
    const std::string size = Setting(node, "size");
    // The longer side becomes `size`: a box of 50 by 100 with size 64 is scaled by 0.64 to 32 by
    // 64.
    const double scale =
        size.empty() ? 1 : NumberIn(size, "size") / std::max(drawing.box.width, drawing.box.height);
    drawing = drawing.Placed(node.attribute("mirror") ? -scale : scale, scale);
    if (standsOnFoot) {
      const Box& box = drawing.box;
      drawing = drawing.Placed(1, 1, -box.x - box.width / 2, -box.y - box.height);
      picture.isPiece = true;
    }
    picture.drawing = std::move(drawing);
    list.pictures.push_back(std::move(picture));
  }

  Job& job;
  Sheets sheets;
  std::optional<People> people;
  PictureList list;
};

}  // namespace

PictureList ReadPictureList(Job& job, const std::string& file) { return Reader(job).Read(file); }

}  // namespace Builder
