/*
 * Tests the asset manager and the progress display, mostly on real files in a temporary folder.
 * AssetFiles can start the framework again over the same folder, which is how the tests see what a
 * restart keeps and what it deletes. Put makes a file, its stored hash and its handle agree, as a
 * finished download would, and IsThere checks that disk and store still say the same. The tests
 * with BootedGame run the whole game on a store that is damaged or can't be opened.
 */
#include "resource/AssetManager.h"

#include "TestGame.h"
#include "core/save/SavedataManager.h"
#include "resource/ResourcesManager.h"
#include "ui/dialog/DialogManager.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

using AssetType = AssetHandle::AssetType;

// The framework's part, on a device whose files outlive a restart.
struct AssetFiles : testing::Test {
    // The work is in a method of its own because the ASSERT macros return from the function they
    // are in, which a constructor doesn't allow.
    AssetFiles() { Start(); }
    ~AssetFiles() override { Toolbox::Clear(); }

    void Start()
    {
        Toolbox::Clear();
        // The old world has to be gone before the new one is built. The assignment below alone
        // would build the new one first, and both would exist for a moment.
        world = nullptr;
        world = std::make_unique<TestWorld>();
        auto object = SceneObject::Create("framework");
        object->AddComponent<SavedataManager>();
        object->AddComponent<ResourcesManager>();
        object->AddComponent<AssetManager>();
        // StartWithStore waits for the save data frame by frame, so the manager isn't in the
        // Toolbox right away.
        world->Frames(2);
        assets = Toolbox::AssetManager;
        ASSERT_TRUE(assets);
    }

    // As if it had been downloaded.
    void Put(const std::string& name, const std::string& category)
    {
        std::ofstream(AssetManager::BuildAssetLocalCachePathPreinSupported(name)) << name;
        // The same hash goes into the store and the handle, so the file counts as present and up
        // to date.
        assets->SaveLocalDatahash(name, "hash");
        assets->RegistHandle(MakeShared<AssetHandle>(name, "hash", category, 1, AssetType::Movie));
    }
    bool IsThere(const std::string& name)
    {
        bool isCounted = !assets->GetLocalDatahash(name).empty();
        EXPECT_EQ(isCounted, AssetManager::AssetFileExists(name)) << name;
        return isCounted;
    }

    // The order matters: the preferences need the folder's path, and as members go in reverse, the
    // world is gone before the folder is.
    TestFolder folder;
    Preferences preferences{folder.path};
    std::unique_ptr<TestWorld> world;
    Ref<AssetManager> assets;
};

TEST_F(AssetFiles, AreDeletedAtTheNextStartWhenThePlayerWantsItOrAPartIsMissing)
{
    Put("m/movie", "common");
    Start();
    EXPECT_TRUE(IsThere("m/movie"));
    Toolbox::SavedataManager->SetBool(eSaveKey::DATA_FILE_CACHE_CLEAR, true);
    Start();
    EXPECT_FALSE(IsThere("m/movie"));
    EXPECT_FALSE(Toolbox::SavedataManager->GetBool(eSaveKey::DATA_FILE_CACHE_CLEAR));

    Put("m/movie", "common");
    // This takes "a/t" along, so 9 of the 11 folders are left. The movie's own folder is unharmed,
    // yet the movie goes too, since a part missing clears everything.
    std::filesystem::remove_all(folder.path + "/a");
    Start();
    EXPECT_FALSE(IsThere("m/movie"));
    EXPECT_TRUE(std::filesystem::is_directory(folder.path + "/a/t"));
}

TEST_F(AssetFiles, OfTemporaryCategoriesGoWhileOthersStay)
{
    for (const char* name : {"m/t/a", "m/b", "m/c"})
        Put(name, "everytmp");
    Put("m/d", "common");
    Toolbox::SavedataManager->SetBool(eSaveKey::StopRemoveTempAsset, true);
    assets->preinAssetBundleManager.InitializeAfterManifestLoad();
    EXPECT_TRUE(IsThere("m/t/a"));
    Toolbox::SavedataManager->DeleteKey(eSaveKey::StopRemoveTempAsset);
    assets->preinAssetBundleManager.InitializeAfterManifestLoad();
    EXPECT_FALSE(IsThere("m/t/a"));
    // Its category is temporary as well, but its name isn't below "m/t". The wider prefix further
    // down takes it, and there "m/d" stays because of its category.
    EXPECT_TRUE(IsThere("m/b"));
    assets->ClearLocalCache("m");
    EXPECT_FALSE(IsThere("m/c"));
    EXPECT_TRUE(IsThere("m/d"));
    EXPECT_TRUE(assets->GetAssetHandle("m/c")->IsReDownloadAsset());
}

TEST_F(AssetFiles, ThatAreGoneCanBeForgotten)
{
    Put("m/movie", "common");
    Put("m/other", "common");
    // A number too large for 32 bits, under a key that names no file. It must survive the refresh,
    // which forgets the hashes of files that aren't on the disk.
    assets->SaveLongLocalDatahash("variable/number", 1ll << 40);
    std::filesystem::remove(AssetManager::BuildAssetLocalCachePathPreinSupported("m/movie"));
    auto& manager = assets->preinAssetBundleManager;
    manager.refreshLocalDataHash(manager.makeOuterAssetHashSet());
    EXPECT_FALSE(IsThere("m/movie"));
    EXPECT_TRUE(IsThere("m/other"));
    EXPECT_EQ(1ll << 40, assets->GetLongLocalDatahashDefaultZero("variable/number"));
    EXPECT_EQ(0, assets->GetLongLocalDatahashDefaultZero("m/other")) << "it is no number";
}

