#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "merge/ComposeModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

int32_t TakeCell(std::string_view& arguments) {
  const uint32_t cell = Driver::TakeNumber(arguments);
  if (cell >= ComposeModel::TotalCeils)
    throw Engine::StepFailed("the board has no cell " + std::to_string(cell));
  return static_cast<int32_t>(cell);
}

void Put(std::string_view arguments) {
  const int32_t cell = TakeCell(arguments);
  const uint32_t ingredient = Driver::TakeNumber(arguments);
  if (ingredient == 0) return The<ComposeModel>().UseChestItem(cell);
  The<ComposeModel>().AddItemByChest(cell, ingredient);
}

void Merge(std::string_view arguments) {
  const int32_t from = TakeCell(arguments);
  The<ComposeModel>().ComposeItem(TakeCell(arguments), from);
}

}  // namespace

class ComposeSteps {
 public:
  static void Add() {
    Driver::Add({"cell", "CELL INGREDIENT", "something lies on the merge board; 0: nothing", Put});
    Driver::Add({"merge", "FROM TO", "two equal things on the board become a better one", Merge});
  }
};

template void Features::AddStepsOf<ComposeSteps>();

}  // namespace Nuvor::Game
