// Downloads from the running server, which can be told to misbehave.
#include "TestGame.h"
#include "engine/app/Application.h"
#include "engine/app/ScriptRunner.h"
#include "network/BootNetwork.h"
#include "network/NetworkManager.h"
#include "resource/AssetManager.h"
#include "resource/DownloadManager.h"
#include "resource/ResourceManager.h"
#include "resource/TestFileServer.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"

#include <gmock/gmock.h>
#include <csignal>
#include <filesystem>
#include <spawn.h>
#include <sys/resource.h>
#include <sys/wait.h>

using namespace AssetBundleEditorTag;

namespace {

constexpr char PICTURES[] = "a/atlases_common.kesp";

// What the title does with a tap.
struct Player : BootedGame {
    explicit Player(const std::string& device) : BootedGame(device) { Application::Connect(world); }

    // Logs in first and then runs the routine that reads the lists. True means that it ended
    // within that many frames; with refused lists it doesn't, which
    // RefusesListsThatNameFilesOutsideTheCache relies on.
    bool ReadLists(int frames = 600)
    {
        Toolbox::BootNetwork->StartRoutine(Toolbox::NetworkManager->Login());
        EXPECT_TRUE(FramesUntil([] { return Toolbox::BootNetwork->IsDoneGameStartCheck; }));
        Routine lists = downloads->StartRoutine(downloads->InitializeAssets(strCommonShaderName));
        return FramesUntil([&] { return lists.IsFinished(); }, frames);
    }
    List<std::string> Missing() const { return Toolbox::AssetManager->GetAssetDiffList(ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH); }

    void BeginToFetch()
    {
        // Cleared before the download starts, so that an earlier success can't pass for this one.
        isFetched = false;
        downloads->CheckAssetDiffList(ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH);
        downloads->StartRoutine(downloads->DifferentalDownload(Bind(downloads, [this] { isFetched = true; })));
    }
    bool Fetch(int frames = 2000)
    {
        BeginToFetch();
        return FramesUntil([this] { return isFetched; }, frames);
    }

    // Static, so that the tests can hand it to FramesUntil as a plain function.
    static bool HasError() { return DialogManager::Instance()->ObjectOf(eDialogId::ERROR_DOWNLOAD_TEXT) != nullptr; }
    void Tap(const std::string& button)
    {
        // The runner is given a step that lets one frame pass: the condition is never true, so
        // FramesUntil ends after its single frame.
        ScriptRunner([this] { FramesUntil([] { return false; }, 1); return true; }).Play("test", "tap " + button);
    }

    Ref<DownloadManager> downloads = DownloadManager::Instance();
    bool isFetched = false;
};

// Each test has a server and a device folder of its own. The folder outlives the players, so a
// second Player on it is a restart of the game with the files that are already there.
struct Downloading : testing::Test {
    TestGameServer server;
    TestFolder device;
};

// Empty for a file that isn't there, so comparisons fail plainly instead of reading a missing
// file.
std::string BytesOf(const std::string& name)
{
    return AssetManager::AssetFileExists(name) ? AssetManager::LoadFileToString(name) : "";
}

}

TEST_F(Downloading, BringsEverythingOnceAndThenOnlyWhatHasChanged)
{
    {
        Player player(device.path);
        EXPECT_TRUE(player.ReadLists());
        EXPECT_GT(player.Missing().Count(), 40);
        EXPECT_FALSE(player.Missing().Contains("a/" + std::string(strCommonShaderName))) << "it comes with the lists";
        EXPECT_GT(player.downloads->GetDownloadTotalSizeTutorialAll().assetBundles, 0);
        EXPECT_TRUE(player.Fetch());
        EXPECT_EQ(0, player.downloads->GetDownloadTotalOnlySize());
    }
    std::string before = BytesOf(PICTURES);
    // Two restarts: the first finds nothing to fetch, the second just the one file that the server
    // has changed, which it does by adding a line break.
    for (bool hasChanged : {false, true}) {
        if (hasChanged)
            server.Obey(std::string("change ") + PICTURES);
        Player player(device.path);
        EXPECT_TRUE(player.ReadLists());
        EXPECT_EQ(hasChanged ? List<std::string>{PICTURES} : List<std::string>(), player.Missing());
        EXPECT_TRUE(player.Fetch());
        EXPECT_EQ(hasChanged ? before + "\n" : before, BytesOf(PICTURES));
    }
}

TEST_F(Downloading, GoesOnByItselfAfterAPassingFault)
{
    Player player(device.path);
    EXPECT_TRUE(player.ReadLists());
    for (const char* fault : {"wrong", "lost", "cut", "status=503", "delay=2"}) {
        SCOPED_TRACE(fault);
        // After the first round the file is complete, so it has to be marked, or the fault would
        // meet no request.
        Toolbox::AssetManager->GetAssetHandle(PICTURES)->SetReDownloadAsset(true);
        server.Obey("fault " + std::string(PICTURES) + " " + fault);
        EXPECT_TRUE(player.Fetch(6000));
        EXPECT_FALSE(player.HasError());
        EXPECT_TRUE(Toolbox::AssetManager->OpenBundle(PICTURES));
        // Closes the bundle, so that the next round opens the newly fetched file and not the one
        // already open.
        Toolbox::AssetManager->UnloadAssetAll();
    }
}

