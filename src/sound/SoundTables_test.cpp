/*
 * Checks the static tables that turn effect, music and voice enums into cue sheets and cue names.
 * A lookup by enum gives a row, the reverse search leads from a cue name back to its enum, and
 * voice rows hold formats that numbers are filled into. No sound is played here.
 */
#include "sound/SoundManager.h"

#include "engine/base/Format.h"

#include <gtest/gtest.h>

TEST(SoundTables, NameTheCueOfEachEffect)
{
    struct Case {
        eSE se;
        const char *cueSheet, *cue;
    };
    for (const Case& c : {Case{eSE::SYS_BUTTON, "preinstall", "se_sys_button"},
                          Case{eSE::BTL_NEXT_WAVE, "se_battle", "se_btl_nextwave"},
                          Case{eSE::TOWER_FLOOR_CHANGE_HORIZON, "se_tower", "se_tower_exwindow"},
                          Case{eSE::RACE_JUMP, "se_10006800", "se_10006800_race_jump"},
                          Case{eSE::SEKAI_FADE_IN, "se_10008000", "se_robolima_ui_01"}}) {
        const SoundParam* row = SoundTables::getSoundParam(c.se);
        ASSERT_TRUE(row) << NameOf(c.se);
        EXPECT_EQ(c.cueSheet, row->CueSheetName);
        EXPECT_EQ(c.cue, row->CueName);
    }
    // These effects have no row, so the lookup returns null and a caller has to test the pointer
    // before using it.
    for (eSE silent : {eSE::SYS_ARENA_RANK_UP, eSE::SYS_USE_JEWEL, eSE::SYS_DEAR_HEART_01, eSE::NONE})
        EXPECT_FALSE(SoundTables::getSoundParam(silent)) << NameOf(silent);
}

TEST(SoundTables, FindAnEffectByItsCue)
{
    // The round trip also shows that cue names below SKILL are unique: if two values shared one,
    // the search could return only one of them.
    for (int i = 0; i < static_cast<int>(eSEPartial::SKILL); i++) {
        auto se = static_cast<eSEPartial>(i);
        EXPECT_EQ(se, SoundTables::searchSeEnumBySeCueName(SoundTables::searchSoundParam(se)->CueName));
    }
    EXPECT_EQ(eSEPartial::NONE, SoundTables::searchSeEnumBySeCueName("SE_SYS_CANCEL"));
    EXPECT_EQ("", SoundTables::searchCueSheetName(eSEPartial::SKILL));
}

TEST(SoundTables, HaveARowForEachMusicAndVoice)
{
    for (int i = 0; i < static_cast<int>(eBGM::NONE); i++)
        EXPECT_FALSE(SoundTables::GetBgmParam(static_cast<eBGM>(i))->CueName.empty());
    EXPECT_FALSE(SoundTables::GetBgmParam(eBGM::NONE));
    EXPECT_EQ("bgm_M17_02", SoundTables::GetBgmParam(eBGM::GRAND_ARENA_BATTLE_2)->CueName);
    // Unlike effects and music, a voice type without a row throws instead of returning null.
    EXPECT_THROW(SoundTables::GetVoiceCueParam(eVoiceType::STORY), ReferenceError);
    const VoiceCueParam& row = SoundTables::GetVoiceCueParam(eVoiceType::SPECIAL_BATTLE_START);
    // The format pads 100101 to nine digits and 1 to three.
    EXPECT_EQ("vo_btg_5_000100101_battlestart_001", Format(row.CueNameFormat, 5, 100101, 1));
    EXPECT_TRUE(SoundManager::IsSameBgmSoundParam(eBGM::HOME, eBGM::QUEST));
    EXPECT_FALSE(SoundManager::IsSameBgmSoundParam(eBGM::HOME, eBGM::NONE));
}
