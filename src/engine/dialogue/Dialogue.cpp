/*
 * Plays a graph of steps, one at a time. Make builds the nodes from JSON, Start enters the first,
 * and Follow leads from the present node to the next, or to Finish where no valid one is
 * connected. Say and Ask hand a line or a choice to a listener with a numbered callback, so only
 * the reply to the latest request counts.
 */
#include "engine/dialogue/Dialogue.h"

#include <map>

namespace Engine {
namespace {

using Makers = std::map<std::string, std::unique_ptr<DialogueNode> (*)(const Json&), std::less<>>;

Makers& KnownNodes() {
  static Makers& known = *new Makers;
  return known;
}

// Text goes in bare, other values in their JSON form.
std::string Written(const Json& variable) {
  const std::string* const text = variable.As<std::string>();
  return text ? *text : variable.Write();
}

}  // namespace

void Dialogue::AddNodes(std::string name, Maker maker) { KnownNodes().emplace(std::move(name), maker); }

std::shared_ptr<Dialogue> Dialogue::Make(const Json& graph) {
  auto dialogue = std::make_shared<Dialogue>();
  dialogue->variables = graph["variables"];
  for (const Json& json : graph["nodes"].Items()) {
    const auto maker = KnownNodes().find(json["class"].Text());
    if (maker == KnownNodes().end()) throw ReadError("no step of a dialogue is a " + json["class"].Text());
    dialogue->nodes.push_back(maker->second(json));
  }
  if (dialogue->nodes.empty()) throw ReadError("has no steps");
  return dialogue;
}

void Dialogue::Start() {
  isRunning = true;
  Enter(0);
}

void Dialogue::Update() {
  const std::shared_ptr<Dialogue> self = shared_from_this();  // a node may end what holds it
  if (isRunning && !isPaused) nodes[present]->OnUpdate(*this);
}

void Dialogue::Clear() {
  isRunning = false;
  open = 0;
}

void Dialogue::Finish() {
  if (!isRunning) return;
  // Cleared before the callback, so that the callback can start the dialogue again without being
  // undone afterwards.
  Clear();
  if (onFinished) onFinished(*this);
}

void Dialogue::Enter(size_t node) {
  present = node;
  nodes[present]->OnExecute(*this);
}

void Dialogue::Follow(size_t connection) {
  if (!isRunning) return;
  const std::vector<int32_t>& next = nodes[present]->next;
  // A missing connection gives nodes.size(), and a negative number turns huge as size_t; both
  // finish the dialogue.
  const size_t node = connection < next.size() ? static_cast<size_t>(next[connection]) : nodes.size();
  node < nodes.size() ? Enter(node) : Finish();
}

bool Dialogue::Answer(int32_t number) {
  // With request 4 open, a late reply to 3 is refused; resetting `open` refuses a second reply to
  // 4.
  if (!isRunning || open != number) return false;
  open = 0;
  return true;
}

void Dialogue::Say(const std::string& actor, std::shared_ptr<Statement> statement,
                   std::function<void()> then) {
  if (!onLine) return;
  // Set before the call, since the listener may answer within it.
  const int32_t number = open = ++request;
  onLine({actor, std::move(statement), [weak = weak_from_this(), number, then = std::move(then)] {
            const std::shared_ptr<Dialogue> self = weak.lock();
            if (self && self->Answer(number) && then) then();
          }});
}

void Dialogue::Ask(Choice choice, std::function<void(int32_t)> then) {
  if (!onChoice) return;
  const int32_t number = open = ++request;
  // The weak pointer lets the dialogue die while its choice is still held; a reply then does
  // nothing.
  choice.Select = [weak = weak_from_this(), number, then = std::move(then)](int32_t option) {
    const std::shared_ptr<Dialogue> self = weak.lock();
    if (self && self->Answer(number)) then(option);
  };
  onChoice(choice);
}

void Dialogue::Fill(Statement& statement) const {
  for (const auto& [name, value] : variables.Entries()) {
    const std::string place = "[" + name + "]";
    const std::string written = Written(value);
    // Goes on behind the inserted text, or a value that contains its own place would be replaced
    // forever.
    for (size_t at = 0; (at = statement.text.find(place, at)) != std::string::npos; at += written.size()) {
      statement.text.replace(at, place.size(), written);
    }
  }
}

std::shared_ptr<DialogueGraph> AssetKind<DialogueGraph>::Read(const AssetFile& file) {
  auto graph = std::make_shared<DialogueGraph>(DialogueGraph{Json::Parse(file.bytes)});
  Dialogue::Make(graph->content);  // what can't be played is no dialogue
  return graph;
}

}  // namespace Engine
