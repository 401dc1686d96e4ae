/*
 * Keeps preferences in memory and brings changes to a file, at once or in the background. The
 * functions of Preferences pass on to one Store, which Open and Close replace. A change only marks
 * its key; EndOfFrame must be called regularly, since it decides when marked keys are due and
 * hands them over as a Batch. Flush first settles the batch underway and then writes on the
 * calling thread. Entries damaged in the file may get their value from a second file, the copy,
 * and stay marked until they are set anew or KeepCopy accepts them.
 */
#include "engine/storage/Preferences.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <set>
#include <utility>

#include "engine/base/Background.h"
#include "engine/base/Clock.h"
#include "engine/base/Guard.h"
#include "engine/base/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/PreferencesFile.h"

namespace Engine {
namespace {

// Seconds that a change waits before it is saved, and from one attempt to the next when that fails.
constexpr double longestWait = 30, nextAttempt = 5;

// Changes on their way to the file in the background. Whoever locks them first decides: the background writes
// them, or the main thread takes them back.
struct Batch {
  std::mutex guard;
  std::vector<Preference> changes;
  bool settled = false;
  std::optional<bool> written;  // empty until it was tried
};

// A value of index 0 means that there is none. A waiting "produce" takes precedence over the
// value.
struct Entry {
  PreferenceValue value;
  Delegate<std::string()> produce;  // makes the value when it is needed
  bool isLost = false;              // the value is that of the copy, if it has one
};

class Store {
 public:
  Store() = default;
  explicit Store(const std::string& path) : path(path), file(std::make_shared<PreferencesFile>(path)) {
    if (!file->IsUsable()) return;
    for (Preference& preference : file->TakeContent()) {
      Entry& entry = entries[std::move(preference.key)];
      entry.isLost = std::holds_alternative<LostValue>(preference.value);
      if (!entry.isLost) entry.value = std::move(preference.value);
    }
    // The file is new although a copy exists, so its content was lost. This entry makes WasDamaged
    // answer true for keys that have no entry of their own.
    if (file->IsNew() && Files::Exists(CopyPath())) entries[""].isLost = true;
    if (WasDamaged()) ReadCopy();
    if (file->NeedsAll()) Flush();
  }

  bool IsUsable() const { return file && file->IsUsable(); }
  bool IsInUse() const { return file && file->IsInUse(); }
  bool CanSave() const { return !isFailing; }

  // --- Damage

  bool WasDamaged() const {
    return std::ranges::any_of(entries, [](const auto& entry) { return entry.second.isLost; });
  }
  bool WasDamaged(std::string_view key) const {
    const auto found = entries.find(key);
    return found != entries.end() ? found->second.isLost : entries.contains("") && entries.at("").isLost;
  }
  std::string FromCopy(std::string_view key) const {
    const auto found = copy.find(key);
    const auto* const text = found == copy.end() ? nullptr : std::get_if<std::string>(&found->second);
    return text ? *text : std::string();
  }

  // Accepts the present values as the right ones: lost marks are cleared and their keys touched,
  // so that the file loses the marks at the next save. The background gets its own list and path
  // and doesn't depend on this store any more.
  void KeepCopy() {
    copy.clear();
    std::vector<Preference> all;
    for (auto& [key, entry] : entries) {
      if (std::exchange(entry.isLost, false)) Touch(key);
      if (ValueOf(key, entry).index() != 0) all.push_back({key, entry.value});
    }
    if (!file) return;
    Background::Run([all = std::move(all), path = CopyPath()] {
      if (!PreferencesFile::Make(path, all)) Log::Warning("{0} can't be written", path);
    });
  }

  // --- Values

  bool Has(std::string_view key) const {
    const auto found = entries.find(key);
    return found != entries.end() && (found->second.produce || found->second.value.index() != 0);
  }

  // Runs a waiting producer first. Null also when the value has another type: an int32_t isn't
  // found as a float.
  template <class T>
  const T* Find(std::string_view key) {
    const auto found = entries.find(key);
    return found == entries.end() ? nullptr : std::get_if<T>(&ValueOf(found->first, found->second));
  }

  void Set(std::string_view key, PreferenceValue value) {
    Entry& entry = At(key);
    // An equal value needs no saving, but a waiting producer or a lost mark still has to be
    // replaced.
    if (!entry.produce && !entry.isLost && entry.value == value) return;
    entry = {std::move(value)};
    Touch(key);
  }

  void SetLater(std::string_view key, Delegate<std::string()> produce) {
    Entry& entry = At(key);
    // The text is made when it is first read or saved, so several calls before that cost only one
    // production.
    entry.produce = std::move(produce);
    entry.isLost = false;
    Touch(key);
  }

  void DeleteAll() {
    for (const auto& [key, entry] : entries) Set(key, {});
    // Otherwise later damage to the file could bring deleted values back from the copy.
    if (file) Files::Delete(CopyPath());
  }

  // --- The file

  bool Flush() {
    // This comes first so that a batch still waiting in the background can't overwrite newer
    // values afterwards.
    Settle();
    if (!file || !IsUsable()) return changed.empty();
    if (changed.empty() && !file->NeedsAll()) return true;
    const std::vector<Preference> changes = TakeChanges();
    isFailing = !file->Write(changes);
    if (isFailing) GiveBack(changes);
    return !isFailing;
  }

  void Hurry() { isUrgent = true; }

