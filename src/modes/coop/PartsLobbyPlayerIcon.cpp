/*
 * Fills a lobby icon from the member's chosen unit: picture, battle position, level, frame and
 * stars.
 */
#include "modes/coop/PartsLobbyPlayerIcon.h"

#include "data/CoopRecords.h"
#include "data/UnitDataForView.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "rules/PromotionDefine.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsLobbyPlayerIcon, iconImg, starArray, gradeSprite, battleStyle, lvLable)

// Everybody comes in his first look.
void PartsLobbyPlayerIcon::SetData(const CoopMemberInfo& member)
{
    // The member has to come with an Avatar, as all that follows reads it.
    const UnitDataForView& avatar = *member.Avatar;
    iconImg->SetMainTexture(UnitUtility::LoadUnitIconTexture(avatar.Id, 1));
    // For a unit that the master data doesn't have, the sprite set before stays.
    if (auto unit = MasterDataManager::Instance()->masterUnitData->Get(avatar.Id))
        battleStyle->SetSpriteName(
            UnitUtility::GetUnitBattlePosIconSpriteName(static_cast<float>(unit->SearchAreaWidth)));
    lvLable->SetTextNum(avatar.UnitLevel);
    gradeSprite->SetSpriteName(PromotionDefine::GetPromotionLevelFrameSpriteName(avatar.PromotionLevel));
    // Stars beyond the rarity are switched off, so none is left from an earlier member. With a
    // rarity of 3, stars 0 to 2 show.
    for (int i = 0; i < starArray.Count(); i++)
        starArray[i]->SetActive(i < avatar.UnitRarity);
}
