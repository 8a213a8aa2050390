// A unit's small figure outside of battles: on maps, loading covers and the screens of units. It moves by itself.
#pragma once

#include "skeleton/BattleUnitBaseSkeletonController.h"

struct NodeFavoriteUnitInfo;

class UnitSkeletonController final : public BattleUnitBaseSkeletonController {
public:
    using CreatedCallback = Action<Ref<UnitSkeletonController>>;

    // The callback may be left out. Immediate ones call it before they return, and answer null without the figure's
    // files.
    static void LoadCreate(eSkeletonType skeletonType, int unitId, int rarity, Ref<SceneObject> parent,
                           CreatedCallback callback);
    static Ref<UnitSkeletonController> LoadCreateImmidiate(eSkeletonType skeletonType, int unitId, int rarity,
                                                           Ref<SceneObject> parent, CreatedCallback callback = nullptr,
                                                           int enemyColor = 0);
    static Ref<UnitSkeletonController> LoadCreateImmidiateBySkinId(eSkeletonType skeletonType, int skinId, int trgIdx0,
                                                                   int trgIdx1, Ref<SceneObject> parent,
                                                                   CreatedCallback callback = nullptr);
    // As somebody shows his favourite; isOther: seen by another player, who may not want to see it so.
    static Ref<UnitSkeletonController> LoadCreateImmidiateByNodeUnitInfo(eSkeletonType skeletonType,
                                                                         const NodeFavoriteUnitInfo& unitInfo,
                                                                         Ref<SceneObject> parent,
                                                                         CreatedCallback callback, bool isOther);

    void SetUnloadType(eUnloadType unloadType);

    using SkeletonController::PlayAnime;
    void PlayAnime(eSkeletonCharacterAnimeId animeId, bool playLoop);
    void PlayAnime(int trackIndex, eSkeletonCharacterAnimeId animeId, bool playLoop);
    void PlayAnimeLazy(eSkeletonCharacterAnimeId animeId, bool playLoop);   // unless it is the current one
    using SkeletonController::EntryAnime;
    void EntryAnime(eSkeletonCharacterAnimeId animeId, float delay = 0);   // after the current one, and then for ever
    void PlayAnimeEventStory(int eventId, const std::string& playAnimeName, bool playLoop);
    // Once more after each interval, until another motion has begun.
    Routine PlayAnimLoop(eSkeletonCharacterAnimeId animeId, float intervalSecond);
};
