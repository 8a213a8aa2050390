#include "server/ClanHelpBattles.h"

#include "outgame/clan/battlelog/ClanChatBattleLog.h"
#include "server/ClanChatBook.h"
#include "server/Clans.h"

// It must be one that all can read, and of his own.
void ShownBattles::Check(const std::string& text, int viewerId)
{
    constexpr size_t LONGEST = 20'000;
    auto log = text.size() <= LONGEST ? ClanUtility::ReadBattleLog(text) : nullptr;
    bool isOwn = false;
    if (auto one = log.As<ClanChatOneBattleLog>())
        for (const ClanChatUnitData& unit : one->unit_data)
            isOwn |= unit.viewer_id == viewerId;
    if (auto three = log.As<ClanChatThreeBattlesLog>())
        for (const ClanChatUnitData& unit : ClanUtility::PartyOf(three->unit_data_list, 0))
            isOwn |= unit.viewer_id == viewerId;
    if (!isOwn)
        throw Refusal("This battle can't be shown.");
}

static List<ClanChatDamageReport> ReportIn(const ClanChatBattleLogBase& log, int battleLogId)
{
    if (auto one = dynamic_cast<const ClanChatOneBattleLog*>(&log))
        return one->battle_log_id == battleLogId ? one->damage_report : List<ClanChatDamageReport>();
    auto three = dynamic_cast<const ClanChatThreeBattlesLog*>(&log);
    int fight = three && three->damage_report_list ? three->battle_log_id_list.IndexOf(battleLogId) : -1;
    if (fight < 0)
        return {};
    const ClanChatDamageReportList& reports = *three->damage_report_list;
    return fight == 0 ? reports.damage_report_1 : fight == 1 ? reports.damage_report_2 : reports.damage_report_3;
}

ClanDamageReportReceiveParam ShownBattles::Report(Visit& visit, const ClanDamageReportPostParam& request)
{
    ClanChatBook chat(visit, Clans(visit).Require(eClanRole::MEMBER));
    for (const ChatMessageInfo& message : chat.Battles(request.targetViewerId)) {
        auto log = ClanUtility::ReadBattleLog(message.Message);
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
        if (!answer.DamageReport.IsEmpty())
            return answer;
    }
    throw Refusal("This battle isn't known any more.");
}
