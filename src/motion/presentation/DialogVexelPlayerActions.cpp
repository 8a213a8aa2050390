// What labels and taps do while a presentation plays, and how it ends.
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxRoot.h"
#include "motion/ui/VxButton.h"
#include "skeleton/UnitSkeletonController.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/figure/PartsUnitSkeleton.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"

// Connects labels and taps of a running presentation with actions, and takes it down when it is
// over. Actions gather in actionList under their place in the chain; SettingActions hands the
// player those of the presentation just created. While it plays, Update works out from the current
// label what a tap would do, and TouchAction carries that out. Labels, taps and the button in the
// picture can lead to EndLabelAction, which clears away the current presentation and then plays
// the next or hides the dialog.
static constexpr char LABEL_END[] = "end", LABEL_WAIT[] = "wait", LABEL_ADJUSTMENT[] = "adjustment";
static constexpr char ALL_SKIP_OBJECT[] = "OBJ_object1/MOT_btnnn/OBJ_toAllskip";
static constexpr char SE_BATTLE_CUESHEET[] = "se_battle";
// Seconds. EndSounds uses it both for the fade and for the wait before the sheets go, so the two
// must stay equal.
static constexpr float END_FADE_TIME = 1;

void DialogVexelPlayer::RegistLabelAction(const LabelAction& action) { RegisterAction(action, true); }

// Place, label and type together identify an entry, so a label can have one entry for its start
// and another for its end.
void DialogVexelPlayer::RegisterAction(const LabelAction& action, bool isCombined)
{
    for (LabelAction& other : actionList)
        if (other.index == action.index && other.labelName == action.labelName && other.types == action.types) {
            // When not combined, the entry that is there stays and the new action is dropped. That
            // way an end registered by the caller takes precedence over the default one of
            // SettingActions.
            if (isCombined)
                other.action += action.action;
            return;
        }
    actionList.Add(action);
}

void DialogVexelPlayer::SetSkipInfo(const SkipInfo& info, bool clear)
{
    // Without clear the ranges add up, and CheckSkipInfo takes the first that contains the current
    // label.
    if (clear)
        skipInfo.Clear();
    skipInfo.Add(info);
}

void DialogVexelPlayer::SettingCommon(PlayData& data)
{
    data.player->SetActionCallBack(LABEL_END, Bind(this, &DialogVexelPlayer::EndLabelAction));

    SwitchVxPlane(data);
    SwitchRarity(data);
    SwitchDearLevel(data);
    SwitchGachaBg(data);

    // A button in the picture that leads to its end
    VxRoot& root = *data.player->Root();
    // The hook holds the player it was made for, not whichever is current at the tap. A tap does
    // nothing once that player is gone, is at its end already, or has another dialog in front of
    // it.
    if (Ref<VxButton> skip = root.FindUI<VxButton>(*root.sceneObject, ALL_SKIP_OBJECT))
        skip->Hook(VxUIHooks::DownInStart).action = Bind(this, [this, player = data.player] {
            if (!player || player->GetCurrentLabel() == LABEL_END || !dialogMgr->IsTopFront(*this))
                return;
            soundMgr->PlaySe(eSE::SYS_CANCEL);
            player->Play(LABEL_END, Bind(this, &DialogVexelPlayer::EndLabelAction));
        });
}

void DialogVexelPlayer::SettingActions(PlayData& data)
{
    // Combined, so several sounds on one label all play, along with whatever else is registered
    // there. The controller is looked up when the label comes, because ClearController may have
    // run by then.
    if (data.controller)
        for (int i = 0; i < data.controller->SoundInfoList().Count(); i++)
            RegisterAction({loadFlashIndex, data.controller->SoundInfoList()[i]->label, Bind(this, [this, i] {
                                if (currentPlayData.controller)
                                    currentPlayData.controller->PlaySound(i);
                            })},
                           true);
    // The end of the last label ends the presentation, unless that label waits for a tap or leads
    // on to another. A last label "out" without a successor gets EndLabelAction; "wait_2" gets
    // nothing and stays until somebody moves it on.
    const VxLabelParameter& last = data.player->Root()->RootMotion()->Parameter().labelParamList.Last();
    if (last.name.find(LABEL_WAIT) == std::string::npos && last.nextLabel.empty())
        RegisterAction({loadFlashIndex, last.name, Bind(this, &DialogVexelPlayer::EndLabelAction), VxMotionActionTypes::End},
                       false);
    // This is where the list reaches the player, so what is registered for this presentation has
    // to be in it by now. Entries for other places in the chain stay behind.
    for (const LabelAction& action : actionList)
        if (action.index == loadFlashIndex)
            data.player->SetActionCallBack(action.labelName, action.action, action.types);
}

