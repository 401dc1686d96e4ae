#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Scope.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Nodes.h"
#include "engine/scene/Template.h"
#include "foundation/ext/UUID.h"
#include "foundation/loop/LocalCode.h"
#include "foundation/loop/LoopAdaptor.h"
#include "presentation/ui/SomeViewStatusChange.h"
#include "presentation/ui/ViewId.h"
#include "presentation/ui/ViewPlace.h"

namespace Nuvor::Framework {

// Base of every screen. A screen says which parts of its template it needs, and what it shows; loading,
// opening and closing are done here:
//
//   class UITaskView final : public View {
//    public:
//     Ref<EventAdaptor> btnClose;
//     Ref<ScrollRectEx> list;
//
//     static NodeList<UITaskView> Nodes() {
//       return {{"Content/BtnClose", &UITaskView::btnClose}, {"Content/List", &UITaskView::list}};
//     }
//     std::vector<std::string> AtlasNames() const override { return {"RoomInfo"}; }
//   };
//
// UIManager makes screens by their number and owns them; features hold theirs as a Screen.
class View : public Engine::Referable {
 public:
  using Done = std::function<void(LocalCode)>;

  // A class of screens, as UIManager knows it.
  struct Kind {
    std::string name;
    std::shared_ptr<View> (*make)();
    void (*bind)(View& view, const Engine::Object& root);
  };

  // The template of a class of screens.
  static std::string PathOf(const std::string& name) { return "UI/View/" + name + ".prefab"; }

  // --- What a screen says of itself

  virtual Game::eCachePriority CachePriority() const { return Game::eCachePriority::GAME; }
  virtual Game::eUILayerType LayerType() const { return Game::eUILayerType::FullScreen; }
  // Atlases that are loaded with the screen, beside the common ones.
  virtual std::vector<std::string> AtlasNames() const { return {}; }
  // Whether an advert may stand at its edge while it is open.
  virtual bool HasBanner() const { return false; }
  // False: it can't be made now.
  virtual bool AssetsIsEnough() const { return true; }

  // --- What it does at each step of its life. The base has always done its own part before.

  virtual void OnInited() {}  // its nodes are there
  virtual void OnEndShow() {}
  virtual void OnEndHided() {}
  virtual void OnDestoryed() {}  // its nodes are still there

  // The animations. Each calls the given end once, at once or later; an end that comes too late, because the
  // player was faster, does no harm.
  virtual void OnBeginShow(std::function<void()> onShowFinish);
  virtual void OnBeginHide(std::function<void()> onHideFinish) { onHideFinish(); }

  // --- For everybody

  Engine::Event<> OnShowedEvent, OnHidedEvent, OnDestoryEvent;

  uint64_t Uuid() const { return uuid; }
  Game::eVIEW_ID ViewId() const { return id; }
  const std::string& ViewName() const { return kind->name; }  // its class
  bool IsInit() const { return isInit; }                      // its nodes are there
  bool IsShowed() const { return isShowed; }  // since it began to open, until it begins to close

  // A picture of its own atlases or the common ones.
  Engine::Sprite GetSprite(std::string_view spriteName) const;
  bool ContaninsSprite(std::string_view spriteName) const;

  // The first object of its template; none before it is loaded.
  Engine::Ref<Engine::Object> ViewRoot;
  // On the root, for screens with work to do in every frame; none when the template has none.
  Engine::Ref<Framework::LoopAdaptor> LoopAdaptor;

 private:
  friend class UIManager;

  enum class Moving { No, In, Out };

  void Init(Done done);
  void Show(Done done);
  void Hide(Done done);
  void Destroy();

  void LoadAtlases();
  Engine::Ref<Engine::Object> Make(const Engine::Asset<Engine::Template>& file);
  void Move(Moving direction, Done done, void (View::*animate)(std::function<void()>), void (View::*end)());
  void EndShow();
  void EndHide();
  void Park();
  void Answer(const Done& done, LocalCode code) const;
  // False when somebody who was told has failed.
  bool Notify(Engine::FunctionRef<void()> notification) const;
  void Report(SomeViewStatusChange::Status status) const;

  const Kind* kind = nullptr;
  Game::eVIEW_ID id = Game::eVIEW_ID::Null;
  const uint64_t uuid = UUID::newID();
  bool isInit = false, isShowed = false;
  Moving moving = Moving::No;
  Engine::Scope transition;  // one opening or closing
  Done pending;              // hears how what goes on now ends
};

}  // namespace Nuvor::Framework
