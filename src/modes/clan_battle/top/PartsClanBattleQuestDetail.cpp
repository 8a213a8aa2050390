/*
 * Fills the panel on one boss and decides whether, and how, the player may go on to fight it.
 * SetClanBattleDetailData takes the boss, makes its figure and calls ShowTab, which redraws all
 * that differs between rehearsal and challenge and ends in updateBossInfo. A tap on a tab runs
 * ShowTab again, while the answer to a reload runs updateBossInfo alone. Which tab is open is kept
 * in the shared store, not here, and nearly every step asks IsRehearsal for it.
 */
#include "modes/clan_battle/top/PartsClanBattleQuestDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "core/util/ColorUtil.h"
#include "data/ClanBattleRecords.h"
#include "data/UnitUtility.h"
#include "data/eBattleCategory.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleBossGroup.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/battle/PartsDialogMonsterDetail.h"
#include "modes/clan_battle/ClanBattleLogRequests.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattlePoints.h"
#include "modes/clan_battle/ClanBattleRewards.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/top/ClanBattleDialogs.h"
#include "modes/clan_battle/top/ClanBattleState.h"
#include "modes/clan_battle/top/PartsClanBattleCPGauge.h"
#include "modes/clan_battle/top/PartsClanBattleMapPoint.h"
#include "modes/quest/detail/DialogQuestDetail.h"
#include "network/ApiManager.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "skeleton/ShaderDefine.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(PartsQuestDetailBase, PartsClanBattleQuestDetail, priodEndTimeLabel, challengeCountLabel, damageReportButton,
          rankingRewardButton, cpInfoButton, detailButton, reloadButton, recentlyAttackMemberLabel, battleTypeTab,
          alertProduction, alertRehearsal, rehearsalLabelParent, alertRehearsalLabel, rehearsalAlartLabel, scoreLabel,
          carryOverLabel, rewardParent, bossHpSlider, bossHpLabel, bossNameLabel, bossLevelLabel, cpGaugeNode,
          bossParent, overUIParent)

using Motion = eSkeletonCharacterAnimeId;
using Motions = eSkeletonBinaryAnimationId;

// The values are the places of the tabs in battleTypeTab; they are passed to it and compared with
// what it reports.
enum eTab { REHEARSAL_TAB, CHALLENGE_TAB };

using ClanBattleState::Store, ClanBattleState::Top;
// An interval of 0 turns reloading off: onClickReload then asks for nothing, and the label of
// recent fighters stays hidden.
static int ReloadInterval()
{
    return UserData::Instance()->InitSettingParameter->ClanBattleSetting->MonsterDetailReloadInterval;
}

// There is no quest here, hence the 0. The challenge travels as the edit callback, which
// onEditButton calls. The cast is to a reference, so a panel of another type throws instead of
// giving null.
void Dialogs::OpenClanBattleQuestDetail(const ClanBattleDetailData& data, Action<> onChallenge, Action<> onClosed)
{
    auto dialog = OpenQuestDetail(eBattleCategory::CLAN_BATTLE, {}, 0,
                                  {.close = std::move(onClosed), .edit = std::move(onChallenge)});
    dynamic_cast<PartsClanBattleQuestDetail&>(*dialog->QuestDetail()).SetClanBattleDetailData(data);
}

