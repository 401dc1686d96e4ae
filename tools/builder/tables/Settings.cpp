/*
 * Plans a job per settings file that proves the JSON readable as the game's own type and then
 * writes it out. PlanSettings pairs each type with a file name, PlanSetting makes the job, and
 * Check does the test.
 */
#include "builder/tables/Settings.h"

#include "assets/http/ConnectionSetting.h"
#include "desktop/ServiceSetting.h"
#include "engine/base/Json.h"
#include "extras/SupportMinigames.h"
#include "foundation/settings/DebugSetting.h"
#include "foundation/settings/LoadingSetting.h"
#include "foundation/settings/PackageSetting.h"
#include "foundation/settings/SystemSetting.h"

namespace Builder {
namespace {

template <class T>
void Check(const Engine::Json& json) {
  for (const auto& [name, value] : json.Entries()) {
    // A misspelt name gets an error of its own here, with the name in it.
    if (!Engine::FindMember(Engine::MembersOf<T>(), name))
      throw BuildError("the game knows no setting " + name);
  }
  // The value is dropped; it is read for the ReadError that a wrong value causes.
  Engine::ReadJson<T>(json);
}

template <class T>
void PlanSetting(Plan& plan, const std::string& name) {
  const std::string file = "settings/" + name + ".json";
  // Copies file and name into the job, as both end with this function.
  plan.Add(file, [=](Job& job) {
    const std::string text = job.Read(file);
    try {
      Check<T>(Engine::Json::Parse(text));
    } catch (const Engine::ReadError& error) {
      throw BuildError(error.what());
    }
    // The text goes out as it was read, not rewritten from the parsed value.
    job.Write("Setting/" + name + ".json", text);
  });
}

}  // namespace

void PlanSettings(Plan& plan) {
  PlanSetting<Nuvor::Base::PackageSetting>(plan, "PackageSetting");
  PlanSetting<Nuvor::Base::DebugSetting>(plan, "Debugsetting");
  PlanSetting<Nuvor::Desktop::ServiceSetting>(plan, "ServiceSetting");
  PlanSetting<Nuvor::Base::LoadingSetting>(plan, "LoadingSetting");
  PlanSetting<Nuvor::Framework::ConnectionSetting>(plan, "ConnectionSetting");
  PlanSetting<Nuvor::Framework::SystemSetting>(plan, "SystemSetting");
  PlanSetting<Nuvor::Game::SupportMinigames>(plan, "SupportMinigames");
}

}  // namespace Builder
