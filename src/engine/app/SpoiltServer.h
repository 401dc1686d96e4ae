#pragma once

#include <atomic>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

#include "engine/base/Record.h"

namespace Engine {

// A web server on this computer that hands out the files of a folder, with faults, to see how a program copes
// with them.
class SpoiltServer {
 public:
  enum class Fault {
    None,
    Slow,     // takes some seconds
    Gone,     // hangs up without a word
    Still,    // stops in the middle and says no more
    Missing,  // 404
    Cut,      // hangs up in the middle
    Login     // a page that isn't what was asked for, with status 200, as in a public network
  };
  friend constexpr auto NamesOf(Fault) {
    return NamesInOrder<Fault>("none", "slow", "gone", "still", "missing", "cut", "login");
  }

  explicit SpoiltServer(std::string folder);
  ~SpoiltServer();
  SpoiltServer(const SpoiltServer&) = delete;

  int Port() const { return port; }

  // From now on, and only for addresses that contain `where`.
  void SetFault(Fault newFault, std::string newWhere = {});

  // What was asked for since the last call, in order.
  std::vector<std::string> TakeAsked();

 private:
  void Listen();
  void Answer(int connection);
  void SendPage(int connection, std::string_view page, bool hasBody, Fault present) const;

  const std::string folder;
  int socket = -1, port = 0;
  std::atomic<bool> ends = false;

  std::mutex guard;  // for these
  Fault fault = Fault::None;
  std::string where;
  std::vector<std::string> asked;

  std::vector<std::thread> answers;  // only the listener's
  std::thread listener;
};

}  // namespace Engine
