/*
 * Lets the player choose the looks of a unit: its icon, figure, still and result motion.
 * updateCurrentUnit reads the looks in use into editBeforeSkinData and a copy, editingSkinData,
 * which the radio buttons change. The figure follows at once, but the server hears of it only when
 * the player leaves the unit by an arrow or leaves the view. Both go through updateSkinData, which
 * sends a changed copy and then runs the callback that goes on.
 */
#include "outgame/unit/ViewUnitSkin.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "network/ApiManager.h"
#include "outgame/unit/CollectionRequests.h"
#include "outgame/unit/PartsUnitSkinRadio.h"
#include "player/TempData.h"
#include "rules/OwnUnits.h"
#include "rules/UnitSkin.h"
#include "skeleton/SkeletonDefine.h"
#include "ui/figure/PartsUnitSkeleton.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewUnitSkin, arrowNode, leftArrowButton, rightArrowButton, charaName, sdCharaTap, sdCharacterRadio,
          resultMotionRadio, iconRadio, stillRadio)

using UnitDefine::eSkinType;

// None of these is 0, which in the stored data means that nothing was ever chosen.
static constexpr int FIRST_LOOK = 1, THIRD_STAR_LOOK = 3, COMMON_MOTION = 1, OWN_MOTION = 2;

static bool IsSame(const SkinData& a, const SkinData& b)
{
    return a.IconSkinId == b.IconSkinId && a.SdSkinId == b.SdSkinId && a.StillSkinId == b.StillSkinId &&
           a.MotionId == b.MotionId;
}

void ViewUnitSkin::StartView()
{
    int unitId = TempData::Instance()->SelectedUnitId;
    // Set before updateCurrentUnit, because updateSdCharacter compares with it: a figure that
    // already stands there with this unit and look isn't loaded a second time.
    currentSdSkinId = UnitUtility::GetSetSkinNo(unitId, eSkinType::Sd);
    SetActions();
    updateCurrentUnit(unitId);
    arrowNode->SetActive(TempData::Instance()->PossibleChangeSkinList.Count() > 1);
    callbackStartView();
}

void ViewUnitSkin::SetActions()
{
    leftArrowButton->onClick = {Bind(this, &ViewUnitSkin::onClickArrow, -1)};
    rightArrowButton->onClick = {Bind(this, &ViewUnitSkin::onClickArrow, 1)};
    sdCharaTap->onClick = {Bind(this, &ViewUnitSkin::playResultMotion)};
    sdCharacterRadio->SetAction(Bind(this, [this](int look) {
        // The copy changes first, since updateSdCharacter takes the new look from there.
        editingSkinData.SdSkinId = look;
        updateSdCharacter();
    }));
    resultMotionRadio->SetAction(Bind(this, [this](int motion) {
        editingSkinData.MotionId = motion;
        playResultMotion();
    }));
    iconRadio->SetAction(Bind(this, [this](int look) { editingSkinData.IconSkinId = look; }));
    stillRadio->SetAction(Bind(this, [this](int look) { editingSkinData.StillSkinId = look; }));
}

// What the player has never chosen follows from its stars.
void ViewUnitSkin::updateCurrentUnit(int unitId)
{
    currentUnitId = unitId;
    charaName->SetText(MasterDataManager::Instance()->masterUnitData->Get(unitId)->UnitNameOnly());
    const UnitData& unit = UnitUtility::OwnUnit(unitId);
    int look = UnitUtility::GetSkinIdFromRarity(unit.UnitRarity);
    // A stored 3 is taken as it is, while a stored 0 gives the usual value: for the three looks
    // the one that goes with the stars, for the motion the unit's own if it has one.
    auto chosen = [&unit](eSkinType type, int usual) {
        int number = UnitUtility::GetSetSkinData(unit.SkinData, type);
        return number != 0 ? number : usual;
    };
    editBeforeSkinData = {chosen(eSkinType::Icon, look), chosen(eSkinType::Sd, look), chosen(eSkinType::Still, look),
                          chosen(eSkinType::Motion, UnitUtility::IsChangeMotion(unitId) ? OWN_MOTION : COMMON_MOTION)};
    // Both start out equal, so a unit that is left without a new choice causes no request.
    editingSkinData = editBeforeSkinData;
    updateSdCharacter();
    updateScrollItem();
}

void ViewUnitSkin::updateSdCharacter()
{
    constexpr float FIGURE_SIZE = 1.5f;
    auto figure = viewMgr->UnitSkeleton();
    // The unit is compared as well as the look, because two units can wear the same look number.
    // Without a figure there is nothing to load.
    if (!figure || (figure->CurrentUnitId() == currentUnitId && currentSdSkinId == editingSkinData.SdSkinId))
        return;
    currentSdSkinId = editingSkinData.SdSkinId;
    figure->LoadCreateImmidiate(currentUnitId, currentSdSkinId, true, nullptr, nullptr, {FIGURE_SIZE, FIGURE_SIZE});
}

