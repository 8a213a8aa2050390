/*
 * Tells the player that he has climbed in an arena. OpenRankingUp packs the ranks and rewards into
 * a parameter and decides whether the rank is a new record; InitializeParam fills the labels from
 * it. The emblem's particles follow the dialog's own showing and hiding.
 */
#include "modes/arena/PartsDialogBulkRankingUp.h"

#include "core/text/TextId.h"
#include "modes/arena/ArenaDialogs.h"
#include "modes/arena/PartsRankingEmblem.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogBulkRankingUp, emblem, rankUpText, group, reward, rewardObject)

ParamDialogBulkRankingUp::ParamDialogBulkRankingUp()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_RANKINGUP)
{
}

void Dialogs::OpenRankingUp(int oldRank, int newRank, int highestRank, int group, const List<InventoryInfo>& rewards,
                            bool isNormalArena)
{
    auto param = MakeShared<ParamDialogBulkRankingUp>();
    param->SetTitle(eTextId::RANKING_REWARD_TITLE);
    param->SetOneButtonParam(eTextId::OK, false);
    // Rank 45 with a highest rank of 45 is a record; rank 1112 with a highest of 7 isn't. The
    // highest rank given must therefore already include the new one.
    param->IsNewRecord = newRank == highestRank;
    param->OldRank = oldRank;
    param->NewRank = newRank;
    param->HighestRank = highestRank;
    param->Group = group;
    param->Rewards = rewards;
    param->ArenaFlag = isNormalArena;
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_RANKING_UP, param);
}

void PartsDialogBulkRankingUp::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogBulkRankingUp>();
    if (!param)
        return;
    emblem->Initialize(param->ArenaFlag, false, param->NewRank, param->IsNewRecord);
    // Smaller ranks are better, so old minus new is the climb: 120 - 45 = 75.
    rankUpText->SetText(eTextId::DIALOG_RANK_UP_TEXT, param->OldRank - param->NewRank, param->NewRank);
    group->SetActive(
        !UserData::Instance()->IsReleaseArenaShuffle(param->ArenaFlag));   // from then on it changes by itself
    group->SetText(eTextId::ARENA_GROUP_KANA, param->Group);
    // The emptiness check also guards Rewards[0] below. Only the first reward is named, even if
    // more are given.
    bool hasReward = param->IsNewRecord && !param->Rewards.IsEmpty();
    rewardObject->SetActive(hasReward);
    if (hasReward)
        reward->SetText(eTextId::MISSION_REWARD_TEXT,
                        RewardUtility::GetRewardName(param->Rewards[0].Id, param->Rewards[0].Type),
                        param->Rewards[0].Received);
}

// The particles wait until the dialog has fully opened, and stop as soon as it begins to close.
void PartsDialogBulkRankingUp::FinishShow() { emblem->SetParticleActive(true); }

void PartsDialogBulkRankingUp::StartHide() { emblem->SetParticleActive(false); }
