/*
 * Plays a unit's cut-in voice twice in one battle, changing the release time in between, and reads
 * the cue from its sound source.
 */
#include "battle/unit/UnitCtrl.h"
#include "engine/audio/SoundSource.h"
#include "modes/battle/TestBattleOnScreen.h"
#include "modes/battle/voices/BattleVoiceUtility.h"

#include <gtest/gtest.h>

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
    // A delayed line reaches the source once its time is up, so the cue is read again after a
    // wait.
    game.Wait(30);
    EXPECT_EQ("vo_btg_1_000000002_cutin_001", source->cueName);
}
