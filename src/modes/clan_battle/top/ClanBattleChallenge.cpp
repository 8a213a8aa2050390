// From the tap on a boss to the battle.
#include "data/BattleStage.h"
#include "data/ClanBattleRecords.h"
#include "data/UnitData.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleBossGroup.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/unit/MasterUnitData.h"
#include "modes/battle/PartsDialogBattleStartConfirm.h"
#include "modes/clan_battle/ClanBattleRequests.h"
#include "modes/clan_battle/ClanBattleSupport.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/battle/ClanBattleFight.h"
#include "modes/clan_battle/top/ClanBattleState.h"
#include "modes/clan_battle/top/PartsClanBattleMapPoint.h"
#include "modes/clan_battle/top/PartsClanBattleQuestDetail.h"
#include "network/ApiManager.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/UnitParty.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

using enum ClanBattleDefine::eClanBattleCarryOverType;

using ClanBattleState::Store, ClanBattleState::Top;

// Names a boss to the server by clan, battle, lap and order. The lap is the one in the stored top
// info, so a request speaks of the map the player sees, even if the clan has gone on since.
ClanBattleBossPostParam ClanBattleUtil::BossOf(int orderNum)
{
    const ClanBattleTopInfo& top = Store()->ClanBattleTopInfo;
    return {UserData::Instance()->UserClan->ClanId, top.ClanBattleId, top.LapNum, orderNum};
}

// First step of the way into battle. It asks for the boss's current state, then OnInfoArrived
// opens the detail. From there the way leads through the party, the questions about a lent unit
// and the start, and the deck update to onBattleStartButton.
void PartsClanBattleMapPoint::onClickPoint()
{
    if (isInterval)
        return ClanBattleUtil::ShowIntervalTermText();
    if (!bossInfo)
        return;
    // Shared, because one callback writes the value and another reads it, both after this method
    // has returned.
    auto hp = MakeShared<int>(0);
    apiMgr->AddClanBattleBossInfoPostParam(
        {ClanBattleUtil::BossOf(bossInfo->OrderNum)},
        Bind(this, [hp](const ClanBattleBossInfoReceiveParam& answer) { *hp = answer.CurrentHp; }));
    // Reset first, since with a reload interval of 0 no request is made for it and the number for
    // the boss tapped before would stay.
    Store()->RecentlyAttackMemberNum = 0;
    if (UserData::Instance()->InitSettingParameter->ClanBattleSetting->MonsterDetailReloadInterval != 0)
        apiMgr->AddClanBattleReloadDetailInfoPostParam(
            {ClanBattleUtil::BossOf(bossInfo->OrderNum)},
            Bind(this, [](const ClanBattleReloadDetailInfoReceiveParam& answer) {
                Store()->RecentlyAttackMemberNum = answer.FighterNum;
            }));
    // Sends what was added above in one go, so the detail opens only after the answers are in.
    apiMgr->Exec(Bind(this, [this, hp] { OnInfoArrived(*hp); }), &ClanBattleUtil::OnErrorClanBattleApiRequest);
}

void PartsClanBattleMapPoint::OnInfoArrived(int hp)
{
    // Kept before it is overwritten, as the next test needs both the old and the new value.
    int shownHp = bossInfo->CurrentHp;
    bossInfo->CurrentHp = hp;
    // If the map showed 500 and the answer says 0, the map is out of date and the clan battle is
    // entered anew. If it showed 0 already, the boss was known to be dead and its detail opens as
    // usual.
    if (hp < 1 && shownHp > 0)   // it fell meanwhile
        return ViewUtil::ChangeToClanBattle();
    // Only a boss that can be fought starts this tutorial, and the saved flag keeps it from coming
    // twice.
    if (!saveDataMgr->TutorialClanBattleSimulated() && state == eState::OPEN)
        tutorialMgr->ClanBattleFirstTimeTutorialEntry(
            TutorialDefine::CommonTutorialStep::START, TutorialDefine::eTutorial::CLAN_BATTLE_SIMULATED,
            Bind(saveDataMgr, [] {
                SaveDataManager::Instance()->SetTutorialClanBattleSimulated(true);
                SaveDataManager::Instance()->Save();
            }));
    OpenDetail();
}

