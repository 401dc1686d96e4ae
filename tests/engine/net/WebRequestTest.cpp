/*
 * Sends web requests to a local server that can be told to misbehave, and checks how each outcome
 * is reported. The fixture writes a file of 100000 bytes into a folder of its own, which the
 * server is given. Requests advance only while MoveOn is called, so Finish keeps calling it until
 * the request is done.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/app/SpoiltServer.h"
#include "engine/net/WebRequest.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

using Fault = SpoiltServer::Fault;

class WebRequestTest : public testing::Test {
 protected:
  WebRequestTest() { Files::Write(folder + "/pictures/16+.png", std::string(100000, 'x')); }
  ~WebRequestTest() override { Files::Delete(folder); }

  std::shared_ptr<WebRequest> Ask(const std::string& path, WebRequest::Method method = {}) {
    return Finish(WebRequest::Send({.address = Address(path), .method = method, .timeout = 0.5}));
  }
  std::string Address(const std::string& path) const {
    // The path is encoded because the file name holds a plus sign.
    return "http://127.0.0.1:" + std::to_string(server.Port()) + "/" + WebRequest::EncodePath(path);
  }
  static std::shared_ptr<WebRequest> Finish(std::shared_ptr<WebRequest> request) {
    while (!request->IsDone()) WebRequest::MoveOn(0.01);
    return request;
  }

  // Declared before the server, which is built from it. The process number keeps test runs at the
  // same time apart.
  const std::string folder = std::filesystem::temp_directory_path() / ("web" + std::to_string(getpid()));
  SpoiltServer server{folder};
};

TEST_F(WebRequestTest, TellsRefusalsFromBrokenConnections) {
  struct Case {
    Fault fault;
    int status;
    bool isNetworkError, isHttpError;
    int64_t received;
  };
  // Status 200 alone does not mean success: a body that ends at half its length is a network
  // error. A 404 is an HTTP error with its body read, and without an answer the status stays 0.
  for (const Case& each : {Case{Fault::None, 200, false, false, 100000},
                           {Fault::Missing, 404, false, true, 4},
                           {Fault::Login, 200, false, false, 27},
                           {Fault::Cut, 200, true, false, 50000},
                           {Fault::Still, 200, true, false, 50000},
                           {Fault::Gone, 0, true, false, 0}}) {
    SCOPED_TRACE(NameOf(each.fault));
    server.SetFault(each.fault);
    const auto request = Ask("pictures/16+.png");
    EXPECT_EQ(request->Status(), each.status);
    EXPECT_EQ(request->IsNetworkError(), each.isNetworkError);
    EXPECT_EQ(request->IsHttpError(), each.isHttpError);
    EXPECT_EQ(request->Received(), each.received);
    EXPECT_EQ(request->ErrorText().empty(), !each.isNetworkError && !each.isHttpError);
  }
}

TEST_F(WebRequestTest, ReadsHeadersOnly) {
  const auto request = Ask("pictures/16+.png", WebRequest::Method::Head);
  EXPECT_EQ(request->Header("content-length"), "100000");
  // The length comes from the headers, as no body is received.
  EXPECT_EQ(request->Length(), 100000);
  EXPECT_EQ(request->Received(), 0);
}

TEST_F(WebRequestTest, ReadsNothingButTheWeb) {
  // Other schemes and text that is no address end as network errors and are not fetched.
  for (const std::string address : {"file:///etc/passwd", "ftp://127.0.0.1/x", "nonsense"}) {
    EXPECT_TRUE(Finish(WebRequest::Send({.address = address, .timeout = 1}))->IsNetworkError()) << address;
  }
}

TEST_F(WebRequestTest, BreaksOffWhatGrowsTooLarge) {
  const auto request =
      Finish(WebRequest::Send({.address = Address("pictures/16+.png"), .timeout = 5, .mostBytes = 1000}));
  EXPECT_TRUE(request->IsNetworkError());
  // The limit holds for what was received, not just for when the request gives up.
  EXPECT_LE(request->Received(), 1000);
}

}  // namespace
}  // namespace Engine
