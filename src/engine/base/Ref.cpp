#include "engine/base/Ref.h"

namespace Engine {
namespace {

constexpr int placesInChunk = 1024;

}  // namespace

constinit Referable::Place* Referable::firstFree = nullptr;

Referable::Referable() {
  // Places are never given back to the system, because references may look at them at any time.
  if (!firstFree) {
    Place* const chunk = new Place[placesInChunk];
    for (int i = 0; i + 1 < placesInChunk; ++i) chunk[i].nextFree = &chunk[i + 1];
    firstFree = chunk;
  }
  place = firstFree;
  firstFree = place->nextFree;
}

Referable::~Referable() { EndReferences(); }

void Referable::EndReferences() {
  if (!place) return;
  ++place->generation;
  place->nextFree = firstFree;
  firstFree = place;
  place = nullptr;
}

}  // namespace Engine
