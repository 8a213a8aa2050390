/*
 * Shows the player's support units one at a time, picked by tab. Initialize keeps the list of ids
 * and sets up the tabs; ShowPlace turns a tab index into a unit and shows either the plate or the
 * alert. The plate reads the unit from the player's data and its skill lists from master data, and
 * ShowSkills spreads them over the skill places, each of which draws itself.
 */
#include "outgame/profile/PartsPlayerProfileSupportUnit.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(PlayerProfileSupportUnitSkillData, skillIcon, skillName, skillLevel, skillInfoButton, maskTexture)
FIELDS(PartsPlayerProfileSupportUnitPlate, unitIconTexture, unitNameLabel, unitLevelLabel, unitRankLabel,
       unitPowerLabel, unionBurst, mainSkill, exSkill1)
FIELDS(PartsPlayerProfileSupportUnit, supportUnitChangeButtons, supportUnitPlate, alertObject)

void PlayerProfileSupportUnitSkillData::SetSkillData(int skillId, bool isUnlocked, int level, const UnitData& unit)
{
    // An id without a row, such as the 0 that ShowSkills gives a place with no skill, gets the
    // empty icon and the text for none.
    auto skill = MasterDataManager::Instance()->masterSkillData->Get(skillId);
    skillIcon->SetMainTexture(skill ? ResourceIcons::LoadIconSkillImmediately(skillId)
                                    : ResourceIcons::LoadIconSkillNoneImmediately());
    skillName->SetText(skill ? skill->name : ConstText::Name(eTextId::EMBLEM_NONE));
    skillLevel->SetTextNum(level);
    maskTexture->SetActive(!isUnlocked);
    skillInfoButton->SetEnabled(isUnlocked);
    // Worked out now, so that the click handler holds plain numbers and no reference to the unit.
    // If she grows later, the button passes the old values until the skill is set again.
    int atk = unit.TotalAtk(), magicAtk = unit.TotalMagicAtk();
    skillInfoButton->onClick = {Bind(this, [=] { Dialogs::OpenSkillDetail(skillId, level, atk, magicAtk); })};
}

// What the unit hasn't learnt yet comes from the book of all skills.
void PartsPlayerProfileSupportUnitPlate::ShowSkills(const Skills& places, const List<SkillLevelInfo>& learnt,
                                                    const List<int>& all, const UnitData& unit)
{
    // Both lists are read by the same index, so learnt skills must stand in the order of the full
    // list. With 2 learnt, 4 in all and 5 places, the first two are unlocked, the next two are
    // locked at level 1 from all[2] and all[3], and the last gets id 0. Learnt skills beyond the
    // places aren't shown.
    for (int i = 0; i < places.Count(); i++)
        if (i < learnt.Count())
            places[i]->SetSkillData(learnt[i].SkillId, true, learnt[i].SkillLevel, unit);
        else
            places[i]->SetSkillData(i < all.Count() ? all[i] : 0, false, 1, unit);
}

void PartsPlayerProfileSupportUnitPlate::SetData(int unitId)
{
    auto master = MasterDataManager::Instance();
    // The unit must be in the player's dictionary; there is no test for a missing one.
    const UnitData& unit = *UserData::Instance()->UnitParameterDictionary[unitId]->UniqueData;
    auto row = master->masterUnitData->Get(unitId);
    unitIconTexture->SetMainTexture(UnitUtility::LoadUnitIconTexture(unitId));
    unitNameLabel->SetText(row ? row->UnitName : "");
    unitLevelLabel->SetTextNum(unit.UnitLevel);
    unitRankLabel->SetTextNum(unit.PromotionLevel);
    unitPowerLabel->SetTextCurrency(unit.Power);
    // Without a row the lists are empty, so learnt skills still appear and the places left over
    // get id 0.
    auto skills = master->masterUnitSkillData->Get(unitId);
    ShowSkills(unionBurst, unit.UnionBurst, skills ? skills->UnionBurstIds() : List<int>(), unit);
    ShowSkills(mainSkill, unit.MainSkill, skills ? skills->MainSkillIds : List<int>(), unit);
    ShowSkills(exSkill1, unit.ExSkill, skills ? skills->ExSkillIds : List<int>(), unit);
}

void PartsPlayerProfileSupportUnit::Initialize(const List<int>& unitIds, int playerLevel)
{
    FindManagers();
    supportUnitList = unitIds;
    supportUnitChangeButtons->SetTabButtonCallback(
        Bind(this, &PartsPlayerProfileSupportUnit::ShowPlace),
        Bind(this, [this](int) { viewMgr->OpenNoticeWindow(eTextId::NOT_RELESE_CONTENTS); }));
    // A player exactly at the release level keeps the third tab; only a lower level disables it.
    if (playerLevel < masterDataMgr->masterContentReleaseData->GetContentReleaseTeamLevel(int(eSystemId::CLAN)))
        supportUnitChangeButtons->SetForceDisableButton(int(eTabIndex::SUPPORT_3));
    supportUnitChangeButtons->SetSelectedTab(0);
    // Called directly, so that the first place is filled without waiting for a click.
    ShowPlace(0);
}

void PartsPlayerProfileSupportUnit::ShowPlace(int index)
{
    // An index past the end counts as an empty place, like a stored 0: with two ids in the list,
    // index 2 gives 0. The alert then takes the plate's place, and SetData, which needs a real
    // unit, is left out.
    int unitId = index < supportUnitList.Count() ? supportUnitList[index] : 0;
    supportUnitPlate->SetActive(unitId != 0);
    alertObject->SetActive(unitId == 0);
    if (unitId)
        supportUnitPlate->SetData(unitId);
}
