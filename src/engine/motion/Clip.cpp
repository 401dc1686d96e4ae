/*
 * Reads clips from XML: each Clip element below the root becomes a timeline with its Track
 * children, whose keys come from a single attribute. An unknown ease, a key without a time or a
 * track without keys throws, so ClipPlayer can rely on a first key in each parsed track.
 */
#include "engine/motion/Clip.h"

#include <algorithm>
#include <pugixml.hpp>
#include <stdexcept>

#include "engine/base/AttributeValue.h"
#include "engine/base/TextFormat.h"

namespace Engine {
namespace {

// Colours and numbers can be blended.
std::vector<float> Numbers(std::string_view text) {
  if (const std::optional<Color> color = Color::Parse(text)) return {color->r, color->g, color->b, color->a};
  return ReadNumbers(text);
}

Clip::Track ReadTrack(const pugi::xml_node& node) {
  Clip::Track track{node.attribute("path").value(), node.attribute("member").value()};
  if (const pugi::xml_attribute ease = node.attribute("ease");
      ease && !ReadAttribute(ease.value(), track.ease)) {
    throw std::runtime_error(Format("there is no ease \"{0}\"", ease.value()));
  }
  // Semicolons part the keys, and a time comes first in each: "0 1; 0.5 3" gives 1 at time 0 and 3
  // at time 0.5. A semicolon at the end adds no key.
  for (std::string_view rest = node.attribute("keys").value(); !Trim(rest).empty();) {
    std::string_view entry = Trim(TakePart(rest, ';'));
    Clip::Key key;
    if (!ReadAttribute(TakePart(entry, ' '), key.time))
      throw std::runtime_error("a key begins with its time");
    key.text = Trim(entry);
    key.values = Numbers(entry);
    // Keys stay in the order written. It has to be that of their times, because ClipPlayer
    // searches them by halves.
    track.keys.push_back(std::move(key));
  }
  if (track.keys.empty()) throw std::runtime_error("a track without keys");
  return track;
}

Clip ReadClip(const pugi::xml_node& node) {
  Clip clip;
  clip.Read(node);
  for (const pugi::xml_node track : node.children("Track")) clip.tracks.push_back(ReadTrack(track));
  return clip;
}

}  // namespace

const Clip* ClipSet::Find(std::string_view name) const {
  const auto found = std::ranges::find(clips, name, &Clip::name);
  return found == clips.end() ? nullptr : &*found;
}

std::shared_ptr<ClipSet> ClipSet::Parse(std::string_view xml) {
  pugi::xml_document document;
  const pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
  if (!result) throw std::runtime_error(result.description());
  auto set = std::make_shared<ClipSet>();
  for (const pugi::xml_node node : document.document_element().children("Clip"))
    set->clips.push_back(ReadClip(node));
  return set;
}

}  // namespace Engine
