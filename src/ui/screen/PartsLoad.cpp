#include "ui/screen/PartsLoad.h"

#include "core/util/Random.h"
#include "data/player/UserData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/party/ePartyType.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "unit/UnitParameter.h"
#include "unit/UnitSkin.h"

FIELDS(PartsLoad, loadAnimation, character)

void PartsLoad::Wake() { character->SetActive(false); }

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

// His portrait, until figures can move here.
void PartsLoad::LoadCharaResource()
{
    auto resources = ResourceManager::Instance();
    loadAnimation->SetActive(true);
    if (int reserved = std::exchange(reservedUnitId, 0))
        unitId = reserved;
    if (unitId == 0 || !resources->IsAllCommonAssetBundleDownloaded)
        return;
    if (std::exchange(shownUnitId, unitId) != unitId || !character->MainTexture()) {
        int skin = UnitUtility::GetSkinId(unitId, UnitDefine::eSkinType::Icon);
        character->SetMainTexture(resources->LoadResourceImmediately<Texture>(eResourceId::ICON_UNIT, skin));
        resources->RegistCommonAsset(eResourceId::ICON_UNIT, skin);   // the screens change behind it
    }
    character->SetActive(true);
}
