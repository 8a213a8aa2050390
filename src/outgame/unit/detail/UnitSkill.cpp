/*
 * Lets the player pick skill levels before they are paid for. Each press adds one step for the
 * skill's place and its cost to UserData's SkillupCost; the plates and the screen's preview are
 * then drawn from a copy of the unit with those steps added, while the player's own unit still has
 * its old levels. AddRequest turns the steps into a request, and ForgetChosen drops steps and cost
 * together. The two must agree, because the screen shows the player's gold less SkillupCost.
 */
#include "outgame/unit/detail/UnitSkill.h"

#include "battle/SkillUtility.h"
#include "core/dispatch/DelayExecManager.h"
#include "data/UnitStatus.h"
#include "data/eParamType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "data/master/unit/MasterUnlockSkillData.h"
#include "network/ApiManager.h"
#include "outgame/unit/GrowthRequests.h"
#include "outgame/unit/detail/PartsSkillupAnim.h"
#include "outgame/unit/detail/PartsUnitSkillPlate.h"
#include "outgame/unit/detail/UnitDetailEffectManager.h"
#include "player/SaveDataManager.h"
#include "rules/OwnUnits.h"
#include "rules/TutorialState.h"
#include "rules/UnitNotification.h"
#include "skeleton/SkeletonDefine.h"
#include "ui/figure/PartsUnitSkeleton.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(UnitSkill, plates, skillupAnime)

using UnitUtility::SkillAt;
using Place = eSkillLocationCategory;

void UnitSkill::ShowUnit(int newUnitId)
{
    // std::exchange hands back the old id, so the animation is stopped only when another unit
    // comes. A refresh of the same unit lets it play on.
    if (std::exchange(unitId, newUnitId) != newUnitId)
        skillupAnime->Stop();
    // Also needed for the same unit: the screen refreshes after an answer too, and steps kept
    // beyond it would be added again to levels that have already risen.
    ForgetChosen();
    ShowPlates();
}

UnitData UnitSkill::AsChosen() const
{
    UnitData unit = UnitUtility::OwnUnit(unitId);
    // SkillAt's result is used without a check, so steps may only hold places whose skill the unit
    // has. An owned level of 10 with two steps chosen becomes 12 here.
    for (const auto& [place, step] : steps)
        SkillAt(unit, place)->SkillLevel += step;
    return unit;
}

void UnitSkill::ShowPlates()
{
    auto skills = masterDataMgr->masterUnitSkillData->Get(unitId);
    // The order is that of the plates, which are matched by index. There may be no more plates
    // than these four entries.
    const std::pair<Place, int> PLACES[] = {{Place::UNION_BURST_SKILL, skills->union_burst},
                                            {Place::MAIN_SKILL_1, skills->MainSkillIds[0]},
                                            {Place::MAIN_SKILL_2, skills->MainSkillIds[1]},
                                            {Place::EX_SKILL_1, skills->ExSkillIds[0]}};
    UnitData unit = AsChosen();
    // The totals are read from the unit after this. They are kept in members because
    // GainsOfNextLevel needs them later, at the press.
    UnitUtility::CalcParamAndSkill(unit, nullptr, false);
    atk = static_cast<int>(unit.GetTotalParam(eParamType::ATK));
    magicAtk = static_cast<int>(unit.GetTotalParam(eParamType::MAGIC_ATK));
    for (int i = 0; i < plates.Count(); i++) {
        auto [place, skillId] = PLACES[i];
        // Null if the unit doesn't have this skill. Its plate then shows the id from the master
        // data at level 0, as locked.
        const SkillLevelInfo* own = SkillAt(unit, static_cast<int>(place));
        auto unlock = masterDataMgr->masterUnlockSkillData->Get(static_cast<int>(place));
        // A place without an unlock entry needs rank 0. With an entry of 4, a unit of rank 3 still
        // shows the skill locked.
        int rank = unlock ? unlock->promotion_level : 0;
        plates[i]->Show(
            {unitId, static_cast<int>(place), own ? own->SkillId : skillId, own ? own->SkillLevel : 0, unit.UnitLevel,
             rank, own && unit.PromotionLevel >= rank},
            Bind(this, [this, i, place](int cost) { onClickSkillEnhance(static_cast<int>(place), cost, plates[i]); }));
    }
}

