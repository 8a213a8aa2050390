/*
 * Checks that the game's data and files are complete for each unit a player can have. The fixture
 * starts a game and lists these units from the master data; one test looks for name, line and
 * voice of the entrance, the other for the words of each level of a bond. Both derive keys from
 * the unit and look them up in the lip sync records and in the content of the sound files.
 */
#include "TestPlayingGame.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "engine/scene/Assets.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"
#include "ui/figure/LipSyncOthersData.h"

#include <gtest/gtest.h>

struct Entrances : testing::Test, PlayingGame {
    static List<Ref<const Master::UnitData>> UnitsOfPlayers()
    {
        constexpr int FIRST_ENEMY = 200000;
        List<Ref<const Master::UnitData>> units;
        for (Ref<const Master::UnitData> unit : MasterDataManager::Instance()->masterUnitData->dictionary())
            if (unit->UnitId < FIRST_ENEMY)
                units.Add(unit);
        // An empty list would let both tests pass without checking anything, so at least 21 units
        // are required.
        EXPECT_LT(20, units.Count());
        return units;
    }
};

// Whoever adds a unit learns here what is still to be written and said.
TEST_F(Entrances, OfAllUnitsHaveANameALineAndAVoice)
{
    for (Ref<const Master::UnitData> unit : UnitsOfPlayers()) {
        SCOPED_TRACE(unit->UnitName);
        for (const SizedTexture& letters :
             {ResourceManager::LoadCharaNameTexture(unit->UnitId), ResourceManager::LoadCharaSerifTexture(unit->UnitId)}) {
            // ASSERT ends the whole test at the first unit that fails, because the next line reads
            // through the pointer. EXPECT notes the failure and goes on.
            ASSERT_TRUE(letters.texture && letters.size);
            EXPECT_GE(1200, letters.size->Width) << "it must fit on the screen";
        }
        int skinId = UnitUtility::GetSkinId(unit->UnitId, unit->Rarity);
        auto words = ResourceManager::Instance()->LoadResourceImmediately<LipSyncOthersData>(
            eResourceId::LIPSYNC_OTHERS_GACHA, UnitUtility::GetCharaId(unit->UnitId), false);
        ASSERT_TRUE(words);
        // The key is the skin in six digits and the number of the line: skin 100211 gives
        // "100211001".
        const auto* line = words->GetRecord(Format("{0:D6}001", skinId));
        ASSERT_TRUE(line);
        EXPECT_NE("", line->lines);
        for (int stars : {unit->Rarity, UnitDefine::SKIN_CHANGE_RARITY}) {   // whoever has grown speaks on
            int look = UnitUtility::GetSkinId(unit->UnitId, stars);
            // The name of the cue is searched in the raw bytes of the file. A file that can't be
            // read counts as empty, so it fails here too.
            EXPECT_NE(std::string::npos, Assets::ReadContent(Format("sounds/v/vo_cmn_{0}.acb", look))
                                             .value_or("")
                                             .find(Format("vo_cmn_{0}_gacha_001", look)));
        }
        EXPECT_TRUE(Assets::ReadContent(Format("sounds/v/vo_room_{0}.acb", unit->UnitId))) << "silent in the room";
    }
}

TEST_F(Entrances, AreFollowedByWordsForEachLevelOfABond)
{
    constexpr int LEVELS = 8;
    for (Ref<const Master::UnitData> unit : UnitsOfPlayers()) {
        SCOPED_TRACE(unit->UnitName);
        int character = UnitUtility::GetCharaId(unit->UnitId);
        auto words = ResourceManager::Instance()->LoadResourceImmediately<LipSyncOthersData>(
            eResourceId::LIPSYNC_OTHERS_LOVE, character, false);
        ASSERT_TRUE(words);
        std::string voices = Assets::ReadContent(Format("sounds/v/vo_cmn_{0}.acb", character)).value_or("");
        // Levels 1 to 7 are left behind on the way to 8. Levels 3 and 7 have two lines and the
        // others one, which makes nine for each character.
        for (int before = 1; before < LEVELS; before++)
            for (int line = 1; line <= (before == 3 || before == 7 ? 2 : 1); line++) {
                EXPECT_TRUE(words->GetRecord(Format("{0:D4}{1:D3}{2:D2}", character, before, line))) << before;
                EXPECT_NE(std::string::npos,
                          voices.find(Format("vo_cmn_{0}_love_{1:D3}_{2:D2}", character, before, line))) << before;
            }
    }
}
