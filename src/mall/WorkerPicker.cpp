/*
 * Lets the player choose a worker for one post of a store. OnOpen notes store and post from the
 * event, clears the choice and builds the list that the scroll view shows through Fill. A click on
 * a row goes to Select, and the sure button passes the choice to Settle, which checks it and moves
 * the workers. The screen closes after a successful move and stays open after a refusal.
 */
#include "mall/WorkerPicker.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/Tips.h"
#include "core/events/HostEvents.h"
#include "core/tables/Table.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/EventEmitter.h"
#include "mall/MallModel.h"
#include "mall/StoreManager.h"
#include "presentation/LanguageUtility.h"
#include "presentation/UIHelper.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tShopworker;

namespace {

const TextId freeText{1774}, busyText{1789}, alreadyThereText{1824};

enum Bonus { Income = 3, Speed = 7 };  // of tShopworker.incometype

std::string BonusOf(const tShopworker& row) {
  if (row.incometype != Income && row.incometype != Speed) return "";
  return LanguageUtility::ToWords(static_cast<uint32_t>(row.incomedes),
                                  row.incometype == Income ? row.incomeUP : row.cookingSpeed);
}

// A store without an entity in the scene counts as not cooking.
bool IsCooking(uint32_t storeId) {
  const auto store = StoreManager::GetStoreEntity(storeId);
  return store && store->CurOrderId != 0;
}

}  // namespace

struct WorkerPicker::Row {
  Engine::Ref<Engine::Image> ground, ImgIcon, ImgBuf, ImgTag;
  Engine::Ref<Engine::Label> LblName, LblStore, LblIncome;
  Engine::Ref<FirmWare::EventAdaptor> BtnClick, BtnUnlock;
  Engine::Ref<Engine::Object> ObjSelect;
  static Engine::NodeList<Row> Nodes() {
    return {{"ImgBg", &Row::ground},        {"ImgIcon", &Row::ImgIcon},   {"ImgBuf", &Row::ImgBuf},
            {"ImgTag", &Row::ImgTag},       {"LblName", &Row::LblName},   {"ImgTag/LblStore", &Row::LblStore},
            {"LblIncome", &Row::LblIncome}, {"BtnClick", &Row::BtnClick}, {"BtnUnlock", &Row::BtnUnlock},
            {"ObjSelect", &Row::ObjSelect}};
  }
};

void WorkerPicker::Register() { EventEmitter::Register<&WorkerPicker::OnOpen>(this); }

// Free workers come first, then those at work, then those the player hasn't got. Within the first
// and last group the order of the table stays.
std::vector<uint32_t> WorkerPicker::Workers() {
  const MallModel& mall = The<MallModel>();
  std::vector<uint32_t> free, working, others;
  for (const tShopworker& row : Table<tShopworker>::TableValues()) {
    const StoreWorkerData* const worker = mall.GetStoreWorkerData(row.id);
    if (!worker) {
      others.push_back(row.id);
    } else if (worker->GetSettleState().first == 0) {
      free.push_back(row.id);
    } else {
      working.push_back(row.id);
    }
  }
  // Compares the store first and the post second, so store 2 post 1 comes before store 3 post 0.
  // The record needs no null test, as ids get into this group after theirs was found.
  std::ranges::stable_sort(working, {},
                           [&](uint32_t id) { return mall.GetStoreWorkerData(id)->GetSettleState(); });
  free.insert(free.end(), working.begin(), working.end());
  free.insert(free.end(), others.begin(), others.end());
  return free;
}

bool WorkerPicker::Settle(uint32_t storeId, uint32_t post, uint32_t workerId) {
  MallModel& mall = The<MallModel>();
  const StoreData* const store = mall.GetStoreData(storeId);
  const StoreWorkerData* const worker = mall.GetStoreWorkerData(workerId);
  if (!store || !worker) return false;
  const auto [oldStore, oldPost] = worker->GetSettleState();
  const uint32_t* const occupant = store->DicWorkerInfo.Find(post);
  const bool isTaken = occupant && *occupant != 0;
  // This refuses another post in the same store too, not just the one already held.
  if (oldStore == storeId) {
    Tips::ShowTips(alreadyThereText);
    return false;
  }
  // A cook can't be taken from a store with an order in work. That concerns this store if someone
  // has to make room, and the store the newcomer leaves. A free post can be filled while its store
  // cooks.
  if ((isTaken && IsCooking(storeId)) || (oldStore != 0 && IsCooking(oldStore))) {
    Tips::ShowTips(busyText);
    return false;
  }
  // Both removals go before the settling. Done afterwards, they would set the newcomer's settle
  // state back to 0, or empty the post just filled.
  if (isTaken) mall.RemoveSettleWorker(storeId, *occupant, post);
  if (oldStore != 0) mall.RemoveSettleWorker(oldStore, workerId, oldPost);
  mall.SettleWorker(storeId, workerId, post);
  return true;
}