void PartsClanBattleMapPoint::OpenDetail()
{
    // The boss info already holds the new hit points from OnInfoArrived. A boss whose fall is
    // still being played counts as dead, too.
    Dialogs::OpenClanBattleQuestDetail({.LapNum = Store()->ClanBattleTopInfo.LapNum,
                                        .BossInfo = bossInfo,
                                        .BossGroup = bossGroup,
                                        .IsAlreadyDead = state == eState::FALLEN || state == eState::FALLING,
                                        .IsUnrelease = state == eState::LATER},
                                       Bind(this, &PartsClanBattleMapPoint::onClickPartyEdit), updateView);
}

void PartsClanBattleMapPoint::onClickPartyEdit()
{
    // The saved flag is true once the player has chosen not to be asked again. Negated, it tells
    // the party dialog whether the start question is still to come.
    Dialogs::OpenPartyEditClanBattle(!saveDataMgr->ClanBattleStartConfirm(),
                                     Bind(this, &PartsClanBattleMapPoint::OnPartyDecided), nullptr,
                                     static_cast<int>(Store()->GetCarryOverType()));
}

// Who has been paid for already fights without a question.
void PartsClanBattleMapPoint::OnPartyDecided()
{
    soundMgr->StopVoice();
    auto lent = ClanBattleUtil::GetSupportUnit(Store()->SupportUnitId, Store()->SupportOwnerId);
    // Goes straight on if no unit is lent, if a support unit is already in use, or in a rehearsal.
    if (!lent || ClanBattleUtil::GetCurrentSupportUnit() || Store()->IsRehearsal)
        return confirmGotoClanBattle();
    // Agreeing leads on to the start question. The other callback takes the lent unit out of the
    // party and leads nowhere, so the player stays where he is.
    Dialogs::OpenClanBattleSupportUnitConfirmDialog(
        *lent, Bind(this, &PartsClanBattleMapPoint::confirmGotoClanBattle),
        [] { UnitUtility::RemoveSupportUnitFromParty(ePartyType::CLAN_BATTLE); },
        saveDataMgr->ClanBattleStartConfirm());
}

void PartsClanBattleMapPoint::confirmGotoClanBattle()
{
    // Despite its name the flag means that the question is switched off: it is set below when the
    // player asks for that.
    if (Store()->IsRehearsal || saveDataMgr->ClanBattleStartConfirm())
        return onUpdatePartyBattleBefore();
    Dialogs::OpenClanBattleStartConfirm(Bind(this, [this](bool isNotToAskAgain) {
                                            if (isNotToAskAgain) {
                                                saveDataMgr->SetClanBattleStartConfirm(true);
                                                saveDataMgr->Save();
                                            }
                                            // Goes on whether or not the box was ticked; the tick
                                            // only decides about the next time.
                                            onUpdatePartyBattleBefore();
                                        }),
                                        false, static_cast<int>(Store()->GetCarryOverType()));
}

// With time that was left over the same party fights on.
void PartsClanBattleMapPoint::onUpdatePartyBattleBefore()
{
    // Any carried-over time skips the deck request, so the server keeps the party it already has.
    if (Store()->GetCarryOverType() != NONE)
        return onBattleStartButton();
    // The request takes five ids by index, so the array must have five entries.
    List<int> party = UserData::Instance()->FindPartyUnitIdArray(ePartyType::CLAN_BATTLE);
    apiMgr->AddClanBattleUpdateDeckPostParam({party[0], party[1], party[2], party[3], party[4]});
    // The battle is started from the success handler, so it can't begin with a deck the server
    // hasn't taken.
    apiMgr->Exec(Bind(this, &PartsClanBattleMapPoint::onBattleStartButton),
                 &ClanBattleUtil::OnErrorClanBattleApiRequest);
}

