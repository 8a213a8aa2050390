// Plays a presentation over the screen, or a chain of them: banners of battles, treasure chests, stamp sheets of login
// bonuses. Each is a template in content/templates/vexel with a motion asset in it; its label "end", or the end of its
// last label, ends it.
//
//     Dialogs::OpenVexelPlayer(VexelType::BATTLE_START, Bind(this, &Battle::Begin));
//
// Labels whose names contain "wait" wait for a tap.
#pragma once

#include "motion/presentation/VexelType.h"
#include "motion/runtime/VxTypes.h"
#include "sound/AudioPlayback.h"
#include "ui/dialog/DialogBase.h"

#include <queue>

class CustomUIButton;
class EffectActionController;
class LipSyncOthersData;
class UnitSkeletonController;
class VexelPlayer;
class VxMotion;
class VxPlane;
enum class eResourceId : int;
enum class eSkeletonType : int;

// What a presentation shows, and how
struct VexelPlayInfo {
    int unitId = 0, faceId = 0;
    bool drawOnAwake = false;          // seen before it starts
    Vector2 drawPosition;
    int pattern = 0;                   // of those that have variants
    int dearLv = 1;
    bool isHaveUnit = false;
    Ref<LipSyncOthersData> commentData;
    int stoneCount = 0, rarity = 1;
    int sortOffset = 0;                // 0: in front of the dialog's panel
    float delay = 0, movieDelay = 0;   // seconds before it starts, as one of a chain
    std::string layer = "UI_Dialog";   // "": as the template says
    float resizeScale = 1;
};

class DialogVexelPlayer final : public DialogBase {
public:
    // Does something when the presentation with this place in the chain reaches a label.
    struct LabelAction {
        int index = 0;
        std::string labelName;
        Action<> action;
        VxMotionActionTypes types = VxMotionActionTypes::Start;
    };
    // A tap from one label on to another skips what is left, or does something else.
    struct SkipInfo {
        static constexpr int INVALID_SKIP_IDX = -1;

        std::string startSkipLabel, endSkipLabel;   // "": the last one
        Action<> skipAction;
        int startSkipIdx = INVALID_SKIP_IDX, endSkipIdx = INVALID_SKIP_IDX;
    };

    void Initialize(VexelType type, Shared<VexelPlayInfo> playInfo = nullptr);
    void InitializeLoginBonus(VexelType type, int unit, int face, Action<Ref<DialogVexelPlayer>> fill);
    void PushNextType(VexelType next, Shared<VexelPlayInfo> info = nullptr);   // after those that are there already

    void SetShowCallback(Action<> callback) { showCallback = std::move(callback); }
    void SetCloseCallback(Action<> callback) { closeCallback = std::move(callback); }
    void RegistLabelAction(const LabelAction& action);   // before Initialize; several for one label all run
    void SetSkipInfo(const SkipInfo& info, bool clear = false);

    void PlayNextMotion();   // leaves a label that waits
    void SetAllEndAction(Action<> action) { allEndAction = std::move(action); }
    void AllEndActionExec();   // ends the whole chain at once
    Ref<CustomUIButton> CurUiButton() const { return curUiButton; }   // taps anywhere
    bool IsNotUnloadVexel() const { return vexelType == VexelType::EVENT_RIZUZUZ_GACHA_RESULT; }
    static bool IsPlayed();   // any of them is shown

    struct PlayData {
        Ref<VexelPlayer> player;
        Ref<EffectActionController> controller;
        Ref<UnitSkeletonController> skeleton;   // the character that it shows
        Shared<VexelPlayInfo> playInfo;
        const VexelInfo* info = nullptr;
        bool isLoaded = false;
    };
    const PlayData& CurrentPlayData() const { return currentPlayData; }
    void SetAnimationEvent(const std::string& label, Action<> action)   // once, when the label has come
    {
        animationEventCallbackDic.Set(label, action);
    }

    void Fields(FieldList& list) override;

private:
    enum class State { NONE, WAIT, SKIP };   // what a tap does