void WorkerPicker::Init(UIStoreWorkerSettleView& view) {
  UIHelper::OnClose(view.BtnClose, [this] { screen.Close(); });
  UIHelper::OnButton(view.BtnSure, [this] {
    // Store, post and choice are read at the click, so they belong to the latest opening.
    if (Settle(storeId, post, selected)) screen.Close();
  });
  view.Scroll->itemCountFunc = [this] { return static_cast<int>(workers.size()); };
  view.Scroll->FillRows<Row>("Item",
                             [this](int index, Row& row) { Fill(workers[static_cast<size_t>(index)], row); });
}

void WorkerPicker::OnOpen(OpenWorkerSettleEvent& event) {
  storeId = event.storeId;
  post = event.posId;
  // 0 stands for no choice yet. The sure button stays hidden until Select meets a worker the
  // player has.
  selected = 0;
  // Built before the screen opens, because UpdateData there asks for the number of rows and their
  // ids.
  workers = Workers();
  screen.Open([](UIStoreWorkerSettleView& view) {
    view.BtnSure->Owner().SetActive(false);
    view.Scroll->UpdateData();
  });
}

void WorkerPicker::Fill(uint32_t workerId, Row& row) {
  // Dereferenced without a test: the ids come from Workers, which takes them from this same table.
  const tShopworker& config = *Table<tShopworker>::FindItemByID(workerId);
  const StoreWorkerData* const worker = The<MallModel>().GetStoreWorkerData(workerId);
  // Null for a worker not owned, and for a free one as long as no store has id 0. The tag of an
  // owned worker then shows the free text in place of a store name.
  const auto* const store =
      worker ? Table<Tables::tStoretype>::FindItemByID(worker->GetSettleState().first) : nullptr;
  const std::string bonus = BonusOf(config);
  row.ImgIcon->sprite = screen->GetSprite(config.icon);
  row.ImgIcon->color = Engine::Color::FromText(worker ? "#ffffff" : "#dfdfdf");
  row.ground->color = Engine::Color::FromText(worker ? "#efeabf" : "#dfdfdf");
  row.LblName->SetText(LanguageUtility::ToWords(config.Name));
  row.LblIncome->SetText(bonus);
  row.ImgBuf->Owner().SetActive(!bonus.empty());
  if (!bonus.empty()) row.ImgBuf->sprite = screen->GetSprite(config.incomeicon);
  // The unlock button and the tag exclude each other: the first leads to the shop for a worker not
  // owned, the second tells where an owned one is.
  row.BtnUnlock->Owner().SetActive(!worker);
  row.ImgTag->Owner().SetActive(worker != nullptr);
  row.ImgTag->color = Engine::Color::FromText(store ? "#f0ba38" : "#74a74c");
  row.LblStore->SetText(LanguageUtility::ToWords(store ? store->Name : uint32_t{freeText}));
  row.ObjSelect->SetActive(workerId == selected);
  // The id is captured by value, so the click chooses the worker shown and doesn't depend on an
  // index.
  UIHelper::OnButton(row.BtnClick, [this, workerId] { Select(workerId); });
  UIHelper::OnClick(row.BtnUnlock, [this] {
    screen.Close();
    EventEmitter::Emit(JumpToShopEvent{.tabIndex = 3, .frameIndex = 0});
  });
}

void WorkerPicker::Select(uint32_t workerId) {
  selected = workerId;
  // A worker not owned can be marked as well, but the button for settling is hidden then.
  screen->BtnSure->Owner().SetActive(The<MallModel>().BoughtWorkerBefor(workerId));
  // Fills the rows again, so the mark leaves the old choice and appears at the new one.
  screen->Scroll->UpdateData(false);
}

}  // namespace Nuvor::Game
