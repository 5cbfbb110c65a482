/*
 * Fetches pictures, files and bundles from a game server owned by the fixture and checks what
 * reaches the callbacks, the cache and the resources. The server's content and the device's data
 * lie in one folder of the test. A download needs Begin before it and frames after it, because its
 * callback is heard while frames run.
 */
#include "net/Downloads.h"

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "engine/drawing/Bitmap.h"
#include "engine/storage/Files.h"
#include "engine/storage/Resources.h"
#include "net/Bundle.h"
#include "net/DLCManager.h"
#include "server/GameServer.h"
#include "tests/net/GameFixture.h"

namespace {
class DownloadsTest : public GameFixture {
 protected:
  DownloadsTest() {
    folder.Write("content/pictures/dot.png", Bitmap(2, 3, 0xFFFF0000).EncodePng());
    folder.Write("content/pictures/broken.png", "no picture");
    // Both versions of snake have this path, so the first eight characters tell which one is in
    // use: "old hiss" for 130, eight times h for 131.
    folder.Write("content/word_games/v130/snake/sounds/hiss.txt", "old hiss");
    folder.Write("content/word_games/v131/snake/sounds/hiss.txt", std::string(1000, 'h'));
    folder.Write("content/word_games/v130/quiz/a.txt", "a");
  }
  std::string Picture(const std::string& name) const { return server->Url() + "/content/pictures/" + name; }

  // Held by pointer so that a test can stop the server with reset and later start another on the
  // same state folder.
  std::unique_ptr<GameServer> server = std::make_unique<GameServer>(
      GameServer::Options{.folder = folder.path / "state", .settings = folder.path / "settings.json"});
};

TEST_F(DownloadsTest, PicturesAreDeliveredAndKept) {
  Begin(server->Url());
  std::string closed = server->Url();
  struct {
    std::string url, name, heard;
  } cases[] = {
      {Picture("dot.png"), "dot.png", "dot.png 2 "},
      {Picture("dot.png"), "../dot.png", "../dot.png 2 "},  // refused on the disk, shown all the same
      {Picture("broken.png"), "broken.png", "broken.png 0 error "},
      {Picture("missing.png"), "missing.png", "missing.png 0 error "},
      {"http://127.0.0.1:1/dot.png", "offline.png", "error "},
  };
  // heard joins name and width from the first callback with "error " from the second. A reply
  // without a usable picture runs both, with width 0, while an unreachable server runs only the
  // second.
  for (auto& [url, name, expected] : cases) {
    std::string heard;
    auto request = ImageRequest::Start(url, name, {[&](const std::string& name, const ::Picture& picture) {
                                         heard += name + " " + std::to_string(picture.width) + " ";
                                       }},
                                       {[&] { heard += "error "; }});
    FakeServer::Frames(6);
    EXPECT_EQ(heard, expected) << url;
    EXPECT_TRUE(request->completed);
    EXPECT_EQ(ImageRequest::ImageInLocal(name), name == "dot.png");
  }
  EXPECT_EQ(ImageRequest::LoadLocally("dot.png").height, 3);
}

TEST_F(DownloadsTest, FilesGoToTheCache) {
  Begin(server->Url());
  std::string heard;
  for (const char* name : {"broken.png", "missing.png"})
    RemoteResourcesLoadingController::DownloadItem(
        Picture(name), name, "quiz", {[&](bool good, const std::string& bytes) { heard += good ? bytes : " failed"; }});
  FakeServer::Frames(6);
  // The bytes aren't checked for being a picture, so broken.png counts as good. The missing file
  // still gets its callback.
  EXPECT_EQ(heard, "no picture failed");
  EXPECT_EQ(Files::Cache("quiz").Read("broken.png"), "no picture");
  EXPECT_FALSE(Files::Cache("quiz").Has("missing.png"));
}

TEST_F(DownloadsTest, BundlesBecomeResourcesAndNewOnesTakeTheirPlace) {
  std::string told;
  auto ask = [&](const char* bundle, int version) {
    App::DLC()->DownloadResource("word_games", bundle, version, {[&](const std::string& name) { told += name + " "; }});
  };
  Begin(server->Url());
  // Both requests for snake are answered once it has arrived, while the last two names are never
  // reported.
  for (const char* bundle : {"snake", "quiz", "snake", "missing", "../state"}) ask(bundle, 130);
  EXPECT_FALSE(DLCManager::IsAssetAvailable("snake"));
  FakeServer::Frames(20);
  EXPECT_EQ(told, "snake snake quiz ");
  auto hiss = [] { return Resources::Text(DLCManager::GetBundle("snake") + "/sounds/hiss").value_or("").substr(0, 8); };
  EXPECT_EQ(hiss(), "old hiss");
  ask("quiz", 130);  // at once
  EXPECT_EQ(told, "snake snake quiz quiz ");

  std::string url = server->Url();
  server.reset();
  Begin(url);  // offline the next run has what came before
  EXPECT_EQ(hiss(), "old hiss");
  server = std::make_unique<GameServer>(
      GameServer::Options{.folder = folder.path / "state", .settings = folder.path / "settings.json"});
  Begin(server->Url());
  ask("snake", 131);
  FakeServer::Frames(10);
  EXPECT_EQ(hiss(), "hhhhhhhh");
  // Without a server the bundle comes from the device, where 131 must have replaced 130.
  Begin("");
  EXPECT_EQ(hiss(), "hhhhhhhh");
}

TEST_F(DownloadsTest, AnArchiveStaysInItsFolder) {
  // Builds a tar archive by hand: a 512-byte header with the name at 0, the octal size at 124 and
  // the type of a plain file at 156, then a block that begins with "x", then 1024 zero bytes as
  // the end mark.
  auto archive = [](const std::string& name, const std::string& size = "00000000001") {
    std::string file(512, '\0');
    file.replace(0, name.size(), name).replace(124, size.size(), size)[156] = '0';
    return file + "x" + std::string(511 + 1024, '\0');
  };
  std::filesystem::path place = folder.path / "place";
  EXPECT_TRUE(Bundle::Unpack(archive("./a/b"), place));
  EXPECT_TRUE(std::filesystem::exists(place / "a/b"));
  for (const char* name : {"../b", "/etc/b", "a/../../b", "a//b", ".b"})
    EXPECT_FALSE(Bundle::Unpack(archive(name), place)) << name;
  // Octal 7777 is 4095, more than the 1536 bytes behind the header.
  for (const char* size : {"00000007777", "77777777777", "-1"})
    EXPECT_FALSE(Bundle::Unpack(archive("c", size), place)) << size;
  // 600 bytes leave the header and 88 bytes of a 512-byte block, so the "x" is there but its block
  // is cut short.
  EXPECT_FALSE(Bundle::Unpack(archive("c").substr(0, 600), place));
  EXPECT_FALSE(Bundle::Unpack("<html>", place));
}
}  // namespace
