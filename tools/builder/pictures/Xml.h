#pragma once

#include <pugixml.hpp>
#include <string>
#include <vector>

#include "builder/Build.h"

namespace Builder {

// Reads a file like "pictures/Icon.xml"; a BuildError says where it is malformed.
void LoadXml(Job& job, pugi::xml_document& document, const std::string& file);

// Words parted by blanks; "{1,2}0" stands for 10 and 20.
std::vector<std::string> Words(const std::string& text);

// A number that an author has written. A BuildError names the place when it is none.
double NumberIn(const std::string& word, const std::string& place);

}  // namespace Builder
