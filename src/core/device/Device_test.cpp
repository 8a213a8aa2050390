// The device's quality levels, and the addresses that follow from them.
#include "core/Toolbox.h"
#include "core/device/CustomPreference.h"
#include "core/device/DeviceManager.h"
#include "core/device/PermissionManager.h"
#include "core/device/ProjectPrefs.h"
#include "core/device/QualityManager.h"
#include "core/device/SNSShare.h"
#include "core/device/SaveTexture.h"
#include "core/save/SavedataManager.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/Preferences.h"
#include "engine/app/Screen.h"
#include "engine/app/TestFolder.h"
#include "engine/base/Json.h"
#include "engine/render/Texture.h"
#include "engine/scene/TestWorld.h"
#include "resource/AssetManager.h"

#include <gtest/gtest.h>

// QualityOfChip tells levels only by parts of the name, so each row here stands for one branch: a
// number range for Adreno, a series for Mali, a word for NVIDIA, and Level_1 for whatever matches
// nothing, the empty name included.
TEST(Quality, DependsOnTheGraphicsChip)
{
    struct Case {
        const char* chip;
        int level;
    };
    for (auto [chip, level] :
         {Case{"Adreno (TM) 330", 3}, Case{"Adreno (TM) 530", 4}, Case{"Adreno (TM) 225", 1}, Case{"Adreno", 1},
          Case{"Mali-G72", 4}, Case{"Mali-T604", 3}, Case{"Mali-400 MP", 2}, Case{"Mali-G52", 1},
          Case{"NVIDIA Tegra 3", 2}, Case{"NVIDIA Tegra K1", 3}, Case{"PowerVR SGX 540", 1}, Case{"", 1}})
        EXPECT_EQ(level, static_cast<int>(QualityOfChip(chip)) + 1) << chip;
}

TEST(Quality, LimitsTheSizeInWhichTheGameDraws)
{
    struct Case {
        Vector2 device, game;
    };
    // The first size is small enough to stay. 2960 / 1440 is about 2.06, wider than 16:9, so the
    // height becomes 720 and the width 1480. 2048 / 1536 is 1.33, so the width becomes 1280 and
    // the height 1536 * 1280 / 2048 = 960.
    for (auto [device, game] : {Case{{1280, 720}, {1280, 720}}, Case{{2560, 1440}, {1280, 720}},
                                Case{{2960, 1440}, {1480, 720}}, Case{{2048, 1536}, {1280, 960}}}) {
        Vector2 limited = LimitedResolution(device);
        // The sizes come from float divisions and aren't whole numbers in every case, hence the
        // tolerance.
        EXPECT_NEAR(game.x, limited.x, 0.01f);
        EXPECT_NEAR(game.y, limited.y, 0.01f);
    }
}

// Gives each test its own folder for the stored settings. The folder stands before the preferences
// because members are built in this order and disk needs its path. What a test writes to disk
// before Start is what the manager finds as the player's choice.
struct Devices : testing::Test {
    TestFolder folder;
    Preferences disk{folder.path};
    TestWorld world;
    Ref<SceneObject> object = SceneObject::Create("system");

    // Adds the store last on purpose: the quality manager's routine must wait over some frames
    // without it, and publish itself in Toolbox only after it has come.
    void Start()
    {
        object->AddComponent<QualityManager>();
        object->AddComponent<AssetManager>();
        world.Frames(2);
        EXPECT_FALSE(Toolbox::QualityManager) << "it waits for the store";
        object->AddComponent<SavedataManager>();
        world.Frames(2);
    }
    // The screen's size outlives the fixture. Without this the next test would begin with the 2560
    // that a test here has set.
    void TearDown() override { Screen::SetResolution(1280, 720, false); }
};

