/*
 * Lets states write down what happens to them, to check when EntityBase changes from one to
 * another. Each state of Somebody adds its name to a shared story on an update, with a plus on
 * entering and a minus on leaving.
 */
#include <gtest/gtest.h>

#include "people/EntityBase.h"

namespace Nuvor::Game {
namespace {

// Notes what it is told.
class Doing final : public StateBase {
 public:
  Doing(Game::StateType type, const char* name, std::string& story)
      : StateBase(type), name(name), story(story) {}
  void OnEnter() override { Tell("+"); }
  void OnUpdate(float) override { Tell(""); }
  void OnExit() override { Tell("-"); }

 private:
  void Tell(const char* sign) { story += std::string(sign) + name + " "; }

  const char* name;
  std::string& story;
};

class Somebody final : public EntityBase {
 public:
  Somebody() : EntityBase(Game::EntityType::Person) {
    AddState(std::make_unique<Doing>(StateType::Idle, "idle", story));
    AddState(std::make_unique<Doing>(StateType::Walk, "walk", story));
    AddState(std::make_unique<Doing>(StateType::Work, "work", story));
  }
  // Empties the story as it returns it, so the next check sees only what came after.
  std::string Pass() {
    Update(1);
    return std::exchange(story, "");
  }
  std::string story;
};

// Walk never appears, because the later wish replaces it before the update ends. In the last round
// the final wish is Work, which is running already, so it is neither left nor entered again.
TEST(EntityBaseTest, TurnsToTheLastWishAtTheEndOfAnUpdate) {
  Somebody somebody;
  EXPECT_EQ(somebody.Pass(), "+idle ");
  somebody.SetState(StateType::Walk);
  somebody.SetState(StateType::Work);
  EXPECT_EQ(somebody.Pass(), "idle -idle +work ");
  somebody.SetState(StateType::Walk);
  somebody.SetState(StateType::Work);
  EXPECT_EQ(somebody.Pass(), "work ") << "goes on with what it does";
}

TEST(EntityBaseTest, BeginsAnewAtOnceOnlyWhenForced) {
  Somebody somebody;
  somebody.Pass();
  somebody.SetState(StateType::Idle);
  EXPECT_EQ(somebody.story, "");
  somebody.SetState(StateType::Walk);
  somebody.ForceState(StateType::Idle);
  EXPECT_EQ(somebody.story, "+idle ");
  // The walk that was wished for is gone. The first +idle is the one from ForceState, still in the
  // story because only Pass empties it.
  EXPECT_EQ(somebody.Pass(), "+idle idle ");
}

}  // namespace
}  // namespace Nuvor::Game
