/*
 * Lists a unit's skills by kind, with a heading plate before each kind. SetSkillData flattens the
 * four skill lists into one list of plates and gives the scroll list a height for each; the list
 * then calls back by index to have a plate filled. Headings and skills use the same plate class,
 * and a skill id of 0 tells them apart, both for the height and for the content.
 */
#include "outgame/profile/PartsUnitProfileSkills.h"

#include "battle/SkillUtility.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/skill/MasterSkillData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsUnitProfileSkillPlate, skillInfoObject, skillTypeObject, skillIcon, skillTypeSprite, skillNameLabel,
       skillLevelLabel, skillInformationLabel, skillTypeLabel)

void PartsUnitProfileSkillPlate::SetSkillData(eSkillLocationCategory category, const SkillLevelInfo* skill)
{
    // Exactly one of the two halves is visible. Both are set on each call, so a plate can change
    // from heading to skill and back.
    skillInfoObject->SetActive(skill);
    skillTypeObject->SetActive(!skill);
    if (!skill)
        return skillTypeLabel->SetText(SkillUtility::GetSkillTypeLabel(category));
    auto master = MasterDataManager::Instance()->masterSkillData->Get(skill->SkillId);
    skillIcon->SetMainTexture(ResourceIcons::LoadIconSkillImmediately(skill->SkillId));
    // Without a master row the name and the description are emptied, so no text of an earlier
    // skill remains; the icon and the level are still set.
    skillNameLabel->SetText(master ? master->name : "");
    skillInformationLabel->SetText(master ? master->description : "");
    skillLevelLabel->SetTextNum(skill->SkillLevel);
    // Free skills have no sign, so no sprite name is asked for them.
    bool hasSign = category != eSkillLocationCategory::FREE_SKILL_1;
    skillTypeSprite->SetActive(hasSign);
    if (hasSign)
        skillTypeSprite->SetSpriteName(SkillUtility::GetSkillTextIconSpriteName(category));
}

void PartsUnitProfileSkillController::AddGroup(eSkillLocationCategory category, const List<SkillLevelInfo>& skills)
{
    // A kind without skills gets no heading either.
    if (skills.IsEmpty())
        return;
    unitSettingSkillList.Add({category, {}});
    for (const SkillLevelInfo& skill : skills)
        unitSettingSkillList.Add({category, skill});
}

void PartsUnitProfileSkillController::SetSkillData(const UnitData& unit)
{
    constexpr int LABEL_PLATE_HEIGHT = 40, SKILL_PLATE_HEIGHT = 112;
    unitSettingSkillList.Clear();
    AddGroup(eSkillLocationCategory::UNION_BURST_SKILL, unit.UnionBurst);
    AddGroup(eSkillLocationCategory::MAIN_SKILL_1, unit.MainSkill);
    AddGroup(eSkillLocationCategory::EX_SKILL_1, unit.ExSkill);
    AddGroup(eSkillLocationCategory::FREE_SKILL_1, unit.FreeSkill);
    List<int> heights;
    // One height for each plate, in the same order. One union burst and two main skills give five
    // plates: 40, 112, 40, 112, 112.
    for (const SkillPlateInfo& plate : unitSettingSkillList)
        heights.Add(plate.Info.SkillId ? SKILL_PLATE_HEIGHT : LABEL_PLATE_HEIGHT);
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_UNITPROFILE_SKILL_PLATE, heights.Count(), heights, true);
}

void PartsUnitProfileSkillController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsUnitProfileSkillPlate>(
        contents, dataIndex, unitSettingSkillList.Count(), [this](PartsUnitProfileSkillPlate& plate, int index) {
            const SkillPlateInfo& info = unitSettingSkillList[index];
            // The pointer leads into unitSettingSkillList and is good only until that list
            // changes; the plate reads it at once and doesn't keep it.
            plate.SetSkillData(info.Category, info.Info.SkillId ? &info.Info : nullptr);
        });
}
