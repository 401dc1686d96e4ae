#include "foundation/settings/LanguageMatcher.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/app/Facts.h"
#include "engine/base/Contains.h"
#include "engine/storage/Preferences.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Framework {
namespace {

constexpr const char* storedUnder = "UseLanguage";

// By the beginning of the device's language.
struct Language {
  std::string_view device, code;
};
constexpr std::array<Language, 10> languages{{{"zh_TW", "tc"},
                                              {"zh_HK", "tc"},
                                              {"zh_MO", "tc"},
                                              {"zh", "cn"},
                                              {"en", "en"},
                                              {"ja", "jp"},
                                              {"ko", "kr"},
                                              {"th", "tai"},
                                              {"vi", "vn"},
                                              {"id", "id"}}};

std::string OfDevice() {
  const std::string device = Engine::Facts::Language();
  const auto found = std::ranges::find_if(
      languages, [&](const Language& known) { return device.starts_with(known.device); });
  return std::string(found == languages.end() ? "en" : found->code);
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
  if (Engine::Contains(languages, stored, &Language::code)) return stored;
  const std::string chosen = OfPackage();
  Engine::Preferences::Set(storedUnder, chosen);
  return chosen;
}

}  // namespace

const std::string& LanguageMatcher::SelectLan() {
  static auto& selected = *new std::string;
  if (!selected.empty()) return selected;
  selected = ChooseFirst();
  GlobalAdaptor::loopAdaptor().onDestroy.Add([](LoopAdaptor&) { selected.clear(); });
  return selected;
}

bool LanguageMatcher::HasWideLetters() {
  constexpr std::string_view wide[] = {"cn", "tc", "jp", "kr"};
  return Engine::Contains(wide, SelectLan());
}

std::string LanguageMatcher::Chosen() { return Engine::Preferences::Get(storedUnder, SelectLan()); }
void LanguageMatcher::Choose(const std::string& code) { Engine::Preferences::Set(storedUnder, code); }

}  // namespace Nuvor::Framework
