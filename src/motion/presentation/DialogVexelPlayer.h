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
class PartsSkipButton;
class UnitSkeletonController;
class VexelPlayer;
class VxMotion;
class VxPlane;
enum class eResourceId : int;
enum class eSkeletonType : int;
struct GachaResult;
namespace UnitDefine { struct UnitLoveData; }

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
    float particleScale = 1;           // where the player has zoomed the scene in which they fly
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
    void PlayEndMotion();    // leaves any label

    // A draw: a movie, the wall with its posters, and everybody who comes. The button leads to whoever is new and has
    // three stars, or to the end. However it ends, the action runs, once.
    void PreSetGachaInfo(const GachaResult& result, Action<> allEnd, Ref<CustomUIButton> skip, Ref<UIPanel> skipPanel);
    void Initialize_Gacha(VexelType type, Shared<VexelPlayInfo> playInfo);
    void SetAppearAnimation();
    void SetGachaNormalResultEndAction(Action<> action) { gachaNormalResultEndAction = std::move(action); }
    static VexelType ChooseAppearType(VexelPlayInfo& info);   // for who comes, with what belongs to it

    Ref<CustomUIButton> CurUiButton() const { return curUiButton; }   // taps anywhere
    bool IsNotUnloadVexel() const { return vexelType == VexelType::EVENT_RIZUZUZ_GACHA_RESULT; }
    static bool IsPlayed();   // any of them is shown
    static Ref<SceneObject> FindForScript(const std::string& name);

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

    int DepthRange() const override;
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

    void StartChain(VexelType first);
    Routine WaitLoadResourceLogin(Action<Ref<DialogVexelPlayer>> fill);
    Routine LoadVexelResource(bool isNext, VexelType type, Shared<VexelPlayInfo> playInfo, Action<> onLoaded);
    void RequestResource(const PlayData& data);
    void CreateVexelObject(PlayData& data);
    void TakePlayer(PlayData& data, Ref<SceneObject> object);
    void SettingCommon(PlayData& data);
    void SettingActions(PlayData& data);
    void LoadNext();
    void PlayNext();
    void PlayCurrent();
    void InitializeByType(PlayData& data);   // what only this type needs, when it is created
    void AfterStart();                       // and when it has begun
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

    // In DialogVexelPlayerPlanes: what stands in the place of a presentation's planes
    void SwitchVxPlane(PlayData& data);
    void PutCharacter(PlayData& data, Ref<VxPlane> plane, eSkeletonType type, bool isShadow);
    void PutStill(PlayData& data, Ref<VxPlane> plane);
    void PutMovie(PlayData& data, Ref<VxPlane> plane, bool isRepeat);
    void SwitchGachaBg(PlayData& data);

    // In DialogVexelPlayerUnits
    void SwitchRarity(PlayData& data);
    void InitializeRarityUp(PlayData& data);
    void InitializeMemoryPiece(PlayData& data);   // in MemoryPiece

    // In DialogVexelPlayerBonds
    void InitializeDearEffect(PlayData& data);
    void InitializeDearLevelUp(PlayData& data);
    void SwitchDearLevel(PlayData& data);
    void ShowDearSkipButton(const std::string& layer);
    void HideDearSkipButton();
    void GotoDearWords();
    void DearAllSkip();

    // In DialogVexelPlayerGacha: the draw
    Routine PlayIntroMovie(bool isSpecial);
    void TakeTapsDuringIntro();
    void EndIntroMovie();
    void InitializeGachaPoster(PlayData& data);
    void ShowPoster(PlayData& data, int position);
    void SetPosterParticleScale(PlayData& data, const List<int>& rainbows);
    void ShowSkipButton();
    void PlayMovingAnimation();
    void OnClickBoard();
    void OnClickGachaSkipButton();
    Routine SkipAppearFlash(int index);
    void AllEndActionExec();
    void RunAllEndAction() { std::exchange(allEndAction, nullptr)(); }
    void InitializeItemResult(PlayData& data);
    void RunItemResultEndAction() { std::exchange(gachaNormalResultEndAction, nullptr)(); }

    // In DialogVexelPlayerAppear: who comes
    void InitializeCharaAppear(PlayData& data);
    void SwitchAppearAnimation();
    void SetButtonDelegate();
    void OnClickCharaAppear();
    void OnClickCharaAppear03();
    void GotoWait();
    void PlayCharacterMovie();
    void BeginCharacterMovie();
    void PlayGachaVoice();
    void StopGachaMovie();
    void GachaTimer(float seconds, void (DialogVexelPlayer::*action)());

    Ref<CustomUIButton> curUiButton;

    PlayData currentPlayData, nextPlayData;
    VexelType vexelType = VexelType::MAX;
    std::queue<NextPlayInfo> nextPlayInfo;
    List<std::pair<eResourceId, int64_t>> nextPlayInfoForUnload;
    int loadFlashIndex = 0, playFlashIndex = 0;   // how many were created, and which of them plays
    bool isStartEnd = true;                       // nothing plays any more
    Action<> showCallback, closeCallback, allEndAction;
    Routine starting;                             // the next one waits for its delay
    bool isBandShown = false;                     // beside it, on wide screens
    bool isSkip = false;                          // the player is on his way to a later one

    Ref<PartsSkipButton> partsSkip;               // once a bond has grown

    List<LabelAction> actionList;
    List<SkipInfo> skipInfo;
    State touchState = State::NONE;
    Dictionary<std::string, Action<>> animationEventCallbackDic;   // run once, when their label has come
    std::queue<AudioPlayback> queueAudioPlayback;

    Shared<GachaResult> gachaResult;   // those who are shown; null when this is no draw
    Ref<CustomUIButton> skipButton;
    Ref<UIPanel> skipButtonPanel;
    int gachaBaseDepth = 0;
    bool isIntroPlaying = false;
    bool onSkipPosterAnimation = false;   // the player couldn't wait for the last poster
    bool onClickCharaSkip = false;        // nor for the end of an entrance, whose last picture shows a while now
    int64_t playedGachaMovieId = 0, playedGachaMovieIndex = 0;   // of the character who comes; 0: none
    List<Routine> gachaTimers;            // movies and voices that are still to come
    Action<> gachaNormalResultEndAction;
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
// The unit has got that many stars.
void OpenRarityUp(Action<> closeCallback, int unitId, int rarity, Action<> showCallback = nullptr);
// Of each the level that the bond has reached (0: the present one), and where the character stands. Nothing happens when
// another presentation is to be left alone.
void OpenDearLevelUp(const List<UnitDefine::UnitLoveData>& data, Action<> closeCallback, bool checkDuplicatePlay,
                     float particleScale = 1);
void OpenDearLevelUp(int unitId, int dearLv, Vector2 position, Action<> closeCallback, float particleScale = 1);
Ref<DialogVexelPlayer> OpenBattleWin(VexelType type);   // stays until PlayNextMotion
// Of the last draw. False: it has brought nobody who could come.
bool OpenGachaAnimation(Action<> allEndAction, Ref<CustomUIButton> skipButton, Ref<UIPanel> panel);
Ref<DialogVexelPlayer> OpenGachaNormalResult(Action<> animationEndAction);
Ref<DialogVexelPlayer> OpenGachaEventRizuzuzResult(Action<> animationEndAction);   // stays until PlayNextMotion
void OpenAlbumGachaAnimation(int unitId, Action<> closeCallback);   // how somebody came, as if he were new

}
