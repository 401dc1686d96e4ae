#pragma once

#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>

#include "engine/assets/Asset.h"
#include "engine/assets/Package.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/Request.h"

namespace Engine {

// How a kind of asset comes from its file. The folder that owns the kind specialises this:
//
//   template <>
//   struct AssetKind<Atlas> {
//     static bool Accepts(std::string_view ending) { return ending == "spriteatlas"; }
//     static std::shared_ptr<Atlas> Read(const AssetFile& file);  // on any thread; throws when it is damaged
//     static void Finish(Atlas& atlas);                           // on the main thread; may be left out
//   };
template <class T>
struct AssetKind;

// Any file, as it is.
struct Bytes {
  std::string bytes;
};

template <>
struct AssetKind<Bytes> {
  static bool Accepts(std::string_view) { return true; }
  static std::shared_ptr<Bytes> Read(const AssetFile& file) {
    return std::make_shared<Bytes>(Bytes{file.bytes});
  }
};

// Everything that was loaded and is still held by somebody. Wrong kind, missing or damaged file: none, and
// one line in the log.
class Assets {
 public:
  // At once.
  template <class T>
  static Asset<T> Load(std::string_view path) {
    return Asset<T>(std::static_pointer_cast<T>(LoadOf(KindOf<T>(), path)), std::string(path));
  }

  template <class T>
  using Answer = std::function<void(Outcome, Asset<T>)>;

  // Reads and decodes in the background. Answers within the call only when the asset is there already or the
  // path is empty.
  template <class T>
  static Request<Asset<T>> LoadLater(std::string_view path, Answer<T> answer, ScopeToken scope = {}) {
    const Request<Asset<T>> request("asset " + std::string(path), std::move(answer), std::move(scope));
    LoadLaterOf(KindOf<T>(), path, [request, path = std::string(path)](std::shared_ptr<void> content) {
      const Asset<T> asset(std::static_pointer_cast<T>(std::move(content)), path);
      request.FinishNow(asset ? Outcome::Ready : Outcome::Failed, asset);
    });
    return request;
  }

  static bool Exists(std::string_view path) { return Package::Exists(path); }

  // For the main loop. Finishing what was read takes at most about `milliseconds` a frame.
  static void FinishLoaded(double milliseconds);
  static void DropUnused();
  // Other files lie behind the paths now: who holds something keeps it, and who asks gets the new.
  static void Forget();
  static void Clear();

 private:
  struct Kind {
    std::type_index type;
    bool (*accepts)(std::string_view ending);
    std::shared_ptr<void> (*read)(const AssetFile& file);
    void (*finish)(void* content);
  };
  using Arrival = std::function<void(std::shared_ptr<void> content)>;

  template <class T>
  static const Kind& KindOf() {
    static const Kind kind{
        typeid(T), &AssetKind<T>::Accepts,
        [](const AssetFile& file) -> std::shared_ptr<void> { return AssetKind<T>::Read(file); },
        [](void* content) {
          if constexpr (requires(T & asset) { AssetKind<T>::Finish(asset); }) {
            AssetKind<T>::Finish(*static_cast<T*>(content));
          } else {
            static_cast<void>(content);
          }
        }};
    return kind;
  }

  static std::shared_ptr<void> LoadOf(const Kind& kind, std::string_view path);
  static void LoadLaterOf(const Kind& kind, std::string_view path, Arrival arrival);
  static std::shared_ptr<void> ReadNow(const Kind& kind, const std::string& path);
  static std::shared_ptr<void> Keep(const Kind& kind, const std::string& path, std::shared_ptr<void> content);
};

// Templates name an asset by its path. It is loaded with the template's copy, so this is for small things.
template <class T>
struct AttributeValue<Asset<T>> {
  static constexpr bool refers = true;
  static bool Read(std::string_view text, Asset<T>& value, const AttributeContext*) {
    value = Assets::Load<T>(text);
    return text.empty() || value;
  }
  static std::string Write(const Asset<T>& value) { return value.Path(); }
};

}  // namespace Engine
