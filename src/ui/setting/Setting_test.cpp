/*
 * Uses the settings dialogs by scripted taps and drags in a running test game, and checks what
 * reaches the saved data and the sound managers. A test opens a dialog, plays steps on objects
 * found by their names, closes it and compares the values. The number at the end of a
 * rotationButtons name is the index of the choice. Checks before closing show what takes effect at
 * once, checks after it what is stored.
 */
#include "TestPlayingGame.h"
#include "data/SystemSettingDefine.h"
#include "data/eBattleCategory.h"
#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/setting/PartsDialogSystemSetting.h"
#include "ui/setting/SettingDialogs.h"

#include <gtest/gtest.h>

// The settings, used with fingers.
struct Settings : testing::Test, PlayingGame {
    Settings()
    {
        // A fixed size keeps the layout, and with it the reach of the drags, the same in each run.
        Screen::SetResolution(1280, 720, false);
        Application::Connect(world);
    }

    void Open(eSystemSettingTab tab)
    {
        Dialogs::OpenSystemSettingDialog(tab);
        Play("wait UNIT_PROFILE");
    }
    // Serves both dialogs, as the battle settings open under UNIT_PROFILE too. Some time passes so
    // that hiding has begun and the values are stored before a test looks at them.
    void Close() { Play("tap UNIT_PROFILE/oneButtonWhite\n pass 1"); }

    Ref<DialogManager> dialogs = DialogManager::Instance();
    Ref<SaveDataManager> save = SaveDataManager::Instance();
};

TEST_F(Settings, AreStoredWhenTheDialogCloses)
{
    UserData::Instance()->IsSameCharaHave = false;
    // Both flags start as true, so that the check at the end can tell whether storing the button's
    // state left them alone.
    save->SetAutoSpeedSetting({SystemSettingDefine::eTypeButtonState::ON, true, true});
    Open(eSystemSettingTab::CONFIG);
    Play(R"(
        tap partsOrientation/rotationButtons2
        tap partsVoiceAssetDownload/rotationButtons1
        tap buttons2/button
        tap partsCutInSetting/rotationButtons2
        tap partsFpsSetting/rotationButtons1
        tap partsQuestSetting/rotationButtons1)");
    // The taps have changed only the rows so far; the saved value is still the old one.
    EXPECT_EQ(0, save->ScreenRotation());
    EXPECT_FALSE(world.Find("partsSameCharaSetting"));   // he has no such pair
    Close();

    EXPECT_EQ(2, save->ScreenRotation());
    EXPECT_EQ(SavedValues::eVoiceAssetDownload::OFF, save->DownloadVoiceAsset());   // without a question
    // No tap touched this row, so its value has to come through the closing unchanged.
    EXPECT_EQ(SavedValues::eMoviQuality::High, save->MovieQualityDownload());
    EXPECT_EQ(ePlaybackType::ONCE_A_DAY, save->CutInPlaybackType());
    // Button 1 stands for FPS_30, which is stored as the rate itself and not as the index.
    EXPECT_EQ(30, save->BattleFrameRate());
    EXPECT_EQ(SystemSettingDefine::eTypeButtonState::OFF, save->AutoSpeedSetting().ButtonState);
    EXPECT_TRUE(save->AutoSpeedSetting().IsSpeedUp && save->AutoSpeedSetting().IsAuto);
    EXPECT_FALSE(dialogs->IsOpen());
}