TEST_F(Downloading, AsksThePlayerWhenAFaultStaysAndCountsNothingAsThereThatIsnt)
{
    Player player(device.path);
    EXPECT_TRUE(player.ReadLists());
    // With so many repetitions the fault outlasts the downloader's own attempts, and the player
    // has to be asked.
    for (const char* fault : {"wrong times=100", "status=404 times=100"}) {
        SCOPED_TRACE(fault);
        Toolbox::AssetManager->GetAssetHandle(PICTURES)->SetReDownloadAsset(true);
        server.Obey("fault " + std::string(PICTURES) + " " + fault);
        player.BeginToFetch();
        EXPECT_TRUE(player.FramesUntil(&Player::HasError, 6000));
        EXPECT_FALSE(player.isFetched);
        EXPECT_TRUE(player.Missing().Contains(PICTURES));
        // A file that failed must leave neither a hash nor a bundle that opens; otherwise the next
        // start would count it as present.
        EXPECT_EQ("", Toolbox::AssetManager->GetLocalDatahash(PICTURES));
        EXPECT_FALSE(Toolbox::AssetManager->OpenBundle(PICTURES));

        // The fault must be gone before the tap, which starts the download again.
        server.Obey("calm");
        player.Tap("ERROR_DOWNLOAD_TEXT/twoRightButton");
        EXPECT_TRUE(player.FramesUntil([&] { return player.isFetched; }, 6000));
        EXPECT_EQ(List<std::string>(), player.Missing());
    }
}

TEST_F(Downloading, GoesOnWhenTheNetworkIsBack)
{
    TestFolder folder;
    // A second server for the files alone, so that it can vanish and return while the game's own
    // server keeps running.
    auto other = std::make_unique<GameServer>(GameServer::Options{.dataFolder = folder.path});
    std::string url = other->Url();
    LaunchSettings::Set("resource-server", url);
    Player player(device.path);
    EXPECT_TRUE(player.ReadLists());
    // Stopped after the lists are read and before the files are fetched, so that it is the files
    // that fail.
    other = nullptr;
    player.BeginToFetch();
    EXPECT_TRUE(player.FramesUntil(&Player::HasError, 6000));
    // The game keeps the address it was given, so the new server must listen on the same port, the
    // digits after the last colon, and use the same folder.
    int port = std::stoi(url.substr(url.rfind(':') + 1));
    other = std::make_unique<GameServer>(GameServer::Options{.dataFolder = folder.path, .port = port});
    player.Tap("ERROR_DOWNLOAD_TEXT/twoRightButton");
    EXPECT_TRUE(player.FramesUntil([&] { return player.isFetched; }, 6000));
    EXPECT_EQ(List<std::string>(), player.Missing());
}

// A limit on the size of files fails like a disk without room.
TEST_F(Downloading, SaysThatTheDiskIsFullAndGoesOnAfterARestart)
{
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    rlimit small = before;
    // Only the soft limit is lowered; the hard one stays, so the process may raise it again
    // afterwards.
    small.rlim_cur = 100'000;
    // By default this signal ends the process. When it is ignored, a write beyond the limit fails
    // with an error that the downloader can report.
    auto ignored = std::signal(SIGXFSZ, SIG_IGN);
    {
        Player player(device.path);
        EXPECT_TRUE(player.ReadLists());
        // Set only now, so that login and lists are done before the limit holds.
        setrlimit(RLIMIT_FSIZE, &small);
        player.BeginToFetch();
        EXPECT_TRUE(player.FramesUntil(&Player::HasError));
        EXPECT_FALSE(player.isFetched);
        EXPECT_GT(player.Missing().Count(), 0);
        // Lifted before the tap, so that the restart finds room again.
        setrlimit(RLIMIT_FSIZE, &before);

        player.Tap("ERROR_DOWNLOAD_TEXT/oneButtonWhite");
        // The restart is recognised by the DownloadManager being gone.
        EXPECT_TRUE(player.FramesUntil([] { return !DownloadManager::Instance(); })) << "the game starts over";
    }
    std::signal(SIGXFSZ, ignored);
    Player player(device.path);
    EXPECT_TRUE(player.ReadLists());
    EXPECT_TRUE(player.Fetch());
    EXPECT_EQ(List<std::string>(), player.Missing());
}

