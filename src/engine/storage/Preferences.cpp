#include "engine/storage/Preferences.h"

#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <set>
#include <utility>

#include "engine/base/Background.h"
#include "engine/base/Clock.h"
#include "engine/base/Guard.h"
#include "engine/storage/Files.h"
#include "engine/storage/PreferencesFile.h"

namespace Engine {
namespace {

constexpr double longestWait = 30;  // seconds

// Changes on their way to the file in the background. Whoever locks them first decides: the background writes
// them, or the main thread takes them back.
struct Batch {
  std::mutex guard;
  std::vector<Preference> changes;
  bool settled = false, written = false;
};

struct Entry {
  PreferenceValue value;
  std::function<std::string()> produce;  // makes the value when it is needed
};

class Store {
 public:
  Store() = default;
  explicit Store(const std::string& path) : file(std::make_shared<PreferencesFile>(path)) {
    for (Preference& preference : file->TakeContent()) {
      entries[std::move(preference.key)].value = std::move(preference.value);
    }
  }

  bool IsOpen() const { return file && file->IsOpen(); }
  bool WasDamaged() const { return file && file->WasDamaged(); }

  bool Has(std::string_view key) const {
    const auto found = entries.find(key);
    return found != entries.end() && (found->second.produce || found->second.value.index() != 0);
  }

  template <class T>
  const T* Find(std::string_view key) {
    const auto found = entries.find(key);
    return found == entries.end() ? nullptr : std::get_if<T>(&ValueOf(found->first, found->second));
  }

  void Set(std::string_view key, PreferenceValue value) {
    Entry& entry = At(key);
    if (!entry.produce && entry.value == value) return;
    entry = {std::move(value), nullptr};
    Touch(key);
  }

  void SetLater(std::string_view key, std::function<std::string()> produce) {
    At(key).produce = std::move(produce);
    Touch(key);
  }

  void DeleteAll() {
    for (const auto& [key, entry] : entries) Set(key, {});
  }

  bool Flush() {
    Settle();
    if (changed.empty()) return true;
    const std::vector<Preference> changes = TakeChanges();
    if (file && file->Write(changes)) return true;
    GiveBack(changes);
    return false;
  }

  void FlushInBackground() {
    if (!IsOpen() || underway || changed.empty() || Clock::runTime - changedSince < longestWait) return;
    underway = std::make_shared<Batch>();
    underway->changes = TakeChanges();
    Background::Run(
        [batch = underway, file = file] {
          const std::lock_guard lock(batch->guard);
          if (!batch->settled) batch->written = file->Write(batch->changes);
        },
        [this, batch = underway] {
          if (batch == underway) Settle();
        });
  }

 private:
  Entry& At(std::string_view key) {
    const auto found = entries.find(key);
    return found != entries.end() ? found->second : entries[std::string(key)];
  }

  const PreferenceValue& ValueOf(const std::string& key, Entry& entry) {
    if (const auto produce = std::exchange(entry.produce, nullptr)) {
      Guarded([&] { entry.value = produce(); }, [&] { return "text of preference " + key; });
    }
    return entry.value;
  }

  void Touch(std::string_view key) {
    if (changed.empty()) changedSince = Clock::runTime;
    changed.emplace(key);
  }

  std::vector<Preference> TakeChanges() {
    std::vector<Preference> changes;
    for (const std::string& key : std::exchange(changed, {})) {
      changes.push_back({key, ValueOf(key, entries[key])});
    }
    return changes;
  }

  void GiveBack(const std::vector<Preference>& changes) {
    for (const Preference& change : changes) Touch(change.key);
  }

  // Waits for what is being written in the background, and takes back what isn't yet.
  void Settle() {
    const std::shared_ptr<Batch> batch = std::exchange(underway, nullptr);
    if (!batch) return;
    const std::lock_guard lock(batch->guard);
    batch->settled = true;
    if (!batch->written) GiveBack(batch->changes);
  }

  std::shared_ptr<PreferencesFile> file;
  std::map<std::string, Entry, std::less<>> entries;  // deleted ones stay, without a value
  std::set<std::string, std::less<>> changed;
  double changedSince = 0;
  std::shared_ptr<Batch> underway;
};

Store& TheStore() {
  static Store& store = *new Store;
  return store;
}

template <class T, class Otherwise>
T GetOr(std::string_view key, Otherwise otherwise) {
  const T* value = TheStore().Find<T>(key);
  return value ? *value : T(otherwise);
}

}  // namespace

bool Preferences::Open(const std::string& path) {
  Close();
  Files::MakeFolders(std::filesystem::absolute(path).parent_path());
  TheStore() = Store(path);
  return TheStore().IsOpen();
}

bool Preferences::Close() {
  const bool saved = Flush();
  TheStore() = {};
  return saved;
}

bool Preferences::WasDamaged() { return TheStore().WasDamaged(); }
bool Preferences::Has(std::string_view key) { return TheStore().Has(key); }

int32_t Preferences::Get(std::string_view key, int32_t otherwise) { return GetOr<int32_t>(key, otherwise); }
float Preferences::Get(std::string_view key, float otherwise) { return GetOr<float>(key, otherwise); }
std::string Preferences::Get(std::string_view key, std::string_view otherwise) {
  return GetOr<std::string>(key, otherwise);
}

void Preferences::Set(std::string_view key, int32_t value) { TheStore().Set(key, value); }
void Preferences::Set(std::string_view key, float value) { TheStore().Set(key, value); }
void Preferences::Set(std::string_view key, std::string_view value) {
  TheStore().Set(key, std::string(value));
}
void Preferences::SetLater(std::string_view key, std::function<std::string()> produce) {
  TheStore().SetLater(key, std::move(produce));
}

void Preferences::Delete(std::string_view key) { TheStore().Set(key, {}); }
void Preferences::DeleteAll() { TheStore().DeleteAll(); }

bool Preferences::Flush() { return TheStore().Flush(); }
void Preferences::EndOfFrame() { TheStore().FlushInBackground(); }

}  // namespace Engine
