// The stage of a lobby. Its members stand on the left, in battle order from the middle outwards; on the right waits the
// leader of each wave. They walk in together, and into battle.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"

class CoopEnemy;
class CoopUnit;
class UISprite;
enum class eSkeletonCharacterAnimeId : int;

class PartsCoopLobby final : public Component, private ManagerReferences {
public:
    void InitUnit();   // everybody whom CoopTempData knows, and nobody else
    void RemoveUnit(int viewerId);
    Ref<CoopUnit> SearchCoopUnit(int viewerId) const;   // null: he isn't here

    void SetDefaultPosition();
    void ResetMotion();   // shows who is ready, and who isn't

    // A walk that another one replaces never calls back.
    void PlayAnimationEntry(Action<> onFinish);
    void PlayAnimationPlayerOnly(Action<> onFinish);   // the enemies stay where they are
    void PlayAnimationFirstBattle(Action<> onFinish);
    void PlayAnimationWaveInterval(Action<> onFinish);   // who has lost falls, and whose turn it is runs to the next wave

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void PlaceMembers();
    void PlaceEnemies();
    void SetOut(eSkeletonCharacterAnimeId motion);
    void ChangeEnemies(eSkeletonCharacterAnimeId motion);
    void Arrive();
    Routine MemberWalk(float from, float to, Action<> onFinish);
    Routine EnemyWalk(float from, float to);
    Routine WaveInterval(Action<> onFinish);
    float ShowWhoFell();   // how long it takes

    Ref<SceneObject> playerList, enemyList;              // they walk as a whole
    Ref<SceneObject> leftPedestals, rightPedestals;
    List<Ref<UISprite>> playerMovePos;                   // where the members stand, by battle order
    List<Ref<SceneObject>> enemyMovePos;                 // and the enemies, by wave

    Dictionary<int, Ref<CoopUnit>> UnitDic;              // by viewer id
    Dictionary<int, Ref<CoopEnemy>> EnemyUnitDic;        // by wave
    Routine moveExecCr, enemyMoveCr;
};
