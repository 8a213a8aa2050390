/*
 * Opens the sheet that explains an icon, at once or on a long press. Outside battle, each opening
 * hands a maker of content to Open, which runs it only if a dialog may open, and shows the sheet
 * if there is a name to tell. The battle opening makes its own checks and replaces a sheet that is
 * still up. The functions for held icons store such an opening in the button, to run at a later
 * press.
 */
#include "outgame/popup/PopUpDialogs.h"

#include "data/DungeonRecords.h"
#include "data/UnitDataForView.h"
#include "data/UnitParameter.h"
#include "data/UnitStatus.h"
#include "data/eInventoryType.h"
#include "data/eParamType.h"
#include "engine/render/Texture.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/popup/DialogPopUp.h"
#include "outgame/popup/PopUpContent.h"
#include "outgame/unit/UnitReleaseDialogs.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"

using eClosingTiming = DialogPopUp::eClosingTiming;

// If nothing opens, the callback is dropped without being called, so a caller mustn't rely on it
// to undo something it did beforehand.
template <class MakeContent>
static void Open(const Component& icon, Action<> closeCallback, eClosingTiming timing, MakeContent makeContent)
{
    auto dialogs = DialogManager::Instance();
    if (dialogs->isUnavailableDialog())
        return;
    // Made only after the check, since it can load pictures and search all of the player's units.
    // It comes before the dialog opens, so nothing has to be closed again if the name is empty.
    PopUpContent content = makeContent();
    if (content.name.empty())
        return;   // nobody knows anything about it
    static_cast<DialogPopUp&>(*dialogs->Open(eDialogId::POP_UP)).Show(icon, content, timing, std::move(closeCallback));
}

template <class MakeContent>
static void OpenHeld(const Component& icon, Action<> closeCallback, MakeContent makeContent)
{
    Open(icon, std::move(closeCallback), eClosingTiming::RELEASE_PRESS_OBJECT, makeContent);
}

void Dialogs::OpenDialogPopUpItem(const Component& icon, int itemId, eInventoryType type, Action<> closeCallback)
{
    // Capturing by reference works here and below because Open runs the function before it returns
    // and doesn't keep it. What outlives the call must be held by the content itself.
    OpenHeld(icon, std::move(closeCallback), [&] { return PopUpContent::OfItem(itemId, type); });
}

void Dialogs::OpenDialogPopUpNotExistItem(const Component& icon, int textureId, Action<> closeCallback)
{
    OpenHeld(icon, std::move(closeCallback), [&] { return PopUpContent::OfUnopenedEquipment(textureId); });
}

void Dialogs::OpenDialogPopUpRoomItemLvUp(const Component& icon, int missionId, int index, Action<> closeCallback)
{
    OpenHeld(icon, std::move(closeCallback), [&] { return PopUpContent::OfRoomItemLevels(missionId, index); });
}

void Dialogs::OpenDialogPopBoxGachaRandomRewardData(const Component& icon, int oddsNameId, Action<> closeCallback)
{
    OpenHeld(icon, std::move(closeCallback), [&] { return PopUpContent::OfOdds(oddsNameId); });
}

void Dialogs::OpenDialogPopUpUnit(const Component& icon, const Shared<UnitDataForView>& unit, bool useShadowIcon,
                                  Action<> closeCallback, bool isFriend)
{
    OpenHeld(icon, std::move(closeCallback), [&] {
        // For a friend only the id is used, and useShadowIcon has no effect.
        return isFriend ? PopUpContent::OfOwnUnit(unit->Id) : PopUpContent::OfUnit(unit, useShadowIcon);
    });
}

void Dialogs::OpenDialogPopUpUnit(const Component& icon, const Shared<DungeonUnit>& unit, bool useShadowIcon,
                                  Action<> closeCallback)
{
    OpenHeld(icon, std::move(closeCallback), [&] { return PopUpContent::OfDungeonUnit(unit, useShadowIcon); });
}

void Dialogs::OpenDialogPopUpOthersUnit(const Component& icon, const Shared<UnitDataForView>& unit,
                                        Action<> closeCallback)
{
    OpenHeld(icon, std::move(closeCallback), [&] { return PopUpContent::OfUnit(unit, false); });
}

void Dialogs::OpenDialogPopUpSkill(const Component& icon, int skillId, int skillLevel, int unitId, Action<> closeCallback,
                                   int addedAtk, int addedMagicAtk)
{
    Open(icon, std::move(closeCallback), eClosingTiming::CLICK_CLOSE_BUTTON, [&] {
        auto unit = UserData::Instance()->UnitParameterDictionary.Get(unitId, nullptr);
        // A unit the player doesn't have counts as 0. With a total of 1200 and 150 added the text
        // is made for 1350, without the unit for 150.
        int atk = unit ? unit->UniqueData->TotalAtk() : 0, magicAtk = unit ? unit->UniqueData->TotalMagicAtk() : 0;
        return PopUpContent::OfSkill(skillId, skillLevel, atk + addedAtk, magicAtk + addedMagicAtk);
    });
}