// Turns the two names into indices in one pass; the end is looked for from the start label on.
// With labels in, a, b, out, the names "a" and "b" give 1 and 2, and an end that isn't found gives
// 3, the last. If the start isn't found it stays invalid, and CheckSkipInfo passes over the range.
// Indices found earlier are kept.
void DialogVexelPlayer::SetSkipLabel(SkipInfo& info, const VxMotion& motion) const
{
    const auto& labels = motion.Parameter().labelParamList;
    for (int i = 0; i < labels.Count() && info.endSkipIdx == SkipInfo::INVALID_SKIP_IDX; i++) {
        if (info.startSkipIdx == SkipInfo::INVALID_SKIP_IDX && labels[i].name == info.startSkipLabel)
            info.startSkipIdx = i;
        if (info.startSkipIdx != SkipInfo::INVALID_SKIP_IDX && labels[i].name == info.endSkipLabel)
            info.endSkipIdx = i;
    }
    if (info.endSkipIdx == SkipInfo::INVALID_SKIP_IDX)
        info.endSkipIdx = labels.Count() - 1;
}

// The index of the first range around the current label, both ends included, or -1.
int DialogVexelPlayer::CheckSkipInfo() const
{
    int label = currentPlayData.player->GetCurrentIdx();
    for (int i = 0; i < skipInfo.Count(); i++)
        if (skipInfo[i].startSkipIdx != SkipInfo::INVALID_SKIP_IDX && skipInfo[i].startSkipIdx <= label &&
            label <= skipInfo[i].endSkipIdx)
            return i;
    return -1;
}

void DialogVexelPlayer::Update()
{
    if (!currentPlayData.isLoaded || isStartEnd || IsProcess())
        return;
    // The player can vanish while the dialog is still open. Clearing isLoaded first makes the
    // check above stop later frames, so Hide is called once.
    if (!currentPlayData.player) {
        currentPlayData.isLoaded = false;
        Hide();
        return;
    }
    std::string label = currentPlayData.player->GetCurrentLabel();
    // Skipping wins over waiting when a label allows both.
    bool isSkippable = CheckSkipInfo() >= 0, isWaiting = label.find(LABEL_WAIT) != label.npos;
    touchState = isSkippable ? State::SKIP : isWaiting ? State::WAIT : State::NONE;
    // Added only to an empty button, so handlers set by SetButtonDelegate aren't joined by this
    // one, and it isn't added again every frame.
    if (touchState != State::NONE && curUiButton && curUiButton->onClick.IsEmpty())
        curUiButton->onClick.Add(Bind(this, &DialogVexelPlayer::TouchAction));
    if (Action<>* found = animationEventCallbackDic.TryGet(label)) {
        // Copied and removed before it runs: the pointer is no use after Remove, and the callback
        // may register itself for the same label again.
        Action<> callback = *found;
        animationEventCallbackDic.Remove(label);
        callback();
    }
}

void DialogVexelPlayer::TouchAction()
{
    if (touchState == State::NONE || isStartEnd || !currentPlayData.player)
        return;
    soundMgr->PlaySe(eSE::SYS_WINDOW_CLOSE);
    int skip = CheckSkipInfo();
    // The skip action runs from a copy, since it may call SetSkipInfo with clear and so destroy
    // the stored one. A range without an action ends the whole presentation, not just the range.
    if (touchState == State::WAIT)
        PlayNextMotion();
    else if (skip >= 0 && skipInfo[skip].skipAction)
        Action<>(skipInfo[skip].skipAction)();
    else
        EndLabelAction();
}

void DialogVexelPlayer::PlayNextMotion()
{
    if (!currentPlayData.player)
        return;
    Ref<VxMotion> motion = currentPlayData.player->Root()->RootMotion();
    const auto& labels = motion->Parameter().labelParamList;
    // Goes by the order of the list, not by the label's own successor. After the last label there
    // is nothing left to play, so it ends.
    int next = motion->CurrentLabelIndex() + 1;
    if (next >= labels.Count()) {
        EndLabelAction();
        return;
    }
    // Update puts TouchAction back as soon as a label wants a tap.
    curUiButton->onClick.Clear();
    motion->SetMotionPlay(labels[next].name);
}

void DialogVexelPlayer::PlayEndMotion()
{
    if (currentPlayData.player)
        currentPlayData.player->Root()->RootMotion()->SetMotionPlay(LABEL_END);
}

void DialogVexelPlayer::EndLabelAction()
{
    // Once the last presentation has ended, further calls from labels or taps do nothing.
    if (isStartEnd)
        return;
    // Has to come before playFlashIndex moves on, because it removes the actions registered under
    // that index, and before EndSounds, because it fills the queue that one empties.
    DestroyPlayData();
    if (nextPlayData.playInfo) {
        playFlashIndex++;
        PlayNext();
        return;
    }
    EndSounds();
    Hide();
    vexelType = VexelType::MAX;
    isStartEnd = true;
}

