/*
 * Shows how the seller reacts: SetStatus takes a status and the number of flaws found, and from
 * them sets his face, his words, the asking price and the final price. Prices come from a table
 * indexed by the flaw count, texts from the entry above him in the scene.
 */
#include "minigames/bargain/Minigame001Seller.h"

#include <array>

#include "engine/motion/Tween.h"
#include "minigames/bargain/Minigame001Entry.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Minigame001 {
namespace {

constexpr std::array<int32_t, 6> priceArray{2000, 1600, 1200, 900, 300, 100};

// What he says at the moment; nothing when the last flaw is found.
uint32_t WordsFor(Minigame001Seller::Status status, int32_t found) {
  using Status = Minigame001Seller::Status;
  switch (status) {
    case Status::Opening:
      return 7;
    case Status::Caught:
      // With six prices, counts 0 to 4 give texts 100 to 104; 5 gives 0, which SetStatus shows as
      // an empty line without a lookup.
      return found < static_cast<int32_t>(priceArray.size()) - 1 ? 100 + static_cast<uint32_t>(found) : 0;
    case Status::DealWon:
      return 9;
    case Status::DealLost:
      return 8;
  }
  return 0;
}

std::string Priced(const std::string& label, const std::string& price) {
  return label + "<color=#FFD556>" + price + "</color>";
}

}  // namespace

void Minigame001Seller::SetStatus(Status status, int32_t found) {
  constexpr uint32_t askingText = 10, finalText = 11;
  // From 6 on there is no price, so nothing changes, not even the face.
  if (found >= static_cast<int32_t>(priceArray.size())) return;
  const Minigame001Entry& entry = *Owner().GetAbove<Minigame001Entry>();
  if (static_cast<size_t>(status) < Sprites.size()) Img->sprite = Sprites[static_cast<size_t>(status)];
  const uint32_t words = WordsFor(status, found);
  Word->SetText(words == 0 ? "" : entry.GetLanguage(words));
  CurPrice->SetText(
      Priced(entry.GetLanguage(askingText), Framework::LanguageUtility::Number(priceArray[found])));
  // Relies on the order of Status: everything after Caught is an ending and reveals the price.
  FinalPrice->SetText(Priced(entry.GetLanguage(finalText), status > Status::Caught ? "200" : "???"));
  if (status == Status::Opening) return;
  Engine::Tweens::StopAll(CurPrice->Owner(), true);
  Engine::PunchScale(CurPrice->Owner(), Engine::Vector3(0.15f), 1, 0.3f);
}

}  // namespace Nuvor::Minigame001