void PartsClanBattleQuestDetail::Init()
{
    // Gives a button the notice that a tap on it shows while it is disabled. The text is captured
    // by value, because the callback outlives this call.
    auto say = [this](Ref<CustomUIButton> button, eTextId text) {
        button->onDisabledClick = {Bind(this, [this, text] { viewMgr->OpenNoticeWindow(text); })};
    };
    damageReportButton->onClick = {Bind(this, &PartsClanBattleQuestDetail::onClickDamageReport)};
    say(damageReportButton, eTextId::CLAN_BATTLE_NO_BATTLE_THE_BOSS);
    // The boss is read at the tap and not here, so the button follows whatever
    // SetClanBattleDetailData was given last.
    rankingRewardButton->onClick = {Bind(this, [this] {
        Dialogs::OpenClanBattleDamageRankingReward(data.BossGroup->damage_rank_id, Top().ClanBattleId);
    })};
    say(rankingRewardButton, eTextId::REHEARSAL_SCORE_NOT_REFLECTED_RANKING);
    cpInfoButton->onClick = {[] { Dialogs::OpenDialogClanBattlePointConfirm(); }};
    say(cpInfoButton, eTextId::CLAN_BATTLE_TODAY_POINT_MAX);
    // ShownHp is asked at the tap too, so the details get the life after a reload, or the full
    // life of a fallen boss in rehearsal.
    detailButton->onClick = {
        Bind(this, [this] { Dialogs::OpenMonsterDetail(data.BossInfo->EnemyId, ShownHp()); })};
    reloadButton->onClick = {Bind(this, &PartsClanBattleQuestDetail::onClickReload)};
    say(reloadButton, eTextId::CLAN_BATTLE_RELOAD_LIMIT_NOTICE);
    battleTypeTab->SetTabButtonCallback(Bind(this, &PartsClanBattleQuestDetail::onClickTab));

    alertRehearsalLabel->SetText(ColorUtil::EnchantCode(
        eColorGradation::Alert,
        ConstText::Format(eTextId::CANT_RECEIVE_REWARD, ConstText::Name(eTextId::REHEARSAL))));
    rehearsalAlartLabel->SetText(
        ColorUtil::EnchantCode(eColorGradation::Alert, ConstText::Name(eTextId::IN_REHEARSAL_SETTING)));
}

void PartsClanBattleQuestDetail::Settings(int questId, const QuestDetailCallbacks& given)
{
    PartsQuestDetailBase::Settings(questId, given);
    // Set after the base has done its part, so that this title is the one that stays.
    questNameLabel->SetText(eTextId::CLAN_BATTLE_DETAIL_MONSTER);
}

// Leaves a gap for the figure: with a depth of 100 the boss gets 149 and the panel before it 150.
void PartsClanBattleQuestDetail::SetDepth(int depth)
{
    constexpr int ROOM_FOR_THE_BOSS = 50;
    bossDepth = depth + ROOM_FOR_THE_BOSS - 1;
    overUIParent->SetDepth(depth + ROOM_FOR_THE_BOSS);
    overUIParent->SetSortingOrder(depth + ROOM_FOR_THE_BOSS);
    // The figure may not be there yet; createEnemyUnit then takes the depth kept in bossDepth.
    if (bossUnitSkeletonCtrl)
        bossUnitSkeletonCtrl->SetDepth(bossDepth);
}

void PartsClanBattleQuestDetail::SetClanBattleDetailData(const ClanBattleDetailData& given)
{
    data = given;
    // Kept apart from BossInfo, because a reload brings new life for this panel only and leaves
    // the given data as it was.
    currentHp = data.BossInfo->CurrentHp;
    // The gauge is made once and only set up again when another boss is given.
    if (!partsClanBattleCPGauge)
        partsClanBattleCPGauge = PartsClanBattleCPGauge::Create(cpGaugeNode);
    partsClanBattleCPGauge->Initialize();
    loadBgTexture(data.BossGroup->background, data.BossGroup->quest_detail_bg_position);
    // Before ShowTab, which ends in colouring and moving this figure.
    createEnemyUnit();
    ShowSeason();
    damageReportButton->SetEnabled(!data.IsUnrelease);
    cpInfoButton->SetEnabled(ClanBattleUtil::CanAddChallengeCount());
    ShowTab();
}

