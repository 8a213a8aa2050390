/*
 * Makes unit figures and plays motions on them by id. The makers turn a unit and its rarity, or a
 * favourite, into a skin id. The immediate ones meet in LoadCreateImmidiateBySkinId, which loads
 * the files and builds the controller, while LoadCreate leaves both to the loader. The motion
 * methods turn an id into a motion's name and hand it to the methods that take names.
 */
#include "skeleton/UnitSkeletonController.h"

#include "data/CoopPartyRecords.h"
#include "engine/base/Format.h"
#include "rules/UnitSkin.h"
#include "skeleton/SkeletonConverterDefine.h"

void UnitSkeletonController::LoadCreate(eSkeletonType skeletonType, int unitId, int rarity, Ref<SceneObject> parent,
                                        CreatedCallback callback)
{
    int skinId = SkeletonResourceLoader::GetSkinId(skeletonType, unitId, rarity);
    SkeletonResourceLoader::LoadController(skeletonType, skinId, 0, parent, callback);
}

Ref<UnitSkeletonController> UnitSkeletonController::LoadCreateImmidiate(eSkeletonType skeletonType, int unitId,
                                                                        int rarity, Ref<SceneObject> parent,
                                                                        CreatedCallback callback, int enemyColor)
{
    int skinId = SkeletonResourceLoader::GetSkinId(skeletonType, unitId, rarity);
    // The skin id is also the first target index, and the enemy colour is the second.
    return LoadCreateImmidiateBySkinId(skeletonType, skinId, skinId, enemyColor, parent, std::move(callback));
}

Ref<UnitSkeletonController> UnitSkeletonController::LoadCreateImmidiateBySkinId(eSkeletonType skeletonType, int skinId,
                                                                                int trgIdx0, int trgIdx1,
                                                                                Ref<SceneObject> parent,
                                                                                CreatedCallback callback)
{
    auto set = SkeletonResourceLoader::LoadImmediately(skeletonType, skinId, trgIdx0, trgIdx1, parent);
    return SkeletonResourceLoader::CreateController(*set, callback);
}

Ref<UnitSkeletonController>
UnitSkeletonController::LoadCreateImmidiateByNodeUnitInfo(eSkeletonType skeletonType,
                                                          const NodeFavoriteUnitInfo& unitInfo, Ref<SceneObject> parent,
                                                          CreatedCallback callback, bool isOther)
{
    int look = UnitUtility::GetSetSkinNo(unitInfo, UnitDefine::eSkinType::Sd, isOther);
    int skinId = UnitUtility::GetSkinId(unitInfo.UnitId, look);
    // The same indices as for a unit without an enemy colour: the skin id and 0.
    return LoadCreateImmidiateBySkinId(skeletonType, skinId, skinId, 0, parent, std::move(callback));
}

void UnitSkeletonController::SetUnloadType(eUnloadType unloadType)
{
    SkeletonResourceLoader::SetUnloadType(skeletonType, skinId, unloadType);
}

void UnitSkeletonController::PlayAnime(eSkeletonCharacterAnimeId animeId, bool playLoop)
{
    PlayAnime(ConvertAnimeIdToAnimeName(animeId), playLoop);
}

void UnitSkeletonController::PlayAnime(int trackIndex, eSkeletonCharacterAnimeId animeId, bool playLoop)
{
    PlayAnime(trackIndex, ConvertAnimeIdToAnimeName(animeId), playLoop);
}

void UnitSkeletonController::PlayAnimeLazy(eSkeletonCharacterAnimeId animeId, bool playLoop)
{
    PlayAnimeNoOverlap(ConvertAnimeIdToAnimeName(animeId), playLoop);
}

void UnitSkeletonController::EntryAnime(eSkeletonCharacterAnimeId animeId, float delay)
{
    EntryAnime(ConvertAnimeIdToAnimeName(animeId), delay);
}

void UnitSkeletonController::PlayAnimeEventStory(int eventId, const std::string& playAnimeName, bool playLoop)
{
    // The name is the story prefix, two digits of motion type, five of event and the given ending:
    // type 3, event 42 and "x" add "03_00042_x" to the prefix.
    const std::string& story = SkeletonConverterDefine::DataDic()[eSkeletonCharacterAnimeId::EVENT_STORY].AnimeName;
    PlayAnime(story + Format("{0:D2}_{1:D5}_", MotionType(), eventId) + playAnimeName, playLoop);
}

// It doesn't start the motion itself. If another one is current when it begins, it ends at once,
// so the motion must be played first. The interval counts from one start to the next, not from the
// motion's end.
Routine UnitSkeletonController::PlayAnimLoop(eSkeletonCharacterAnimeId animeId, float intervalSecond)
{
    std::string name = ConvertAnimeIdToAnimeName(animeId);
    while (AnimeName() == name) {
        co_await Seconds(intervalSecond);
        // Asked again because another motion may have begun during the wait, and this one would
        // cut it off.
        if (AnimeName() == name)
            PlayAnime(name, false);
    }
}
