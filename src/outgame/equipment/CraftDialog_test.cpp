/*
 * Checks that the craft dialog can be walked from an item to its materials and back, even when the
 * recipe names an unknown part.
 */
#include "TestPlayingGame.h"
#include "engine/app/ScriptNames.h"
#include "outgame/equipment/EquipmentDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

static constexpr int JERKIN = 100033;

struct CraftDialog : testing::Test, PlayingGame {
    // Gives the jerkin's recipe a second condition, 777777, as the unknown part, before the game
    // starts.
    CraftDialog()
        : PlayingGame("UPDATE equipment_craft SET condition_equipment_id_2 = 777777, consume_num_2 = 1"
                      " WHERE equipment_id = 100033")
    {
    }

    void Press(const char* name)
    {
        // Lets the dialog settle before the tap, and draw the new item after it.
        world.Frames(40);
        ScriptNames::Find(name).object->GetComponent<CustomUIButton>()->OnClick();
        world.Frames(2);
    }
    std::string Name()
    {
        return ScriptNames::Find("BULK_EQUIPMENT_CRAFT/nameLabel").object->GetComponent<CustomUILabel>()->Text();
    }
};

TEST_F(CraftDialog, LeadsPastAPartThatNobodyKnows)
{
    Dialogs::OpenDialogEquipmentCraft(JERKIN, 100101, false, nullptr);
    FramesUntil([] { return !DialogManager::Instance()->IsProcess(); });
    // Kept for comparison, so the test depends on no particular item name.
    std::string jerkin = Name();
    EXPECT_FALSE(world.Find("craftButton")->GetComponent<CustomUIButton>()->IsEnabled());
    Press("materials/1/button");
    EXPECT_NE(jerkin, Name());
    // The trail must lead back to the jerkin before the other material is tried.
    Press("trail0/button");
    EXPECT_EQ(jerkin, Name());
    Press("materials/0/button");
    EXPECT_NE(jerkin, Name());
}
