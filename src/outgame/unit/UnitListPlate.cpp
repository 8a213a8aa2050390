/*
 * Fills the plates of the unit list, and the lines that hold three of them or a title. A line
 * creates its plates once and later refills them, and SetUpPlate goes on to ShowOwned or
 * ShowMissing, depending on whether the player has the unit. Since the same plate shows one unit
 * after another, each path has to set or hide whatever the other may have left. Taps go back to
 * the caller through two callbacks, one for owned units and one for the rest.
 */
#include "outgame/unit/UnitListPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "engine/ui/input/UIProgressBar.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/PromotionDefine.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitSkin.h"
#include "ui/screen/TweenPatternSetting.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

// These lists name the members that refer to scene objects. What the code sets itself, such as
// unitId, plateType and plates, isn't among them.
FIELDS(UnitListPlate, plateFrameSprite, unitTexture, unitNameLabel, unitParameter, unitHeartSprite, notificationObject,
       uiButton, starIcon, uniqueEquipIcon, releaseOK, memoryGauge, memoryFill, memoryLabel)
FIELDS(UnitListPlates, titleObject, titleLabel, plateTransforms)

using UnitSort::eSortType;

static constexpr char CMN_STAR_ON[] = "icon_chara_rarity_on", CMN_STAR_OFF[] = "icon_chara_rarity_off";

// What stands before the value; NONE: the value says nothing more than the plate.
static eTextId SortLabelOf(eSortType type)
{
    switch (type) {
    case eSortType::LV:
        return eTextId::CHARA_LIST_LV;
    case eSortType::POWER:
        return eTextId::CHARA_LIST_BATTLE_POWER;
    case eSortType::HP:
        return eTextId::CHARA_LIST_HP;
    case eSortType::ATK:
        return eTextId::CHARA_LIST_PHYSICAL_OFFENSE;
    case eSortType::MAGIC_ATK:
        return eTextId::CHARA_LIST_MAGIC_OFFENSE;
    case eSortType::DEF:
        return eTextId::CHARA_LIST_PHYSICAL_DEFENSE;
    case eSortType::MAGIC_DEF:
        return eTextId::CHARA_LIST_MAGIC_DEFENSE;
    case eSortType::RANK:
        return eTextId::CHARA_LIST_RANK;
    default:
        return eTextId::NONE;
    }
}

// Can be called again for another unit. The id and the type are stored first, because ShowMissing
// and setReleaseInfo read them from the members.
void UnitListPlate::SetUpPlate(int newUnitId, UnitPlateType type, eSortType sortType)
{
    unitId = newUnitId;
    plateType = type;
    auto user = UserData::Instance();
    auto master = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    unitNameLabel->SetText(master->UnitName);
    notificationObject->SetActive(user->IsNotificationUnit(unitId));
    auto unit = user->UnitParameterDictionary.Get(unitId, nullptr);
    // Ownership alone decides this, not the type, and with it which of the two tap handlers will
    // answer.
    uiButton->SetEnabled(bool(unit));
    if (unit)
        ShowOwned(*unit, sortType);
    else
        ShowMissing();
    setReleaseInfo();
    // Made at the first call and then kept, so a refilled plate goes on with the same loader.
    if (!itemThumbnailAutoLoader)
        itemThumbnailAutoLoader.emplace(unitTexture, eResourceId::ICON_UNIT_PLATE_TEXTURE);
    // An owned unit shows the icon its player has set, any other the look that belongs to its
    // initial stars.
    int look = unit ? UnitUtility::GetSetSkinNo(*unit->UniqueData, UnitDefine::eSkinType::Icon) : master->Rarity;
    itemThumbnailAutoLoader->Load(UnitUtility::GetSkinId(unitId, look));
}

void UnitListPlate::ShowOwned(const UnitParameter& unit, eSortType sortType)
{
    const UnitData& data = *unit.UniqueData;
    ShowSortValue(unit, sortType);
    starIcon->SetStars(data.UnitRarity, CMN_STAR_ON, CMN_STAR_OFF);
    setUniqueEquipIcon(UnitUtility::CheckEquippedUnique(data));
    plateFrameSprite->SetSpriteName(PromotionDefine::GetRankBgPlateSpriteName(data.PromotionLevel));
}

// There are three ways to show the value. Bond has the heart in place of a name, rank has a label
// function of its own, and the others put name and value together. For a type without a name the
// label is hidden, so the text it still gets isn't seen.
void UnitListPlate::ShowSortValue(const UnitParameter& unit, eSortType sortType)
{
    eTextId name = SortLabelOf(sortType);
    bool isBond = sortType == eSortType::AFFECTION_RANK;
    unitHeartSprite->SetActive(isBond);
    unitParameter->SetActive(isBond || name != eTextId::NONE);
    if (sortType == eSortType::RANK)
        UnitUtility::SetUnitRankLabel(*unitParameter, unit.UniqueData->PromotionLevel, true);
    else
        unitParameter->SetText((isBond ? "" : ConstText::Name(name)) +
                               UnitSort::GetSortTypeParameterValueString(unit, sortType));
}

