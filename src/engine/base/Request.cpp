/*
 * Lists the living entries: the constructor adds an address, the destructor removes it.
 */
#include "engine/base/Request.h"

#include <algorithm>

namespace Engine {
namespace {

std::vector<const PendingEntry*>& Entries() {
  // Never freed, so an entry destroyed while the program exits still finds the list.
  static auto& entries = *new std::vector<const PendingEntry*>;
  return entries;
}

}  // namespace

PendingEntry::PendingEntry(std::string name) : name(std::move(name)) { Entries().push_back(this); }
PendingEntry::~PendingEntry() { std::erase(Entries(), this); }

std::vector<std::string> Pending() {
  std::vector<std::string> names;
  for (const PendingEntry* entry : Entries()) names.push_back(entry->name);
  return names;
}

}  // namespace Engine
