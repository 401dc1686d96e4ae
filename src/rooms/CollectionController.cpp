/*
 * Shows the collection as two panels: one for companies, and one whose single list serves both
 * helpers and cooks. Init wires the tabs and lists once, while Fill runs at each opening. The
 * lists pull their rows from the vectors companies, helpers and cooks, so a Show method first
 * replaces its vector, then calls UpdateData and finally sets the counter. At least one of helpers
 * and cooks must be empty, because the row callbacks tell the kinds apart by that.
 */
#include "rooms/CollectionController.h"

#include "core/DisaplyString.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/GlobalTable.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/systems/ControllerManager.h"
#include "mall/MallModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyModel.h"
#include "shop/ShopEmployeeModel.h"

namespace Nuvor::Game {

using Engine::Format;
using EnumDefine::ValueProperty;
using Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId incomeText{6507}, offlineText{6515}, moodText{6537};

// Gives 0 for a property other than these three.
uint32_t NameOf(ValueProperty bonus) {
  if (bonus == ValueProperty::MoneyEnhance) return incomeText;
  if (bonus == ValueProperty::OfflineLimit) return offlineText;
  return bonus == ValueProperty::MoodImprove ? moodText : 0u;
}

void ShowTab(const Engine::Ref<Engine::Label>& name, bool isOn) {
  name->color = Engine::Color::FromText(isOn ? "#845423" : "#fcfff0");
}

// The snail gets there in the end.
void ShowCount(const Engine::Ref<Engine::Slider>& bar, const Engine::Ref<Engine::Label>& text, int32_t count,
               size_t all) {
  text->SetText(Format("{0}/{1}", count, all));
  const float share = all == 0 ? 0 : static_cast<float>(count) / static_cast<float>(all);
  // A bar may still be moving from the tab shown before. Without the stop, two tweens would set
  // the same value in turn. With 12 of 48 known, the text reads 12/48 and the bar runs from 0 to
  // 0.25 in 0.8 seconds; an empty list gives a share of 0 instead of dividing by zero.
  Engine::Tweens::StopAll(bar);
  Engine::TweenFrom<float>(
      bar, 0, [bar](float value) { bar->SetValue(value); }, share, 0.8f)
      .InRunTime();
}

// Leaves through the manager instead of closing the screen directly. The screen is closed in
// OnExited.
void Exit() { ControllerManager::ExitSystem(SystemEntry::Collection); }

}  // namespace

// Ties each member to a path in the view's node tree, so renaming or moving a node there means
// changing its path here too. Helpers and cooks have toggles of their own but share the nodes
// under go_empPanel.
Engine::NodeList<UICollectionView> UICollectionView::Nodes() {
  using V = UICollectionView;
  return {{"RootPanel/Tabs/btn_comPage", &V::btn_comPage},
          {"RootPanel/Tabs/btn_empPage", &V::btn_empPage},
          {"RootPanel/Tabs/btn_comPage/tog_comPage", &V::tog_comPage},
          {"RootPanel/Tabs/btn_empPage/tog_empPage", &V::tog_empPage},
          {"RootPanel/Tabs/btn_workerPage/tog_workerPage", &V::tog_workerPage},
          {"RootPanel/Tabs/btn_comPage/tog_comPage/name", &V::name_comPage},
          {"RootPanel/Tabs/btn_empPage/tog_empPage/name", &V::name_empPage},
          {"RootPanel/Tabs/btn_workerPage/tog_workerPage/name", &V::name_workerPage},
          {"RootPanel/go_comPanel", &V::go_comPanel},
          {"RootPanel/go_comPanel/RoomTitle/BtnPanel/dl_com", &V::dl_com},
          {"RootPanel/go_comPanel/RoomTitle/BtnPanel/btn_comQuit", &V::btn_comQuit},
          {"RootPanel/go_comPanel/RoomTitle/HeadPanel/title/tx_comValue", &V::tx_comValue},
          {"RootPanel/go_comPanel/RoomTitle/HeadPanel/title/sld_com", &V::sld_com},
          {"RootPanel/go_comPanel/RoomPanel/sr_comList", &V::sr_comList},
          {"RootPanel/go_empPanel", &V::go_empPanel},
          {"RootPanel/go_empPanel/RoomTitle/BtnPanel/btn_empQuit", &V::btn_empQuit},
          {"RootPanel/go_empPanel/RoomTitle/HeadPanel/title/tx_empValue", &V::tx_empValue},
          {"RootPanel/go_empPanel/RoomTitle/HeadPanel/title/sld_emp", &V::sld_emp},
          {"RootPanel/go_empPanel/RoomPanel/sr_empList", &V::sr_empList}};
}

