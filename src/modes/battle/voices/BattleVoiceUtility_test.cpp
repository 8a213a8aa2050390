#include "modes/battle/voices/BattleVoiceUtility.h"

#include "battle/unit/UnitCtrl.h"
#include "engine/audio/SoundSource.h"
#include "modes/battle/TestBattleOnScreen.h"

#include <gtest/gtest.h>

TEST(UnionBurst, IsThankedForOrApplauded)
{
    using enum eVoiceType;
    struct Case {
        int skillIcon;
        std::optional<eVoiceType> answer;
    };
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
        joss = unit->UnitId == 100201 ? unit : joss;
        lissel = unit->UnitId == 100101 ? unit : lissel;
    }
    auto isSaying = [&](const std::string& cue) {
        for (const Ref<SoundSource>& source : lissel->sceneObject->GetComponentsInChildren<SoundSource>())
            if (source->cueName == cue)
                return true;
        return false;
    };
    ASSERT_TRUE(game.FramesUntil([&] { return joss->CurrentState == ActionState::IDLE && !joss->TargetEnemyList.IsEmpty(); }, 1200));
    joss->SetState(ActionState::SKILL_1);
    EXPECT_TRUE(game.FramesUntil([&] { return isSaying("vo_btg_1_000000001_applaud_success_001"); }, 1200));
    EXPECT_NE(ActionState::SKILL_1, joss->CurrentState);
}

TEST(BattleVoices, FriendsCallEachOtherInTheirFirstCutIn)
{
    BattleOnScreen game;
    BattleManager& battle = *game.view->Battle();
    UnitCtrl& joss = *battle.UnitCtrls[0];
    BattleVoiceUtility voices(battle);
    voices.PlayCutinVoice(joss);
    auto source = joss.sceneObject->GetComponent<SoundSource>();
    EXPECT_EQ("vo_btl_100201_cutin_001", source->cueName);   // the server hasn't released such lines yet

    UserData::Instance()->specialVoiceReleaseTime = 1;
    voices.PlayCutinVoice(joss);
    EXPECT_EQ("vo_btl_100201_cutin_001", source->cueName);   // the line has its time within the movie
    game.Wait(30);
    EXPECT_EQ("vo_btg_1_000000002_cutin_001", source->cueName);
}
