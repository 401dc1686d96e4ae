#pragma once

#include <string>

#include "engine/assets/Assets.h"
#include "engine/render/Picture.h"
#include "engine/render/Skin.h"
#include "engine/scene/Playback.h"

namespace Engine {

// Somebody who moves: a skin on a rig. Drawn, flipped and sorted as one picture; the art looks left. It
// stands at its origin. Its clips go on while it is outside the view, and where they were when it was
// switched off for a while.
class Figure : public Picture, public Playback {
 public:
  Figure() : Playback(static_cast<Component&>(*this)) {}

  const Asset<Skin>& GetSkin() const { return skin; }
  // The clip goes on when the new skin's rig has it, too.
  void SetSkin(Asset<Skin> value);

  void Draw(Painter& painter) override;
  Rectangle Extent() const override;
  void OnEnabled() override;
  void OnDisabled() override;

  static constexpr auto Fields() {
    return Picture::Fields() + FieldList(Property{"skin", 20, &Figure::GetSkin, &Figure::SetSkin},
                                         Field{"clip", 21, &Figure::defaultClip},
                                         Field{"speed", 22, &Figure::speed});
  }

 protected:
  const Timeline* FindClip(const std::string& name) const override;
  void Begin(const Timeline& clip) override { shown = static_cast<const Rig::Clip*>(&clip); }
  void Show(float seconds) override { shownTime = seconds; }

 private:
  void PlayDefault();
  void DrawParts(Painter& painter, const Color& tint, const Look& partLook, Vector2 shift) const;

  Asset<Skin> skin;
  std::string defaultClip = "idle";
  const Rig::Clip* shown = nullptr;
  float shownTime = 0;
};

}  // namespace Engine
