/*
 * Plays small dialogue graphs and records what reaches the listeners. Dialogue::Make builds nodes
 * from JSON by class name, Start runs the first one, and a node goes on through Follow once its
 * line is continued or its choice is made. The fixture gathers spoken text in said, adds a full
 * stop at the end, and keeps the latest line and choice for the test to answer.
 */
#include <gtest/gtest.h>

#include "engine/dialogue/Dialogue.h"

namespace Engine {
namespace {

struct Remark : DialogueNode {
  std::string text;
  void OnExecute(Dialogue& dialogue) override {
    const auto statement = std::make_shared<Statement>();
    statement->text = text;
    // Replaces places such as [name] by the graph's variables, so it has to come before Say hands
    // the statement on.
    dialogue.Fill(*statement);
    dialogue.Say(actor, statement, [&dialogue] { dialogue.Follow(); });
  }
  static constexpr auto Fields() {
    return DialogueNode::Fields() + FieldList(Field{"text", 11, &Remark::text});
  }
};

struct Fork : DialogueNode {
  void OnExecute(Dialogue& dialogue) override {
    // The option serves as an index into the node's "next" list: option 1 of [2, 3] leads to node
    // 3.
    dialogue.Ask({}, [&dialogue](int32_t option) { dialogue.Follow(static_cast<size_t>(option)); });
  }
};

class DialogueTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    // Node classes must be registered before Make meets their names in a graph.
    Dialogue::AddNodes<Remark>();
    Dialogue::AddNodes<Fork>();
  }
  void SetUp() override {
    Dialogue::onLine = [this](const Dialogue::Line& line) {
      said += line.statement->text;
      present = line;
    };
    Dialogue::onChoice = [this](const Dialogue::Choice& choice) { select = choice.Select; };
    Dialogue::onFinished = [this](Dialogue&) { said += "."; };
  }
  void TearDown() override {
    // The listeners are static and hold the fixture's address, so they must be gone before the
    // fixture is.
    Dialogue::onLine = {};
    Dialogue::onChoice = {};
    Dialogue::onFinished = {};
  }

  std::string said;
  Dialogue::Line present;
  std::function<void(int32_t)> select;
};

constexpr const char* talk = R"({"variables": {"name": "Ann", "age": 7}, "nodes": [
  {"class": "Remark", "text": "[name] is [age]", "next": [1]},
  {"class": "Fork", "next": [2, 3]},
  {"class": "Remark", "text": "L"},
  {"class": "Remark", "text": "R", "next": [2]}]})";

TEST_F(DialogueTest, GoesTheWayThatWasChosen) {
  const auto dialogue = Dialogue::Make(Json::Parse(talk));
  dialogue->Start();
  EXPECT_EQ(said, "Ann is 7");
  const Dialogue::Line first = present;
  first.Continue();
  first.Continue();  // counts once
  select(1);
  // The choice is already made; if it counted again, "L" would be said at this point.
  select(0);
  EXPECT_EQ(said, "Ann is 7R");
  present.Continue();
  present.Continue();
  EXPECT_EQ(said, "Ann is 7RL.");
}

TEST_F(DialogueTest, IsSilentOnceItWasCleared) {
  const auto dialogue = Dialogue::Make(Json::Parse(talk));
  dialogue->Start();
  dialogue->Clear();
  present.Continue();
  // Neither another line nor the full stop of onFinished follows.
  EXPECT_EQ(said, "Ann is 7");
}

TEST_F(DialogueTest, RunsOnForThousandsOfLines) {
  constexpr int count = 2000;
  Json::List nodes;
  for (int i = 0; i < count; ++i)
    nodes.push_back(Json::Map{{"class", "Remark"}, {"text", "x"}, {"next", Json::List{i + 1}}});
  Json graph;
  graph.Set("nodes", nodes);
  Dialogue::onLine = [this](const Dialogue::Line& line) {
    said += line.statement->text;
    // Continuing from inside the listener must not pile up calls until the stack runs out.
    line.Continue();
  };
  Dialogue::Make(graph)->Start();
  EXPECT_EQ(said, std::string(count, 'x') + ".");
}

TEST_F(DialogueTest, RefusesWhatItCantPlay) {
  for (const char* const graph : {"{}", R"({"nodes": []})", R"({"nodes": [{"class": "Song"}]})"}) {
    EXPECT_THROW(Dialogue::Make(Json::Parse(graph)), ReadError) << graph;
  }
}

}  // namespace
}  // namespace Engine
