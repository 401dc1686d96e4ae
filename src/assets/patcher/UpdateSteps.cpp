/*
 * Adds three steps to the driver with which a run can play through updates: pack a version, serve
 * it from this machine with a chosen fault, and change a package setting. Each step cuts its
 * arguments at the spaces and throws StepFailed when it can't do its work. The server and the
 * changed settings last beyond the step, so they must be set before the game looks for updates.
 */
#include "assets/patcher/UpdateSteps.h"

#include <cstdlib>
#include <filesystem>
#include <memory>

#include "engine/app/Driver.h"
#include "engine/app/SpoiltPackage.h"
#include "engine/app/SpoiltServer.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/Member.h"
#include "engine/storage/Files.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Framework {
namespace {

using Base::PackageSetting, Engine::SpoiltServer, Engine::StepFailed, Engine::TakePart;

// Made by the first `updates` step with that step's folder; later ones change only the fault.
std::unique_ptr<SpoiltServer> server;

// By the tool that lies beside the game, as authors do it.
void Pack(std::string_view arguments) {
  // Declarators are evaluated from left to right, so the order counts. What is left in `arguments`
  // is the new text, which may therefore contain spaces.
  const std::string folder(TakePart(arguments, ' ')), file(TakePart(arguments, ' ')),
      text(TakePart(arguments, ' '));
  std::string package = Engine::Files::Where().package;
  const std::string changed = folder + "/changed";
  if (file.empty()) {
    // A first version starts from nothing; with a file named, the folder keeps the earlier
    // versions.
    Engine::Files::Delete(folder);
  } else {
    Engine::SpoiltPackage::Change(changed, package, file, text, arguments);
    package = changed;
  }
  // On Linux this link leads to the running program, so the tool is found whatever the working
  // directory is.
  const std::string tool = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content";
  const std::string command = tool + " pack '" + folder + "' '" + package + "' >/dev/null";
  // The tool's output is thrown away; its exit status alone tells whether it worked.
  if (std::system(command.c_str()) != 0) throw StepFailed("it can't be packed");
}

void Serve(std::string_view arguments) {
  const std::string folder(TakePart(arguments, ' '));
  SpoiltServer::Fault fault = SpoiltServer::Fault::None;
  const std::string_view name = TakePart(arguments, ' ');
  // Without a name the fault stays None, so a plain `updates` step also ends an earlier fault.
  if (!name.empty() && !Engine::ValueByName(name, fault)) throw StepFailed("the server knows no such fault");
  if (!server) server = std::make_unique<SpoiltServer>(folder + "/server");
  server->SetFault(fault, std::string(arguments));
  PackageSetting& setting = PackageSetting::Instance();
  // UpdateServer::IsKnown wants both this switch and a host, so they are set together.
  setting.DoPatcher = true;
  setting.PhpServer = {.IP = "127.0.0.1", .Port = std::to_string(server->Port())};
}

void Set(std::string_view arguments) {
  const std::string_view name = TakePart(arguments, ' ');
  const Engine::Member* const member = Engine::FindMember(Engine::MembersOf<PackageSetting>(), name);
  // A value that the setting can't read ends in the same failure as an unknown name.
  if (!member || !member->Read(&PackageSetting::Instance(), arguments))
    throw StepFailed("the package has no such setting");
}

}  // namespace

// The second text of each entry describes what its handler takes apart, part by part, so the two
// must change together.
void AddUpdateSteps() {
  Engine::Driver::Add(
      {"pack", "FOLDER [FILE TEXT NEWTEXT]",
       "packs the package, see tools/content: as the first version or, after a text in one of its "
       "files was changed, as the next",
       Pack});
  Engine::Driver::Add({"updates", "FOLDER [none|slow|gone|still|missing|cut|login [PART]]",
                       "updates come from there, with this fault; only for addresses that contain PART",
                       Serve});
  Engine::Driver::Add(
      {"setting", "NAME VALUE", "one of Setting/PackageSetting is another one in this run", Set});
}

}  // namespace Nuvor::Framework
