/*
 * Plays the server for the tower's requests and checks what their answers leave behind in the
 * shared TowerTempData, the user's data and the battle's stage. Every test begins with Enter,
 * whose tower/top answer sets the next floor, the wounds and the clan mates that later steps build
 * on. Battles, rehearsals and resets then go through apiMgr and Exchange in the order the game
 * would send them. The last test also hands results straight to TowerUtility, without a request.
 */
#include "TestExchange.h"
#include "core/SingletonTree.h"
#include "data/BattleStage.h"
#include "data/UnitRecords.h"
#include "modes/tower/TowerEntry.h"
#include "modes/tower/TowerRequests.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "modes/tower/extra/TowerExRequests.h"
#include "rules/PresentInfo.h"

// The bare name is enough, because TowerTask serves here only as a template argument for
// CreateSingletonTree.
class TowerTask;

struct TowerExchanges : Exchanges {
    // The last digits are the floor. With FIFTH as the next quest four floors count as cleared,
    // and TOP is floor 30.
    static constexpr int FIRST = 71001001, SECOND = 71001002, FIFTH = 71001005, TOP = 71001030;

    TowerExchanges() { user->TimeData.Set(DateTime(2018, 4, 3, 14, 0, 0).unixTime); }   // in the first season

    // One unit's or enemy's condition as the server tells it. max_hp goes out as 0, so the limits
    // that the tests see come from elsewhere: from the player's own unit data, or for enemies from
    // the master data.
    static json State(int unitId, int identifyNum, int hp, int energy)
    {
        json state = json::parse(R"({"max_hp": 0, "saved_hp": 0, "skill_limit_counter": [{"skill_id": 7, "counter": 2}],
                                     "level": 0, "rarity": 0, "promotion_level": 0, "enemy_color": 0, "skin_data": null})");
        state.update({{"unit_id", unitId}, {"identify_num", identifyNum}, {"hp", hp}, {"energy", energy}});
        return state;
    }
    // viewer_id and cleared_time belong inside cleared_data, while the floor and the extra quests
    // stand beside it. A mate without extra quests sends an empty list.
    static json Mate(int viewerId, int floor, int clearedTime, const json& exQuests = json::array())
    {
        json mate = json::parse(R"({"cleared_data": {"user_name": "Bo", "team_level": 30, "favorite_unit": null,
                                                     "emblem": {"emblem_id": 5, "ex_value": 0}}})");
        mate["cleared_data"].update({{"viewer_id", viewerId}, {"cleared_time", clearedTime}});
        mate.update({{"floor_num", floor}, {"cleared_ex_quest_list", exQuests}});
        return mate;
    }
    // Opens the tower with nextQuest as the floor to fight next; 0 means that all floors are
    // cleared. isFirst has to reach both the parameter and the expected request, or the two
    // wouldn't agree.
    void Enter(int nextQuest, const std::vector<json>& units, const std::vector<json>& enemies,
               const std::vector<json>& mates = {}, int isFirst = 1)
    {
        json answer = json::parse(R"({"remain_reset_count": 2, "cleared_ex_quest_ids": [71101003], "is_joined_clan": 1,
                                      "last_login_schedule_id": 1})");
        answer.update({{"next_quest_id", nextQuest},
                       {"user_unit", units},
                       {"versus_user_unit", enemies},
                       {"clan_member_info", mates}});
        apiMgr->AddTowerTopPostParam({isFirst, 1});
        Exchange<TowerTopReceiveParam>("tower/top",
                                       isFirst ? R"({"is_first": 1, "return_cleared_ex_quest": 1})"
                                               : R"({"is_first": 0, "return_cleared_ex_quest": 1})",
                                       answer.dump());
    }
    // Needs an earlier Enter, because the ids and numbers are read from tower.EnemyUnitList. A
    // json that is null becomes an array with the first push_back, so with an empty list this
    // would return null and not [].
    json Enemies() const   // of the floor, as the start of a battle tells them
    {
        json enemies;
        for (const Shared<TowerUnit>& known : tower.EnemyUnitList) {
            enemies.push_back(json::parse(UNIT));
            enemies.back()["id"] = known->UnitId;
            enemies.back()["identify_num"] = known->IdentifyNum;
        }
        return enemies;
    }
    // Ends a battle with a fixed report. Only the next quest differs: the same quest as before
    // means that the floor still stands, the following one that it was cleared, and 0 that there
    // is none above.
    void Finish(int nextQuest)
    {
        // The fields go by position: owner, unit, identify number, damage, hp, energy and skill
        // counters. The report names FIRST whatever floor a test pretends to be on, so
        // BeforeQuestId can't come from here; it follows tower.CurrentQuestId.
        apiMgr->AddTowerBattleFinishPostParam(
            {FIRST, {{5, 100101, 0, 900, 30, 10, {{7, 2}}}}, {{0, 72004009, 1, 80, 0, 0, {}}}, 12000, 60, 1});
        Exchange<TowerBattleFinishReceiveParam>(
            "tower/battle_finish", R"({"quest_id": 71001001, "remain_time": 12000, "fps": 60, "auto_clear": 1,
                "user_unit": [{"owner_viewer_id": 5, "unit_id": 100101, "identify_num": 0, "damage": 900, "hp": 30,
                               "energy": 10, "skill_limit_counter": [{"skill_id": 7, "counter": 2}]}],
                "versus_user_unit": [{"owner_viewer_id": 0, "unit_id": 72004009, "identify_num": 1, "damage": 80,
                                      "hp": 0, "energy": 0, "skill_limit_counter": []}]})",
            R"({"quest_id": )" + std::to_string(nextQuest) + R"(, "level_info": null, "user_info": {"user_stamina": 33,
                       "stamina_full_recovery_time": 1800000000}, "user_gold": {"gold_id_pay": 0, "gold_id_free": 4321},
                "flag_exchange_team_exp": false, "limited_shop_list": [], "add_present_count": 1,
                "reward_list": [{"id": 1102, "type": 7, "count": 1, "received": 1, "stock": 1},
                                {"id": 90003, "type": 2, "count": 3, "received": 3, "stock": 3}],
                "clan_point": null, "clan_member_info": [], "is_joined_clan": 0})");
    }
    // Returns a copy and looks the unit up anew each time, since UpdateUnitsDictionary replaces
    // the shared objects and a kept pointer could show an old state.
    TowerUnit Unit(int id) const { return *tower.MyUnitsDictionary[id]; }

    // Has to be declared before the reference below, as members are initialized in this order. It
    // also keeps the data alive for as long as the fixture uses it.
    Shared<TowerTempData> held = CreateSingletonTree<TowerTask>().Get<TowerTempData>();
    TowerTempData& tower = *held;
};

