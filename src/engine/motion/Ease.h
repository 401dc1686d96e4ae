#pragma once

#include "engine/base/Record.h"

namespace Engine {

// How a movement gains and loses speed.
enum class Ease { Linear, InSine, OutSine, InQuad, OutQuad, InOutQuad, InBack, OutBack };
constexpr auto NamesOf(Ease) {
  return Names<Ease>({{"linear", Ease::Linear},
                      {"inSine", Ease::InSine},
                      {"outSine", Ease::OutSine},
                      {"inQuad", Ease::InQuad},
                      {"outQuad", Ease::OutQuad},
                      {"inOutQuad", Ease::InOutQuad},
                      {"inBack", Ease::InBack},
                      {"outBack", Ease::OutBack}});
}

// Part of the way covered after a part of the time, both 0..1; the back ones go beyond.
float Eased(Ease ease, float time);

}  // namespace Engine
