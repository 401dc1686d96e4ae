/*
 * Converts a package's list of files from and to text, checks bytes against the listed hashes and
 * passes on reports of damage. Reports from any thread are posted to the main thread, where one
 * shared set of paths keeps the handler from hearing of a file twice.
 */
#include "engine/assets/PackageList.h"

#include <charconv>
#include <set>

#include "engine/base/AttributeValue.h"
#include "engine/base/Log.h"
#include "engine/base/MainThread.h"

namespace Engine {
namespace {

struct Damage {
  std::function<void(const std::string&)> handler;
  std::set<std::string> told;
};

Damage& The() {
  static Damage& damage = *new Damage;
  return damage;
}

}  // namespace

// One file a line: its hash, a blank, its path.
PackageList::PackageList(std::string_view text) {
  while (!text.empty()) {
    std::string_view line = TakePart(text, '\n');
    const std::string_view number = TakePart(line, ' ');
    uint64_t hash = 0;
    std::from_chars(number.data(), number.data() + number.size(), hash, 16);
    // Only the first blank divides: "1f a b.png" gives hash 0x1f and path "a b.png". A repeated
    // path keeps its first hash.
    if (!line.empty()) hashes.emplace(line, hash);
  }
}

std::string PackageList::ToText() const {
  std::string text;
  for (const auto& [path, hash] : hashes) {
    char number[16];
    text.append(number, std::to_chars(number, std::end(number), hash, 16).ptr).append(" ").append(path);
    text += '\n';
  }
  return text;
}

uint64_t PackageList::HashOf(std::string_view bytes) {
  uint64_t hash = 0xcbf29ce484222325;
  // Lists already written hold these hashes, so other constants or another order of steps would
  // make their files seem damaged.
  for (const unsigned char byte : bytes) hash = (hash ^ byte) * 0x100000001b3;
  return hash;
}

bool PackageList::IsIntact(const std::string& path, std::string_view bytes) const {
  const auto listed = hashes.find(path);
  return listed == hashes.end() || listed->second == HashOf(bytes);
}

void PackageList::SetDamageHandler(std::function<void(const std::string& path)> handler) {
  // Also empties the set of told paths, so a new handler hears of a file again when it is next
  // reported.
  The() = {std::move(handler), {}};
}

void PackageList::TellDamage(const std::string& path) {
  MainThread::Post([path] {
    if (!The().told.insert(path).second) return;
    Log::Error("{0} is damaged or missing", path);
    if (The().handler) The().handler(path);
  });
}

}  // namespace Engine