// Hats and tools would stick out.
void PersonCell::Cover(const std::string& picture, bool isLocked) const {
  secret->sprite = Engine::Sprite("Icon/" + picture);
  // Lock and portrait are opposites and both are set on every call, so a cell that is filled again
  // keeps neither from the person before.
  locked->SetActive(isLocked);
  portrait->Owner().SetActive(!isLocked);
}

void CollectionController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open([this](UICollectionView& view) { Fill(view); });
}

void CollectionController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

// --- Tabs

void CollectionController::Init(UICollectionView& view) {
  UIHelper::OnClose(view.btn_comQuit, [] { Exit(); });
  UIHelper::OnClose(view.btn_empQuit, [] { Exit(); });
  // The buttons only switch their toggle on. Panels, sound and content follow from the toggle's
  // onChanged handler.
  UIHelper::OnClick(view.btn_comPage, [toggle = view.tog_comPage] { toggle->SetOn(true); });
  UIHelper::OnClick(view.btn_empPage, [toggle = view.tog_empPage] { toggle->SetOn(true); });
  // Only the company toggle is asked: when it is off, the shared panel shows, for helpers and
  // cooks alike. The view is captured by reference and has to live as long as the handlers that
  // hold this.
  const auto showPanels = [&view] {
    view.go_comPanel->SetActive(view.tog_comPage->IsOn());
    view.go_empPanel->SetActive(!view.tog_comPage->IsOn());
  };
  const auto onTab = [showPanels](const Engine::Ref<Engine::Toggle>& toggle,
                                  const Engine::Ref<Engine::Label>& name, std::function<void()> show) {
    // The handler below runs on changes only, so the name gets its first colour here.
    ShowTab(name, toggle->IsOn());
    toggle->onChanged.Add([showPanels, name, show = std::move(show)](bool isOn) {
      ShowTab(name, isOn);
      // A tab that goes off only changes its colour. Sound, panels and content are left to the one
      // that goes on, so a switch does them once.
      if (!isOn) return;
      UIHelper::PlayTap();
      showPanels();
      show();
    });
  };
  // Nothing to fill here: Fill and the order choice already keep the company list up to date.
  onTab(view.tog_comPage, view.name_comPage, [] {});
  onTab(view.tog_empPage, view.name_empPage, [this] { ShowHelpers(); });
  onTab(view.tog_workerPage, view.name_workerPage, [this] { ShowCooks(); });
  InitLists(view);
}

void CollectionController::InitLists(const UICollectionView& view) {
  view.sr_comList->itemCountFunc = [this] { return static_cast<int>(companies.size()); };
  view.sr_comList->FillRows<CompanyCell>(
      "companyItem", [this](int index, CompanyCell& cell) { ShowCompany(cell, *companies[size_t(index)]); });
  // The sum is right because one of the two is empty. With no helpers and 12 cooks there are 12
  // rows, and row 3 is cooks[3].
  view.sr_empList->itemCountFunc = [this] { return static_cast<int>(helpers.size() + cooks.size()); };
  view.sr_empList->FillRows<PersonCell>("employeeItem", [this](int index, PersonCell& cell) {
    const auto place = static_cast<size_t>(index);
    helpers.empty() ? ShowCook(cell, *cooks[place]) : ShowHelper(cell, *helpers[place]);
  });
  // The index of the choice is cast straight to Album::Order, so the texts in AlbumOrders must
  // stand in the enum's order: 0 is Grade, 1 is KnownFirst.
  view.dl_com->onChanged.Add([this](int order) { ShowCompanies(static_cast<Album::Order>(order)); });
  view.dl_com->onTapped.Add([] { UIHelper::PlayTap(); });
}

// Each visit begins with the companies, unless the cooks were looked at last.
void CollectionController::Fill(UICollectionView& view) {
  std::vector<std::string> orders;
  for (const int32_t text : tGlobal::ListOf(Setting::AlbumOrders))
    orders.push_back(LanguageUtility::ToWords(static_cast<uint32_t>(text)));
  view.dl_com->SetChoices(std::move(orders));
  ShowCompanies(Album::Order::Grade);
  // A cook tab that is still on would report no change, so its list is filled directly. Otherwise
  // the company toggle is switched on, and if that is a change, its handler swaps the panels.
  view.tog_workerPage->IsOn() ? ShowCooks() : view.tog_comPage->SetOn(true);
}

