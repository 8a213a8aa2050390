/*
 * Fills the dialog that ends a fight against the raid's boss, from the numbers the battle has left
 * in SekaiTempData. OpenSekaiResult opens it, lets Initialize fill it and then shows it.
 * ShareOfLife, which gives the percentage for it, is defined here too.
 */
#include "modes/sekai/battle/DialogSekaiResult.h"

#include "battle/BattleManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eBattleCategory.h"
#include "data/master/MasterDataManager.h"
#include "data/master/sekai/MasterSekaiBossMode.h"
#include "data/master/sekai/MasterSekaiEnemyParameter.h"
#include "data/master/sekai/MasterSekaiTopData.h"
#include "engine/base/Format.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/sekai/SekaiUtility.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

std::string SekaiUtility::ShareOfLife(int64_t damage, int64_t fullLife)
{
    // Reckoned in double: 1234 of 50000000 gives 0.002468. A life below 1 counts as 1, so nothing
    // is divided by zero.
    return Format("{0:F6}", 100 * static_cast<double>(damage) / static_cast<double>(std::max<int64_t>(1, fullLife)));
}

void Dialogs::OpenSekaiResult(BattleManager& battle, eBattleResult /*result*/)
{
    auto& dialog = dynamic_cast<DialogSekaiResult&>(*DialogManager::Instance()->Open(eDialogId::SEKAI_RESULT));
    dialog.Initialize(battle);
    dialog.Show();
}

void DialogSekaiResult::Init()
{
    // The base class goes first, so the handler assigned after it is the one that stays.
    DialogFightResult::Init();
    reportButton->onClick = {
        [] { Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, eBattleCategory::INVALID_VALUE, false); }};
}

void DialogSekaiResult::Initialize(BattleManager& battle)
{
    const SekaiTempData& raid = *SekaiTempData::Instance();
    SetEnd(battle);
    // This one includes the damage to other enemies; the gauge and the share below go by
    // BossDamage alone.
    countDamage = raid.TotalDamage;
    int64_t fullLife = SekaiUtility::BossHpMax(raid.GlobalRaidId);
    // CurrentBossHp is taken as the life before the fight. With 0 left and 450000 in hits the
    // difference is -450000, so the gauge gets 0.
    updateHpGauge(std::max<int64_t>(0, raid.CurrentBossHp - raid.BossDamage), fullLife);
    if (SekaiUtility::IsBossDead())   // before this fight
        hpLabel->SetText(eTextId::PROGRESS_PARAM, ConstText::Name(eTextId::HYPHEN), ToStringCurrency(fullLife));
    damageParcentLabel->SetText(eTextId::PERCENT, SekaiUtility::ShareOfLife(raid.BossDamage, fullLife));

    // If the mode or its enemy isn't in the master data, the label has the level text without a
    // name.
    auto mode = masterDataMgr->masterSekaiBossMode->Get(raid.CurrentSekaiTopData->sekai_boss_mode_id);
    auto enemy = mode ? masterDataMgr->masterSekaiEnemyParameter->Get(mode->sekai_enemy_id) : nullptr;
    nameLabel->SetText((enemy ? enemy->name : "") +
                       ConstText::Format(eTextId::LEVEL, ConstText::Name(eTextId::SEKAI_BOSS_LEVEL_TEXT)));
}

void DialogSekaiResult::OnClickNextButton() { BattleReport::LeaveBattle(); }
