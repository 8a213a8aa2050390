/*
 * Puts battles into a clan's chat and finds them there again. CatchUp makes one up from the units
 * of two players and posts it as JSON, Check decides whether a text may be shown by a player, and
 * Report reads the posted texts back to answer with the damage of one battle. The chat message is
 * the only record: once it is gone, Report can only refuse.
 */
#include "server/ClanHelpBattles.h"

#include "data/UnitData.h"
#include "engine/base/Json.h"
#include "outgame/clan/battlelog/ClanChatBattleLog.h"
#include "server/ClanChatBook.h"
#include "server/Clans.h"
#include "server/People.h"

struct PostedBattle {
    void Fields(FieldList& list);
    List<Shared<UnitData>> unitList;
};
FIELDS(PostedBattle, unitList)

// In the arena, as they are most likely to have fought there: the stronger party wins.
static ClanChatArenaBattleLog BattleOf(Visit& visit, int viewerId, int opponentId)
{
    constexpr int PARTY = 5;
    ClanChatArenaBattleLog log;
    // Index 0 is the one who shows the battle, index 1 his opponent, like side in the loop.
    int powers[2] = {};
    for (int side : {0, 1}) {
        int owner = side ? opponentId : viewerId;
        List<ClanChatUnitData>& party = side ? log.enemy_data : log.unit_data;
        for (const Shared<UnitData>& unit : visit.players.FindByViewerId(owner)->Read<PostedBattle>().unitList) {
            // The first five units in stored order fight; nobody picks the strongest.
            if (party.Count() == PARTY)
                break;
            party.Add({owner, unit->Id, unit->UnitRarity, unit->UnitLevel, unit->PromotionLevel, 0, {}});
            // The damage is 3 to 7 times the power, fixed by the id: for 100201, 1002 % 5 is 2, so
            // 5 times. The same units give the same report.
            log.damage_report.Add({owner, unit->Id, unit->UnitRarity, unit->PromotionLevel,
                                   unit->Power * (3 + unit->Id / 100 % 5)});
            powers[side] += unit->Power;
        }
    }
    log.battle_type = static_cast<int>(eClanChatBattleType::ARENA);
    // A tie goes to the one who shows the battle.
    log.win_or_lose = powers[0] >= powers[1];
    // The number follows from the opponent alone, counting from 1 for the first id.
    log.battle_log_id = opponentId - People::FIRST_VIEWER_ID + 1;
    // The whole party of the loser is marked dead, and nobody of the winner's.
    for (ClanChatUnitData& unit : log.win_or_lose ? log.enemy_data : log.unit_data)
        unit.is_dead = 1;
    return log;
}

void ShownBattles::CatchUp(Visit& visit, int clanId, const List<int>& people)
{
    constexpr int64_t BETWEEN = 26 * 3600;
    constexpr int WHO_KNOW_EACH_OTHER = 3;
    ClanChatBook chat(visit, clanId);
    // Also guards the modulo below against an empty list. After a battle at noon, the next can't
    // come before 14:00 the day after.
    if (people.Count() < WHO_KNOW_EACH_OTHER || chat.LatestBattle() + BETWEEN > visit.time || chat.IsSomebodyWaiting())
        return;
    // The latest message id serves as the turn, so the choice moves on with the chat: id 17 among
    // 5 people picks index 2.
    int turn = chat.LatestId(), viewerId = people[turn % people.Count()];
    // The remainder is 0 to 21, and stepping past himself can make it 22. BattleOf reads both
    // players without asking, so these ids must belong to somebody.
    int opponent = People::FIRST_VIEWER_ID + (viewerId + turn) % 22;
    if (opponent == viewerId)
        opponent++;
    chat.Post(viewerId, eClanChatMessageType::BATTLE_LOG, ToJson(BattleOf(visit, viewerId, opponent)));
}

// It must be one that all can read, and of his own.
void ShownBattles::Check(const std::string& text, int viewerId)
{
    constexpr size_t LONGEST = 20'000;
    // The length is tested first, so an overlong text isn't parsed at all.
    auto log = text.size() <= LONGEST ? ClanUtility::ReadBattleLog(text) : nullptr;
    bool isOwn = false;
    if (auto one = log.As<ClanChatOneBattleLog>())
        for (const ClanChatUnitData& unit : one->unit_data)
            isOwn |= unit.viewer_id == viewerId;
    // One unit of his in one of the three fights is enough.
    if (auto three = log.As<ClanChatThreeBattlesLog>())
        for (int fight = 0; fight < 3; fight++)   // somebody borrowed may have fought one alone
            for (const ClanChatUnitData& unit : ClanUtility::PartyOf(three->unit_data_list, fight))
                isOwn |= unit.viewer_id == viewerId;
    if (!isOwn)
        throw Refusal("This battle can't be shown.");
}

static List<ClanChatDamageReport> ReportIn(const ClanChatBattleLogBase& log, int battleLogId)
{
    if (auto one = dynamic_cast<const ClanChatOneBattleLog*>(&log))
        return one->battle_log_id == battleLogId ? one->damage_report : List<ClanChatDamageReport>();
    auto three = dynamic_cast<const ClanChatThreeBattlesLog*>(&log);
    // The position of the id among the three battles also tells which report belongs to it;
    // without reports it counts as not found.
    int fight = three && three->damage_report_list ? three->battle_log_id_list.IndexOf(battleLogId) : -1;
    if (fight < 0)
        return {};
    const ClanChatDamageReportList& reports = *three->damage_report_list;
    return fight == 0 ? reports.damage_report_1 : fight == 1 ? reports.damage_report_2 : reports.damage_report_3;
}

ClanDamageReportReceiveParam ShownBattles::Report(Visit& visit, const ClanDamageReportPostParam& request)
{
    // Only the chat of the asking member's own clan is searched.
    ClanChatBook chat(visit, Clans(visit).Require(eClanRole::MEMBER));
    for (const ChatMessageInfo& message : chat.Battles(request.targetViewerId)) {
        auto log = ClanUtility::ReadBattleLog(message.Message);
        // A text that can't be read, or a battle of another type, doesn't end the search.
        if (!log || log->battle_type != request.battleType)
            continue;
        ClanDamageReportReceiveParam answer;
        for (const ClanChatDamageReport& unit : ReportIn(*log, request.battleLogId)) {
            HistoryReport row;
            row.ViewerId = unit.viewer_id;
            row.UnitId = unit.unit_id;
            row.UnitRarity = unit.unit_rarity;
            row.Damage = unit.damage;
            answer.DamageReport.Add(row);
        }
        // No rows means that the id isn't in this message, so the next one gets its turn.
        if (!answer.DamageReport.IsEmpty())
            return answer;
    }
    throw Refusal("This battle isn't known any more.");
}