  void FlushInBackground() {
    if (!IsUsable() || underway || !IsTime()) return;
    underway = std::make_shared<Batch>();
    // The first attempt carries no changes unless the file needs all; they stay marked and wait
    // their time. Producers run here, on the calling thread, and the background gets finished
    // values.
    if (isTried || file->NeedsAll()) underway->changes = TakeChanges();
    isTried = true;
    lastAttempt = Clock::runTime;
    // The batch and the file are shared, so they outlive a store that is replaced meanwhile. The
    // second function does nothing when Flush has settled this batch already.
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
  std::string CopyPath() const { return path + ".copy"; }

  void ReadCopy() {
    if (!Files::Exists(CopyPath())) return;
    for (Preference& preference : PreferencesFile(CopyPath()).TakeContent()) {
      if (std::holds_alternative<LostValue>(preference.value)) continue;
      // Only lost keys take the copy's value, and they stay marked as lost. If "volume" is lost
      // and "name" is whole, "volume" comes from the copy and "name" keeps what the file says.
      if (WasDamaged(preference.key)) entries[preference.key] = {preference.value, nullptr, true};
      copy[std::move(preference.key)] = std::move(preference.value);
    }
  }

  Entry& At(std::string_view key) {
    const auto found = entries.find(key);
    return found != entries.end() ? found->second : entries[std::string(key)];
  }

  const PreferenceValue& ValueOf(const std::string& key, Entry& entry) {
    // The producer is taken out before it runs, so it runs once even if it throws or asks for its
    // own key. When it throws, the earlier value remains.
    if (const auto produce = std::exchange(entry.produce, nullptr)) {
      Guarded([&] { entry.value = produce(); }, [&] { return "text of preference " + key; });
    }
    return entry.value;
  }

  void Touch(std::string_view key) {
    // The wait counts from the first unsaved change, so steady changes can't put off saving: those
    // made at 10 and 35 seconds are both due at 40.
    if (changed.empty()) changedSince = Clock::runTime;
    if (!changed.contains(key)) changed.emplace(key);  // emplace takes memory for known ones, too
  }

  // The first attempt only shows whether the disk takes anything: the player must not play for half a minute
  // to find out.
  bool IsTime() const {
    if (!isTried) return true;
    // Tries again even without changes, so that CanSave can recover once the disk takes data
    // again.
    if (isFailing) return Clock::runTime - lastAttempt >= nextAttempt;
    return !changed.empty() && (isUrgent || Clock::runTime - changedSince >= longestWait);
  }

  std::vector<Preference> TakeChanges() {
    isUrgent = false;
    if (file->NeedsAll()) {
      for (const auto& [key, entry] : entries) changed.insert(key);
    }
    std::vector<Preference> changes;
    // The set is emptied before the loop, so a preference that a producer sets is marked in the
    // new set and not in the one being walked.
    for (const std::string& key : std::exchange(changed, {})) {
      Entry& entry = entries[key];
      const PreferenceValue& value = ValueOf(key, entry);
      // Writing the mark instead of the value keeps the damage known after the next start.
      changes.push_back({key, entry.isLost ? LostValue() : value});
    }
    return changes;
  }

  void GiveBack(const std::vector<Preference>& changes) {
    // Only the keys go back. Their values are looked up again at the next attempt, so a newer one
    // isn't replaced by the one that failed.
    for (const Preference& change : changes) Touch(change.key);
  }

  // Waits for what is being written in the background, and takes back what isn't yet.
  void Settle() {
    const std::shared_ptr<Batch> batch = std::exchange(underway, nullptr);
    if (!batch) return;
    // The background holds this lock while it writes, so this waits for a write that has begun.
    // One that hasn't begun finds "settled" set and writes nothing; its changes are marked again,
    // as are those of a failed write.
    const std::lock_guard lock(batch->guard);
    batch->settled = true;
    if (batch->written) isFailing = !*batch->written;
    if (!batch->written.value_or(false)) GiveBack(batch->changes);
  }

  std::string path;
  std::shared_ptr<PreferencesFile> file;
  std::map<std::string, Entry, std::less<>> entries;         // deleted ones stay, without a value
  std::map<std::string, PreferenceValue, std::less<>> copy;  // only after damage
  std::set<std::string, std::less<>> changed;
  double changedSince = 0, lastAttempt = 0;
  bool isTried = false, isFailing = false, isUrgent = false;
  std::shared_ptr<Batch> underway;
};

Store& TheStore() {
  // Never destroyed, and background tasks keep its address, so Open and Close assign to it.
  // Nothing is saved by itself when the program ends.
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
  // The former store is saved before it is replaced. If the new file isn't usable, values can
  // still be set and read, but only in memory.
  Close();
  Files::MakeFolders(std::filesystem::absolute(path).parent_path());
  TheStore() = Store(path);
  return TheStore().IsUsable();
}

bool Preferences::Close() {
  // Changes that can't be saved here are dropped with the store; the answer tells the caller.
  const bool saved = Flush();
  TheStore() = {};
  return saved;
}

bool Preferences::IsInUse() { return TheStore().IsInUse(); }
bool Preferences::CanSave() { return TheStore().CanSave(); }
bool Preferences::WasDamaged() { return TheStore().WasDamaged(); }
bool Preferences::WasDamaged(std::string_view key) { return TheStore().WasDamaged(key); }
std::string Preferences::FromCopy(std::string_view key) { return TheStore().FromCopy(key); }
void Preferences::KeepCopy() { TheStore().KeepCopy(); }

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
void Preferences::SetLater(std::string_view key, Delegate<std::string()> produce) {
  TheStore().SetLater(key, std::move(produce));
}

void Preferences::Delete(std::string_view key) { TheStore().Set(key, {}); }
void Preferences::DeleteAll() { TheStore().DeleteAll(); }

bool Preferences::Flush() { return TheStore().Flush(); }
// Writes nothing itself: it only shortens the wait that EndOfFrame observes.
void Preferences::FlushSoon() { TheStore().Hurry(); }
void Preferences::EndOfFrame() { TheStore().FlushInBackground(); }

}  // namespace Engine
