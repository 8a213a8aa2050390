/*
 * Holds the ranking's rows and shows them as plates. SetupApiRequest empties it, ShowFirst takes
 * the first answer, and AddPage joins further pages to either end. Filling the first or last row
 * asks the hub for the page beyond, and firstPage to lastPage is the range already there. While
 * the list is being built scrollReadLock keeps its rows from asking.
 */
#include "modes/sekai/ranking/PartsGlobalRaidRankingScrollController.h"

#include "core/text/TextId.h"
#include "data/UnitDataForView.h"
#include "engine/ui/UISprite.h"
#include "outgame/clan/FavoriteUnitIcon.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsGlobalRaidRankingPlate, basePlateSprite, unitIconParentTransform, rankNumberLabel, rankBg, userNameLabel,
       damageLabel, powerLabel)
FIELDS_ON(CustomUIScrollContentController, PartsGlobalRaidRankingScrollController, alertLabel)

static constexpr eResourceId PLATE = eResourceId::SCROLL_ITEM_GLOBAL_RAID_RANKING_PLATE;

void PartsGlobalRaidRankingScrollController::SetupApiRequest(eRankingType type)
{
    rankingType = type;
    ranking.Clear();
    firstPage = lastPage = 0;
    endPageFlag = false;
}

// Takes over the first answer and builds the list, around the player's own row if that was asked
// for and he is in it. If several rows have his rank, the last one counts.
void PartsGlobalRaidRankingScrollController::ShowFirst(const SekaiRankingReceiveParam& answer, bool isMyRank)
{
    // Must be set before the list is built, as the plates compare their rank with it.
    myRank = answer.MyRank;
    ranking = answer.Ranking;
    endPageFlag = ranking.IsEmpty();
    alertLabel->SetActive(ranking.IsEmpty());
    int own = -1;
    for (int i = 0; i < ranking.Count(); i++)
        if (ranking[i].Rank == myRank)
            own = i;
    scrollReadLock = true;
    if (isMyRank && own >= 0) {
        // The answer is then the page he stands on: rank 25 is on page 2. The clan's ranking has
        // no pages, so its range stays at 0.
        if (rankingType == eRankingType::WHOLE)
            firstPage = lastPage = GlobalRaidDefine::PageOf(myRank);
        // Of ten rows, 0 and 1 are shown at the top, 2 to 7 in the centre, 8 and 9 at the bottom.
        CreateIndex(PLATE, ranking.Count(), own, own < 2 ? eIndexPos::TOP : own < ranking.Count() - 2 ? eIndexPos::CENTER
                                                                                                  : eIndexPos::BOTTOM);
    } else {
        Create(PLATE, ranking.Count(), true);
    }
    scrollReadLock = false;
    // The rows couldn't ask while the lock was on, so this is made up for here.
    if (isMyRank && own >= 0 && rankingType == eRankingType::WHOLE)
        AskForNeighbours(own);
}

// Near an end of his page he sees who follows there, too.
void PartsGlobalRaidRankingScrollController::AskForNeighbours(int own)
{
    // Indexes within a page of ten. Rank 12 is at index 1 of page 1 and asks for page 0; rank 18
    // is at index 7 and asks for page 2. One side at most is asked, because a second request would
    // make the hub drop the answer to the first.
    constexpr int FRONT_MAX_INDEX = 2, BOTTOM_MIN_INDEX = 7;
    if (own <= FRONT_MAX_INDEX)
        rankingHub->RequestNextRanking(firstPage - 1, true);
    else if (own >= BOTTOM_MIN_INDEX)
        rankingHub->RequestNextRanking(lastPage + 1, false);
}

void PartsGlobalRaidRankingScrollController::AddPage(const SekaiRankingReceiveParam& answer, int page, bool isFront)
{
    (isFront ? firstPage : lastPage) = page;
    // The page has been noted above even if it is empty, so it isn't asked for again. The rows
    // already there stay.
    endPageFlag |= answer.Ranking.IsEmpty();
    if (answer.Ranking.IsEmpty())
        return;
    scrollReadLock = true;
    if (isFront) {
        // The new rows go before the old ones, so every old index moves up by their number: after
        // ten new rows the former 0 is 10.
        List<SekaiRanking> later = ranking;
        ranking = answer.Ranking;
        ranking.AddRange(later);
        CreateFront(PLATE, ranking.Count());
    } else {
        ranking.AddRange(answer.Ranking);
        Create(PLATE, ranking.Count(), false);
    }
    scrollReadLock = false;
}

bool PartsGlobalRaidRankingScrollController::CheckPageRange(int page, bool isFront) const
{
    // With pages 2 to 3 there, 1 and 4 pass, while 2, 3 and -1 don't. The end flag stops requests
    // towards the back alone.
    return page >= 0 && (page < firstPage || page > lastPage) && (isFront || !endPageFlag);
}

void PartsGlobalRaidRankingScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsGlobalRaidRankingPlate>(contents, dataIndex, ranking.Count(), [this](auto& plate, int index) {
        plate.Initialize(ranking[index], myRank);
    });
    // A clan's ranking is complete from the start, so its ends ask for nothing.
    if (scrollReadLock || rankingType == eRankingType::IN_CLAN)
        return;
    // With ten rows, index 9 asks for the page after and index 0 for the one before. On page 0
    // that would be -1, which CheckPageRange refuses.
    if (dataIndex >= ranking.Count() - 1)
        rankingHub->RequestNextRanking(lastPage + 1, false);
    else if (dataIndex < 1)
        rankingHub->RequestNextRanking(firstPage - 1, true);
}

void PartsGlobalRaidRankingPlate::Initialize(const SekaiRanking& entry, int myRank)
{
    constexpr const char* SHIELDS[] = {"common_ranking_plate_1st", "common_ranking_plate_2nd", "common_ranking_plate_3rd"};
    basePlateSprite->SetSpriteName(entry.Rank == myRank ? "common_info_area_mine" : "common_info_area");
    // Ranks 1 to 3 get a shield in place of the number. The check also keeps the index into
    // SHIELDS between 0 and 2.
    bool hasShield = entry.Rank >= 1 && entry.Rank <= 3;
    rankBg->SetActive(hasShield);
    if (hasShield)
        rankBg->SetSpriteName(SHIELDS[entry.Rank - 1]);
    rankNumberLabel->SetActive(!hasShield);
    rankNumberLabel->SetText(eTextId::NUM, entry.Rank);
    userNameLabel->SetText(entry.Name);
    damageLabel->SetTextCurrency(entry.Damage);
    powerLabel->SetTextCurrency(entry.TotalPower);
    // The player's own id goes along for his own row; the others pass 0.
    int viewerId = entry.Rank == myRank ? UserData::Instance()->UserInfo->ViewerId : 0;
    ShowFavoriteUnit(unitIcon, unitIconParentTransform, entry.FavoriteUnit, viewerId);
    unitIcon->SetScale(eUnitIconScale::SMALL);
    unitIcon->ButtonObject()->SetCollider(false);
}