void PartsClanBattleQuestDetail::ShowSeason()
{
    bool hasScore = data.BossGroup->score_coefficient > ClanBattleDefine::SCORE_DISABLE_VALUE;
    scoreLabel->SetActive(hasScore);
    if (hasScore)
        scoreLabel->SetText(eTextId::CLAN_BATTLE_SCORE, Format("{0:F1}", data.BossGroup->score_coefficient));
    carryOverLabel->SetText(ClanBattleState::CarryOverText());
    // Time carried over from an earlier fight changes the warning about what a challenge costs.
    alertProduction->SetText(Top().CarryOverTime > 0 ? eTextId::CLAN_BATTLE_CHALLENGE_COUNT_ALERT_CARRY_OVER
                                                     : eTextId::CLAN_BATTLE_CHALLENGE_COUNT_ALERT);
    // There may be no period, and then the label is left empty.
    auto period = ClanBattleUtil::GetPeriodData();
    priodEndTimeLabel->SetText(period ? UserUtil::CalcDiffTimeForDayHourMinuteLeastZero(
                                            UserData::Instance()->NowUnixTime(), TimeUtil::ToUnixTime(period->end_time))
                                      : "");
}

bool PartsClanBattleQuestDetail::IsRehearsal() const { return Store()->IsRehearsal; }

// With a full life of 1000, a boss at 0 is shown with 1000 in rehearsal and with 0 on the
// challenge tab. One at 400 is shown with 400 on both.
int PartsClanBattleQuestDetail::ShownHp() const
{
    return IsRehearsal() && currentHp == 0 ? data.BossInfo->MaxHp : currentHp;
}

// True on either tab for a boss that can be fought now. One that has fallen or is still out of
// reach can only be rehearsed, and only from a certain lap on: if that is lap 3, laps 3 and later
// will do.
bool PartsClanBattleQuestDetail::canFreeRehearsalChallenge() const
{
    if (!data.IsUnrelease && !data.IsAlreadyDead)
        return true;
    return IsRehearsal() && ClanBattleUtil::CalcCurrentRehearsalOpenLap() <= Top().LapNum;
}

void PartsClanBattleQuestDetail::onClickTab(int tab)
{
    // Written before ShowTab, since everything drawn there asks the store again.
    Store()->IsRehearsal = tab == REHEARSAL_TAB;
    ShowTab();
}

void PartsClanBattleQuestDetail::ShowTab()
{
    bool isRehearsal = IsRehearsal();
    battleTypeTab->SetSelectedTab(isRehearsal ? REHEARSAL_TAB : CHALLENGE_TAB);
    // The two lists are opposites: what the first one shows, the second one hides, so notes of
    // both tabs never stand together.
    for (Ref<SceneObject> object :
         List<Ref<SceneObject>>{alertRehearsal, rehearsalLabelParent, rehearsalAlartLabel->sceneObject})
        object->SetActive(isRehearsal);
    for (Ref<SceneObject> object : List<Ref<SceneObject>>{alertProduction->sceneObject, carryOverLabel->sceneObject,
                                                          cpGaugeNode, cpInfoButton->sceneObject})
        object->SetActive(!isRehearsal);
    // Each boss has its own height for this label, to suit its figure; the label's place from left
    // to right is kept.
    rehearsalLabelParent->SetLocalPosition(
        {rehearsalLabelParent->LocalPosition().x, float(data.BossGroup->quest_detail_rehearsal_label_height)});
    rankingRewardButton->SetEnabled(!isRehearsal);
    if (isRehearsal)
        challengeCountLabel->SetText(eTextId::INFINITY_MARK_GRA);
    else
        challengeCountLabel->SetText(eTextId::NUM, Top().RemainingCount);
    ShowRewards();
    updateBossInfo();
}

// The server may send more than there is room for.
void PartsClanBattleQuestDetail::ShowRewards()
{
    constexpr int PLACES = 5;
    int count = 0;
    // Both calls share the count, so the fixed rewards take their places first. With four of them
    // and three for the last attack, only one of the latter is shown.
    auto show = [&](const List<InventoryInfo>& rewards, eTextId mark) {
        for (const InventoryInfo& reward : rewards) {
            if (count == PLACES)
                return;
            ItemIcon& icon = rewardIcons.At(count++, rewardParent);
            icon.SetId(reward.Id, reward.Type);
            Dialogs::TellWhenHeld(icon, reward.Type);
            icon.SetUseNum(reward.Count);
            icon.SetLeftTopLabel(ConstText::Name(mark));
            icon.SetForceEnabled(!IsRehearsal());
        }
    };
    show(ClanBattleUtil::GetBossWinFixRewardList(data.BossGroup->fix_reward_id), eTextId::NONE);
    show(ClanBattleUtil::GetLastAttackRewardList(data.BossGroup->last_attack_reward_id),
         eTextId::CLAN_BATTLE_LAST_ATTACK);
    // This runs at each change of tab or boss, and a longer row from before must not leave icons
    // behind.
    rewardIcons.HideFrom(count);
}

