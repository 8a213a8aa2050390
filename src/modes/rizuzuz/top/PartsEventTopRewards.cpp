/*
 * Fills the reward places of the event's first screen from the selected event's item row. Show
 * hands each place its item id, or 0 when the event has no row, and ShowItem decides whether the
 * place is seen and whether it stands for a character's memory or a plain item. ShowCondition
 * writes to a single label that the places share, so Show hides it before the first place is
 * filled.
 */
#include "modes/rizuzuz/top/PartsEventTopRewards.h"

#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/eInventoryType.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/rizuzuz/MasterRizuzuzItem.h"
#include "data/master/rizuzuz/MasterRizuzuzUnlockUnitCondition.h"
#include "data/master/unit/MasterUnitRarity.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzMissions.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/unit/UnitReleaseDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEventTopRewards, rewardItemInfos, rewardLimitdConditionText)

using namespace RizuzuzUtility;

void PartsEventTopRewards::Show()
{
    FindManagers();
    rewardLimitdConditionText->SetActive(false);
    auto items = masterDataMgr->masterRizuzuzItem->Get(SelectedEvent().SelectedEventId);
    for (int i = 0; i < rewardItemInfos.Count(); i++)
        ShowItem(rewardItemInfos[i], items ? items->unit_material_id[i] : 0);
}

void PartsEventTopRewards::ShowItem(const RewardItemGetInfo& place, int itemId)
{
    // An id without a master row hides the whole place and ends here; 0 is what Show passes when
    // the event has no row.
    auto item = masterDataMgr->masterItemData->Get(itemId);
    bool isMemory = item && item->Type == static_cast<int>(eItemType::Material);
    auto unit = isMemory ? masterDataMgr->masterUnitRarity->GetWithUnitMaterialId(itemId) : nullptr;
    // A Material whose character can't be found is hidden as well, while other kinds of item need
    // no character.
    place.Base->SetActive(item && (unit || !isMemory));
    if (!item)
        return;
    auto user = UserData::Instance();
    place.CountLabel->SetTextNum(user->SearchPossession(eInventoryType::Item, itemId));
    place.InfoButton->SetActive(isMemory);
    if (!unit) {
        place.IconTexture->SetMainTexture(resourceMgr->LoadIconItemImmediately(itemId));
        place.NowReleaseSprite->SetActive(false);
        return;
    }
    place.IconTexture->SetMainTexture(
        resourceMgr->LoadResourceImmediately<Texture>(eResourceId::MEMORY_PIECE_NO_FRAME, itemId));
    place.NowReleaseSprite->SetActive(user->IsMyUnit(unit->unit_id));
    // The unit's id is copied into the handler, so a later tap doesn't need the row.
    place.InfoButton->onClick = {Bind(this, [unitId = unit->unit_id] { Dialogs::TellOfUnit(unitId); })};
    if (IsEventUnlockUnit(SelectedEvent().SelectedEventId, unit->unit_id))
        ShowCondition(unit->unit_id);
}

void PartsEventTopRewards::ShowCondition(int unitId)
{
    rewardLimitdConditionText->SetActive(true);
    // Owning the character settles the text before any condition is looked up, so mission progress
    // is only worked out for one still to be won.
    if (UserData::Instance()->IsMyUnit(unitId))
        return rewardLimitdConditionText->SetText(eTextId::RIZUZUZ_EVENT_CHARA_GOT);
    auto condition = GetEventUnlockUnitConditionData(SelectedEvent().SelectedEventId, unitId);
    rewardLimitdConditionText->SetText(TextUtil::ReplaceNewLine(condition->top_description),
                                       CalcRizuzuzMissionProgress(condition->condition_mission_id));
}
