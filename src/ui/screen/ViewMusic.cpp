// The music of the screens: each has its own by the table of views, and two with the same don't interrupt it. For home
// and his room the player may choose another one in the jukebox.
#include "data/TutorialDefine.h"
#include "player/TempData.h"
#include "sound/JukeboxUtil.h"
#include "sound/SoundManager.h"
#include "ui/screen/ScreenQuestions.h"
#include "ui/screen/ViewBackgroundController.h"
#include "ui/screen/ViewManager.h"

static constexpr float BGM_FADE_TIME = 0.5f;

static SoundParam MusicOf(eBGM bgm)
{
    const SoundParam* param = SoundManager::GetBgmParam(bgm);
    return param ? *param : SoundParam();
}

static eBGM BgmOf(eViewId view) { return ViewDefine::viewDataDic[view].bgm; }

// The place in the player's jukebox whose music the screen plays; INVALID_VALUE for most screens.
static eBGMKey JukeboxKeyOf(eViewId view)
{
    constexpr eBGMKey FLOORS[] = {eBGMKey::ROOM_1F, eBGMKey::ROOM_2F, eBGMKey::ROOM_3F};
    if (view == eViewId::HOME)
        return eBGMKey::HOME;
    if (view != eViewId::ROOM_TOP || ScreenQuestions::IsOtherRoom())
        return eBGMKey::INVALID_VALUE;
    int floor = TempData::Instance()->SelectedRoomFloor;
    return FLOORS[floor >= 1 && floor <= 3 ? floor - 1 : 0];
}

// What he has chosen for where he is goes before the music of the table, also on the way out.
ViewManager::ChangeBgmParam ViewManager::checkChangeBgm(eViewId view) const
{
    if (BgmOf(view) == eBGM::NONE)   // it sees to its music itself
        return {};
    if (nowPlayBgm.CueSheetName.empty() || nowPlayBgm.CueName.empty())
        return {.ChangeBgm = true};
    auto isOther = [this](const std::string& sheet, const std::string& cue) {
        return sheet != nowPlayBgm.CueSheetName || cue != nowPlayBgm.CueName;
    };
    if (auto chosen = JukeboxUtil::GetJukeboxData(JukeboxKeyOf(currentViewId)))
        return {.ChangeBgm = isOther(chosen->sheet_id, chosen->cue_id), .UseJukeboxData = true};
    SoundParam music = MusicOf(BgmOf(view));
    return {.ChangeBgm = isOther(music.CueSheetName, music.CueName)};
}

void ViewManager::PlayBgm()
{
    if (std::exchange(isIgnorePlayBgm, false))
        return;
    ChangeBgmParam check = checkChangeBgm(currentViewId);
    if (check.ChangeBgm) {
        Interruption.SaveSuspendBgm(NowAudioPlayBack);
        soundMgr->StopBgm();
        PlayBgmCommon();
    } else if (!check.UseJukeboxData) {
        nowPlayBgm = MusicOf(BgmOf(currentViewId));
    }
}

Routine ViewManager::PlayFadeBgm()
{
    bool isOther = !std::exchange(isIgnorePlayBgm, false) && checkChangeBgm(currentViewId).ChangeBgm;
    if (isOther) {
        Interruption.SaveSuspendBgm(NowAudioPlayBack);
        soundMgr->StopFadeBgm(0, BGM_FADE_TIME);
    }
    co_await Seconds(BGM_FADE_TIME);
    if (isOther && checkChangeBgm(currentViewId).ChangeBgm)   // the next screen may have come meanwhile
        PlayBgmCommon();
    TellTutorial(TutorialDefine::eCallPhaseType::VIEW_FADE_BGM);
}

void ViewManager::PlayBgmCommon()
{
    ClearIgnoreRemoveCueSheet();
    nowPlayBgm = MusicOf(BgmOf(currentViewId));
    PlayBgmJukebox(JukeboxKeyOf(currentViewId));
}

// It goes on where it was interrupted.
void ViewManager::PlayBgmJukebox(eBGMKey key)
{
    auto chosen = JukeboxUtil::GetJukeboxData(key);
    if (!chosen) {
        PlayNowPlayBgm(0);
        return;
    }
    nowPlayBgm.CueSheetName = chosen->sheet_id;
    nowPlayBgm.CueName = chosen->cue_id;
    PlayNowPlayBgm(static_cast<float>(Interruption.GetResumeTime(chosen->sheet_id, chosen->cue_id)));
    Interruption.SavePlayBgm(key, NowAudioPlayBack);
}

void ViewManager::PlayNowPlayBgm(float startTime)
{
    if (nowPlayBgm.CueName.empty())
        return;
    AudioPlayback playback = soundMgr->PlayBGM(nowPlayBgm.CueSheetName, nowPlayBgm.CueName,
                                               startTime > 0 ? BGM_FADE_TIME : 0, 0, true, 0, false, startTime);
    if (!playback.IsError)   // else it plays already
        NowAudioPlayBack = playback;
}

void ViewManager::ForceChangeBgm(eBGM bgm)
{
    nowPlayBgm = MusicOf(bgm);
    PlayNowPlayBgm(0);
}

void ViewManager::StopBgm()
{
    if (std::exchange(isIgnoreStopBgm, false))
        return;
    Interruption.SaveSuspendBgm(NowAudioPlayBack);
    soundMgr->StopFadeAllBgm(BGM_FADE_TIME);
    nowPlayBgm = {};
}

void ViewManager::AddIgnoreRemoveCueSheet(const std::string& name)
{
    if (!name.empty())
        ignoreRemoveCueSheet.Add(name);
}

void ViewManager::ClearIgnoreRemoveCueSheet()
{
    AddIgnoreRemoveCueSheet(nowPlayBgm.CueSheetName);
    AddIgnoreRemoveCueSheet(backgroundController->NowNaviVoiceCueSheet());
    List<std::string> kept;
    for (const std::string& name : ignoreRemoveCueSheet)
        kept.Add(name);
    soundMgr->RemoveAllCueSheet(kept);
    ignoreRemoveCueSheet.Clear();
}
