/*
 * Runs the whole update against a local server that can fail on demand: Check asks for the newest
 * version and compares lists, Patch downloads what differs and installs it, and PutInOrder repairs
 * what an interrupted run left. The state lies in files: the lists at Current, Latest and
 * Patching, installed files under data/patcher, arrived ones under data/patcherCache. The tests
 * set up or break that state, run frames until an answer comes, and compare codes, requests and
 * installed files. Others follow the downloads during play and what the player is shown.
 */
#include <filesystem>
#include <map>

#include "assets/http/ConnectionSetting.h"
#include "assets/patcher/OnlineAssetMgr.h"
#include "assets/patcher/Patcher.h"
#include "assets/patcher/VersionFiles.h"
#include "assets/patcher/VersionHelper.h"
#include "engine/app/SpoiltData.h"
#include "engine/app/SpoiltServer.h"
#include "engine/assets/Assets.h"
#include "engine/base/Background.h"
#include "engine/base/Json.h"
#include "engine/base/MainThread.h"
#include "engine/net/WebRequest.h"
#include "engine/storage/Files.h"
#include "foundation/FoundationTest.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Framework {
namespace {

using Base::PackageSetting, Engine::Files, Engine::SpoiltServer;
using Fault = SpoiltServer::Fault;
using Contents = std::map<std::string, std::string>;

// A player with version 1, and a server with version 2, in which "b" has changed and "c" is new.
class UpdateTest : public FoundationTest {
 protected:
  void SetUp() override {
    FoundationTest::SetUp();
    places = Files::Where();
    Files::SetPlaces({folder + "/package", folder + "/data", folder + "/cache"});
    // The order counts twice: the list of version 2 takes the size of "a" from the folder of
    // version 1, and the reply about the newest version is overwritten by the later call.
    Publish(1, {{"a", "one"}, {"b", "old"}}, {{"a", 1}, {"b", 1}});
    Publish(2, {{"b", bytesOfB}, {"sub/c", "new"}}, {{"a", 1}, {"b", 2}, {"sub/c", 2}});
    // VersionRepositoryID has to match the name RepositoryID3.json that Publish writes.
    PackageSetting::Instance() = {.PhpServer = {.IP = "127.0.0.1", .Port = std::to_string(server.Port())},
                                  .DoPatcher = true,
                                  .PkgVersionCode = 1,
                                  .VersionRepositoryID = 3};
    ConnectionSetting::Instance() = {.HttpDownloadTimeout = 0.2f};
  }
  void TearDown() override {
    ConnectionSetting::Instance() = {};
    FoundationTest::TearDown();
    // Whatever still runs has to end before the places change and the folder goes, or it could
    // write there again.
    Engine::Routines::Clear();
    Engine::Background::Stop();
    Files::SetPlaces(places);
    Files::Delete(folder);
  }

  // Writes what changed in a version, and which version each file has in it.
  void Publish(uint32_t version, const Contents& changed, const std::map<std::string, uint32_t>& files) {
    for (const auto& [name, bytes] : changed) {
      Files::Write(Engine::Format("{0}/server/{1}/{2}", folder, version, name), bytes);
    }
    VersionInfo list{.verCode = version};
    for (const auto& [name, since] : files) {
      // The size is read from the version that last changed the file: in version 2, "a" leads to
      // server/1/a and gets 3 bytes. That file must have been published before.
      const std::string file = Engine::Format("{0}/server/{1}/{2}", folder, since, name);
      list.assets.Set(name, {since, static_cast<uint32_t>(Files::Size(file))});
    }
    Serve(Engine::Format("Versions/{0}.json", version), Engine::WriteJson(list));
    // An empty list: no file is left for the time of play. A test that wants some has to serve its
    // own list after Publish.
    Serve(Engine::Format("OnlineAssets/{0}.json", version), "[]");
    Serve("RepositoryID3.json",
          Engine::WriteJson(VersionReply{.exten = "{}", .patchFrom = 1, .latest = version}));
  }
  void Serve(const std::string& file, const std::string& text) {
    Files::Write(folder + "/server/" + file, text);
  }

