/*
 * Shows one skill with its level, price and the reason why it can't rise, if there is one. Show
 * fills what all three kinds of skill share; SetSkill and SetUnlockSkill then set up the counter
 * and call ShowPrice, which works out the cost and switches the button. Nothing is paid here: a
 * press only runs the callback, whose owner can read the chosen levels and their price from the
 * getters.
 */
#include "outgame/unit/PartsUnitSkillUpDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillCost.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnlockSkillData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "rules/OwnUnits.h"
#include "ui/dialog/PartsDialogPlateObjectTransaction.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsUnitSkillUpDetail, skillIcon, skillName, rankPlate, level, skillInformation, useGold, currentGold, alertLabel,
       skillUpObject, levelupNum, enhanceButton)

void PartsUnitSkillUpDetail::Wake()
{
    FindManagers();
    // The callback is looked up at the press, so SetSkill can replace it later without binding the
    // button again.
    enhanceButton->onClick = {Bind(this, [this] { enhanceCallback(); })};
    enhanceButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(ReasonNotTo()); })};
}

void PartsUnitSkillUpDetail::Show(const SkillLevelInfo& skill, bool canRise)
{
    shown = skill;
    addSkillLevel = useGoldNum = 0;
    auto master = masterDataMgr->masterSkillData->Get(skill.SkillId);
    auto unlock = masterDataMgr->masterUnlockSkillData->Get(skill.SlotNumber);
    skillIcon->SetMainTexture(ResourceIcons::LoadIconSkillImmediately(skill.SkillId));
    skillName->SetText(master ? master->name : "");
    skillInformation->SetText(master ? master->description : "");
    level->SetTextNum(skill.SkillLevel);
    // Without an unlock entry for the slot the rank is 0, which hides the rank plate.
    releaseRank = unlock ? unlock->promotion_level : 0;
    rankPlate->SetActive(canRise && releaseRank > 0);
    UnitUtility::SetUnitRankLabel(*rankPlate, releaseRank, true);
    skillUpObject->SetActive(canRise);
}

void PartsUnitSkillUpDetail::SetSkill(int unitId, const SkillLevelInfo& skill, Action<> onEnhance)
{
    Show(skill, true);
    enhanceCallback = std::move(onEnhance);
    unitLevel = UnitUtility::OwnUnit(unitId).UnitLevel;
    // A unit at level 50 with a skill at 47 can choose 1 to 3 levels. With no level left the
    // maximum is still 1, to fit the start number, and ReasonNotTo keeps the button off instead.
    levelupNum->Initialize({.ResetNumber = 1,
                            .StartNumber = 1,
                            .MaxNumber = std::max(1, unitLevel - skill.SkillLevel),
                            .UpdateCurrentNum = Bind(this, &PartsUnitSkillUpDetail::ShowPrice)});
    ShowPrice(1);
}

void PartsUnitSkillUpDetail::SetFreeSkill(const SkillLevelInfo& skill) { Show(skill, false); }

void PartsUnitSkillUpDetail::SetUnlockSkill(int skillId, int place)
{
    // Level 0 is the mark of a skill not learnt yet, on which ReasonNotTo relies.
    Show({skillId, 0, place}, true);
    levelupNum->Initialize({.MaxNumber = 0});
    unitLevel = 0;
    // Before the hyphens, because it writes a number into the price label that they replace.
    ShowPrice(0);
    level->SetText(eTextId::HYPHEN);
    useGold->SetText(eTextId::HYPHEN);
}

int PartsUnitSkillUpDetail::ShowPrice(int levels)
{
    addSkillLevel = levels;
    useGoldNum = masterDataMgr->masterSkillCost->GetUseCost(shown.SkillLevel, shown.SkillLevel + levels);
    useGold->SetTextCurrency(useGoldNum);
    currentGold->SetTextCurrency(UserData::Instance()->TotalGold());
    alertLabel->SetText(ReasonNotTo());
    enhanceButton->SetEnabled(ReasonNotTo().empty());
    return levels;
}

std::string PartsUnitSkillUpDetail::ReasonNotTo() const
{
    // This has to be asked first: SetUnlockSkill leaves the unit's level at 0 too, so the next
    // test would also hold and give the wrong notice. Gold comes last, and exactly the price is
    // enough.
    if (shown.SkillLevel == 0)
        return ConstText::Format(eTextId::NOTICE_UNIT_SKILL_UNLOCK, releaseRank);
    if (shown.SkillLevel >= unitLevel)
        return ConstText::Name(eTextId::NOTICE_SKILL_LV_MAX);
    return UserData::Instance()->TotalGold() < useGoldNum ? ConstText::Name(eTextId::ALERT_GOLD) : "";
}
