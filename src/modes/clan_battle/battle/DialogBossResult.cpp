/*
 * Shows the result of a clan battle fight, on top of what DialogFightResult does for such fights
 * in general. OpenBossResult opens the dialog, fills it through Initialize and only then shows it.
 * The numbers come from ClanBattleTempData, where ClanBattleProcessor has put the damage and,
 * after a real fight, the server's answer. Damage and points are kept apart: the gauge and the
 * share use the damage, the number that counts up is the points.
 */
#include "modes/clan_battle/battle/DialogBossResult.h"

#include "battle/BattleManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/BattleStage.h"
#include "data/eBattleCategory.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleBossGroup.h"
#include "data/master/clan_battle/MasterClanBattleMapData.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "engine/base/Format.h"
#include "modes/arena/battle/PostToClanButton.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/battle/SavePartyButton.h"
#include "modes/battle/boss/PartsBossTotalDamage.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleRequests.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/mylog/RehearsalLog.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/TempData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <cmath>

FIELDS_ON(DialogFightResult, DialogBossResult, scoreRateLabel, manaLabel, partsBossTotalDamage,
          clanBattleRehearsalObject, savePartyButton, sendClanChatButton, saveMyLogButton)

// In single precision, as everywhere: otherwise 1000 at 1.1 are 1101.
int ClanBattleScoreOf(int damage, double coefficient)
{
    // Fractions are rounded up: 1001 at 1.1 is about 1101.1 and gives 1102, while 1000 at 1.1
    // stays 1100.
    return static_cast<int>(std::ceil(static_cast<float>(damage) * static_cast<float>(coefficient)));
}

void Dialogs::OpenBossResult(BattleManager& battle, eBattleResult /*result*/)
{
    // The cast is to a reference, so a dialog of another class under this id throws std::bad_cast
    // instead of giving null.
    auto& dialog = dynamic_cast<DialogBossResult&>(*DialogManager::Instance()->Open(eDialogId::BOSS_RESULT));
    // This must come before Show, since startShow chooses between cheering and defeat by what
    // SetEnd has stored.
    dialog.Initialize(battle);
    dialog.Show();
}

void DialogBossResult::Init()
{
    // The base locks the back key and connects the next button; only the report button is added
    // here.
    DialogFightResult::Init();
    reportButton->onClick = {
        [] { Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, eBattleCategory::INVALID_VALUE, true); }};
}

void DialogBossResult::Initialize(BattleManager& battle)
{
    const ClanBattleTempData& store = *ClanBattleTempData::Instance();
    SetEnd(battle);
    SetUpSavePartyButton(*savePartyButton, eBattleCategory::CLAN_BATTLE);
    // The message is put together when the player sends it, so the stores are fetched again
    // inside. The units come straight from the battle, which has to exist until then.
    SetUpPostToClanButton(*sendClanChatButton, Bind(&battle, [&battle](const ClanUtility::BattleLogPost& post) {
                              const TempData& temp = *TempData::Instance();
                              const ClanBattleTempData& store = *ClanBattleTempData::Instance();
                              ClanUtility::PostClanChatClanBattleLog(
                                  {battle.UnitList, temp.UnitDamageInfoList},
                                  {battle.EnemyList, temp.EnemyDamageInfoList}, battle.Stage->BattleLogId,
                                  store.BattleId, store.BattleLapNum, store.BossOrderNum,
                                  store.ClanBattleBossRealDamage, battle.OnlyAutoClearFlag, post);
                          }));
    // The flag is set both ways, so after a real fight the button is hidden.
    saveMyLogButton->SetActive(store.IsRehearsal);
    RehearsalLog::SetUpButton(*saveMyLogButton, battle.OnlyAutoClearFlag);
    setClanBattleParam();
}

DialogBossResult::Score DialogBossResult::ScoreOfBattle() const
{
    const ClanBattleTempData& store = *ClanBattleTempData::Instance();
    auto map = ClanBattleUtil::GetMapData(store.BattleId, store.BattleLapNum);
    auto group = map ? masterDataMgr->masterClanBattleBossGroup->Get(map->clan_battle_boss_group_id, store.BossOrderNum)
                     : nullptr;
    // Without a map or boss row the coefficient is 1, so points equal damage.
    Score score{.damage = store.ClanBattleBossRealDamage, .coefficient = group ? group->score_coefficient : 1};
    // An answer exists only after a real fight, and then its points and gold count. A rehearsal
    // reckons its points itself, 500000 at 1.5 giving 750000, and its gold stays 0.
    if (const auto& answer = store.BattleFinishReceiveParam) {
        score.points = answer->DamageResult;
        score.gold = answer->AcquiredGold;
    } else {
        score.points = ClanBattleScoreOf(score.damage, score.coefficient);
    }
    return score;
}

void DialogBossResult::setClanBattleParam()
{
    const ClanBattleTempData& store = *ClanBattleTempData::Instance();
    // The stage still holds the boss's life from before the fight, so the damage has to be taken
    // off below.
    const BossInfo& boss = *TempData::Instance()->BattleStageData->CurrentClanBattleBossInfo;
    auto enemy = masterDataMgr->masterEnemyParameter->GetFromAllKind(boss.EnemyId);
    Score score = ScoreOfBattle();
    // Despite its name, the counter in the base runs up to the points here, not to the damage.
    countDamage = score.points;

    nameLabel->SetText(enemy ? enemy->name + ConstText::Format(eTextId::LEVEL, enemy->level) : "");
    // The same rule as in ClanBattleProcessor::LifeAtStart; if one changes, the other must follow,
    // or the gauge won't fit the fight.
    int before = boss.CurrentHp == 0 && store.IsRehearsal ? boss.MaxHp : boss.CurrentHp;
    // Of 6000000 life with 3000000 left, a damage of 1200000 leaves 1800000, a gauge of 0.3. The
    // lower bound of 1 keeps a full life of 0 from becoming a divisor.
    updateHpGauge(std::max(0, before - score.damage), std::max(1, boss.MaxHp));
    // The share is of the full life, not of what was left before the fight: 1200000 of 6000000 is
    // 20.00.
    damageParcentLabel->SetText(
        eTextId::CLAN_BATTLE_DAMAGE_SHARE,
        Format("{0:F2}", 100 * static_cast<float>(score.damage) / static_cast<float>(std::max(1, boss.MaxHp))));
    // The rate is shown only where it lies above the value that stands for no bonus.
    scoreRateLabel->SetActive(score.coefficient > ClanBattleDefine::SCORE_DISABLE_VALUE);
    scoreRateLabel->SetText(eTextId::CLAN_BATTLE_SCORE, Format("{0:F1}", score.coefficient));
    manaLabel->SetText("+" + std::to_string(score.gold));
    // The plain damage, beside the points that damageLabel counts up.
    partsBossTotalDamage->Init(score.damage, true);
    clanBattleRehearsalObject->SetActive(store.IsRehearsal);
}

void DialogBossResult::OnClickNextButton() { viewMgr->ChangeView(eViewId::CLAN_BATTLE_TOP); }
