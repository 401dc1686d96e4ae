/*
 * Runs the developer panel: opening the system opens the screen, and Init fills it with a button
 * for each entry of Cheat::All. A press runs the cheat, or AddTyped for the text field, and puts
 * the returned sentence into the Answer label.
 */
#include "developer/GMController.h"

#include "core/MakeFeature.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "developer/Cheats.h"
#include "engine/base/AttributeValue.h"
#include "foundation/log/ULogger.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::UIHelper;

void GMController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open();
}

void GMController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void GMController::Init(UIGMView& view) {
  const std::span<const Cheat> cheats = Cheat::All();
  view.Content.SetPattern(view.pattern);
  view.Content.Resize(cheats.size(), [&](size_t number, UIGMView::Button& row) {
    const Cheat& cheat = cheats[number];
    row.button->Owner().SetName(std::string(cheat.name));
    row.text->SetText(std::string(cheat.label));
    // Keeping a reference is fine because the entry lives in the static table of Cheat::All, not
    // in this function.
    UIHelper::OnButton(row.button, [this, &cheat] { screen->Answer->SetText(cheat.use()); });
  });
  UIHelper::OnButton(view.BtnSure, [this] { screen->Answer->SetText(AddTyped(screen->InputItem->Text())); });
  UIHelper::OnClose(view.BtnClose, [] { ControllerManager::ExitSystem(SystemEntry::GMController); });
}

std::string GMController::AddTyped(std::string_view text) {
  const auto refuse = [](const char* why) {
    FirmWare::ULogger::Error(0, why);
    return std::string(why);
  };
  std::string typed(text);
  constexpr std::string_view wideComma = "，";
  // Chinese keyboards type the wide comma, so "3004，50" becomes "3004,50" before commas are
  // counted.
  for (size_t at = 0; (at = typed.find(wideComma, at)) != std::string::npos;)
    typed.replace(at, wideComma.size(), ",");
  if (std::ranges::count(typed, ',') != 1) return refuse("输入格式错误");

  // TakePart cuts the id off the front and leaves the amount in rest, so the id must be read
  // first.
  std::string_view rest = typed;
  if (!Engine::ReadAttribute(Engine::TakePart(rest, ','), InputItemId) ||
      !Engine::ReadAttribute(rest, InputItemNum))
    return refuse("输入格式错误");
  if (InputItemId == 0 || InputItemNum == 0) return refuse("id或数量不能为0");
  // Checked before granting, so an id that the item table lacks never reaches the bag.
  if (!Table<Tables::tItem>::FindItemByID(InputItemId))
    return Engine::Format("There is no item {0}", InputItemId);
  return Cheat::Give(InputItemId, InputItemNum);
}

template std::shared_ptr<Controller> Features::NewController<GMController>();

}  // namespace Nuvor::Game
