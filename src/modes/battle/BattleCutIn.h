// What is seen of a union burst besides the blow: the field turns dark, and characters announce theirs with a movie.
// Whoever has none gathers strength alone in the dark, and so does everybody if the player doesn't want to see movies.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/base/List.h"

class BattleCameraEffect;
class BattleManager;
class EffectObject;
class UITexture;
class UnitCtrl;

class BattleCutIn final : public Component, private ManagerReferences {
public:
    void Begin(BattleManager& battle);   // both sides stand there
    void LoadMovies(const List<Ref<UnitCtrl>>& units);   // those of each wave's enemies come with them
    bool Announce(UnitCtrl& unit);               // true: its movie begins already
    bool IsAnnounced(const UnitCtrl& unit) const { return announced.Get() == &unit; }
    void Play(UnitCtrl& unit, Action<> onEnd);   // PlayCutInFlag then tells whether it is a movie
    void SetBlackout(Color color);
    Routine FadeOut();   // when the battle does it no more: its time is up

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    bool IsMovieWanted(int unitId) const;
    void PlayMovie(const UnitCtrl& unit, Action<> onEnd);
    Routine WaitForBurst();
    Routine WaitForMovie(Action<> onEnd);
    Routine PlayMotion(Ref<UnitCtrl> unit, Action<> onEnd);
    Routine RunIn(Ref<UnitCtrl> unit, Action<> onEnd);

    Ref<BattleCameraEffect> playCamera;
    Ref<UITexture> shade;
    Ref<EffectObject> gathering, enemyGathering;   // around whoever gathers strength
    BattleManager* battleManager = nullptr;
    Ref<UnitCtrl> announced;     // whose movie has begun before its burst could
    bool isMovieOver = false;    // this one
};
