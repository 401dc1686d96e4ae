/*
 * Downloads from a local server that fails on demand, with a platform in place that writes down
 * the events it is told. The server hands out the same folder in which the game keeps its files,
 * so SetUp writes a bundle there and points the CDN setting at the server's port. The tests then
 * run frames until enough events or an answer have come.
 */
#include <filesystem>

#include "assets/loader/MinigameOnlineAssetMgr.h"
#include "assets/loader/PlatformDownload.h"
#include "engine/app/SpoiltServer.h"
#include "engine/net/WebRequest.h"
#include "engine/storage/Files.h"
#include "foundation/FoundationTest.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Framework {
namespace {

using Engine::Files, Engine::SpoiltServer;

// A platform that plays without a package, and notes what it is told.
struct VideoApp : Game::NativeImpl {
  explicit VideoApp(std::vector<std::string>& events) : events(events) {}
  Game::NativeTag GetNativeTag() override { return Game::NativeTag::VideoApp; }
  // Name and value are joined without a gap, and the tests compare them like that.
  void BusinessEvent(const std::string& name, const std::string& value) override {
    events.push_back(name + value);
  }
  std::vector<std::string>& events;
};

class PlatformDownloadTest : public FoundationTest {
 protected:
  void SetUp() override {
    FoundationTest::SetUp();
    places = Files::Where();
    Files::SetPlaces({folder, folder, folder});
    Engine::Bundle::Write(folder + "/PackagedAssets/Android/AssetBundles/game", {{"A.txt", "a"}});
    Game::NativeMgr::SetCurrent(std::make_unique<VideoApp>(events));
    Base::PackageSetting::Instance().MinigameCDN = "http://127.0.0.1:" + std::to_string(server.Port());
  }
  void TearDown() override {
    // The platform writes into events, so it has to go before the fixture does.
    Game::NativeMgr::SetCurrent(nullptr);
    FoundationTest::TearDown();
    Engine::Routines::Clear();
    Files::SetPlaces(places);
    Files::Delete(folder);
  }
  static void Frame() { FoundationTest::Frame(1.0 / 60); }

  const std::string folder = std::filesystem::temp_directory_path() / ("platform" + std::to_string(getpid()));
  std::vector<std::string> events;
  // Made from folder, so it has to stay below it: members are made in the order of their
  // declaration.
  SpoiltServer server{folder};
  Engine::Places places;
};

TEST_F(PlatformDownloadTest, AsksUntilTheBundleIsThere) {
  server.SetFault(SpoiltServer::Fault::Missing);
  const auto request = MinigameOnlineAssetMgr::Forestall("game");
  while (events.size() < 4) Frame();
  // Four events have been told and the request is still open: a bundle is asked for again and
  // again.
  EXPECT_FALSE(request->finish);
  EXPECT_EQ(events[0], R"(resources_down{"result":"HTTP status 404 code:404 result:ProtocolError"})");
  server.SetFault(SpoiltServer::Fault::None);
  while (!request->finish) Frame();
  EXPECT_EQ(request->code, LocalCode::SUCCESS);
  EXPECT_EQ(request->bundle->Read("A.txt"), "a");
}

TEST_F(PlatformDownloadTest, GivesUpAfterSomeAttempts) {
  server.SetFault(SpoiltServer::Fault::Login);
  std::vector<LocalCode> codes;
  const std::string address = Base::PackageSetting::Instance().MinigameCDN + "/x";
  PlatformDownload::chatApp.DownloadFile(address,
                                         [&](LocalCode code, const auto&) { codes.push_back(code); });
  while (codes.empty()) Frame();
  EXPECT_THAT(codes, testing::ElementsAre(LocalCode::FAILED));
  // Here it ends with FAILED after two events, unlike the bundle above.
  EXPECT_EQ(events.size(), 2u);
}

}  // namespace
}  // namespace Nuvor::Framework
