// Saves from before the registry of generated keys, whose values would outlive an account transfer.
#include "core/save/SavedataManager.h"
#include "data/TutorialDefine.h"
#include "data/UnitParameter.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"

using eSaveKeyFunc::ConvertKey;

// The second unit of every player: the tutorial raises its skill.
static bool HasRaisedFirstSkill()
{
    constexpr int UNIT_OF_TUTORIAL = 105801;
    auto unit = UserData::Instance()->UnitParameterDictionary.Get(UNIT_OF_TUTORIAL, nullptr);
    return unit && !unit->UniqueData->UnionBurst.IsEmpty() && unit->UniqueData->UnionBurst[0].SkillLevel > 1;
}

// What the player's state can tell is worked out again, which registers its keys.
void SaveDataManager::DeleteLeakKey()
{
    auto master = MasterDataManager::Instance();
    if (HasKey(eSaveKey::GENERATE_KEY) || !master || !master->IsSetupFinished())
        return;
    for (auto release : master->masterContentReleaseData->dictionary()) {
        std::string key = ConvertKey(eSaveKey::VIEWING_ALREADY_CONTENT_RELEASE_, eSystemId(release->system_id));
        if (store->HasKey(key))
            generateKeySave(key);
    }
    auto user = UserData::Instance();
    SetUnitContentRelease(TutorialDefine::UnitContentID::EQUIP, user->IsTutorialEquipEnhanceFinish());
    SetUnitContentRelease(TutorialDefine::UnitContentID::SKILL, HasRaisedFirstSkill());
    for (auto area : master->masterDungeonAreaData->dictionary()) {
        bool isReleased = user->CheckStoryIsAlreadyViewing(area->ContentReleaseStoryId);
        SetDungeonContentRelease(area->DungeonAreaId, isReleased);
        SetDungeonClearRewardAnnounce(area->DungeonAreaId, isReleased);
    }
}
