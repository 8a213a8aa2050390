/*
 * Makes the race's components and data assets known to the engine by one call. Components are
 * registered by their type, data assets under a string as well. Assets come in two ways: most give
 * just their type, while the scenarios bring a reader function of their own.
 */
#include "modes/race/RegisterRace.h"

#include "modes/race/rules/RaceScenarioData.h"
#include "modes/race/rules/RaceTrackSpecData.h"
#include "modes/race/top/PartsRaceProgress.h"
#include "modes/race/top/PartsRaceRunnerUi.h"
#include "modes/race/top/PartsRaceTrack.h"
#include "modes/race/top/PartsRankRewardBar.h"
#include "modes/race/top/PosAlphaAnimContainer.h"
#include "modes/race/top/RaceResultAwards.h"
#include "modes/race/top/RaceUiController.h"
#include "modes/race/top/ViewAnniversaryLoginBonusTop.h"
#include "modes/race/view/RaceFieldView.h"
#include "modes/race/view/RaceHurdleView.h"
#include "modes/race/view/RaceRunnerView.h"
#include "resource/BuiltInResources.h"

void RegisterRace()
{
    REGISTER(PartsRaceProgress);
    REGISTER(PartsRaceRunnerUi);
    REGISTER(PartsRaceTrack);
    REGISTER(PartsRankRewardBar);
    REGISTER(PosAlphaAnimContainer);
    REGISTER(RaceDistance);
    // Has no header of its own name above: its declaration comes in through one of the others.
    REGISTER(RaceEffectView);
    REGISTER(RaceEnemyView);
    REGISTER(RaceFieldView);
    REGISTER(RaceHurdleView);
    REGISTER(RaceResultAwards);
    REGISTER(RaceRunnerView);
    REGISTER(RaceUiController);
    REGISTER(ViewAnniversaryLoginBonusTop);
    RegisterDataAsset<RaceRunnerSpecData>("RaceRunnerSpecData");
    // Given as a function because its result is built by Read, which hands back an owned Object,
    // as TestRace also uses it.
    RegisterDataAsset("RaceScenarioData", RaceScenarioData::Read);
    RegisterDataAsset<RaceTrackSpecData>("RaceTrackSpecData");
    RegisterDataAsset<RaceViewTopData>("RaceViewTopData");
}
