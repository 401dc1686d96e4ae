#include "engine/render/Atlas.h"

#include <pugixml.hpp>
#include <set>
#include <unordered_map>

#include "engine/base/AttributeValue.h"
#include "engine/base/Log.h"
#include "engine/render/Device.h"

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
  static Known& known = *new Known;
  return known;
}

template <class T>
T Read(const pugi::xml_node& node, const char* attribute) {
  T value{};
  ReadAttribute(node.attribute(attribute).value(), value);
  return value;
}

std::vector<Bitmap> ReadPage(const std::string& file, int levels) {
  std::vector<Bitmap> images;
  for (int level = 0; level < levels; ++level) {
    const std::string path = level == 0 ? file + ".png" : file + "." + std::to_string(level) + ".png";
    const std::optional<AssetFile> bytes = Package::Read(path);
    if (!bytes) throw std::runtime_error(path + " is missing");
    images.push_back(Bitmap::Decode(bytes->bytes, true));
  }
  return images;
}

}  // namespace

Sprite Atlas::Find(std::string_view sprite) const {
  const auto found = sprites.find(sprite);
  if (found == sprites.end()) return {};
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
    if (The().wanted && The().asked.insert(atlasName).second) The().wanted(atlasName);
    return nullptr;
  }
  const Sprite found =
      atlas->Find(slash == std::string::npos ? std::string_view() : fullName.substr(slash + 1));
  if (!found && The().missing.insert(fullName).second) Log::Warning("There is no sprite {0}", fullName);
  return found.data;
}

std::shared_ptr<Atlas> AssetKind<Atlas>::Read(const AssetFile& file) {
  pugi::xml_document document;
  const pugi::xml_parse_result result = document.load_string(file.bytes.c_str());
  const pugi::xml_node root = document.child("Atlas");
  if (!root) throw std::runtime_error(result ? "not an atlas" : result.description());

  const auto atlas = std::make_shared<Atlas>();
  atlas->name = root.attribute("name").value();
  const int levels = std::max(1, root.attribute("levels").as_int(1));
  const std::string folder = file.path.substr(0, file.path.rfind('/') + 1);
  std::vector<Vector2> pageSizes;
  for (const pugi::xml_node page : root.children("Page")) {
    std::string name = folder + page.attribute("file").value();
    name.resize(name.rfind('.'));
    atlas->pages.push_back(
        std::make_unique<StoredPicture>([name, levels] { return ReadPage(name, levels); }));
    if (Device::IsOpen()) atlas->pages.back()->Prepare();
    pageSizes.emplace_back(page.attribute("width").as_float(1), page.attribute("height").as_float(1));
  }
  for (const pugi::xml_node node : root.children("Sprite")) {
    const size_t page = node.attribute("page").as_uint();
    if (page >= pageSizes.size()) throw std::runtime_error("a sprite lies on page " + std::to_string(page));
    const Vector2 at = Engine::Read<Vector2>(node, "at"), size = Engine::Read<Vector2>(node, "size");
    const std::string name = node.attribute("name").value();
    atlas->sprites.emplace(
        name, Sprite::Data{name, Engine::Read<Vector2>(node, "native"), Engine::Read<Vector2>(node, "pivot"),
                           Engine::Read<Vector4>(node, "border"), atlas->pages[page].get(),
                           at / pageSizes[page], (at + size) / pageSizes[page]});
  }
  return atlas;
}

void AssetKind<Atlas>::Finish(Atlas& atlas) {
  for (const auto& page : atlas.pages) page->Place();
  The().atlases[atlas.Name()] = atlas.weak_from_this();
  The().asked.erase(atlas.Name());
  ++The().arrivals;
}

}  // namespace Engine
