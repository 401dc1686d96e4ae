#pragma once

#include <memory>

namespace Nuvor::Game {

class Controller;
class GamePlayer;
class Model;

// All features of the game, each a line in Features.cpp. That file doesn't know their classes, so that none
// of them makes it compile anew: they are made where they are written (MakeFeature.h).
class Features {
 public:
  // Components that templates name. Before the first template is read.
  static void RegisterClasses();
  // Earlier ones hear of each event first.
  static void RegisterControllers();
  // A model may ask those before it while it is made.
  static void MakeModels(GamePlayer& player);
  // What test scripts can do with them.
  static void AddSteps();

  template <class T>
  static std::shared_ptr<Controller> NewController();
  template <class T>
  static std::unique_ptr<Model> NewModel(GamePlayer& player);
  template <class T>
  static void AddClasses();
  template <class T>
  static void AddStepsOf();
};

}  // namespace Nuvor::Game
