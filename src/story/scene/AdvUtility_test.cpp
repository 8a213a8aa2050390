/*
 * Checks the helpers against fixed examples: the frame for a speaker, the sheet for a piece of
 * music, the offset for a scale, and the end of a move. The first and the last work on real scene
 * objects in a test world, the others just compare return values.
 */
#include "story/scene/AdvUtility.h"

#include "engine/scene/TestWorld.h"
#include "engine/ui/RegisterUI.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenPosition.h"

#include <gtest/gtest.h>

using AdvDefine::eWindowType;

struct StoryThings : testing::Test {
    // Runs before each test, after the world has been built, so that the tests can add UI
    // components.
    void SetUp() override { RegisterUI(); }

    TestWorld world;
};

TEST_F(StoryThings, TheTextWindowShowsWhoSpeaks)
{
    auto frame = SceneObject::Create("frame")->AddComponent<UISprite>();
    struct Case {
        eWindowType type;
        int position;
        const char* sprite;
        int width, height;
        bool isMirrored;
    };
    // One sprite goes through all the cases, so each must also undo the one before: FEELING
    // follows a mirrored frame and has to turn it back.
    for (const Case& c : {Case{eWindowType::NORMAL, -1, "adv_bg_speech_1_0", 882, 144, false},
                          Case{eWindowType::NORMAL, AdvDefine::CHARA_ID_RC, "adv_bg_speech_1_2", 882, 196, true},
                          Case{eWindowType::FEELING, AdvDefine::CHARA_ID_R, "adv_bg_speech_2", 914, 194, false},
                          Case{eWindowType::EMPHASIS, -1, "adv_bg_speech_3", 926, 180, false},
                          Case{eWindowType::EMPHASIS, AdvDefine::CHARA_ID_LC, "adv_bg_speech_3_2", 926, 240, false},
                          Case{eWindowType::EMPHASIS, AdvDefine::CHARA_ID_R, "adv_bg_speech_3_1", 926, 220, true},
                          Case{eWindowType::EMPHASIS, AdvDefine::CHARA_ID_RC, "adv_bg_speech_3_4", 926, 220, false}}) {
        AdvUtility::ChangeTextFrameSprite(c.type, *frame, c.position);
        EXPECT_EQ(c.sprite, frame->SpriteName());
        EXPECT_EQ(c.width, frame->Width()) << c.sprite;
        EXPECT_EQ(c.height, frame->Height()) << c.sprite;
        EXPECT_EQ(c.isMirrored, frame->sceneObject->LocalRotation().y != 0) << c.sprite;
    }

    // An event's windows are drawn for each side.
    AdvUtility::ChangeNormalTextwindowSpriteName("e0", {"e3", "e1", "e2", "e4", "e5"}, false);
    // Right is index 3 and so takes the fourth name. With the usual pictures this place would be
    // mirrored.
    AdvUtility::ChangeTextFrameSprite(eWindowType::NORMAL, *frame, AdvDefine::CHARA_ID_R);
    EXPECT_EQ("e4", frame->SpriteName());
    EXPECT_EQ(0, frame->sceneObject->LocalRotation().y);
    // The names outlive the test, so the usual ones are put back for whatever runs next.
    AdvUtility::ChangeNormalTextwindowSpriteName();
}

TEST_F(StoryThings, MusicNamesItsCueSheet)
{
    // One name without a part number, which stays whole, and one that loses it.
    for (auto [name, sheet] : {std::pair{"bgm_M06", "bgm_M06"}, {"bgm_M61_04", "bgm_M61"}})
        EXPECT_EQ(sheet, AdvUtility::SetCueSheetAndCueName(name).cueSheet);
}

TEST_F(StoryThings, NearerCharactersStandLower)
{
    using enum UnitDefine::eCharacterHeightNumber;
    // The first column, a middle one and the last, each from another row of the table.
    EXPECT_EQ(48, AdvUtility::GetScaleCommandOffsetY(HIGH, 1.1f));
    EXPECT_EQ(144, AdvUtility::GetScaleCommandOffsetY(MIDDLE, 1.3f));
    EXPECT_EQ(280, AdvUtility::GetScaleCommandOffsetY(SUPER_HIGH, 1.5f));
    // No offset without enlargement, and none for an unknown height even when enlarged.
    EXPECT_EQ(0, AdvUtility::GetScaleCommandOffsetY(MIDDLE, 1));
    EXPECT_EQ(0, AdvUtility::GetScaleCommandOffsetY(INVALID, 1.3f));
}

TEST_F(StoryThings, MoveAndLeaveNoTweenBehind)
{
    auto object = SceneObject::Create("moved");
    bool isThere = false;
    AdvUtility::StartMove(object, {0, 0}, {60, 0}, 0.5f, TweenMethod::LINEAR, Bind(object, [&] { isThere = true; }));
    // Must end within the half second, so that the move is still under way when it is skipped.
    world.Frames(20);
    EXPECT_FALSE(isThere);
    AdvUtility::SkipMove(object);
    // The skip takes effect at once: no frame passes before the position and the tween are
    // checked.
    EXPECT_EQ((Vector3{60, 0, 0}), object->LocalPosition());
    EXPECT_FALSE(object->GetComponent<TweenPosition>());

    // The same object moves again after the skip, this time briefly enough to arrive within 20
    // frames.
    AdvUtility::StartMove(object, {0, 0}, {9, 0}, 0.1f, TweenMethod::LINEAR, Bind(object, [&] { isThere = true; }));
    world.Frames(20);
    EXPECT_TRUE(isThere);
    EXPECT_FALSE(object->GetComponent<TweenPosition>());
}
