/*
 * Checks how units answer, call and cry out, from the plain choice by a skill's icon up to battles
 * that run on screen. The battle tests bring a unit into a state, let time pass and read the cue
 * name from its sound source, so they cover the choice and the timing together. Each builds a game
 * of its own. The release time of group lines lies in UserData, outside the game, so the cut-in
 * test sets it before each of its steps.
 */
#include "modes/battle/voices/BattleVoiceUtility.h"

#include "battle/unit/UnitCtrl.h"
#include "engine/audio/SoundSource.h"
#include "modes/battle/TestBattleOnScreen.h"
#include "modes/battle/voices/UnitSounds.h"

#include <gtest/gtest.h>

TEST(UnionBurst, IsThankedForOrApplauded)
{
    using enum eVoiceType;
    struct Case {
        int skillIcon;
        std::optional<eVoiceType> answer;
    };
    // 2003 and 2016 are brought down to 1003 and 1016, while 3003 only gets down to 2003 and falls
    // to the default, as 0 does.
    for (auto [skillIcon, answer] : {Case{1001, APPLAUD}, {1003, THANKS}, {2003, THANKS}, {2016, THANKS}, {2004, APPLAUD},
                                     {1017, {}}, {2017, {}}, {3003, APPLAUD}, {0, APPLAUD}})
        EXPECT_EQ(answer, BattleVoiceUtility::UbResponceVoiceType(skillIcon)) << skillIcon;
}

// Friends have words of their own for it, and say them the first time.
TEST(UnionBurst, IsAnsweredWhenItIsOver)
{
    BattleOnScreen game;
    BattleManager& battle = *game.view->Battle();
    Ref<UnitCtrl> joss, lissel;
    for (const Ref<UnitCtrl>& unit : battle.UnitList) {
        // Both are found by their ids, so the order of the list doesn't matter.
        joss = unit->UnitId == 100201 ? unit : joss;
        lissel = unit->UnitId == 100101 ? unit : lissel;
    }
    auto isSaying = [&](const std::string& cue) {
        // UnitSounds gives a unit two sources, one for its voice and one for its motions, so all
        // beneath it are searched.
        for (const Ref<SoundSource>& source : lissel->sceneObject->GetComponentsInChildren<SoundSource>())
            if (source->cueName == cue)
                return true;
        return false;
    };
    // The burst is set off once the unit is idle and has a target, and the test ends here if that
    // never comes.
    ASSERT_TRUE(game.FramesUntil([&] { return joss->CurrentState == ActionState::IDLE && !joss->TargetEnemyList.IsEmpty(); }, 1200));
    joss->SetState(ActionState::SKILL_1);
    EXPECT_TRUE(game.FramesUntil([&] { return isSaying("vo_btg_1_000000001_applaud_success_001"); }, 1200));
    // By the time the answer is heard, the burst must have left its state.
    EXPECT_NE(ActionState::SKILL_1, joss->CurrentState);
}

TEST(BattleVoices, FriendsCallEachOtherInTheirFirstCutIn)
{
    BattleOnScreen game;
    BattleManager& battle = *game.view->Battle();
    UnitCtrl& joss = *battle.UnitCtrls[0];
    // Without this flag PlayCutinVoice looks for no group at all.
    joss.PlayCutInFlag = true;
    auto source = joss.sceneObject->GetComponent<SoundSource>();
    UserData::Instance()->specialVoiceReleaseTime = 0;   // the server hasn't released such lines yet
    BattleVoiceUtility(battle).PlayCutinVoice(joss);
    EXPECT_EQ("vo_btl_100201_cutin_001", source->cueName);

    UserData::Instance()->specialVoiceReleaseTime = 1;
    // A new object is needed, as the groups are gathered in the constructor and the one above
    // found the lines unreleased.
    BattleVoiceUtility(battle).PlayCutinVoice(joss);
    EXPECT_EQ("vo_btl_100201_cutin_001", source->cueName);   // the line has its time within the movie
    game.Wait(30);
    EXPECT_EQ("vo_btg_1_000000002_cutin_001", source->cueName);
}

TEST(BattleVoices, CallAUnionBurstByItsNameWhenThereIsTimeAfterAShout)
{
    // At normal speed the shout, 100, is heard first and the name, 200, later. Sped up, the name
    // comes at once and is still the last cue after the wait.
    for (bool isFast : {false, true}) {
        BattleOnScreen game;
        BattleManager& battle = *game.view->Battle();
        UnitCtrl& joss = *battle.UnitCtrls[0];
        auto source = joss.sceneObject->GetComponent<SoundSource>();
        game.FramesUntil([&] { return joss.CurrentState == ActionState::IDLE && !joss.TargetEnemyList.IsEmpty(); }, 1200);
        battle.battleTimeScale.SetSpeedupFlag(isFast);
        joss.SetState(ActionState::SKILL_1);
        game.Wait(3);
        EXPECT_EQ(isFast ? "vo_btl_100201_ub_200" : "vo_btl_100201_ub_100", source->cueName);
        game.Wait(60);
        EXPECT_EQ("vo_btl_100201_ub_200", source->cueName);
    }
}

TEST(BattleVoices, CryOutOnceLittleIsLeftOfSomebody)
{
    BattleOnScreen game;
    BattleManager& battle = *game.view->Battle();
    UnitCtrl &joss = *battle.UnitCtrls[0], &enemy = *battle.EnemyList[0];
    auto source = joss.sceneObject->GetComponent<SoundSource>();
    // Takes the loss as a share of the unit's full life, so the test doesn't depend on its number
    // of points.
    auto hit = [&](double lost) {
        joss.SetDamage({&joss, &enemy, static_cast<int64_t>(lost * static_cast<double>(joss.MaxHp)), DamageData::eDamageType::NONE}, {});
    };
    // After 0.7 nothing may be heard yet; with 0.2 more, 0.9 of the full life is taken and the cry
    // is due.
    hit(0.7);
    EXPECT_EQ("", source->cueName);
    hit(0.2);
    // Only the beginning is compared, because the variants start from a random one.
    EXPECT_TRUE(source->cueName.starts_with("vo_btl_100201_damage_")) << source->cueName;
}

TEST(UnitSounds, AreThoseOfTheUnitOrOfItsKindOfWeapon)
{
    using enum eSkeletonCharacterAnimeId;
    BattleOnScreen game;
    struct Case {
        eSkeletonCharacterAnimeId motion;
        const char *name, *cueSheet, *cue;
    };
    // A prefix of two characters leads to the common sheet for attacks and deaths, and a death
    // loses it there: "04_die" becomes "die". The six characters of "200101" keep the unit's own
    // sheet, and so does running, whatever its prefix.
    for (auto [motion, name, cueSheet, cue] : {Case{SKILL, "100201_skill1", "se_btl_100201", "100201_skill1"},
                                               {ATTACK, "04_attack", "se_battle", "04_attack"},
                                               {ATTACK, "200101_attack", "se_btl_100201", "200101_attack"},
                                               {DIE, "04_die", "se_battle", "die"},
                                               {DIE, "200101_die", "se_btl_100201", "200101_die"},
                                               {RUN, "04_run", "se_btl_100201", "04_run"}}) {
        SoundParam sound = UnitSounds::OfMotion(*game.view->Battle()->UnitCtrls[0], motion, name);
        EXPECT_EQ(cueSheet, sound.CueSheetName) << name;
        EXPECT_EQ(cue, sound.CueName) << name;
    }
}
