/*
 * Serves files over HTTP on the loopback address, with one thread that listens and one more for
 * each connection. Answer reads a single request, notes its name, settles which fault applies and
 * sends what that fault leaves of the page. SetFault and TakeAsked come from other threads, so
 * they share the fault and the list of names with Answer under one lock. The destructor sets a
 * flag that the waiting loops look at, then joins the listener, which joins the answers first.
 */
#include "engine/app/SpoiltServer.h"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <stdexcept>

#include "engine/base/AttributeValue.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

constexpr int glance = 20;  // milliseconds between two looks whether the server ends

// Turns "a%20b" into "a b". A percent sign with fewer than two characters behind it is copied as
// it is.
std::string Decode(std::string_view path) {
  std::string text;
  for (size_t i = 0; i < path.size(); ++i) {
    if (path[i] == '%' && i + 2 < path.size()) {
      text += static_cast<char>(std::stoi(std::string(path.substr(i + 1, 2)), nullptr, 16));
      i += 2;
    } else {
      text += path[i];
    }
  }
  return text;
}

// The system may take only a part of the bytes, so this goes on with the rest. It gives up
// silently once the other side has hung up; MSG_NOSIGNAL keeps that from ending the program with
// SIGPIPE.
void Send(int connection, std::string_view bytes) {
  while (!bytes.empty()) {
    const ssize_t sent = send(connection, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    if (sent <= 0) return;
    bytes.remove_prefix(static_cast<size_t>(sent));
  }
}

std::string Head(std::string_view status, size_t length) {
  return "HTTP/1.1 " + std::string(status) + "\r\nContent-Length: " + std::to_string(length) +
         "\r\nConnection: close\r\n\r\n";
}

}  // namespace

SpoiltServer::SpoiltServer(std::string folder)
    : folder(std::move(folder)), socket(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  auto* const place = reinterpret_cast<sockaddr*>(&address);
  // The port in the address is still 0, so bind picks a free one and getsockname tells which.
  if (bind(socket, place, size) != 0 || listen(socket, 16) != 0 || getsockname(socket, place, &size) != 0)
    throw std::runtime_error("no web server can be started here");
  port = ntohs(address.sin_port);
  // Comes last, as the thread uses the socket at once.
  listener = std::thread([this] { Listen(); });
}

SpoiltServer::~SpoiltServer() {
  ends = true;
  listener.join();
  // Only after the join, while nobody polls the socket any more.
  close(socket);
}

void SpoiltServer::SetFault(Fault newFault, std::string newWhere) {
  const std::lock_guard lock(guard);
  fault = newFault;
  where = std::move(newWhere);
}

std::vector<std::string> SpoiltServer::TakeAsked() {
  const std::lock_guard lock(guard);
  return std::exchange(asked, {});
}

void SpoiltServer::Listen() {
  pollfd call{socket, POLLIN, 0};
  while (!ends) {
    // Waiting in accept4 alone would not notice that the server ends; this wakes every 20
    // milliseconds to look.
    if (poll(&call, 1, glance) <= 0) continue;
    const int connection = accept4(socket, nullptr, nullptr, SOCK_CLOEXEC);
    if (connection >= 0) answers.emplace_back([this, connection] { Answer(connection); });
  }
  for (std::thread& answer : answers) answer.join();
}

void SpoiltServer::Answer(int connection) {
  std::string question(4096, '\0');
  // A failed recv gives -1, which counts as an empty question here.
  question.resize(static_cast<size_t>(std::max<ssize_t>(0, recv(connection, question.data(), 4096, 0))));
  std::string_view words = question;
  // "GET /a.txt HTTP/1.1" gives the method "GET" and the path "/a.txt", thus the name "a.txt".
  const std::string_view method = TakePart(words, ' ');
  const std::string path = Decode(TakePart(words, ' '));
  // Somebody has hung up before asking.
  if (path.empty()) {
    close(connection);
    return;
  }
  const std::string name = path.substr(1);
  Fault present;
  {
    const std::lock_guard lock(guard);
    asked.push_back(name);
    // An empty `where` is found in every name, so the fault then holds for all. The copy keeps
    // this answer to one fault even if SetFault is called meanwhile.
    present = name.find(where) == std::string::npos ? Fault::None : fault;
  }
  const auto bytes = Files::IsSafeName(name) ? Files::Read(folder + "/" + name) : std::nullopt;
  const std::string page = present == Fault::Login ? "<html>Please sign in</html>" : bytes.value_or("");
  // A login page is sent even for a file that doesn't exist. Gone matches neither branch and goes
  // straight on to the close.
  if (present == Fault::Missing || (!bytes && present != Fault::Login)) {
    Send(connection, Head("404 Not Found", 4) + "gone");
  } else if (present != Fault::Gone) {
    SendPage(connection, page, method != "HEAD", present);
  }
  // Whoever waits for the rest hangs up when it is tired of it.
  pollfd other{connection, POLLIN, 0};
  while (present == Fault::Still && !ends && poll(&other, 1, glance) == 0) continue;
  close(connection);
}

void SpoiltServer::SendPage(int connection, std::string_view page, bool hasBody, Fault present) const {
  // The length is that of the whole page even if only half follows; that is how the other side can
  // tell that something is missing.
  Send(connection, Head("200 OK", page.size()));
  const bool isHalf = present == Fault::Still || present == Fault::Cut;
  std::string_view rest = page.substr(0, isHalf ? page.size() / 2 : page.size());
  // 1000 bytes make parts of 51: the loop sends 19 of them and leaves the last 31 to the line
  // below it.
  for (const size_t part = rest.size() / 20 + 1; present == Fault::Slow && !ends && rest.size() > part;
       rest.remove_prefix(part)) {
    Send(connection, rest.substr(0, part));
    std::this_thread::sleep_for(std::chrono::milliseconds(glance));
  }
  if (hasBody) Send(connection, rest);
}

}  // namespace Engine