// The last line of the skill's page comes first.
List<std::string> UnitSkill::GainsOfNextLevel(int place) const
{
    // Counts the steps chosen so far: with an owned level of 10 and two steps, the gains are those
    // that follow level 12.
    UnitData unit = AsChosen();
    const SkillLevelInfo& skill = *SkillAt(unit, place);
    List<std::string> gains;
    for (const std::string& gain : SkillUtility::GetSkillEffectValue(skill.SkillId, skill.SkillLevel, 1, atk, magicAtk))
        gains.Insert(0, gain);
    return gains;
}

void UnitSkill::onClickSkillEnhance(int place, int cost, Ref<PartsUnitSkillPlate> plate)
{
    using enum UnitDetailEffectManager::eEffectId;
    constexpr float UNTIL_THE_SECOND = 0.275f;
    auto user = UserData::Instance();
    // Has to come before the new step is stored, or the gains would be those of one level too far.
    List<std::string> gains = GainsOfNextLevel(place);
    // A place not pressed before starts from 0, so its first press stores 1.
    steps.Set(place, steps.Get(place, 0) + 1);
    if (TutorialState::IsSkillEnhanceTutorial())   // it is paid at once
        SendChosen(Bind(this, &UnitSkill::EndLesson));
    else
        user->SkillupCost += cost;
    // Step and cost must both be in place by now: the plates read the steps, and the screen's
    // preview subtracts SkillupCost from the gold.
    ShowPlates();
    callbackPreview(AsChosen());

    effectManager->Play(SkillUp1, plate->Button()->sceneObject);
    // The gains are captured by value, since further presses within the 0.275 seconds may change
    // the steps.
    delayExecManager->AddListAndBegin(UNTIL_THE_SECOND, Bind(this, [this, plate, place, gains] {
        effectManager->Play(SkillUp2, plate->IconObject());
        skillupAnime->PlaySkillUpAnim(place, gains, plate->sceneObject->Position().y);
        viewMgr->UnitSkeleton()->Play(eSkeletonCharacterAnimeId::JOY_SHORT);
    }));
}

// Unless the server has refused it: then the player is shown once more.
void UnitSkill::EndLesson() const
{
    if (UnitUtility::OwnUnit(unitId).UnionBurst[0].SkillLevel < TutorialDefine::SKILL_ENHANCE_TUTORIAL_LEVEL)
        return;
    SaveDataManager::Instance()->SetUnitContentRelease(TutorialDefine::UnitContentID::SKILL, true);
    SaveDataManager::Instance()->Save();
}

// Gives null if no plate belongs to the tutorial.
Ref<CustomUIButton> UnitSkill::GetTutorialSkillButton() const
{
    for (const Ref<PartsUnitSkillPlate>& plate : plates)
        if (plate->IsOfTutorial())
            return plate->Button();
    return nullptr;
}

// Each entry holds the place, the steps and the level before them, taken from the owned unit and
// not from AsChosen. Level 10 with two steps gives 2 and 10.
List<SkillLevelUpDetail> UnitSkill::SkillInfoList() const
{
    List<SkillLevelUpDetail> list;
    for (const auto& [place, step] : steps)
        list.Add({place, step, SkillAt(UnitUtility::OwnUnit(unitId), place)->SkillLevel});
    return list;
}

void UnitSkill::AddRequest()
{
    apiMgr->AddSkillLevelUpPostParam({.unitId = unitId, .skillLevelupList = SkillInfoList()});
}

void UnitSkill::ForgetChosen()
{
    steps.Clear();
    UserData::Instance()->SkillupCost = 0;
}
