#pragma once

#include "core/Features.h"

// For the end of the source files in which a feature's classes are written:
//
//   template std::shared_ptr<Controller> Features::NewController<PetController>();
//   template std::unique_ptr<Model> Features::NewModel<PetModel>(GamePlayer&);
//   template void Features::AddClasses<PetController>();  // it has RegisterClasses()
//   template void Features::AddStepsOf<PetSteps>();       // it has Add()
namespace Nuvor::Game {

template <class T>
std::shared_ptr<Controller> Features::NewController() {
  return std::make_shared<T>();
}

template <class T>
std::unique_ptr<Model> Features::NewModel(GamePlayer& player) {
  return std::make_unique<T>(player);
}

template <class T>
void Features::AddClasses() {
  T::RegisterClasses();
}

template <class T>
void Features::AddStepsOf() {
  T::Add();
}

}  // namespace Nuvor::Game
