// Changes the screens, and tells them what happens around them. Everybody gets to another screen by its id:
//
//     viewMgr->ChangeView(eViewId::SHOP);
//     viewMgr->ChangeViewReturn();          to the one before, as the back key does
//
// A change takes a while, and no touch reaches the game until the new screen is there. Some screens come and go under
// the loading cover, others slide: see ViewDefine::ViewData.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/base/Format.h"
#include "sound/InterruptionBgm.h"
#include "ui/screen/ViewDefine.h"
#include "ui/screen/ViewHistory.h"

class BoxCollider;
class Camera;
class FooterController;
class HeaderController;
class MissionNoticeWindowBase;
class PartsBackGround;
class PartsBand;
class PartsNaviCharacter;
class PartsNoticeWindow;
class PartsUnitSkeleton;
class ViewBackgroundController;
class ViewBase;
namespace PlayerEvents {
enum class eChange;
}
namespace TutorialDefine {
enum class eCallPhaseType : int;
}

class ViewManager final : public ManagerSingleton<ViewManager> {
public:
    // A change that is still under way ends at once, and this one begins from where it stood. An id that no screen has
    // is an error, and changes nothing.
    void ChangeView(eViewId next, bool enableLoadBlock = true);
    void ChangeForceView(eViewId next);   // the old screen isn't asked: for errors
    void ChangeViewReturn();
    void ChangeViewReturnId(eViewId target);                   // further back; what lay between is forgotten
    void ForceChangeViewStack(const List<eViewId>& screens);   // the back key's way from now on; the last is the next
    void OnBackKey();                                          // what the back key does, for buttons

    // For the next change only
    void DisableFadeOut();                                   // covers the screen now, and the old one isn't asked
    void SetIsCacheView(bool keep) { isCacheView = keep; }   // starts the same view again instead of a new one
    void SetIsForceFade(bool fade) { isForceFade = fade; }   // under the loading cover, whatever the screens say

    eViewId CurrentViewId() const { return currentViewId; }
    eViewId NextViewId() const { return nextViewId; }   // of the latest change; soon the current one
    eViewId BeforeViewId() const { return beforeViewId; }
    Ref<ViewBase> CurrentView() const { return currentView; }
    bool IsChanging() const { return change.IsRunning(); }   // until the new screen takes touches

    // Short notices over the screen. Texts may be formats: OpenNoticeWindow(eTextId::LOCKED_UNTIL, level)
    template <class... Args>
    void OpenNoticeWindow(eTextId text, const Args&... arguments)
    {
        OpenNotice(text, {FormatArgument(arguments)...});
    }
    template <class... Args>
    void OpenNoticeWindow(const std::string& text, const Args&... arguments)
    {
        OpenNotice(sizeof...(arguments) ? FormatWith(text, {FormatArgument(arguments)...}) : text);
    }
    void OpenMissionNoticeWindow(bool isViewCheck = false);
    void CancelOpenMissionNoticeWindow();
    bool IsMissionNoticePermission() const;
    void ShowDialogDateChanged();   // ends at the title
    void ShowDialogInputProhibitedText();

    // What others have to tell the screen, the dialogs, the header and the footer
    void NotifyChangeUserGameCurrency();
    void NotifyChangeTeamLevel();
    void NotifyChangeStamina();
    void NotifyChangeJewel();
    void NotifyChangeMissionInfo();
    void NotifyChangePresentCount();
    void NotifyDialogOpen(int countVisibleDialog);
    void NotifyDialogClose(int countVisibleDialog);
    void NotifyDialogFinishShow();
    void NotifyDialogStartHide(int countVisibleDialog);
    void NotifyDialogFinishHide();
    void NotifyFooterButton(eViewCategory category, bool hasNotice);
    void NotifyNewFooterButton(eViewCategory category, bool isNew);

    // Music. Screens have theirs by the table of views.
    void ForceChangeBgm(eBGM bgm);
    void PlayBgmJukebox(eBGMKey key);   // what the player has chosen for this place, or else the screen's own
    AudioPlayback NowAudioPlayBack = AudioPlayback::Error(SoundGroup::Bgm);   // of the last music that it started
    InterruptionBgm Interruption;       // where those of the jukebox go on
    void StopBgm();
    void SetIgnorePlayBgm() { isIgnorePlayBgm = true; }   // the next start of music, once
    void SetIgnoreStopBgm() { isIgnoreStopBgm = true; }
    void AddIgnoreRemoveCueSheet(const std::string& name);   // stays loaded until the next clearing
    void ClearIgnoreRemoveCueSheet();                        // clears all others

