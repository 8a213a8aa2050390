// The field of the game of timing: the track, who bakes, the cake that grows, and what answers each tap. The rules
// stand in PctPlay.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/app/Application.h"
#include "engine/base/Callback.h"
#include "modes/pct/PctPlay.h"

class Animator;
class CustomUIButton;
class CustomUILabel;
class PartsMinigamePctFeverGauge;
class PartsMinigamePctTrack;
class RoomSkeletonController;
class SkeletonController;
enum class eResourceId : int;

NAMED_ENUM(eGamePhase, WAIT, GAME, PAUSE, TIMEUP, RESULT)

class PartsMinigamePct final : public Component, public ApplicationListener, private ManagerReferences {
public:
    void Initialize(bool isTutorial, int skinIndex, int seed);   // the skin is that of the used item, or 0
    void StartMinigame();

    const PctPlay& Play() const { return *play; }
    eGamePhase GamePhase() const { return gamePhase; }

    // The round waits for whoever looks elsewhere.
    void OnApplicationPause(bool isPaused) override { SetInBackground(isPaused); }
    void OnApplicationFocus(bool hasFocus) override { SetInBackground(!hasFocus); }
    void Fields(FieldList& list) override;

private:
    static constexpr int TAP_EFFECT_POOL_COUNT = 5;

    void Update() override;

    // What belongs to who plays
    struct Player {
        int specialCakeLevel = 0;
        const char *finishMotion = "", *bgm = "";
    };
    static Player PlayerOf(int unitId);

    void CreateUnit(int unitId);
    void CreateCake(int skinIndex);
    void CreateEffects();
    Ref<Animator> Create(eResourceId id, Ref<SceneObject> parent, bool isShown = true) const;
    Ref<SkeletonController> CreateSkeleton(eResourceId id, Ref<SceneObject> parent) const;

    void OnTap();
    void AnswerTap(const PctTap& tap, Vector3 place);
    void ShowCombo();
    void ShowState();
    void ShowFever(bool fever);
    void MoveUnit(const std::string& motion);   // then he goes on baking
    void PlayLevel();                           // the cake has risen, or begins
    void PlaySe(const char* cueName) const;

    Routine WaitForStart();
    Routine CountDown();
    void SetInBackground(bool on);
    void OnMenu();
    void Pause(bool pause);
    Routine Resume();

    void TimeUp();
    void OnFinished(const PctFinishReceiveParam& answer);
    void Leave() const;
    Routine PlayTimeUp();
    void StartResult();

    // Set by the template
    List<Ref<PartsMinigamePctTrack>> tracks;   // by game type
    Ref<CustomUILabel> timeLabel, pointLabel;
    Ref<SceneObject> comboParent, gaugeParent, effectParent, feverParent;
    Ref<CustomUIButton> tapButton, menuButton;

    std::unique_ptr<PctPlay> play;
    Player player;
    Ref<PartsMinigamePctTrack> track;
    bool isTutorial = false, isInBackground = false;
    eGamePhase gamePhase = eGamePhase::WAIT;
    PctFinishReceiveParam finishReceiveParam;

    Ref<RoomSkeletonController> unitSkeleton;   // null without its files, as the next two
    Ref<SkeletonController> cakeSkeleton, emotionSkeleton;
    Ref<Animator> gradeAnimator, getFruitsAnimator, feverAnimator, feverTapAnimator, comboAnimator, countDownAnimator;
    Ref<PartsMinigamePctFeverGauge> feverGauge;
    List<Ref<Animator>> tapEffects;
    int tapEffectIndex = 0;
};
