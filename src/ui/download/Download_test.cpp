// Downloads from the running server, which can be told to misbehave.
#include "TestGame.h"
#include "core/save/SavedataManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/app/Application.h"
#include "engine/app/Files.h"
#include "engine/app/TestWait.h"
#include "engine/scene/Assets.h"
#include "engine/ui/UITexture.h"
#include "network/BootNetwork.h"
#include "network/NetworkManager.h"
#include "outgame/title/DataUtility.h"
#include "resource/AssetManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "resource/TestFileServer.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/UIThumbnailLoader.h"

#include <csignal>
#include <filesystem>
#include <gmock/gmock.h>
#include <spawn.h>
#include <sys/resource.h>
#include <sys/wait.h>

using namespace AssetBundleEditorTag;

namespace {

// The file that the tests below change, damage or withhold.
constexpr char PICTURES[] = "a/atlases_common.kesp";

// What the title does with a tap.
struct DownloadingGame : BootedGame {
    explicit DownloadingGame(const std::string& device) : BootedGame(device) { Application::Connect(world); }

    // Logs in, waits for the start check and then reads the lists. False means that the routine
    // was still running after so many frames, which is also how a refused list shows, since the
    // game then waits for the player.
    bool ReadLists(int frames = 600)
    {
        Toolbox::BootNetwork->StartRoutine(Toolbox::NetworkManager->Login());
        EXPECT_TRUE(FramesUntil([] { return Toolbox::BootNetwork->IsDoneGameStartCheck; }));
        Routine lists = downloads->StartRoutine(downloads->InitializeAssets(strCommonShaderName));
        return FramesUntil([&] { return lists.IsFinished(); }, frames);
    }
    // Worked out anew at each call, apart from the list that the download manager keeps for
    // itself.
    List<std::string> Missing() const
    {
        return Toolbox::AssetManager->GetAssetDiffList(ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH);
    }

    // Needs the lists to be read. The check comes first because the download takes what it found.
    // The flag is reset so that one player can fetch several times.
    void BeginToFetch()
    {
        isFetched = false;
        downloads->CheckAssetDiffList(ARRAY_DOWNLOAD_TILL_TUTORIAL_FINISH);
        downloads->StartRoutine(downloads->DifferentalDownload(Bind(downloads, [this] { isFetched = true; })));
    }
    bool Fetch(int frames = 2000)
    {
        BeginToFetch();
        return FramesUntil([this] { return isFetched; }, frames);
    }

    // Static, so that it can be handed to FramesUntil as it is.
    static bool HasError() { return DialogManager::Instance()->ObjectOf(eDialogId::ERROR_DOWNLOAD_TEXT) != nullptr; }
    void Tap(const std::string& button) { Play("tap " + button); }

    Ref<DownloadManager> downloads = DownloadManager::Instance();
    bool isFetched = false;
};

// Each test gets its own server and an empty device, so a fault set in one doesn't reach the next.
// Players made one after the other in a test share the device, like restarts of the game.
struct Downloading : testing::Test {
    TestGameServer server;
    TestFolder device;
};

// A missing file reads as an empty one.
std::string BytesOf(const std::string& name)
{
    return AssetManager::AssetFileExists(name) ? AssetManager::LoadFileToString(name) : "";
}

}

TEST_F(Downloading, BringsEverythingOnceAndThenOnlyWhatHasChanged)
{
    {
        DownloadingGame player(device.path);
        EXPECT_TRUE(player.ReadLists());
        EXPECT_GT(player.Missing().Count(), 40);
        EXPECT_FALSE(player.Missing().Contains("a/" + std::string(strCommonShaderName))) << "it comes with the lists";
        EXPECT_GT(player.downloads->GetDownloadTotalSizeTutorialAll().assetBundles, 0);
        EXPECT_TRUE(player.Fetch());
        EXPECT_EQ(0, player.downloads->GetDownloadTotalOnlySize());
        EXPECT_TRUE(DataUtility::OpenMasterData());
        EXPECT_TRUE(AssetManager::AssetFileExists("manifest/master.mdb")) << "that of the server was taken";
    }
    std::string before = BytesOf(PICTURES);
    // The first restart finds nothing to do. Before the second the server appends a line break to
    // one file, and that file alone is fetched.
    for (bool hasChanged : {false, true}) {
        if (hasChanged)
            server.Obey(std::string("change ") + PICTURES);
        DownloadingGame player(device.path);
        EXPECT_TRUE(player.ReadLists());
        EXPECT_EQ(hasChanged ? List<std::string>{PICTURES} : List<std::string>(), player.Missing());
        EXPECT_TRUE(player.Fetch());
        EXPECT_EQ(hasChanged ? before + "\n" : before, BytesOf(PICTURES));
    }
}

