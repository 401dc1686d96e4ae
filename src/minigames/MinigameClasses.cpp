/*
 * Registers the classes of the mini-games under the names by which their templates refer to them.
 * The strings are therefore part of the data: a class or method can be renamed in the code, but
 * its string must stay as the templates have it. A new component needs a line here before a
 * template can name it.
 */
#include "core/MakeFeature.h"
#include "minigames/bargain/Minigame001Entry.h"
#include "minigames/bargain/Minigame001Logic.h"
#include "minigames/runner/Minigame002Door.h"
#include "minigames/runner/Minigame002EnemyGroup.h"
#include "minigames/runner/Minigame002EntityManager.h"
#include "minigames/runner/Minigame002Entry.h"
#include "minigames/runner/Minigame002GamePanel.h"
#include "minigames/runner/Minigame002PathManager.h"
#include "minigames/runner/Minigame002PlayerControl.h"

namespace Nuvor::Game {

// Everything in mini-games that their templates name.
class MinigameClasses {
 public:
  static void RegisterClasses();
};

void MinigameClasses::RegisterClasses() {
  using namespace Minigame001;
  using namespace Minigame002;
  using Engine::Classes, Engine::Op, MinigameCommon::MinigameEntryBase;
  Classes::Add<MinigameEntryBase>("MinigameEntryBase");

  // The second type is the base class, so the entry is registered along with its relation to
  // MinigameEntryBase.
  Classes::Add<Minigame001Entry, MinigameEntryBase>("Minigame001Entry");
  // Deal and Quit are listed with names so that a template can tie them to something like a
  // button.
  Classes::Add<Minigame001Logic>("Minigame001Logic",
                                 {Op<&Minigame001Logic::Deal>("Deal"), Op<&Minigame001Logic::Quit>("Quit")});
  Classes::Add<Minigame001Seller>("Minigame001Seller");

  Classes::Add<Minigame002Entry, MinigameEntryBase>("Minigame002Entry");
  Classes::Add<Minigame002GamePanel>(
      "Minigame002GamePanel",
      {Op<&Minigame002GamePanel::StartGame>("StartGame"), Op<&Minigame002GamePanel::Quit>("Quit")});
  Classes::Add<Minigame002PathManager>("Minigame002PathManager");
  Classes::Add<Minigame002EntityManager>("Minigame002EntityManager");
  Classes::Add<Minigame002PlayerControl>("Minigame002PlayerControl");
  Classes::Add<Minigame002Door>("Minigame002Door");
  Classes::Add<Minigame002EnemyGroup>("Minigame002EnemyGroup");
  // Here the base belongs to the engine and not to the mini-games.
  Classes::Add<Minigame002Entity, Engine::Figure>("Minigame002Entity");
}

// Instantiates AddClasses for this class in this source file, the one that includes all the
// mini-game headers.
template void Features::AddClasses<MinigameClasses>();

}  // namespace Nuvor::Game
