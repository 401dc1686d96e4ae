/*
 * Turns the bytes of an atlas file into sprites and finds sprites by names such as "atlas/sprite".
 * Read builds the atlas, Finish enters it in a shared registry, and FindWanted looks there. The
 * registry holds weak pointers alone, so an atlas lives as long as its loader or one of its
 * sprites holds it. When it is gone, the handler is asked for it by name, and Finish ends that
 * request.
 */
#include "engine/render/Atlas.h"

#include <algorithm>
#include <cstring>
#include <pugixml.hpp>
#include <set>
#include <unordered_map>

#include "engine/base/AttributeValue.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

struct Known {
  std::unordered_map<std::string, std::weak_ptr<Atlas>> atlases;
  std::set<std::string> asked;    // atlases that are on their way
  std::set<std::string> missing;  // sprites that were reported already
  std::function<void(const std::string&)> wanted;
  int arrivals = 0;
};

Known& The() {
  // Left on the heap for good, so that sprites looked up while the program ends still find it.
  static Known& known = *new Known;
  return known;
}

template <class T>
T Read(const pugi::xml_node& node, const char* attribute) {
  T value{};
  ReadAttribute(node.attribute(attribute).value(), value);
  return value;
}

}  // namespace

Sprite Atlas::Find(std::string_view sprite) const {
  const auto found = sprites.find(sprite);
  if (found == sprites.end()) return {};
  // The pointer leads to the data but shares ownership of the whole atlas. Map nodes stay where
  // they are, so the address holds.
  return Sprite(std::shared_ptr<const Sprite::Data>(shared_from_this(), &found->second));
}

void Atlas::SetWanted(std::function<void(const std::string& name)> handler) {
  The().wanted = std::move(handler);
}

void Atlas::Forget() { The().atlases.clear(); }

int Atlas::Arrivals() { return The().arrivals; }

std::shared_ptr<const Sprite::Data> Atlas::FindWanted(const std::string& fullName) {
  const size_t slash = fullName.find('/');
  const std::string atlasName = fullName.substr(0, slash);
  const auto known = The().atlases.find(atlasName);
  const std::shared_ptr<Atlas> atlas = known == The().atlases.end() ? nullptr : known->second.lock();
  if (!atlas) {
    // The name is noted before the call, so a handler that loads at once can have Finish erase it
    // again. Without a handler nothing is noted, and one set later is still asked.
    if (The().wanted && The().asked.insert(atlasName).second) The().wanted(atlasName);
    return nullptr;
  }
  const Sprite found =
      atlas->Find(slash == std::string::npos ? std::string_view() : fullName.substr(slash + 1));
  if (!found && The().missing.insert(fullName).second) Log::Warning("There is no sprite {0}", fullName);
  return found.data;
}

// The packed pictures follow the text after a zero byte. Sprites that look alike share one.
std::shared_ptr<Atlas> AssetKind<Atlas>::Read(const AssetFile& file) {
  pugi::xml_document document;
  const pugi::xml_parse_result result = document.load_string(file.bytes.c_str());
  const pugi::xml_node root = document.child("Atlas");
  if (!root) throw std::runtime_error(result ? "not an atlas" : result.description());

  const auto atlas = std::make_shared<Atlas>();
  atlas->name = root.attribute("name").value();
  const size_t textLength = std::strlen(file.bytes.c_str());
  // With 100 bytes of text the pictures start at byte 101. Without a zero byte the limit leaves
  // this empty, and the first sprite throws.
  const auto packed =
      std::make_shared<const std::string>(file.bytes, std::min(textLength + 1, file.bytes.size()));
  for (const pugi::xml_node node : root.children("Sprite")) {
    const std::string name = node.attribute("name").value();
    const size_t start = node.attribute("at").as_uint();
    if (start >= packed->size()) throw std::runtime_error("the picture of " + name + " is missing");
    // Those that go on in their neighbours have an edge which repeats their own.
    const Vector2 size = Engine::Read<Vector2>(node, "size"), edge(node.attribute("edge").as_float());
    // A size of 60 x 28 with an edge of 2 makes 64 x 32, and the sprite spans 2/64 to 62/64
    // across.
    const Vector2 whole = size + 2.0f * edge;
    const Vector4 solid = Engine::Read<Vector4>(node, "solid");
    // A place that is known already keeps its first picture.
    const auto picture = atlas->pictures.try_emplace(start, packed, start, whole.x, whole.y).first;
    atlas->sprites.emplace(
        name, Sprite::Data{name, Engine::Read<Vector2>(node, "native"), Engine::Read<Vector2>(node, "pivot"),
                           Engine::Read<Vector4>(node, "border"), &picture->second, edge / whole,
                           (edge + size) / whole, Vector2(solid) / whole, Vector2(solid.z, solid.w) / whole});
  }
  return atlas;
}

void AssetKind<Atlas>::Finish(Atlas& atlas) {
  The().atlases[atlas.Name()] = atlas.weak_from_this();
  The().asked.erase(atlas.Name());
  ++The().arrivals;
}

}  // namespace Engine
