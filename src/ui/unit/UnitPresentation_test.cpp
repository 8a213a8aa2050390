/*
 * Checks two things that the unit screens rely on: which part of the album a character's name
 * belongs to, and what a caller hears when voices are switched off.
 */
#include "ui/unit/UnitPresentation.h"

#include "TestPlayingGame.h"
#include "core/device/QualityManager.h"
#include "rules/StoryUtility.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"

#include <gtest/gtest.h>

struct ShownUnits : testing::Test, PlayingGame {};

TEST_F(ShownUnits, AreFoundByTheirFirstLetters)
{
    using enum StoryDefine::CharacterStorySort;
    struct Case { const char* name; StoryDefine::CharacterStorySort part; };
    // Each name is tried against all three parts, so a name in two of them would fail as well. ALL
    // isn't among those tried: for "" and "?" it means that each part must refuse.
    for (auto [name, part] : {Case{"Ansel", ASA}, Case{"hadder", ASA}, Case{"Itoha", TAHA}, Case{"quill", TAHA},
                              Case{"Rook", MAWA}, Case{"Zaheli", MAWA}, Case{"", ALL}, Case{"?", ALL}})
        for (auto each : {ASA, TAHA, MAWA})
            EXPECT_EQ(each == part, StoryUtility::FilteringCheckOfCharacterName(name, each)) << name;
}

TEST_F(ShownUnits, OfferTheSettingWhenVoicesAreOff)
{
    struct Heard : Object {
        void Hear(AudioPlayback playback, int nextIndex)
        {
            isError = playback.IsError;
            next = nextIndex;
        }
        bool isError = false;
        // No index that the call could pass on, so the 1 below proves that the callback came.
        int next = -1;
    } heard;

    QualityManager::SetVoiceDataAvailable(false);
    UnitUtility::PlayCharaDetailVoiceWithCheckDataExist(100101, 3, 1, Bind(&heard, &Heard::Hear));
    // Switched back before the checks, as the setting outlives this test.
    QualityManager::SetVoiceDataAvailable(true);
    EXPECT_TRUE(heard.isError);
    EXPECT_EQ(1, heard.next);
    EXPECT_TRUE(DialogManager::Instance()->IsOpen());
}
