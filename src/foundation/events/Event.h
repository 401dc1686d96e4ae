#pragma once

namespace Nuvor::Framework {

// Something that happened. Each event is a class of its own that adds what its handlers want to know.
struct Event {};

}  // namespace Nuvor::Framework