TEST_F(AssetFiles, ThatThePlayerDoesntWantAreLeftOutUntilHeDoes)
{
    for (const char* name : {"v/hello.acb", "b/music.acb"})
        assets->RegistHandle(MakeShared<AssetHandle>(name, "hash", "common", 1, AssetType::Sound));
    auto missing = [&] { return assets->GetAssetDiffList({"common"}); };
    // Neither file has a stored hash, so both are outdated. Setting the mark for "v/" hides one of
    // them without any download.
    EXPECT_EQ(2, missing().Count());
    assets->setIsRedownloadAll("v/", false);
    EXPECT_EQ(List<std::string>{"b/music.acb"}, missing());
    assets->CheckRedownloadAnew("v/");
    EXPECT_EQ(2, missing().Count());
    // No handle has the category "every", so the one result comes from the second list. "none.acb"
    // is in no list and is passed over.
    EXPECT_EQ(List<std::string>{"v/hello.acb"}, assets->GetAssetDiffList({"every"}, {"hello.acb", "none.acb"}));
}

TEST(DamagedListOfDownloads, IsThrownAwayAndThePlayerStartsOver)
{
    TestFolder device;
    // The file exists, but its contents are no database.
    std::ofstream(device.path + "/manifest.db") << std::string(5000, 'x');
    BootedGame game(device.path);
    Ref<AssetManager> assets = Toolbox::AssetManager;
    EXPECT_EQ("", assets->GetLocalDatahash("a/b"));
    // Saving doesn't throw here, but nothing is kept in this run either, as the next line shows.
    assets->SaveLocalDatahash("a/b", "hash");
    EXPECT_EQ("", assets->GetLocalDatahash("a/b"));
    EXPECT_FALSE(std::filesystem::exists(device.path + "/manifest.db"));
    // Several calls have met the damaged store by now, and still there is a single dialog.
    EXPECT_TRUE(game.FramesUntil([] { return DialogManager::Instance()->CountVisibleDialog() == 1; }));
}

// As on a full disk
TEST(UnusableListOfDownloads, KeepsNobodyFromTheTitleButCountsNothingAsThere)
{
    TestFolder device;
    // A folder that isn't empty stands where the file should be, so it can neither be opened as a
    // database nor be removed like a file.
    std::filesystem::create_directories(device.path + "/manifest.db/in-its-place");
    BootedGame game(device.path);
    Ref<AssetManager> assets = Toolbox::AssetManager;
    // Saving a number passes over the failure in silence, while saving a file's hash, at the end
    // of this test, throws.
    assets->SaveLongLocalDatahash("variable/number", 7);
    EXPECT_EQ("", assets->GetLocalDatahash("variable/number"));
    EXPECT_TRUE(assets->FindLocalDatahashByPattern("%").IsEmpty());
    EXPECT_THROW(assets->SaveLocalDatahash("a/b", "hash"), DatabaseError) << "a download has to know";
}

struct Progress : testing::Test {
    ObserveManager observer;
};

TEST_F(Progress, IsShownAsOneNumberThatNeverGoesBack)
{
    // Four code steps share 0.5 and ten loads share 0.25. One step gives 0.5 / 4 = 0.125, and one
    // load adds 0.25 / 10 = 0.025, which makes 0.15.
    observer.InitializeStatus(4, 10, 0.5f, 0.25f, 0.25f);
    EXPECT_EQ("0.00", observer.GetProgrssText());
    observer.codeStep.StepCodeCountAdd();
    EXPECT_FLOAT_EQ(0.125f, observer.GetProgress());
    observer.loading.AddCount();
    EXPECT_EQ("15.00", observer.GetProgrssText());
    // The code steps start over at 0 of 100, so the sum falls to 0.025, but the number shown stays
    // at 0.15. It moves on when the finished download adds 0.25, which makes 0.275.
    observer.codeStep.InitializeStatus(100);
    EXPECT_FLOAT_EQ(0.15f, observer.GetProgress());
    observer.download.SetForceComplete(true);
    EXPECT_FLOAT_EQ(0.275f, observer.GetProgress());

    // A new start may go back to 0, and from here the download alone makes up the whole.
    observer.InitializeDownloadStatus();
    EXPECT_EQ(0, observer.GetProgress());
    observer.download.SetForceComplete(true);
    EXPECT_EQ("100.00", observer.GetProgrssText());
}

TEST_F(AssetFiles, AreFetchedFewerAtATimeOnceTheGameDrawsSlowly)
{
    ObserveManager& observer = assets->ObserveManager;
    auto watch = [&](bool isPerformanceCheck) {
        std::string counts;
        observer.StartParallelController(isPerformanceCheck);
        // Each round has a quick frame and a slow one. The number falls after rounds 3, 8 and 13,
        // so two slow frames change nothing yet.
        for (int i = 1; i <= 13; i++) {
            observer.WatchFrame(0.02f);
            observer.WatchFrame(0.2f);
            counts += std::to_string(observer.AimParallelNum());
        }
        observer.StopParallelController();
        return counts;
    };
    EXPECT_EQ("4433333222221", watch(false));
    EXPECT_EQ("1111111111111", watch(false)) << "it holds for the next ones, too";
    // Without the stored limit the number begins at 4 again. The check stays there all the time
    // but stores what it found, so the limit is 1 afterwards.
    Toolbox::SavedataManager->DeleteKey(eSaveKey::QUENDO_LIMIT_PARALLEL);
    EXPECT_EQ("4444444444444", watch(true)) << "a check doesn't hold itself back";
    EXPECT_EQ(1, Toolbox::SavedataManager->GetInt(eSaveKey::QUENDO_LIMIT_PARALLEL));
}
