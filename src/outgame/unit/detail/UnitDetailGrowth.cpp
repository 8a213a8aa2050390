// What makes a unit stronger at one stroke: all equipment that fits, a rank, or everything that helps.
#include "core/text/TextId.h"
#include "modes/quest/where/PartsDialogRecommendedQuest.h"
#include "network/ApiManager.h"
#include "outgame/unit/GrowthRequests.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "outgame/unit/detail/PartsViewUnitDetailStatus.h"
#include "outgame/unit/detail/RecommendedPlan.h"
#include "outgame/unit/detail/UnitDetailEffectManager.h"
#include "outgame/unit/detail/UnitLvup.h"
#include "outgame/unit/detail/UnitSkill.h"
#include "outgame/unit/detail/ViewUnitDetail.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "skeleton/SkeletonDefine.h"
#include "sound/SoundManager.h"
#include "ui/figure/PartsUnitSkeleton.h"
#include "ui/screen/ViewManager.h"

static List<ItemInfo> SweetsFor(int unitId, int slotIndex)
{
    List<ItemInfo> items;
    for (const auto& [itemId, count] : UnitUtility::CalcPortionInfo(unitId, slotIndex))
        items.Add({itemId, count, UserData::Instance()->SearchPossession(eInventoryType::Item, itemId)});
    return items;
}

void ViewUnitDetail::Celebrate(eSE sound, int effect)
{
    ViewRefresh();
    soundMgr->PlaySe(sound);
    auto figure = viewMgr->UnitSkeleton();
    effectManager->Play(UnitDetailEffectManager::eEffectId(effect), figure->SkeletonPosition());
    figure->Play(eSkeletonCharacterAnimeId::JOY_LONG);
}

// From a certain star on it looks different.
void ViewUnitDetail::OnRarityUpUpdate()
{
    if (UnitUtility::OwnUnit(unitId).UnitRarity == UnitDefine::SKIN_CHANGE_RARITY)
        changeUnit(eChangeUnitType::CHANGE_RARITY);
    else
        ViewRefresh();
    viewMgr->UnitSkeleton()->Play(eSkeletonCharacterAnimeId::JOY_LONG);
}

void ViewUnitDetail::StartPromotion(bool isBulkEquipment)
{
    Action<> onRisen =
        Bind(this, &ViewUnitDetail::Celebrate, eSE::SYS_CHAR_RANK_UP, int(UnitDetailEffectManager::eEffectId::RankUp));
    if (!isBulkEquipment) {
        apiMgr->AddUnitPromotionPostParam(
            {.unitId = unitId, .currentPromotionLevel = UnitUtility::OwnUnit(unitId).PromotionLevel});
        return apiMgr->Exec(onRisen);
    }
    Dialogs::OpenBulkEquipPromotion(unitId, Bind(this, [this, onRisen] {
        UnitUtility::BulkEquipment bulk = UnitUtility::CalcBulkEquipment(unitId, false);
        apiMgr->AddUnitEquipPromotionPostParam({.unitId = unitId,
                                                .equipRecipeList = UnitUtility::EquipDictionaryToList(bulk.materials),
                                                .itemList = SweetsFor(unitId, -1)});
        apiMgr->Exec(onRisen);
    }));
}

void ViewUnitDetail::StartBulkEquipment()
{
    Dialogs::OpenBulkEquipment(unitId, Bind(this, [this] {
        UnitUtility::BulkEquipment bulk = UnitUtility::CalcBulkEquipment(unitId, false);
        List<int> slots;
        for (const auto& [number, slot] : bulk.slots)
            slots.Add(number);
        apiMgr->AddUnitMultiEquipPostParam({.unitId = unitId,
                                            .equipSlotNumList = slots,
                                            .equipRecipeList = UnitUtility::EquipDictionaryToList(bulk.materials),
                                            .itemList = SweetsFor(unitId, -1)});
        apiMgr->Exec(Bind(this, &ViewUnitDetail::Celebrate, eSE::SYS_EQUIP,
                          int(UnitDetailEffectManager::eEffectId::LevelUp1)));
    }));
}

RecommendedPlan ViewUnitDetail::MakePlan() const
{
    return {unitId, partsLvup->UseItemDictionary(), partsSkill->SkillInfoList()};
}

void ViewUnitDetail::UpdateRecommendedEnable()
{
    bool canGrow = !MakePlan().IsEmpty();
    partsViewUnitDetailStatus->SetRecommendedEnable(canGrow || UnitUtility::IsObtainEquipment(unitId), canGrow);
}

// Where nothing can be done now, it tells what to look for.
void ViewUnitDetail::onClickRecommended()
{
    RecommendedPlan plan = MakePlan();
    if (plan.IsEmpty())
        return insertApiCommunication(Bind(
            this, [this] { Dialogs::OpenRecommendedQuest(unitId, Bind(this, &ViewUnitDetail::ViewRefresh)); }));
    Dialogs::OpenRecommendedEnhance(plan.shown, Bind(this, [this] {
        apiMgr->AddAutomaticEnhancePostParam(MakePlan().Request());   // what was chosen may have been sent meanwhile
        partsLvup->ForgetChosen();
        partsSkill->ForgetChosen();
        apiMgr->Exec(Bind(this, &ViewUnitDetail::Celebrate, eSE::SYS_AUTO_UNIT_LV_UP,
                          int(UnitDetailEffectManager::eEffectId::LevelUp2)),
                     Bind(this, [this](int) { ViewRefresh(); }));
    }));
}
