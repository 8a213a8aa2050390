#include "TestPlayingGame.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "modes/battle/PlainBattle.h"
#include "modes/quest/QuestBattleProcessor.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/SkipRequests.h"
#include "network/ApiManager.h"
#include "network/NetworkScreen.h"
#include "outgame/home/HomeRequests.h"
#include "rules/QuestUtility.h"
#include "server/TestGameServer.h"

#include <gmock/gmock.h>

using testing::HasSubstr;

static constexpr int FIFTH_QUEST = 11001005, SIXTH_QUEST = 11001006, STAMINA = 3;   // a campaign halves it

// The player stands before the fifth quest, with a party of five.
struct QuestsOfServer : testing::Test, NetworkScreen {
    TestGameServer server;
    PlayingGame game;
    std::string refusal;
    Action<> close;
    bool isDone = false;

    QuestsOfServer()
    {
        game.LogIn();
        Load();
    }
    void OpenSubmit(const std::string&, const std::string& message, DialogSubmit::eButtonLabel,
                    Action<> onClose) override
    {
        refusal = message;
        close = onClose;
    }

    // Answers why it was refused.
    std::string Exec()
    {
        refusal.clear();
        isDone = false;
        auto requests = ApiManager::Instance();
        requests->Exec(Bind(requests, [this] { isDone = true; }), Bind(requests, [this](int) { isDone = true; }));
        EXPECT_TRUE(game.FramesUntil([&] {
            std::exchange(close, nullptr)();
            return isDone;
        })) << refusal;
        return refusal;
    }
    std::string Start(int questId, const std::string& token = "")
    {
        ApiManager::Instance()->AddQuestStartPostParam({.questId = questId, .token = token, .disableSkin = false});
        return Exec();
    }
    std::string Finish(int questId, int fallen = 0, int enemyHp = 0)
    {
        List<UnitHpInfo> units{{0, 2003005, enemyHp}};
        for (int unitId : user()->FindPartyUnitIdArray(ePartyType::QUEST))
            units.Add({user()->UserInfo->ViewerId, unitId, fallen-- > 0 ? 0 : 100});
        ApiManager::Instance()->AddQuestFinishPostParam(
            {.questId = questId, .remainTime = 60000, .unitHpList = units, .autoClear = 0, .fps = 60});
        return Exec();
    }
    std::string Retire(int questId)
    {
        ApiManager::Instance()->AddQuestRetirePostParam({.questId = questId});
        return Exec();
    }
    void Load()
    {
        ApiManager::Instance()->AddLoadIndexPostParam({.carrier = "Debian"});
        ApiManager::Instance()->AddHomeIndexPostParam(
            {.messageId = 0, .tipsIdList = {}, .isFirst = 1, .goldHistory = 0});
        EXPECT_EQ("", Exec());
    }

    static Shared<UserData> user() { return UserData::Instance(); }
    static int Stars(int questId) { return user()->QuestMapParameterDictionary[questId].ClearFlg; }

    // All that a quest can change
    static std::string Possessions()
    {
        std::string text;
        auto add = [&](const char* what, int64_t number) { text += what + std::to_string(number) + " "; };
        add("gold ", user()->TotalGold());
        add("jewels ", user()->FreeJewel());
        add("stamina ", user()->UserInfo->UserStamina);
        add("level ", user()->UserInfo->TeamLevel);
        add("exp ", user()->UserInfo->TeamExp);
        for (eInventoryType type : {eInventoryType::Item, eInventoryType::Equip})
            for (auto [id, count] : user()->ListUpPossession(type))
                if (count > 0)
                    add((std::to_string(id) + " x ").c_str(), count);
        for (int unit : user()->FindPartyUnitIdArray(ePartyType::QUEST)) {
            add("\nunit ", user()->UnitParameterDictionary[unit]->UniqueData->UnitLevel);
            add("exp ", user()->UnitParameterDictionary[unit]->UniqueData->UnitExp);
            add("bond ", user()->CharaParameterDictionary[unit / 100]->CharaLove);
        }
        return text;
    }
};

