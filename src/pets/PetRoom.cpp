/*
 * Runs the screen where the player looks after one pet at a time. OnOpen checks the pet, picks a
 * snack and opens the screen; ShowPet then fills the whole view, and the smaller Show methods
 * refresh their parts after a button or once a second. The state is just petId, the snack's row
 * and the ticker of the hearts, while the pet's data is looked up afresh through Pet(). Feeding
 * goes through PetMeal, gifts through PetGifts, and the choice of a store through PetHome, which
 * gets ShowPet as its callback.
 */
#include "pets/PetRoom.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/ShopShelf.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "mall/MallModel.h"
#include "pets/PetData.h"
#include "pets/PetGifts.h"
#include "pets/PetMeal.h"
#include "pets/PetModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Engine::Format, Engine::Object, Engine::Ref;
using Framework::EventEmitter, Framework::LanguageUtility, Framework::TimerMgr, Framework::UIHelper;
using Tables::tPets, Tables::tPetSnacks;

namespace {

const TextId freeText{1774}, giftsText{1775};
const ShelfId foodShelf{1009};

// The row must lie within the table. Snacks stand on the screen in table order, so one index
// serves both.
const tPetSnacks& SnackAt(size_t row) { return Table<tPetSnacks>::TableValues()[row]; }

// Each moves in its own way.
void ShowPicture(UIPetInteractView& view, const tPets& pet) {
  view.ImgIcon->sprite = view.GetSprite(pet.icon + "-pet");
  Object& picture = view.ImgIcon->Owner();
  picture.GetBox()->SetSize({static_cast<float>(pet.uisize[0]), static_cast<float>(pet.uisize[1])});
  // The clips play on this same node, so what the last pet's clip did to its position, scale and
  // angle is undone before the new set starts.
  picture.GetBox()->SetPosition({0, 0});
  picture.SetScale(1);
  picture.SetAngle(0);
  view.clips->SetClips(Engine::Assets::Load<Engine::ClipSet>(Format("UI/Clips/Pets/{0}.clips", pet.prefab)));
  view.clips->Play("idle");
}

}  // namespace

void PetRoom::Register() {
  EventEmitter::Register<&PetRoom::OnOpen>(this);
  // Hunger and gifts change while the player watches, since PetModel::PetGrowth runs every second
  // too.
  screen.EachSecond([this](UIPetInteractView&) {
    ShowHunger();
    ShowGifts();
    ShowSnacks();  // the shop may lie over this screen
  });
}

// The Show methods use the result unchecked. That holds because petId comes either from OnOpen,
// which has tested it, or from the player's own list in Browse.
PetInfo* PetRoom::Pet() const { return The<PetModel>().GetPetInfo(petId); }

void PetRoom::Init(UIPetInteractView& view) {
  UIHelper::OnClose(view.BtnClose, [this] { screen.Close(); });
  UIHelper::ShowWhilePressed(view.BtnHelp, view.ObjHelp);
  UIHelper::OnButton(view.BtnLeft, [this] { Browse(-1); });
  UIHelper::OnButton(view.BtnRight, [this] { Browse(1); });
  UIHelper::OnButton(view.BtnFeed, [this] { Feed(); });
  UIHelper::OnButton(view.chooseSure, [this] {
    screen->SnackFeedChoose->SetActive(false);
    Eat();
  });
  UIHelper::OnClose(view.chooseCancel, [this] { screen->SnackFeedChoose->SetActive(false); });
  UIHelper::OnButton(view.BtnShop, [] { GoToShelf(foodShelf); });
  UIHelper::OnButton(view.BtnAward, [this] { Collect(); });
  UIHelper::OnButton(view.BtnState, [this] { home.Ask(petId); });
  home.Init(view, [this] { ShowPet(); });
  // One row for each snack in the table. The index is captured by value, so a button keeps
  // pointing at its snack after this method has returned.
  view.snacks.Resize(Table<tPetSnacks>::TableValues().size(), [&](size_t i, UIPetInteractView::Snack& row) {
    row.ImgIcon->sprite = view.GetSprite(SnackAt(i).icon);
    UIHelper::OnButton(row.BtnSelect, [this, i] {
      snack = i;
      ShowSnacks();
    });
  });
}

