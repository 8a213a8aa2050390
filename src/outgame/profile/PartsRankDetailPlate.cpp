/*
 * Shows the promotion ranks above the one that a unit has reached, each with the equipment it asks
 * for. Init collects those ranks and builds the scroll list, which then asks for its plates by
 * index. A plate gets just the unit and the rank and looks up its equipment itself, so unitId and
 * rankDetailList have to stay in step with the list on the screen.
 */
#include "outgame/profile/PartsRankDetailPlate.h"

#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitPromotion.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/popup/PopUpDialogs.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "rules/OwnUnits.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRankDetailPlate, imgArray, imgButtonArray, rankText)
FIELDS_ON(CustomUIScrollContentController, PartsRankDetailPlateController, rarityMaxAlert)

void PartsRankDetailPlate::SetInfo(int unitId, int rank)
{
    UnitUtility::SetUnitRankLabel(*rankText, rank, true);
    auto promotion = MasterDataManager::Instance()->masterUnitPromotion->Get(unitId, rank);
    if (!promotion)
        return;
    // The picture, the button and the equipment slot of a place share one index, so imgButtonArray
    // and equip_slot must reach at least as far as imgArray.
    for (int i = 0; i < imgArray.Count(); i++) {
        int equipmentId = promotion->equip_slot[i];
        imgArray[i]->SetMainTexture(ResourceIcons::LoadIconEquipmentImmediately(equipmentId));
        Dialogs::TellWhenHeld(*imgButtonArray[i], equipmentId, eInventoryType::Equip);
    }
}

void PartsRankDetailPlateController::Init(int id)
{
    unitId = id;
    rankDetailList.Clear();
    int reached = UnitUtility::OwnUnit(unitId).PromotionLevel;
    // The rank already reached is left out: at rank 7, with rows for 6 to 9, the list gets 8 and
    // 9, in the order of the master.
    for (auto promotion : MasterDataManager::Instance()->masterUnitPromotion->GetAllUnitPromotion(unitId))
        if (promotion->promotion_level > reached)
            rankDetailList.Add(promotion->promotion_level);
    curUIScrollContent->SetActive(!rankDetailList.IsEmpty());
    rarityMaxAlert->SetActive(rankDetailList.IsEmpty());
    // An empty list is never created; the alert stands in its place.
    if (!rankDetailList.IsEmpty())
        Create(eResourceId::SCROLL_ITEM_PARTS_RANK_DETAIL_PLATE, rankDetailList.Count(), true);
}

void PartsRankDetailPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsRankDetailPlate>(contents, dataIndex, rankDetailList.Count(), [this](auto& plate, int index) {
        plate.SetInfo(unitId, rankDetailList[index]);
    });
}
