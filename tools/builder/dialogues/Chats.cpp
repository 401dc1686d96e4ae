/*
 * Builds the graph of each phone chat from its text. PlanChats finds the row of tPhone that names
 * the file, and a fresh Chat goes through the rows in order: a row adds nodes to the open ways or
 * sets something for the rest of the chat. DialogueWays links the nodes, while Chat counts the
 * steps. Faults are gathered in Problems and reading goes on, so one run can show several of them.
 */
#include <algorithm>
#include <filesystem>

#include "builder/dialogues/Dialogues.h"
#include "builder/dialogues/Ways.h"
#include "builder/tables/Problems.h"
#include "builder/tables/Tables.h"
#include "engine/base/AttributeValue.h"

namespace Builder {
namespace {

using Engine::Json;

// Happenings by their words; their numbers are known to the game.
constexpr std::string_view happenings[] = {"", "cash", "known", "shop"};

// Turns the rows of a chat into steps. Each counts from 1 in playing order, the same on all ways; answers to
// choose from take one number for the choice and one for what is said.
class Chat {
 public:
  Chat(std::string file, int32_t contact, Problems& problems)
      : file(std::move(file)), contact(contact), problems(problems) {}

  Json Read(const std::vector<DialogueRow>& rows) {
    for (const DialogueRow& row : rows) {
      // Compares addresses, so row must stay a reference into rows: a copy would never be the last
      // one, and no statement would get IsFinish 1.
      isLast = &row == &rows.back();
      if (row.word == "anew") {
        beginsAnew = true;
      } else if (row.word == "pause") {
        AddPause(row);
      } else {
        Add(row);
      }
    }
    Json graph = ways.Graph();
    if (beginsAnew) graph.Set("variables", Json::Map{{"isFirst", false}});
    return graph;
  }

 private:
  template <class... Values>
  void Complain(const DialogueRow& row, std::string_view pattern, const Values&... values) {
    problems.Add(row.PlaceIn(file), pattern, values...);
  }

  void Add(const DialogueRow& row) {
    const size_t count = row.ways.size();
    // One text after several ways brings them together. This must come before the counts are
    // compared and before the node is added, so that all ends lead to the same node.
    if (count == 1 && ways.Count() > 1) ways.Meet();
    if (count > 1 && ways.Count() == 1) {
      if (row.word == "me") return AddChoice(row);
      if (row.word == "chance") return AddChance(row);
    }
    // Behind this line the row has as many texts as there are open ways, so the loops may use way
    // for both.
    if (count != ways.Count()) return Complain(row, "{0} ways can't follow {1}", count, ways.Count());
    // The place in the list is the number written to "happens": "cash" gives 1, "shop" gives 3.
    const auto happening = std::ranges::find(happenings, row.word);
    if (row.word == "them") {
      for (size_t way = 0; way < count; ++way) ways.Add(way, Typing(step + 1));
      for (size_t way = 0; way < count; ++way) ways.Add(way, Line(row, way, step + 2));
      step += 2;
    } else if (row.word == "me") {
      for (size_t way = 0; way < count; ++way) ways.Add(way, Line(row, way, step + 1));
      ++step;
    } else if (happening != std::end(happenings)) {
      if (beginsAnew && row.word == "cash") Complain(row, "a chat that begins anew would give it again");
      for (size_t way = 0; way < count; ++way)
        ways.Add(way, Event(row, way, happening - std::begin(happenings)));
      ++step;
    } else {
      Complain(row, "there is no \"{0}\" in a chat", row.word);
    }
  }

  int64_t Number(const DialogueRow& row, size_t way) {
    int32_t number = 0;
    if (!Engine::ReadAttribute(row.ways[way], number)) Complain(row, "\"{0}\" is no number", row.ways[way]);
    return number;
  }

  static Json Node(const char* name) { return Json::Map{{"class", name}}; }