void PetRoom::OnOpen(OpenPetInteractEvent& event) {
  const PetInfo* const pet = The<PetModel>().GetPetInfo(event.petId);
  // A pet that the player lacks, or one without a table row, opens nothing and leaves petId as it
  // was.
  if (!pet || !pet->Config()) return;
  petId = event.petId;
  const auto& snacks = Table<tPetSnacks>::TableValues();
  const auto there =
      std::ranges::find_if(snacks, [](const tPetSnacks& row) { return BagController::IsEnough(row.id, 1); });
  // The first snack that the player has: with counts 0, 0 and 4 this is row 2. With none at all it
  // is row 0, and ShowSnacks then offers the shop in place of feeding.
  snack = there == snacks.end() ? 0 : static_cast<size_t>(there - snacks.begin());
  screen.Open([this](UIPetInteractView&) { ShowPet(); });
}

void PetRoom::Browse(int way) {
  const std::vector<uint32_t> pets = The<PetModel>().ListPetsId();
  const auto place = std::ranges::find(pets, petId) - pets.begin() + way;
  // The sum is signed, so a step left from the first pet gives -1 and is refused. With three pets,
  // a step right from the last gives 2 + 1 = 3, which is refused as well.
  if (place < 0 || place >= std::ssize(pets)) return;
  petId = pets[static_cast<size_t>(place)];
  ShowPet();
}

void PetRoom::ShowPet() {
  const std::vector<uint32_t> pets = The<PetModel>().ListPetsId();
  const tPets& config = *Pet()->Config();
  // Browse changes the pet while the screen stays open, so hearts, help and questions that belong
  // to the pet before are put away first.
  screen->ObjFeedEft->SetActive(false);
  screen->ObjHelp->SetActive(false);
  screen->SnackFeedChoose->SetActive(false);
  home.Close();
  // Each arrow goes at its end of the list; with a single pet both are hidden.
  screen->BtnLeft->Owner().SetActive(petId != pets.front());
  screen->BtnRight->Owner().SetActive(petId != pets.back());
  screen->LblName->SetText(Pet()->DisplayName());
  ShowPicture(*screen, config);
  if (!config.bonusIcon.empty()) screen->ImgIncome->sprite = screen->GetSprite(config.bonusIcon);
  // Without a row for the store the pet counts as free, and gets the free text and the paw prints.
  const auto* const store = Table<Tables::tStoretype>::FindItemByID(Pet()->GetSettleState().first);
  screen->LblState->SetText(LanguageUtility::ToWords(store ? store->Name : uint32_t{freeText}));
  screen->stateGround->sprite = screen->GetSprite(store ? "convenience-store" : "paw-prints");
  ShowHunger();
  ShowGifts();
  ShowSnacks();
}

void PetRoom::ShowHunger() {
  screen->SliderHunger->SetValue(Pet()->Fullness());
  screen->LblHungerFill->SetText(LanguageUtility::Percent(Pet()->Fullness()));
  screen->LblIncome->SetText(The<PetModel>().GetPetBufDisplayString(Pet()));
}

// --- Food

void PetRoom::ShowSnacks() {
  for (size_t i = 0; i < screen->snacks.Count(); ++i) {
    screen->snacks[i].LblNum->SetText(std::to_string(BagController::GetItemCount(SnackAt(i).id)));
    screen->snacks[i].ObjSelect->SetActive(i == snack);
  }
  const tPetSnacks& row = SnackAt(snack);
  // Feeding and shopping take turns: exactly one of the two buttons is shown for the chosen snack.
  const bool hasAny = BagController::GetItemCount(row.id) > 0;
  screen->BtnFeed->Owner().SetActive(hasAny);
  screen->BtnShop->Owner().SetActive(!hasAny);
  screen->ImgIconSnack->sprite = screen->GetSprite(row.icon);
  screen->LblSnackDesc->SetText(LanguageUtility::ToWords(row.desc));
  screen->LblHungerAdd->SetText(Format("+{0}", row.hunger_add));
}

