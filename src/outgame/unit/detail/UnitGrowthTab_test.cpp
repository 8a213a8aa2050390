/*
 * Plays the growth tabs through the real screen against a test server, and looks at stock, labels
 * and the unit's experience. ChosenGrowth opens the screen, and its helpers press buttons by name
 * and let frames pass, since effects and requests need them. The tests cover a single payment
 * despite several reasons to send, the reach of the gold, and the order in which the banner calls
 * back.
 */
#include "outgame/unit/detail/UnitGrowthTab.h"

#include "engine/app/ScriptNames.h"
#include "outgame/unit/detail/RecommendedLevelupEffect.h"
#include "outgame/unit/detail/UnitLvup.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/OwnUnits.h"
#include "server/TestQuests.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

// Somebody who has learnt how skills are trained stands before Solenne.
struct ChosenGrowth : QuestsOfServer {
    static constexpr int SOLENNE = 102301, BISCUIT = 20001;

    ChosenGrowth() : QuestsOfServer(11001007)
    {
        SaveDataManager::Instance()->SetTutorialUnitLevelLimit(true);
        TempData::Instance()->SelectedUnitId = SOLENNE;
        game.Go(eViewId::UNIT_DETAIL);
    }

    static const UnitData& Solenne() { return UnitUtility::OwnUnit(SOLENNE); }
    static int Biscuits() { return user()->SearchPossession(eInventoryType::Item, BISCUIT); }
    static std::string Text(const char* name)
    {
        return ScriptNames::Find(name).object->GetComponent<CustomUILabel>()->Text();
    }
    void Press(const char* name, int times = 1)
    {
        auto button = ScriptNames::Find(name).object->GetComponent<CustomUIButton>();
        for (int i = 0; i < times; i++) {
            button->OnClick();
            game.world.Frames(30);
        }
    }
    void Hide(bool isHidden)
    {
        // The call goes through the interface because the tab keeps its override private. The tab
        // ignores the flag, so hiding and coming back each ask it to send.
        for (Ref<UnitLvup> tab : game.world.Find("partsParent")->GetComponentsInChildren<UnitLvup>(true))
            static_cast<ApplicationListener&>(*tab).OnApplicationPause(isHidden);
    }
};

TEST_F(ChosenGrowth, IsPaidOnceWhenTheWindowIsHiddenDuringAnotherRequest)
{
    int biscuits = Biscuits(), exp = Solenne().UnitExp;
    Press("tabObject/buttons1/button");
    Press("lines/0/left/plusButton", 3);
    EXPECT_EQ(biscuits, Biscuits());
    Load();
    ApiManager::Instance()->AddHomeIndexPostParam({.messageId = 0, .tipsIdList = {}, .isFirst = 0, .goldHistory = 0});
    ApiManager::Instance()->Exec();
    // Hiding, coming back and changing the tab ask three times while the other request runs. Only
    // one request may follow: three biscuits fewer, and 3 * 60 = 180 experience more.
    Hide(true);
    Hide(false);
    Press("tabObject/buttons2/button");
    EXPECT_TRUE(game.FramesUntil([&] { return Biscuits() < biscuits; }));
    game.Go(eViewId::UNIT_TOP);
    EXPECT_EQ("", refusal);
    EXPECT_EQ(biscuits - 3, Biscuits());
    EXPECT_EQ(exp + 3 * 60, Solenne().UnitExp);
}

TEST_F(ChosenGrowth, ReachesAsFarAsTheGold)
{
    constexpr int LEVEL_4 = 464, LEVEL_5 = 600;
    ASSERT_EQ(3, Solenne().UnionBurst[0].SkillLevel);
    // One gold short of 464 buys nothing, 464 buys level 4, and 464 + 600 - 1 = 1063 still doesn't
    // reach level 5, though the button is pressed twice each time.
    for (auto [gold, level] : {std::pair(LEVEL_4 - 1, "Lv 3"), {LEVEL_4, "Lv 4"}, {LEVEL_4 + LEVEL_5 - 1, "Lv 4"}}) {
        user()->UpdateFreeGold(gold);
        Press("tabObject/buttons2/button");
        Press("plates/0/button", 2);
        EXPECT_EQ(level, Text("plates/0/skillLevel")) << gold;
        // In the first round nothing could be chosen, so no request would go out to meet the
        // fault.
        if (user()->SkillupCost > 0)   // refused, it costs nothing, and the next one begins as before
            server.Obey(R"(fault skill/level_up code=102 {"server_error": {"status": 6, "title": "", "message": "No."}})");
        Press("tabObject/buttons3/button");
        EXPECT_TRUE(game.FramesUntil([&] { return user()->SkillupCost == 0 || refusal == "No."; }));
        std::exchange(close, nullptr)();
        game.world.Frames(30);
        EXPECT_EQ(0, user()->SkillupCost);
    }
}

// The last digit first
TEST_F(ChosenGrowth, IsToldOfWhenThereIsSome)
{
    auto banner = game.world.Find("recommendedEffectParent")->GetComponentsInChildren<RecommendedLevelupEffect>(true)[0];
    static std::string told;
    auto play = [&](int before, int after, bool hasSkills) {
        told.clear();
        banner->Play(before, after, hasSkills, [] { told += "begins "; }, [] { told += "ends"; });
        std::string shown = ScriptNames::Find("rightNumberSprite0").object ? "level " : "";
        game.world.Frames(180);
        return shown + told;
    };
    EXPECT_EQ("ends", play(5, 5, false));
    EXPECT_EQ("begins ends", play(5, 5, true));
    EXPECT_EQ("level begins ends", play(9, 12, true));
    EXPECT_FALSE(banner->IsPlaying());
    // After Stop the ending must not come any more. The text isn't cleared here, so it still holds
    // what the play before left in it.
    banner->Play(9, 12, false, nullptr, [] { told += " again"; });
    banner->Stop();
    game.world.Frames(180);
    EXPECT_EQ("begins ends", told);
}