void PartsClanBattleQuestDetail::updateBossInfo()
{
    int maxHp = data.BossInfo->MaxHp;
    bossHpLabel->SetText(eTextId::PROGRESS_PARAM, ToStringCurrency(ShownHp()), ToStringCurrency(maxHp));
    bossHpSlider->SetValue(maxHp > 0 ? float(ShownHp()) / float(maxHp) : 0);
    // If the enemy is not found, its name and level keep their former text.
    if (auto enemy = masterDataMgr->masterEnemyParameter->GetFromAllKind(data.BossInfo->EnemyId)) {
        bossLevelLabel->SetText(eTextId::LEVEL, enemy->level);
        bossNameLabel->SetText(enemy->name);
    }
    updateBossDisplay();
    // Before the label of recent fighters, which is shown only if the edit button has been enabled
    // here.
    settingEditButton();
    updateRecentlyAttackMemberLabel();
}

void PartsClanBattleQuestDetail::createEnemyUnit()
{
    // Removes the figure of an earlier boss, so that there are never two when data is given again.
    StartHide();
    bossUnitSkeletonCtrl = UnitSkeletonController::LoadCreateImmidiate(
        eSkeletonType::SD_NORMAL, UnitUtility::GetUnitResourceId(data.BossInfo->EnemyId), 0, bossParent);
    if (!bossUnitSkeletonCtrl)
        return;
    bossUnitSkeletonCtrl->SetDepth(bossDepth);
    bossUnitSkeletonCtrl->LoadAnimationIDImmediately(Motions::BATTLE);
    float size = float(data.BossGroup->quest_detail_monster_size),
          up = float(data.BossGroup->quest_detail_monster_height);
    bossUnitSkeletonCtrl->sceneObject->SetLocalScale({size, size, 1});
    bossUnitSkeletonCtrl->sceneObject->SetLocalPosition({up, up});
}

// Out of reach it is dark, and once it has fallen it lies there; but not in rehearsals.
void PartsClanBattleQuestDetail::updateBossDisplay()
{
    // Nothing could be loaded, or the panel is hiding; the texts and buttons go on without the
    // figure.
    if (!bossUnitSkeletonCtrl)
        return;
    UnitSkeletonController& boss = *bossUnitSkeletonCtrl;
    boss.SetCurColorOffset(canFreeRehearsalChallenge() ? Color{0, 0, 0, 0} : ClanBattleDefine::UNCHALLENGED_BOSS_COLOR);
    boss.ChangeShader(canFreeRehearsalChallenge() ? eShader::VERTEX_COLOR_SEPARATE_UI : eShader::VERTEX_COLOR_PMA_LERP);
    if (IsRehearsal() || !data.IsAlreadyDead)
        return boss.PlayAnimeLazy(Motion::IDLE, true);
    // The fall is not to be watched here, only its end. The track is started and moved far past
    // its end, and as it does not loop, it stays in its last pose.
    boss.PlayAnime(Motion::DIE, false);
    Shared<TrackEntry> fall = boss.GetState().GetCurrent(0);
    constexpr float LONG_AGO = 60;
    // Both times are set alike, so that no stretch of the fall lies between them to be played
    // through.
    fall->time = fall->lastTime = LONG_AGO;
    // Puts the pose on the figure at once, so that it is not seen standing first.
    boss.ApplyNow();
}

void PartsClanBattleQuestDetail::SetEditButton(eTextId whyNot)
{
    editButton->SetEnabled(whyNot == eTextId::NONE);
    // The notice gets the lap from which rehearsals open whatever the reason is; it is worked out
    // at the tap.
    callbacks.disabled = Bind(this, [this, whyNot] {
        viewMgr->OpenNoticeWindow(whyNot, ClanBattleUtil::CalcCurrentRehearsalOpenLap());
    });
}

