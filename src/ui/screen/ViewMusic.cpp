// The music of the screens: each has its own by the table of views, and two with the same don't interrupt it.
#include "outgame/tutorial/TutorialDefine.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewBackgroundController.h"
#include "ui/screen/ViewManager.h"

static constexpr float BGM_FADE_TIME = 0.5f;

static SoundParam MusicOf(eBGM bgm)
{
    const SoundParam* param = SoundManager::GetBgmParam(bgm);
    return param ? *param : SoundParam();
}

static eBGM BgmOf(eViewId view) { return ViewDefine::viewDataDic[view].bgm; }

bool ViewManager::IsOtherBgm(eViewId view) const
{
    if (BgmOf(view) == eBGM::NONE)   // it sees to its music itself
        return false;
    SoundParam music = MusicOf(BgmOf(view));
    return music.CueSheetName != nowPlayBgm.CueSheetName || music.CueName != nowPlayBgm.CueName;
}

void ViewManager::PlayBgm()
{
    if (std::exchange(isIgnorePlayBgm, false))
        return;
    if (!IsOtherBgm(currentViewId)) {
        nowPlayBgm = MusicOf(BgmOf(currentViewId));
        return;
    }
    soundMgr->StopBgm();
    PlayBgmCommon();
}

Routine ViewManager::PlayFadeBgm()
{
    bool isOther = !std::exchange(isIgnorePlayBgm, false) && IsOtherBgm(currentViewId);
    if (isOther)
        soundMgr->StopFadeBgm(0, BGM_FADE_TIME);
    co_await Seconds(BGM_FADE_TIME);
    if (isOther && IsOtherBgm(currentViewId))   // the next screen may have come meanwhile
        PlayBgmCommon();
    TellTutorial(TutorialDefine::eCallPhaseType::VIEW_FADE_BGM);
}

void ViewManager::PlayBgmCommon()
{
    ClearIgnoreRemoveCueSheet();
    ForceChangeBgm(BgmOf(currentViewId));
}

void ViewManager::ForceChangeBgm(eBGM bgm)
{
    nowPlayBgm = MusicOf(bgm);
    if (!nowPlayBgm.CueName.empty())
        soundMgr->PlayBGM(nowPlayBgm.CueSheetName, nowPlayBgm.CueName);
}

void ViewManager::StopBgm()
{
    if (std::exchange(isIgnoreStopBgm, false))
        return;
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
