/*
 * Loads assets of all kinds into one table, by type and key. LoadOf reads and finishes at once;
 * LoadLaterOf gathers those who ask in `waiting`, lets ReadNow run in the background and queues
 * the rest in `unfinished`, which FinishLoaded works off. Both ways end in Keep, which alone adds
 * to the table. The tables have no lock, so nothing that touches them may move into the background
 * part.
 */
#include "engine/assets/Assets.h"

#include <chrono>
#include <deque>
#include <map>
#include <vector>

#include "engine/assets/LoadedAssets.h"
#include "engine/base/Background.h"
#include "engine/base/Guard.h"

namespace Engine {
namespace {

using Key = std::pair<std::type_index, std::string>;

// Never destroyed, so the end of the program doesn't release assets in the midst of static
// destruction.
std::map<Key, std::shared_ptr<void>>& Loaded() {
  static auto& loaded = *new std::map<Key, std::shared_ptr<void>>;
  return loaded;
}

std::map<Key, std::vector<std::function<void(std::shared_ptr<void>)>>> waiting;
std::deque<std::function<void()>> unfinished;  // read, but not finished on the main thread

std::shared_ptr<void> Present(const Key& key) {
  const auto found = Loaded().find(key);
  return found == Loaded().end() ? nullptr : found->second;
}

}  // namespace

std::shared_ptr<void> Assets::ReadNow(const Kind& kind, const std::string& path) {
  std::shared_ptr<void> content;
  Guarded(
      [&] {
        const std::optional<AssetFile> file = Package::Read(path);
        if (!file || !kind.accepts(file->Ending())) throw std::runtime_error("not found");
        content = kind.read(*file);
      },
      [&] { return "asset " + path; });
  return content;
}

std::shared_ptr<void> Assets::Keep(const Kind& kind, const std::string& path, std::shared_ptr<void> content) {
  const Key key(kind.type, Package::Key(path));
  // Asked again, since LoadOf may have loaded the same asset while this one was read in the
  // background. The first stays, so that all share one.
  if (const auto present = Present(key)) return present;
  if (!content) return nullptr;
  // Only a finished asset enters the table. A failure isn't remembered, so the next request reads
  // the file again.
  if (!Guarded([&] { kind.finish(content.get()); }, [&] { return "asset " + path; })) return nullptr;
  Loaded()[key] = content;
  return content;
}

std::shared_ptr<void> Assets::LoadOf(const Kind& kind, std::string_view path) {
  if (path.empty()) return nullptr;
  if (const auto present = Present({kind.type, Package::Key(path)})) return present;
  return Keep(kind, std::string(path), ReadNow(kind, std::string(path)));
}

void Assets::LoadLaterOf(const Kind& kind, std::string_view path, Arrival arrival) {
  if (path.empty()) return arrival(nullptr);
  const Key key(kind.type, Package::Key(path));
  if (const auto present = Present(key)) return arrival(present);
  auto& others = waiting[key];
  others.push_back(std::move(arrival));
  // Whoever comes first starts the reading; the others get their answer from it.
  if (others.size() > 1) return;
  const auto content = std::make_shared<std::shared_ptr<void>>();
  Background::Run([&kind, content, path = std::string(path)] { *content = ReadNow(kind, path); },
                  [&kind, content, key, path = std::string(path)] {
                    unfinished.push_back([&kind, content, key, path] {
                      const std::shared_ptr<void> kept = Keep(kind, path, std::move(*content));
                      // Taken out before anybody is called: an arrival may ask for the same key
                      // again, which changes `waiting`.
                      const auto arrivals = std::exchange(waiting[key], {});
                      waiting.erase(key);
                      for (const auto& arrive : arrivals) {
                        Guarded([&] { arrive(kept); }, [&] { return "answer to asset " + path; });
                      }
                    });
                  });
}

void Assets::FinishLoaded(double milliseconds) {
  const auto start = std::chrono::steady_clock::now();
  while (!unfinished.empty()) {
    const auto finish = std::move(unfinished.front());
    unfinished.pop_front();
    finish();
    // Looked at after each asset, so at least one is finished per call, even with a limit of 0.
    const std::chrono::duration<double, std::milli> spent = std::chrono::steady_clock::now() - start;
    if (spent.count() > milliseconds) return;
  }
}

void Assets::DropUnused() {
  // A count of 1 is the table's own hold. What only a dropped asset held may stay until the next
  // call, if its turn came earlier.
  std::erase_if(Loaded(), [](const auto& entry) { return entry.second.use_count() == 1; });
}

void Assets::Forget() { Loaded().clear(); }

std::vector<std::string> LoadedAssets() {
  std::vector<std::string> paths;
  for (const auto& [key, content] : Loaded()) paths.push_back(key.second);
  return paths;
}

void Assets::Clear() {
  unfinished.clear();
  waiting.clear();
  Loaded().clear();
}

}  // namespace Engine
