/*
 * Switches two labels, one with a text and one without, to their ids and back again.
 */
#include "ui/util/DebugMenu.h"

#include "core/text/TextId.h"
#include "engine/scene/TestWorld.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

TEST(DebugMenu, ShowsTheIdsOfTheTextsAndTheTextsAgain)
{
    TestWorld world;
    Ref<DebugMenu> menu = SceneObject::Create("Debug")->AddComponent<DebugMenu>();
    Ref<CustomUILabel> label = SceneObject::Create("Label")->AddComponent<CustomUILabel>();
    Ref<CustomUILabel> empty = SceneObject::Create("Empty")->AddComponent<CustomUILabel>();
    label->SetText(eTextId::CLOSE);
    menu->onClickSwitchLabelText();
    EXPECT_EQ("CLOSE", label->Text());
    // A label that was never given a text shows a marker instead of an id; switched back, it is
    // empty again.
    EXPECT_EQ("[N]", empty->Text());
    menu->onClickSwitchLabelText();
    EXPECT_EQ("Close", label->Text());
    EXPECT_EQ("", empty->Text());
}
