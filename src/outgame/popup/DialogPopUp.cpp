/*
 * Fills and places the sheet beside a pressed icon, and borrows that icon from its screen while
 * the sheet is up. Show and ShowInBattle fill the sheet, then ShowUntil settles how it closes and
 * shows it; startShow moves the icon under the sheet's holder. A held sheet is hidden by Update or
 * by a pause, the other kind by its button. Both finishHide and onDestroy end in GiveBack, which
 * returns the icon.
 */
#include "outgame/popup/DialogPopUp.h"

#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/UnitParameter.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/popup/PopUpContent.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TouchManager.h"

FIELDS_ON(DialogBase, DialogPopUp, iconViewArea, popUpBody, popUpBackground, iconNode, pictureTexture, nameLabel,
          posessionLabel, descriptionLabel, subPop, subHeaderLabel, subDescriptionLabel, unitIconArea, closeButton)

void DialogPopUp::Init() { closeButton->onClick = {Bind(this, &DialogPopUp::Hide)}; }

void DialogPopUp::Show(const Component& icon, const PopUpContent& content, eClosingTiming timing, Action<> onClosed)
{
    constexpr float VIEW_POS = 320;   // on the half of the screen away from the finger
    SetBackdrop(true);
    closeCallback = std::move(onClosed);
    longPressObject = icon.sceneObject;
    longPressObjectParent = icon.sceneObject->Parent();
    heldList = icon.sceneObject->GetComponentInParent<UIScrollView>();
    if (heldList)
        heldList->SetEnabled(false);
    // Only the side counts: an icon at x = 200 in the dialog's space puts the body at -320, one at
    // -200 or at 0 puts it at 320.
    popUpBody->SetLocalPosX(sceneObject->ToLocal().Point(icon.sceneObject->Position()).x > 0 ? -VIEW_POS : VIEW_POS);
    Fill(content);
    ShowUntil(timing);
}

// The battle goes on, and all of it can be seen.
void DialogPopUp::ShowInBattle(const Component& panel, const PopUpContent& content)
{
    constexpr float ABOVE_PANEL = 110;
    SetBackdrop(false);
    Fill(content);
    Vector3 place = sceneObject->ToLocal().Point(panel.sceneObject->Position());
    // Fill has to come first, as it settles the height and moves the body itself. A panel at y =
    // -400 and a sheet 300 high give -400 + 110 + 300 = -190.
    popUpBody->SetLocalPosition({place.x, place.y + ABOVE_PANEL + static_cast<float>(popUpBackground->Height())});
    ShowUntil(eClosingTiming::RELEASE_PRESS_OBJECT);
}

void DialogPopUp::ShowUntil(eClosingTiming timing)
{
    closingTiming = timing;
    bool isClosedByHand = timing == eClosingTiming::CLICK_CLOSE_BUTTON;
    closeButton->SetActive(isClosedByHand);
    SetIsCloseBackKey(isClosedByHand);
    DialogBase::Show();
}

void DialogPopUp::Fill(const PopUpContent& content)
{
    pictureTexture->SetActive(!content.fillUnitIcon);
    pictureTexture->SetMainTexture(content.picture);
    iconNode->SetActive(bool(content.fillUnitIcon));
    if (content.fillUnitIcon) {
        if (!shownUnit)
            shownUnit = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, iconNode);
        content.fillUnitIcon(*shownUnit);
        shownUnit->SetScale(eUnitIconScale::SMALL);
    }
    constexpr float NAME_Y = -70, NAME_Y_ABOVE_NUMBER = -56;
    bool isCounted = content.possession >= 0;
    nameLabel->SetText(content.name);
    nameLabel->sceneObject->SetLocalPosY(isCounted ? NAME_Y_ABOVE_NUMBER : NAME_Y);
    posessionLabel->SetActive(isCounted);
    posessionLabel->SetText(eTextId::REWARD_NUM, content.possession);
    descriptionLabel->SetText(content.description);
    // A header alone doesn't open this part: equipment that nobody wears has one, but neither text
    // nor units.
    subPop->SetActive(!content.subDescription.empty() || !content.units.IsEmpty());
    subHeaderLabel->SetText(content.subHeader);
    subDescriptionLabel->SetText(content.subDescription);
    ShowUnits(content);
    FitBackground();
}

