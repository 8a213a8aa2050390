/*
 * Shows the rewards of a raid in one dialog with two uses: boxes for the damage of all players
 * together, or rewards by rank. Both public functions go through Open, which packs the id and the
 * kind into a parameter object. InitializeParam reads that object back, and BoxesOf or RanksOf
 * turns the master data into rows for the list.
 */
#include "modes/sekai/ranking/PartsDialogSekaiDamageRankingReward.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/sekai/MasterSekaiBossDamageRankReward.h"
#include "data/master/sekai/MasterSekaiBossFixReward.h"
#include "modes/sekai/SekaiUtility.h"
#include "outgame/reward/PartsDialogRankingReward.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogSekaiDamageRankingReward, scrollContoller, topInfoLabel)

ParamDialogGlobalRaidDamageRankingReward::ParamDialogGlobalRaidDamageRankingReward()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SEKAI_DAMAGE_RANKING_REWARD)
{
}

// The id means a raid if isForAll is set and a damage ranking otherwise, so the two must be set
// together. Both kinds open under the same dialog id; the title and the parameter tell them apart.
static void Open(int id, bool isForAll)
{
    auto param = MakeShared<ParamDialogGlobalRaidDamageRankingReward>();
    param->DamageRankingId = id;
    param->FixReward = isForAll;
    param->SetTitle(isForAll ? eTextId::SEKAI_FIX_REWARD_TITLE : eTextId::DAMAGE_RANKING_REWARD);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::CLAN_BATTLE_BOSS_DAMAGE_RANKING_REWARD, param);
}

void Dialogs::OpenGlobalRaidDamageRankingReward(int damageRankingId) { Open(damageRankingId, false); }
void Dialogs::OpenGlobalRaidFixReward(int sekaiId) { Open(sekaiId, true); }

// A row for each box of this raid, titled with the damage that DamageFor gives for it. The rows
// keep the order of GetBossFixRewardList.
static List<RankingRewardData> BoxesOf(int sekaiId)
{
    List<RankingRewardData> rows;
    for (Ref<const Master::SekaiBossFixReward> box : SekaiUtility::GetBossFixRewardList(sekaiId))
        rows.Add({.Title = ConstText::Format(eTextId::SEKAI_FIX_REWARD_PLATE_TITLE,
                                             ToStringCurrency(SekaiUtility::DamageFor(*box))),
                  .RewardList = box->Rewards()});
    return rows;
}

// Picks the rows of one ranking from the table of them all. A negative ranking_to means there is
// no lower end: from 1001 to -1 gets a title made with 1001. Other rows leave the title empty and
// carry their range in RankFrom and RankTo.
static List<RankingRewardData> RanksOf(int damageRankingId)
{
    List<RankingRewardData> rows;
    for (auto rank : MasterDataManager::Instance()->masterSekaiBossDamageRankReward->RewardList())
        if (rank->damage_rank_id == damageRankingId)
            rows.Add({.RankFrom = rank->ranking_from,
                      .RankTo = rank->ranking_to,
                      .Title = rank->ranking_to < 0 ? ConstText::Format(eTextId::RANKING_AFTER_RANK, rank->ranking_from) : "",
                      .RewardList = rank->Rewards()});
    return rows;
}

void PartsDialogSekaiDamageRankingReward::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // Parameters of another type give null here, and the dialog is left as it is.
    auto param = given.As<ParamDialogGlobalRaidDamageRankingReward>();
    if (!param)
        return;
    topInfoLabel->SetText(param->FixReward ? eTextId::SEKAI_FIX_REWARD_TEXT : eTextId::SEKAI_DAMAGE_RANKING_REWARD_TEXT);
    scrollContoller->Show(RewardDefine::eRewardTypes::CONTRIBUTION,
                          param->FixReward ? BoxesOf(param->DamageRankingId) : RanksOf(param->DamageRankingId));
}

// One above the dialog's own depth, so that the list is drawn over it.
void PartsDialogSekaiDamageRankingReward::SetDepth(int depth) { scrollContoller->SetSortOrder(depth + 1); }
