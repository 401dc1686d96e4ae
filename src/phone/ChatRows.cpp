/*
 * Fills the rows of a conversation from the contact's saved records. The kind of a record picks
 * the row's pattern, SizeOf measures it and keeps the result in PhoneModel, and the fill methods
 * write words, portraits and buttons. Show switches to another talk, ShowNewest follows the
 * conversation to its end, and TakeGift claims cash and tells the contact list.
 */
#include "phone/ChatRows.h"

#include <algorithm>
#include <limits>

#include "core/GamePlayer.h"
#include "core/events/CityEvents.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/Table.h"
#include "engine/ui/Canvas.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "phone/ChatGift.h"
#include "phone/PhoneModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "story/DialogStatement.h"

namespace Nuvor::Game {

using Engine::Vector2, Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId companyKnown{600}, cashReceived{601};

using Said = PhoneChatStatement;

constexpr float widestText = 442, gap = 14;  // above each row
constexpr float leastHeight = 72;            // that of a portrait
constexpr Vector2 around{54, 36};            // what a bubble is larger than its text

int32_t FirstOf(const std::vector<int32_t>& list) { return list.empty() ? 0 : list[0]; }

// The names have to match the list's templates and the patterns registered in Init. A nameId of 0
// is the player, and an event that is neither gift nor company news becomes the row to the shop.
std::string PatternOf(const ChatRecord& record) {
  if (record.type == Said::Typing) return "typing";
  if (record.type != Said::Event) return record.nameId == 0 ? "me" : "he";
  const int32_t happening = FirstOf(record.happens);
  return happening == Said::CashGift ? "press" : happening == Said::CompanyNews ? "notice" : "exp";
}

std::vector<ChatRecord>& RecordsOf(int32_t contact) { return The<PhoneData>().chatRecords[contact]; }

}  // namespace

ChatRecord& ChatRows::At(int index) const { return RecordsOf(talk.contact).at(static_cast<size_t>(index)); }

// The callbacks read talk when they are called, so they needn't be set again for another contact.
void ChatRows::Init(UIChattingView& newView) {
  view = newView;
  Framework::ScrollRectEx& list = *view->sr_chatList;
  list.itemCountFunc = [this] { return static_cast<int>(RecordsOf(talk.contact).size()); };
  list.itemNameFunc = [this](int index) { return PatternOf(At(index)); };
  list.itemSizeFunc = [this](int index) { return SizeOf(index); };
  for (const char* const pattern : {"he", "me"})
    list.FillRows<SpokenRow>(pattern, [this](int index, SpokenRow& row) { FillLine(index, row); });
  list.FillRows<TypingRow>(
      "typing", [this](int, TypingRow& row) { row.head->sprite = view->GetSprite(talk.contactIcon); });
  list.FillRows<GiftRow>("press", [this](int index, GiftRow& row) { FillGift(index, row); });
  list.FillRows<NewsRow>("notice", [this](int index, NewsRow& row) {
    const auto company = static_cast<uint32_t>(FirstOf(At(index).parameters));
    const auto* const known = Table<Tables::tCompany>::FindItemByID(company);
    // For an unknown company the row's text is left alone.
    if (known)
      row.desc->SetText(
          LanguageUtility::ToWords(companyKnown, LanguageUtility::ToWords(known->company_name)));
  });
  list.FillRows<ShopRow>("exp", [](int, ShopRow& row) {
    UIHelper::OnButton(row.message, [] { ControllerManager::OpenIfClosed(SystemEntry::Shop); });
  });
}

void ChatRows::Show(const Talk& newTalk) {
  talk = newTalk;
  view->sr_chatList->UpdateData();
  ShowNewest();
  // More may have been said since a gift came, which still waits.
  const std::vector<ChatRecord>& said = RecordsOf(talk.contact);
  // The oldest gift not yet claimed wins over the newest message.
  const auto gift = std::ranges::find_if(said, &ChatGift::MayClaim);
  if (gift != said.end()) view->sr_chatList->ScrollTo(static_cast<int>(gift - said.begin()));
}

