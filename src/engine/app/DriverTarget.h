#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Object.h"

namespace Engine {

// How scripts name objects: a path "Screen/Panel/Button" whose first name is searched everywhere, and behind
// it, or alone, a text in quotes that the wanted element shows. Active objects come before inactive ones.
Ref<Object> FindTarget(std::string_view path);

// Whether there is such an object, and it is active.
bool IsThere(std::string_view path);

// The text that the object or the first label below it shows.
std::string ShownText(const Object& object);

// Where a player would tap the object. Throws StepFailed when something else would get the tap.
Vector2 TapPixel(const Object& object);

// The objects below, with their components, one a line.
std::string DescribeTree(const Object& object);

}  // namespace Engine
