#pragma once

#include <map>
#include <pugixml.hpp>
#include <string>
#include <vector>

#include "builder/pictures/Sheets.h"

namespace Builder {

// A picture on a bone of a figure, around the bone's joint.
struct BodyPart {
  std::string bone;
  std::string picture;  // name by which poses call it; empty for the one shown at rest
  Drawing drawing;      // not fitted
};

// Puts people together from content/pictures/figure: parts.svg, people.xml and the bones of person.xml, or of
// another file that the person's `rig` names.
class People {
 public:
  People(Job& job, Sheets& sheets);

  // All who have a figure.
  std::vector<std::string> Figures() const;

  // Factor by which somebody is larger than others.
  double Size(const std::string& person) const { return Factor(person, "size"); }
  // Factor by which more pixels are drawn, for those who are seen close up.
  double Detail(const std::string& person) const { return Factor(person, "detail"); }

  // In drawing order.
  std::vector<BodyPart> Parts(const std::string& person);

  // Head and shoulders, through a square box.
  Drawing Portrait(const std::string& person);

  // The <Rig> that somebody's `rig` names.
  std::string RigOf(const std::string& person) const { return Trait(person, "rig"); }
  pugi::xml_node Rig(const std::string& name);

 private:
  double Factor(const std::string& person, const std::string& trait) const;
  std::string Trait(const std::string& person, const std::string& name) const;
  void CheckLikeness(const std::string& person) const;
  std::string Shapes(const std::string& person, const std::string& pieces);

  Job& job;
  Sheets& sheets;
  pugi::xml_document people;
  std::map<std::string, pugi::xml_document> rigs;
  std::map<std::string, pugi::xml_node> byName;
};

}  // namespace Builder