void PartsClanBattleMapPoint::onBattleStartButton()
{
    const ClanBattleTopInfo& top = Store()->ClanBattleTopInfo;
    // Both kinds of start share these fields. The real one wraps them and adds the remaining
    // count, which a rehearsal doesn't send.
    ClanBattleRehearsalStartPostParam param{.clanId = UserData::Instance()->UserClan->ClanId,
                                            .clanBattleId = top.ClanBattleId,
                                            .period = top.Period,
                                            .lapNum = top.LapNum,
                                            .orderNum = bossInfo->OrderNum,
                                            .ownerViewerId = Store()->SupportOwnerId,
                                            .supportUnitId = Store()->SupportUnitId};
    if (Store()->IsRehearsal)
        apiMgr->AddClanBattleRehearsalStartPostParam(param, Bind(this, &PartsClanBattleMapPoint::SetStage));
    else
        apiMgr->AddClanBattleStartPostParam({param, top.RemainingCount},
                                            Bind(this, [this](const ClanBattleStartReceiveParam& answer) {
                                                // Set before SetStage, because the stage is given
                                                // this same boss info. A rehearsal leaves the map's
                                                // hit points alone.
                                                bossInfo->CurrentHp = answer.CurrentHp;
                                                SetStage(answer);
                                            }));
    // EnterBattle relies on the stage that the callbacks above have filled. On an error no battle
    // is opened and the view is updated instead.
    apiMgr->Exec(Bind(this, &PartsClanBattleMapPoint::EnterBattle),
                 Bind(this, [this](int) { updateView(); }));   // something has changed since he looked
}

// The answer has left its seed in the stage.
void PartsClanBattleMapPoint::SetStage(const ClanBattleRehearsalStartReceiveParam& answer)
{
    const ClanBattleTopInfo& top = Store()->ClanBattleTopInfo;
    // Copied out of the top info, so they still name this fight if the top info changes while it
    // runs.
    Store()->BattleId = top.ClanBattleId;
    Store()->BattlePeriod = top.Period;
    Store()->BattleLapNum = top.LapNum;
    Store()->BossOrderNum = bossInfo->OrderNum;

    auto temp = TempData::Instance();
    temp->SelectedPartyType = static_cast<int>(ePartyType::CLAN_BATTLE);
    BattleStage& stage = *temp->BattleStageData;
    stage.CurrentBattleCategory = eBattleCategory::CLAN_BATTLE;
    stage.BattleLogId = answer.BattleLogId;
    stage.BattleTimeLimit = float(answer.LimitTime);
    stage.CurrentClanBattleBossInfo = bossInfo;
    // The stage is shared between battles, so what an earlier one left in these lists has to go.
    stage.CurrentContinuousUnit.Clear();
    stage.CurrentBattleReward.Clear();
    stage.CurrentBattleBackgrounds = {bossGroup->background};
    stage.CurrentBattleBGM = stage.CurrentBattleBGMSheet = {bossGroup->wave_bgm};
    // The enemy is built from the server's answer; master data adds only names here.
    auto enemy = MakeShared<UnitParameter>(answer.EnemyData);
    // One wave with a single enemy, the boss.
    stage.CurrentBattleWaves = {{enemy}};
    stage.BattleName = enemy->MasterData->UnitName;
    stage.BattleLevel = "";
    // Looked up across the kinds of enemies by id. Without a row the name is empty, while
    // BattleName above comes from the unit's own master data.
    auto parameter = masterDataMgr->masterEnemyParameter->GetFromAllKind(answer.EnemyData->Id);
    temp->EnemyUserName = parameter ? parameter->name : "";
}

// Last step, run once the start request has succeeded.
void PartsClanBattleMapPoint::EnterBattle()
{
    saveDataMgr->SetTutorialDungeonFirstArrow(false);
    ClanBattleFight::Open();
}