TEST_F(Devices, KeepTheQualityThatThePlayerChose)
{
    // No manager stands yet, so the getter answers with the low level instead of failing.
    EXPECT_EQ(MovieQualityLevel::Level_1, QualityManager::GetMovieQualityLevel());
    // 3 is SoundQualityLevel::Max, as None is 0. No movie level is stored, so that one follows
    // from the memory, and Level_2 below needs more than 512 megabytes.
    disk.SetInt("SOUNDQUALIY", 3);
    disk.SetInt("VOICEUNAVAILABLE", 0);
    Start();
    EXPECT_EQ(SoundQualityLevel::Max, QualityManager::GetSoundQualityLevel());
    EXPECT_FALSE(QualityManager::GetVoiceDataAvailable());
    EXPECT_EQ(MovieQualityLevel::Level_2, QualityManager::GetMovieQualityLevel());
    QualityManager::SetMovieQualityLevel(MovieQualityLevel::Level_1);
    QualityManager::SetVoiceDataAvailable(true);
    // The setters write through to the store at once, and Level_1 is 1 there.
    EXPECT_EQ(1, disk.GetInt("MOVIEQUALIY"));
    EXPECT_EQ(1, disk.GetInt("VOICEUNAVAILABLE"));
}

TEST_F(Devices, DrawSmallerWhileAWeakChipNeedsIt)
{
    // Must come before Start, because Wake takes the size that it finds as the device's.
    Screen::SetResolution(2560, 1440, false);
    Start();
    EXPECT_EQ(1280, Screen::Width());
    // Halves the limited 1280x720, not the device's 2560x1440. It does so only for chips up to
    // Level_2, so the renderer's name must rank that low here.
    Toolbox::QualityManager->ChangeResolutionFixedHalf();
    EXPECT_EQ(640, Screen::Width());
    EXPECT_EQ(360, Screen::Height());
    // No other ratio was saved, so it is 1 and the limited size returns.
    Toolbox::QualityManager->ChangeResolutionFixedBack();
    EXPECT_EQ(1280, Screen::Width());
    // OnDestroy gives the screen the size back that Wake had found.
    object->DestroyImmediate();
    EXPECT_EQ(2560, Screen::Width());
}

TEST_F(Devices, FindTheServersFolders)
{
    Start();
    CustomPreference::AddLaunchSettings();
    // Given without a slash at the end, yet the addresses below have one before "dl".
    LaunchSettings::Set("resource-server", "https://files.test");
    CustomPreference::SetStartValues("2.6.2");
    EXPECT_EQ("http://127.0.0.1:8080/", CustomPreference::GetApplicationServerURL());
    EXPECT_EQ("ws://127.0.0.1:13560/", CustomPreference::GetNodeServerURL());
    // The bundles' folder carries the program's version from SetStartValues, while the resource
    // folders below carry a resource version of their own.
    EXPECT_EQ("https://files.test/dl/Bundles/2.6.2/Jpn/AssetBundles/Windows/",
              CustomPreference::GetAppResManifestURL());
    EXPECT_EQ("https://files.test/dl/Resources/10000000/Jpn/AssetBundles/Windows/",
              CustomPreference::GetAssetBundleManifestURL());
    EXPECT_EQ("https://files.test/dl/Resources/10000000/Jpn/Sound/", CustomPreference::GetSoundResourceManifestURL());
    EXPECT_EQ("https://files.test/dl/Resources/10000000/Jpn/Movie/PC/High/",
              CustomPreference::GetMovieResourceManifestURL());
    // The pool's address has neither a version nor a quality in it.
    EXPECT_EQ("https://files.test/dl/pool/Movie/", CustomPreference::GetMoiveResourceURL());

    // The stored RES_VER takes the place of 10000000 once createResourcePath has run, and the
    // movie's folder follows the level that was set just before.
    disk.SetString("RES_VER", "10000123");
    QualityManager::SetMovieQualityLevel(MovieQualityLevel::Max);
    CustomPreference::createResourcePath();
    EXPECT_EQ("https://files.test/dl/Resources/10000123/Jpn/Movie/PC/Low/",
              CustomPreference::GetMovieResourceManifestURL());

    LaunchSettings::Set("web-server", "https://pages.test/");
    EXPECT_THROW(CustomPreference::SetStartValues("2.6.2"), UsageError) << "it shares the scheme of api-server";
    // Without a scheme it is refused as well.
    LaunchSettings::Set("web-server", "pages.test");
    EXPECT_THROW(CustomPreference::SetStartValues("2.6.2"), UsageError);
    // Launch settings outlive the fixture, so usable addresses are left for later tests.
    LaunchSettings::Set("web-server", "http://127.0.0.1:8080/");
    LaunchSettings::Set("resource-server", "http://127.0.0.1:8080/");
}

