/*
 * Builds three tabs from a template and checks which taps are reported and how the row looks
 * afterwards. Changes made by code must leave the record of taps as it was.
 */
#include "TestGame.h"
#include "engine/scene/Template.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TabObject.h"

#include <gtest/gtest.h>

TEST(TabObject, TellsOnlyWhatThePlayerChooses)
{
    TestGame world;
    auto tabs = SceneObject::Instantiate(*Template::Parse("test", R"(Tabs
    .TabObject
    buttons0 template=common/TAB
    buttons1 template=common/TAB
    buttons2 template=common/TAB
)"))->GetComponent<TabObject>();
    std::string told;
    tabs->SetTabButtonCallback(Bind(tabs, [&](int tab) { told += std::to_string(tab) + " "; }),
                               Bind(tabs, [&](int tab) { told += "locked:" + std::to_string(tab) + " "; }));
    auto tap = [&](int tab) {
        world.Frames(1);   // one click a frame
        tabs->Buttons()[tab].button->OnClick();
    };
    // One letter for each tab: X is lit, o is unlit but can be touched, - is neither.
    auto looks = [&] {
        std::string lit;
        for (const TabButton& tab : tabs->Buttons())
            lit += tab.selected->IsActiveSelf() ? "X" : tab.button->IsCollider() ? "o" : "-";
        return lit;
    };

    tabs->SetSelectedTab(1);
    EXPECT_EQ("oXo", looks());
    // OnClick() is called directly, past the collider, so this tests that OnTap() itself ignores
    // the chosen tab.
    tap(1);
    EXPECT_EQ("", told);
    tap(0);
    EXPECT_EQ("0 ", told);
    EXPECT_EQ("Xoo", looks());

    tabs->SetForceDisableButton(2);
    // The lock must outlast a new choice, and the tap on it must not move the choice from 1.
    tabs->SetSelectedTab(1);
    tap(2);
    EXPECT_EQ("0 locked:2 ", told);
    EXPECT_EQ(1, tabs->CurSelectedTab());
    tabs->SetSelectedTab(-1);
    EXPECT_EQ("ooo", looks());
    // There are tabs 0 to 2, so this must simply do nothing.
    tabs->SetTabLabel(3, "nowhere");
}