TEST_F(TowerExchanges, TellWhereThePlayerStandsAndHowEverybodyIs)
{
    int most = static_cast<int>(user->UnitParameterDictionary[100101]->UniqueData->TotalHp());
    // 100101 reports 500 more than it can hold, 100201 is down, and 999999 isn't the player's and
    // has to be skipped. The enemies come as number 3, then 1, and number 2 is missing, so it must
    // be unharmed.
    Enter(FIFTH, {State(100101, 0, most + 500, 400), State(100201, 0, 0, 0), State(999999, 0, 5, 0)},
          {State(0, 3, 33, 3), State(0, 1, 11, 1)},
          {Mate(8, 9, 100), Mate(7, 2, 100, json::parse(R"([{"quest_id": 71101003, "ex_cleared_time": 90}])")),
           Mate(9, 2, 200)});
    EXPECT_EQ(FIFTH, tower.CurrentQuestId);
    EXPECT_EQ(4, user->ClearedTowerFloorNum);
    EXPECT_EQ(most, Unit(100101).Hp) << "nobody has more than he has room for";
    EXPECT_EQ(400, Unit(100101).Energy);
    EXPECT_EQ(List<int>{100201}, tower.KnockedOutUnitIdList);
    EXPECT_EQ(Unit(100501).MaxHp, Unit(100501).Hp) << "who hasn't fought is well";
    // Two recoveries are left and 100201 has 0 of its life, so both conditions hold.
    EXPECT_TRUE(TowerUtility::CalcCanRecover(tower));
    EXPECT_EQ(11, tower.EnemyUnitList[0]->Hp);
    EXPECT_EQ(tower.EnemyUnitList[1]->MaxHp, tower.EnemyUnitList[1]->Hp);
    EXPECT_EQ(33, tower.EnemyUnitList[2]->Hp) << "by their number, not by their place";
    EXPECT_EQ(TowerDefine::OP_STORY_ID, tower.RegisteredOpeningId);
    EXPECT_TRUE(tower.IsNeedClanInfo);

    List<int> order;
    for (const TowerClanMemberInfo& mate : tower.ClanMemberInfoList)
        order.Add(mate.ClearedData.ViewerId);
    // 9 cleared at 200, the other two at 100. The answer lists 8 before 7, yet 7 is expected
    // first, so the order of equal times is checked as well.
    EXPECT_EQ((List<int>{9, 7, 8}), order) << "who came last is first";
    // 7 and 9 both stand on floor 2. The next call passes an extra quest instead, which only 7 has
    // cleared.
    EXPECT_EQ(2, TowerUtility::SearchArrivedMember(tower.ClanMemberInfoList, 2).Count());
    EXPECT_EQ(7, TowerUtility::SearchArrivedMember(tower.ClanMemberInfoList, 0, 71101003)[0].ClearedData.ViewerId);

    // Later answers leave the wounds to the game, and may do without the extra floors.
    user->UnitParameterDictionary[100201]->UniqueData->UnitLevel--;
    // Mate 7 comes without extra quests this time, but the one from the first answer has to
    // survive. The empty unit list must not heal 100201 either.
    Enter(FIFTH, {}, {}, {Mate(7, 3, 300)}, 0);
    EXPECT_EQ(0, Unit(100201).Hp) << "nobody gets up because he has become weaker";
    EXPECT_EQ(1, tower.ClanMemberInfoList[0].ClearedExQuestList.Count());

    // No next quest is left, so the count of cleared floors has to come from the season's highest
    // floor and not from the id.
    Enter(0, {}, {}, {}, 0);
    EXPECT_TRUE(tower.IsClearedTop);
    EXPECT_EQ(30, user->ClearedTowerFloorNum) << "the next season's floors don't stand yet";
}