// One bit is enough, also in a table that nobody reads for a long time.
TEST_F(Downloading, FetchesMasterDataAnewThatWasDamagedOnTheDevice)
{
    const std::string masterData = "a/masterdata_master.kesp";
    {
        DownloadingGame player(device.path);
        EXPECT_TRUE(player.ReadLists());
        EXPECT_TRUE(player.Fetch());
        std::string bytes = BytesOf(masterData);
        // A single bit near the end, far from anything that a look at the beginning would notice.
        bytes[bytes.size() - 100] ^= 1;
        Files::Replace(AssetManager::BuildAssetLocalCachePathPreinSupported(masterData), bytes);
        EXPECT_FALSE(DataUtility::InitializeMasterData());
        EXPECT_FALSE(MasterDataManager::Instance()->IsSetupFinished());
        player.world.Frames(60);   // the dialog opens
        player.Tap("oneButtonBlue\n pass 1");
    }
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());
    // The restart has to know that this one file is broken, and leave the others alone.
    EXPECT_EQ(List<std::string>{masterData}, player.Missing());
    EXPECT_TRUE(player.Fetch());
    EXPECT_TRUE(DataUtility::OpenMasterData());
}

TEST_F(Downloading, GoesOnByItselfAfterAPassingFault)
{
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());
    for (const char* fault : {"wrong", "lost", "cut", "status=503", "delay=2"}) {
        SCOPED_TRACE(fault);
        // Makes the file count as missing again, since it is on the device after the first round.
        Toolbox::AssetManager->GetAssetHandle(PICTURES)->SetReDownloadAsset(true);
        server.Obey("fault " + std::string(PICTURES) + " " + fault);
        // More frames than usual, as a delay or a further attempt takes its time.
        EXPECT_TRUE(player.Fetch(6000));
        EXPECT_FALSE(player.HasError());
        EXPECT_TRUE(Toolbox::AssetManager->OpenBundle(PICTURES));
        // Closes the bundle that the check has opened, before the next round replaces its file.
        Toolbox::AssetManager->UnloadAssetAll();
    }
}

TEST_F(Downloading, AsksThePlayerWhenAFaultStaysAndCountsNothingAsThereThatIsnt)
{
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());
    // A hundred times outlasts the attempts that the game makes by itself, so the dialog has to
    // come.
    for (const char* fault : {"wrong times=100", "status=404 times=100"}) {
        SCOPED_TRACE(fault);
        Toolbox::AssetManager->GetAssetHandle(PICTURES)->SetReDownloadAsset(true);
        server.Obey("fault " + std::string(PICTURES) + " " + fault);
        player.BeginToFetch();
        EXPECT_TRUE(player.FramesUntil(&DownloadingGame::HasError, 6000));
        EXPECT_FALSE(player.isFetched);
        EXPECT_TRUE(player.Missing().Contains(PICTURES));
        // No hash may be noted for a file that didn't arrive, or the next check would take it for
        // present.
        EXPECT_EQ("", Toolbox::AssetManager->GetLocalDatahash(PICTURES));
        EXPECT_FALSE(Toolbox::AssetManager->OpenBundle(PICTURES));

        server.Obey("calm");
        // The download that was begun above goes on from here; nothing starts it a second time.
        player.Tap("ERROR_DOWNLOAD_TEXT/twoRightButton");
        EXPECT_TRUE(player.FramesUntil([&] { return player.isFetched; }, 6000));
        EXPECT_EQ(List<std::string>(), player.Missing());
    }
}

TEST_F(Downloading, GoesOnWhenTheNetworkIsBack)
{
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());
    LaunchSettings::Set("offline", "true");
    player.BeginToFetch();
    // 60 frames, where a server that fails is given 6000.
    EXPECT_TRUE(player.FramesUntil(&DownloadingGame::HasError, 60)) << "it says so at once";
    LaunchSettings::Set("offline", "false");
    player.Tap("ERROR_DOWNLOAD_TEXT/twoRightButton");
    EXPECT_TRUE(player.FramesUntil([&] { return player.isFetched; }, 6000));
    EXPECT_EQ(List<std::string>(), player.Missing());
}

