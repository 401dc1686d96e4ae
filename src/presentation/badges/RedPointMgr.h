#pragma once

#include <string>
#include <vector>

#include "engine/base/Delegate.h"
#include "engine/render/Graphic.h"
#include "presentation/badges/RedPointTree.h"

namespace Nuvor::Framework {

// The red dots that tell where something waits for the player. Features report values by events;
// what was reported is worked out in the background, and the dots change some frames later.
class RedPointMgr {
 public:
  using Observer = Engine::Delegate<void(const RedPointTree::Statuses&)>;

  // See RedPointTree::Add.
  static void Create(const std::string& pointID, const std::string& parentId = {},
                     const std::vector<std::string>& childIds = {});
  static void SetMatchers(const std::string& pointID, std::vector<Matcher> matchers);
  static void ResetSingle(const std::string& pointID);

  // Switches the image on and off whenever the badge changes; until then it stays as it is. One image each.
  static void Bind(const std::string& pointID, Engine::Ref<Engine::Graphic> image);
  static void CancelBind(const std::string& pointID);

  // Hears which of these badges have changed, and how they are now.
  static void RegisterObserver(Observer callback, std::vector<std::string> ids);
  static void UnRegisterObserver(const Observer& callback);

  static void AddRedpointEventData(std::vector<RedPointReport> reports);

  static std::optional<RedPointTree::Point> GetPoint(const std::string& pointID);
  static bool GetPointStatusByID(const std::string& pointId);
  static RedPointTree::Statuses GetPointStatusByID(const std::vector<std::string>& ids);
  static bool RedPointIsExist(const std::string& id);
  static bool RedPointIsBind(const std::string& id);

  // At the end of the program.
  static void Clear();
};

}  // namespace Nuvor::Framework
