/*
 * Runs a fixed set of radio buttons, each of which stands for a number. SettingRadio gives them
 * labels and numbers, and selectIdx remembers the chosen one. A click on another button moves the
 * mark and reports its number, while SetActiveFromValue only moves the mark. The two derived
 * classes add pictures of each look.
 */
#include "outgame/unit/PartsUnitSkinRadio.h"

#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsUnitSkinRadio::Radio, body, button, activeSprite, radioLabel)
FIELDS(PartsUnitSkinRadio, radioObject)
FIELDS_ON(PartsUnitSkinRadio, PartsUnitSkinIconRadio, unitIconParent, unitPlateTexture)
FIELDS_ON(PartsUnitSkinRadio, PartsUnitSkinStillRadio, unitPlateTexture)

void PartsUnitSkinRadio::Wake()
{
    FindManagers();
    for (int i = 0; i < radioObject.Count(); i++)
        radioObject[i].button->onClick = {Bind(this, &PartsUnitSkinRadio::onClick, i)};
}

void PartsUnitSkinRadio::SettingRadio(const List<eTextId>& labels, const List<int>& values)
{
    for (int i = 0; i < radioObject.Count(); i++) {
        Radio& radio = radioObject[i];
        // Buttons beyond the labels are hidden but keep their old Value. There must be a value for
        // each label.
        radio.body->SetActive(i < labels.Count());
        if (i >= labels.Count())
            continue;
        radio.radioLabel->SetText(labels[i]);
        radio.Value = values[i];
    }
}

void PartsUnitSkinRadio::onClick(int index)
{
    // A second press on the chosen one reports nothing. The index starts at -1, so the first press
    // counts.
    if (index == selectIdx)
        return;
    SetActiveRadio(index);
    onActive(radioObject[index].Value);
}

void PartsUnitSkinRadio::SetActiveFromValue(int value)
{
    // Hidden buttons are skipped because of their old values. If none matches, the mark stays
    // where it was.
    for (int i = 0; i < radioObject.Count(); i++)
        if (radioObject[i].body->IsActiveSelf() && radioObject[i].Value == value)
            return SetActiveRadio(i);
}

void PartsUnitSkinRadio::SetActiveRadio(int index)
{
    selectIdx = index;
    for (int i = 0; i < radioObject.Count(); i++)
        radioObject[i].activeSprite->SetActive(i == index);
}

void PartsUnitSkinIconRadio::SetUnitId(int index, int unitId, int skin, int rank)
{
    // Icons are made on first use and added at the end, so the first calls must come in order from
    // index 0. Later calls reuse them.
    if (unitIconIns.Count() <= index) {
        auto icon =
            resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconParent[index]);
        icon->SetScale(eUnitIconScale::SMALL);
        icon->ButtonObject()->SetCollider(false);   // the whole plate is the button
        unitIconIns.Add(icon);
    }
    unitIconIns[index]->SetUnitIcon(unitId, skin, skin, rank, false);
    unitIconIns[index]->SetVisibleStarIcon(false);
    unitPlateTexture[index]->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(
        eResourceId::ICON_UNIT_PLATE_TEXTURE, UnitUtility::GetSkinId(unitId, skin)));
}

void PartsUnitSkinStillRadio::SetUnitId(int index, int unitId, int skin, int)
{
    unitPlateTexture[index]->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(
        eResourceId::UNIT_PROFILE_TEXTURE, UnitUtility::GetSkinId(unitId, skin)));
}