    struct NextPlayInfo {
        VexelType type;
        Shared<VexelPlayInfo> playInfo;
    };

    void Update() override;
    void startShow() override;
    void finishShow() override;
    void startHide() override;
    void finishHide() override;
    void onDestroy() override;

    void StartChain();
    Routine WaitLoadResourceLogin(Action<Ref<DialogVexelPlayer>> fill);
    Routine LoadVexelResource(bool isNext, VexelType type, Shared<VexelPlayInfo> playInfo, Action<> onLoaded);
    void RequestResource(const PlayData& data);
    void CreateVexelObject(PlayData& data);
    void TakePlayer(PlayData& data, Ref<SceneObject> object);
    void SettingCommon(PlayData& data);
    void SettingActions(PlayData& data);
    void SwitchVxPlane(PlayData& data);
    void PutCharacter(PlayData& data, Ref<VxPlane> plane, eSkeletonType type, bool isShadow);
    void PutStill(PlayData& data, Ref<VxPlane> plane);
    void SwitchRarity(PlayData& data);
    void InitializeRarityUp(PlayData& data);   // in DialogVexelPlayerUnits
    void LoadNext();
    void PlayNext();
    void PlayCurrent();
    Routine HidePlayer();

    void RegisterAction(const LabelAction& action, bool isCombined);
    void SetSkipLabel(SkipInfo& info, const VxMotion& motion) const;
    int CheckSkipInfo() const;
    void TouchAction();
    void EndLabelAction();
    std::string FindNextLabel(const std::string& text) const;   // from the current one on; "": none
    void MotionSuspendResume();   // holds the label "adjustment" for as long as the character's data says
    bool IsStillNeeded(int unitId) const;
    void DestroyPlayData();
    void ClearController();
    void DestroyPlayer();
    void EndSounds();

    Ref<CustomUIButton> curUiButton;

    PlayData currentPlayData, nextPlayData;
    VexelType vexelType = VexelType::MAX;
    std::queue<NextPlayInfo> nextPlayInfo;
    List<std::pair<eResourceId, int64_t>> nextPlayInfoForUnload;
    int loadFlashIndex = 0, playFlashIndex = 0;   // how many were created, and which of them plays
    bool isStartEnd = true;                       // nothing plays any more
    Action<> showCallback, closeCallback, allEndAction;
    bool isBandShown = false;                     // beside it, on wide screens
    bool isSkip = false;   // the player has skipped the pauses of this presentation

    List<LabelAction> actionList;
    List<SkipInfo> skipInfo;
    State touchState = State::NONE;
    Dictionary<std::string, Action<>> animationEventCallbackDic;   // run once, when their label has come
    std::queue<AudioPlayback> queueAudioPlayback;
};

namespace Dialogs {

Ref<DialogVexelPlayer> OpenVexelPlayer(VexelType type, Action<> closeCallback = nullptr,
                                       Shared<VexelPlayInfo> playInfo = nullptr, Action<> showCallback = nullptr);
void OpenVexelPlayer(VexelType type, Action<> closeCallback, const DialogVexelPlayer::SkipInfo& skipInfo,
                     Shared<VexelPlayInfo> playInfo = nullptr);
void OpenVexelPlayer(VexelType type, Action<> closeCallback, const DialogVexelPlayer::SkipInfo& skipInfo,
                     const DialogVexelPlayer::LabelAction& labelAction, Shared<VexelPlayInfo> playInfo = nullptr);
void OpenLoginBonusVexel(VexelType type, Action<> closeCallback, int unitId, int faceId,
                         Action<Ref<DialogVexelPlayer>> fill);   // before it plays
void OpenTreasureBoxRewardAnimation(VexelType type, Action<> onFinished);
void OpenRarityUp(Action<> closeCallback, int unitId, int rarity, Action<> showCallback = nullptr);   // it has got that many stars
Ref<DialogVexelPlayer> OpenBattleWin(VexelType type);   // stays until PlayNextMotion

}
