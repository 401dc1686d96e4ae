/*
 * Reports companies that a player could never get to know. Introductions starts from those with
 * lockstate 0 and adds whomever the reachable chats speak of, until nothing new turns up;
 * CheckAlbum then reports every company left out.
 */
#include <algorithm>

#include "builder/check/Content.h"

namespace Builder {
namespace {

using namespace Nuvor::Game::Tables;
using enum Nuvor::Game::ChatTrigger;

// Who can be met: whoever comes by itself, and whom somebody speaks of who can be met, too.
class Introductions {
 public:
  explicit Introductions(const Content& content) : content(content) {
    for (const tCompany& company : content.tables.tCompany.items)
      if (company.lockstate == 0) known.insert(company.id);
    // any_of stops at the first chat with news and the search starts over, so the order of the
    // rows doesn't matter: if 1 tells of 2 and 2 of 3, all are found. It ends because the set only
    // grows and the stories name a limited number of ids.
    while (std::ranges::any_of(content.tables.tPhoneCondition.items,
                               [this](const tPhoneCondition& chat) { return Hear(chat); })) {
    }
  }
  bool Reach(const tCompany& company) const { return known.contains(company.id); }

 private:
  // Whether there was any news in it.
  bool Hear(const tPhoneCondition& chat) {
    // For these two triggers the condition is a company's id, and that company must be known
    // first. Chats with other triggers are taken as reachable.
    const bool isFromCompany = chat.triggerName == TopLevelReached || chat.triggerName == CompanySettled;
    if (isFromCompany && !known.contains(chat.condition)) return false;
    const tPhone* const talk = FindRow(content.tables.tPhone, chat.chatId);
    const auto told = talk ? content.stories.find(talk->dtAsset) : content.stories.end();
    // A chat without a phone row or a story brings no news.
    if (told == content.stories.end()) return false;
    const size_t before = known.size();
    known.insert(told->second.begin(), told->second.end());
    return known.size() > before;
  }

  const Content& content;
  std::set<int64_t> known;
};

}  // namespace

void CheckAlbum(const Content& content, Problems& problems) {
  const Introductions introductions(content);
  for (const tCompany& company : content.tables.tCompany.items) {
    if (!introductions.Reach(company))
      problems.Add(PlaceOf("tCompany", company.id, "lockstate"),
                   "nobody who can come introduces it: the album stays incomplete");
  }
}

}  // namespace Builder
