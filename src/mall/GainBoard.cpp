/*
 * Plays one timed show on the board's own node. Drop writes the amounts of before the gain, waits
 * 1.5 s while it flies in, reads the bag again, and 0.8 s later lets the board rise and hides it.
 * No amount is passed in: both come from BagController at the moment of counting, so the bag must
 * change between the two counts.
 */
#include "mall/GainBoard.h"

#include "core/wallet/BagController.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/Canvas.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

// A change is worth a jump.
void Show(Engine::Label& label, const Engine::Ref<Engine::Object>& icon, uint32_t count) {
  const std::string text = Framework::LanguageUtility::Number(count);
  // Only a text that differs makes the icon jump, so on landing just the kind that was earned
  // moves.
  const bool isNew = label.Text() != text;
  label.SetText(text);
  if (!isNew) return;
  icon->SetScale(1.2f);
  Engine::ScaleTo(icon, Engine::Vector3(1.0f), 0.15f);
}

}  // namespace

Engine::NodeList<GainBoard> GainBoard::Nodes() {
  return {{"", &GainBoard::motion},           {"StarPlace", &GainBoard::starPlace},
          {"BoxPlace", &GainBoard::boxPlace}, {"Plank/Star", &GainBoard::star},
          {"Plank/Stars", &GainBoard::stars}, {"Plank/Box", &GainBoard::box},
          {"Plank/Boxes", &GainBoard::boxes}};
}

void GainBoard::Drop() {
  constexpr float flight = 1.5f, admired = 0.8f, rise = 0.25f;  // seconds
  // Ends what an earlier Drop left on this node; its last step would hide the board in the middle
  // of the new show.
  Hide();
  Count();
  Engine::Object& board = motion->Owner();
  board.SetActive(true);
  Engine::Sequence(board)
      .Pause(flight)
      .Call([this] { Count(); })
      .Pause(admired)
      .Call([this] { motion->Play("rise"); })
      .Pause(rise)
      .Call([this] { Hide(); });
}

void GainBoard::Hide() {
  Engine::Tweens::StopAll(motion->Owner());
  motion->Owner().SetActive(false);
}

void GainBoard::Count() {
  Show(*stars, star, BagController::GetStarNum());
  Show(*boxes, box, BagController::GetItemCount(BagController::id_SOURCE_BOX));
}

GainWay GainBoard::WayFrom(const Engine::Object& place) const {
  return {Engine::Canvas::ToPixel(place), Engine::Canvas::ToPixel(*starPlace),
          Engine::Canvas::ToPixel(*boxPlace)};
}

}  // namespace Nuvor::Game
