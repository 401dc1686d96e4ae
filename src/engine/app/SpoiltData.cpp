/*
 * Damages a file in place, by halving it or by flipping a bit behind each match of a text, and
 * imitates a full disk through the system's limit on file sizes.
 */
#include "engine/app/SpoiltData.h"

#include <sys/resource.h>

#include <csignal>
#include <stdexcept>

#include "engine/base/AttributeValue.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

constexpr rlim_t almostNothing = 100;

rlimit Limit() {
  rlimit limit{};
  getrlimit(RLIMIT_FSIZE, &limit);
  return limit;
}

}  // namespace

void SpoiltData::Spoil(const std::string& folder, std::string_view fault) {
  const std::string path = folder + "/" + std::string(TakePart(fault, ':'));
  std::optional<std::string> bytes = Files::Read(path);
  if (!bytes) throw std::runtime_error("there is no " + path);
  if (fault.empty()) {
    bytes->resize(bytes->size() / 2);
  } else {
    size_t at = bytes->find(fault);
    if (at == std::string::npos) throw std::runtime_error(path + " doesn't hold " + std::string(fault));
    for (; at != std::string::npos; at = bytes->find(fault, at)) {
      // Past the match, to the byte that changes: with "hp=" as the text, "hp=4" becomes "hp=5".
      at += fault.size();
      // Lists of keys end with a new line.
      if (at < bytes->size() && (*bytes)[at] != '\n') (*bytes)[at] = static_cast<char>((*bytes)[at] ^ 1);
    }
  }
  Files::Write(path, *bytes);
}

void SpoiltData::SetDiskFull(bool isFull) {
  // By default this signal ends a process that writes beyond the limit; ignored, it leaves the
  // write to fail with an error.
  std::signal(SIGXFSZ, SIG_IGN);
  rlimit limit = Limit();
  // Only the soft limit moves, so it can be raised again up to the hard one.
  limit.rlim_cur = isFull ? almostNothing : limit.rlim_max;
  setrlimit(RLIMIT_FSIZE, &limit);
}

bool SpoiltData::IsDiskFull() { return Limit().rlim_cur == almostNothing; }

}  // namespace Engine
