/*
 * Fills the boss's details before a fight and keeps them up to date while they are open. Settings
 * clears what an earlier call has left, then draws from the boss mode with the given id and from
 * the shared SekaiTempData. Two countdowns follow: the one to the raid's end maintains isOpen, the
 * one to the next recovery raises RemainingCount and starts over. CanFight joins both values and
 * decides whether the edit button is enabled.
 */
#include "modes/sekai/top/PartsSekaiQuestDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/sekai/MasterSekaiBossFixReward.h"
#include "data/master/sekai/MasterSekaiBossMode.h"
#include "data/master/sekai/MasterSekaiEnemyParameter.h"
#include "data/master/sekai/MasterSekaiSchedule.h"
#include "engine/ui/UIPanel.h"
#include "modes/battle/PartsDialogMonsterDetail.h"
#include "modes/sekai/SekaiUtility.h"
#include "modes/sekai/ranking/PartsDialogSekaiDamageRankingReward.h"
#include "modes/sekai/top/PartsEventRoboLlamaHpGauge.h"
#include "modes/sekai/top/PartsSekaiDropRewardList.h"
#include "player/UserData.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsQuestDetailBase, PartsSekaiQuestDetail, dropRewardList, periodEndTimeLabel, challengeCountLabel,
          recoveryTimeLabel, rankingRewardButton, detailButton, bossHpGauge, bossNameLabel, bossLevelLabel, bossParent,
          overUIParent)

int SekaiUtility::TriesAfterRecovery(int remaining, int added, int max, bool isLimitIgnored)
{
    // With 2 left, 3 added and a limit of 3 the result is 3; with the limit ignored it is 5.
    return isLimitIgnored ? remaining + added : std::min(remaining + added, max);
}

void PartsSekaiQuestDetail::Init()
{
    rankingRewardButton->onClick = {[] { Dialogs::OpenGlobalRaidFixReward(SekaiTempData::Instance()->GlobalRaidId); }};
    // The boss mode is read at the click, so the button follows whichever boss Settings has loaded
    // last.
    detailButton->onClick = {Bind(this, [this] { Dialogs::OpenRoboLlamaDetail(bossModeData->sekai_enemy_id); })};
}

void PartsSekaiQuestDetail::Settings(int questId, const QuestDetailCallbacks& given)
{
    PartsQuestDetailBase::Settings(questId, given);
    // Has to come before the new figure and countdowns are made: it would destroy and stop those
    // as well.
    StartHide();
    const SekaiTempData& raid = *SekaiTempData::Instance();
    int64_t fullLife = SekaiUtility::BossHpMax(raid.GlobalRaidId);
    bossModeData = masterDataMgr->masterSekaiBossMode->Get(questId);
    auto enemy = masterDataMgr->masterSekaiEnemyParameter->Get(bossModeData->sekai_enemy_id);
    questNameLabel->SetText(eTextId::CLAN_BATTLE_DETAIL_MONSTER);
    loadBgTexture(bossModeData->background, bossModeData->quest_detail_bg_position);
    createEnemyUnit(enemy->unit_id);
    bossNameLabel->SetText(enemy->name);
    bossLevelLabel->SetText(eTextId::LEVEL, ConstText::Name(eTextId::SEKAI_BOSS_LEVEL_TEXT));
    bossHpGauge->SetHp(raid.GlobalRaidId, raid.CurrentBossHp, fullLife);
    // The box is looked up by the damage done so far: with a full life of 1000 and 400 left, by
    // 600. If there is none, the list gets no rewards.
    auto box = SekaiUtility::GetBossFixRewardFromDamage(raid.GlobalRaidId, fullLife - raid.CurrentBossHp);
    dropRewardList->Init(box ? box->Rewards() : List<InventoryInfo>());
    // Goes before setChallengeCount, which enables the edit button by way of isOpen.
    ShowPeriod();
    setChallengeCount();
}

void PartsSekaiQuestDetail::SetDepth(int depth)
{
    constexpr int ROOM_FOR_THE_BOSS = 50;
    // Kept in a field, so that a figure created later gets it too. A depth of 10 puts the boss at
    // 59, the panel before it at 60 and the rewards at 61.
    bossDepth = depth + ROOM_FOR_THE_BOSS - 1;
    overUIParent->SetDepth(depth + ROOM_FOR_THE_BOSS);
    overUIParent->SetSortingOrder(depth + ROOM_FOR_THE_BOSS);
    dropRewardList->SetDepth(depth + ROOM_FOR_THE_BOSS + 1);
    if (bossUnitSkeletonCtrl)
        bossUnitSkeletonCtrl->SetDepth(bossDepth);
}