// Runs in a process of its own, until the test below ends it.
TEST(KilledPlayer, DISABLED_Downloads)
{
    // This process runs nothing of the test that starts it, so it registers everything itself and
    // learns the server and the folder from the environment.
    RegisterAll();
    RegisterServer();
    Clock::Simulate(true);
    TestGameServer::SetAddress(std::getenv("TEST_SERVER"));
    Player player(std::string(std::getenv("TEST_DEVICE")));
    player.ReadLists();
    player.Fetch();
}

TEST_F(Downloading, SurvivesAKillAtAnyMoment)
{
    std::string url = server.server.Url();
    setenv("TEST_SERVER", url.c_str(), true);
    setenv("TEST_DEVICE", device.path.c_str(), true);
    // Arrays instead of literals, because the arguments are passed as char*. The program is this
    // same test binary, told to run the one test that is disabled otherwise.
    char program[] = "/proc/self/exe", filter[] = "--gtest_filter=KilledPlayer.*", all[] = "--gtest_also_run_disabled_tests";
    char* arguments[] = {program, filter, all, nullptr};
    // Counts the files in the bundle folder. With an error code the iterator doesn't throw: while
    // the folder doesn't exist yet, it equals the end and the count is 0.
    auto downloaded = [&] {
        std::error_code none;
        return std::distance(std::filesystem::directory_iterator(device.path + "/a", none), {});
    };
    // The second child goes on with what the first one left, so the kill hits both a fresh
    // download and a resumed one.
    for (int wanted : {5, 30}) {
        pid_t child;
        ASSERT_EQ(0, posix_spawn(&child, program, nullptr, nullptr, arguments, environ));
        // Waits in steps of a millisecond, for at least a minute before giving up; the check after
        // the kill then tells if too few files came.
        for (int i = 0; i < 60'000 && downloaded() < wanted; i++)
            usleep(1000);
        // SIGKILL can't be caught, so the child has no chance to tidy up. Waiting for it
        // afterwards makes sure that it no longer writes when the folder is looked at.
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        EXPECT_GE(downloaded(), wanted);
    }
    Player player(device.path);
    EXPECT_TRUE(player.ReadLists());
    int missing = player.Missing().Count();
    // Shows that the kill came before the end; otherwise the test would prove nothing.
    EXPECT_GT(missing, 0);
    EXPECT_TRUE(player.Fetch());
    // Whatever the device has a hash for must have just the bytes that the hash promises. Handles
    // with size 0, such as those of lists without a record, are left out.
    for (const std::string& key : Toolbox::AssetManager->GetAllLocalDatahashPattern())
        if (auto handle = Toolbox::AssetManager->GetAssetHandle(key); handle && handle->datasize)
            EXPECT_EQ(handle->manifestDataHash, Md5Text(BytesOf(key))) << key;
}

// The lists that a test writes, instead of those of the game's server
struct ListServer : TestFileServer {
    ListServer()
    {
        // Naming the key creates an empty entry, so each list can be fetched and is empty until a
        // test fills it.
        for (const char* list : {"manifest_assetmanifest", "bdl_assetmanifest", "sound2manifest", "movie2manifest"})
            files[list];
    }
};

TEST_F(Downloading, RefusesListsThatNameFilesOutsideTheCache)
{
    ListServer lists;
    // Ways out of the cache: climbing up, an absolute path, a folder that isn't the cache's, a
    // detour through "..", no folder, and no name at all.
    for (const char* name : {"a/../../evil", "/tmp/evil", "players/evil", "a/t/../x", "evil", ""}) {
        SCOPED_TRACE(name);
        lists.files["sound2manifest"] = std::string(name) + ",00000000000000000000000000000000,common,1\n";
        Player player(device.path);
        EXPECT_FALSE(player.ReadLists(100));
        EXPECT_FALSE(Toolbox::AssetManager->loaded);
        EXPECT_FALSE(ResourceManager::IsUseAssetBundle());
        EXPECT_TRUE(DialogManager::Instance()->IsOpen()) << "it says that something is wrong";
    }
    // On the same device: the refused lists must not have been noted as current, or this good one
    // would not be fetched.
    lists.files["sound2manifest"] = "b/good.acb,00000000000000000000000000000000,every,1\n";
    Player player(device.path);
    EXPECT_TRUE(player.ReadLists()) << "and fetches the lists again";
}

TEST_F(Downloading, TakesSeveralSmallFilesAFrame)
{
    ListServer lists;
    std::string& list = lists.files["sound2manifest"];
    for (int i = 0; i < 200; i++)
        list += "s/" + std::to_string(i) + "," + lists.Add("file " + std::to_string(i)) + ",common,8\n";
    Player player(device.path);
    EXPECT_TRUE(player.ReadLists());
    EXPECT_EQ(200, player.Missing().Count());
    // Fewer frames than files: at one file a frame, 200 files would need 200 frames, and this
    // would fail.
    EXPECT_TRUE(player.Fetch(110));
}
