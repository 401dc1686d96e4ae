#pragma once

#include <map>
#include <string>

#include "builder/Build.h"
#include "builder/pictures/Drawing.h"

namespace Builder {

// The vector pictures below content/pictures, by names like "icons/star" for a whole file and
// "scene/street#car" for one piece of a sheet.
class Sheets {
 public:
  explicit Sheets(Job& job) : job(job) {}

  // A whole file is seen through its view box. A piece keeps the sheet's scale and origin; its box fits it.
  // "a+b" draws b over a.
  Drawing Find(const std::string& name);

  bool Has(const std::string& piece);

  // Nine-slice margins of a whole file, left top right bottom; empty when it has none.
  std::string Border(const std::string& name);

  // All that a pattern like "icons/*" or "scene/street#*" stands for.
  std::vector<std::string> Names(const std::string& pattern);

 private:
  struct Sheet {
    std::string all;                            // what lies in the svg element
    std::map<std::string, std::string> pieces;  // by id, each with what it refers to
    Box box;
    std::string border;
  };
  Drawing Look(const std::string& name);
  const Sheet& Open(const std::string& file);

  Job& job;
  std::map<std::string, Sheet> sheets;
  std::map<std::string, Drawing> found;
};

}  // namespace Builder
