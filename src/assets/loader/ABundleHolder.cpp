/*
 * Keeps a table from bundle names to shared records and counts their users. Obtain enters a record
 * and starts a routine that first obtains the bundles it depends on, waits for their loads to end,
 * and then fetches its own file. Counting down and closing are separate steps: a Release that
 * reaches 0 leaves the bundle open, and a further one at 0 frees it if it isn't kept. Free takes
 * the record out of the table and releases its dependencies, while other owners of the pointer
 * keep the record itself alive.
 */
#include "assets/loader/ABundleHolder.h"

#include <algorithm>

#include "assets/loader/BundleCatalogue.h"
#include "foundation/log/ULogger.h"
#include "foundation/settings/DebugSetting.h"

namespace Nuvor::Framework {
namespace {

using Base::DebugSetting, FirmWare::ULogger;

Engine::OrderedMap<std::string, ABundleHolder::Record>& Caches() {
  static auto& caches = *new Engine::OrderedMap<std::string, ABundleHolder::Record>;
  return caches;
}

// Bundles that need each other would wait for each other without end.
bool IsWaitingFor(const std::string& bundle, const std::string& other) {
  const ABundleHolder::Record* const record = Caches().Find(bundle);
  // If A and B need each other, A's load obtains B, and B's load then finds A unloaded with B in
  // its list, so B goes ahead without A.
  return record && !(*record)->Loaded && std::ranges::count(BundleCatalogue::DependenciesOf(bundle), other);
}

}  // namespace

void ABundleCache::Obtain() {
  ++RefCount;
  if (DebugSetting::Instance().PrintAssetBundleRefenceCount)
    ULogger::Dbg(0, "资源包引用计数+1 ---> {0} ： {1}", RefCount, BundlePath);
}

void ABundleCache::Release() {
  const bool print = DebugSetting::Instance().PrintAssetBundleRefenceCount;
  // After two Obtain calls, two Release calls bring the count from 2 to 0 and the third one closes
  // the bundle.
  if (RefCount > 0) {
    --RefCount;
    if (print) ULogger::Dbg(0, "资源包引用计数-1 ---> {0} ： {1}", RefCount, BundlePath);
  } else if (DontCache) {
    if (print) ULogger::Dbg(0, "资源包引用计数清零,将卸载资源包 ： {0}", BundlePath);
    // Free may drop the last owner of this record, so it gets a copy of the name, and no member
    // may be touched after the call.
    ABundleHolder::Free(std::string(BundlePath));
  }
}

ABundleHolder::Record ABundleHolder::GetBundle(const std::string& bundlePath, bool dontCache, bool obtain) {
  const Record* const found = Caches().Find(bundlePath);
  if (!found) return nullptr;
  const Record record = *found;
  // The flag can only go from true to false. Passing true therefore leaves it as it is, which is
  // how to look up a record without changing it.
  record->DontCache = record->DontCache && dontCache;
  if (obtain) record->Obtain();
  return record;
}

ABundleHolder::Record ABundleHolder::Obtain(const std::string& bundlePath, bool dontCache) {
  if (const Record present = GetBundle(bundlePath, dontCache, true)) return present;
  const auto record =
      std::make_shared<ABundleCache>(ABundleCache{.BundlePath = bundlePath, .DontCache = dontCache});
  // The record must be in the table before its load starts, so that a dependency that asks for
  // this bundle finds it instead of loading it a second time.
  Caches().Set(bundlePath, record);
  Engine::Routines::Start(Load(record));
  record->Obtain();
  return record;
}

Engine::Routine ABundleHolder::Load(Record record) {
  // There is no wait inside this loop, because the list belongs to the catalogue and could be
  // cleared between two frames.
  for (const std::string& name : BundleCatalogue::DependenciesOf(record->BundlePath)) {
    if (!IsWaitingFor(name, record->BundlePath)) record->Deps.push_back(Obtain(name, record->DontCache));
  }
  const std::vector<Record> others = record->Deps;  // who closes this one meanwhile lets go of them
  for (const Record& other : others) {
    const ABundleCache* const needed = other.get();
    if (!needed->Loaded) co_await Engine::Until([needed] { return needed->Loaded; });
  }
  const auto opening = AssetBundleLoader::Fetch(record->BundlePath);
  const auto* const request = opening.get();
  co_await Engine::Until([request] { return request->finish; });
  record->Code = opening->code;
  record->Bundle = opening->bundle;
  // Set last, and after a failure too: those who wait read Code and Bundle as soon as they see it.
  record->Loaded = true;
}

void ABundleHolder::Free(const std::string& bundlePath) {
  const Record* const found = Caches().Find(bundlePath);
  if (!found) return;
  const Record record = *found;
  Caches().Remove(bundlePath);
  // Deps is emptied before the releases, which may free further bundles in turn, so each
  // dependency is let go once.
  for (const Record& needed : std::exchange(record->Deps, {})) needed->Release();
}

std::string ABundleHolder::Print() {
  std::string text;
  for (const bool isKept : {false, true}) {
    for (const auto& [name, record] : Caches()) {
      // The first pass skips records with DontCache false, the second those with true.
      if (record->DontCache == isKept) continue;
      text += Engine::Format("{0} {1}{2}\n", record->RefCount, name, isKept ? " (kept)" : "");
    }
  }
  return text;
}

void ABundleHolder::ClearCache() {
  for (const std::string& name : Caches().Keys()) {
    // Each name is looked up anew, since an earlier Free may have closed this bundle as a
    // dependency. RefCount plays no part here.
    const Record* const record = Caches().Find(name);
    if (record && (*record)->DontCache) Free(name);
  }
}

}  // namespace Nuvor::Framework
