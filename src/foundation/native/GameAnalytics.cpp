/*
 * Forwards analytics calls to the current platform object, which takes values only as text, so the
 * map overload writes its map as JSON first.
 */
#include "foundation/native/GameAnalytics.h"

#include "foundation/native/NativeMgr.h"

namespace Nuvor::Game {

void GameAnalytics::NewBusinessEvent(const std::string& current) {
  NativeMgr::Current().BusinessEvent(current);
}

void GameAnalytics::NewBusinessEvent(const std::string& eventName, const Engine::Json::Map& value) {
  NativeMgr::Current().BusinessEvent(eventName, Engine::Json(value).Write());
}

void GameAnalytics::NewTimeEvent(const std::string& eventName) { NativeMgr::Current().TimeEvent(eventName); }

}  // namespace Nuvor::Game