void DialogPopUp::ShowUnits(const PopUpContent& content)
{
    for (int i = 0; i < unitIconArea.Count(); i++) {
        bool isThere = i < content.units.Count();
        unitIconArea[i]->SetActive(isThere);
        if (!isThere)
            continue;
        // Places fill from 0 without gaps, so icon i lies in place i. After a sheet with 2 units,
        // one with 4 makes only icons 2 and 3.
        if (i == unitIcons.Count())
            unitIcons.Add(
                resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconArea[i]));
        unitIcons[i]->SetUnitIconForUserUnit(content.units[i]->UniqueData->Id);
        unitIcons[i]->SetScale(eUnitIconScale::TINY);
    }
}

// Stacks the parts downwards. With a description 60 high and some units, subPop goes to 128 + 60 +
// 12 = 200, the background gets 200 + 40 + 80 + 12 + 26 = 358, and the body moves up by half of
// that, 179.
void DialogPopUp::FitBackground()
{
    constexpr int ICON_HEIGHT = 128, HEADER_HEIGHT = 40, UNIT_HEIGHT = 80, GAP = 12, MARGIN = 26;
    auto place = [](SceneObject& object, int below) { object.SetLocalPosY(static_cast<float>(-below)); };
    int height = ICON_HEIGHT;
    place(*descriptionLabel->sceneObject, height);
    height += descriptionLabel->Height() + GAP;
    if (subPop->IsActiveSelf()) {
        place(*subPop, height);
        height += HEADER_HEIGHT + (unitIconArea[0]->IsActiveSelf() ? UNIT_HEIGHT : subDescriptionLabel->Height()) + GAP;
    }
    height += MARGIN;
    popUpBackground->SetSize(popUpBackground->Width(), height);
    popUpBody->SetLocalPosY(static_cast<float>(height) / 2);
}

// The icon's holder takes the place of its parent, so that nothing changes for the icon itself, nor for the button that
// is still being pressed. Before now it would have been hidden with the rest of the dialog.
void DialogPopUp::startShow()
{
    if (!longPressObject || !longPressObjectParent)
        return;
    Vector3 scale = longPressObjectParent->LossyScale(), own = sceneObject->LossyScale();
    iconViewArea->SetPosition(longPressObjectParent->Position());
    // Undoes the dialog's own scale: a parent of 0.5 in a dialog of 2 needs 0.25 here.
    iconViewArea->SetLocalScale({scale.x / own.x, scale.y / own.y, 1});
    // Must be read before the move, which puts the icon among other siblings.
    formerSiblingIndex = longPressObject->SiblingIndex();
    longPressObject->SetParentWithChangeLayer(iconViewArea, false);
}

void DialogPopUp::Update()
{
    if (closingTiming == eClosingTiming::RELEASE_PRESS_OBJECT && TouchManager::Instance()->IsNone())
        Hide();
}

void DialogPopUp::OnApplicationPause(bool)
{
    if (closingTiming == eClosingTiming::RELEASE_PRESS_OBJECT)
        Hide();
}

void DialogPopUp::finishHide()
{
    // The icon is back before the callback runs. The member is emptied before the call, so a
    // callback set during it isn't lost.
    GiveBack();
    std::exchange(closeCallback, nullptr)();
}

// Its screen may have gone meanwhile.
void DialogPopUp::GiveBack()
{
    if (Ref<UIScrollView> list = std::exchange(heldList, nullptr))
        list->SetEnabled(true);
    // Taken out of the member, so a second call from onDestroy finds nothing to do. An icon that
    // startShow never moved stays where it is.
    Ref<SceneObject> icon = std::exchange(longPressObject, nullptr);
    if (!icon || icon->Parent() != iconViewArea)
        return;
    if (!longPressObjectParent)
        return icon->Destroy();
    icon->SetParentWithChangeLayer(longPressObjectParent, false);
    // The index counts among the old parent's children, so it can be set only after the return
    // there.
    icon->SetSiblingIndex(formerSiblingIndex);
}
