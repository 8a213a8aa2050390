/*
 * Checks the choice of a season's looks, for the title and for the first screens of quests and
 * stories. The fixture puts dummy files where downloaded assets would lie and sets the stored
 * server time, then lets a fresh manager choose. The title's test goes through the kept CSV, the
 * other one straight through the master data.
 */
#include "outgame/title/VisualCustomizeManager.h"

#include "TestPlayingGame.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterVisualCustomize.h"
#include "resource/AssetManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "resource/ResourceManagerSimpleLight.h"
#include "sound/movie/MovieManager.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

struct Season : testing::Test, PlayingGame {
    void Put(const std::string& assetName)
    {
        // Only the file's presence matters to the checks, so any content will do. The folders are
        // made first because ofstream doesn't create them.
        std::filesystem::path path = AssetManager::BuildAssetLocalCachePathPreinSupported(assetName);
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path) << "something";
    }
    void PutParts(int number)
    {
        Put(ResourceManager::GetAssetName(eResourceId::PARTS_TITLE_UI_CUSTOMIZE, number));
        Put(ResourceManager::GetAssetName(eResourceId::UI_ATLAS_TITLE_CUSTOMIZE, number));
    }
    // The number of the parts that the title takes when the server's last time was this one.
    int PartsAt(const std::string& time)
    {
        // The key must be the one that Setup reads. Each call makes a new manager, so a choice
        // from an earlier call can't show through when Setup returns early.
        Toolbox::AssetManager->SaveLongLocalDatahash("variable/visualCustomizeTime", TimeUtil::ToUnixTime(time));
        ResourceManagerSimpleLight loader;
        VisualCustomizeManager title(loader);
        title.Setup();
        return title.TitleCustomizeParameter.PrefabId;
    }
};

TEST_F(Season, DressesTheTitleByWhatTheLastRunHasKept)
{
    // Row 102 lies within the time of row 101, so that both fit on 21 April. Row 103 names movie
    // 7, which is never put on the device.
    for (auto [id, parts, movie, start, end] : {
             std::tuple{101, 1, 0, "2018/04/01 00:00:00", "2018/04/30 23:59:59"},
             {102, 2, 0, "2018/04/20 00:00:00", "2018/04/22 23:59:59"},
             {103, 1, 7, "2018/05/01 00:00:00", "2018/05/31 23:59:59"}}) {
        Master::VisualCustomize row;
        row.id = id;
        row.title_prefab = parts;
        row.title_movie = movie;
        row.start_time = start;
        row.end_time = end;
        MasterDataManager::Instance()->masterVisualCustomize->Add(row);
    }
    // From here on PartsAt depends on this kept text, not on the rows themselves.
    VisualCustomizeManager::SaveCsvToLocalDataHash();
    EXPECT_EQ(0, PartsAt("2018/04/10 12:00:00"));   // not downloaded yet
    PutParts(1);
    PutParts(2);
    EXPECT_EQ(1, PartsAt("2018/04/10 12:00:00"));
    EXPECT_EQ(2, PartsAt("2018/04/21 12:00:00"));   // the last row counts
    EXPECT_EQ(0, PartsAt("2018/05/10 12:00:00"));   // its movie is missing
    EXPECT_EQ(0, PartsAt("2018/06/10 12:00:00"));
    EXPECT_EQ(0, PartsAt(""));

    // What can't be read must not keep anybody from the title.
    Toolbox::AssetManager->SaveStringLocalDatahash("variable/visualCustomizeCsv", "1,1,0,0,soon,later\n");
    // The four numbers parse and the files of parts 1 are still there, so 0 can come only from the
    // times "soon" and "later" being refused.
    EXPECT_EQ(0, PartsAt("2018/04/10 12:00:00"));
}

TEST_F(Season, ChangesTheMoviesOfTheFirstScreens)
{
    // The row's times are left unset; the first expectation holds only if such a row counts as
    // being in season.
    Master::VisualCustomize row;
    row.quest_top_movie = 3;
    row.story_top_movie = 4;
    MasterDataManager::Instance()->masterVisualCustomize->Add(row);
    // Only the quest movie is put in place, so the story screen has a row but no file and must
    // fall back to NONE.
    Put("m/" + MovieManager::GetMovieFileName(eMovieType::VIEW_QUEST_CUSTOMIZE, 3) + ".usm");
    EXPECT_EQ(eMovieType::VIEW_QUEST_CUSTOMIZE, VisualCustomizeManager::ChangeMovie(eMovieType::VIEW_QUEST).MovieType);
    EXPECT_EQ(eMovieType::NONE, VisualCustomizeManager::ChangeMovie(eMovieType::VIEW_STORY).MovieType);   // missing
    // The title's movie isn't ChangeMovie's business; Setup chooses it.
    EXPECT_EQ(eMovieType::NONE, VisualCustomizeManager::ChangeMovie(eMovieType::VIEW_TITLE).MovieType);
}
