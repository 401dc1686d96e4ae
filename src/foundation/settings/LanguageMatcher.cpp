/*
 * Settles the game's language and keeps its code in the preferences. A listed code found there
 * wins; otherwise the package setting decides, which may pass the question on to the device.
 * SelectLan caches the answer, so Choose changes the stored code but not the running language.
 */
#include "foundation/settings/LanguageMatcher.h"

#include <algorithm>
#include <ranges>
#include <string_view>

#include "engine/app/Facts.h"
#include "engine/base/Contains.h"
#include "engine/storage/Preferences.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/Languages.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Framework {
namespace {

constexpr const char* storedUnder = "UseLanguage";

// The one whose name says most of the device's: zh_TW before zh.
std::string OfDevice() {
  const std::string device = Engine::Facts::Language();
  std::string_view code = "en";
  size_t longest = 0;
  for (const Base::Language& language : Base::languages) {
    for (const auto part : std::views::split(language.devices, ' ')) {
      const std::string_view name(part.begin(), part.end());
      // zh_TW first matches zh (2 letters, cn), then zh_TW (5 letters, tc) and ends as tc; a
      // device that matches nothing, such as fr, stays at en.
      if (name.size() <= longest || !device.starts_with(name)) continue;
      longest = name.size();
      code = language.code;
    }
  }
  return std::string(code);
}

std::string OfPackage() {
  const Base::PackageSetting& package = Base::PackageSetting::Instance();
  if (package.DefaultLanguage == Base::DefaultLanguage::kr) return "kr";
  if (package.DefaultLanguage == Base::DefaultLanguage::jp) return "jp";
  if (package.DefaultLanguage == Base::DefaultLanguage::Device) return OfDevice();
  return Game::NativeMgr::Current().SupportAutoLanguage() ? OfDevice() : "cn";
}

std::string ChooseFirst() {
  const std::string stored = Engine::Preferences::Get(storedUnder, "");
  // An empty or unlisted code fails here and is overwritten below.
  if (Engine::Contains(Base::languages, stored, &Base::Language::code)) return stored;
  const std::string chosen = OfPackage();
  Engine::Preferences::Set(storedUnder, chosen);
  return chosen;
}

}  // namespace

const std::string& LanguageMatcher::SelectLan() {
  static auto& selected = *new std::string;
  if (!selected.empty()) return selected;
  selected = ChooseFirst();
  // Emptied when the loop adaptor is destroyed, so that the next SelectLan reads the preferences
  // again.
  GlobalAdaptor::loopAdaptor().onDestroy.Add([](LoopAdaptor&) { selected.clear(); });
  return selected;
}

bool LanguageMatcher::HasWideLetters() {
  // Needs no check for the end, as SelectLan gives listed codes only.
  return std::ranges::find(Base::languages, SelectLan(), &Base::Language::code)->hasWideLetters;
}

std::string LanguageMatcher::Chosen() { return Engine::Preferences::Get(storedUnder, SelectLan()); }
void LanguageMatcher::Choose(const std::string& code) { Engine::Preferences::Set(storedUnder, code); }

}  // namespace Nuvor::Framework