void ChatRows::ShowNewest() {
  view->sr_chatList->UpdateData();
  // An empty conversation has no last row to scroll to.
  if (const int count = view->sr_chatList->DataCount()) view->sr_chatList->ScrollTo(count - 1);
}

// --- Sizes. Each row is measured once in a run.

Vector2 ChatRows::SizeOf(int index) {
  // Sizes are kept by position, so missing ones are measured in order: with 2 known, asking for
  // index 4 measures 2, 3 and 4.
  std::vector<ChatItemSize>& known = The<PhoneModel>().frameItemSize[talk.contact];
  while (known.size() <= static_cast<size_t>(index))
    known.push_back(Measure(At(static_cast<int>(known.size()))));
  return {known[static_cast<size_t>(index)].x, known[static_cast<size_t>(index)].y};
}

ChatItemSize ChatRows::Measure(ChatRecord& record) const {
  const Engine::Ref<Engine::Object> pattern = view->sr_chatList->GetItemTemplate(PatternOf(record));
  const Vector2 size = pattern->GetBox()->Size();
  // Rows that aren't spoken lines keep the size of their template.
  if (record.type != Said::Line) return {size.x, size.y, 0, 0, record.type == Said::Typing};
  const Engine::Label& label = *pattern->Find("message/desc")->Get<Engine::Label>();
  // The width is capped and the height left open, so long text wraps. A text 20 high gives 20 + 36
  // = 56, less than the portrait's 72, and a row of 86; one 100 high gives a row of 150.
  const Vector2 text =
      label.SizeWithin({widestText, std::numeric_limits<float>::infinity()}, WordsOf(record));
  return {size.x, gap + std::max(leastHeight, text.y + around.y), text.x, text.y, false};
}

// --- What they show

const std::string& ChatRows::WordsOf(ChatRecord& record) const {
  // Text stored in the record comes before the table's.
  if (!record.text.empty()) return record.text;
  const std::string& words = LanguageUtility::ToWords(record.textId);
  if (talk.subject.empty()) return words;
  // Stays as it was said, even when the chat is over and nobody knows any more what it was about.
  The<PhoneModel>().SetChatCompanyName(record, Engine::Format(words, talk.subject));
  return record.text;
}

void ChatRows::FillLine(int index, SpokenRow& row) {
  ChatRecord& record = At(index);
  // SizeOf must have measured this row before, or at() throws.
  const ChatItemSize& size = The<PhoneModel>().frameItemSize[talk.contact].at(static_cast<size_t>(index));
  row.head->sprite = view->GetSprite(record.nameId == 0 ? talk.playerIcon : talk.contactIcon);
  row.desc->SetText(WordsOf(record));
  // A text of 100 by 20 gets a bubble of 154 by 56.
  row.message->GetBox()->SetSize(Vector2(size.font_x, size.font_y) + around);
}

void ChatRows::FillGift(int index, GiftRow& row) {
  const ChatRecord& record = At(index);
  row.head->sprite = view->GetSprite(talk.contactIcon);
  row.checked->SetActive(record.clicked);
  // The button goes away once the gift is taken, and the row names the cash received instead.
  row.message->Owner().SetActive(!record.clicked);
  if (record.clicked) row.desc->SetText(LanguageUtility::ToWords(cashReceived, FirstOf(record.parameters)));
  // Out of its envelope: what the row says stays readable.
  UIHelper::OnButton(
      row.message, [this, index, letter = row.letter] { TakeGift(index, Engine::Canvas::ToPixel(*letter)); });
}

void ChatRows::TakeGift(int index, Vector2 from) {
  // Claim refuses a gift already taken, so a second tap changes nothing.
  if (!ChatGift::Claim(At(index), from)) return;
  view->sr_chatList->UpdateData(false);
  // ChatController listens to this and fills its list again, where the gift mark may now go.
  Framework::EventEmitter::Emit(RefreshChatEvent());
}

}  // namespace Nuvor::Game
