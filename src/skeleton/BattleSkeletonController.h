// The figure of a unit, a projectile, a skill's effect or a treasure box in a battle. The battle moves it with its own
// frames, and it tells the battle when a motion has ended: by the battle's clock, so that nothing depends on the drawing.
#pragma once

#include "skeleton/BattleUnitBaseSkeletonController.h"

class BattleSkeletonController;

// What stops a battle's routine.
enum class ePauseType : int { VISUAL, SYSTEM, IGNORE_BLACK_OUT, NO_DIALOG };

// The battle as its figures see it.
class IBattleManagerForBattleSkeletonController {
public:
    virtual ~IBattleManagerForBattleSkeletonController() = default;
    virtual void AddUnitSkeletonControllerList(Ref<BattleSkeletonController> controller) = 0;
    virtual void RemoveUnitSkeletonControllerList(Ref<BattleSkeletonController> controller) = 0;
    virtual float DeltaTime() const = 0;   // of a battle's frame
    virtual void AppendCoroutine(Routine routine, ePauseType pauseType, Ref<Component> unit) = 0;
};

// Whose figure it is, or who fired it.
class BattleSkeletonOwner : public Component {
public:
    virtual int MotionPrefix() const = 0;             // of its changed form; -1 in its own
    virtual bool PlayingNoCutinMotion() const = 0;    // then somebody else watches the motion
    virtual bool IsLeftDir() const = 0;               // which way it looks
};

class BattleSkeletonController final : public BattleUnitBaseSkeletonController {
public:
    using CreatedCallback = Action<Ref<BattleSkeletonController>>;

    static void LoadCreate(eSkeletonType skeletonType, int unitId, int rarity, Ref<SceneObject> parent,
                           CreatedCallback callback, int enemyColor = 0);
    static Ref<BattleSkeletonController> LoadCreateImmidiate(eSkeletonType skeletonType, int unitId, int rarity,
                                                             Ref<SceneObject> parent, CreatedCallback callback = nullptr);
    static Ref<BattleSkeletonController> LoadCreateImmidiateBySkinId(eSkeletonType skeletonType, int skinId, int trgIdx0,
                                                                     int trgIdx1, Ref<SceneObject> parent,
                                                                     CreatedCallback callback = nullptr);
    using BattleUnitBaseSkeletonController::Create;
    void Create(const SkeletonResourceSet& resourceSkeletonSet) override;

    // The battle sets itself here before it makes figures, and releases them when it goes. Without one they move by
    // themselves.
    static void SetBattleManager(IBattleManagerForBattleSkeletonController* manager) { battleManager = manager; }
    static void StaticRelease() { battleManager = nullptr; }

    // `ignoreBlackout`: the end is told even while a blackout stops the others.
    using BattleUnitBaseSkeletonController::PlayAnime;
    void PlayAnime(const std::string& name, bool loop) override { PlayAnime(name, loop, 0, false); }
    void PlayAnime(const std::string& name, bool loop, float startTime, bool ignoreBlackout = false);
    void PlayAnime(eSkeletonCharacterAnimeId animeId, bool loop) { PlayAnime(animeId, -1, loop); }
    void PlayAnime(eSkeletonCharacterAnimeId animeId, int index1, bool loop)
    {
        PlayAnime(ConvertAnimeIdToAnimeName(animeId, index1), loop);
    }
    using BattleUnitBaseSkeletonController::PlayAnimeNoOverlap;
    void PlayAnimeNoOverlap(eSkeletonCharacterAnimeId animeId, int index1, bool loop)
    {
        PlayAnimeNoOverlap(animeId, index1, -1, -1, loop);
    }
    void PlayAnimeNoOverlap(eSkeletonCharacterAnimeId animeId, int index1, int index2, int index3, bool loop)
    {
        PlayAnimeNoOverlap(ConvertAnimeIdToAnimeName(animeId, index1, index2, index3), loop);
    }
    // Waits for the end of a motion whose time was set by hand; what plays goes on.
    void RestartPlayAnimeCoroutine(float startTime, eSkeletonCharacterAnimeId animeId, int index, int prefix);
    float DurationOf(const std::string& name) const;   // by the battle's clock
    bool IsPlayAnimeBattle() const { return isPlayAnimeBattle; }   // always during a motion that loops

    // The battle calls these, once for each of its frames; the last two when it has none.
    void RealUpdate();
    void RealLateUpdate();
    void UpdateIndependentBattleSync();
    void LateUpdateIndependentBattleSync();

    // From the first event of its damage motion on, a stunned unit is to stay as it is.
    void SetAnimeEventDelegateForBattle(Action<> callback, int motionPrefix = -1);
    void SetDropTreasureBoxTime();   // from the first event of its death

    bool IsColorStone() const { return isStone; }
    void SetColorStone(bool value);

    Ref<BattleSkeletonOwner> Owner;          // null for effects and treasure boxes
    bool IsStopState = false;
    float StopStateTime = 0;
    Action<> stopStateEvent;
    float DropTreasureBoxTime = 0;
    bool IsConstantVelocity = false;         // isn't faster when the battle is
    bool IsIndependentBattleSync = false;    // moves on while the battle stands still

private:
    void Update() override {}
    void LateUpdate() override {}
    void OnDestroy() override;

    void WatchMotion(float startTime, float endTime, bool ignoreBlackout);
    Routine UpdateMotionTime(float time, float endTime, int coroutineId);

    static inline IBattleManagerForBattleSkeletonController* battleManager = nullptr;

    int startedCoroutineId = 0;   // of the newest; older ones end
    bool isPlayAnimeBattle = false;
    bool isStone = false;
};
