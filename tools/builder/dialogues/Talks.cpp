/*
 * Makes the dialogues of two folders, with one job for each file. PlanFolder takes the reader as a
 * template argument: ReadTalk strings its lines on a single way, while ReadStory can part into
 * ways that run on to the end without meeting. Both get their numbers through NumbersOf and link
 * their nodes with DialogueWays.
 */
#include <filesystem>

#include "builder/dialogues/Dialogues.h"
#include "builder/dialogues/Ways.h"
#include "builder/tables/Problems.h"
#include "engine/base/AttributeValue.h"

namespace Builder {
namespace {

using Engine::Json;

// The numbers of a way, which must be so many at least.
std::vector<int64_t> NumbersOf(const DialogueRow& row, size_t way, size_t count, const std::string& file,
                               Problems& problems) {
  std::vector<int64_t> numbers;
  for (const float number : Engine::ReadNumbers(row.ways[way]))
    numbers.push_back(static_cast<int64_t>(number));
  if (numbers.size() < count) problems.Add(row.PlaceIn(file), "needs {0} numbers on each way", count);
  // Fills up with zeros after a complaint, so callers may read the first count numbers without
  // looking: "choose 7" with a count of 2 gives 7 and 0.
  numbers.resize(std::max(count, numbers.size()));
  return numbers;
}

Json Line(const std::string& speaker, int64_t name, int64_t text) {
  return Json::Map{{"class", "DialogNode_Talk"},
                   {"statement", Json::Map{{"head", speaker}, {"nameID", name}, {"textID", text}}}};
}

// Somebody's figure, the text of the name (0 for the player) and what is said.
Json ReadTalk(const std::string& file, const std::vector<DialogueRow>& rows, Problems& problems) {
  DialogueWays ways;
  for (const DialogueRow& row : rows) {
    const std::vector<int64_t> numbers = NumbersOf(row, 0, 2, file, problems);
    ways.Add(0, Line(row.word, numbers[0], numbers[1]));
  }
  return ways.Graph();
}

// "say TEXT", and "choose TEXT OUTCOME | TEXT OUTCOME" with rows of tTreeholeEvent.
Json ReadStory(const std::string& file, const std::vector<DialogueRow>& rows, Problems& problems) {
  DialogueWays ways;
  for (const DialogueRow& row : rows) {
    // Nothing here calls Meet, so once a choice has parted the story, Count stays above 1 and a
    // further "choose" falls to the complaint below.
    if (row.word == "choose" && ways.Count() == 1) {
      Json::List choices;
      for (size_t way = 0; way < row.ways.size(); ++way) {
        const std::vector<int64_t> numbers = NumbersOf(row, way, 2, file, problems);
        choices.push_back(Json::Map{
            {"statement", Json::Map{{"textID", numbers[0]}, {"meta", std::to_string(numbers[1])}}}});
      }
      ways.Add(0, Json::Map{{"class", "PhoneChatMultipleChoiceNode"}, {"choices", std::move(choices)}});
      ways.Part(row.ways.size());
      continue;
    }
    if (row.word != "say") {
      problems.Add(row.PlaceIn(file), "\"{0}\" can't stand here: a story can \"say\", and \"choose\" once",
                   row.word);
      continue;
    }
    if (row.ways.size() != ways.Count())
      problems.Add(row.PlaceIn(file), "must say something on each of {0} ways", ways.Count());
    // The smaller count keeps both lists within bounds after a mismatch: 2 open ways and 3 texts
    // give 2 lines.
    for (size_t way = 0; way < std::min(ways.Count(), row.ways.size()); ++way)
      ways.Add(way, Line("", 0, NumbersOf(row, way, 1, file, problems)[0]));
  }
  return ways.Graph();
}

template <auto Read>
void PlanFolder(Plan& plan, const std::string& folder) {
  for (const std::string& file : plan.Files("dialogues/" + folder, ".txt")) {
    // Copies file and folder, so the job doesn't depend on this function still running.
    plan.Add(file, [=](Job& job) {
      Problems problems;
      const Json graph = Read(file, ReadRows(job.Read(file)), problems);
      // Stands before the writing: if it throws, the dialogue of this file isn't written.
      problems.Throw();
      const std::string name = std::filesystem::path(file).stem();
      job.Write("UI/Dialogs/" + folder + "/" + name + ".asset", graph.Write());
    });
  }
}

}  // namespace

void PlanTalks(Plan& plan) { PlanFolder<ReadTalk>(plan, "Scene"); }
void PlanStories(Plan& plan) { PlanFolder<ReadStory>(plan, "TreeHole"); }

}  // namespace Builder
