/*
 * Fills the plate with the player's own name, level, favourite and party powers, read afresh from
 * UserData at each Show.
 */
#include "modes/arena/PartsArenaOwnInfo.h"

#include "core/util/ColorUtil.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsArenaOwnInfo, playerInfo, favoriteIconParent, partyPowerLabels)

void PartsArenaOwnInfo::Show(const List<ePartyType>& parties)
{
    auto user = UserData::Instance();
    const UserInfo& own = *user->UserInfo;
    playerInfo->SetEmblemAndUserName(own.UserName, own.Emblem);
    playerInfo->SetUserLevel(ColorUtil::EnchantCode(eColorGradation::ParamEmphasisGreen, own.TeamLevel));
    // The labels set the count, so parties needs at least as many entries, in the order of the
    // labels.
    for (int i = 0; i < partyPowerLabels.Count(); i++)
        partyPowerLabels[i]->SetTextCurrency(user->CalcTotalPower(parties[i]), eColorGradation::ParamEmphasisOrange);
    // The icon is made at the first Show and used again later, so repeated calls don't stack
    // icons.
    if (!favoriteIcon)
        favoriteIcon = ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON,
                                                                                         favoriteIconParent);
    favoriteIcon->SetUnitIconForUserUnit(own.FavoriteUnitId);
    favoriteIcon->SetScale(eUnitIconScale::SMALL);
    // The icon is only to look at and takes no touch.
    favoriteIcon->ButtonObject()->SetCollider(false);
}