TEST_F(Settings, AskBeforeDownloadsNeedARestart)
{
    // Off at first, so that taking button 0 is a change that needs a download.
    save->SetDownloadVoiceAsset(SavedValues::eVoiceAssetDownload::OFF);
    Open(eSystemSettingTab::CONFIG);
    // The movie quality goes to another choice and back, which leaves the voices as the only
    // download that has changed. The left button then declines the restart.
    Play(R"(
        tap partsMovieQuality/rotationButtons1
        wait partsMovieQualityWarning
        tap partsMovieQuality/rotationButtons0
        tap partsVoiceAssetDownload/rotationButtons0
        tap partsOrientation/rotationButtons1
        tap UNIT_PROFILE/oneButtonWhite
        tap COMMON_SMALL_TEXT/twoLeftButton
        pass 1)");
    // Declining drops only the change that needs the restart; the screen's rotation from the same
    // visit is stored.
    EXPECT_EQ(SavedValues::eVoiceAssetDownload::OFF, save->DownloadVoiceAsset());
    EXPECT_EQ(1, save->ScreenRotation());

    Open(eSystemSettingTab::CONFIG);
    Play(R"(
        tap partsVoiceAssetDownload/rotationButtons0
        tap UNIT_PROFILE/oneButtonWhite
        tap COMMON_SMALL_TEXT/twoRightButton)");
    // The restart replaces the managers: the old reference becomes empty, a new instance appears
    // and the game begins again, all within 3600 frames. That is why the next check asks
    // Instance() and not save.
    EXPECT_TRUE(FramesUntil([&] { return !save && SaveDataManager::Instance() && GameSystem::HasBegun(); }, 3600));
    EXPECT_EQ(SavedValues::eVoiceAssetDownload::ON, SaveDataManager::Instance()->DownloadVoiceAsset());
}

TEST_F(Settings, RemindOfTheWholeRoomOrOfSingleThings)
{
    EXPECT_EQ(0, save->NotificationRoomItemAll());   // at first
    EXPECT_EQ(1, save->NotificationRoomItemSkipTicket());
    Open(eSystemSettingTab::NOTIFY);
    Play("tap partsRoomItemSkipTicket/rotationButtons0");
    Close();
    // The whole room and the single things exclude each other. Button 0 of the ticket's row stores
    // 0 there and sets the whole room to 1; below, button 0 of the whole room turns both values
    // round again.
    EXPECT_EQ(1, save->NotificationRoomItemAll());
    EXPECT_EQ(0, save->NotificationRoomItemSkipTicket());

    Open(eSystemSettingTab::NOTIFY);
    Play("tap partsRoomItemAll/rotationButtons0");
    Close();
    EXPECT_EQ(0, save->NotificationRoomItemAll());
    EXPECT_EQ(1, save->NotificationRoomItemSkipTicket());
}

TEST_F(Settings, VolumesAreHeardAtOnceAndStoredLater)
{
    auto sound = SoundManager::Instance();
    auto movies = MovieManager::Instance();
    Open(eSystemSettingTab::VOLUME);
    Play(R"(
        drag Bgm/slider -115 0
        expect Bgm/labelVolume 3
        tap Se/buttonMute)");
    EXPECT_EQ(3, sound->VolumeBgm);
    EXPECT_EQ(3, movies->VolumeBgm);
    EXPECT_TRUE(sound->IsMuteSe && movies->IsMuteSe);
    // Both managers already play at 3, while the saved value waits for the dialog to close.
    EXPECT_EQ(0, save->VolumeBgm());
    Close();
    EXPECT_EQ(3, save->VolumeBgm());
    EXPECT_EQ(1, save->MuteSe());

    Open(eSystemSettingTab::VOLUME);
    Play(R"(
        expect Bgm/labelVolume 3
        drag Bgm/slider -600 0
        tap buttonReset
        tap COMMON_SMALL_TEXT/twoRightButton
        expect Bgm/labelVolume 7)");
    EXPECT_EQ(7, sound->VolumeBgm);
    // The effects were muted in the first visit, so this shows that the reset lifts a mute as well
    // as setting the level.
    EXPECT_FALSE(sound->IsMuteSe || movies->IsMuteSe);
}

TEST_F(Settings, ArenasFixTheFrameRateOnlyForThemselves)
{
    Dialogs::OpenSystemSettingBattleDialog(eBattleCategory::GRAND_ARENA);
    Play("wait UNIT_PROFILE\n wait arenaWarningLabel\n tap partsClanBattleStartConfirm/rotationButtons1");
    Close();
    // The locked row showed 30, yet the stored 60 has to survive, while the other row changed in
    // the same visit is stored.
    EXPECT_EQ(60, save->BattleFrameRate());
    EXPECT_EQ(1, save->ClanBattleStartConfirm());

    // Outside the arenas the same row can be used again, and its button 1 stores 30.
    Dialogs::OpenSystemSettingBattleDialog(eBattleCategory::QUEST);
    Play("wait UNIT_PROFILE\n tap partsFpsSetting/rotationButtons1");
    Close();
    EXPECT_EQ(30, save->BattleFrameRate());
}