  void AddPause(const DialogueRow& row) {
    // Holds for the later lines of the contact until another pause replaces it.
    if (!Engine::ReadAttribute(row.ways[0], typingTime) || typingTime <= 0)
      Complain(row, "\"{0}\" are no seconds", row.ways[0]);
  }

  Json Typing(int32_t uid) const {
    Json node = Node("PhoneChatWait");
    node.Set("uid", uid);
    if (typingTime > 0) node.Set("waitTime", typingTime);
    return node;
  }

  Json Statement(const DialogueRow& row, size_t way, int32_t uid) {
    const bool isContact = row.word == "them";
    return Json::Map{{"uid", uid},
                     {"nameID", isContact ? contact : 0},
                     {"textID", Number(row, way)},
                     {"autoFinish", isContact},
                     {"IsFinish", isLast ? 1 : 0}};
  }

  Json Line(const DialogueRow& row, size_t way, int32_t uid) {
    Json node = Node("PhoneChatNode");
    node.Set("statement", Statement(row, way, uid));
    return node;
  }

  Json Event(const DialogueRow& row, size_t way, int64_t happening) {
    Json node = Node("PhoneChatAwardActionTask");
    node.Set("statementId", step + 1);
    node.Set("happens", Json::List{happening});
    // ReadRows gives even a bare word one way, with empty text; here that means no parameters, not
    // a faulty number.
    node.Set("parameters", row.ways[way].empty() ? Json::List() : Json::List{Number(row, way)});
    return node;
  }

  void AddChoice(const DialogueRow& row) {
    if (row.ways.size() > 2) Complain(row, "there is room for two answers");
    Json::List choices;
    // The answers share a number, as just one of them is said: with step at 4, 5 is left for the
    // choice and the statements get 6.
    for (size_t way = 0; way < row.ways.size(); ++way)
      choices.push_back(Json::Map{{"statement", Statement(row, way, step + 2)}});
    step += 2;
    Json node = Node("PhoneChatMultipleChoiceNode");
    node.Set("saySelection", true);
    node.Set("choices", std::move(choices));
    ways.Add(0, std::move(node));
    // Part works on the node added last, so it must follow Add.
    ways.Part(row.ways.size());
  }

  void AddChance(const DialogueRow& row) {
    Json::List weights;
    for (size_t way = 0; way < row.ways.size(); ++way) weights.push_back(Number(row, way));
    Json node = Node("PhoneChatProbabilitySelector");
    // Draws have their own count: the first gets 1, and step doesn't move.
    node.Set("uid", ++draws);
    node.Set("weights", std::move(weights));
    ways.Add(0, std::move(node));
    ways.Part(row.ways.size());
  }

  const std::string file;
  const int32_t contact;
  Problems& problems;
  DialogueWays ways;
  int32_t step = 0, draws = 0;
  float typingTime = 0;  // seconds before each line of the contact; 0 for the usual ones
  bool isLast = false, beginsAnew = false;
};

}  // namespace

void PlanChats(Plan& plan) {
  plan.Add("chats", [](Job& job) {
    Problems problems;
    const auto tables = ReadTables([&](const std::string& file) { return job.Read(file); }, problems);
    for (const std::string& file : job.Files("dialogues/Phone", ".txt")) {
      const std::string name = std::filesystem::path(file).stem();
      // The file's name without folder and ending must equal dtAsset: "dialogues/Phone/a.txt"
      // looks for "a".
      const auto chat = std::ranges::find(tables.tPhone.items, name, &Nuvor::Game::Tables::tPhone::dtAsset);
      if (chat == tables.tPhone.items.end()) {
        problems.Add(file, "no row of tPhone plays it");
        continue;
      }
      const Json graph = Chat(file, chat->name, problems).Read(ReadRows(job.Read(file)));
      job.Write("UI/Dialogs/Phone/" + name + ".asset", graph.Write());
    }
    problems.Throw();
  });
}

}  // namespace Builder
