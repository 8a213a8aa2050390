/*
 * Shows how the candidates of one rarity came out, as a scrolling list of plates. The opener puts
 * the candidates and the rarity into a param, InitializeParam hands both to the controller, and
 * SetVotetData filters and sorts them before it creates the list. The scroll code then comes to
 * callbackContentSetData to have plates filled by index, so dispUnitList must stay in step with
 * the count given to Create.
 */
#include "outgame/vote/PartsDialogCharacterVoteRankingList.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterGuild.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "outgame/vote/VoteDialogs.h"
#include "outgame/vote/VoteUtility.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/PartsPositionPlate.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(CharacterVoteRankingPlate, charaThumb, rankingValue, rankingText, rankingBg, guildName, charaName, positionPlate,
       ratioOfVotesValue)
FIELDS(PartsDialogCharacterVoteRankingList, partsCharacterVoteRankingController)

ParamDialogCharacterVoteRankingList::ParamDialogCharacterVoteRankingList(const List<::VoteUnitData>& voteUnitData,
                                                                         int selectRarity)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CHARACTER_VOTE_RANKING_LIST), VoteUnitData(voteUnitData),
      SelectRarity(selectRarity)
{
}

void Dialogs::OpenDialogCharacterVoteRanking(const List<VoteUnitData>& voteUnitData, int selectRarity)
{
    auto param = MakeShared<ParamDialogCharacterVoteRankingList>(voteUnitData, selectRarity);
    param->SetTitle(ConstText::Format(eTextId::VOTE_RESULT_DETAIL_TITLE, selectRarity));
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::CHARACTER_VOTE_RANKING, param);
}

void PartsDialogCharacterVoteRankingList::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // A param of another type is passed over, and the list stays as it was.
    if (auto param = given.As<ParamDialogCharacterVoteRankingList>())
        partsCharacterVoteRankingController->SetVotetData(param->VoteUnitData, param->SelectRarity);
}

void PartsCharacterVoteRankingController::SetVotetData(const List<VoteUnitData>& voteUnitData, int selectRarity)
{
    dispUnitList.Clear();
    // The caller may hand over candidates of all rarities; those of selectRarity stay.
    for (const VoteUnitData& unit : voteUnitData)
        if (unit.Rarity == selectRarity)
            dispUnitList.Add(unit);
    // Rank 1 comes first, so the plate index follows the ranking.
    dispUnitList.Sort([](const VoteUnitData& a, const VoteUnitData& b) { return a.Rank < b.Rank; });
    Create(eResourceId::SCROLL_ITEM_PARTS_CHARACTER_VOTE_RANKING_PLATE, dispUnitList.Count(), true);
}

void PartsCharacterVoteRankingController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<CharacterVoteRankingPlate>(contents, dataIndex, dispUnitList.Count(),
                                            [this](CharacterVoteRankingPlate& plate, int index) {
                                                // The index counts within dispUnitList, not within
                                                // the list that SetVotetData was given.
                                                const VoteUnitData& unit = dispUnitList[index];
                                                plate.SetUpPlate(unit.UnitId, unit.Rank, unit.Ratio);
                                            });
}

void CharacterVoteRankingPlate::SetUpPlate(int unitId, int ranking, int ratio)
{
    auto master = MasterDataManager::Instance();
    charaThumb->SetMainTexture(ResourceManager::LoadIconCharaVoteThumbImmediately(unitId));
    rankingBg->SetSpriteName(VoteUtility::GetRankBgSpriteName(ranking));
    rankingValue->SetTextNum(ranking);
    // The outline colour goes with the rank and is given to the number and to rankingText, whose
    // wording isn't set here.
    for (Ref<CustomUILabel> label : {rankingValue, rankingText})
        label->SetEffectColor(ColorUtil::Color(VoteUtility::GetRankOutLineColor(ranking)));
    if (auto profile = master->masterUnitProfile->Get(unitId)) {
        guildName->SetText(master->masterGuild->GetGuildName(profile->guild_id));
        charaName->SetText(profile->unit_name);
    }
    // The position isn't read as such; it is worked out from how wide the unit searches.
    if (auto unit = master->masterUnitData->Get(unitId))
        positionPlate->SetPosition(UnitUtility::GetUnitPosType(static_cast<float>(unit->SearchAreaWidth)));
    // The ratio counts in tenths: 125 is shown as 12.5. Dividing by 10.0 and not by 10 keeps the
    // decimal.
    ratioOfVotesValue->SetText(eTextId::VOTE_RATIO_VALUE, ratio / 10.0);
}