    // Behind the screen: pictures, movies and the navigator
    void ChangeMovie(eMovieType type, int64_t id, float fadeTime = 0.19f, Action<> startCallback = nullptr,
                     Action<> finishCallback = nullptr, int64_t index = 0);
    void StopMovie();
    Ref<PartsBackGround> CurPartsBackGround() const;
    Ref<PartsNaviCharacter> NaviCharacter() const;
    Ref<PartsUnitSkeleton> UnitSkeleton() const;
    void InitializeNaviCharaParam();   // nobody speaks on the next screen
    void PlayNaviVoice();
    void StopNaviVoice();
    void SetEnableNaviCharacterAnchor(bool enable);

    // What stays while the screens change. The title takes all of it away, and makes the notice window again at once.
    void CreateNoticeWindow();
    void CreateResidentObjects();
    void DestroyResidentObjects();
    Ref<HeaderController> Header() const { return headerController; }
    Ref<FooterController> Footer() const { return footerController; }

    // The screen in units of the user interface
    float ActiveScreenWidth() const;
    float ActiveScreenHeight() const;
    float ActiveScreenWidthInUIRoot() const;
    float ActiveScreenHeightInUIRoot() const;
    Vector2 ActiveScreenSizeInUIRoot() const { return {ActiveScreenWidthInUIRoot(), ActiveScreenHeightInUIRoot()}; }
    float CharacterOffsetY() const;   // how much lower characters stand where 16:9 doesn't fit

    void ShowBand(bool show);
    void FadeInBand(float seconds);
    void FadeOutBand(float seconds);
    void SetIsEnableTouchCollider(bool enable);
    bool IsEnableTouchCollider() const;
    Ref<Camera> CurCamera() const { return curCamera; }
    Ref<SceneObject> ExceptUiRoot() const { return exceptUiRoot; }   // carries what isn't part of the user interface
    Ref<SceneObject> ViewArea() const { return viewArea; }   // the screen with its background, header and footer
    void ChangeCameraCullingMask(int mask);
    void ChangeDefaultCameraCullingMask();
    void SetInVisibleAll();   // for errors that lead to the title

    bool IsSnsBattlePause = false;   // the battle that starts next begins with a pause
    Action<TutorialDefine::eCallPhaseType> TellTutorial;   // that its moment may have come; the tutorial manager sets it

    void Fields(FieldList& list) override;

private:
    void onInit() override;
    void Update() override;

    // The steps of a change, in their order. `number` says whether another one has begun meanwhile.
    Routine Change(int number);
    Routine LeaveView();
    Routine ClearOldView();
    Routine EnterView();
    Routine FadeIn(int number);
    void Settle(int number);

    Routine LoadNextView(bool isPreload);
    Ref<ViewBase> MakeView(Ref<SceneObject> original);
    bool Call(void (ViewBase::*step)());
    void OnTouchScreen();
    void OnPlayerChange(PlayerEvents::eChange change);

    void OpenNotice(eTextId text, const FormatArguments& arguments);
    void OpenNotice(const std::string& text);

    struct ChangeBgmParam {
        bool ChangeBgm = false;        // it is another one than now
        bool UseJukeboxData = false;   // compared with what the player has chosen
    };
    ChangeBgmParam checkChangeBgm(eViewId view) const;
    void PlayBgm();
    Routine PlayFadeBgm();
    void PlayBgmCommon();
    void PlayNowPlayBgm(float startTime);

    // From the scene
    Ref<Camera> curCamera;
    Ref<SceneObject> ViewParent;   // of the screens
    Ref<SceneObject> viewArea;
    Ref<SceneObject> exceptUiRoot;   // of what screens draw outside of the user interface
    Ref<SceneObject> noticeWindowParent, missionNoticeWindowParent;
    Ref<BoxCollider> touchScreenCollider;   // behind everything else
    Ref<ViewBackgroundController> backgroundController;
    Ref<PartsBand> partsBand;

    Ref<HeaderController> headerController;
    Ref<FooterController> footerController;
    Ref<PartsNoticeWindow> partsNoticeWindow;
    Ref<MissionNoticeWindowBase> partsMissionNoticeWindow;
    bool hasResidentObjects = false;

    eViewId currentViewId{}, nextViewId{}, beforeViewId{};
    Ref<ViewBase> currentView, nextView;   // the next one may stand ready before the old one goes
    ViewHistory viewStack;
    Routine change;
    int changeCount = 0;
    bool isViewStarted = false, isViewFinished = false;
    bool isExecFade = false;   // the screen is covered
    bool isDisableFadeOut = false, isForceViewChange = false, isCacheView = false, isForceFade = false;
    bool isCallChangeViewReturn = false;
    eViewId forceChangeViewID{};   // the one before, after a return over several; NONE otherwise

    SoundParam nowPlayBgm;   // empty: none
    bool isIgnorePlayBgm = false, isIgnoreStopBgm = false;
    HashSet<std::string> ignoreRemoveCueSheet;
};
