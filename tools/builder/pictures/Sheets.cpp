/*
 * Finds vector drawings by name and keeps what it has read, so that a sheet is parsed once however
 * many pieces are asked for. Find answers from its store or calls Look, which takes the name apart
 * and gets the sheet from Open. Look calls Find again for both halves of "a+b".
 */
#include "builder/pictures/Sheets.h"

#include <sstream>

#include "builder/pictures/Xml.h"

namespace Builder {

namespace {

std::string Text(const pugi::xml_node& node) {
  std::ostringstream text;
  node.print(text, "", pugi::format_raw);
  return text.str();
}

}  // namespace

const Sheets::Sheet& Sheets::Open(const std::string& file) {
  const auto [found, isNew] = sheets.try_emplace(file);
  Sheet& sheet = found->second;
  if (!isNew) return sheet;

  pugi::xml_document document;
  LoadXml(job, document, "pictures/" + file + ".svg");
  const pugi::xml_node svg = document.child("svg");
  // The four numbers have to be parted by blanks, as reading stops at a comma.
  std::istringstream(svg.attribute("viewBox").value()) >> sheet.box.x >> sheet.box.y >> sheet.box.width >>
      sheet.box.height;
  sheet.border = svg.attribute("data-slice").value();
  for (const pugi::xml_node& node : svg) sheet.all += Text(node);

  std::string gradients;
  for (const pugi::xpath_node& node : svg.select_nodes("//linearGradient|//radialGradient")) {
    gradients += Text(node.node());
  }
  for (const pugi::xpath_node& node : svg.select_nodes("defs/g[@id]")) {
    const std::string text = Text(node.node());
    // A piece is drawn without its sheet, so one that refers to something by url(#...) carries all
    // the sheet's gradients along.
    sheet.pieces[node.node().attribute("id").value()] =
        text.find("url(#") == std::string::npos ? text : gradients + text;
  }
  return sheet;
}

Drawing Sheets::Find(const std::string& name) {
  const auto known = found.find(name);
  // The right side of the assignment is evaluated first, so a Look that throws leaves no empty
  // entry behind.
  return known != found.end() ? known->second : found[name] = Look(name);
}

Drawing Sheets::Look(const std::string& name) {
  const size_t hash = name.find('#');
  if (const size_t plus = name.find('+'); plus != std::string::npos) {
    const Drawing below = Find(name.substr(0, plus)), above = Find(name.substr(plus + 1));
    const Drawing both{below.shapes + above.shapes, below.box};
    // Whole files keep the lower one's view box; as soon as a piece takes part, the box is fitted
    // to both.
    return hash == std::string::npos ? both : both.Fitted();
  }
  const Sheet& sheet = Open(name.substr(0, hash));
  if (hash == std::string::npos) return {sheet.all, sheet.box};
  const auto piece = sheet.pieces.find(name.substr(hash + 1));
  if (piece == sheet.pieces.end()) throw BuildError("no picture " + name);
  return Drawing{piece->second, {}}.Fitted();
}

bool Sheets::Has(const std::string& piece) {
  const size_t hash = piece.find('#');
  // Needs a name with a hash in it; the part before it is the file, the rest the id.
  return Open(piece.substr(0, hash)).pieces.contains(piece.substr(hash + 1));
}

std::string Sheets::Border(const std::string& name) {
  // For "a+b" the margins are those of a, whose box the result keeps as well.
  return name.find('#') == std::string::npos ? Open(name.substr(0, name.find('+'))).border : "";
}

std::vector<std::string> Sheets::Names(const std::string& pattern) {
  // A name without a star is passed on unchecked; Find complains if a sheet lacks the piece.
  if (!pattern.ends_with('*')) return {pattern};
  const std::string start = pattern.substr(0, pattern.size() - 1);
  std::vector<std::string> names;
  if (const size_t hash = start.find('#'); hash != std::string::npos) {
    for (const auto& [id, text] : Open(start.substr(0, hash)).pieces) {
      if (id.starts_with(start.substr(hash + 1))) names.push_back(start.substr(0, hash + 1) + id);
    }
    return names;
  }
  constexpr std::string_view folder = "pictures/", ending = ".svg";
  for (const std::string& file : job.Files(std::string(folder) + start, ending)) {
    // "pictures/icons/star.svg" has 23 characters; without the 9 in front and the 4 at the end
    // "icons/star" is left.
    names.push_back(file.substr(folder.size(), file.size() - folder.size() - ending.size()));
  }
  return names;
}

}  // namespace Builder
