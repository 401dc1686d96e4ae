#include "engine/motion/Clip.h"

#include <algorithm>
#include <pugixml.hpp>
#include <stdexcept>

#include "engine/base/AttributeValue.h"
#include "engine/base/TextFormat.h"

namespace Engine {
namespace {

template <class T>
void Read(const pugi::xml_node& node, const char* name, T& value) {
  const pugi::xml_attribute attribute = node.attribute(name);
  if (attribute && !ReadAttribute(attribute.value(), value)) {
    throw std::runtime_error(Format("clip {0} can't be \"{1}\"", name, attribute.value()));
  }
}

// Colours and numbers can be blended.
std::vector<float> Numbers(std::string_view text) {
  if (const std::optional<Color> color = Color::Parse(text)) return {color->r, color->g, color->b, color->a};
  std::vector<float> numbers;
  for (text = Trim(text); !text.empty(); text = Trim(text)) {
    float number = 0;
    if (!ReadAttribute(TakePart(text, ' '), number)) return {};
    numbers.push_back(number);
  }
  return numbers;
}

Clip::Track ReadTrack(const pugi::xml_node& node) {
  Clip::Track track{node.attribute("path").value(), node.attribute("member").value()};
  Read(node, "ease", track.ease);
  for (std::string_view rest = node.attribute("keys").value(); !Trim(rest).empty();) {
    std::string_view entry = Trim(TakePart(rest, ';'));
    Clip::Key key;
    if (!ReadAttribute(TakePart(entry, ' '), key.time))
      throw std::runtime_error("a key begins with its time");
    key.text = Trim(entry);
    key.values = Numbers(entry);
    track.keys.push_back(std::move(key));
  }
  if (track.keys.empty()) throw std::runtime_error("a track without keys");
  return track;
}

Clip ReadClip(const pugi::xml_node& node) {
  Clip clip{node.attribute("name").value(), node.attribute("next").value()};
  Read(node, "length", clip.length);
  Read(node, "frameRate", clip.frameRate);
  Read(node, "loop", clip.loop);
  for (const pugi::xml_node track : node.children("Track")) clip.tracks.push_back(ReadTrack(track));
  for (const pugi::xml_node cue : node.children("Cue")) {
    Clip::Call call{cue.attribute("call").value(), {}};
    Read(cue, "at", call.cue.time);
    Read(cue, "value", call.cue.number);
    call.cue.integer = static_cast<int32_t>(call.cue.number);
    call.cue.text = cue.attribute("text").value();
    clip.cues.push_back(std::move(call));
  }
  std::ranges::stable_sort(clip.cues, {}, [](const Clip::Call& call) { return call.cue.time; });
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
