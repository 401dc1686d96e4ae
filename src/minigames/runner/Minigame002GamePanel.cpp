/*
 * Puts texts 1 to 3 on the title and the buttons and hides the menu until a run ends. The buttons'
 * actions are passed to the entry above the panel.
 */
#include "minigames/runner/Minigame002GamePanel.h"

#include "minigames/runner/Minigame002Entry.h"

namespace Nuvor::Minigame002 {

Minigame002Entry& Minigame002GamePanel::Entry() const { return *Owner().GetAbove<Minigame002Entry>(); }

void Minigame002GamePanel::OnCreated() {
  TitleTx->SetText(Entry().GetLanguage(1));
  Btn1Tx->SetText(Entry().GetLanguage(2));
  Btn2Tx->SetText(Entry().GetLanguage(3));
  ShowMenu(false);
}

void Minigame002GamePanel::StartGame() {
  Entry().GameStart();
  ShowMenu(false);
}

void Minigame002GamePanel::Quit() { Entry().EndGame(); }

}  // namespace Nuvor::Minigame002
