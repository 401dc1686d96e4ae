#pragma once

#include <functional>
#include <string>

#include "assets/loader/LoaderMgr.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"

namespace Nuvor::Framework {

// An element that shows whole picture files. Each is loaded when it is asked for and let go when it no longer
// shows. Nothing is drawn before the first one comes; instead of one that can't be loaded, a magenta area is.
template <class Element>
class DynamicPicture : public Element {
 public:
  // The callback gets CANCELED when another picture was asked for meanwhile, or the element is gone.
  void LoadTexture(const std::string& assetPath, std::function<void(LocalCode)> callBack = {}) {
    wish.Renew();
    if (assetPath == path) return Answer(callBack, LocalCode::SUCCESS);
    const auto take = [this, wanted = wish.Token(), assetPath, callBack](
                          LocalCode code, const Engine::Asset<Engine::Texture>& texture) {
      LoaderMgr::ReleaseAsset(assetPath);  // what shows it holds it
      if (!wanted.Lasts()) return Answer(callBack, LocalCode::CANCELED);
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
    if (isMissing) {
      painter.Quad(this->Owner().GetBox()->Local(), Engine::Textures::White(), {1, 0, 1, 1});
    } else if (HasPicture()) {
      Element::Draw(painter);
    }
  }

 protected:
  virtual void Take(const Engine::Asset<Engine::Texture>& picture) = 0;
  virtual bool HasPicture() const = 0;

 private:
  static void Answer(const std::function<void(LocalCode)>& callBack, LocalCode code) {
    if (callBack) callBack(code);
  }

  std::string path;    // of what shows
  Engine::Scope wish;  // for the picture that was asked for last
  bool isMissing = false;
};

class DynamicImage final : public DynamicPicture<Engine::Image> {
 protected:
  void Take(const Engine::Asset<Engine::Texture>& picture) override {
    sprite = picture ? picture->AsSprite() : Engine::Sprite();
  }
  bool HasPicture() const override { return static_cast<bool>(sprite); }
};

// The picture may repeat.
class DynamicRawImage final : public DynamicPicture<Engine::RawImage> {
 protected:
  void Take(const Engine::Asset<Engine::Texture>& picture) override { texture = picture; }
  bool HasPicture() const override { return texture != nullptr; }
};

}  // namespace Nuvor::Framework