TEST_F(TowerExchanges, BeginBattlesAgainstWhoeverIsLeft)
{
    // Only enemy number 2 is wounded, with 7 life and 70 energy. The other two of the floor start
    // unharmed.
    Enter(FIRST, {}, {State(0, 2, 7, 70)});
    apiMgr->AddTowerBattleStartPostParam({FIRST, "abc", 9, 100501});
    Exchange<TowerBattleStartReceiveParam>(
        "tower/battle_start",
        R"({"quest_id": 71001001, "token": "abc", "owner_viewer_id": 9, "support_unit_id": 100501})",
        R"({"user_unit": [)" + UNIT + R"(], "versus_user_unit": )" + Enemies().dump() +
            R"(, "user_info": {"user_stamina": 12, "stamina_full_recovery_time": 1522781900},
                "user_gold": {"gold_id_pay": 1, "gold_id_free": 2}, "battle_log_id": 44, "seed": 55})");
    const BattleStage& stage = *TempData::Instance()->BattleStageData;
    EXPECT_EQ(eBattleCategory::TOWER, stage.CurrentBattleCategory);
    EXPECT_EQ("Floor 1", stage.BattleName);
    EXPECT_EQ(55, stage.Seed);
    EXPECT_EQ(3, stage.CurrentBattleWaves[0].Count());
    // Index 1 is the enemy with number 2. Enemies() writes only ids and numbers over its template,
    // so the 7 comes from what tower/top told before the battle.
    EXPECT_EQ(7, stage.CurrentContinuousUnit[0][1]->Hp);
    // Paid and free gold count together: 1 + 2.
    EXPECT_EQ(3, user->TotalGold());
    EXPECT_EQ(12, user->UserInfo->UserStamina);
}

