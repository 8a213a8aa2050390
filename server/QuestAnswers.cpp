// Quests that the player has mastered are over at once.
#include "core/time/TimeUtil.h"
#include "core/util/Random.h"
#include "data/CurrencyRecords.h"
#include "data/QuestDefine.h"
#include "modes/quest/SkipRequests.h"
#include "player/InitSettingParameter.h"
#include "rules/eCampaignCategory.h"
#include "server/Api.h"
#include "server/MasterBook.h"
#include "server/Rewards.h"

namespace {

struct Adventurer {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    ::UserGold userGold;
};

struct Surroundings {
    void Fields(FieldList& list);

    List<UserQuestInfo> questList;
    List<int> campaignList;   // that run for him
    InitSettingParameter iniSetting;
};

struct QuestBook : MasterBook {
    int Of(const char* column, int questId)
    {
        return NumberOf(std::string("SELECT ") + column + " FROM quest_data WHERE quest_id = ", questId);
    }

    // Some campaigns make it cheaper.
    int StaminaFor(int questId, const List<int>& campaigns, int64_t now)
    {
        int stamina = Of("stamina", questId);
        Query rows = master.Query("SELECT id, start_time, end_time FROM campaign_schedule WHERE campaign_category = " +
                                  std::to_string(static_cast<int>(eCampaignCategory::HALF_STAMINA_NORMAL)));
        while (rows.Step())
            if (campaigns.Contains(rows.GetInt(0)) && TimeUtil::ToUnixTime(rows.GetText(1)) <= now &&
                now <= TimeUtil::ToUnixTime(rows.GetText(2)))
                return stamina / 2;
        return stamina;
    }

    // The enemies of all waves drop their gold, and with some luck what they carry.
    QuestResult Fight(int questId)
    {
        QuestResult result;
        result.AcquiredTeamExp = Of("team_exp", questId);
        for (const char* wave : {"wave_group_id_1", "wave_group_id_2", "wave_group_id_3"}) {
            Query drops = master.Query("SELECT drop_gold_1 + drop_gold_2 + drop_gold_3 + drop_gold_4 + drop_gold_5,"
                                       " drop_reward_id_1 FROM wave_group_data WHERE wave_group_id = " +
                                       std::to_string(Of(wave, questId)));
            if (!drops.Step())
                continue;
            result.AcquiredGold += drops.GetInt(0);
            AddDrops(result.RewardList, drops.GetInt(1));
        }
        return result;
    }

private:
    void AddDrops(List<InventoryInfo>& rewards, int dropId)
    {
        for (char place : {'1', '2', '3', '4', '5'}) {
            std::string columns = "reward_type_N, reward_id_N, reward_num_N, odds_N";
            std::replace(columns.begin(), columns.end(), 'N', place);
            Query drop = master.Query("SELECT " + columns +
                                      " FROM enemy_reward_data WHERE drop_reward_id = " + std::to_string(dropId));
            if (drop.Step() && drop.GetInt(1) != 0 && Random::Global().Int(0, 100) < drop.GetInt(3))
                rewards.Add(RewardIn(drop));
        }
    }
};

}

FIELDS(Adventurer, userInfo, userGold)
FIELDS(Surroundings, questList, campaignList, iniSetting)

// Stamina grows by a point every few minutes until it is full; more than that stays as it is.
static void SpendStamina(UserInfo& user, int cost, int most, int secondsForAPoint, int64_t now)
{
    int64_t left = std::max<int64_t>(0, user.StaminaFullRecoveryTime - now);
    int missing = static_cast<int>((left + secondsForAPoint - 1) / secondsForAPoint);
    user.UserStamina = missing > 0 ? most - missing : std::max(user.UserStamina, most);
    if (user.UserStamina < cost)
        throw Refusal(1, "You don't have enough stamina.");
    user.UserStamina -= cost;
    int64_t begun = missing * int64_t(secondsForAPoint) - left;   // of the next point
    user.StaminaFullRecoveryTime =
        user.UserStamina < most ? now + (most - user.UserStamina) * int64_t(secondsForAPoint) - begun : 0;
}

static QuestSkipReceiveParam QuestSkip(Visit& visit, const QuestSkipPostParam& request)
{
    QuestBook book;
    auto around = visit.player.Read<Surroundings>();
    bool isMastered = false;
    for (const UserQuestInfo& quest : around.questList)
        isMastered |= quest.QuestId == request.questId && quest.ClearFlg == QuestDefine::CLEAR_STAR_MAX;
    if (request.randomCount < 1 || !isMastered)
        throw Refusal(1, "You have to master this quest first.");
    InventoryInfo tickets{
        .Id = QuestDefine::SKIP_TICKET_ID, .Type = eInventoryType::Item, .Count = request.randomCount};
    if (!Rewards::Take(visit.player, tickets))
        throw Refusal(1, "You don't have enough tickets.");

    QuestSkipReceiveParam answer;
    int exp = 0;
    for (int i = 0; i < request.randomCount; i++) {
        QuestResult result = book.Fight(request.questId);
        exp += result.AcquiredTeamExp;
        result.RewardList.Add({.Type = eInventoryType::Gold, .Count = result.AcquiredGold});
        for (const InventoryInfo& reward : result.RewardList)
            if (!Rewards::Give(visit.player, reward))
                throw Refusal(1, "You can't carry that much.");
        result.RewardList.RemoveAt(result.RewardList.Count() - 1);
        answer.QuestResultList.Add(result);
    }

    auto player = visit.player.Read<Adventurer>();
    UserInfo& user = player.userInfo;
    SpendStamina(user, book.StaminaFor(request.questId, around.campaignList, visit.time) * request.randomCount,
                 book.MaxStamina(user.TeamLevel), around.iniSetting.QuestSetting->RecoveryTime, visit.time);
    answer.LevelInfo = MakeShared<LevelInfo>();
    answer.LevelInfo->Team = MakeShared<GaugeInfo>();
    answer.LevelInfo->Team->StartLevel = user.TeamLevel;
    book.AddExperience(user, exp);
    answer.LevelInfo->Team->Total = user.TeamExp;
    visit.player.Write(player);

    tickets.Stock = Rewards::StockOf(visit.player, tickets);
    answer.ItemList.Add(tickets);
    answer.UserGold = MakeShared<UserGold>(player.userGold);
    answer.UserInfo = MakeShared<UserStaminaInfo>();
    answer.UserInfo->UserStamina = user.UserStamina;
    answer.UserInfo->StaminaFullRecoveryTime = user.StaminaFullRecoveryTime;
    return answer;
}

void AddQuestAnswers(Api& api) { api.Add("quest/quest_skip", QuestSkip); }
