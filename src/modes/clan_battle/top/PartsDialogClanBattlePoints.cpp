/*
 * Holds two dialogs about clan points. The first shows a gain that has just been made:
 * InitializeParam writes the amounts and the state before the gain, and FinishShow then lets the
 * gauge play it. The second shows the challenges left and offers the way to the main quests. Both
 * make their gauge under cpGaugeNode when first needed and keep it.
 */
#include "modes/clan_battle/top/PartsDialogClanBattlePoints.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/top/ClanBattleDialogs.h"
#include "modes/clan_battle/top/PartsClanBattleCPGauge.h"
#include "outgame/home/ViewUtil.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogClanBattleChallengeRecovery, bgTexture, detailTextTop, detailTextBottom, challengeNum,
       cpDetailTextNode, cpGaugeNode)
FIELDS(PartsDialogClanBattlePointConfirm, mainLabel, challengeCountLabel, bgTexture, cpGaugeNode)

static int SeasonOfToday()
{
    // Looked up by the player's present time when the param is made; if no schedule fits, the
    // season is 0.
    auto season = MasterDataManager::Instance()->masterClanBattleSchedule->GetDesignationPeriodSchedule(
        UserData::Instance()->NowUnixTime());
    return season ? season->clan_battle_id : 0;
}

// Sets no buttons, since they depend on the place it is opened from;
// OpenDialogClanBattleChallengeRecovery adds them.
ParamDialogClanBattleChallengeRecovery::ParamDialogClanBattleChallengeRecovery(const ::ClanPoint& clanPoint)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_BATTLE_CHALLENGE_RECOVERY), ClanPoint(clanPoint),
      ClanBattleId(SeasonOfToday())
{
    SetTitle(eTextId::CLAN_BATTLE_CHALLENGE_RECOVERY_TITLE);
}

void Dialogs::OpenDialogClanBattleChallengeRecovery(const ClanPoint& clanPoint, bool isContentRelease,
                                                    Action<> finishHide, Action<> clanTopAction)
{
    auto param = MakeShared<ParamDialogClanBattleChallengeRecovery>(clanPoint);
    param->FinishHideCallback = std::move(finishHide);
    // With isContentRelease there is only a button to close, and clanTopAction is not used at all.
    if (isContentRelease)
        param->SetOneButtonParam(eTextId::CLOSE, false);
    else
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::TO_CLAN_BATTLE,
                                 Bind(DialogManager::Instance(), [clanTopAction] {
                                     // The caller's action runs first, before the change of view
                                     // is asked for.
                                     clanTopAction();
                                     ViewUtil::ChangeToClanBattle();
                                 }));
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::CLAN_BATTLE_CHALLENGE_RECOVERY, param);
}

void PartsDialogClanBattleChallengeRecovery::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // Stored in the member, not in a local, because FinishShow needs the same gain again.
    param = given.As<ParamDialogClanBattleChallengeRecovery>();
    auto season = param ? masterDataMgr->masterClanBattleSchedule->Get(param->ClanBattleId) : nullptr;
    if (!season)
        return;
    // The texts show differences, not totals: points from 400 to 650 read as 250, and a count from
    // 1 to 2 as 1.
    const ClanPoint& gain = param->ClanPoint;
    detailTextTop->SetText(eTextId::CLAN_BATTLE_CHALLENGE_RECOVERY_DETAIL_TOP, gain.AfterPoint - gain.BeforePoint);
    detailTextBottom->SetText(eTextId::CLAN_BATTLE_CHALLENGE_RECOVERY_DETAIL_BOTTM, gain.AfterCount - gain.BeforeCount);
    // Starts with the old count; ShowGain is given this label later, together with the node hidden
    // below.
    challengeNum->SetTextNum(gain.BeforeCount);
    cpDetailTextNode->SetActive(false);
    if (auto texture = resourceMgr->LoadResourceImmediately<Texture>(eResourceId::CLAN_BATTLE_CHALLENGE_COUNT_BG,
                                                                     season->resource_id))
        bgTexture->SetMainTexture(texture);
    // Made only once, so that a further call does not put a second gauge under the same node.
    if (!partsClanBattleCPGauge)
        partsClanBattleCPGauge = PartsClanBattleCPGauge::Create(cpGaugeNode);
}

// The gain waits until the dialog is fully open. Both checks are needed: a param of another type
// leaves param null, and without a season InitializeParam returns before the gauge is made.
void PartsDialogClanBattleChallengeRecovery::FinishShow()
{
    if (param && partsClanBattleCPGauge)
        partsClanBattleCPGauge->ShowGain(param->ClanPoint, param->ClanBattleId, challengeNum, cpDetailTextNode);
}

// The count is copied when the param is made, so a later change of RemainingCount does not reach
// an open dialog.
ParamDialogClanBattlePointConfirm::ParamDialogClanBattlePointConfirm()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_BATTLE_POINT_CONFIRM),
      ChallengeCount(ClanBattleTempData::CreateInstance()->ClanBattleTopInfo.RemainingCount)
{
    SetTitle(eTextId::CLAN_BATTLE_POINT_CONFIRM_HEADER_TEXT);
    // Cancel has no callback of its own; the other button leads to the main quests.
    SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::CLAN_BATTLE_POINT_CONFIRM_BUTTON_TEXT,
                      [] { ViewUtil::ChangeToMainQuest(); });
}

void Dialogs::OpenDialogClanBattlePointConfirm()
{
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::CLAN_BATTLE_POINT_CONFIRM,
                                                MakeShared<ParamDialogClanBattlePointConfirm>());
}

void PartsDialogClanBattlePointConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogClanBattlePointConfirm>();
    if (!param)
        return;
    mainLabel->SetText(eTextId::CLAN_BATTLE_POINT_CONFIRM_MAIN_TEXT);
    challengeCountLabel->SetText(eTextId::NUM, param->ChallengeCount);
    if (!partsClanBattleCPGauge)
        partsClanBattleCPGauge = PartsClanBattleCPGauge::Create(cpGaugeNode);
    // Stands outside the check above, so a gauge kept from an earlier call is set up again as
    // well.
    partsClanBattleCPGauge->Initialize();
    if (auto texture = resourceMgr->LoadResourceImmediately<Texture>(eResourceId::CLAN_BATTLE_POINT_CONFIRM_BG))
        bgTexture->SetMainTexture(texture);
}
