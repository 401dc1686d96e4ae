/*
 * Lays a template over the game and fills it for a step: mask, ring, speech bubble with its
 * speaker, skip button. Open makes the instance, binds its nodes into overlay and sets up mask and
 * bubble; the derived step then measures its thing, calls SetPlace, and after that ShowRing, which
 * relies on the place. Positions go from the thing through screen pixels into the overlay's own
 * space. Hide destroys the instance and empties overlay, and with that IsOpen turns false.
 */
#include "lessons/GuideLogic_Overlay.h"

#include "assets/loader/LoaderMgr.h"
#include "core/GamePlayer.h"
#include "core/save/BaseData.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/base/Contains.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Tween.h"
#include "engine/physics/Area.h"
#include "foundation/boot/UINode.h"
#include "foundation/ext/ScreenExtensions.h"
#include "foundation/log/ULogger.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/text/TypedText.h"
#include "presentation/ui/UIHelper.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Canvas, Engine::Object, Engine::Ref, Engine::Vector2;
using Framework::LanguageUtility, Framework::LoaderMgr, Framework::ScreenExtensions;

// A thing with a box is measured by the box's two corners, anything else through the main camera.
// Without an Area both corners are its position, so the rectangle has no size.
Engine::Rectangle PixelsOf(const Object& thing) {
  if (const Engine::Box* const box = thing.GetBox())
    return {Canvas::ToPixel(thing, box->Local().low), Canvas::ToPixel(thing, box->Local().high)};
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!camera) return {};
  const Ref<Engine::Area> area = thing.Get<Engine::Area>();
  return {Vector2(camera->ToPixel(area ? area->Low() : thing.WorldPosition())),
          Vector2(camera->ToPixel(area ? area->High() : thing.WorldPosition()))};
}

std::string PathOf(std::string_view kind) { return Engine::Format("UI/Unit/Guide/{0}.prefab", kind); }

Vector2 Adjusted(Vector2 place) { return ScreenExtensions::AdjustScreenPos(place); }

}  // namespace

// The paths must match the node names in each kind's template, since Bind fills the members by
// them.
Engine::NodeList<GuideOverlay> GuideOverlay::Nodes() {
  return {{"", &GuideOverlay::canvas},
          {"MaskRoot", &GuideOverlay::MaskRoot},
          {"MaskRoot/VisualMask", &GuideOverlay::VisualMask},
          {"Masker", &GuideOverlay::Masker},
          {"Masker/Darkness", &GuideOverlay::darkness},
          {"Masker/Wave", &GuideOverlay::wave},
          {"EffectRoot", &GuideOverlay::EffectRoot},
          {"BubbleTextBg", &GuideOverlay::BubbleTextBg},
          {"BubbleTextBg/BubbleText", &GuideOverlay::BubbleText},
          {"BubbleTextBg/RoleIcon", &GuideOverlay::RoleIcon},
          {"BubbleTextBg/NameBg", &GuideOverlay::NameBg},
          {"BubbleTextBg/NameBg/RoleNameText", &GuideOverlay::RoleNameText},
          {"RaycastAdaptor", &GuideOverlay::RaycastAdaptor},
          {"SkipButton", &GuideOverlay::SkipButton}};
}

void GuideLogic_Overlay::RegisterClasses() {
  // These names must be the ones that the steps hand to Open, because both go through PathOf.
  for (const char* kind :
       {"GuideLogic_UIClikDrag", "GuideLogic_FreeSelect", "GuideLogic_SceneClick", "GuideLogic_UITalk"}) {
    Engine::TemplateUses::Add<GuideOverlay>(PathOf(kind));
  }
}

bool GuideLogic_Overlay::Open(const char* kind, const Ref<Object>& parent, const Object& layer) {
  const auto file =
      LoaderMgr::LoadSync<Engine::Template>(PathOf(kind), Base::LoadingSetting::Instance().GetLoadUi());
  const Ref<Object> root = file && parent ? LoaderMgr::InstanceSync(file, parent) : nullptr;
  // Nothing is bound yet when the file or the parent is missing, so IsOpen stays false and the
  // step can try again.
  if (!root) return false;
  Engine::Bind(overlay, *root);
  // The layer must carry a Canvas. With the layer at order 10 the overlay gets 12.
  overlay.canvas->order = layer.Get<Canvas>()->order + 2;
  ShowMask();
  ShowBubble();
  return true;
}