// --- Lists

void CollectionController::ShowCompanies(Album::Order order) {
  const UICollectionView& view = *screen;
  // Replaced before UpdateData, because the row callbacks read this vector.
  companies = Album::Companies(order);
  view.sr_comList->UpdateData();
  ShowCount(view.sld_com, view.tx_comValue, Album::Count(companies), companies.size());
}

void CollectionController::ShowHelpers() {
  const UICollectionView& view = *screen;
  // Cooks left in place would be counted as rows too: 10 helpers and 12 cooks would make 22 rows,
  // and row 10 would read past the end of helpers.
  cooks.clear();
  helpers = Album::Helpers();
  view.sr_empList->UpdateData();
  // The list is shared, so without this it could stay scrolled to where the other kind was left.
  view.sr_empList->ScrollTo(0);
  ShowCount(view.sld_emp, view.tx_empValue, Album::Count(helpers), helpers.size());
}

void CollectionController::ShowCooks() {
  const UICollectionView& view = *screen;
  // Has to be empty before the update, since the row callback turns to cooks only when there are
  // no helpers.
  helpers.clear();
  cooks = Album::Cooks();
  view.sr_empList->UpdateData();
  view.sr_empList->ScrollTo(0);
  ShowCount(view.sld_emp, view.tx_empValue, Album::Count(cooks), cooks.size());
}

// An unknown company hides its name and logo and can't be tapped, but its grade still shows.
void CollectionController::ShowCompany(CompanyCell& cell, const Tables::tCompany& company) const {
  const bool isKnown = The<CompanyModel>().IsCompanyUnlock(company.id);
  cell.name->SetText(isKnown ? LanguageUtility::ToWords(company.company_name) : "???");
  cell.fade->alpha = isKnown ? 1 : 0.6f;
  cell.icon->sprite =
      isKnown ? Engine::Sprite("Album/" + company.company_logo) : screen->GetSprite("icon_colleciton_locked");
  cell.grade->sprite = screen->GetSprite(Format("icon_Grade{0}", company.company_quality));
  UIHelper::OnButton(cell.button, [id = company.id] {
    ControllerManager::OpenIfClosed(SystemEntry::CompanyInfo, static_cast<int32_t>(id));
  });
  cell.button->SetEnabled(isKnown);
}

void CollectionController::ShowHelper(PersonCell& cell, const Tables::tShopEmployee& helper) {
  cell.name->SetText(LanguageUtility::ToWords(helper.name));
  cell.description->SetText(LanguageUtility::ToWords(helper.desc));
  cell.portrait->sprite = Engine::Sprite("Album/" + helper.icon);
  // Cooks use the same kind of cell and may have switched this line off, so it is switched on
  // again here.
  cell.bonusLine->SetActive(true);
  cell.bonusName->SetText(LanguageUtility::ToWords(NameOf(helper.propertyType)));
  cell.bonus->SetText(DisaplyString::ToDisaplyString(helper.propertyNum, helper.propertyType));
  cell.bonusIcon->sprite = Engine::Sprite("Icon/" + std::string(Engine::NameOf(helper.propertyType)));
  cell.Cover("icon_employee_locked", !The<ShopEmployeeModel>().IsHired(helper.id));
}

void CollectionController::ShowCook(PersonCell& cell, const Tables::tShopworker& cook) {
  cell.name->SetText(LanguageUtility::ToWords(cook.Name));
  cell.description->SetText(LanguageUtility::ToWords(cook.describe));
  cell.portrait->sprite = Engine::Sprite("Album/" + cook.icon);
  // The whole bonus arrives as one text, so it goes into the name label, and the number label that
  // helpers use is emptied. A cook without a bonus hides the line and leaves its icon alone.
  const std::string bonus = MallModel::GetWorkerBufDisplayString(cook);
  cell.bonusLine->SetActive(!bonus.empty());
  cell.bonusName->SetText(bonus);
  cell.bonus->SetText("");
  if (!bonus.empty()) cell.bonusIcon->sprite = Engine::Sprite("Icon/" + cook.incomeicon);
  cell.Cover("icon_worker_locked", !The<MallModel>().BoughtWorkerBefor(cook.id));
}

// Explicit instantiation, placed where the controller's full type is known.
template std::shared_ptr<Controller> Features::NewController<CollectionController>();

}  // namespace Nuvor::Game
