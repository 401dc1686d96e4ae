#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "assets/loader/LoaderMgr.h"
#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::MinigameCommon {

// What a mini-game says: texts by their numbers, for each language.
struct MinigameTexts {
  Engine::OrderedMap<std::string, Engine::OrderedMap<uint32_t, std::string>> byLanguage;
};

// Mini-games are small games of their own, which know nothing of the player, the purse or the events of the
// game around them. The entry stands on the root of the content, with all that it shows below it, so that
// everything ends together.
class MinigameEntryBase : public Engine::Component {
 public:
  bool autoRun = false;  // starts by itself, to try the mini-game alone
  Engine::Asset<MinigameTexts> _lans;

  // `onExit` is called when the player leaves, and ends the content. `lan` is a code like "en".
  virtual void StartGame(Base::AssetFrom assetFrom, std::function<void()> onExit, std::string lan);

  // Empty, and a line in the log, when there is no such text.
  const std::string& GetLanguage(uint32_t id) const;

  // "Minigame001/Prefabs/GamePanel.prefab", from the package or the mini-game's bundle. None, and a line in
  // the log, when it is missing.
  template <class T>
  Engine::Asset<T> LoadAsset(const std::string& assetName) const {
    return Framework::LoaderMgr::LoadSync<T>(ProcessAssetNameRes(assetName), _assetFrom);
  }

  // A copy of a template, below the entry unless another parent is given, and seen by the same cameras.
  Engine::Ref<Engine::Object> Create(const std::string& assetName, Engine::Ref<Engine::Object> parent = {});

  // The catalogue of bundles and the package know assets by the path without ending, a bundle itself by the
  // bare file name.
  static std::string ProcessAssetNameAB(std::string_view assetName);
  static std::string ProcessAssetNameRes(std::string_view assetName);

  void OnStarted() override;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"autoRun", 1, &MinigameEntryBase::autoRun},
                             Engine::Field{"lans", 2, &MinigameEntryBase::_lans});
  }

 protected:
  // The last thing that a mini-game does: after it the content is gone.
  void OnExit();

 private:
  Base::AssetFrom _assetFrom = Base::AssetFrom::Resource;
  std::function<void()> _onExit;
  std::string _lan;
};

}  // namespace Nuvor::MinigameCommon

template <>
struct Engine::AssetKind<Nuvor::MinigameCommon::MinigameTexts> {
  using MinigameTexts = Nuvor::MinigameCommon::MinigameTexts;
  static bool Accepts(std::string_view ending) { return ending == "json"; }
  static std::shared_ptr<MinigameTexts> Read(const AssetFile& file) {
    return std::make_shared<MinigameTexts>(
        MinigameTexts{ReadJson<decltype(MinigameTexts::byLanguage)>(file.bytes)});
  }
};
