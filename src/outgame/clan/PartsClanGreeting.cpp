#include "outgame/clan/PartsClanGreeting.h"

#include "data/ClanRecords.h"
#include "data/UnitDataForView.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanGreeting, facialCharacter, leaderNameLabel, descriptionLabel)

void PartsClanGreeting::Show(const ClanInfo& clan)
{
    int unitId = clan.LeaderFavoriteUnit ? clan.LeaderFavoriteUnit->Id : 0;
    if (unitId != facialCharacter->UnitId())
        facialCharacter->SetUpUiSkeletonCharacterRegistCommon(unitId);
    leaderNameLabel->SetText(clan.LeaderName);
    descriptionLabel->SetText(clan.Description);
}
