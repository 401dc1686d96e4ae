/*
 * Checks that the rows of the beginners' lessons fit together and that the screen elements they
 * point at can be found. CheckLessonRows needs the tables alone. CheckLessons also makes screens,
 * goes from each group to its steps and looks up their elements by path, with one cache of screens
 * for the whole run. Both add to the caller's list, and neither needs the other to have run
 * before.
 */
#include <algorithm>
#include <map>

#include "builder/check/Backstage.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/TextFormat.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"
#include "presentation/ui/ViewNames.h"

namespace Builder {
namespace {

using Engine::Object, Engine::Ref;
using Nuvor::Framework::View;
using Nuvor::Game::eVIEW_ID, Nuvor::Game::Setting;

// Screens as the game makes them, by class.
class Screens {
 public:
  explicit Screens(const Content& content) : backstage(content) {}

  Ref<Object> Get(const std::string& name) {
    const auto known = roots.find(name);
    if (known != roots.end()) return known->second;
    // A null result is stored too, so a screen that can't be made is tried once and not again for
    // each step. An empty name gives null without asking the backstage.
    return roots[name] = name.empty() ? nullptr : backstage.Make(View::PathOf(name));
  }

 private:
  const Backstage backstage;
  std::map<std::string, Ref<Object>> roots;
};

// Rows that the game copies are named after their pattern, with a number behind it.
Ref<Object> FindElement(Ref<Object> from, std::string_view path) {
  while (from && !path.empty()) {
    const std::string_view name = Engine::TakePart(path, '/');
    // For Item12 the exact name is tried first, then Item. A name of digits and # alone, such as
    // #3, leaves an empty pattern and must match exactly.
    const std::string_view pattern = name.substr(0, name.find_last_not_of("#0123456789") + 1);
    const Ref<Object> exact = from->Find(name);
    from = exact || pattern.empty() ? exact : from->Find(pattern);
  }
  return from;
}

Ref<Object> FindTarget(Screens& screens, eVIEW_ID viewId, std::string_view path) {
  // A path such as #Layer-2/Shop/Buy names its own screen: the first part is dropped, Shop is the
  // screen and Buy the element, and viewId isn't used.
  if (!path.starts_with("#Layer-")) return FindElement(screens.Get(Nuvor::Framework::NameOf(viewId)), path);
  Engine::TakePart(path, '/');
  const std::string screen(Engine::TakePart(path, '/'));
  return FindElement(screens.Get(screen), path);
}

void CheckStep(const Content& content, const Nuvor::Game::Tables::tGuideLogic& step, Problems& problems) {
  using Nuvor::Game::GuideFunc;
  const auto report = [&](const char* column, const char* problem) {
    problems.Add(PlaceOf("tGuideLogic", step.id, column), "{0}", problem);
  };
  if (step.playAudio.size() == 1) report("playAudio", "lacks how often it plays");
  if (step.effectPosArray.size() != step.effectIdArray.size() ||
      step.effectPosType.size() != step.effectIdArray.size())
    report("effectIdArray", "needs as many places and kinds of places");
  constexpr int32_t noMask = 2;
  if (step.funcType == GuideFunc::UITalk && step.maskStatus == noMask)
    report("maskStatus", "leaves nothing that ends the talk with a tap");
  // A step whose cgId has no row passes. A row without cgPath needs one of the two events to end
  // it.
  const auto* const scene = FindRow(content.tables.tSceneCg, step.cgId);
  if (scene && scene->cgPath.empty() && scene->endByEvent == 0 && scene->endBySendEvent == 0)
    report("cgId", "never ends by itself");
}

}  // namespace

void CheckLessonRows(const Content& content, Problems& problems) {
  const auto* const all = FindRow(content, Setting::BeginnersLessons);
  for (const auto& step : content.tables.tGuideLogic.items) CheckStep(content, step, problems);
  for (const auto& group : content.tables.tGuideGroup.items) {
    if (group.guides.empty()) problems.Add(PlaceOf("tGuideGroup", group.id, "guides"), "must not be empty");
    if (group.nextId != 0 && group.reGuideIdOnBreak == 0) {
      problems.Add(PlaceOf("tGuideGroup", group.id, "reGuideIdOnBreak"),
                   "is missing: once it was cut short, no lesson behind it would ever come");
    }
    if (all && std::ranges::count(all->intArrValue, static_cast<int32_t>(group.id)) == 0)
      problems.Add(PlaceOf(Setting::BeginnersLessons, "intArrValue"), "lacks lesson {0}", group.id);
  }
}

void CheckLessons(const Content& content, Problems& problems) {
  Screens screens(content);
  for (const auto& group : content.tables.tGuideGroup.items) {
    const std::string& part = group.keepUINode;
    if (!part.empty() && !FindTarget(screens, group.viewId, part))
      problems.Add(PlaceOf("tGuideGroup", group.id, "keepUINode"), "the screen has no {0}", part);
    for (const uint32_t id : group.guides) {
      const auto* const step = FindRow(content.tables.tGuideLogic, id);
      // Steps that have no row or point at no element are left out here.
      if (!step || step->uiComPath.empty()) continue;
      Ref<Object> target = FindTarget(screens, group.guideViewId, step->uiComPath);
      // The second try looks inside the kept part of the group's other screen: with part Bottom
      // and path Buy it searches for Bottom/Buy.
      if (!target && !part.empty()) target = FindTarget(screens, group.viewId, part + "/" + step->uiComPath);
      // For a talk the element only has to exist; for other steps it must itself have an
      // EventAdaptor to receive the tap.
      const bool isTapped = step->funcType != Nuvor::Game::GuideFunc::UITalk;
      if (!target || (isTapped && !target->Get<Nuvor::FirmWare::EventAdaptor>()))
        problems.Add(PlaceOf("tGuideLogic", id, "uiComPath"), "no screen has a {0} to be tapped",
                     step->uiComPath);
    }
  }
}

}  // namespace Builder