// Status 0 darkens the screen and catches taps, 2 does neither, and another value such as 1
// catches taps without darkness. The ring stays off until ShowRing.
void GuideLogic_Overlay::ShowMask() {
  constexpr int32_t isDark = 0, none = 2;
  overlay.Masker->Owner().SetActive(false);
  overlay.VisualMask->Owner().SetActive(Step().maskStatus == isDark);
  overlay.MaskRoot->Owner().SetActive(Step().maskStatus != none);
  overlay.MaskRoot->onPointerClick.Add([this] { OnMask(); });
  overlay.SkipButton->Owner().SetActive(Group().allowSkip);
  Framework::UIHelper::OnButton(overlay.SkipButton, [this] { Free(Framework::LocalCode::CANCELED); });
}

void GuideLogic_Overlay::ShowBubble() {
  const Tables::tGuideLogic& step = Step();
  overlay.BubbleTextBg->SetActive(step.bubbleType != GuideBubbleType::None);
  if (step.bubbleType == GuideBubbleType::None) return;
  Engine::Box& bubble = *overlay.BubbleTextBg->GetBox();
  bubble.SetPosition(Adjusted(step.bubbleTextImagePos));
  bubble.SetSize(step.bubbleTextImageSize);
  Engine::Box& text = *overlay.BubbleText->Owner().GetBox();
  text.SetPosition(Adjusted(step.bubbleTextPos));
  text.SetSize(step.bubbleTextSize);
  // Clears the label first, so that with a text id of 0 the bubble stays empty instead of showing
  // what the template holds.
  overlay.BubbleText->SetText("");
  if (step.bubbleTextLanId != 0) {
    Framework::TypeOut(
        overlay.BubbleText,
        Engine::Format(LanguageUtility::ToWords(step.bubbleTextLanId), The<BaseData>().BossName),
        step.bubbleTextDelay, step.bubbleTextSpeed);
  }
  ShowSpeaker();
}

// The boss stands on the right, everybody else on the left.
void GuideLogic_Overlay::ShowSpeaker() {
  // Without a role, be it another bubble type or an unknown id, both the portrait and the name
  // plate are switched off.
  const auto* const role = Step().bubbleType == GuideBubbleType::TextARole
                               ? Table<Tables::tRole>::FindItemByID(Step().bubbleRoleId)
                               : nullptr;
  overlay.RoleIcon->Owner().SetActive(role != nullptr);
  overlay.NameBg->SetActive(role != nullptr);
  if (!role) return;
  const BaseData& player = The<BaseData>();
  const bool isBoss = role->roleType == 0;
  constexpr float fromTheEdge = -75;
  const float side = isBoss ? 1 : 0;
  Engine::Box& box = *overlay.RoleIcon->Owner().GetBox();
  // The template's height is read before anchors and pivot change, and only x is set anew. The
  // boss gets anchor and pivot x 1 and stands 75 units in from the right edge; others get 0 and
  // stand at the left edge.
  const float height = box.Position().y;
  box.SetAnchors({side, 1}, {side, 1});
  box.SetPivot({side, 0});
  box.SetPosition({isBoss ? fromTheEdge : 0, height});
  // The boss's icon name is a pattern that takes the BossId; other roles name their sprite
  // directly.
  overlay.RoleIcon->sprite = Framework::AtlasMgr::GetSprite(
      "Guide", isBoss ? Engine::Format(role->icon, player.BossId) : role->icon);
  overlay.RoleIcon->SetNativeSize();
  overlay.RoleNameText->SetText(isBoss ? player.BossName : LanguageUtility::ToWords(role->name));
}

// Also fits a step that never opened: the canvas is checked first. The hints go before the overlay
// in which they are shown.
void GuideLogic_Overlay::Hide() {
  hints.Clear();
  if (overlay.canvas) overlay.canvas->Owner().Destroy();
  overlay = {};
}

// --- What is said

bool GuideLogic_Overlay::IsTyping() const {
  // With 12 of 40 letters visible it is still typing; without a label it never is.
  return overlay.BubbleText && overlay.BubbleText->VisibleCount() < overlay.BubbleText->LetterCount();
}

void GuideLogic_Overlay::FinishTyping() {
  if (!overlay.BubbleText) return;
  // The tween has to stop first, or it would go on setting the visible count and hide letters
  // again.
  Engine::Tweens::StopAll(overlay.BubbleText);
  overlay.BubbleText->SetVisibleCount(INT32_MAX);
}

// --- The thing to be tapped

// In the part of the screen that has just come up, in the lesson's screen, or in any.
Ref<Object> GuideLogic_Overlay::FindElement() const {
  // The first place that has the path wins. The moment's own place comes first, because the same
  // path may exist in another screen too.
  const std::string& path = Step().uiComPath;
  const auto view = Framework::UIManager::GetView(Group().guideViewId);
  Ref<Object> found;
  if (Moment() && Moment()->viewId != eVIEW_ID::Null && Moment()->place) found = Moment()->place->Find(path);
  if (!found && view && view->ViewRoot) found = view->ViewRoot->Find(path);
  return found ? found : Framework::UINode::UiRoot()->Find(path);
}