TEST_F(TowerExchanges, LeadOnWithWhatWasWon)
{
    Enter(FIRST, {}, {});
    user->PresentInfo->PresentCount = 0;
    // The answer carries the same rewards and the same present as a victory would. They must be
    // ignored, because the next quest is still the one that was fought.
    Finish(FIRST);
    EXPECT_EQ(0, user->ClearedTowerFloorNum);
    EXPECT_TRUE(tower.RewardInfoList.IsEmpty()) << "with the same floor again nothing was won";
    EXPECT_EQ(0, user->PresentInfo->PresentCount);

    // Jumps to the fifth floor without fighting the ones between. Finish reads this as the floor
    // just fought, and FIFTH + 1 in the answer then means that it was cleared.
    tower.CurrentQuestId = FIFTH;
    Finish(FIFTH + 1);
    EXPECT_EQ(FIFTH, tower.BeforeQuestId);
    EXPECT_EQ(FIFTH + 1, tower.CurrentQuestId);
    EXPECT_EQ(5, user->ClearedTowerFloorNum);
    EXPECT_TRUE(tower.IsPlayFloorMovingAnim);
    EXPECT_EQ(4321, user->TotalGold());
    EXPECT_EQ(1, user->PresentInfo->PresentCount);
    // Of the two rewards only 1102, with type 7, is furniture to be announced; 90003, with type 2,
    // is not.
    EXPECT_EQ(List<int>{1102}, tower.GotRoomItemReward);
    EXPECT_EQ(List<int>{7001002}, tower.UnlockedStoryIdList);
    EXPECT_FALSE(tower.IsPlayExUnlockAnim);

    tower.CurrentQuestId = TOP;
    // The highest floor is cleared, so there is no floor to move to. The victory before had left
    // IsPlayFloorMovingAnim true, which shows that a finish also takes the flag back.
    Finish(0);
    EXPECT_TRUE(tower.IsClearedTop);
    EXPECT_TRUE(tower.IsStartFirstTutorial);
    EXPECT_FALSE(tower.IsPlayFloorMovingAnim);
}

