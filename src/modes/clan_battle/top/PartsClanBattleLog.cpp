/*
 * Fills the attack log with the clan's attacks and opens the damage report of one of them on
 * request. Initialize passes the attacks from the shared top info to ShowAttacks, and
 * callbackContentSetData has a plate filled for each row the list wants. A plate's button asks the
 * server by history id, and ShowReport puts the answer into TempData before it opens the ranking
 * dialog.
 */
#include "modes/clan_battle/top/PartsClanBattleLog.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eBattleCategory.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/clan_battle/ClanBattleLogRequests.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "network/ApiManager.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "rules/UnitDamageInfo.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanBattleLogPlate, nameLabel, mainLabel, damageaLabel, timeLabel, reportButton)

void PartsClanBattleLog::Initialize()
{
    ShowAttacks(eResourceId::PARTS_CLAN_BATTLE_LOG_PLATE, ClanBattleTempData::Instance()->ClanBattleTopInfo.DamageHistory);
}

void PartsClanBattleLog::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsClanBattleLogPlate>(
        contents, dataIndex, damageHistoryList.Count(),
        [this](auto& plate, int index) { plate.Initialize(damageHistoryList[index]); });
}

void PartsClanBattleLogPlate::Initialize(const DamageHistory& attack)
{
    auto boss = MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(attack.EnemyId);
    nameLabel->SetText(Format(ConstText::Name(eTextId::CLAN_BATTLE_USER_NAME), attack.Name));
    // An enemy id that is not in the master data leaves the name empty.
    mainLabel->SetText(Format(ConstText::Name(eTextId::CLAN_BATTLE_TO), boss ? boss->name : ""));
    std::string lastBlow =
        attack.Kill == 1 ? ConstText::Format(eTextId::GRAY_ONLY, ConstText::Name(eTextId::CLAN_BATTLE_KILL)) : "";
    damageaLabel->SetText(eTextId::CLAN_BATTLE_DAMAGE,
                          ConstText::Format(eTextId::CAMPAIGN_GRA_ORANGE, ToStringCurrency(attack.Damage)), lastBlow);
    timeLabel->SetText(UserUtil::CalcTimeExpression(DateTime{attack.CreateTime}));
    // Replaces the handlers, so a plate that is filled again reports on its new attack alone. The
    // id is copied because the press comes long after this call, when the reference may no longer
    // hold.
    reportButton->onClick = {Bind(this, [id = attack.HistoryId] { onClickReportButton(id); })};
}

static void ShowReport(const ClanBattleHistoryReportReceiveParam& answer)
{
    auto temp = TempData::Instance();
    // Comes before the loop, which only adds to the two lists in TempData.
    BattleReport::ForgetDamages();
    // A viewer id of 0 marks an enemy's entry; the others go to the list of the players' units.
    for (const HistoryReport& unit : answer.HistoryReport)
        (unit.ViewerId == 0 ? temp->EnemyDamageInfoList : temp->UnitDamageInfoList).Add(unit.ToUnitDamageInfo());
    Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, eBattleCategory::CLAN_BATTLE, false);
}

void PartsClanBattleLogPlate::onClickReportButton(int historyId)
{
    auto api = ApiManager::Instance();
    // The request is added first and Exec then runs it; ShowReport gets the answer.
    api->AddClanBattleHistoryReportPostParam({UserData::Instance()->UserClan->ClanId, historyId}, &ShowReport);
    api->Exec(nullptr, &ClanBattleUtil::OnErrorClanBattleApiRequest);
}
