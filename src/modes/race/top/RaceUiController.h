// Everything around the race: its name, who can be chosen, the prizes, what is called out, and the award
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class Animator;
class Camera;
class CustomUIButton;
class CustomUILabel;
class PartsRaceProgress;
class PartsRaceRunnerUi;
class PosAlphaAnimContainer;
class RaceFieldLogic;
class RaceResultAwards;
class UIWidget;
struct AnniversaryLoginBonusInfo;
struct RaceCourse;

class RaceUiController final : public Component {
public:
    void Init(const RaceCourse& course, RaceFieldLogic& field, const AnniversaryLoginBonusInfo& info);

    Action<int> onSelectedRail;
    Action<> onClickRun, onClickSkip;

    // The parts of the screen's course
    void EnterStartPerformance();
    void EnterCharaSelect();
    void ShowCharaSelect();
    void SelectChara(int rail);
    void EnterEndCharaSelect();
    void EnterGoRaceStartPos();
    void EnterReady();
    void EnterRace();
    void PlayGoalAnim();
    void EnterEndRace();
    void PlayResultFlashEffect();
    void EnterAwards(int unitId, int rank);
    void UpdateUi(const Camera& raceCamera);   // every frame

    // The fade over all; answers whether it has come to its end.
    void StartFade(int frames);
    bool UpdateFadeOut() { return UpdateFade(0, 1); }
    bool UpdateFadeIn() { return UpdateFade(1, 0); }

    void Fields(FieldList& list) override;

private:
    void ShowPeriod(int fortuneId);
    bool UpdateFade(float from, float to);
    Vector2 OnScreen(Vector2 place, const Camera& raceCamera) const;
    void CrownLeader(const Camera& raceCamera);

    // From the template
    Ref<Animator> logoAnim, readyStartAnim, goalAnim, resultEffectAnim;
    Ref<PosAlphaAnimContainer> miniLogo, charaSelectLabelBar, rankRewardBar, runBtn;
    Ref<CustomUILabel> periodLabel;
    Ref<CustomUIButton> runButton, skipButton;
    Ref<SceneObject> runnerUiRootTrans;
    Ref<PartsRaceProgress> progress;
    Ref<SceneObject> crown;    // over who leads
    Ref<SceneObject> awards;   // with its flags and confetti
    Ref<RaceResultAwards> resultAwards;
    Ref<UIWidget> fadeTexture;

    RaceFieldLogic* field = nullptr;
    List<Ref<PartsRaceRunnerUi>> runnerUis;   // by the rails
    int leaderRail = 0;
    int fadeCount = 0, fadeTime = 1;
};
