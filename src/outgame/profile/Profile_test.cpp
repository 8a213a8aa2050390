/*
 * Builds panels of profiles from their templates inside a playing game and reads back what their
 * labels, masks and sprites show. The fixture keeps the object that Make created last, and Text
 * and IsShown look up their paths under it, so Make has to come first in a test. Expected values
 * are mostly worked out from the user's own unit data.
 */
#include "TestPlayingGame.h"
#include "data/UnitParameter.h"
#include "engine/scene/Template.h"
#include "engine/ui/UISprite.h"
#include "outgame/profile/PartsPlayerProfileSupportUnit.h"
#include "outgame/profile/PartsUnitProfileStatus.h"
#include "ui/unit/PartsRankPlate.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

#include <gtest/gtest.h>

struct PanelsOfProfiles : testing::Test, PlayingGame {
    // Puts the release of system 701 at team level 999, far above the level 1 that the test of
    // lent units uses.
    PanelsOfProfiles() : PlayingGame("UPDATE content_release_data SET team_level = 999 WHERE system_id = 701") {}

    template <class Panel>
    Ref<Panel> Make(const std::string& name)
    {
        // Replaces the object of an earlier Make, so paths given afterwards belong to the new
        // panel.
        object = SceneObject::Instantiate(*Template::Load(name));
        return object->GetComponent<Panel>();
    }
    std::string Text(const std::string& path) { return object->Find(path)->GetComponent<CustomUILabel>()->Text(); }
    bool IsShown(const std::string& path) { return object->Find(path)->IsActiveSelf(); }

    Ref<SceneObject> object;
};

// A place without anybody says so, and the third one opens with the clans.
TEST_F(PanelsOfProfiles, ShowWhoIsLentAndWhatSheHasStillToLearn)
{
    constexpr int JOSS = 100201, BELOW_CLANS = 1;
    const UnitData& joss = *UserData::Instance()->UnitParameterDictionary[JOSS]->UniqueData;
    // The expectations about ex0 below rest on this unit having no such skill yet, so the test
    // stops here if the data says otherwise.
    ASSERT_TRUE(joss.ExSkill.IsEmpty());
    auto panel = Make<PartsPlayerProfileSupportUnit>("profile/SUPPORT_UNITS");
    // The first place holds a unit and the other two hold 0, which stands for nobody.
    panel->Initialize({JOSS, 0, 0}, BELOW_CLANS);
    EXPECT_TRUE(IsShown("plate"));
    EXPECT_FALSE(IsShown("alertObject"));
    EXPECT_EQ(Format("{0:#,0}", joss.Power), Text("plate/power/label"));
    EXPECT_FALSE(IsShown("plate/main0/maskTexture"));
    EXPECT_TRUE(IsShown("plate/ex0/maskTexture"));
    EXPECT_FALSE(object->Find("plate/ex0/skillInfoButton")->GetComponent<CustomUIButton>()->IsEnabled());

    auto tabs = object->GetComponentInChildren<TabObject>();
    EXPECT_FALSE(tabs->Buttons()[2].button->IsEnabled());
    tabs->Buttons()[1].button->OnClick();
    world.Frames(1);
    EXPECT_FALSE(IsShown("plate"));
    EXPECT_TRUE(IsShown("alertObject"));
}

TEST_F(PanelsOfProfiles, SumUpAUnitAndKeepTheBondOfALentOneSecret)
{
    const UnitData& joss = *UserData::Instance()->UnitParameterDictionary[100201]->UniqueData;
    auto panel = Make<PartsUnitProfileStatus>("profile/UNIT_SUMMARY");
    panel->Initialize(joss);
    EXPECT_EQ(Format("{0:#,0}", joss.TotalHp()), Text("hp/label"));
    EXPECT_EQ("The Knight I Practised", Text("skills0/name"));
    // Shows that the bond is a real value at first; otherwise the "-" after InitializeSupport
    // would prove nothing.
    EXPECT_NE("-", Text("bond/label"));
    panel->InitializeSupport(joss);
    EXPECT_EQ("-", Text("bond/label"));
}

TEST_F(PanelsOfProfiles, ShowRanksInTheirColour)
{
    auto plate = Make<PartsRankPlate>("common/RANK_PLATE");
    auto sprite = object->GetComponentInChildren<UISprite>();
    std::string colours;
    // The ranks stand on both sides of each change of colour: 1 and 2, 3 and 4, 6 and 7, 10 and
    // 11. After that 14 and 15 both stay purple.
    for (int rank : {1, 2, 3, 4, 6, 7, 10, 11, 14, 15}) {
        plate->SetRank(rank);
        colours += sprite->SpriteName().substr(std::string("common_unit_icon_rank_").size()) + " ";
    }
    EXPECT_EQ("blue bronze bronze silver silver gold gold purple purple purple ", colours);
}