std::string DialogVexelPlayer::FindNextLabel(const std::string& text) const
{
    Ref<VxMotion> motion = currentPlayData.player->Root()->RootMotion();
    const auto& labels = motion->Parameter().labelParamList;
    for (int i = motion->CurrentLabelIndex(); i < labels.Count(); i++)
        if (labels[i].name.find(text) != std::string::npos)
            return labels[i].name;
    return "";
}

void DialogVexelPlayer::MotionSuspendResume()
{
    if (isSkip || !currentPlayData.playInfo->commentData)
        return;
    currentPlayData.player->Root()->RootMotion()->SetMotionPause();
    // Playing the label again below would start this action again and pause it once more, so it is
    // taken off first.
    currentPlayData.player->SetActionCallBack(LABEL_ADJUSTMENT, nullptr, VxMotionActionTypes::Start);
    float delay = currentPlayData.playInfo->commentData->GetParams(GachaParamKey::FLASH_LABEL_DELAY);
    // Keeps the player it paused, so a timer that runs late can't move a later presentation. Being
    // in gachaTimers, it is stopped by StopGachaMovie too.
    gachaTimers.Add(StartRoutine(Timer(delay, Bind(this, [this, player = currentPlayData.player] {
        if (!isSkip && player)
            player->Play(LABEL_ADJUSTMENT, nullptr);
    }))));
}

// Whether one that follows, or the screen itself, shows the same character
bool DialogVexelPlayer::IsStillNeeded(int unitId) const
{
    auto onScreen = viewMgr->UnitSkeleton();
    if ((nextPlayData.playInfo && nextPlayData.playInfo->unitId == unitId) ||
        (onScreen && onScreen->CurrentUnitId() == unitId))
        return true;
    // A std::queue can only be read by popping, so a copy is used up. Unit 0 stands for nobody and
    // matches nothing here.
    for (auto next = nextPlayInfo; !next.empty(); next.pop())
        if (unitId && next.front().playInfo->unitId == unitId)
            return true;
    return false;
}

void DialogVexelPlayer::DestroyPlayData()
{
    // A start that still waits for its delay must not happen any more.
    StopRoutine(std::exchange(starting, nullptr));
    if (Ref<EffectActionController> controller = currentPlayData.controller) {
        if (currentPlayData.skeleton && !IsStillNeeded(currentPlayData.playInfo->unitId))
            currentPlayData.skeleton->UnloadSkeletonResource(false);
        controller->ClearParticle();
        if (controller->IsPlayBgm())
            soundMgr->ResumeBGMCrossFade(END_FADE_TIME, END_FADE_TIME);
        controller->FinishVoice();
        controller->StopEnv();
        // The sounds may outlast their presentation. They are handed over before the controller
        // goes, and EndSounds deals with them after the last one.
        for (auto& playbacks = controller->AudioPlaybackQueue(); !playbacks.empty(); playbacks.pop())
            queueAudioPlayback.push(playbacks.front());
    }
    HideDearSkipButton();
    if (currentPlayData.player) {
        // The actions go first, so that stopping can't set one off.
        currentPlayData.player->Root()->RootMotion()->RemoveAllAction();
        currentPlayData.player->Stop();
    }
    ClearController();
    // Those for later places in the chain must stay; they may have been registered long before
    // their turn.
    actionList.RemoveAll([this](const LabelAction& action) { return action.index == playFlashIndex; });
}

// Sounds fade away with the last presentation; then nobody needs their sheets.
void DialogVexelPlayer::EndSounds()
{
    List<std::string> cues, sheets;
    for (; !queueAudioPlayback.empty(); queueAudioPlayback.pop()) {
        const AudioPlayback& playback = queueAudioPlayback.front();
        // Only effects that are still playing are faded, but the sheet of a finished one is noted
        // as well. Two sounds from one sheet, one of them over, give one cue and one sheet.
        if (playback.Status() == AudioPlayback::State::Playing && playback.SoundGroup == SoundGroup::Se)
            cues.Add(playback.CueName);
        const std::string& sheet = playback.CueSheetName;
        // Resident sheets and the battle sheet stay loaded.
        if (!sheet.empty() && !SoundManager::CheckIsResidentCueSheet(sheet) && sheet != SE_BATTLE_CUESHEET)
            sheets.AddIfNoContains(sheet);
    }
    soundMgr->StopSe(cues, END_FADE_TIME);
    // Each sheet goes only when the fade is over; removing it sooner would take the data from
    // under a sound that is still heard.
    for (const std::string& sheet : sheets)   // the dialog is gone by then
        soundMgr->StartRoutine(
            Timer(END_FADE_TIME, Bind(soundMgr, [manager = soundMgr, sheet] { manager->RemoveCueSheet(sheet); })));
}
