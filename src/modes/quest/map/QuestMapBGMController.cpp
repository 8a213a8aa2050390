/*
 * Looks up the cue of an area, or of the world it lies in, and has the sound manager play it.
 * playBgm remembers the latest playback: the NoOverlap calls compare their cue with it, and
 * StopFadeBgm takes from it which source to fade. A different cue is cross-faded in, or, if a
 * refresh was asked for, started a frame after a full stop.
 */
#include "modes/quest/map/QuestMapBGMController.h"

#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/quest/MasterWorldmap.h"
#include "engine/render/Camera.h"
#include "rules/QuestMapUtility.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"

void QuestMapBGMController::EnableSoundListener()
{
    constexpr float SOUND_LISTENER_POS_Z = -3;
    Vector3 camera = viewMgr->CurCamera()->sceneObject->Position();
    soundMgr->EnableSoundListener({camera.x, camera.y, SOUND_LISTENER_POS_Z});
}

void QuestMapBGMController::DisableSoundListener() { soundMgr->DisableSoundListener(); }

void QuestMapBGMController::PlayAreaBgm(int areaId)
{
    auto area = masterDataMgr->masterQuestAreaData->Get(areaId);
    if (!area)
        return;
    playBgm = soundMgr->PlayBGM(area->sheet_id, area->que_id);
    // Otherwise playBgm would keep the failed playback, and neither the comparison in
    // PlayNoOverlap nor the fade in StopFadeBgm would match what is heard.
    if (playBgm.IsError)   // it plays already
        playBgm = soundMgr->LastPlayedBgm();
}

void QuestMapBGMController::PlayAreaBgmNoOverlap(int areaId)
{
    if (auto area = masterDataMgr->masterQuestAreaData->Get(areaId))
        PlayNoOverlap(area->sheet_id, area->que_id);
}

void QuestMapBGMController::PlayWorldMapBgmNoOverlap(int areaId)
{
    if (auto world = QuestMapUtility::GetWorldMapData(areaId))
        PlayNoOverlap(world->sheet_id, world->que_id);
}

void QuestMapBGMController::PlayNoOverlap(const std::string& cueSheet, const std::string& cueName)
{
    // This comes before the refresh flag is looked at, so asking for the same cue leaves the flag
    // set for the next different one.
    if (playBgm.CueSheetName == cueSheet && playBgm.CueName == cueName)
        return;
    if (!isNeedBgmRefresh)
        return CrossFadeTo(cueSheet, cueName);
    soundMgr->StopFadeAllBgm(0);
    routineTarget->StartRoutine(PlayAnew(cueSheet, cueName));
}

void QuestMapBGMController::CrossFadeTo(const std::string& cueSheet, const std::string& cueName)
{
    constexpr float BGM_CROSS_FADE_TIME = 1;
    playBgm = soundMgr->PlayBGMCrossFade(cueSheet, cueName, BGM_CROSS_FADE_TIME);
}

// The names are taken by value because the routine goes on after the caller's references may have
// ended.
Routine QuestMapBGMController::PlayAnew(std::string cueSheet, std::string cueName)
{
    co_await NextFrame();
    CrossFadeTo(cueSheet, cueName);
    isNeedBgmRefresh = false;
}

void QuestMapBGMController::StopFadeBgm(int areaId, int areaIdBefore)
{
    auto area = masterDataMgr->masterQuestAreaData->Get(areaId);
    auto before = masterDataMgr->masterQuestAreaData->Get(areaIdBefore);
    // Music that both areas share plays on; if either area is unknown, it fades.
    if (!area || !before || area->sheet_id != before->sheet_id || area->que_id != before->que_id)
        soundMgr->StopFadeBgm(playBgm.AtomSourceListIndex);
}
