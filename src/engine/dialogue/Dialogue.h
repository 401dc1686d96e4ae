#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/base/Json.h"
#include "engine/base/TypeName.h"

namespace Engine {

// What somebody says. Games derive their own, which know more about it.
struct Statement {
  virtual ~Statement() = default;

  std::string text;  // [name] stands for a variable of the dialogue
  std::string meta;  // a note for the game

  static constexpr auto Fields() {
    return FieldList(Field{"text", 1, &Statement::text}, Field{"meta", 2, &Statement::meta});
  }
};

class Dialogue;

// A step of a dialogue. It leads on to the step of the connection that it follows.
class DialogueNode {
 public:
  virtual ~DialogueNode() = default;

  virtual void OnExecute(Dialogue& dialogue) = 0;
  virtual void OnUpdate(Dialogue&) {}  // every frame, as long as it is the present one

  std::string actor;          // who speaks; empty for nobody in particular
  std::vector<int32_t> next;  // numbers of steps, by connection

  static constexpr auto Fields() {
    return FieldList(Field{"actor", 1, &DialogueNode::actor}, Field{"next", 2, &DialogueNode::next});
  }
};

// A conversation that runs. It asks for lines and choices, and whoever shows them says when to go on. That
// happens at once: by the time `Continue` returns, the next request was made or the end was told.
class Dialogue : public std::enable_shared_from_this<Dialogue> {
 public:
  using Words = std::shared_ptr<const Statement>;

  struct Line {
    std::string actor;
    Words statement;
    std::function<void()> Continue;  // counts once
  };
  struct Choice {
    std::string actor;
    std::vector<std::pair<Words, int32_t>> options;  // with what selects them
    float time = 0;                                  // seconds to decide; 0 for any
    bool keepsLastLine = false;
    std::function<void(int32_t)> Select;  // counts once
  };

  // There is one of each for all dialogues: who shows one takes them over.
  static inline std::function<void(const Line&)> onLine;
  static inline std::function<void(const Choice&)> onChoice;
  static inline std::function<void(Dialogue&)> onFinished;

  // From {"variables": {...}, "nodes": [{"class": ..., "next": [...]}, ...]}; the first node begins. Throws
  // ReadError for anything else.
  static std::shared_ptr<Dialogue> Make(const Json& graph);

  // Lets graphs name a class of nodes. Once, when the program starts.
  template <class Node>
  static void AddNodes() {
    AddNodes(std::string(ShortName<Node>()), [](const Json& json) -> std::unique_ptr<DialogueNode> {
      auto node = std::make_unique<Node>();
      JsonDetail::Read(json, typeOf<Node>, node.get());
      return node;
    });
  }

  Json variables;

  void Start();
  void SetPaused(bool pause) { isPaused = pause; }
  void Update();
  // Ends it without telling anybody.
  void Clear();
  bool IsRunning() const { return isRunning; }

  // --- For nodes

  void Follow(size_t connection = 0);  // without such a connection the dialogue is over
  void Finish();
  void Say(const std::string& actor, std::shared_ptr<Statement> statement, std::function<void()> then);
  void Ask(Choice choice, std::function<void(int32_t)> then);
  void Fill(Statement& statement) const;  // puts variables into its text

 private:
  using Maker = std::unique_ptr<DialogueNode> (*)(const Json& json);
  static void AddNodes(std::string name, Maker maker);

  void Enter(size_t node);
  bool Answer(int32_t number);

  std::vector<std::unique_ptr<DialogueNode>> nodes;
  size_t present = 0;
  int32_t request = 0, open = 0;  // the last one, and the one that still waits for its answer
  bool isRunning = false, isPaused = false;
};

// As it is stored: each run makes a dialogue of its own from it.
struct DialogueGraph {
  Json content;
};

template <>
struct AssetKind<DialogueGraph> {
  static bool Accepts(std::string_view ending) { return ending == "asset"; }
  static std::shared_ptr<DialogueGraph> Read(const AssetFile& file);
};

}  // namespace Engine
