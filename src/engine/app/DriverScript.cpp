/*
 * Turns the text of a script into a flat list of steps. Definitions are expanded while reading, so
 * they must stand before their first call, and the result holds no "define", "end" or "use".
 * Target decides where a step goes: into the definition being read, or else into the list to be
 * played.
 */
#include "engine/app/DriverScript.h"

#include <map>
#include <optional>
#include <utility>

#include "engine/app/Driver.h"
#include "engine/base/AttributeValue.h"

namespace Engine {
namespace {

struct Definition {
  std::vector<std::string> words;  // that stand for what it is called with
  std::vector<ScriptStep> steps;
  bool isShared = false;
};

std::string Fill(std::string text, std::string_view word, std::string_view value) {
  const std::string mark = "{" + std::string(word) + "}";
  // Goes on behind the inserted value, so a value that contains the mark itself can't cause an
  // endless loop.
  for (size_t at = 0; (at = text.find(mark, at)) != std::string::npos; at += value.size())
    text.replace(at, mark.size(), value);
  return text;
}

class ScriptReader {
 public:
  explicit ScriptReader(const std::function<std::string(const std::string& file)>& read) : readFile(read) {}

  void Read(std::string_view script, bool isShared) {
    for (int32_t line = 1; !script.empty(); ++line) {
      const std::string_view text = Trim(TakePart(script, '\n'));
      if (!text.empty() && !text.starts_with('#')) ReadLine(line, text, isShared);
    }
  }
  std::vector<ScriptStep> played;

 private:
  void ReadLine(int32_t line, std::string_view text, bool isShared) {
    std::string_view arguments = text;
    const std::string_view name = TakePart(arguments, ' ');
    // Read on the spot, so the lines below can call what the file defines.
    if (name == "use") return Read(readFile(std::string(arguments)), true);
    if (name == "define") return Begin(arguments, isShared);
    if (name == "end") return End();
    const auto own = definitions.find(name);
    own == definitions.end() ? Target().push_back({line, std::string(text)})
                             : Call(own->second, line, arguments);
  }

  void Begin(std::string_view arguments, bool isShared) {
    newName = TakePart(arguments, ' ');
    Definition& definition = newest.emplace();
    definition.isShared = isShared;
    while (!arguments.empty()) definition.words.emplace_back(TakePart(arguments, ' '));
  }
  // Only now: it may call one of the same name, whose place it takes.
  void End() {
    if (newest) definitions[newName] = *std::exchange(newest, std::nullopt);
  }

  void Call(const Definition& definition, int32_t line, std::string_view arguments) {
    for (ScriptStep step : definition.steps) {
      // Each step takes the words from the beginning again: with "define buy A B", the call "buy x
      // y" turns "tap {A} {B}" into "tap x y".
      std::string_view rest = arguments;
      for (const std::string& word : definition.words)
        step.text = Fill(std::move(step.text), word, TakePart(rest, ' '));
      // A line number from another file would mislead in a failure message, so the caller's is
      // used.
      if (definition.isShared) step.line = line;
      Target().push_back(std::move(step));
    }
  }

  std::vector<ScriptStep>& Target() { return newest ? newest->steps : played; }

  // A reference: the function must outlive the reader, as it does within ReadScriptSteps.
  const std::function<std::string(const std::string& file)>& readFile;
  // This comparison allows a search by string_view without making a string.
  std::map<std::string, Definition, std::less<>> definitions;
  std::string newName;
  std::optional<Definition> newest;  // still being read
};

}  // namespace

std::vector<ScriptStep> ReadScriptSteps(std::string_view script,
                                        const std::function<std::string(const std::string& file)>& read) {
  ScriptReader reader(read);
  reader.Read(script, false);
  return std::move(reader.played);
}

std::vector<std::string_view> Words(std::string_view text) {
  std::vector<std::string_view> words;
  // Trimmed in each round, so several spaces in a row give no empty words.
  for (text = Trim(text); !text.empty(); text = Trim(text)) words.push_back(TakePart(text, ' '));
  return words;
}

double Number(std::string_view word) {
  double number = 0;
  if (!ReadAttribute(word, number)) throw StepFailed("\"" + std::string(word) + "\" is no number");
  return number;
}

}  // namespace Engine