void PetRoom::Feed() {
  // Only a wasteful meal needs a yes, which comes through chooseSure. Any other answer goes
  // straight to Eat, which stops when PetMeal::Feed returns false.
  if (PetMeal::MayFeed(*Pet(), SnackAt(snack)) != PetMeal::Answer::Wasteful) return Eat();
  screen->SnackFeedChoose->SetActive(true);
}

void PetRoom::Eat() {
  if (!PetMeal::Feed(*Pet(), SnackAt(snack))) return;
  constexpr double happySeconds = 1.5;
  screen->ObjFeedEft->SetActive(false);  // those of the bite before
  screen->ObjFeedEft->SetActive(true);
  // The old ticker has to go: after bites at 0 s and 1 s it would hide the new hearts at 1.5 s,
  // instead of 2.5 s.
  TimerMgr::CancelTicker(hearts);
  hearts = TimerMgr::StartTimeTick(happySeconds, Framework::TickCallback::Make<&PetRoom::HideHearts>(this));
  screen->clips->Play("happy");
  ShowSnacks();
  ShowHunger();
}

void PetRoom::HideHearts() {
  // The screen may have been closed before the ticker ran out.
  if (screen) screen->ObjFeedEft->SetActive(false);
}

// --- Gifts

void PetRoom::ShowGifts() {
  // There are three cases: no store built shows the lock panel, a store but no gifts shows the
  // empty label, and otherwise the gifts can be taken.
  const bool hasStore = The<MallModel>().HasStoreBuilt();
  const auto& waiting = Pet()->DicAwardItem;
  const bool isThere = hasStore && waiting.Count() > 0;
  screen->AwardLockPanel->SetActive(!hasStore);
  screen->LblEmpty->SetActive(hasStore && !isThere);
  UIHelper::SetUsable(screen->BtnAward, isThere);
  screen->LblTitle->SetText(
      LanguageUtility::ToWords(giftsText, Pet()->CountOfGifts(), Pet()->Config()->giftLimit));
  screen->gifts.Resize(hasStore ? waiting.Count() : 0);  // else there stands what is missing
  size_t i = 0;
  for (const auto& [id, count] : waiting) {
    // Without a store there are no rows although gifts may wait, so the loop must end before it
    // touches one.
    if (i == screen->gifts.Count()) break;
    UIPetInteractView::Gift& gift = screen->gifts[i++];
    if (const auto* const row = Table<Tables::tIngredient>::FindItemByID(id))
      gift.ImgIcon->sprite = screen->GetSprite(row->icon);
    gift.LblNum->SetText(std::to_string(count));
  }
}

void PetRoom::Collect() {
  // The claim comes first, but the rows still show the old gifts until ShowGifts runs at the end.
  // FlyOff needs them, as it copies what is on the screen.
  const PetGifts::Taken taken = PetGifts::Claim(petId);
  for (size_t i = 0; i < taken.kinds.size() && i < screen->gifts.Count(); ++i) FlyOff(i);
  PetGifts::Tell(taken);
  ShowGifts();
}

// Down to the merge board, which has its button at the foot of the main screen.
void PetRoom::FlyOff(size_t place) const {
  // Gifts leave one after another: the one in place 2 waits 2 * 0.08 = 0.16 s and is gone after
  // 0.76 s.
  constexpr float seconds = 0.6f, apart = 0.08f, far = 900;
  const Ref<Object> gift = screen->gifts.ObjectOf(place);
  // A copy flies, because ShowGifts resizes the rows right afterwards. It hangs under another
  // parent, so it takes over the world position to start where the gift was seen.
  const Ref<Object> flying = Engine::CopyObject(*gift, screen->ViewRoot);
  const float wait = apart * static_cast<float>(place);
  flying->SetWorldPosition(gift->WorldPosition());
  Engine::MoveTo(flying, flying->Position() - Engine::Vector3(0, far, 0), seconds)
      .After(wait)
      .With(Engine::Ease::InBack)
      .OnEnd([flying] { flying->Destroy(); });
}

}  // namespace Nuvor::Game
