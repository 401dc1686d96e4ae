/*
 * Builds the payment and advert cards from templates, fills them in and reports the player's
 * choice through callbacks. Buttons go through OnClick, which destroys the card before it calls
 * back. The advert's countdown may outlive its card, so its ticks test the card before they touch
 * it. If a template can't be loaded, the caller hears at once that nothing was bought or that the
 * advert is closed.
 */
#include "desktop/Cards.h"

#include "assets/ext/EngineExtensions.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/Table.h"
#include "engine/base/Random.h"
#include "engine/scene/Template.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/KnownIds.h"
#include "foundation/boot/UINode.h"
#include "foundation/input/EventAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/TapPause.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Desktop {
namespace {

using Engine::Label, Engine::Object, Engine::Ref;
using Framework::EngineExtensions, Framework::LanguageUtility, Framework::UIHelper;

constexpr int32_t advertSeconds = 5, framesToHear = 3;

using Game::TextId;

const TextId paymentTitle{9001}, noRealMoney{9002}, buy{9003}, notNow{9004}, rewardIn{9005},
    rewardIsYours{9006};

Ref<Object> Make(const char* path) {
  const auto file = Engine::Assets::Load<Engine::Template>(path);
  return file ? file->Make(Framework::UINode::UiRoot()) : nullptr;
}

void Write(const Ref<Object>& card, const char* label, const std::string& text) {
  card->Find(label)->Get<Label>()->SetText(text);
}

Ref<FirmWare::EventAdaptor> OnClick(const Ref<Object>& card, const char* path, std::function<void()> act) {
  // The card is gone before the callback runs, so the callback must not use it.
  const auto close = [card, act = std::move(act)] {
    card->Destroy();
    act();
  };
  const auto button = card->Find(path)->Get<FirmWare::EventAdaptor>();
  UIHelper::OnClick(button, close);
  return button;
}

// Any tenant of the town pays for it.
void ShowAdvertiser(const Ref<Object>& card) {
  using Companies = Game::Table<Game::Tables::tCompany>;
  const auto* const company = Companies::At(Engine::Random::Show().Below(0, Companies::Count()));
  // Without a company the card keeps the texts and the logo of its template.
  if (!company) return;
  Write(card, "Window/TxtName", LanguageUtility::ToWords(company->company_name));
  Write(card, "Window/TxtSlogan", LanguageUtility::ToWords(company->company_desc));
  card->Find("Window/Logo")->Get<Engine::Image>()->sprite = Engine::Sprite("Icon/" + company->company_logo);
}

void ShowGoods(const Ref<Object>& card, const std::vector<Game::RewardItem>& goods) {
  const Ref<Object> pattern = card->Find("Window/Goods/Item");
  // The template's one item serves as a pattern: it stays hidden, and each good gets a copy under
  // the same parent, switched on once it is filled. Without goods the list stays empty.
  pattern->SetActive(false);
  for (const Game::RewardItem& good : goods) {
    const Ref<Object> item = Engine::CopyObject(*pattern, pattern->Parent());
    item->Find("Icon")->Get<Engine::Image>()->sprite = Framework::AtlasMgr::GetSprite(good.icon);
    // A single piece shows no number.
    item->Find("Count")->Get<Label>()->SetText(good.count > 1 ? LanguageUtility::Number(good.count) : "");
    item->SetActive(true);
  }
}

}  // namespace

void Cards::AskForPayment(const Payment& payment, std::function<void(bool)> answer) {
  const Ref<Object> card = Make("Services/Payment");
  if (!card) return answer(false);
  Write(card, "Window/TxtTitle", LanguageUtility::ToWords(paymentTitle));
  Write(card, "Window/TxtProduct", payment.product);
  Write(card, "Window/TxtPrice", payment.price);
  Write(card, "Window/TxtPurse", payment.purse);
  ShowGoods(card, payment.goods);
  Write(card, "Window/TxtNote", LanguageUtility::ToWords(noRealMoney));
  Write(card, "Window/BtnBuy/Text", LanguageUtility::ToWords(buy));
  Write(card, "Window/BtnNotNow/Text", LanguageUtility::ToWords(notNow));
  // Without the buy button, only the other button and Escape are left, and both refuse.
  card->Find("Window/BtnBuy")->SetActive(payment.isAffordable);
  if (!payment.isAffordable) {  // the other button stands alone, in the middle
    Engine::Box& place = *card->Find("Window/BtnNotNow")->GetBox();
    place.SetPosition(place.Position() + Engine::Vector2(140, 0));
  }
  Framework::TapPause::Of(OnClick(card, "Window/BtnBuy", [answer] { answer(true); }));
  UIHelper::AnswerEscape(OnClick(card, "Window/BtnNotNow", [answer] { answer(false); }));
}

void Cards::ShowAdvert(std::function<void()> onWatched, std::function<void()> onClosed) {
  const Ref<Object> card = Make("Services/Advert");
  if (!card) return onClosed();
  ShowAdvertiser(card);
  // Closed before the countdown ends, the card calls onClosed alone; later, onClosed follows
  // onWatched.
  UIHelper::AnswerEscape(OnClick(card, "BtnClose", std::move(onClosed)));

  const auto showRest = [card](int32_t seconds) {
    Write(card, "TxtCountdown", LanguageUtility::ToWords(rewardIn, LanguageUtility::Duration(seconds)));
  };
  showRest(advertSeconds);
  // With CurCount at 2, the card shows 3 seconds.
  const auto count = [=](Framework::TickInfoBase& tick) {
    if (card) showRest(advertSeconds - tick.CurCount);
  };
  const auto reward = [=](Framework::TickInfoBase&) {
    // The countdown runs on after the card is closed, but then onWatched isn't called and nothing
    // is earned.
    if (!card) return;
    Write(card, "TxtCountdown", LanguageUtility::ToWords(rewardIsYours));
    onWatched();
    // What onWatched sends travels by a timer and arrives in a later frame. The pause therefore
    // waits three frames, and is left out if the card has been closed by then.
    Framework::TimerMgr::StartFrameTick(framesToHear, [card] {
      if (card) EngineExtensions::SetPauseGame(true);
    });
  };
  // Five ticks, one second apart; reward runs when they are through.
  Framework::TimerMgr::StartTimeTick(0, {}, count, reward, advertSeconds, 1);
}

}  // namespace Nuvor::Desktop