// The screen that the element belongs to: it lies right below its layer.
Ref<Object> GuideLogic_Overlay::ScreenOf(Ref<Object> screen) {
  // Climbs until the parent's parent is the UI root: from root/layer/screen/panel/button it stops
  // at screen. A layer itself, or something outside the UI root, climbs to the very top and gives
  // null.
  const Ref<Object> top = Framework::UINode::UiRoot();
  while (screen && screen->Parent() && screen->Parent()->Parent() != top) screen = screen->Parent();
  return screen && screen->Parent() ? screen : nullptr;
}

void GuideLogic_Overlay::ShowRing() {
  constexpr float startSize = 5, seconds = 0.5f;
  Object& ring = overlay.Masker->Owner();
  // The ring's own darkness takes over from the plain one, so the state of VisualMask must be read
  // before the next line switches it off.
  overlay.darkness->SetActive(overlay.VisualMask->Owner().IsSwitchedOn());
  overlay.VisualMask->Owner().SetActive(false);
  if (!Step().maskImg.empty()) {
    overlay.Masker->texture =
        LoaderMgr::LoadSync<Engine::Texture>(Step().maskImg, Base::LoadingSetting::Instance().GetLoadUi());
    // A missing texture is only logged; the ring still comes up.
    if (!overlay.Masker->texture)
      FirmWare::ULogger::Error(0, "{0} Texture {1} loadFaild", "MaskerImg", Step().maskImg);
  }
  if (Step().funcType != GuideFunc::SceneClick) MoveSkipButton();  // what is in the scene comes to the middle
  ring.SetActive(true);
  // Only the scale is animated, from 5 times down to 1. SetPlace changes position and size, so the
  // ring can follow a moving thing while it closes in.
  ring.SetScale(startSize);
  Engine::ScaleTo(ring, Engine::Vector3(1), seconds);
}

// Below the thing when that lies where it usually is. In the other corner it would hide the stars that fly
// in.
void GuideLogic_Overlay::MoveSkipButton() {
  constexpr float ring = 24;
  Object& button = overlay.SkipButton->Owner();
  // Measures the RaycastAdaptor, so SetPlace must have run before.
  const Rectangle usual = PlaceOf(button), thing = PlaceOf(overlay.RaycastAdaptor->Owner());
  if (!usual.Overlaps(thing)) return;
  Engine::Box& box = *button.GetBox();
  // Moves the button down until its top lies 24 below the thing. With the button's top at 500 and
  // the thing's bottom at 380 it goes down by 144, to 356.
  box.SetPosition({box.Position().x, box.Position().y - (usual.high.y - thing.low.y + ring)});
}

void GuideLogic_Overlay::SetPlace(const Rectangle& place) {
  constexpr float widest = 560;  // beyond, the wave would leave the screen, but for two stray lines
  overlay.wave->SetActive(place.Size().x < widest);
  // The tap area and the ring share one rectangle, so what the ring shows is what can be tapped.
  for (Object* const element : {&overlay.RaycastAdaptor->Owner(), &overlay.Masker->Owner()}) {
    element->GetBox()->SetPosition(place.Middle());
    element->GetBox()->SetSize(place.Size());
  }
  // Last, since the hints go by the area that has just been moved.
  hints.Place();
}

// Through the screen: it may lie in another canvas, or in the world.
Engine::Rectangle GuideLogic_Overlay::PlaceOf(const Object& thing) const {
  const Rectangle pixels = PixelsOf(thing);
  const Object& root = overlay.canvas->Owner();
  // A corner that can't be brought into the overlay's space counts as 0, 0.
  return {Canvas::FromPixel(root, pixels.low).value_or(Vector2(0)),
          Canvas::FromPixel(root, pixels.high).value_or(Vector2(0))};
}

Engine::Rectangle GuideLogic_Overlay::AreaOf(const Object& thing) const {
  const Tables::tGuideLogic& step = Step();
  const Rectangle place = PlaceOf(thing);
  // The thing's own size is used when the step asks for it, or when type 0 has no radius.
  if (step.maskAutoSize == 1 || (step.maskType == 0 && step.maskRadius <= 0)) return place;
  // For type 0 maskRadius is the whole side, not half of it: 80 around the middle (100, 50)
  // reaches from (60, 10) to (140, 90).
  const Vector2 size =
      step.maskType != 0 ? Vector2(step.maskSizeW, step.maskSizeH) : Vector2(step.maskRadius);
  return {place.Middle() - size * 0.5f, place.Middle() + size * 0.5f};
}

}  // namespace Nuvor::Game
