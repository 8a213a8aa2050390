// The first screen of a story event, its poster: from here it goes to the stories, the quests, the bosses, the box and the
// missions. It comes in one of three ways: after the event's movie at the first visit, after a scene that is played within
// it, or at once. Then it gives what the day brings, and announces what is new, one thing after the other.
#pragma once

#include "modes/rizuzuz/top/EventTopButtons.h"
#include "ui/screen/ViewBase.h"

class PartsEventTopBosses;
class PartsEventTopRewards;
class PartsHomeIcon;
class StoryScene;
class TweenAlpha;
class UnlockContentsAnimationController;
enum class eResourceId : int;
enum class eRizuzuzBossDifficulity : int;
namespace Master {
struct EventTopAdv;
}
namespace RizuzuzDefine {
enum class eSaveType : int;
}

class ViewRizuzuzTop final : public ViewBase {
public:
    ViewRizuzuzTop();
    ~ViewRizuzuzTop() override;

    void StartView() override;
    void StartFadeIn() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;

    void Fields(FieldList& list) override;

private:
    void Init() override;

    // What the server has to say first
    void ReportStory();
    void callRizuzuzTopApi();
    void OnRefused();
    void viewInitializeCommon();
    void Begin();

    // What stands there
    void ConnectButtons();
    void setUIInfo();
    void ShowQuestButton();
    void ShowTickets();   // and whether the box waits for them
    void ShowCampaigns();
    void ShowBackground();
    void updateStoryButtonNoticeBadge();
    void setNaviCharaScale();
    void playBgm();
    Ref<Texture> Picture(eResourceId resource) const;   // the event's own
    ButtonInfo& UsedQuestInfo() { return hasMinigame ? smallQuestInfo : questInfo; }

    // Where one can go
    bool IsStillAsShown();   // otherwise the event has ended meanwhile
    void GoTo(eViewId view);
    void onClickEventStoryButton(Action<> onClosed);
    void onDisabledClickEventQuestButton();

    // The movie before the first visit, which repeats its end until a tap
    Routine movieWatching();
    void OnIntroductionEnd();

    // A scene within the screen, which ends where the navigator stands (EventTopScene.cpp)
    Ref<const Master::EventTopAdv> FindReservedScene() const;
    Routine PlayReservedScene(Ref<const Master::EventTopAdv> scene);
    void OnSceneBegins();
    void OnSceneShowsScreen();
    void OnSceneEnds(Ref<const Master::EventTopAdv> scene);
    void ShowScreenParts(bool isShown);

    // What is new (EventTopReleases.cpp). Each step answers whether it shows something, and goes on by itself after that.
    void StartReleases();
    void checkAndStartContentRelease();
    void onEndContentRelease();
    bool ShowJoinedUnit();
    bool ShowStoryReward();
    bool UnlockQuests();
    bool UnlockMinigame();
    bool PresentNormalBoss();
    bool PresentHardSide();
    bool PresentVeryHardBoss();
    bool PresentStory();
    bool PresentSpecialBoss();
    bool UnlockBoss(eRizuzuzBossDifficulity difficulty, RizuzuzDefine::eSaveType mark);
    void BreakLock(ButtonInfo& button, RizuzuzDefine::eSaveType mark, Action<> onEnd);
    void ExplainSpecialBoss();
    void OnSpecialBossExplained();
    void LeadToBox();

    List<Ref<SceneObject>> sides;   // that slide in from the left and from the right
    Ref<UITexture> logoTexture;
    Ref<CustomUILabel> sceduleLabel;
    ButtonInfo storyInfo, questInfo, smallQuestInfo, minigameInfo,
        gachaInfo;   // the small one stands beside a minigame
    Ref<PartsEventTopBosses> bosses;
    Ref<PartsEventTopRewards> rewards;
    Ref<CustomUILabel> haveBossTicketCountLabel, haveGachaTicketCountLabel;
    Ref<PartsHomeIcon> missionIcon;
    Ref<CustomUIButton> howToPlayButton, helpButton;
    Ref<SceneObject> campaignObj, smallButtonCampaignObj;
    Ref<TweenAlpha> tweenFade;   // over everything, for the movie

    bool hasMinigame = false;
    bool isFirstTransition = false;
    bool storyViewingFlag = false;   // a story was read for the first time
    bool openStoryDialog = false;    // once everything is announced
    bool invalidBackKey = false;
    int unlockUnitId = 0;   // who has joined in the scene
    Ref<StoryScene> advView;
    std::unique_ptr<UnlockContentsAnimationController> unlocking;
};
