/*
 * Lets the player choose how many levels to add to a skill and shows what they cost. There are
 * three ways in: a skill that can be raised, one that is just shown, and one still locked. All
 * three go through ShowSkill and stop there if it returns false. For a skill that can be raised,
 * each choice passes through Choose to updateParam, which sets prices, buttons and the state that
 * later explains a disabled button.
 */
#include "outgame/unit/detail/PartsUnitSkillUpDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillCost.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnlockSkillData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "rules/OwnUnits.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsUnitSkillUpDetail, skillIcon, skillName, level, rankPlate, skillInformation, disalbeObject, skillUpObject,
       resetButton, minusButton, plusButton, maxButton, enhanceButton, levelupNum, useGold, currentGold, alertLabel)

static constexpr int BASE_ADD_LEVEL = 1;

void PartsUnitSkillUpDetail::Wake()
{
    FindManagers();
    disalbeObject->SetActive(false);
    resetButton->onClick = {Bind(this, [this] { Choose(BASE_ADD_LEVEL); })};
    minusButton->onClick = {Bind(this, [this] { Choose(AddSkillLevel - 1); })};
    plusButton->onClick = {Bind(this, [this] { Choose(AddSkillLevel + 1); })};
    // Goes up to the unit's level: a unit at 50 with the skill at 42 adds 8.
    maxButton->onClick = {Bind(this, [this] { Choose(UnitUtility::OwnUnit(unitId).UnitLevel - BaseSkillLevel); })};
    enhanceButton->onClick = {Bind(this, [this] { enhanceCallback(); })};
    enhanceButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(ReasonNotTo()); })};
}

eTextId PartsUnitSkillUpDetail::ReasonNotTo() const
{
    // Being at the highest level has no text of its own and falls to the last one.
    return enhanceButtonState == eEnhanceButtonState::GOLD_SHOTAGE ? eTextId::ALERT_GOLD
           : enhanceButtonState == eEnhanceButtonState::LOCKED     ? eTextId::ALERT_UNGET_SKILL
                                                                   : eTextId::DISABLED_ENHANCE;
}

bool PartsUnitSkillUpDetail::ShowSkill(int newUnitId, int skillId, int skillLevel)
{
    SkillId = skillId;
    auto skill = masterDataMgr->masterSkillData->Get(skillId);
    // Icon and name are set even for an unknown skill, with id 0 and the text for unset. Unit,
    // base level and description change only when the skill exists and the player owns the unit.
    skillIcon->SetMainTexture(ResourceIcons::LoadIconSkillImmediately(skill ? skillId : 0));
    skillName->SetText(skill ? skill->name : ConstText::Name(eTextId::UNSET));
    if (!skill || !UserData::Instance()->IsMyUnit(newUnitId))
        return false;
    unitId = newUnitId;
    BaseSkillLevel = skillLevel;
    level->SetTextNum(skillLevel);
    skillInformation->SetText(skill->description);
    return true;
}

void PartsUnitSkillUpDetail::ShowRank(int place)
{
    // A place without an unlock record hides the rank plate.
    auto unlock = masterDataMgr->masterUnlockSkillData->Get(place);
    rankPlate->SetActive(bool(unlock));
    if (unlock)
        UnitUtility::SetUnitRankLabel(*rankPlate, unlock->promotion_level, true);
}

void PartsUnitSkillUpDetail::SetSkill(int newUnitId, int place, const SkillLevelInfo& skill, Action<> onEnhance)
{
    if (!ShowSkill(newUnitId, skill.SkillId, skill.SkillLevel))
        return;
    enhanceCallback = std::move(onEnhance);
    ShowRank(place);
    skillUpObject->SetActive(true);
    disalbeObject->SetActive(false);
    // Comes after ShowSkill, since the prices and limits are worked out from the unit and base
    // level stored there.
    Choose(BASE_ADD_LEVEL);
}

void PartsUnitSkillUpDetail::SetFreeSkill(int newUnitId, const SkillLevelInfo& skill)
{
    if (!ShowSkill(newUnitId, skill.SkillId, skill.SkillLevel))
        return;
    rankPlate->SetActive(false);
    // Without the controls for raising, no price or button state needs to be worked out.
    skillUpObject->SetActive(false);
    disalbeObject->SetActive(false);
}

void PartsUnitSkillUpDetail::SetUnlockSkill(int newUnitId, int place, int skillId)
{
    if (!ShowSkill(newUnitId, skillId, 0))
        return;
    enhanceCallback = nullptr;
    ShowRank(place);
    // Replaces the 0 that ShowSkill has just written.
    level->SetText(eTextId::HYPHEN);
    skillUpObject->SetActive(true);
    disalbeObject->SetActive(true);
    // Set directly and not through Choose, which would lift the 0 to one level and enable buttons
    // again.
    AddSkillLevel = UseGoldNum = 0;
    levelupNum->SetTextNum(0);
    useGold->SetText(eTextId::HYPHEN);
    currentGold->SetTextCurrency(UserData::Instance()->TotalGold());
    for (const auto& button : {resetButton, minusButton, plusButton, maxButton, enhanceButton})
        button->SetEnabled(false);
    SetAlert(eTextId::ALERT_UNGET_SKILL);
    enhanceButtonState = eEnhanceButtonState::LOCKED;
}

void PartsUnitSkillUpDetail::Choose(int levels)
{
    // Only the lower end is held here, so 0 or less becomes 1. The upper end is kept by
    // updateParam, which disables plus and max.
    AddSkillLevel = std::max(levels, BASE_ADD_LEVEL);
    updateParam();
}

void PartsUnitSkillUpDetail::updateParam()
{
    using enum eEnhanceButtonState;
    int64_t gold = UserData::Instance()->TotalGold();
    int unitLevel = UnitUtility::OwnUnit(unitId).UnitLevel, target = BaseSkillLevel + AddSkillLevel;
    // The price covers all the levels chosen: from 10 with 3 added, it is the cost from 10 to 13.
    UseGoldNum = masterDataMgr->masterSkillCost->GetUseCost(BaseSkillLevel, target);
    currentGold->SetTextCurrency(gold);
    useGold->SetTextCurrency(UseGoldNum);
    levelupNum->SetTextNum(AddSkillLevel);
    for (const auto& button : {resetButton, minusButton})
        button->SetEnabled(AddSkillLevel > BASE_ADD_LEVEL);
    // With a target of 13 and a unit at level 13, both buttons go off.
    for (const auto& button : {plusButton, maxButton})
        button->SetEnabled(target < unitLevel);
    // Gold is tested first, so a skill already at the unit's level still reports a shortage if the
    // next level is too dear. Gold equal to the price is enough.
    enhanceButtonState = gold < UseGoldNum ? GOLD_SHOTAGE : BaseSkillLevel < unitLevel ? AVAILABLE : MAX_LEVEL;
    // The highest level raises no alert here; its notice appears when the disabled button is
    // tapped.
    SetAlert(enhanceButtonState == GOLD_SHOTAGE ? eTextId::ALERT_GOLD : eTextId::NONE);
    enhanceButton->SetEnabled(enhanceButtonState == AVAILABLE);
}

void PartsUnitSkillUpDetail::SetAlert(eTextId text)
{
    // NONE hides the label.
    alertLabel->SetActive(text != eTextId::NONE);
    alertLabel->SetText(text);
}
