/*
 * Hands out shop gifts and growth fund steps. A claim first repeats its own MayClaim test, then
 * opens a DBLiteMgr::Together that lives until the method returns, so the note that something was
 * taken and the payment fall within one scope. ShopModel and PetModel keep the notes and waiting
 * times, while the goods go to the bag or, for orders, to the mall. ShopModel's claim methods pay
 * nothing themselves, so the payment has to follow here.
 */
#include "shop/ShopGifts.h"

#include "core/GamePlayer.h"
#include "core/save/DBLiteMgr.h"
#include "core/tables/GlobalTable.h"
#include "core/wallet/BagController.h"
#include "core/wallet/KnownItems.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "pets/PetModel.h"
#include "shop/MonthCardTerms.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

static void PayDiamonds(EAddWay way, int32_t count, Engine::Vector2 from = {0, 0}) {
  BagController::AddItem(way, BagController::id_SOURCE_DIAMOND, static_cast<uint32_t>(count), from);
}

static void GiveSnack(Engine::Vector2 from) {
  const std::vector<int32_t>& snack =
      tGlobal::ListOf(Setting::FreeSnack);  // item, count, seconds to the next
  // The third value is a wait in seconds: with 7200 the next snack is due two hours from now.
  The<PetModel>().SetFreeSnackTime(Framework::DateTimeExtensions::NowSeconds() + snack.at(2));
  BagController::AddItem(EAddWay::FreeSnack, static_cast<uint32_t>(snack[0]), static_cast<uint32_t>(snack[1]),
                         from);
}

bool ShopGifts::MayClaim(Gift gift) {
  const ShopModel& shop = The<ShopModel>();
  switch (gift) {
    case Gift::Diamonds:
      return shop.CanClaimFreeDiamond();
    case Gift::Snack:
      return The<PetModel>().CheckSnackRedPointState() > 0;
    case Gift::Orders:
      return shop.ShopOrderRD() > 0;
    case Gift::MonthCard:
      return shop.IsMonthCardWaiting();
  }
  return false;
}

bool ShopGifts::Claim(Gift gift, Engine::Vector2 from) {
  if (!MayClaim(gift)) return false;
  const DBLiteMgr::Together together;
  ShopModel& shop = The<ShopModel>();
  switch (gift) {
    case Gift::Diamonds:
      shop.ClaimFreeDiamond();
      PayDiamonds(EAddWay::None, shop.GetFreeDiamondNum(), from);
      break;
    case Gift::Snack:
      GiveSnack(from);
      break;
    case Gift::Orders:
      shop.ClaimFreeOrder();
      // The setting counts minutes and the mall is given seconds, so 30 becomes 1800. Widening
      // before the multiplication keeps it from overflowing 32 bits.
      The<MallModel>().SetAutoReciveByShop(int64_t{shop.GetFreeOrderNum()} * 60);
      break;
    case Gift::MonthCard:
      shop.MonthCardGetDaily();
      PayDiamonds(EAddWay::MonthCard, static_cast<int32_t>(MonthCardTerms::DiamondsPerDay()));
      break;
  }
  return true;
}

bool ShopGifts::MayClaim(const Tables::tFund& step) {
  // The fund item must be in the bag, the stars must reach the step, and the step must be
  // unclaimed. Claim's SetFundNum makes the last test fail from then on, so a step is paid once.
  return BagController::IsEnough(KnownItems::growthFund, 1) &&
         int64_t{BagController::GetStarNum()} >= step.fame && !The<ShopModel>().GetFundNum(step.id);
}

bool ShopGifts::Claim(const Tables::tFund& step) {
  if (!MayClaim(step)) return false;
  const DBLiteMgr::Together together;
  The<ShopModel>().SetFundNum(step.id);
  PayDiamonds(EAddWay::Fund, step.diamond);
  return true;
}

}  // namespace Nuvor::Game