void ViewUnitSkin::updateScrollItem()
{
    using enum eTextId;
    const UnitData& unit = UnitUtility::OwnUnit(currentUnitId);
    bool hasLooks = UnitUtility::IsChangeSkin(unit.UnitRarity);
    // Looks and labels belong together by their position: the third star look stands beside the
    // label for high rarity, the first look beside the one for low. Changing one order means
    // changing the other.
    List<int> looks = hasLooks ? List<int>{THIRD_STAR_LOOK, FIRST_LOOK} : List<int>{FIRST_LOOK};
    auto show = [&](PartsUnitSkinRadio& radio, int chosen) {
        radio.SettingRadio(hasLooks ? List<eTextId>{CHANGE_SKIN_HIGH_RARITY, CHANGE_SKIN_LOW_RARITY}
                                    : List<eTextId>{CHANGE_SKIN_LOW_RARITY},
                           looks);
        for (int i = 0; i < looks.Count(); i++)
            radio.SetUnitId(i, currentUnitId, looks[i], unit.PromotionLevel);
        // With a single button only FIRST_LOOK can be marked, whatever look is being edited.
        radio.SetActiveFromValue(hasLooks ? chosen : FIRST_LOOK);
    };
    show(*sdCharacterRadio, editingSkinData.SdSkinId);
    show(*iconRadio, editingSkinData.IconSkinId);
    show(*stillRadio, editingSkinData.StillSkinId);

    bool hasMotion = UnitUtility::IsChangeMotion(currentUnitId);
    resultMotionRadio->SettingRadio(hasMotion ? List<eTextId>{CHANGE_SKIN_EXCLUSIVE_MOTION, CHANGE_SKIN_COMMON_MOTION}
                                              : List<eTextId>{CHANGE_SKIN_COMMON_MOTION},
                                    hasMotion ? List<int>{OWN_MOTION, COMMON_MOTION} : List<int>{COMMON_MOTION});
    // The same rule as for the looks: a unit without a motion of its own has just the common one,
    // and that is marked.
    resultMotionRadio->SetActiveFromValue(hasMotion ? editingSkinData.MotionId : COMMON_MOTION);
}

void ViewUnitSkin::playResultMotion()
{
    // Plays the motion that is being edited, so the player sees it before anything is sent. A tap
    // on the figure plays it again.
    if (auto figure = viewMgr->UnitSkeleton())
        figure->StartRoutine(figure->ForcePlay(editingSkinData.MotionId == OWN_MOTION
                                                   ? eSkeletonCharacterAnimeId::JOY_RESULT
                                                   : eSkeletonCharacterAnimeId::JOY_LONG));
}

void ViewUnitSkin::onClickArrow(int offset)
{
    const List<int>& units = TempData::Instance()->PossibleChangeSkinList;
    // The count is added so that a step back from the first unit leads to the last: of 3 units, (0
    // - 1 + 3) % 3 = 2. The result is worked out here and carried by value, as the callback may
    // run only when the server has answered.
    int next = units[(units.IndexOf(currentUnitId) + offset + units.Count()) % units.Count()];
    updateSkinData(Bind(this, [this, next] {
        TempData::Instance()->SelectedUnitId = next;
        updateCurrentUnit(next);
    }));
}

// Only what the server has taken is kept: a refused choice leaves the unit as it was.
void ViewUnitSkin::updateSkinData(Action<> callback)
{
    // Without a change there is no request, and the callback runs before this method returns.
    if (IsSame(editBeforeSkinData, editingSkinData))
        return callback();
    SkinData looks = editingSkinData;
    // The edited data also holds values that merely follow from the stars. Where the unit has
    // nothing to choose, 0 is sent instead, so they aren't stored as a choice. A unit without
    // other looks but with its own motion chosen sends 0, 0, 0 and 2.
    if (!UnitUtility::IsChangeSkinFromUnitId(currentUnitId))
        looks.IconSkinId = looks.SdSkinId = looks.StillSkinId = 0;
    if (!UnitUtility::IsChangeMotion(currentUnitId))
        looks.MotionId = 0;
    apiMgr->AddChangeSkinPostParam(
        {{currentUnitId, looks.IconSkinId, looks.SdSkinId, looks.StillSkinId, looks.MotionId}});
    apiMgr->Exec(Bind(this, [this, looks, callback] {
                     // Has to come before the callback, which after an arrow makes currentUnitId
                     // the next unit; these looks would then go to the wrong one.
                     UnitUtility::OwnUnit(currentUnitId).UpdateSkinData(looks);
                     callback();
                 }),
                 Bind(this, [callback](int) { callback(); }));
}

void ViewUnitSkin::FinishView()
{
    // The view reports its end only from the callback, since until the answer comes updateSkinData
    // still works with its members. The figure is sent back to idling, as it may still be playing
    // a result motion.
    updateSkinData(Bind(this, [this] {
        if (auto figure = viewMgr->UnitSkeleton())
            figure->EntryIdle("");
        callbackFinishView();
    }));
}