void UnitListPlate::ShowMissing()
{
    auto master = MasterDataManager::Instance();
    unitHeartSprite->SetActive(false);
    unitParameter->SetActive(false);
    starIcon->SetStars(master->masterUnitData->Get(unitId)->Rarity, CMN_STAR_ON, CMN_STAR_OFF);
    setUniqueEquipIcon(false);
    // A unit that isn't there has no rank yet, so it gets the frame of rank 1.
    plateFrameSprite->SetSpriteName(PromotionDefine::GetRankBgPlateSpriteName(1));
    // Without a condition, needed is 0. Then the material isn't asked for, nothing is divided by
    // zero, and the gauge counts as full.
    auto condition = master->masterUnlockUnitCondition->Get(unitId);
    int needed = condition ? condition->ConsumeMaterialNum() : 0;
    int held = needed > 0 ? UserData::Instance()->SearchPossession(eInventoryType::Item, condition->MaterialId()) : 0;
    constexpr float NEARLY_THERE = 0.75f;
    // 29 of 40 is 0.725 and keeps the plain bar, 30 of 40 is 0.75 and turns it golden. With 50 of
    // 40 the gauge stops at 1, while the label still says how many are held. Without the
    // conversion to float, whole numbers would give 0 for everything below the full amount.
    float part = needed > 0 ? std::min(1.0f, float(held) / float(needed)) : 1;
    memoryGauge->SetValue(part);
    memoryFill->SetSpriteName(part < NEARLY_THERE ? "bar_fill" : "bar_fill_gold");
    memoryLabel->SetText(eTextId::PROGRESS_PARAM, held, needed);
}

void UnitListPlate::setUniqueEquipIcon(bool isWorn)
{
    constexpr float DURATION = 0.48f, INTERVAL = 2;
    uniqueEquipIcon->SetActive(isWorn);
    // Both fades are stopped before anything else, or a plate refilled with a unit without unique
    // equipment would go on hiding its stars in turns.
    starIcon->StopCrossFade();
    uniqueEquipIcon->StopCrossFade();
    if (!isWorn)
        return;
    // Same duration and interval but opposite flags, so that one is seen while the other is away.
    // Changing the times of one alone would put them out of step.
    starIcon->PlayCrossFade(true, DURATION, INTERVAL);
    uniqueEquipIcon->PlayCrossFade(false, DURATION, INTERVAL);
}

void UnitListPlate::setReleaseInfo()
{
    using enum UnitPlateType;
    bool isReady = plateType == UNIT_GET || plateType == CLASS_GET;
    releaseOK->SetActive(isReady);
    memoryGauge->SetActive(plateType != NONE);
    memoryLabel->SetActive(plateType != NONE);
    // Plates of missing units are disabled, so the sound of their tap is the disabled one. A unit
    // that can come now answers with the sound of OK.
    uiButton->ChangeDisabledSE(isReady ? CustomUIButton::eButtonSE::OK : CustomUIButton::eButtonSE::SMALL);
}

// Turns the line into a title. The plates are hidden, not destroyed, and serve again when the line
// gets units.
void UnitListPlates::Initialize(eTextId title)
{
    titleObject->SetActive(true);
    titleLabel->SetText(title);
    for (const auto& plate : plates)
        plate->SetActive(false);
}

void UnitListPlates::Initialize(const Units& units, int line, eSortType sortType, Action<int> onTap,
                                Action<int, UnitListPlate::UnitPlateType> onDisabledTap)
{
    titleObject->SetActive(false);
    // The loop below goes up to PLATE_MAX, so the scene must supply at least that many places.
    if (plates.IsEmpty())
        for (const auto& place : plateTransforms)
            plates.Add(ResourceManager::Instance()->InstantiateAndGetComponent<UnitListPlate>(
                eResourceId::PARTS_UNIT_PLATE, place));
    for (int i = 0; i < PLATE_MAX; i++) {
        auto [unitId, type] = units[i];
        UnitListPlate& plate = *plates[i];
        plate.SetActive(unitId != 0);
        // An empty place keeps the name, id and handlers of its last unit, and is merely hidden.
        if (unitId == 0)
            continue;
        plate.sceneObject->name = "unit" + std::to_string(unitId);   // so scripts find it wherever it is sorted to
        plate.SetUpPlate(unitId, type, sortType);
        TweenPatternSetting::CreateStepwise(plate, PLATE_MAX * line + i);
        // Assigned and not added, so a refilled plate doesn't also report its former unit. The id
        // and type are captured by value, and stay right after this loop has moved on.
        plate.UIButton()->onClick = {Bind(&plate, [=] { onTap(unitId); })};
        plate.UIButton()->onDisabledClick = {Bind(&plate, [=] { onDisabledTap(unitId, type); })};
    }
}

Ref<CustomUIButton> UnitListPlates::GetTutorialUnitPlate(int unitId) const
{
    // Hidden plates may still carry an old id, which is why being active is checked as well.
    for (const auto& plate : plates)
        if (plate->sceneObject->IsActiveSelf() && plate->CurrentUnitId() == unitId)
            return plate->UIButton();
    return nullptr;
}
