#pragma once

#include <cstdint>
#include <string>

namespace Builder {

// Makes two folders out of a finished package:
//   FOLDER/package  the same package in bundles, for new players
//   FOLDER/server   what a web server hands out to those who have an older one
// The server's folder keeps every version that was ever packed into it, and what its author wrote into
// server/RepositoryID1.json. Answers the number of the newest: a new one when anything has changed.
uint32_t Pack(const std::string& package, const std::string& folder);

}  // namespace Builder
