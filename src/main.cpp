#include "engine/base/Log.h"

int main() { Engine::Log::Information("Domvale"); }
