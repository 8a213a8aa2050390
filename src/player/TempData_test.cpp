/*
 * Checks what TempData keeps, drops and lists as it passes from screen to screen. Every test
 * starts from a new instance beside a test player, since some calls write through to the player's
 * own state. The tests therefore read back both the fields of TempData and the player's inventory
 * or arena parameters.
 */
#include "player/TempData.h"

#include "core/save/TestSave.h"
#include "data/ArenaParameters.h"
#include "data/master/TestMaster.h"
#include "player/Notification.h"
#include "rules/TestPlayer.h"
#include "rules/UnitDamageInfo.h"

#include <gtest/gtest.h>

struct HandedOver : testing::Test, TestSave {
    HandedOver()
    {
        TestMaster();
        // Drops the instance of the test before. temp is fetched only after this, or it would hold
        // on to the old one.
        TempData::DeleteInstance();
        player.emplace(1, 0);
        temp = TempData::Instance();
    }

    std::optional<TestPlayer> player;
    Shared<TempData> temp;
};

TEST_F(HandedOver, StateIsClearedButForTheChoicesOfSomeScreens)
{
    temp->SelectedQuestId = 11001001;
    temp->IsArenaVictory = true;
    temp->BattleStageData->Seed = 5;
    temp->SelectStoryID = 2001001;
    temp->QuestStartToken = "abc";
    // SelectStoryID and QuestStartToken are declared in TempData itself, not in TempFlow, so they
    // stay. BattleStageData becomes another object, which is why its Seed is 0 again.
    temp->Clear();
    EXPECT_EQ(-1, temp->SelectedQuestId);
    EXPECT_FALSE(temp->IsArenaVictory);
    EXPECT_EQ(0, temp->BattleStageData->Seed);
    EXPECT_EQ(2001001, temp->SelectStoryID);
    EXPECT_EQ("abc", temp->QuestStartToken);

    temp->IsExecHomeApiFromAppStartup = temp->IsExecHomeApiFromTitle = true;
    temp = TempData::DeleteInstanceAndCreateInstance();
    EXPECT_TRUE(temp->IsExecHomeApiFromAppStartup);
    EXPECT_FALSE(temp->IsExecHomeApiFromTitle);
    EXPECT_EQ("", temp->QuestStartToken);
}

TEST_F(HandedOver, NewsAreListedOnce)
{
    auto news = [](int lobbyId) {
        auto notification = MakeShared<Notification>();
        if (lobbyId)
            notification->Cooperation = MakeShared<CoopNotification>(CoopNotification{lobbyId, ""});
        return notification;
    };
    // The second 5 repeats the last lobby told and adds nothing, so three answers give two
    // entries. An answer without cooperation empties TempCoopNotification, after which even the
    // known lobby 6 counts as new.
    for (int lobbyId : {5, 5, 6})
        temp->UpdateNotification(news(lobbyId));
    EXPECT_EQ(2, temp->CoopNotificationList.Count());
    temp->UpdateNotification(news(0));
    EXPECT_FALSE(temp->TempCoopNotification);
    temp->UpdateNotification(news(6));   // it was withdrawn in between
    EXPECT_EQ(3, temp->CoopNotificationList.Count());

    auto gift = news(0);
    gift->EquipDonation = MakeShared<EquipDonateNotification>();
    gift->EquipDonation->EquipList.Add({101, eInventoryType::Equip});
    gift->EquipDonation->EquipList[0].Stock = 4;
    // At the start a donation only sets the stock; the same donation is listed when it comes with
    // a later answer.
    temp->InitNotification(gift);
    EXPECT_TRUE(temp->EquipDonateNotificationList.IsEmpty());
    EXPECT_EQ(4, player->user->SearchPossession(eInventoryType::Equip, 101));
    temp->UpdateNotification(gift);
    EXPECT_EQ(1, temp->EquipDonateNotificationList.Count());
}

TEST_F(HandedOver, FightsOfTheGrandArenaGoBattleByBattle)
{
    auto wave = MakeShared<ArenaWaveInfo>();
    wave->WaveNum = 2;
    wave->Seed = 77;
    wave->VsUserArenaDeck = {MakeShared<UnitData>(TestUnit(100101, 5))};
    player->user->GrandArenaParameters->WaveInfoList = {wave};
    // The list has a single entry, so battle 2 is found by its WaveNum and not by its place; 3
    // matches none and throws.
    temp->ArenaBattleWaveStart(2);
    EXPECT_EQ(6, temp->SelectedPartyType);
    EXPECT_EQ(77, player->user->GrandArenaParameters->Seed);
    ASSERT_EQ(1, temp->BattleStageData->CurrentBattleWaves.Count());
    EXPECT_EQ(100101, temp->BattleStageData->CurrentBattleWaves[0][0]->UniqueData->Id);
    EXPECT_THROW(temp->ArenaBattleWaveStart(3), std::out_of_range);

    EXPECT_EQ(0, temp->GrandArenaWinCount());
    temp->GrandArenaResult = {eBattleResult::WIN, eBattleResult::LOSE, eBattleResult::WIN};
    EXPECT_EQ(2, temp->GrandArenaWinCount());

    temp->CreateDamageData(200101, 0, 3, true, 9);
    temp->CreateDamageData(100101, 1, 3, false, 0);
    // Own units add no colour, which keeps this list in step with EnemyDamageInfoList.
    EXPECT_EQ(List<int>{9}, temp->EnemyColorIdList);
    EXPECT_EQ(1, temp->EnemyDamageInfoList.Count());
    EXPECT_EQ(100101, temp->UnitDamageInfoList[0]->unitId);
}