TEST(Permissions, ArePartOfADesktopAndOneQuestionIsOpenAtATime)
{
    TestWorld world;
    auto permissions = SceneObject::Create("game")->AddComponent<PermissionManager>();
    int granted = 0;
    Action<ePermissionResult> count =
        Bind(permissions, [&](ePermissionResult result) { granted += result == ePermissionResult::SUCCESS; });
    // Neither call answers at once. The second comes while the first question is still open and is
    // dropped, so the callback runs once.
    permissions->Exec(ePermission::SAVE_TEXTURE, count);
    permissions->Exec(ePermission::SAVE_TEXTURE, count);
    world.Frames(2);
    EXPECT_EQ(1, granted);
}

TEST(SNSShares, BringTheTextToTheBrowser)
{
    using namespace SNSShare;
    // Empty url and texttap still keep their lines, which makes three line breaks, each %0A,
    // before the tags. Only the end is compared, since the server in front is a launch setting.
    EXPECT_TRUE(twitterUrl("Hi & bye", "", "", "a b").ends_with("/intent/tweet?text=Hi+%26+bye%0A%0A%0A%23a+%23b"));
    EXPECT_TRUE(TwitterUrlWithImage("T", "U", "x,y").ends_with("?text=T+U+%23x+%23y+"));
    // The blanks, the "#" and the tag add 5 characters: 134 + 5 = 139 fits into 140, but 136 + 5 =
    // 141 doesn't.
    EXPECT_NE("", TwitterUrlWithImage(std::string(134, 'a'), "", "t"));
    EXPECT_EQ("", TwitterUrlWithImage(std::string(136, 'a'), "", "t"));
}

TEST(SavedPictures, StayWhenAnotherHasTheSameName)
{
    TestWorld world;
    TestFolder folder;
    // The variable goes before the desktop's own setting, so the test writes into its folder and
    // not among the user's pictures.
    setenv("XDG_PICTURES_DIR", folder.path.c_str(), 1);
    auto permissions = SceneObject::Create("game")->AddComponent<PermissionManager>();
    permissions->CreateInstance();
    Texture texture(Picture(4, 3));
    eSaveTextureResult result{};
    // The answer comes through the permission's routine at the end of a frame, so frames must pass
    // before result is read.
    auto save = [&] {
        SaveTexture::Exec(eSaveTextureType::MY_PROFILE, &texture, DateTime(2026, 4, 3, 21, 5, 9),
                          Bind(permissions, [&](eSaveTextureResult told) { result = told; }));
        world.Frames(2);
        return result;
    };
    EXPECT_EQ(eSaveTextureResult::SUCCESS, save());
    EXPECT_EQ(eSaveTextureResult::SUCCESS, save());
    // The hour has twelve-hour form: 21:05:09 becomes 09-05-09, followed by day, month and year.
    EXPECT_TRUE(std::filesystem::exists(folder.path + "/myprofilecard_09-05-09_03-04-26.png"));
    EXPECT_TRUE(std::filesystem::exists(folder.path + "/myprofilecard_09-05-09_03-04-26_2.png"));

    // No folder can be made below /proc, so saving throws inside and is told as FAILED.
    setenv("XDG_PICTURES_DIR", "/proc/nobody/writes/here", 1);
    EXPECT_EQ(eSaveTextureResult::FAILED, save());
    // The environment belongs to the whole process.
    unsetenv("XDG_PICTURES_DIR");
}

TEST(ProjectPrefs, AnswerTheFirstOfEqualKeys)
{
    ProjectPrefs prefs;
    ASSERT_TRUE(FromJson(R"({"prefs":[{"key":"a","value":"1"},{"key":"a","value":"2"}]})", prefs));
    EXPECT_EQ("1", prefs.GetString("a", "none"));
    EXPECT_EQ("none", prefs.GetString("b", "none"));
}
