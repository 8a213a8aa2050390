/*
 * Opens and fills the dialog that announces a clan's rank, either for one period or for the whole
 * battle. The opener wraps the result in a param, which also makes the title, and hands it to the
 * dialog manager. InitializeParam then takes the result back out of the param and fills the
 * emblem, the text, the rewards and the background from it. A Period of 0 stands for the whole
 * battle throughout. The emblem's particles are switched apart from this, when showing ends and
 * when hiding starts.
 */
#include "modes/clan_battle/ranking/PartsDialogClanBattleRankingRelease.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/clan_battle/ClanBattleRewards.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/ranking/ClanRankingDialogs.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingEmblem.h"
#include "outgame/popup/PopUpDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogClanBattleRankingRelease, announcementLabel, rewardIcons, bgTexture, partsClanBattleRankingEmblem)

using namespace ClanBattleUtil;

// True only for one period of a season that has several. Period 2 of such a season is named by its
// ordinal. Period 0 gives false, and so does period 1 of a one-period season, so these two are
// named by their month.
static bool IsOfPeriod(const RankResult& result) { return result.Period != 0 && !IsOnePeriodSeason(result.ClanBattleId); }

ParamDialogClanBattleRankingRelease::ParamDialogClanBattleRankingRelease(const RankResult& result)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_BATTLE_RANKING_RELEASE), RankResultData(result)
{
    // Goes by the same test as the announcement text in InitializeParam, so title and text name
    // the result alike.
    std::string name = IsOfPeriod(result) ? ConstText::Format(eTextId::CLAN_BATTLE_PERIOD_NUM,
                                                              CreateOrdinalNumberText(result.Period))
                                          : MonthName(result.ClanBattleId);
    SetTitle(ConstText::Format(eTextId::CLAN_BATTLE_RANKING_ANNOUNCE, name));
    SetOneButtonParam(eTextId::CLOSE, false);
}

void Dialogs::OpenParamDialogClanBattleRankingRelease(const RankResult& result, Action<> finishHide)
{
    auto param = MakeShared<ParamDialogClanBattleRankingRelease>(result);
    // Has to be set before the dialog is opened, since the param is the only way the callback
    // reaches it.
    param->FinishHideCallback = std::move(finishHide);
    DialogManager::Instance()->OpenBigCommon(eDialogId::CLAN_BATTLE_RANKING_RELEASE, param);
}

void PartsDialogClanBattleRankingRelease::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    constexpr int TOTAL = 1, PERIOD = 2;   // the pictures
    // A param of another type gives null here, and the dialog's widgets are then left as they are.
    auto param = given.As<ParamDialogClanBattleRankingRelease>();
    if (!param)
        return;
    // Refers into the param, which the local shared pointer keeps alive until the method ends.
    const RankResult& result = param->RankResultData;
    partsClanBattleRankingEmblem->Initialize(result);
    if (IsOfPeriod(result))
        announcementLabel->SetText(eTextId::CLAN_BATTLE_RANKING_RELEASE_ANNOUNCE, CreateOrdinalNumberText(result.Period));
    else
        announcementLabel->SetText(eTextId::CLAN_BATTLE_RANKING_RELEASE_ANNOUNCE_ONE_PERIOD, MonthName(result.ClanBattleId));
    ShowRewards(result);
    // Without a row in the schedule the background stays as it is, while text and rewards are
    // shown all the same.
    auto season = masterDataMgr->masterClanBattleSchedule->Get(result.ClanBattleId);
    if (season)
        bgTexture->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(
            eResourceId::BG_CLANBATTLE_RANKING_RELEASE,
            ResourceManager::CreateIndex(season->resource_id, result.Period != 0 ? PERIOD : TOTAL)));
}

// Picks the reward table by Period alone: 0 reads the total ranks, anything else the ranks of that
// period. Period 1 of a one-period season therefore gets period rewards, though its text names the
// month.
void PartsDialogClanBattleRankingRelease::ShowRewards(const RankResult& result)
{
    List<InventoryInfo> rewards = result.Period == 0
                                      ? GetTotalRankRewardList(result.ClanBattleId, result.ClanRank)
                                      : GetPeriodRankRewardList(result.ClanBattleId, result.Period, result.ClanRank);
    for (int i = 0; i < rewards.Count(); i++) {
        ItemIcon& icon = icons.At(i, rewardIcons);
        icon.SetId(rewards[i].Id, rewards[i].Type);
        icon.SetUseNum(rewards[i].Count);
        icon.SetNumberSize(30);
        Dialogs::TellWhenHeld(icon, rewards[i].Type);
    }
    // With three rewards places 0 to 2 are filled and hiding starts at 3. An empty list starts it
    // at 0, so no icon is left from an earlier call.
    icons.HideFrom(rewards.Count());
}

void PartsDialogClanBattleRankingRelease::FinishShow() { partsClanBattleRankingEmblem->SetParticleActive(true); }
void PartsDialogClanBattleRankingRelease::StartHide() { partsClanBattleRankingEmblem->SetParticleActive(false); }
