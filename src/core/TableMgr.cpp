/*
 * Loads the one asset that holds the data tables, publishes its rows for lookup and tells those
 * who wait. The loader reads the asset through the AssetKind specialization, and its callback then
 * publishes, reports the result and emits the event, in that order.
 */
#include "core/TableMgr.h"

#include "assets/loader/LoaderMgr.h"
#include "core/tables/TableRoot.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/events/StartEvents.h"
#include "foundation/log/ULogger.h"
#include "foundation/settings/LoadingSetting.h"
#include "presentation/audio/AudioT.h"

// Has to stand before LoadAsync is used with this type, which would otherwise instantiate the
// general template.
template <>
struct Engine::AssetKind<Nuvor::Game::Tables::tTableRoot> {
  using tTableRoot = Nuvor::Game::Tables::tTableRoot;
  static bool Accepts(std::string_view ending) { return ending == "asset"; }
  static std::shared_ptr<tTableRoot> Read(const AssetFile& file) {
    return std::make_shared<tTableRoot>(tTableRoot::Read(file.bytes));
  }
};

namespace Nuvor::Game {

using Framework::LoaderMgr;
using Framework::LocalCode;
using Tables::tTableRoot;

static std::string PathOfSound(uint32_t id) {
  const auto* const sound = Table<Tables::tAudioRes>::FindItemByID(id);
  // An unknown sound gives an empty path rather than an error.
  return sound ? sound->path : std::string();
}

// The rows move out of the asset, which nobody else uses.
void TableMgr::LoadScTable(std::function<void(LocalCode)> onLoaded) {
  FirmWare::ULogger::Dbg(0, "开始加载表{0}", Engine::Clock::runTime);
  const auto publish = [onLoaded](LocalCode code, const Engine::Asset<tTableRoot>& root) {
    if (root) {
      std::move(*root).Publish();
      // Set after publishing, because PathOfSound searches the table of sounds.
      AudioT::pathOf = &PathOfSound;
      FirmWare::ULogger::Dbg(0, "表加载完成{0}", Engine::Clock::runTime);
    }
    // No root is a failure even if the loader says SUCCESS, which then becomes FAILED; another
    // code is passed on unchanged.
    if (onLoaded) onLoaded(root ? LocalCode::SUCCESS : code == LocalCode::SUCCESS ? LocalCode::FAILED : code);
    if (root) Framework::EventEmitter::Emit(AllTableLoadFinishEvent());
  };
  LoaderMgr::LoadAsync<tTableRoot>("Table/tTableRoot.asset", Base::LoadingSetting::Instance().GetLoadTable(),
                                   LoaderMgr::Channel::Data, LoaderMgr::Priority::TABLE, false, publish);
}

// The tables arrive together in one asset, so one of them can answer for the rest.
bool TableMgr::IsLoaded() { return Table<Tables::tItem>::IsLoadDone(); }

}  // namespace Nuvor::Game
