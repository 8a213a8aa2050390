/*
 * Lets the player choose by how many levels to raise a main skill, and shows the level and the
 * gold that would result. InitializeParam finds the current level; from then on each button goes
 * through SetAddSkillLevel, which keeps the number in range and refreshes the labels. Neither the
 * skill nor the gold is changed here.
 */
#include "outgame/unit/PartsDialogBulkSkillReinforce.h"

#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillCost.h"
#include "data/master/skill/MasterSkillData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <algorithm>

FIELDS(PartsDialogBulkSkillReinforce, skillName, currentSkillLevel, reinforceSkillLevel, currentMana, afterMana, addLabel,
       resetButton, minusButton, plusButton, maxButton)

ParamDialogBulkSkillReinforce::ParamDialogBulkSkillReinforce(int unitId, int skillId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_SKILL_REINFORCE), UnitID(unitId), SkillId(skillId)
{
}

void PartsDialogBulkSkillReinforce::InitOnAwake()
{
    resetButton->onClick = {Bind(this, [this] { SetAddSkillLevel(1); })};
    minusButton->onClick = {Bind(this, [this] { SetAddSkillLevel(addSkillLevel - 1); })};
    plusButton->onClick = {Bind(this, [this] { SetAddSkillLevel(addSkillLevel + 1); })};
    // Asks for more than can be added and leaves it to SetAddSkillLevel to cut it down.
    maxButton->onClick = {Bind(this, [this] { SetAddSkillLevel(LEVEL_MAX); })};
}

void PartsDialogBulkSkillReinforce::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogBulkSkillReinforce>();
    skillId = param->SkillId;
    // Stays -1 if the player hasn't got the unit or the skill isn't among its main skills.
    baseSkillLevel = -1;
    if (auto unit = UserData::Instance()->UnitParameterDictionary.Get(param->UnitID, nullptr))
        for (const SkillLevelInfo& skill : unit->UniqueData->MainSkill)
            if (skill.SkillId == skillId)
                baseSkillLevel = skill.SkillLevel;
    SetAddSkillLevel(1);
}

void PartsDialogBulkSkillReinforce::SetAddSkillLevel(int levels)
{
    // From level 90 at most 9 can be added, so 99 becomes 9. The inner max keeps the upper bound
    // from falling below 1, which std::clamp doesn't allow.
    addSkillLevel = std::clamp(levels, 1, std::max(1, LEVEL_MAX - baseSkillLevel));
    // Without a skill there is no level to show or price, so the labels are left alone.
    if (baseSkillLevel != -1)
        updateParam();
}

void PartsDialogBulkSkillReinforce::updateParam()
{
    auto master = MasterDataManager::Instance();
    auto skill = master->masterSkillData->Get(skillId);
    int level = baseSkillLevel + addSkillLevel;
    skillName->SetText(skill ? skill->name : "");
    currentSkillLevel->SetTextNum(baseSkillLevel);
    reinforceSkillLevel->SetTextNum(level);
    addLabel->SetText(eTextId::PLUS_NUMBER, addSkillLevel);
    // The cost is negated because the label takes a change: from level 5 with 3 added, it is the
    // cost from 5 to 8.
    RewardUtility::SetCurrencyChangeLabel(*currentMana, *afterMana, UserData::Instance()->TotalGold(),
                                          -master->masterSkillCost->GetUseCost(baseSkillLevel, level));
    for (const auto& button : {resetButton, minusButton})
        button->SetEnabled(addSkillLevel > 1);
    // Judged by the level reached, not by the number added: at 99 there is nothing more to add.
    for (const auto& button : {plusButton, maxButton})
        button->SetEnabled(level < LEVEL_MAX);
}
