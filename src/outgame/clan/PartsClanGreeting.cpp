/*
 * Puts a clan's leader, ranking and texts on the screen. ShowOwn goes through Show with the stored
 * clan and then sets the ranking once more from the store.
 */
#include "outgame/clan/PartsClanGreeting.h"

#include "data/ClanTempData.h"
#include "data/UnitDataForView.h"
#include "outgame/clan/PartsClanRanking.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanGreeting, facialCharacter, ranking, leaderNameLabel, descriptionLabel)

void PartsClanGreeting::Show(const ClanInfo& clan)
{
    int unitId = clan.LeaderFavoriteUnit ? clan.LeaderFavoriteUnit->Id : 0;
    // No favourite counts as unit 0. A figure that already shows the unit isn't set up again.
    if (unitId != facialCharacter->UnitId())
        facialCharacter->SetUpUiSkeletonCharacterRegistCommon(unitId);
    ranking->Show(clan.CurrentPeriodRanking, clan.GradeRank);
    leaderNameLabel->SetText(clan.LeaderName);
    descriptionLabel->SetText(clan.Description);
}

void PartsClanGreeting::ShowOwn()
{
    auto store = ClanTempData::Instance();
    Show(*store->InfoData);
    // Comes after Show, whose ranking it replaces.
    ranking->Show(store->CurrentPeriodRanking, store->ClanGrade, store->LastTotalRanking);
}