void Dialogs::OpenDialogPopUpNotHaveUnitSkill(const Component& icon, int skillId, const UnitData& unit,
                                              Action<> closeCallback)
{
    Open(icon, std::move(closeCallback), eClosingTiming::CLICK_CLOSE_BUTTON, [&] {
        // There are no totals of the player's to read, so both attack values are worked out from
        // level, rarity and promotion. The unit's level serves as the skill's level too.
        auto valueOf = [&](eParamType type) {
            return UnitUtility::CalcParameterNotHaveUnit(type, unit.Id, unit.UnitLevel, unit.UnitRarity,
                                                         unit.PromotionLevel);
        };
        return PopUpContent::OfSkill(skillId, unit.UnitLevel, valueOf(eParamType::ATK), valueOf(eParamType::MAGIC_ATK));
    });
}

void Dialogs::OpenDialogPopUnitSkillWithData(const Component& panel, int skillId, int skillLevel, const UnitData& unit)
{
    auto dialogs = DialogManager::Instance();
    if (dialogs->isUnavailableDialogForBattle())
        return;
    // Both sheets go by the same dialog id, so the old one has to be gone before the next is
    // opened.
    dialogs->ForceCloseOne(eDialogId::POP_UP);   // of another panel
    static_cast<DialogPopUp&>(*dialogs->Open(eDialogId::POP_UP))
        .ShowInBattle(panel, PopUpContent::OfSkill(skillId, skillLevel, unit.TotalAtk(), unit.TotalMagicAtk()));
}

// A tap on such an icon does nothing, and says nothing.
static void SetHeld(CustomUIButton& button, bool isTelling, Action<> open)
{
    // Cleared in any case, so that an icon used again for something without an id doesn't go on
    // telling of the former thing.
    button.onLongPress.Clear();
    if (!isTelling)
        return;
    // The tutorial is asked about at each press and not now, so an icon set up during it begins to
    // tell once it is over.
    button.onLongPress = {Bind(&button, [open] {
        if (!TutorialState::IsStartTutorial())
            open();
    })};
    // Looks at onClick as it is now: a click action has to be set before this, or the button loses
    // its sound.
    if (button.onClick.IsEmpty())
        button.ChangeEnabledSE(CustomUIButton::eButtonSE::NONE);
}

// These are one of a kind and have no id.
static bool IsToldOf(int itemId, eInventoryType type)
{
    return itemId != 0 || type == eInventoryType::TeamExp || type == eInventoryType::Stamina;
}

void Dialogs::TellWhenHeld(ItemIcon& icon, eInventoryType type)
{
    icon.SetButtonEnabled(true);
    // Whether it tells is settled by the id of this moment, but the sheet asks for the id again
    // when it opens. So the icon needs its id before this call; with 0 it mostly gets no long
    // press at all.
    SetHeld(*icon.Button(), IsToldOf(icon.Id(), type),
            Bind(&icon, [&icon, type] { OpenDialogPopUpItem(icon, icon.Id(), type); }));
}

void Dialogs::TellWhenHeld(CustomUIButton& icon, int itemId, eInventoryType type)
{
    // Id and type are copied, so a button that comes to show something else needs a new call.
    SetHeld(icon, IsToldOf(itemId, type), Bind(&icon, [&icon, itemId, type] {
                if (type == eInventoryType::Unit)
                    TellOfUnit(itemId);
                else
                    OpenDialogPopUpItem(icon, itemId, type);
            }));
}

void Dialogs::TellWhenHeld(UnitIcon& icon, const Shared<UnitDataForView>& unit, bool isShadow)
{
    // A null unit only clears the long press, so the stored function never meets one. Its copy of
    // the Shared keeps the unit alive as long as it is stored.
    SetHeld(*icon.ButtonObject(), bool(unit),
            Bind(&icon, [&icon, unit, isShadow] { OpenDialogPopUpUnit(icon, unit, isShadow); }));
}

void Dialogs::TellRoomItemLevelsWhenHeld(CustomUIButton& icon, int missionId, int index)
{
    // A wrong index isn't noticed here but at the press, when the content comes back empty and
    // Open stops.
    SetHeld(icon, true, Bind(&icon, [&icon, missionId, index] { OpenDialogPopUpRoomItemLvUp(icon, missionId, index); }));
}