TEST_F(Downloading, GoesOnWhenTheServerIsBack)
{
    TestFolder folder;
    // A server of the test's own, which it can take away and bring back.
    auto other = std::make_unique<GameServer>(GameServer::Options{.dataFolder = folder.path});
    std::string url = other->Url();
    LaunchSettings::Set("resource-server", url);
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());
    other = nullptr;
    player.BeginToFetch();
    EXPECT_TRUE(player.FramesUntil(&DownloadingGame::HasError, 6000));
    // The game keeps the address that it has, so the new server must listen on the same port, read
    // from behind the last colon.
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
    // Only the soft limit is lowered; the hard one stays, which allows raising it again below.
    small.rlim_cur = 100'000;
    // By default this signal ends the process. Ignored, it leaves the write to fail with an error
    // that the game can handle.
    auto ignored = std::signal(SIGXFSZ, SIG_IGN);
    {
        DownloadingGame player(device.path);
        EXPECT_TRUE(player.ReadLists());
        // Set after the lists are read, so that it is the download that meets it.
        setrlimit(RLIMIT_FSIZE, &small);
        player.BeginToFetch();
        EXPECT_TRUE(player.FramesUntil(&DownloadingGame::HasError));
        EXPECT_FALSE(player.isFetched);
        EXPECT_GT(player.Missing().Count(), 0);
        setrlimit(RLIMIT_FSIZE, &before);

        player.Tap("ERROR_DOWNLOAD_TEXT/oneButtonWhite");
        // The manager goes away with the rest of the game, which shows that the restart has begun.
        EXPECT_TRUE(player.FramesUntil([] { return !DownloadManager::Instance(); })) << "the game starts over";
    }
    std::signal(SIGXFSZ, ignored);
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());
    EXPECT_TRUE(player.Fetch());
    EXPECT_EQ(List<std::string>(), player.Missing());
}

// The test runs itself once more as another process, which downloads until it is killed.
TEST(KilledWhileDownloading, ThePlayerLosesNothingAndCountsNothingAsThereThatIsnt)
{
    // The child's branch. It is told apart by this variable and checks nothing, as it is meant to
    // be killed on the way.
    if (const char* device = std::getenv("KILLED_DEVICE")) {
        RegisterAll();
        RegisterServer();
        TestGameServer::SetAddress(std::getenv("KILLED_SERVER"));
        DownloadingGame player(device);
        player.ReadLists();
        player.Fetch();
        return;
    }

    TestGameServer server;
    TestFolder device;
    // Set before the child is spawned, which gets a copy of this environment.
    setenv("KILLED_DEVICE", device.path.c_str(), true);
    setenv("KILLED_SERVER", server.server->Url().c_str(), true);
    // Writable arrays, because the arguments are passed as char pointers that aren't const. The
    // filter keeps the child to this one test.
    char program[] = "/proc/self/exe", filter[] = "--gtest_filter=KilledWhileDownloading.*";
    char* arguments[] = {program, filter, nullptr};
    // Zero while the folder doesn't exist: with an error code the iterator becomes the end instead
    // of throwing.
    auto countFiles = [&] {
        std::error_code none;
        return std::distance(std::filesystem::directory_iterator(device.path + "/a", none), {});
    };
    // The second child goes on from what the first has left on the same device.
    for (int wanted : {5, 30}) {
        pid_t child;
        ASSERT_EQ(0, posix_spawn(&child, program, nullptr, nullptr, arguments, environ));
        siginfo_t end{};
        // si_pid stays zero while the child runs. WNOWAIT leaves an ended child to be collected,
        // so that its id still belongs to it when it is killed and waited for below.
        auto hasEnded = [&] { return waitid(P_PID, child, &end, WEXITED | WNOHANG | WNOWAIT) || end.si_pid; };
        WaitFor([&] { return countFiles() >= wanted || hasEnded(); });
        // Can't be caught, so the child gets no chance to tidy up or finish a file.
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        // Fails if the child ended by itself before it had brought enough.
        EXPECT_GE(countFiles(), wanted);
    }
    // Otherwise a repetition of this test in the same process would take the child's branch.
    unsetenv("KILLED_DEVICE");

    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());
    EXPECT_GT(player.Missing().Count(), 0);
    EXPECT_TRUE(player.Fetch());
    // Whatever has a noted hash must have the content that the lists promise, also if it was
    // written just before a kill.
    for (const std::string& name : Toolbox::AssetManager->GetAllLocalDatahashPattern())
        if (auto handle = Toolbox::AssetManager->GetAssetHandle(name); handle && handle->datasize)
            EXPECT_EQ(handle->manifestDataHash, Md5Text(BytesOf(name))) << name;
}

