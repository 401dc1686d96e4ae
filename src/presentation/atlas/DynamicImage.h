#pragma once

#include <functional>
#include <string>
#include <type_traits>

#include "assets/loader/LoaderMgr.h"
#include "engine/render/Painter.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {

// An element that shows whole picture files. Each is loaded when it is asked for and let go when it no longer
// shows. Nothing is drawn before the first one comes; instead of one that can't be loaded, a magenta area is.
// Others may set `shown`, the element's own picture, too.
template <class Element, auto shown>
class DynamicPicture : public Element {
 public:
  // The callback gets CANCELED when another picture was asked for meanwhile, or the element is gone.
  void LoadTexture(const std::string& assetPath, std::function<void(LocalCode)> callBack = {}) {
    wish.Renew();
    if (assetPath == path && this->*shown == taken) return Answer(callBack, LocalCode::SUCCESS);
    const auto take = [this, wanted = wish.Token(), assetPath, callBack](
                          LocalCode code, const Engine::Asset<Engine::Texture>& texture) {
      LoaderMgr::ReleaseAsset(assetPath);  // what shows it holds it
      if (!wanted.Lasts()) return Answer(callBack, LocalCode::CANCELED);
      if (!texture) FirmWare::ULogger::Error(0, "Load UI Texture[{0}] failed:{1}", assetPath, code);
      isMissing = !texture;
      path = texture ? assetPath : "";
      Take(texture);
      Answer(callBack, code);
    };
    LoaderMgr::LoadAsync<Engine::Texture>(assetPath, Base::LoadingSetting::Instance().GetLoadUi(),
                                          LoaderMgr::Channel::UI, LoaderMgr::Priority::UI, true, take);
  }
  // Shows nothing again.
  void Release() {
    wish.Renew();
    path.clear();
    isMissing = false;
    Take(nullptr);
  }

  void Draw(Engine::Painter& painter) override {
    if (this->*shown) {
      Element::Draw(painter);
    } else if (isMissing) {
      painter.Fill(this->Owner().GetBox()->Local(), {1, 0, 1, 1});
    }
  }

 private:
  using Picture = std::remove_reference_t<decltype(std::declval<Element&>().*shown)>;

  void Take(const Engine::Asset<Engine::Texture>& texture) {
    if constexpr (std::is_same_v<Picture, Engine::Sprite>) {
      taken = texture ? texture->AsSprite() : Engine::Sprite();
    } else {
      taken = texture;
    }
    this->*shown = taken;
  }
  static void Answer(const std::function<void(LocalCode)>& callBack, LocalCode code) {
    if (callBack) callBack(code);
  }

  Picture taken;
  std::string path;    // where that came from
  Engine::Scope wish;  // for the picture that was asked for last
  bool isMissing = false;
};

class DynamicImage final : public DynamicPicture<Engine::Image, &Engine::Image::sprite> {};

// The picture may repeat.
class DynamicRawImage final : public DynamicPicture<Engine::RawImage, &Engine::RawImage::texture> {};

}  // namespace Nuvor::Framework
