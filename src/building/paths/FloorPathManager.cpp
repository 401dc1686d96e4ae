/*
 * Loads the route file of one building and answers look-ups in it. Those who walk first trade a
 * key for an index, then the index for the points of the route. A wander circle takes one step
 * more, since its number must become an index first. Before InitInfo has loaded a library, and
 * again after OnRelease, the look-ups answer -1, 0 or null.
 */
#include "building/paths/FloorPathManager.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "assets/loader/LoaderMgr.h"
#include "engine/base/ProtocolBuffers.h"
#include "engine/base/Random.h"
#include "foundation/settings/LoadingSetting.h"

template <>
struct Engine::AssetKind<Nuvor::Game::FloorPathLib> {
  using FloorPathLib = Nuvor::Game::FloorPathLib;
  static bool Accepts(std::string_view ending) { return ending == "asset"; }
  static std::shared_ptr<FloorPathLib> Read(const AssetFile& file) {
    return std::make_shared<FloorPathLib>(ReadProtocolBuffers<FloorPathLib>(file.bytes));
  }
};

namespace Nuvor::Game {

using Engine::Vector3;
using Framework::LoaderMgr;

// The library is kept before the callback runs, so the callback can already look up routes. It
// runs for an empty asset, too.
void FloorPathManager::InitInfo(const std::string& sceneName, std::function<void()> callback) {
  const auto keep = [callback = std::move(callback)](Framework::LocalCode,
                                                     const Engine::Asset<FloorPathLib>& loaded) {
    library = loaded;
    callback();
  };
  LoaderMgr::LoadAsync<FloorPathLib>(
      "Path/" + sceneName + "/Path.asset", Base::LoadingSetting::Instance().GetLoadDatas(),
      LoaderMgr::Channel::Data, LoaderMgr::Priority::HIGHT_PRIORITY, false, keep);
}

void FloorPathManager::OnRelease() {
  // The path is read from the library itself, so the release must come before the library is
  // emptied.
  if (library) LoaderMgr::ReleaseAsset(library.Path());
  library = {};
}

template <class Matches>
static int32_t FindNode(const Engine::Asset<FloorPathLib>& library, EFloorPathType type, Matches&& matches) {
  // A node whose type was never set holds None as well, so a search for None would find it without
  // this check. Of several matches the first in the list wins.
  if (!library || type == EFloorPathType::None) return -1;
  const std::vector<FloorPathNode>& nodes = library->listPathNode;
  const auto found = std::ranges::find_if(
      nodes, [&](const FloorPathNode& node) { return node.floorPathType == type && matches(node.pathInfo); });
  return found == nodes.end() ? -1 : static_cast<int32_t>(found - nodes.begin());
}

int32_t FloorPathManager::GetCommonPathIndex(EFloorPathType floorPathType) {
  return FindNode(library, floorPathType, [](const CommonPathInfo&) { return true; });
}

int32_t FloorPathManager::GetWorkPosToDoorPathIndex(EFloorPathType floorPathType, const Vector3& workPos) {
  return FindNode(library, floorPathType, [&](const CommonPathInfo& path) {
    const Vector3 apart = path.posA - workPos;
    // Squared distances are compared, so 1e-10 means less than 0.00001 apart: rounding is
    // forgiven, a neighbouring seat is not.
    return glm::dot(apart, apart) < 1e-10f;
  });
}

// The pointer leads into the loaded library and must not be used after OnRelease.
const std::vector<Vector3>* FloorPathManager::GetPathByIndex(int32_t index) {
  if (!library || index < 0 || index >= std::ssize(library->listPathNode)) return nullptr;
  return &library->listPathNode[static_cast<size_t>(index)].pathInfo.path;
}

int32_t FloorPathManager::GetCircleTotalCount() {
  return library ? static_cast<int32_t>(library->listCircleIndex.size()) : 0;
}

int32_t FloorPathManager::GetRandomCircleIndex() {
  const int32_t count = GetCircleTotalCount();
  // A circle's number, not yet a route's index; GetCirclePathIndex turns one into the other.
  return count == 0 ? -1 : Engine::Random::Play().Below(0, count);
}

int32_t FloorPathManager::GetCirclePathIndex(int32_t index) {
  if (index < 0 || index >= GetCircleTotalCount()) return -1;
  return library->listCircleIndex[static_cast<size_t>(index)];
}

}  // namespace Nuvor::Game