// The lists that a test writes, instead of those of the game's server
struct ListServer : TestFileServer {
    // Naming an entry creates it empty, so each list can be fetched and has no lines until a test
    // writes some.
    ListServer()
    {
        for (const char* list : {"manifest_assetmanifest", "bdl_assetmanifest", "sound2manifest", "movie2manifest"})
            files[list];
    }
};

TEST_F(Downloading, RefusesListsThatNameFilesOutsideTheCache)
{
    ListServer lists;
    // Ways out of the folder, absolute paths, other folders, and names without a file or without a
    // folder.
    for (const char* name : {"a/../../evil", "/tmp/evil", "players/evil", "a/t/../x", "evil", "a", "s/t/", ""}) {
        SCOPED_TRACE(name);
        // A line holds the name, the hash, the category and the size.
        lists.files["sound2manifest"] = std::string(name) + ",00000000000000000000000000000000,common,1\n";
        DownloadingGame player(device.path);
        EXPECT_FALSE(player.ReadLists(100));
        EXPECT_FALSE(Toolbox::AssetManager->loaded);
        EXPECT_FALSE(ResourceManager::IsUseAssetBundle());
        EXPECT_TRUE(DialogManager::Instance()->IsOpen()) << "it says that something is wrong";
    }
    // The same device with a proper name: the refused list must not have been kept.
    lists.files["sound2manifest"] = "b/good.acb,00000000000000000000000000000000,every,1\n";
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists()) << "and fetches the lists again";
}

TEST_F(Downloading, NoticesThatTheListOfListsWasCutShort)
{
    ListServer lists;
    // The line breaks off within the hash, without its other columns or a line break.
    lists.files["manifest_assetmanifest"] = "manifest/icons_assetmanifest,0123";
    DownloadingGame player(device.path);
    EXPECT_FALSE(player.ReadLists(100));
    EXPECT_TRUE(DialogManager::Instance()->IsOpen());
}

TEST_F(Downloading, StopsAtTheSizeThatTheListAnnounces)
{
    ListServer lists;
    // 16 MiB announced as 1000 bytes. The hash is the right one, so the size alone can give it
    // away.
    lists.files["sound2manifest"] = "s/endless.awb," + lists.Add(std::string(1 << 24, 'x')) + ",common,1000\n";
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());
    player.BeginToFetch();
    EXPECT_TRUE(player.FramesUntil(&DownloadingGame::HasError, 6000));
    // What was received up to there must not appear under the file's own name.
    EXPECT_FALSE(AssetManager::AssetFileExists("s/endless.awb"));
    EXPECT_EQ("", Toolbox::SavedataManager->GetString(eSaveKey::DL_RES_VER)) << "the next start fetches the lists anew";
}

TEST_F(Downloading, StopsAtAListThatNeverEnds)
{
    ListServer lists;
    // One byte more than 64 MiB, all of it empty lines.
    lists.files["manifest_assetmanifest"] = std::string((64 << 20) + 1, '\n');
    DownloadingGame player(device.path);
    EXPECT_FALSE(player.ReadLists(100));
    EXPECT_TRUE(player.FramesUntil(&DownloadingGame::HasError, 6000));
}

TEST_F(Downloading, TakesSeveralSmallFilesAFrame)
{
    ListServer lists;
    std::string& list = lists.files["sound2manifest"];
    for (int i = 0; i < 200; i++)
        list += "s/" + std::to_string(i) + "," + lists.Add("file " + std::to_string(i)) + ",common,8\n";
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());
    EXPECT_EQ(200, player.Missing().Count());
    // 190 frames for 200 files can't be met at one file a frame.
    EXPECT_TRUE(player.Fetch(190)) << "one a frame takes 200";
}

TEST_F(Downloading, BringsTheMoviesOfTheQualityThatThePlayerHasChosen)
{
    ListServer lists;
    lists.files["movie2manifest"] = "m/opening.usm," + lists.Add("high quality") + ",common,12\n";
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());
    auto run = [&](Routine routine) {
        player.downloads->StartRoutine(routine);
        return player.FramesUntil([&] { return routine.IsFinished(); });
    };

    // Replaced on the server after the game has read the first list, as if the other quality were
    // asked for.
    lists.files["movie2manifest"] = "m/opening.usm," + lists.Add("low") + ",common,3\n";
    AssetManager& assets = *Toolbox::AssetManager;
    EXPECT_TRUE(run(assets.TryDownloadLowMovieManifestAndCountSize(player.downloads->ErrorHandler())));
    EXPECT_EQ(3, assets.lowMovieManifestSize);
    // Counting the low quality leaves the list in use alone: still 12 bytes, not 3.
    EXPECT_EQ(12, player.downloads->GetDownloadTotalSizeTutorialAll().movies);
    EXPECT_TRUE(run(assets.ReadMovieManifestAnew(player.downloads->ErrorHandler())));
    EXPECT_TRUE(player.Fetch());
    EXPECT_EQ("low", BytesOf("m/opening.usm"));
}

