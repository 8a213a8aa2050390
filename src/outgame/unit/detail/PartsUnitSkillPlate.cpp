/*
 * Shows one skill and lets the player raise it by tapping or holding the button. Show stores the
 * skill's data and price, then enables the button if no reason speaks against it; a tap on the
 * disabled button tells that reason. A press hands the price to the owner's callback. The plate
 * doesn't raise its own level, so the owner has to call Show again with the new values.
 */
#include "outgame/unit/detail/PartsUnitSkillPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitData.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillCost.h"
#include "data/master/skill/MasterSkillData.h"
#include "engine/animator/Animator.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceIcons.h"
#include "rules/PromotionDefine.h"
#include "rules/TutorialState.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsUnitSkillPlate, skillIcon, typeSprite, skillName, skillLevel, useGold, releaseCondition, costParent,
       unlockObject, button, skillButton, animator)

void PartsUnitSkillPlate::Wake()
{
    constexpr float SHORTEST_REPEAT = 0.125f, SHORTEST_AFTER = 1;
    FindManagers();
    button->onClick = {Bind(this, &PartsUnitSkillPlate::onClickButton)};
    button->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(ReasonNotTo()); })};
    // Holding raises the skill again and again, but during the skill tutorial it does nothing, so
    // each level there takes a tap.
    button->onLongPressBarrage = Bind(this, [this] {
        if (!TutorialState::IsSkillEnhanceTutorial())
            onClickButton();
        return false;
    });
    button->SetRepeats(SHORTEST_REPEAT, SHORTEST_AFTER);
    skillButton->onClick = {Bind(this, [this] {
        // A locked skill may stand at level 0, and the popup is then asked for level 1. An empty
        // place with id 0 opens nothing.
        if (info.skillId != 0)
            Dialogs::OpenDialogPopUpSkill(*skillButton, info.skillId, std::max(info.level, 1), info.unitId, nullptr);
    })};
}

static std::string SpriteOf(int place)
{
    // Tested from the highest range down, which relies on the EX places coming after the main ones
    // in the enum. Whatever lies below both gets the union burst sprite.
    return place >= static_cast<int>(eSkillLocationCategory::EX_SKILL_1)     ? "common_skill_texticon_exskill"
           : place >= static_cast<int>(eSkillLocationCategory::MAIN_SKILL_1) ? "common_skill_texticon_skill"
                                                                             : "common_skill_texticon_unionburst";
}

void PartsUnitSkillPlate::Show(const PlateInfo& newInfo, Action<int> onEnhance)
{
    info = newInfo;
    callbackEnhance = std::move(onEnhance);
    auto skill = masterDataMgr->masterSkillData->Get(info.skillId);
    skillIcon->SetMainTexture(ResourceIcons::LoadIconSkillImmediately(info.skillId));
    typeSprite->SetSpriteName(SpriteOf(info.place));
    skillName->SetText(skill ? skill->name : "");
    skillLevel->SetActive(info.isReleased);
    skillLevel->SetText(eTextId::UNIT_LEVEL_LABEL, info.level);

    // Costs are stored under the level to be reached, so a skill at level 4 reads entry 5. Without
    // an entry the price becomes 0, which ReasonNotTo takes as the highest level.
    auto next = masterDataMgr->masterSkillCost->Get(info.level + 1);
    currentCost = next ? next->cost : 0;
    costParent->SetActive(info.isReleased);
    if (next)
        useGold->SetTextCurrency(currentCost);
    else
        useGold->SetText(eTextId::HYPHEN);
    releaseCondition->SetActive(!info.isReleased);
    releaseCondition->SetText(ColorUtil::EnchantCode(PromotionDefine::GradationOf(info.releaseRank),
                                                     ConstText::Format(eTextId::UNLOCK_SKILL_RANK, info.releaseRank)));
    unlockObject->SetActive(!UserUtil::CheckReleaseContents(eSystemId::UNIT_SKILL_LVUP));
    // This comes last because the reason depends on the info and the price set above.
    button->SetEnabled(ReasonNotTo().empty());
}

bool PartsUnitSkillPlate::IsOfTutorial() const
{
    return TutorialState::IsSkillEnhanceTutorial() && info.skillId == TutorialDefine::SKILL_ENHANCE_TUTORIAL_ID &&
           info.level < TutorialDefine::SKILL_ENHANCE_TUTORIAL_LEVEL;
}

std::string PartsUnitSkillPlate::ReasonNotTo() const
{
    // The first reason found is the one told. The tutorial skill is let through before all other
    // tests, even the one for gold.
    auto user = UserData::Instance();
    if (IsOfTutorial())
        return "";
    if (!UserUtil::CheckReleaseContents(eSystemId::UNIT_SKILL_LVUP))
        return UserUtil::GetUnreleaseContentsText(eSystemId::UNIT_SKILL_LVUP);
    if (!info.isReleased)
        return ConstText::Format(eTextId::NOTICE_UNIT_SKILL_UNLOCK, info.releaseRank);
    if (info.level >= info.maxLevel || currentCost == 0)
        return ConstText::Name(eTextId::NOTICE_SKILL_LV_MAX);
    // Gold counted in SkillupCost is no longer free to spend: with 1000 in total, 800 counted
    // there and a price of 300, the 200 left are too few.
    if (user->TotalGold() - user->SkillupCost < currentCost)
        return ConstText::Name(eTextId::NOTICE_GOLD_SHORTAGE);
    return "";
}

void PartsUnitSkillPlate::onClickButton()
{
    // Tested here too, because a long press calls this method directly.
    if (!button->IsEnabled() || info.level >= info.maxLevel)
        return;
    callbackEnhance(currentCost);
    animator->Play("UnitDetailSkillUp", 0, 0);
    soundMgr->PlaySe(eSE::SYS_POWER_UP_SKILL);
}

Ref<SceneObject> PartsUnitSkillPlate::IconObject() const { return skillIcon->sceneObject; }