// The first reason that applies wins: a boss out of reach says so before it is asked whether any
// tries are left.
void PartsClanBattleQuestDetail::settingEditButton()
{
    using enum eTextId;
    ClanPointData points = ClanBattleUtil::GetCurrentCp(Top().ClanBattleId, Top().Point);
    // Time carried over counts as a try, even when none of the regular ones remain.
    bool hasTries = Top().CarryOverTime > 0 || Top().RemainingCount > 0;
    // Kept for onEditButton, which has to know later why the button was enabled.
    needsMorePoints = !IsRehearsal() && !hasTries;
    if (IsRehearsal())
        SetEditButton(canFreeRehearsalChallenge() ? NONE : NOTIFICATION_ALWAYS_REHEARSAL_CONDITION);
    else if (data.IsUnrelease)
        SetEditButton(CLAN_BATTLE_NO_BATTLE_THE_BOSS);
    else if (data.IsAlreadyDead)
        SetEditButton(CLAN_BATTLE_KILLED_BOSS);
    else
        SetEditButton(hasTries || points.TotalCost < points.NeedCost ? NONE : CLAN_BATTLE_CHARANGE_NUM_OVER);
}

void PartsClanBattleQuestDetail::onEditButton()
{
    if (needsMorePoints)
        Dialogs::OpenDialogClanBattlePointConfirm();
    else
        callbacks.edit();
}

void PartsClanBattleQuestDetail::updateRecentlyAttackMemberLabel()
{
    recentlyAttackMemberLabel->SetActive(!IsRehearsal() && editButton->IsEnabled() && ReloadInterval() != 0);
    recentlyAttackMemberLabel->SetText(eTextId::CLAN_BATTLE_RECENTLY_START_MEMBER, Store()->RecentlyAttackMemberNum);
}

void PartsClanBattleQuestDetail::StartShow()
{
    // The data has just come, so the wait for a reload starts with the panel and not with the
    // first tap.
    DisableReload();
    PartsQuestDetailBase::StartShow();
}

void PartsClanBattleQuestDetail::DisableReload()
{
    reloadButton->SetEnabled(false);
    reloadDisabledTime = float(ReloadInterval());
}

void PartsClanBattleQuestDetail::Update()
{
    // Runs on below zero, which does no harm: the button is only touched when it is still
    // disabled.
    reloadDisabledTime -= World::Current().DeltaTime();
    if (reloadDisabledTime <= 0 && !reloadButton->IsEnabled())
        reloadButton->SetEnabled(true);
}

void PartsClanBattleQuestDetail::onClickReload()
{
    if (ReloadInterval() == 0)
        return;
    // The answer changes only the life and the number of fighters, so updateBossInfo is enough and
    // the tab and the rewards are left alone.
    apiMgr->AddClanBattleReloadDetailInfoPostParam(
        {ClanBattleUtil::BossOf(data.BossInfo->OrderNum)},
        Bind(this, [this](const ClanBattleReloadDetailInfoReceiveParam& answer) {
            currentHp = answer.CurrentHp;
            Store()->RecentlyAttackMemberNum = answer.FighterNum;
            updateBossInfo();
        }));
    apiMgr->Exec();
    // The wait begins at the tap and not with the answer, so a slow server cannot be asked twice
    // in between.
    DisableReload();
}

void PartsClanBattleQuestDetail::onClickDamageReport()
{
    Dialogs::AskForClanBattleDamage(data.BossInfo->EnemyId, Top().Period, data.LapNum, data.BossInfo->OrderNum);
}

// Also called by createEnemyUnit. With the reference cleared, SetDepth and updateBossDisplay pass
// over the figure.
void PartsClanBattleQuestDetail::StartHide()
{
    if (bossUnitSkeletonCtrl)
        bossUnitSkeletonCtrl->Destroy();
    bossUnitSkeletonCtrl = nullptr;
}
