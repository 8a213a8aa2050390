/*
 * Checks what the icon rows hold by driving the real part, loaded from its template, in a booted
 * game. Add and Delete each run one frame afterwards, since the rows are compared only once the
 * controller has had a chance to update. Shown then reads the sprites below both rows back as
 * text, so the expectations name state numbers and not pictures.
 */
#include "modes/battle/AbromalStateIconController.h"

#include "TestPlayingGame.h"
#include "engine/scene/Template.h"
#include "engine/ui/UISprite.h"

#include <gtest/gtest.h>

struct StateIcons : testing::Test {
    void Make(int columns, bool isCentering, bool isReverse = false)
    {
        icons = SceneObject::Instantiate(*Template::Load("parts/AbnormalStateIcon"))->GetComponent<AbromalStateIconController>();
        icons->Initialize(columns, isCentering, isReverse);
    }
    void Add(std::initializer_list<int> states)
    {
        for (int state : states)
            icons->AddIcon(static_cast<eStateIconType>(state));
        game.world.Frames(1);
    }
    void Delete(int state)
    {
        icons->DeleteIcon(static_cast<eStateIconType>(state));
        game.world.Frames(1);
    }
    // What both rows hold, and where: "7@-29 12@29 | "
    std::string Shown(bool withPlaces = false)
    {
        std::string text;
        // The digit at index 11 of a row's name tells the first row from the second, so renaming
        // the rows breaks the bar between them.
        for (const char* row : {"tweenAlphas0", "tweenAlphas1"}) {
            for (const Ref<UISprite>& icon : icons->sceneObject->Find(row)->GetComponentsInChildren<UISprite>())
                text += std::to_string(std::stoi(icon->SpriteName().substr(12))) +
                        (withPlaces ? "@" + std::to_string(static_cast<int>(icon->sceneObject->LocalPosition().x)) : "") + " ";
            text += row[11] == '0' ? "| " : "";
        }
        return text;
    }

    BootedGame game;
    Ref<AbromalStateIconController> icons;
};

TEST_F(StateIcons, StayUntilTheLastOfTheirCausesHasGone)
{
    Make(3, true);
    Add({9, 9, 0});
    Delete(9);
    EXPECT_EQ("9 | ", Shown());
    Delete(9);
    EXPECT_EQ("| ", Shown());
    Delete(0);
    Delete(9);   // once too often: it takes another cause to make up for it
    Add({9});
    EXPECT_EQ("| ", Shown());
    Add({9});
    EXPECT_EQ("9 | ", Shown());
}

TEST_F(StateIcons, StandInTheirOwnOrderWhereverTheRowBegins)
{
    Make(3, true);
    Add({51});
    EXPECT_EQ("51@0 | ", Shown(true));
    Add({7});
    EXPECT_EQ("7@-29 51@29 | ", Shown(true));
    Add({12});
    EXPECT_EQ("7@-58 12@0 51@58 | ", Shown(true));
    Make(4, false);
    Add({30, 2});
    // Centred icons lie 58 apart, but these 64: with four columns the first stands at 3 * 64 = 192
    // and the next at 2 * 64 = 128.
    EXPECT_EQ("2@192 30@128 | ", Shown(true));
    Make(4, false, true);
    Add({30, 2});
    EXPECT_EQ("2@-192 30@-128 | ", Shown(true));
}

TEST_F(StateIcons, TakeTurnsInTwoRowsAndThenPageByPage)
{
    Make(3, true);
    Add({1, 2, 3, 4});
    EXPECT_EQ("1 2 3 | 4 ", Shown());
    Add({5, 6, 7});
    std::string seen = Shown(), last = seen;
    // Long enough for the whole round: with three pages each row moves two pages on, so six
    // changes lead back to the start.
    for (int i = 0; i < 60 * 12; i++) {
        game.world.Frames(1);
        if (Shown() != last)
            seen += "\n" + (last = Shown());
    }
    EXPECT_EQ("1 2 3 | 4 5 6 \n7 | 4 5 6 \n7 | 1 2 3 \n4 5 6 | 1 2 3 \n4 5 6 | 7 \n1 2 3 | 7 \n1 2 3 | 4 5 6 ", seen);
    Delete(1);
    EXPECT_EQ("2 3 4 | 5 6 7 ", Shown());
}
