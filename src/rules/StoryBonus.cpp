/*
 * Adds up in each unit's BonusParam what the stories that were read give to its character.
 * InitCharaStoryBonusParam builds this anew for all the player's units, while the other two add to
 * what is there: one story to all units, or all read stories to one unit. A story that is added
 * twice therefore counts twice.
 */
#include "data/UnitData.h"
#include "data/UnitParameter.h"
#include "data/UnitStatus.h"
#include "data/UnitUtility.h"
#include "data/eParamType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterCharaStoryStatus.h"
#include "player/UserData.h"
#include "rules/StoryUtility.h"

static void AddStory(const Master::CharaStoryStatus& story, UnitData& unit)
{
    if (!story.chara_id.Contains(UnitUtility::GetCharaId(unit.Id)))
        return;
    for (int i = 0; i < story.status_type.Count(); i++) {
        // Unused places have type 0 or a rate below 1.
        if (story.status_type[i] == 0 || story.status_rate[i] < 1)
            continue;
        // Made at the first bonus that counts, so a unit without one keeps null.
        if (!unit.BonusParam)
            unit.BonusParam = MakeShared<StatusParamShort>();
        unit.BonusParam->AddParam(eParamType(story.status_type[i]), story.status_rate[i]);
    }
}

static void UpdatePowers()
{
    // CalcOverall is given the whole unit, so this has to run after the bonuses have been added.
    for (const auto& [unitId, unit] : UserData::Instance()->UnitParameterDictionary) {
        UnitData& data = *unit->UniqueData;
        data.Power = UnitUtility::CalcOverall(unitId, data.UnitLevel, data.UnitRarity, data.PromotionLevel, data);
    }
}

// The unit's Power stays as it was, unlike in the two functions below.
void StoryUtility::AddCharaStoryBonusParamEachUnit(UnitData& unit)
{
    auto& bonuses = *MasterDataManager::Instance()->masterCharaStoryStatus;
    for (int storyId : UserData::Instance()->ViewingStoryIdList)
        if (auto story = bonuses.Get(storyId))
            AddStory(*story, unit);
}

void StoryUtility::InitCharaStoryBonusParam()
{
    List<Ref<const Master::CharaStoryStatus>> read;
    for (int storyId : UserData::Instance()->ViewingStoryIdList)
        if (auto story = MasterDataManager::Instance()->masterCharaStoryStatus->Get(storyId))
            read.Add(story);
    for (const auto& [unitId, unit] : UserData::Instance()->UnitParameterDictionary) {
        // Starting from null keeps a second call from counting the same stories again.
        unit->UniqueData->BonusParam = nullptr;
        for (auto story : read)
            AddStory(*story, *unit->UniqueData);
    }
    UpdatePowers();
}

void StoryUtility::AddCharaStoryBonusParamEachStory(int storyId)
{
    auto story = MasterDataManager::Instance()->masterCharaStoryStatus->Get(storyId);
    if (!story)
        return;
    for (const auto& [unitId, unit] : UserData::Instance()->UnitParameterDictionary)
        AddStory(*story, *unit->UniqueData);
    UpdatePowers();
}
