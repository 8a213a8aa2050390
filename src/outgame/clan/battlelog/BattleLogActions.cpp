/*
 * Carries out what a player can do with a battle log posted in the clan chat: look at its damage
 * report, or take its party over as his own. For the report it finds the log's id and the lender
 * of a borrowed unit, asks the server, and sorts the units of the answer into party and enemies by
 * their owners' ids. Copying needs no report; it matches the posted units with those the player
 * owns.
 */
#include "outgame/clan/battlelog/BattleLogActions.h"

#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/eBattleCategory.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerEnemyParameter.h"
#include "modes/battle/ReportDialogs.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/battlelog/ClanChatBattleLog.h"
#include "outgame/clan/chat/ClanChatData.h"
#include "outgame/clan/chat/ClanChatRequests.h"
#include "outgame/party/MyPartyUtility.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"
#include "ui/screen/ViewManager.h"

// Whose unit the poster has borrowed; 0: nobody's
static int LenderIn(const List<ClanChatUnitData>& party, int posterId)
{
    // The first unit with another owner decides: poster 7 with owners 7, 7 and 9 gives 9.
    for (const ClanChatUnitData& unit : party)
        if (unit.viewer_id != posterId)
            return unit.viewer_id;
    return 0;
}

static bool IsOfTower(eClanChatBattleType type)
{
    return type == eClanChatBattleType::TOWER || type == eClanChatBattleType::TOWER_EX;
}

static void Show(const List<HistoryReport>& report, int posterId, int lenderId, eClanChatBattleType type)
{
    List<Shared<UnitDamageInfo>> party, enemies;
    List<int> colors;
    for (const HistoryReport& unit : report) {
        // The test for 0 matters: without a borrowed unit lenderId is 0, and a unit with the owner
        // id 0 would otherwise be taken into the party.
        bool isOfParty = unit.ViewerId == posterId || (lenderId != 0 && unit.ViewerId == lenderId);
        (isOfParty ? party : enemies).Add(unit.ToUnitDamageInfo());
        if (isOfParty || !IsOfTower(type))
            continue;
        auto enemy = MasterDataManager::Instance()->masterTowerEnemyParameter->Get(unit.UnitId);
        // Adds one color for each enemy, in the same order as the enemies, with 0 where the master
        // data have no entry, so the two lists stay aligned. Outside the tower types the list
        // stays empty.
        colors.Add(enemy ? enemy->enemy_color : 0);
    }
    Dialogs::OpenDamageRanking(party, enemies, colors, type, MyPartyUtility::GetBattleCategoryFromClanChatType(type),
                               true, true);
}

void BattleLogActions::ShowReport(const ClanChatData& row, int fight)
{
    auto type = static_cast<eClanChatBattleType>(row.clanChatBattleLog->battle_type);
    int logId = 0, lenderId = 0;
    if (auto one = row.clanChatBattleLog.As<ClanChatOneBattleLog>()) {
        logId = one->battle_log_id;
        lenderId = LenderIn(one->unit_data, row.ViewerId);
    } else if (auto three = row.clanChatBattleLog.As<ClanChatThreeBattlesLog>()) {
        // A fight beyond the end of the list gives the id 0: with 3 ids, fight 2 takes the last
        // and fight 3 gets 0.
        logId = fight < three->battle_log_id_list.Count() ? three->battle_log_id_list[fight] : 0;
        lenderId = LenderIn(ClanUtility::PartyOf(three->unit_data_list, fight), row.ViewerId);
    }
    auto api = ApiManager::Instance();
    int posterId = row.ViewerId;
    // The callback takes its values by copy, because it runs after this method has returned and
    // the row may no longer be there.
    api->AddClanDamageReportPostParam({.targetViewerId = posterId,
                                       .clanId = UserData::Instance()->UserClan->ClanId,
                                       .battleType = static_cast<int>(type),
                                       .battleLogId = logId},
                                      Bind(api, [=](const ClanDamageReportReceiveParam& answer) {
                                          Show(answer.DamageReport, posterId, lenderId, type);
                                      }));
    api->Exec(nullptr, &ClanUtility::OnErrorClanApiRequest);
}

void BattleLogActions::CopyParty(const ClanChatData& row)
{
    auto log = row.clanChatBattleLog.As<ClanChatOneBattleLog>();
    auto user = UserData::Instance();
    List<int> unitIds;
    int power = 0;
    for (const ClanChatUnitData& posted : log->unit_data)
        if (const Shared<UnitParameter>* own = user->UnitParameterDictionary.TryGet(posted.id)) {
            // The power is summed from the player's own units, not from the poster's. Units he
            // lacks are left out: of 5 posted with 3 owned, a party of 3 is saved. A borrowed unit
            // is matched by its id like the others.
            unitIds.Add(posted.id);
            power += (*own)->UniqueData->Power;
        }
    // With none of the units in his possession nothing is saved, so no empty party replaces one of
    // his.
    if (unitIds.IsEmpty())
        return ViewManager::Instance()->OpenNoticeWindow(eTextId::MY_PARTY_NOT_POSSESSION_NOTIFICATION);
    auto type = static_cast<eClanChatBattleType>(log->battle_type);
    MyPartyUtility::SaveMyPartyCommon(unitIds, MyPartyUtility::GetBattleCategoryFromClanChatType(type), power, nullptr,
                                      true);
}