TEST_F(Downloading, WorksOffWhatScreensAskForInTheirOrder)
{
    ListServer lists;
    std::string& list = lists.files["sound2manifest"];
    for (const char* name : {"b/one.acb", "b/one.awb", "v/two.acb"})
        list += std::string(name) + "," + lists.Add(name) + ",every,9\n";
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());
    DownloadManager& downloads = *player.downloads;
    std::string calls;
    auto note = [&](const char* call) { return Bind(player.downloads, [&calls, call] { calls += call; }); };
    // With nothing to do the callback runs within the call, so it can be checked without playing a
    // frame.
    downloads.ExecuteDownloadAssetBundle(note("nothing "));
    EXPECT_EQ("nothing ", calls);

    // Begun and dropped at once. Its callback must not run, and its file must still be there to be
    // had for the second job below.
    Routine dropped =
        downloads.StartRoutine(Toolbox::AssetManager->DownloadAsset("v/two.acb", note("never "), nullptr));
    downloads.StopRoutine(dropped);
    dropped = nullptr;
    // Asking twice for a sheet does no harm, and one that no list knows is left out. "one" stands
    // for both b/one.acb and b/one.awb.
    downloads.AddDownloadBgm("one");
    downloads.AddDownloadBgm("one");
    downloads.AddDownloadBgm("none");
    downloads.ExecuteDownloadAssetBundle(Bind(player.downloads, [&] {
        calls += "one ";
        throw std::runtime_error("expected");   // which holds up nobody else
    }));
    // Collected while the first job is under way, so it has to wait its turn.
    downloads.AddDownloadVoice("two");
    downloads.ExecuteDownloadAssetBundle(note("two"));
    EXPECT_TRUE(player.FramesUntil([&] { return calls.ends_with("two"); }));
    // Also proves that the dropped download kept silent.
    EXPECT_EQ("nothing one two", calls);
    // The last job has given the screen back to the player.
    EXPECT_FALSE(BlockLayerManager::Instance()->IsColliderEnabled());
    EXPECT_EQ("b/one.awb", BytesOf("b/one.awb"));
    EXPECT_FALSE(ResourceManager::IsEachTimeDownload("b/none.acb"));
    EXPECT_TRUE(ResourceManager::IsEachTimeDownload("b/one.acb"));
}

TEST_F(Downloading, BringsAThumbnailWhenADialogShowsItAndClosesItsBundleWithTheDialog)
{
    constexpr eResourceId ID = eResourceId::ROOM_ITEM_THUMBNAIL;
    int64_t index = ResourceManager::CreateIndex(7, 1);
    ListServer lists;
    // A bundle with a single picture, whose name carries the same 7 and 1 as the index.
    std::string bundle =
        Bundle{{}, {{"pictures/furniture/7_1_thumbnail.png", *Assets::ReadContent("pictures/white_2.png")}}}.Write();
    lists.files["bdl_assetmanifest"] = ResourceManager::GetAssetName(ID, index) + "," + lists.Add(bundle) + ",every," +
                                       std::to_string(bundle.size()) + "\n";
    DownloadingGame player(device.path);
    EXPECT_TRUE(player.ReadLists());

    auto picture = SceneObject::Create("picture", ViewManager::Instance()->sceneObject)->AddComponent<UITexture>();
    UIThumbnailLoader loader;
    loader.Setup(ID, picture, 7, 1, true, true);
    loader.DownloadAndLoadAndDisplay();
    EXPECT_TRUE(player.FramesUntil([&] { return picture->MainTexture() != nullptr; }));
    // The bundle is held as long as the picture is shown, and let go when the loader closes.
    EXPECT_TRUE(ResourceManager::GetAssetHandle(ID, index)->reference);
    player.world.Frames(2);
    loader.DestroyAtClose();
    EXPECT_FALSE(ResourceManager::GetAssetHandle(ID, index)->reference);
}