TEST_F(TowerExchanges, RehearseAndGiveUpWithoutMovingOn)
{
    // Three of the answers below consist of just this clan news, so they bring no next quest, no
    // stamina and no gold.
    const std::string clan = R"({"clan_member_info": [)" + Mate(7, 2, 100).dump() + R"(], "is_joined_clan": 1})";
    Enter(FIRST, {}, {State(0, 2, 7, 70)});
    // Kept from before the rehearsal, to show at the end that neither it nor giving up has cost or
    // returned any.
    int stamina = user->UserInfo->UserStamina;
    apiMgr->AddTowerRehearsalStartPostParam({{FIRST, "abc", 0, 0}});
    Exchange<TowerRehearsalStartReceiveParam>(
        "tower/rehearsal_start",
        R"({"quest_id": 71001001, "token": "abc", "owner_viewer_id": 0, "support_unit_id": 0})",
        R"({"user_unit": [)" + UNIT + R"(], "versus_user_unit": )" + Enemies().dump() +
            R"(, "battle_log_id": 44, "seed": 55})");
    const BattleStage& stage = *TempData::Instance()->BattleStageData;
    // This category is what later makes TowerBattle choose the rehearsal's processor.
    EXPECT_EQ(eBattleCategory::TOWER_REHEARSAL, stage.CurrentBattleCategory);
    EXPECT_EQ(7, stage.CurrentContinuousUnit[0][1]->Hp) << "the floor as it is now";

    // Empty unit lists are a valid report. The rehearsal still has to set BeforeQuestId and take
    // over the clan mates.
    apiMgr->AddTowerRehearsalFinishPostParam({{FIRST, {}, {}, 12000, 60, 0}});
    Exchange<TowerRehearsalFinishReceiveParam>("tower/rehearsal_finish",
                                               R"({"quest_id": 71001001, "remain_time": 12000, "fps": 60,
                                                   "auto_clear": 0, "user_unit": [], "versus_user_unit": []})",
                                               clan);
    EXPECT_EQ(FIRST, tower.BeforeQuestId);
    EXPECT_EQ(7, tower.ClanMemberInfoList[0].ClearedData.ViewerId);

    apiMgr->AddTowerBattleRetirePostParam({FIRST});
    Exchange<TowerBattleRetireReceiveParam>("tower/battle_retire", R"({"quest_id": 71001001})", clan);
    // Neither the rehearsal nor the retreat may change the floor or its enemies: number 2 still
    // has the 7 life from Enter.
    EXPECT_EQ(FIRST, tower.CurrentQuestId);
    EXPECT_EQ(7, tower.EnemyUnitList[1]->Hp);
    EXPECT_EQ(stamina, user->UserInfo->UserStamina);

    apiMgr->AddTowerRehearsalRetirePostParam({{FIRST}});
    Exchange<TowerRehearsalRetireReceiveParam>("tower/rehearsal_retire", R"({"quest_id": 71001001})", clan);
    // The answer is an empty object, so this request has to manage without clan news.
    apiMgr->AddTowerExBattleRetirePostParam({{FIRST}});
    Exchange<TowerExBattleRetireReceiveParam>("tower/ex_battle_retire", R"({"quest_id": 71001001})", "{}");
}

TEST_F(TowerExchanges, HealThePlayersUnitsButNotTheEnemies)
{
    // 100101 comes with 0 life and so lands in both the used and the knocked out list, which the
    // reset has to empty.
    Enter(FIRST, {State(100101, 0, 0, 0)}, {State(0, 1, 5, 0)});
    apiMgr->AddTowerResetPostParam({});
    Exchange<TowerResetReceiveParam>("tower/reset", "{}", R"({"remain_reset_count": 1})");
    EXPECT_EQ(Unit(100101).MaxHp, Unit(100101).Hp);
    EXPECT_TRUE(tower.UsedUnitIdList.IsEmpty());
    EXPECT_TRUE(tower.KnockedOutUnitIdList.IsEmpty());
    // Enter had said 2. The new number is the one from the answer.
    EXPECT_EQ(1, tower.RemainResetCount);
    EXPECT_EQ(5, tower.EnemyUnitList[0]->Hp);
}

TEST_F(TowerExchanges, KeepWhatIsKnownWhenSomebodyIsReportedWhomNobodyKnows)
{
    Enter(FIRST, {}, {});
    int self = user->UserInfo->ViewerId;
    // Four reports: a borrowed unit of viewer 9 that nobody lends here, an id of the player's that
    // he doesn't have, and 100101 twice. The first two are passed over, and of the last two the
    // later one stands.
    TowerUtility::UpdateMyUnitList(tower, {{9, 100501, 0, 0, 1, 1, {}},
                                           {self, 999999, 0, 0, 1, 1, {}},
                                           {self, 100101, 0, 0, 77, 5, {{7, 1}}},
                                           {self, 100101, 0, 0, 66, 5, {{7, 2}, {8, 1}}}});
    EXPECT_EQ(66, Unit(100101).Hp);
    // An assertion that stops the test, since the next line reads the first entry. Skill 7 goes
    // from 1 to 2 in place and skill 8 is added, which makes two counters and not three.
    ASSERT_EQ(2, Unit(100101).SkillLimitCounter.Count());
    EXPECT_EQ(2, Unit(100101).SkillLimitCounter[0].counter);
    // Two reports still give one entry, because MarkUsed adds an id only once.
    EXPECT_EQ(List<int>{100101}, tower.UsedUnitIdList);
}
