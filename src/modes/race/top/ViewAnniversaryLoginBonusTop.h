// The login bonus as a race: the player cheers for one of the runners, who reaches the place that the server has drawn
// for him, and gets its prize.
#pragma once

#include "core/util/Random.h"
#include "modes/race/rules/RaceFieldLogic.h"
#include "modes/race/top/RaceViewTopData.h"
#include "data/LoginBonusRecords.h"
#include "ui/screen/ViewBase.h"

class Camera;
class PartsRaceTrack;
class RaceFieldView;
class RaceScenarioData;
class RaceUiController;

class ViewAnniversaryLoginBonusTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override {}

    void Fields(FieldList& list) override;

private:
    enum class eState {
        StartPerformance, CharaSelect, EndCharaSelect, GoRaceStartPos, Ready, Race, EndRace, GoAwardsPlace, Awards
    };
    enum class eSkipState { Normal, FadeOut, FadeIn };

    void Update() override;
    void OnDestroy() override;

    bool LoadCourse();     // false when something for a race is missing
    void PrepareRace();
    void TakePrizeOnly();

    void ChangeState(eState next);
    void UpdateState();

    void onSelectedRail(int rail);
    void onClickRun();
    void clickRaceStart();
    void onClickSkip();
    void updateSkip();
    void updateGoRaceStartPosCamera();
    void updateRaceCamera();
    void updateGoAwardsPlaceCamera();
    void PlayMusic(const RaceViewTopData::Music& music);
    void playResultMusic();
    void updateResultMusic();
    void checkNextChangeView();

    Vector2 CameraPlace() const;
    void MoveCamera(Vector2 place);

    // Set by the template
    Ref<Camera> raceCamera;
    Ref<RaceFieldView> raceFieldView;
    Ref<PartsRaceTrack> partsRaceTrack;
    Ref<RaceUiController> raceUiController;

    Ref<RaceViewTopData> viewTopData;
    Ref<RaceScenarioData> scenarioData;
    AnniversaryLoginBonusInfo info;
    RaceCourse course;
    std::unique_ptr<RaceFieldLogic> raceFieldLogic;   // null before the race is ready
    Random random;                                    // the server's seed: which scenario, and who runs where
    List<int> preCalcRanks;

    bool isReady = false;      // there is a race
    bool isUpdateOk = false;   // it is seen, and moves
    eState currentState{};
    int stateCount = 0;
    bool hasSelected = false, isSelectedCharaGoal = false;
    eSkipState skipState{};

    Vector2 awardsStateCameraPos, prevStateCameraPos;
    int resultMusicCount = -1;   // frames since the jingle began
};
