#pragma once

#include <vector>

#include "engine/render/Picture.h"
#include "engine/text/Label.h"

namespace Nuvor::Minigame001 {

// Talks the flaws away, and asks less after each.
class Minigame001Seller final : public Engine::Component {
 public:
  enum class Status { Opening, Caught, DealWon, DealLost };

  Engine::Ref<Engine::Picture> Img;
  Engine::Ref<Engine::Label> Word, CurPrice, FinalPrice;
  std::vector<Engine::Sprite> Sprites;  // a face for each status

  // After so many flaws. A sixth one doesn't impress him.
  void SetStatus(Status status, int32_t found);

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"Img", 1, &Minigame001Seller::Img},
                             Engine::Field{"Word", 2, &Minigame001Seller::Word},
                             Engine::Field{"CurPrice", 3, &Minigame001Seller::CurPrice},
                             Engine::Field{"FinalPrice", 4, &Minigame001Seller::FinalPrice},
                             Engine::Field{"Sprites", 5, &Minigame001Seller::Sprites});
  }
};

}  // namespace Nuvor::Minigame001
