/*
 * Fills a short summary of a unit: level, experience, main values, bond and first skills. The two
 * public methods differ only in what they know of the owner and the bond, and both hand over to
 * Show, which does the rest. The skills come from the master by unit id, not from the unit's own
 * lists.
 */
#include "outgame/profile/PartsUnitProfileStatus.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/UserRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/exp/MasterLoveChara.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "engine/ui/input/UIProgressBar.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/UnitGrowth.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsUnitProfileStatus::Skill, name, detail)
FIELDS(PartsUnitProfileStatus, levelLabel, hpLabel, atkLabel, unitPowerLabel, heartRankLabel, levelExpGauge, skills,
       watchStoryButton)

// The level of the bond, and how many points its next one still takes
void PartsUnitProfileStatus::Initialize(const UnitData& unit)
{
    // The bond belongs to the character and not to the unit data, so this way is only for a unit
    // whose character the player has.
    Shared<UserChara> character = UnitUtility::SearchCharaParamByUnitId(unit.Id);
    int left = UnitUtility::CalcRemainingLoveRankExp(unit.Id, character->LoveLevel, character->CharaLove);
    Show(unit, UserData::Instance()->UserInfo->TeamLevel,
         ConstText::Format(eTextId::PROGRESS_PARAM, character->LoveLevel, left));
}

void PartsUnitProfileStatus::InitializeSupport(const UnitData& unit)
{
    // The owner's team level isn't in the unit data, so the unit's own level is used to work out
    // the limit; a hyphen replaces the bond.
    Show(unit, unit.UnitLevel, ConstText::Name(eTextId::HYPHEN));
}

void PartsUnitProfileStatus::Show(const UnitData& unit, int ownerLevel, const std::string& bond)
{
    auto master = MasterDataManager::Instance();
    levelLabel->SetText(eTextId::PROGRESS_PARAM, unit.UnitLevel, UnitUtility::GetUnitLimitLevel(ownerLevel));
    const UnitExpTable* level = (*master->masterExperienceUnit)[unit.UnitLevel];
    // The share of the way to the next level: with total_exp 1000, next_exp 400 and UnitExp 1100
    // it is 100 / 400 = 0.25. A level without a row, or with next_exp 0, shows a full gauge and
    // avoids dividing by zero.
    levelExpGauge->SetValue(level && level->next_exp ? float(unit.UnitExp - level->total_exp) / float(level->next_exp) : 1);
    hpLabel->SetTextCurrency(unit.TotalHp());
    atkLabel->SetTextCurrency(unit.TotalAtk());
    unitPowerLabel->SetTextCurrency(unit.Power);
    heartRankLabel->SetText(bond);

    List<int> ids;
    if (auto learnt = master->masterUnitSkillData->Get(unit.Id)) {
        ids.AddRange(learnt->UnionBurstIds());
        ids.AddRange(learnt->MainSkillIds);
    }
    // Union bursts come first, then main skills. With two ids and three places, the third place is
    // left untouched.
    for (int i = 0; i < skills.Count(); i++)
        if (auto skill = i < ids.Count() ? master->masterSkillData->Get(ids[i]) : nullptr) {
            skills[i].name->SetText(skill->name);
            skills[i].detail->SetText(skill->description);
        }
    // Takes the id by value, since the unit is only a reference and the click comes later. The id
    // is stored before the view changes, so the story screen can find it.
    watchStoryButton->onClick = {Bind(this, [unitId = unit.Id] {
        TempData::Instance()->SelectedUnitId = unitId;
        DialogManager::Instance()->CloseOne();
        ViewManager::Instance()->ChangeView(eViewId::STORY_CHARACTER_DETAIL);
    })};
}
