#pragma once

#include <map>

#include "builder/Build.h"
#include "builder/tables/Problems.h"
#include "builder/tables/Tables.h"

namespace Builder {

// By text id, what stands in each language's column of content/texts, and in which file.
struct Text {
  std::string file;
  std::map<std::string, std::string> words;  // by language code; only those that are filled
};
using Texts = std::map<uint32_t, Text>;

Texts ReadTexts(const std::vector<std::string>& files, const Reader& read, Problems& problems);

// "Data/tLanguage_{code}_bson.asset" for each language. A text that isn't translated yet is shown in English,
// in traditional Chinese in simplified Chinese.
void PlanTexts(Plan& plan);

}  // namespace Builder