TEST_F(QuestsOfServer, GiveTheSameToThePlayerAndToTheBooksAndOnlyOnce)
{
    std::string before = Possessions();
    int stamina = user()->UserInfo->UserStamina;
    EXPECT_EQ("", Start(FIFTH_QUEST));
    const BattleStage& stage = *TempData::Instance()->BattleStageData;
    EXPECT_EQ(3, stage.CurrentBattleWaves.Count());
    EXPECT_NE(0, stage.Seed);
    EXPECT_GT(stage.CurrentBattleGold, 0);
    EXPECT_EQ("", Finish(FIFTH_QUEST));
    EXPECT_EQ(3, Stars(FIFTH_QUEST));
    EXPECT_EQ(stamina - STAMINA, user()->UserInfo->UserStamina);
    EXPECT_TRUE(user()->QuestMapParameterDictionary.ContainsKey(SIXTH_QUEST));
    std::string after = Possessions();
    EXPECT_NE(before, after);

    EXPECT_EQ("", Finish(FIFTH_QUEST)) << "as if the first answer had been lost";
    Load();
    EXPECT_EQ(after, Possessions());
    EXPECT_EQ("", Start(SIXTH_QUEST));
}

TEST_F(QuestsOfServer, AreWonInTheBattleThatTheyBegan)
{
    EXPECT_EQ("", Start(FIFTH_QUEST));
    auto temp = TempData::Instance();
    temp->SelectedPartyType = static_cast<int>(ePartyType::QUEST);
    PlainBattle battle(OpenQuestBattle());
    game.FramesUntil([&] { return battle.Battle().BattleReady(); });
    EXPECT_EQ(5, battle.Battle().UnitList.Count());
    int gold = 0, rewards = 0;
    for (const WaveEnemyInfo& enemy : *user()->QuestStageParameter->GetWaveEnemyInfo(0)) {
        gold += enemy.DropGold;
        rewards += enemy.DropReward.Count();
    }
    for (const Ref<UnitCtrl>& enemy : battle.Battle().EnemyList) {
        gold -= enemy->Rupee;
        rewards -= enemy->RewardCount;
    }
    EXPECT_EQ(0, gold) << "of several alike each carries its own";
    EXPECT_EQ(0, rewards);

    EXPECT_TRUE(game.FramesUntil([&] { return battle.result != eBattleResult::INVALID_VALUE; }, 30000));
    EXPECT_EQ(eBattleResult::WIN, battle.result);
    EXPECT_GT(Stars(FIFTH_QUEST), 0);
    EXPECT_TRUE(user()->QuestMapParameterDictionary.ContainsKey(SIXTH_QUEST));
    EXPECT_EQ(5, temp->UnitDamageInfoList.Count());
    EXPECT_EQ(4, temp->EnemyDamageInfoList.Count()) << "those of the last wave";
}

TEST_F(QuestsOfServer, TakeOnlyALittleForABattleThatWasNotWon)
{
    int stamina = user()->UserInfo->UserStamina;
    EXPECT_EQ("", Start(FIFTH_QUEST));
    EXPECT_EQ("", Finish(FIFTH_QUEST, 5, 300));
    EXPECT_EQ(0, Stars(FIFTH_QUEST));
    EXPECT_EQ("", Start(FIFTH_QUEST));
    EXPECT_EQ("", Retire(FIFTH_QUEST));
    EXPECT_THAT(Finish(FIFTH_QUEST), HasSubstr("hasn't begun"));
    Load();
    EXPECT_EQ(stamina - 2, user()->UserInfo->UserStamina);

    EXPECT_EQ("", Start(FIFTH_QUEST));
    EXPECT_EQ("", Finish(FIFTH_QUEST, 1));
    EXPECT_EQ(2, Stars(FIFTH_QUEST));
}

TEST_F(QuestsOfServer, BeginOnceForEachTokenAndNotForEverybody)
{
    EXPECT_EQ("", Start(FIFTH_QUEST, "abc"));
    int seed = TempData::Instance()->BattleStageData->Seed, stamina = user()->UserInfo->UserStamina;
    EXPECT_EQ("", Start(FIFTH_QUEST, "abc"));
    EXPECT_EQ(seed, TempData::Instance()->BattleStageData->Seed);
    EXPECT_EQ(stamina, user()->UserInfo->UserStamina);

    EXPECT_THAT(Start(SIXTH_QUEST), HasSubstr("isn't open"));
    EXPECT_THAT(Start(99), HasSubstr("isn't open"));

    ApiManager::Instance()->AddQuestSkipPostParam({.questId = 11001001, .randomCount = 10, .currentTicketNum = 40});
    EXPECT_EQ("", Exec());
    for (int i = user()->UserInfo->UserStamina; i >= STAMINA; i--)
        ApiManager::Instance()->AddQuestStartPostParam({.questId = FIFTH_QUEST, .token = "", .disableSkin = false});
    EXPECT_EQ("", Exec());
    EXPECT_THAT(Start(FIFTH_QUEST), HasSubstr("stamina"));
}