void PartsSekaiQuestDetail::StartHide()
{
    StopRoutine(periodCoroutine);
    StopRoutine(recoveryCoroutine);
    if (bossUnitSkeletonCtrl)
        bossUnitSkeletonCtrl->sceneObject->Destroy();
    // Cleared so that SetDepth and the next StartHide don't touch the destroyed figure.
    bossUnitSkeletonCtrl = nullptr;
}

// Needs bossModeData, which gives the figure's size and height. If the figure can't be loaded, the
// rest of the details is still filled.
void PartsSekaiQuestDetail::createEnemyUnit(int enemyId)
{
    bossUnitSkeletonCtrl =
        UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, enemyId, 0, bossParent);
    if (!bossUnitSkeletonCtrl)
        return;
    bossUnitSkeletonCtrl->SetDepth(bossDepth);
    bossUnitSkeletonCtrl->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);
    bossUnitSkeletonCtrl->ChangeDefaultShader();
    bossUnitSkeletonCtrl->PlayAnime(eSkeletonCharacterAnimeId::IDLE, true);
    float size = static_cast<float>(bossModeData->quest_detail_monster_size);
    bossUnitSkeletonCtrl->sceneObject->SetLocalScale({size, size, 1});
    bossUnitSkeletonCtrl->sceneObject->SetLocalPosition({0, float(bossModeData->quest_detail_monster_height)});
}

bool PartsSekaiQuestDetail::CanFight() const { return isOpen && SekaiTempData::Instance()->RemainingCount > 0; }

void PartsSekaiQuestDetail::onEditButtonDisabled()
{
    // A closed raid is named first, even if he has no tries left either.
    viewMgr->OpenNoticeWindow(isOpen ? eTextId::LACK_OF_CHALLANGE_TIMES : eTextId::MISSION_CLOSE_PERIOD);
}

void PartsSekaiQuestDetail::ShowPeriod()
{
    auto schedule = SekaiUtility::GetCurrentSchedule();
    isOpen = bool(schedule);
    // Without a schedule no countdown starts, and isOpen stays false until Settings runs again.
    if (!schedule)
        return periodEndTimeLabel->SetText(eTextId::HYPHEN);
    periodCoroutine = UserData::Instance()->TimeData.StartTimeLeft(
        this, schedule->EndTime(), Bind(this, [this](TimeUtil::TimeLeftParam left) {
            periodEndTimeLabel->SetText(ToRemainingTimeText(left));
            isOpen = !left.isEnd;
            // Checked at each call of the countdown, so the button goes off when the raid ends
            // under an open screen.
            editButton->SetEnabled(CanFight());
        }));
}

void PartsSekaiQuestDetail::setChallengeCount()
{
    const SekaiTempData& raid = *SekaiTempData::Instance();
    challengeCountLabel->SetText(eTextId::PROGRESS_PARAM, raid.RemainingCount, raid.ChallengeMaxCount);
    editButton->SetEnabled(CanFight());
    // At -1 there is no recovery to wait for, so no countdown is started.
    if (raid.RecoveryTimeOfChallengeCount == -1)
        return recoveryTimeLabel->SetText(eTextId::HYPHEN);
    // Amount and limit rule are copied when the countdown starts. With 5 tries and a limit of 3
    // the limit is ignored, and OnRecovery won't cut the 5 down to 3.
    recoveryCoroutine = UserData::Instance()->TimeData.StartTimeLeft(
        this, raid.RecoveryTimeOfChallengeCount,
        Bind(this, [this, count = raid.RecoveryCount,
                    isLimitIgnored = raid.RemainingCount > raid.ChallengeMaxCount](TimeUtil::TimeLeftParam left) {
            recoveryTimeLabel->SetText(ToRemainingTimeText(left));
            if (left.isEnd)
                OnRecovery(count, isLimitIgnored);
        }));
}

void PartsSekaiQuestDetail::OnRecovery(int count, bool isLimitIgnored)
{
    auto raid = SekaiTempData::Instance();
    raid->UpdateChallengeCount(UserData::Instance()->NowUnixTime());
    raid->RemainingCount =
        SekaiUtility::TriesAfterRecovery(raid->RemainingCount, count, raid->ChallengeMaxCount, isLimitIgnored);
    // Shows the new count and starts the next countdown, unless the recovery time is now -1.
    setChallengeCount();
}
