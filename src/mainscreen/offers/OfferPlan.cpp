/*
 * Turns reports of occasions into offers: Report finds the row, Consider opens, drops or keeps it
 * by its moment, and Watch lets a kept one in after four calm seconds. LetIn notes the offer
 * before it opens, so the limits already hold by then.
 */
#include "mainscreen/offers/OfferPlan.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/save/BaseData.h"
#include "core/save/PlayerClock.h"

namespace Nuvor::Game {

void OfferPlan::Report(Occasion occasion) {
  if (!present) return;
  const auto row = std::ranges::find(present->rows, occasion, &Row::occasion);
  if (row != present->rows.end() && row->offer.MayCome(occasion)) present->Consider(*row);
}

void OfferPlan::Consider(const Row& row) {
  if (row.moment == Moment::Always) return row.offer.Come(row.occasion);
  if (row.moment == Moment::Now) {
    if (IsInTime(row)) LetIn(row);
  } else if (!next || &row < next) {
    // The rows lie in one vector, so a lower address means more important: row 2 displaces a
    // waiting row 5, but row 7 doesn't.
    next = &row;
    calmSeconds = 0;
  }
}

// Who looks at an offer meanwhile needs no other.
void OfferPlan::Watch(bool isAtHome) {
  constexpr int32_t calm = 4;
  // Runs even when nothing waits, as it measures time away by the gap between calls.
  manners.Count();
  if (next && (IsAnyOpen() || !next->offer.MayCome(next->occasion))) next = nullptr;
  if (!next) return;
  calmSeconds = isAtHome && IsInTime(*next) ? calmSeconds + 1 : 0;
  if (calmSeconds >= calm) LetIn(*std::exchange(next, nullptr));
}

bool OfferPlan::IsAnyOpen() const {
  return std::ranges::any_of(
      rows, [](const Row& row) { return row.most != Most::Unlimited && row.offer.IsOpen(); });
}

bool OfferPlan::IsInTime(const Row& row) const {
  if (IsAnyOpen() || !OfferManners::IsCalm(row.occasion)) return false;
  if (row.most == Most::Unlimited) return true;
  if (row.most == Most::OnceARun && come.contains(row.occasion)) return false;
  // The OnceADay rows share this one saved time, so one of them uses up the day for the others.
  const bool isToday = !PlayerClock::IsNewDay(The<BaseData>().DailyShopTime);
  return manners.MayCome() && !(row.most == Most::OnceADay && isToday);
}

void OfferPlan::LetIn(const Row& row) {
  come.insert(row.occasion);
  if (row.most == Most::OnceADay) The<BaseData>().SetDailyShopTime(Engine::DateTime::Now());
  if (row.most != Most::Unlimited) manners.NoteOffer();
  row.offer.Come(row.occasion);
}

}  // namespace Nuvor::Game
