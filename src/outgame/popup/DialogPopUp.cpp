#include "outgame/popup/DialogPopUp.h"

#include "battle/SkillUtility.h"
#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/UnitStatus.h"
#include "data/eParamType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogPopUp, popUpBody, popUpBackground, skillIcon, nameLabel, descriptionLabel, subPop,
          subHeaderLabel, subDescriptionLabel, closeButton)

void DialogPopUp::Init() { closeButton->onClick = {Bind(this, &DialogPopUp::Hide)}; }

void DialogPopUp::ShowSkill(const CustomUIButton& icon, const Skill& skill, Action<> onClosed)
{
    closeCallback = std::move(onClosed);
    auto master = MasterDataManager::Instance()->masterSkillData->Get(skill.id);
    skillIcon->SetMainTexture(ResourceIcons::LoadIconSkillImmediately(skill.id));
    nameLabel->SetText(master ? master->name : "");
    descriptionLabel->SetText(master ? master->description : "");
    std::string effects = SkillUtility::EffectTextOf(skill.id, skill.level, skill.atk, skill.magicAtk);
    subPop->SetActive(!effects.empty());
    subHeaderLabel->SetText(eTextId::SKILL_EFFECT_LABEL);
    subDescriptionLabel->SetText(effects);
    LiftIcon(icon.sceneObject);
    FitBackground();
    Show();
}

// It opens on the half of the screen away from the finger.
void DialogPopUp::LiftIcon(Ref<SceneObject> icon)
{
    constexpr float VIEW_POS = 320, IN_FRONT = -10;
    longPressObject = icon;
    longPressObjectParent = icon->Parent();
    formerPosition = icon->LocalPosition();
    formerScale = icon->LocalScale();
    icon->SetParentWithChangeLayer(MainObj(), true);
    icon->SetLocalPosZ(IN_FRONT);
    popUpBody->SetLocalPosX(icon->LocalPosition().x > 0 ? -VIEW_POS : VIEW_POS);
}

void DialogPopUp::FitBackground()
{
    constexpr int ICON_HEIGHT = 128, HEADER_HEIGHT = 40, GAP = 12, MARGIN = 26;
    auto place = [](SceneObject& object, int below) { object.SetLocalPosY(static_cast<float>(-below)); };
    int height = ICON_HEIGHT;
    place(*descriptionLabel->sceneObject, height);
    height += descriptionLabel->Height() + GAP;
    if (subPop->IsActiveSelf()) {
        place(*subPop, height);
        height += HEADER_HEIGHT + subDescriptionLabel->Height() + GAP;
    }
    height += MARGIN;
    popUpBackground->SetSize(popUpBackground->Width(), height);
    popUpBody->SetLocalPosY(static_cast<float>(height) / 2);
}

void DialogPopUp::finishHide()
{
    GiveBack();
    std::exchange(closeCallback, nullptr)();
}

// Its screen may have gone meanwhile.
void DialogPopUp::GiveBack()
{
    Ref<SceneObject> icon = std::exchange(longPressObject, nullptr);
    if (!icon)
        return;
    if (!longPressObjectParent)
        return icon->Destroy();
    icon->SetParentWithChangeLayer(longPressObjectParent, false);
    icon->SetLocalPosition(formerPosition);
    icon->SetLocalScale(formerScale);
}

static void Open(const CustomUIButton& icon, const DialogPopUp::Skill& skill, Action<> closeCallback)
{
    auto dialogs = DialogManager::Instance();
    if (!dialogs->isUnavailableDialog())
        static_cast<DialogPopUp&>(*dialogs->Open(eDialogId::POP_UP)).ShowSkill(icon, skill, std::move(closeCallback));
}

void Dialogs::OpenDialogPopUpSkill(const CustomUIButton& icon, int skillId, int skillLevel, int unitId,
                                   Action<> closeCallback, int addedAtk, int addedMagicAtk)
{
    auto unit = UserData::Instance()->UnitParameterDictionary.Get(unitId, nullptr);
    auto valueOf = [&](eParamType type) { return unit ? int(unit->UniqueData->GetTotalParam(type)) : 0; };
    Open(icon,
         {skillId, skillLevel, valueOf(eParamType::ATK) + addedAtk, valueOf(eParamType::MAGIC_ATK) + addedMagicAtk},
         std::move(closeCallback));
}

void Dialogs::OpenDialogPopUpNotHaveUnitSkill(const CustomUIButton& icon, int skillId, const UnitData& unit,
                                              Action<> closeCallback)
{
    auto valueOf = [&](eParamType type) {
        return UnitUtility::CalcParameterNotHaveUnit(type, unit.Id, unit.UnitLevel, unit.UnitRarity, unit.PromotionLevel);
    };
    Open(icon, {skillId, unit.UnitLevel, valueOf(eParamType::ATK), valueOf(eParamType::MAGIC_ATK)},
         std::move(closeCallback));
}
