/*
 * Checks or switches all asset categories at once. The check and AllBundle go through Fields, so a
 * category missing there would be passed over.
 */
#include "foundation/settings/LoadingSetting.h"

#include "foundation/settings/Setting.h"

namespace Nuvor::Base {

LoadingSetting& LoadingSetting::Instance() {
  return OpenSettings::Get<LoadingSetting>("Setting/LoadingSetting");
}

bool LoadingSetting::IsAllResources() const {
  bool all = true;
  Engine::ForEachField<LoadingSetting>(
      [&](const auto& field) { all &= field.Get(*this) == AssetFrom::Resource; });
  return all;
}

// A fresh record has Resource in each field.
void LoadingSetting::AllResources() { *this = {}; }

void LoadingSetting::AllBundle() {
  Engine::ForEachField<LoadingSetting>([&](const auto& field) { this->*field.member = AssetFrom::Bundle; });
}

}  // namespace Nuvor::Base