  static void Frame() { FoundationTest::Frame(1.0 / 60); }
  template <class Start>
  int Await(Start start) {
    // -1 stands for no answer yet, so a code must not be negative. The callback writes into this
    // local variable and must not come after Await has returned; but it has to come at some time,
    // since nothing limits the frames.
    int result = -1;
    start([&](LocalCode code) { result = static_cast<int>(code); });
    while (result < 0) Frame();
    return result;
  }
  int Check() {
    return Await([](const VersionHelper::Code& done) {
      VersionHelper::CheckPatcher([done](LocalCode code, const auto&) { done(code); });
    });
  }
  int Patch() {
    return Await([](const VersionHelper::Code& done) { VersionHelper::Patch(done); });
  }
  // The code that ends it.
  int Update() {
    const int code = Check();
    // Code 0 means that there is a patch to fetch. Being up to date has a code of its own and ends
    // here, too.
    return code == 0 ? Patch() : code;
  }

  // "2: b c" for the version that is installed and the files that lie there.
  std::string Installed() {
    const auto list = VersionFiles::Read(VersionFiles::Current());
    std::string text = std::to_string(list ? list->verCode : 0) + ":";
    for (const std::string& name : Files::List(folder + "/data/patcher")) {
      // These two folders hold lists, which don't count as files of the game.
      if (!name.starts_with("version/") && !name.starts_with("OnlineAssets/")) text += " " + name;
    }
    return text;
  }

