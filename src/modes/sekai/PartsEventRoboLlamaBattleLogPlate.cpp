/*
 * Fills one row of the raid's battle log and fetches the report of that battle when its button is
 * pressed. Initialize writes the texts and binds the ids; AskForReport sends them, and ShowReport
 * sorts the answer into the two damage lists of TempData before it opens the ranking dialog. The
 * last two are static, so the answer can be handled without the row that asked for it.
 */
#include "modes/sekai/PartsEventRoboLlamaBattleLogPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/eBattleCategory.h"
#include "data/master/MasterDataManager.h"
#include "data/master/sekai/MasterSekaiEnemyParameter.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/sekai/SekaiRequests.h"
#include "network/ApiManager.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/TempData.h"
#include "player/UserUtil.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEventRoboLlamaBattleLogPlate, mainLabel, damageaLabel, timeLabel, reportButton)

void PartsEventRoboLlamaBattleLogPlate::Initialize(const DamageHistory& battle, int sekaiId)
{
    auto boss = MasterDataManager::Instance()->masterSekaiEnemyParameter->Get(battle.EnemyId);
    // An enemy missing from the master data leaves the name empty; the row is still shown.
    mainLabel->SetText(Format(ConstText::Name(eTextId::CLAN_BATTLE_USER_NAME), battle.Name) + "\n" +
                       Format(ConstText::Name(eTextId::CLAN_BATTLE_TO), boss ? boss->name : ""));
    std::string damage = ToStringCurrency(battle.Damage);
    if (battle.Kill == 1)
        damage += Format(ConstText::Name(eTextId::GRAY_ONLY), ConstText::Name(eTextId::CLAN_BATTLE_KILL));
    damageaLabel->SetText(eTextId::SKILL_TEXT_DAMAGE, ColorUtil::EnchantCode(eColorGradation::RoboLlamaDamageLog, damage));
    timeLabel->SetText(UserUtil::CalcTimeExpression(DateTime{battle.CreateTime}));
    // The ids are copied into the callback, because battle is a reference that may no longer be
    // valid when the button is pressed.
    reportButton->onClick = {
        Bind(this, [=, id = battle.HistoryId, viewerId = battle.ViewerId] { AskForReport(sekaiId, id, viewerId); })};
}

void PartsEventRoboLlamaBattleLogPlate::AskForReport(int sekaiId, int historyId, int viewerId)
{
    ApiManager::Instance()->AddSekaiHistoryReportPostParam(
        {.sekaiId = sekaiId, .historyId = historyId, .historyViewerId = viewerId}, &ShowReport);
    ApiManager::Instance()->Exec();
}

void PartsEventRoboLlamaBattleLogPlate::ShowReport(const SekaiHistoryReportReceiveParam& answer)
{
    auto temp = TempData::Instance();
    // The lists in TempData outlive this report and Add appends to them, so earlier damages have
    // to go before the loop. Otherwise two reports would run together.
    BattleReport::ForgetDamages();
    // A ViewerId of 0 marks a unit of the enemy; a unit with viewer 5, for example, goes to the
    // players' list.
    for (const HistoryReport& unit : answer.HistoryReport)
        (unit.ViewerId == 0 ? temp->EnemyDamageInfoList : temp->UnitDamageInfoList).Add(unit.ToUnitDamageInfo());
    Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, eBattleCategory::GLOBAL_RAID, false);
}
