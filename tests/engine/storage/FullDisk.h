#pragma once

#include <sys/resource.h>

#include <csignal>

namespace Engine {

// For as long as it lives, no file of this process can grow beyond 100 bytes.
class FullDisk {
 public:
  FullDisk() : handler(std::signal(SIGXFSZ, SIG_IGN)) {
    getrlimit(RLIMIT_FSIZE, &usual);
    const rlimit small{100, usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
  }
  ~FullDisk() {
    setrlimit(RLIMIT_FSIZE, &usual);
    std::signal(SIGXFSZ, handler);
  }
  FullDisk(const FullDisk&) = delete;

 private:
  void (*handler)(int);
  rlimit usual{};
};

}  // namespace Engine