  const std::string folder = std::filesystem::temp_directory_path() / ("update" + std::to_string(getpid()));
  const std::string bytesOfB = std::string(3000, 'b');
  SpoiltServer server{folder + "/server"};
  Engine::Places places;
};

TEST_F(UpdateTest, DownloadsOnlyWhatChanged) {
  EXPECT_EQ(Check(), 0);
  // 3000 bytes of "b" and 3 of "sub/c"; "a" is unchanged and doesn't count.
  EXPECT_EQ(VersionHelper::Brief()->PatcherSize, 3003);
  // Forgets what Check asked, so that the next look shows the requests of Patch alone.
  server.TakeAsked();
  EXPECT_EQ(Patch(), 0);
  EXPECT_THAT(server.TakeAsked(), testing::UnorderedElementsAre("OnlineAssets/2.json", "2/b", "2/sub/c"));
  EXPECT_EQ(Installed(), "2: b sub/c");
  EXPECT_EQ(VersionHelper::Brief()->DownSize(), 3003);
  EXPECT_FALSE(Files::Exists(VersionFiles::Latest()));
  EXPECT_EQ(Check(), static_cast<int>(LocalCode::NO_PATCHER_VALID));
}

TEST_F(UpdateTest, OffersNothingOlderThanThePackage) {
  Publish(3, {}, {{"a", 1}});
  PackageSetting::Instance().PkgVersionCode = 3;
  // Publish has just named 3 as the newest version, so this has to come after it.
  Serve("RepositoryID3.json", Engine::WriteJson(VersionReply{.exten = "{}", .patchFrom = 1, .latest = 2}));
  EXPECT_EQ(Check(), static_cast<int>(LocalCode::NO_PATCHER_VALID));
}

// Whatever goes wrong where, the old version stays whole, and the next try goes on from there.
TEST_F(UpdateTest, FailsWholeAndGoesOn) {
  struct Case {
    Fault fault;
    std::string where;
    LocalCode code;
  };
  const LocalCode none = LocalCode::NET_FAILED;
  // For the first question, the code tells a reply that can't be read (INVALID_JSON) from one that
  // fails to come (FAILED). Once a list or a file is to be fetched, each of these faults ends as
  // NET_FAILED.
  for (const auto& [fault, where, code] : {Case{Fault::Gone, "Repository", LocalCode::FAILED},
                                           {Fault::Missing, "Repository", LocalCode::FAILED},
                                           {Fault::Login, "Repository", LocalCode::INVALID_JSON},
                                           {Fault::Gone, "Versions/1", none},
                                           {Fault::Login, "Versions/2", none},
                                           {Fault::Missing, "OnlineAssets/2", none},
                                           {Fault::Gone, "2/b", none},
                                           {Fault::Still, "2/b", none},
                                           {Fault::Missing, "2/b", none},
                                           {Fault::Cut, "2/b", none},
                                           {Fault::Login, "2/b", none}}) {
    SCOPED_TRACE(std::string(NameOf(fault)) + " " + where);
    server.SetFault(fault, where);
    EXPECT_EQ(Update(), static_cast<int>(code));
    VersionHelper::PutInOrder();
    // No file of version 2 may lie there. The number depends on how far it got: 0 is for no list
    // at all, 1 for the list of the old version.
    EXPECT_THAT(Installed(), testing::AnyOf("1:", "0:"));
    server.SetFault(Fault::None);
    server.TakeAsked();
    EXPECT_EQ(Update(), 0);
    if (where == "2/b") {
      // sub/c had arrived in the failed try, so it must not be asked for again.
      EXPECT_THAT(server.TakeAsked(), testing::Not(testing::Contains("2/sub/c")));
    }
    EXPECT_EQ(Installed(), "2: b sub/c");
    // Back to the package alone, so that the next case has everything to fetch again.
    VersionFiles::Discard();
  }
}

TEST_F(UpdateTest, SurvivesAFullDisk) {
  Engine::SpoiltData::SetDiskFull(true);
  EXPECT_NE(Update(), 0);
  // EXPECT_NE doesn't leave the test, so this line is reached even when the check above fails, and
  // the full disk doesn't outlast the test.
  Engine::SpoiltData::SetDiskFull(false);
  EXPECT_EQ(Update(), 0);
  EXPECT_EQ(Installed(), "2: b sub/c");
}

// What a crash leaves behind, and what the next start makes of it without a network.
TEST_F(UpdateTest, StartsWithOneWholeVersionAfterACrash) {
  ASSERT_EQ(Check(), 0);
  const std::string cache = folder + "/data/patcherCache/";
  VersionInfo patching = *VersionFiles::Read(VersionFiles::Patching());
  const auto note = [&](uint32_t version) {
    // The number tells how far the patch was: the old one while files still arrive, the new one
    // once they only need to be moved.
    patching.verCode = version;
    VersionFiles::Write(VersionFiles::Patching(), patching);
  };
  // During the download
  Files::Write(cache + "sub/c", "new");
  patching.assets.Set("sub/c", {2, 3});
  note(1);
  // The number is still 1, so sub/c is not installed. It stays in the cache, from where the next
  // step takes it.
  VersionHelper::PutInOrder();
  EXPECT_EQ(Installed(), "1:");
  // While the files move into place
  Files::Write(folder + "/data/patcher/b", bytesOfB);
  patching.assets.Set("b", {2, 3000});
  note(2);
  // "b" had been moved before the crash and sub/c had not: the rest follows, then the cache goes.
  VersionHelper::PutInOrder();
  EXPECT_EQ(Installed(), "2: b sub/c");
  EXPECT_FALSE(Files::Exists(cache));
  // While everything is deleted
  Files::Delete(VersionFiles::Current());
  // Files without a list belong to no version, so they are removed.
  VersionHelper::PutInOrder();
  EXPECT_EQ(Installed(), "0:");
}

TEST_F(UpdateTest, RecoversWhatTheCheckFinds) {
  const int upToDate = static_cast<int>(LocalCode::NO_PATCHER_VALID);
  const std::string cache = folder + "/data/patcherCache/";
  ASSERT_EQ(Check(), 0);
  VersionInfo latest = *VersionFiles::Read(VersionFiles::Latest());
  // Everything has arrived, nothing is installed
  VersionFiles::Write(VersionFiles::Patching(), latest);
  Files::Write(cache + "b", bytesOfB);
  EXPECT_EQ(Check(), 0);
  // There is still something to install, but nothing to download: the list of the patch names the
  // new files already.
  EXPECT_EQ(VersionHelper::Brief()->PatcherSize, 0);
  // Everything is in place, but for the list
  Files::Delete(cache);
  // Without a cache there is nothing left to move, so the list is taken as installed. No files
  // show up, as this test never put them in place.
  EXPECT_EQ(Check(), upToDate);
  EXPECT_EQ(Installed(), "2:");
  // The server has moved on meanwhile
  VersionFiles::Write(VersionFiles::Patching(), latest = {.verCode = 7});
  Files::Write(cache + "b", "b of version 7");
  Publish(3, {{"a", "three"}}, {{"a", 3}, {"b", 2}});
  EXPECT_EQ(Check(), 0);
  EXPECT_FALSE(Files::Exists(cache));
  // The five bytes of "three"; "b" is still that of version 2.
  EXPECT_EQ(VersionHelper::Brief()->PatcherSize, 5);
  // A newer package
  PackageSetting::Instance().PkgVersionCode = 3;
  EXPECT_EQ(Check(), upToDate);
  EXPECT_EQ(Installed(), "3:");
}

TEST_F(UpdateTest, BelievesNotEverything) {
  // The fields that a full reply has besides errcode and patchFrom. The text in exten is no JSON
  // of its own, and the reply is taken all the same.
  const std::string whole =
      R"("exten":"{","downloadRoot":"","latest":2,"force":false,"currentName":"","latestName":"")";
  const int invalid = static_cast<int>(LocalCode::INVALID_JSON), failed = static_cast<int>(LocalCode::FAILED);
  // An errcode of 7 comes through as it is, but 65550 ends as FAILED. patchFrom 2 shuts out
  // package 1 even where the other fields are missing; with patchFrom 1 the same gap makes the
  // reply invalid.
  for (const auto& [reply, code] : std::map<std::string, int>{
           {"null", invalid},
           {"{}", invalid},
           {R"({"errcode":7})", 7},
           {R"({"errcode":65550})", failed},
           {R"({"errcode":0,"patchFrom":2})", static_cast<int>(LocalCode::PKG_OUT_OF_DATE)},
           {R"({"errcode":0,"patchFrom":1})", invalid},
           {R"({"errcode":0,"patchFrom":1,"downloadRoot":"file:///etc","latest":2,"force":false,"exten":"",)"
            R"("currentName":"","latestName":""})",
            invalid},
           {R"({"errcode":0,"patchFrom":1,)" + whole + "}", 0}}) {
    Serve("RepositoryID3.json", reply);
    EXPECT_EQ(Check(), code) << reply;
  }
  for (const std::string name : {"../b", "/b", "a//b", "x\\\\b", "version/current.json"}) {
    Serve("Versions/2.json", R"({"verCode":2,"assets":{")" + name + R"(":{"version":2,"size":3}}})");
    EXPECT_EQ(Check(), invalid) << name;
  }
  Serve("Versions/2.json", R"({"verCode":2,"launcher":["x"],"assets":{}})");
  EXPECT_EQ(Check(), invalid);
}

TEST_F(UpdateTest, DownloadsInGroups) {
  Contents files;
  std::map<std::string, uint32_t> versions;
  for (char name = 'a'; name < 'a' + 12; ++name) {
    // {name} makes a string of one character: twelve files, a to l, of one byte each.
    files[{name}] = std::string(1, name);
    versions[{name}] = 3;
  }
  Publish(3, files, versions);
  ASSERT_EQ(Check(), 0);
  server.TakeAsked();
  server.SetFault(Fault::Missing, "3/g");
  EXPECT_EQ(Patch(), static_cast<int>(LocalCode::NET_FAILED));
  const std::vector<std::string> asked = server.TakeAsked();
  // "g" belongs to the group from "a" to "j". Its failure doesn't keep the rest of the group from
  // being asked for, but "k", the eleventh, would begin the next group, and that isn't started.
  EXPECT_THAT(asked, testing::Contains("3/j"));
  EXPECT_THAT(asked, testing::Not(testing::Contains("3/k")));
}

// Files that the server's list names come later, in its order; one that failed is the next again.
TEST_F(UpdateTest, FetchesTheRestDuringPlay) {
  Publish(3, {{"a", "three"}, {"b", "new"}}, {{"a", 3}, {"b", 3}});
  Serve("OnlineAssets/3.json", R"(["b","unknown","a"])");
  EXPECT_EQ(Update(), 0);
  EXPECT_EQ(Installed(), "3:");
  OnlineAssetMgr::InitPatchVersion(3, [](LocalCode) {});
  // The next one stands at the end, so "b" comes first, as in the server's list. "unknown" is in
  // no version and has dropped out.
  EXPECT_THAT(OnlineAssetMgr::OrderringAssets(), testing::ElementsAre("a", "b"));
  server.TakeAsked();
  server.SetFault(Fault::Missing, "b");
  // One at a time, so that the failed "b" is tried again before "a" has its turn and the last
  // request is certain.
  ConnectionSetting::Instance().onlineMaxParlDown = 1;
  OnlineAssetMgr::Start();
  const auto play = [](const auto& isOver) {
    // At most 600 frames, ten seconds of play: a condition that never comes true fails in the
    // checks below instead of hanging the test.
    for (int i = 0; i < 600 && !isOver(); ++i) Frame();
  };
  play([&] { return !log.empty() && log.back().find("下载失败:b") != std::string::npos; });
  server.SetFault(Fault::None);
  play([] { return OnlineAssetMgr::DownloadedAssetsCount() == 2; });
  EXPECT_EQ(server.TakeAsked().back(), "3/a");
  EXPECT_EQ(OnlineAssetMgr::WaitingSize(), 0);
  EXPECT_EQ(Installed(), "3: a b");
  const auto present = OnlineAssetMgr::Forestall("none");
  play([&] { return present->finish; });
  EXPECT_EQ(present->code, LocalCode::INVALID_RES_NAME);
}

// Says what it is asked, and answers as the test wants.
struct Screen : Patcher::IPatcherUI {
  void Init(std::function<void()> callback) override { callback(); }
  void OnStageChange(Patcher::Stage stage) override {
    heard += std::to_string(static_cast<int>(stage)) + " ";
  }
  void OnForeceUpdate(Code callback) override {
    heard += "forced ";
    callback(answer);
  }
  void OnNotForceUpdate(Code callback) override {
    heard += "offered ";
    callback(answer);
  }
  // No callback here, nor in the next one: the update ends with the message and the game doesn't
  // start.
  void OnPkgOutOfDate() override { heard += "old "; }
  void OnUpdateNeedRestart() override { heard += "restart "; }
  void OnUpdateFaild(std::function<void(bool, bool)> callback) override {
    heard += "failed ";
    // The first failure sets retries to 0, so there is one more try at most, whatever number it
    // held.
    callback(std::exchange(retries, 0) > 0, true);
  }

  std::string heard;
  LocalCode answer = LocalCode::SUCCESS;
  int retries = 0;
};

// The loading screen holds much that the game uses, too.
TEST_F(UpdateTest, TakesNothingOldIntoTheGame) {
  const auto write = [&](const char* text) { Files::Write(folder + "/package/People.txt", text); };
  write("old");
  Engine::Package::Open(folder + "/package");
  // Keeps the old object alive: a load after the update could find it again instead of reading the
  // file.
  const auto held = Engine::Assets::Load<Engine::Bytes>("People");
  write("new");
  Publish(2, {{"Android/AssetBundles/people", "new"}}, {{"Android/AssetBundles/people", 2}});
  Screen screen;
  std::string people;
  Patcher::DoPatcher([&](const auto&) { people = Engine::Assets::Load<Engine::Bytes>("People")->bytes; },
                     screen);
  for (int i = 0; i < 600 && people.empty(); ++i) Frame();
  EXPECT_EQ(people, "new");
  Engine::Assets::Clear();
  Engine::Package::Close();
}

TEST_F(UpdateTest, AsksAndTellsTheScreen) {
  struct Case {
    std::string what;
    std::function<void(Screen&)> prepare;
    std::string heard;  // stages are numbers; "!" is the start of the game
  };
  PackageSetting& package = PackageSetting::Instance();
  // The cases build on each other, as settings and served files stay for those that follow. The
  // update has 3003 bytes, so a threshold of 3004 lets it pass unasked, while 3003 asks and still
  // holds for "not now". The forced reply holds for "restart" in the same way.
  const Case cases[]{
      {"small", [&](Screen&) { package.PatcherSizeThreshold = 3004; }, "1 2 3 !"},
      {"large", [&](Screen&) { package.PatcherSizeThreshold = 3003; }, "1 offered 2 3 !"},
      {"not now", [](Screen& screen) { screen.answer = LocalCode::CANCELED; }, "1 offered 3 !"},
      {"forced",
       [&](Screen&) {
         Serve("RepositoryID3.json",
               Engine::WriteJson(VersionReply{.patchFrom = 1, .latest = 2, .force = true}));
       },
       "1 forced 2 3 !"},
      {"off-line",
       [&](Screen& screen) {
         server.SetFault(Fault::Gone);
         // The first failure is answered with another try, hence stage 1 twice; the second one
         // isn't, and the game starts with what it has.
         screen.retries = 1;
       },
       "1 failed 1 failed 3 !"},
      {"restart",
       [&](Screen&) {
         server.SetFault(Fault::None);
         VersionInfo list = *VersionInfo::Read(*Files::Read(folder + "/server/Versions/2.json"));
         // "b" changes in version 2, and a changed launcher file ends the update with a restart
         // instead of the game.
         list.launcher = {"b"};
         Serve("Versions/2.json", Engine::WriteJson(list));
       },
       "1 forced 2 restart "},
      {"too old", [&](Screen&) { Serve("RepositoryID3.json", R"({"errcode":0,"patchFrom":2})"); }, "1 old "},
      {"switched off", [&](Screen&) { package.PhpServer.IP.clear(); }, "3 !"}};
  for (const auto& [what, prepare, heard] : cases) {
    SCOPED_TRACE(what);
    VersionFiles::Discard();
    Screen screen;
    prepare(screen);
    Patcher::DoPatcher([&](const auto&) { screen.heard += "!"; }, screen);
    for (int i = 0; i < 600 && screen.heard.size() < heard.size(); ++i) Frame();
    // Ten frames more, to catch one message too many.
    for (int i = 0; i < 10; ++i) Frame();
    EXPECT_EQ(screen.heard, heard);
  }
}

}  // namespace
}  // namespace Nuvor::Framework
