#include "ui/screen/PartsLoad.h"

#include "core/util/Random.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "player/UserData.h"
#include "resource/AssetHandle.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"

FIELDS(PartsLoad, loadAnimation, skeletonNode)

void PartsLoad::ChooseUnit()
{
    constexpr int PARTY_UNIT_RATE = 7, PARTY_UNIT_RATE_MAX = 10;
    auto user = UserData::Instance();
    if (!user)
        return;
    List<int> units;
    if (Random::Global().Int(0, PARTY_UNIT_RATE_MAX) <= PARTY_UNIT_RATE) {
        for (int unit : user->FindPartyUnitIdArray(ePartyType::FAVORITE)) {
            if (unit == 0)
                break;
            units.Add(unit);
        }
    } else {
        for (const auto& [id, unit] : user->UnitParameterDictionary)
            units.Add(id);
    }
    unitId = units.IsEmpty() ? 0 : units[Random::Global().Int(0, units.Count())];
}

// It stays loaded while the screens change behind it.
void PartsLoad::LoadCharaResource()
{
    constexpr int DEPTH = 28910;   // before the cover
    loadAnimation->SetActive(true);
    if (int reserved = std::exchange(reservedUnitId, 0))
        unitId = reserved;
    if (unitId == 0 || !ResourceManager::Instance()->IsAllCommonAssetBundleDownloaded)
        return;
    if (figure) {
        if (figure->UnitId() == unitId)
            return;
        figure->SetUnloadType(eUnloadType::None);   // the next change of the screen closes its files
        figure->Destroy();
    }
    // Some aren't the player's own, and at the title nobody is.
    auto user = UserData::Instance();
    int rarity = user && user->IsMyUnit(unitId) ? UnitDefine::USER_DATA_RARITY : 0;
    figure = UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, unitId, rarity, skeletonNode);
    if (!figure)
        return;
    figure->SetUnloadType(eUnloadType::Common);
    figure->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::LOADING);
    figure->PlayAnime(eSkeletonCharacterAnimeId::LOADING, true);
    figure->SetDepth(DEPTH);
    figure->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
}

// The cover's panel fades its widgets, but not what is drawn over it.
void PartsLoad::OnEnable()
{
    constexpr float COVER_SECONDS = 0.45f;
    if (figure)
        figure->FadeIn(COVER_SECONDS);
}
