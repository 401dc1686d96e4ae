/*
 * Checks what the answers in stories bring and cost. CheckStories first has CheckPets compare the
 * pets of the stories with each other, by the stars the stories need, and then looks for stories
 * in which no answer is free. Both take the answers of a story from content.stories by its dtAsset
 * and pass over stories that aren't found there.
 */
#include <algorithm>
#include <map>
#include <set>

#include "builder/check/Content.h"

namespace Builder {
namespace {

using Nuvor::Game::Tables::tTreeholeCondition;

// Pets that a story brings: whatever the player answers, or at least for one answer.
struct Pets {
  std::set<uint32_t> always, maybe;
};

// Follows an answer to its event row, from there by object3 to the ending, by rewardType to the
// drop group, and keeps the items that are pets. If a link has no row, the answer brings none.
std::set<uint32_t> PetsFor(const Content& content, int64_t answer) {
  std::set<uint32_t> pets;
  const auto* const outcome = FindRow(content.tables.tTreeholeEvent, answer);
  const auto* const ending = outcome ? FindRow(content.tables.tTreeholeEnding, outcome->object3) : nullptr;
  const auto* const reward = ending ? FindRow(content.tables.tDropGroup, ending->rewardType) : nullptr;
  if (!reward) return pets;
  for (const uint32_t id : reward->itemIdGroups) {
    const auto* const item = FindRow(content.tables.tItem, id);
    if (item && item->itemType == Nuvor::Game::EnumDefine::ItemType::Pet) pets.insert(id);
  }
  return pets;
}

Pets PetsOf(const Content& content, const tTreeholeCondition& story) {
  Pets pets;
  const auto told = content.stories.find(story.dtAsset);
  if (told == content.stories.end()) return pets;
  std::map<uint32_t, size_t> answers;
  for (const int64_t answer : told->second) {
    // PetsFor returns a set, so an answer counts once for a pet even if its reward lists it twice.
    // With three answers, a count of 3 means always, 1 or 2 maybe.
    for (const uint32_t pet : PetsFor(content, answer)) ++answers[pet];
  }
  for (const auto& [pet, count] : answers)
    (count == told->second.size() ? pets.always : pets.maybe).insert(pet);
  return pets;
}

// Else the pet lives here already when it comes to ask for a place, and the answer costs something for
// nothing.
void CheckPets(const Content& content, Problems& problems) {
  const auto& stories = content.tables.tTreeholeCondition.items;
  for (const tTreeholeCondition& story : stories) {
    for (const uint32_t pet : PetsOf(content, story).always) {
      for (const tTreeholeCondition& other : stories) {
        // Stories that need fewer stars come first and are fine. If this one needs 5, others that
        // need 5 or 8 are compared: with equal stars the order isn't certain.
        if (&other == &story || other.starneed < story.starneed) continue;
        const Pets others = PetsOf(content, other);
        if (others.maybe.contains(pet) || others.always.contains(pet))
          problems.Add(PlaceOf("tTreeholeCondition", story.id, "starneed"),
                       "always brings pet {0}: it must come after story {1}, which may bring it, too", pet,
                       other.id);
      }
    }
  }
}

}  // namespace

void CheckStories(const Content& content, Problems& problems) {
  CheckPets(content, problems);
  const auto isFree = [&](int64_t answer) {
    const auto* const outcome = FindRow(content.tables.tTreeholeEvent, answer);
    // An answer without an event row counts as free, as does one whose object1 is empty.
    return !outcome || outcome->object1.empty();
  };
  for (const auto& story : content.tables.tTreeholeCondition.items) {
    const auto told = content.stories.find(story.dtAsset);
    // none_of holds for an empty list, so a story without answers would otherwise be reported.
    if (told == content.stories.end() || told->second.empty()) continue;
    if (std::ranges::none_of(told->second, isFree))
      problems.Add(PlaceOf("tTreeholeCondition", story.id, "dtAsset"),
                   "each answer costs something: who can't pay couldn't go on");
  }
}

}  // namespace Builder
