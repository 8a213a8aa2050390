/*
 * Checks the unit icon on real prefabs in a booted game, by what a player would see of it. The
 * first two tests fill one icon again and again, so that anything left over from the unit before
 * would show. The last one puts two icons with gauges side by side and follows their alphas frame
 * by frame.
 */
#include "outgame/title/DataUtility.h"
#include "ui/unit/UnitIcon.h"

#include "TestGame.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/base/Log.h"
#include "engine/ui/UISprite.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TestPlayer.h"
#include "ui/unit/UnitIconGauge.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

// The icon is a member with an initializer, so it is created after the BootedGame base but before
// the constructor's body opens the master data. The tests fill it only after both.
struct UnitIcons : testing::Test, BootedGame {
    UnitIcons() { DataUtility::OpenMasterData(); }

    // What is seen of it: a sprite's name, a label's text, or nothing
    std::string Shown(const std::string& part) const
    {
        Ref<SceneObject> object = icon->sceneObject->FindDescendant(part);
        // Comes before the sprite and the label, because a part that is switched off may still
        // hold its old name or text.
        if (!object->IsActive())
            return "";
        if (auto sprite = object->GetComponent<UISprite>())
            return sprite->SpriteName();
        if (auto label = object->GetComponent<CustomUILabel>())
            return label->Text();
        return "shown";
    }

    Ref<UnitIcon> icon =
        ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON);
};

TEST_F(UnitIcons, TellWhatIsKnownOfTheUnit)
{
    TestPlayer player(10, 0);
    player.AddUnit(TestUnit(100101, 12, 3, 2));
    // Counted from here, so that only errors logged while the icon is filled can fail the test.
    int errors = Log::ErrorCount();

    icon->SetUnitIconForUserUnit(100101);
    EXPECT_EQ("common_icon_unit_bronze", Shown("rankFrameSprite"));
    // The two stars on either side of the boundary: stars2 is the last one lit and stars3 the
    // first one dark.
    EXPECT_EQ("common_star_on", Shown("stars2"));
    EXPECT_EQ("common_star_off", Shown("stars3"));
    EXPECT_EQ("12", Shown("statusValueLabel"));
    icon->SetBattlePosIconActive(true);
    EXPECT_EQ("common_unit_icon_middle", Shown("battlePosIcon"));
    icon->SetTopLeftSprite(UnitSort::eSortType::JAPANESE_SYLLABARY);
    // When sorted by name, the corner needs no caption, and the value label holds the name itself.
    EXPECT_EQ("", Shown("statusNameLabel"));
    EXPECT_EQ("Lissel", Shown("statusValueLabel"));

    icon->SetUnitIcon(2001003, 5, 0, 9, false);   // an enemy, whatever its rank
    EXPECT_EQ("common_icon_unit_silver", Shown("rankFrameSprite"));
    // The 5 passed as rarity makes no difference: for an enemy the whole row of stars is gone.
    EXPECT_EQ("", Shown("starControl"));

    // The lookup finds nothing, and each part filled above has to disappear without an error in
    // the log.
    icon->SetUnitIconForUserUnit(100201);   // nobody whom the player has
    for (const char* part : {"rankFrameSprite", "starControl", "statusValueLabel", "overBottomLabel", "battlePosIcon"})
        EXPECT_EQ("", Shown(part)) << part;
    EXPECT_EQ(errors, Log::ErrorCount());
}

// A check mark disables the icon only while it has no label at the bottom. Filling the icon anew
// takes the disabling away again; with PARTY_1 set first, the same mark is kept but the icon stays
// enabled.
TEST_F(UnitIcons, AreDisabledByACheckMarkAlone)
{
    icon->SetSimpleUnitIcon(100101);
    icon->SetCheck(true);
    EXPECT_TRUE(icon->IsDisable());
    icon->SetSimpleUnitIcon(100101);
    EXPECT_FALSE(icon->IsDisable());
    icon->SetBottomLabel(eUnitIconBottomLabel::PARTY_1);
    icon->SetCheck(true);
    EXPECT_TRUE(icon->IsCheck());
    EXPECT_FALSE(icon->IsDisable());
    EXPECT_EQ(ConstText::Name(eTextId::UNIT_PARTY1), Shown("overBottomLabel"));
}

TEST_F(UnitIcons, LetGaugesAndTheTimeOfRestTakeTurnsInStep)
{
    List<Ref<UnitIconGauge>> icons;
    for (int i = 0; i < 2; i++) {
        icons.Add(ResourceManager::Instance()->InstantiateAndGetComponent<UnitIconGauge>(
            eResourceId::PARTS_UNIT_ICON_GAUGE));
        icons[i]->SetGaugeValues(250, 1000, 500);
        icons[i]->PlayGaugeCrossFade();
        // With 20 frames between their starts, the two would be out of step if each counted from
        // its own beginning.
        world.Frames(20);   // the second one comes later
    }
    auto alpha = [&](int i, const char* part) {
        return icons[i]->sceneObject->FindDescendant(part)->GetComponent<UIWidget>()->Alpha();
    };
    float least = 1, most = 0;
    for (int frame = 0; frame < 180; frame++) {
        world.Frames(1);
        EXPECT_EQ(alpha(0, "gauges"), alpha(1, "gauges"));
        // What one loses the other gains, so the two always add up to 1.
        EXPECT_FLOAT_EQ(1, alpha(0, "gauges") + alpha(0, "recovery"));
        least = std::min(least, alpha(0, "gauges"));
        most = std::max(most, alpha(0, "gauges"));
    }
    // Compared exactly, since the gauges must be wholly gone and wholly there at some time, not
    // just nearly.
    EXPECT_EQ(0, least);
    EXPECT_EQ(1, most);
    icons[0]->StopGaugeCrossFade();
    // Time enough for a fade that was still running to change the alpha.
    world.Frames(100);
    EXPECT_EQ(1, alpha(0, "gauges"));
}
