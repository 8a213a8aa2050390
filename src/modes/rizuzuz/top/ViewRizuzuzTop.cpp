/*
 * Runs the event's first screen, from entering it to leaving it. StartView reports a viewed story,
 * then the top request is sent or skipped, and viewInitializeCommon draws everything from the
 * answer and the master data. After that comes one of three ways: a reserved scene, the
 * introduction movie on a first visit, or the plain screen with its music. hasMinigame and
 * isFirstTransition are settled before anything is drawn, because the drawing and the fade steps
 * rely on them. Taps that lead on mostly pass IsStillAsShown, which redraws the screen if the
 * event's period has changed meanwhile.
 */
#include "modes/rizuzuz/top/ViewRizuzuzTop.h"

#include "core/dispatch/Answer.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventGachaData.h"
#include "data/master/rizuzuz/MasterEventIntroduction.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "data/master/story/MasterStoryData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "modes/pct/MinigameDefine.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzStories.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/BossFight.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "modes/rizuzuz/scene/RizuzuzMapEvents.h"
#include "modes/rizuzuz/top/PartsEventTopBosses.h"
#include "modes/rizuzuz/top/PartsEventTopRewards.h"
#include "network/ApiManager.h"
#include "outgame/home/PartsHomeIcon.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/CampaignData.h"
#include "rules/QuestUtility.h"
#include "rules/RizuzuzReserves.h"
#include "rules/StoryUtility.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieUtility.h"
#include "story/StoryReading.h"
#include "story/menus/StoryMenuDialogs.h"
#include "story/scene/StoryScene.h"
#include "ui/download/DownloadManager.h"
#include "ui/figure/PartsNaviCharacter.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/NaviCommentOfView.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewAnimationManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <cmath>

FIELDS_ON(ViewBase, ViewRizuzuzTop, sides, logoTexture, sceduleLabel, storyInfo, questInfo, smallQuestInfo,
          minigameInfo, gachaInfo, bosses, rewards, haveBossTicketCountLabel, haveGachaTicketCountLabel, missionIcon,
          howToPlayButton, helpButton, campaignObj, smallButtonCampaignObj, tweenFade, atlasReplaceSprites,
          atlasReplaceHideLabels)

using namespace RizuzuzUtility;

static constexpr int BACKGROUND_WIDTH = 1408, BACKGROUND_HEIGHT = 1056, STORIES_OF_GROUP = 1000;

ViewRizuzuzTop::ViewRizuzuzTop() = default;
ViewRizuzuzTop::~ViewRizuzuzTop() = default;

void ViewRizuzuzTop::Init()
{
    // The bosses ask this screen before a tap counts, and have the ticket counts redrawn after
    // battles were skipped.
    bosses->Init(Bind(this, &ViewRizuzuzTop::IsStillAsShown), Bind(this, &ViewRizuzuzTop::ShowTickets));
}

void ViewRizuzuzTop::StartView()
{
    ChooseEvent();
    if (ScreenWrapper::IsLongerThanBaseWidth())
        viewMgr->SetEnableNaviCharacterAnchor(false);
    viewMgr->CurPartsBackGround()->SetEnableSafeAreaY(false);
    viewMgr->CurPartsBackGround()->sceneObject->SetLocalScale(ScreenWrapper::GetRestoreUiScaleVector3());

    ReplaceAtlas(atlasReplaceSprites, atlasReplaceHideLabels);

    // This has to be read before the request, because viewInitializeCommon clears
    // IsExecutedRizuzuzTopApi.
    bool isBackFromStory =
        viewMgr->BeforeViewId() == eViewId::STORY_ADVENTURE && !SelectedEvent().IsExecutedRizuzuzTopApi;
    bool wasOfEvent =
        StoryUtility::TypeOfStory(TempData::Instance()->SelectStoryID) == StoryUtility::StoryDetailType::EVENT;
    // The exchange stands first so that the wish is used up on every visit, even when coming back
    // from a story would open the dialog anyway.
    openStoryDialog = std::exchange(SelectedEvent().IsOpenStoryDialog, false) || (isBackFromStory && wasOfEvent);
    StoryUtility::UpdateStoryStatusDictionary(StoryUtility::StoryDetailType::EVENT,
                                              Bind(this, &ViewRizuzuzTop::ReportStory));
}

void ViewRizuzuzTop::ReportStory()
{
    constexpr int STORY_VIEWED = static_cast<int>(MinigameDefine::eMinigameUnlockType::STORY_VIEWED);
    // Read now and captured by value, so that the handler reserves the unlock for the story being
    // reported, whatever StoryTemp holds by then.
    int storyId = TempData::Instance()->StoryTemp.StoryDetailId;
    auto onRead = [this, storyId] {
        ReserveMinigameUnlock(SelectedEvent().SelectedEventId, STORY_VIEWED, storyId);
        TempData::Instance()->IsStoryViewing = false;
        // Must be set before callRizuzuzTopApi, which tests it; without it an earlier answer would
        // be reused and would not reflect the story just read.
        storyViewingFlag = true;
        callRizuzuzTopApi();
    };
    StoryUtility::RequestStoryViewing(Bind(this, onRead), Bind(this, &ViewRizuzuzTop::callRizuzuzTopApi));
}

// Who has led here has often asked already.
void ViewRizuzuzTop::callRizuzuzTopApi()
{
    // The shortcut holds only if no story was reported during this visit.
    if (SelectedEvent().IsExecutedRizuzuzTopApi && !storyViewingFlag)
        return viewInitializeCommon();
    apiMgr->AddRizuzuzTopPostParam({SelectedEvent().SelectedEventId});
    apiMgr->Exec(Bind(this, &ViewRizuzuzTop::viewInitializeCommon),
                 Bind(this, [this](int) { viewMgr->ChangeView(eViewId::HOME); }));
}

void ViewRizuzuzTop::viewInitializeCommon()
{
    // The earlier answer counts for one entry only; the next visit asks again unless the flag is
    // set anew.
    SelectedEvent().IsExecutedRizuzuzTopApi = false;
    bool isOpen = SelectedEvent().GetSelectEventPeriod() == eEventPeriod::OPEN;
    // Tutorials still reserved for quests and box gacha are dropped once the event isn't open, and
    // the save is written at once.
    if (!isOpen) {
        saveDataMgr->SetEventRizuzuzQuestUnlockTutorialReserve(0);
        saveDataMgr->SetEventRizuzuzBoxGachaTutorial(false);
        saveDataMgr->Save();
    }
    // Settled before setUIInfo, which chooses the size of the quest button and the campaign mark
    // by it. An event whose minigame has no view counts as having none.
    hasMinigame = isOpen && SelectedEvent().TopReceiveParam->IsReleasePct &&
                  MinigameDefine::ViewOfEvent(SelectedEvent().SelectedEventId) != eViewId::NONE;
    isFirstTransition = isOpen && CheckRizuzuzSave(eSaveType::FIRST_TRANSITION_RESERVE);
    soundMgr->StopAllSe();
    ConnectButtons();
    if (auto gacha = GetEventGachaData(SelectedEvent().SelectedEventId))
        SelectedEvent().CheckAndLoadBoxGachaData(*gacha, false);
    setUIInfo();
    SelectedEvent().LoadTutorialReserve();
    ViewDefine::SetNaviComment(eViewId::RIZUZUZ_TOP,
                               isOpen ? eNaviComment::RIZUZUZ_TOP_DUARING : eNaviComment::RIZUZUZ_TOP_RESULT);

    tweenFade->SetActive(isFirstTransition);
    // A reserved scene goes before both the movie and the music, and this path returns without
    // calling callbackStartView itself.
    if (auto scene = FindReservedScene()) {
        StartRoutine(PlayReservedScene(scene));
        return;
    }
    // The routine only starts here: callbackStartView still follows at once, and the movie waits
    // until the change of screens is over.
    if (isFirstTransition)
        StartRoutine(movieWatching());
    else
        playBgm();
    callbackStartView();
}

void ViewRizuzuzTop::ConnectButtons()
{
    storyInfo.Button->onClick = {Bind(this, [this] { onClickEventStoryButton(nullptr); })};
    // Both sizes are wired alike, so it doesn't matter which of them ShowQuestButton shows.
    for (ButtonInfo* quests : {&questInfo, &smallQuestInfo}) {
        quests->Button->onClick = {Bind(this, &ViewRizuzuzTop::GoTo, eViewId::RIZUZUZ_MAP)};
        quests->Button->onDisabledClick = {Bind(this, &ViewRizuzuzTop::onDisabledClickEventQuestButton)};
    }
    // For an event without a minigame this binds NONE, which can't be tapped because
    // ShowQuestButton hides the button.
    minigameInfo.Button->onClick = {
        Bind(this, &ViewRizuzuzTop::GoTo, MinigameDefine::ViewOfEvent(SelectedEvent().SelectedEventId))};
    gachaInfo.Button->onClick = {Bind(this, &ViewRizuzuzTop::GoTo, eViewId::RIZUZUZ_GACHA)};
    // The missions open without asking IsStillAsShown; their screen has words of its own for an
    // event that isn't open.
    missionIcon->Button()->onClick = {
        Bind(viewMgr, [] { ViewManager::Instance()->ChangeView(eViewId::RIZUZUZ_MISSION); })};
    howToPlayButton->onClick = {Bind(this, [] { OpenTutorialDialog(nullptr); })};
    helpButton->onClick = {Bind(this, [] { Dialogs::OpenWebView(eUrlId::HELP_EVENT); })};
}

Ref<Texture> ViewRizuzuzTop::Picture(eResourceId resource) const
{
    return resourceMgr->LoadResourceImmediately<Texture>(resource, SelectedEvent().SelectedEventId);
}

// Also called again by IsStillAsShown when the period changes, so whatever is drawn here must bear
// being drawn twice.
void ViewRizuzuzTop::setUIInfo()
{
    int eventId = SelectedEvent().SelectedEventId;
    auto schedule = masterDataMgr->masterRizuzuzSchedule->Get(eventId);
    // A story's group is its id without the last three digits: 1234001 / 1000 gives 1234.
    if (auto stories = masterDataMgr->masterStoryData->Get(GetOpeningStoryId() / STORIES_OF_GROUP))
        headerInstance->SetTitleText(stories->Title());
    logoTexture->SetMainTexture(Picture(eResourceId::RIZUZUZ_EVENT_LOGO_VER142));
    // The end that is shown lies before the stored end_time; only the label is shifted, not the
    // period itself.
    sceduleLabel->SetText(
        eTextId::RIZUZUZ_OPEN_TIME,
        DateTimeUtils::ToStringFormatDateTimeWithoutYears(DateTime::Parse(schedule->start_time), false),
        DateTimeUtils::ToStringFormatDateTimeWithoutYears(DateTime::Parse(schedule->end_time) + -1, true));
    ShowQuestButton();
    gachaInfo.SetEnable(true);
    gachaInfo.SetPicture(Picture(eResourceId::RIZUZUZ_TOP_GACHA_VER142));
    bosses->Show();

    auto next = GetUnviewedStoryState();
    storyInfo.SetEnable(true);
    // The next unread story gives the picture only if it has a detail row; otherwise the opening
    // story does.
    int story = next && masterDataMgr->masterStoryDetail->Get(next->StoryId) ? next->StoryId : GetOpeningStoryId();
    storyInfo.SetPicture(resourceMgr->LoadResourceImmediately<Texture>(eResourceId::ICON_STORY_THUMBNAIL, story));
    updateStoryButtonNoticeBadge();
    ShowTickets();
    rewards->Show();
    missionIcon->SetNumIconAndNoticeIcon(*UserData::Instance()->RizuzuzMissionData);
    ShowCampaigns();
    ShowBackground();
}

// With a minigame beside them the quests have less room.
void ViewRizuzuzTop::ShowQuestButton()
{
    questInfo.Button->SetActive(!hasMinigame);
    smallQuestInfo.Button->SetActive(hasMinigame);
    minigameInfo.Button->SetActive(hasMinigame);
    if (hasMinigame) {
        // While the unlock is still reserved the button stays disabled, even though the minigame
        // is already released.
        minigameInfo.SetEnable(!CheckRizuzuzSave(eSaveType::MINIGAME_UNLOCK_RESERVE));
        minigameInfo.SetPicture(Picture(eResourceId::RIZUZUZ_TOP_MINIGAME));
        minigameInfo.NoticeBadge->SetActive(false);
    }
    ButtonInfo& quests = UsedQuestInfo();
    quests.SetPicture(
        Picture(hasMinigame ? eResourceId::RIZUZUZ_TOP_QUEST_SMALL : eResourceId::RIZUZUZ_TOP_QUEST_VER142));
    quests.NoticeBadge->SetActive(false);
    // In an open event the button needs the quests unlocked and no unlock still reserved for this
    // screen. In any other period it is closed, whatever the player has unlocked.
    if (SelectedEvent().GetSelectEventPeriod() == eEventPeriod::OPEN)
        quests.SetEnable(IsUnlockQuest() && !CheckRizuzuzSave(eSaveType::TOP_QUEST_UNLOCK_RESERVE));
    else
        quests.Close();
}

void ViewRizuzuzTop::ShowTickets()
{
    haveBossTicketCountLabel->SetTextNum(BossTickets());
    haveGachaTicketCountLabel->SetTextNum(GetGachaTicketCount(SelectedEvent().SelectedEventId));
    // The badge means that something can be done at the gacha: at least one pull, or a reset of
    // the box.
    gachaInfo.NoticeBadge->SetActive(CalcMultiPullCount() > 0 || IsBoxGachaResetEnable());
}

void ViewRizuzuzTop::ShowCampaigns()
{
    auto user = UserData::Instance();
    bool hasCampaign = false;
    // A campaign on either the normal or the hard quests is enough. The mark then goes to
    // whichever quest button is in use, never to both.
    for (eSystemId side : {eSystemId::RIZUZUZ_NORMAL_QUEST, eSystemId::RIZUZUZ_HARD_QUEST})
        hasCampaign = hasCampaign || !user->CampaignData->GetCampaignData(side, user->NowUnixTime()).IsEmpty();
    campaignObj->SetActive(hasCampaign && !hasMinigame);
    smallButtonCampaignObj->SetActive(hasCampaign && hasMinigame);
}

// The poster is as large as the event wants it, but never smaller than the screen.
void ViewRizuzuzTop::ShowBackground()
{
    auto schedule = masterDataMgr->masterRizuzuzSchedule->Get(SelectedEvent().SelectedEventId);
    Ref<PartsBackGround> background = viewMgr->CurPartsBackGround();
    background->LoadBgTextureToCurrent(eResourceId::BG, schedule->background);
    // Sizes below 1 in the schedule stand for the usual ones.
    auto orUsual = [](int size, int usual) { return static_cast<float>(size < 1 ? usual : size); };
    float width = orUsual(schedule->backgroud_size_x, BACKGROUND_WIDTH);
    float height = orUsual(schedule->backgroud_size_y, BACKGROUND_HEIGHT);
    Vector2 screen = viewMgr->ActiveScreenSizeInUIRoot();
    // The larger ratio wins, so both sides are covered and the proportions stay. A usual poster on
    // a 1760 x 990 screen has the ratios 1.25 and 0.9375, so it grows by 1.25 to 1760 x 1320. The
    // 1.0 keeps it from shrinking on small screens.
    float scale = std::max({1.0f, screen.x / width, screen.y / height});
    // Rounded up, because a fraction cut off could leave a strip of the screen bare.
    background->CurUITexture()->SetSize(static_cast<int>(std::ceil(width * scale)),
                                        static_cast<int>(std::ceil(height * scale)));
    background->CurUITexture()->sceneObject->SetLocalPosition(
        {static_cast<float>(schedule->backgroud_pos_x), static_cast<float>(schedule->backgroud_pos_y), 0});
}

// Something can be read: it is open, and so is what comes before it.
void ViewRizuzuzTop::updateStoryButtonNoticeBadge()
{
    RizuzuzTopReceiveParam& top = *SelectedEvent().TopReceiveParam;
    // Zero unless the player comes straight from a story, so that an older choice isn't taken for
    // one just read.
    int read = viewMgr->BeforeViewId() == eViewId::STORY_ADVENTURE ? TempData::Instance()->SelectStoryID : 0;
    // Being on this screen counts as having read the opening, while the ending must be the very
    // story just left. Both marks are set before the search below, which reads them.
    if (top.Opening)
        top.Opening->IsReaded = true;
    if (top.Ending && read == GetEndingStoryId())
        top.Ending->IsReaded = true;
    // The opening and the ending are kept apart from the other stories, and join them here so that
    // each can be found as another's pre-story.
    List<RizuzuzEventStoryState> stories = top.Stories;
    for (const Shared<RizuzuzEventStoryState>& story : {top.Opening, top.Ending})
        if (story)
            stories.Add(*story);
    // A story that isn't in the list counts as closed.
    auto isOpen = [&](int storyId) {
        for (const RizuzuzEventStoryState& story : stories)
            if (story.StoryId == storyId)
                return story.IsUnlocked != 0;
        return false;
    };
    bool isWaiting = false;
    for (const RizuzuzEventStoryState& story : stories) {
        auto row = masterDataMgr->masterStoryDetail->Get(story.StoryId);
        // A pre-story has only to be unlocked, not read. With pre_story_id 0 the story's own lock
        // decides; with 7, story 7 must be in the list and unlocked too.
        isWaiting = isWaiting || (row && story.IsUnlocked != 0 && !story.IsReaded &&
                                  (row->pre_story_id < 1 || isOpen(row->pre_story_id)));
    }
    storyInfo.NoticeBadge->SetActive(isWaiting);
}

// Before the picture he is a little smaller than elsewhere. On wide screens he hangs on no edge, and stands as if nothing of
// the screen were kept free.
void ViewRizuzuzTop::setNaviCharaScale()
{
    constexpr float NAVI_CHARA_SCALE = 0.7696f, NAVI_CHARA_TOTAL_Y = -475.489075f;
    Ref<PartsNaviCharacter> guide = viewMgr->NaviCharacter();
    float rate = ScreenWrapper::GetRestoreUiSafeAreaRate();
    if (!guide)
        return;
    // The shift is added to where he stands, so a second call without placing him anew would move
    // him twice. At a rate of 1 only the offset remains; at 1.1 he also goes down by about 47.5,
    // and his scale becomes about 0.847.
    if (ScreenWrapper::IsLongerThanBaseWidth())
        guide->AddLocalPositionY(ScreenWrapper::GetRestoreUiOffsetY() + NAVI_CHARA_TOTAL_Y * (rate - 1));
    guide->SetScale(rate * NAVI_CHARA_SCALE);
}

void ViewRizuzuzTop::playBgm()
{
    auto schedule = masterDataMgr->masterRizuzuzSchedule->Get(SelectedEvent().SelectedEventId);
    // The last music has to be noted before it is stopped and the event's own takes its place.
    viewMgr->Interruption.SaveSuspendBgm(soundMgr->LastPlayedBgm());
    soundMgr->StopBgm();
    viewMgr->ClearIgnoreRemoveCueSheet();
    soundMgr->PlayBGM(schedule->sheet_id, schedule->que_id, 0, 0, true, 0, true);
}

// Not a mere question: if the period has changed, it drops the minigame, redraws the screen and
// opens a notice. The caller must then let the tap go, as GoTo does.
bool ViewRizuzuzTop::IsStillAsShown()
{
    // Taken before UpdateEventPeriod, or there would be nothing older to compare with.
    eEventPeriod before = SelectedEvent().GetSelectEventPeriod();
    if (UpdateEventPeriod(SelectedEvent().SelectedEventId) == before)
        return true;
    hasMinigame = false;
    setUIInfo();
    viewMgr->OpenNoticeWindow(eTextId::EVENT_PERIOD_RESULT);
    return false;
}

void ViewRizuzuzTop::GoTo(eViewId view)
{
    if (IsStillAsShown())
        viewMgr->ChangeView(view);
}

void ViewRizuzuzTop::onClickEventStoryButton(Action<> onClosed)
{
    Dialogs::OpenStoryEvent(GetOpeningStoryId() / STORIES_OF_GROUP, std::move(onClosed));
}

void ViewRizuzuzTop::onDisabledClickEventQuestButton()
{
    // A disabled button has two reasons: in an open event a main quest is still to be cleared, and
    // the notice names it; otherwise the time for quests is over.
    if (SelectedEvent().GetSelectEventPeriod() == eEventPeriod::OPEN)
        viewMgr->OpenNoticeWindow(eTextId::RELEASE_QUEST_TEXT,
                                  QuestUtility::CreateMainQuestName(GetQuestUnlockConditionQuestId()));
    else
        viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_TOP_QUEST_BUTTON_RESULT);
}

Routine ViewRizuzuzTop::movieWatching()
{
    constexpr float FADE = 0.25f, BGM_FADE = 0.5f, UNTIL_TAPS_COUNT = 1.5f;
    const int movieId = GetOriginalEventId(SelectedEvent().SelectedEventId);
    auto introduction = GetEventIntroduncionData(movieId);
    soundMgr->StopFadeAllBgm(BGM_FADE);
    // Keeps taps off the buttons until UNTIL_TAPS_COUNT seconds of the movie have passed.
    TouchBlock block(BlockLayerManager::eColliderType::BUTTON);
    invalidBackKey = true;   // the movie would go on over the next screen

    // Both parts are queued first and fetched by one download, so the loop is there when the
    // beginning ends.
    for (int movie : {MOVIE_INTRO, MOVIE_LOOP})
        downloadMgr->AddDownloadMovie(eMovieType::EVENT, movieId, movie);
    Answer<> isThere, isLoaded, isOver, isStopped;
    downloadMgr->ExecuteDownloadAssetBundle(isThere);
    co_await isThere;
    // This routine was started before the screen reported its start, so header and footer are
    // hidden only when the change is over.
    while (viewMgr->IsChanging())
        co_await NextFrame();
    headerInstance->SetActive(false);
    footerInstance->SetActive(false);
    movieMgr->LoadRepeatMovie(eMovieType::EVENT, movieId, MOVIE_INTRO, MOVIE_LOOP, isLoaded);
    co_await isLoaded;
    MovieUtility::FitWhole({eMovieType::EVENT, movieId});
    // A sheet_id of "0" means no music, just like an empty one.
    if (introduction && !introduction->sheet_id.empty() && introduction->sheet_id != "0")
        soundMgr->PlayBGM(introduction->sheet_id, introduction->que_id);
    // Remembered because voices are also muted here when VoiceDownload() says no; the player's own
    // setting is put back after the movie.
    const bool wasVoiceMuted = movieMgr->IsMuteVoice;
    movieMgr->UpdateVolumeVoice(movieMgr->VolumeVoiceLevel(),
                                wasVoiceMuted || !TempData::Instance()->StoryTemp.VoiceDownload());
    movieMgr->Play(eMovieType::EVENT, movieId, isOver);

    co_await Seconds(UNTIL_TAPS_COUNT);
    block.Lift();
    Answer<> isTapped;
    movieMgr->SetOnClickCallback(isTapped);
    // Ends when the movie is over or at a tap in its looping part. A tap during the beginning is
    // thrown away, and a fresh answer is registered because the old one is already used.
    while (!isOver.IsThere() && !isTapped.IsThere()) {
        co_await NextFrame();
        if (isTapped.IsThere() && movieMgr->IsPlayingIntroSection(eMovieType::EVENT, movieId)) {
            isTapped = {};   // its beginning is seen whole
            movieMgr->SetOnClickCallback(isTapped);
        }
    }
    movieMgr->SetOnClickCallback(nullptr);
    // The movie fades out while the screen's fade plays, and the wait lasts as long as the movie's
    // fade, so the clean-up doesn't cut it short.
    movieMgr->Stop(eMovieType::EVENT, movieId, FADE);
    tweenFade->PlayForward();
    co_await Seconds(FADE);
    movieMgr->UpdateVolumeVoice(movieMgr->VolumeVoiceLevel(), wasVoiceMuted);
    OnIntroductionEnd();
}

// Takes back what movieWatching set up: the back key works again, the fade is put away and the
// event's music starts.
void ViewRizuzuzTop::OnIntroductionEnd()
{
    invalidBackKey = false;
    viewMgr->ShowBand(false);
    tweenFade->SetActive(false);
    playBgm();
    HeaderAndFooterSetting();
    OpenTutorialDialog(Bind(this, [this] {
        // Reset only in the dialog's callback, so a player who leaves before that gets the
        // introduction again next time, if the event is still open. StartReleases belongs here
        // because FinishFadeIn leaves it out on a first visit.
        ResetRizuzuzSave(eSaveType::FIRST_TRANSITION_RESERVE);
        StartReleases();
    }));
}

void ViewRizuzuzTop::StartFadeIn()
{
    setNaviCharaScale();
    if (advView)
        viewMgr->NaviCharacter()->Hide(true);   // he comes with the screen's words, but is still on his way
}

// A running scene takes over the end of the fade. On a first visit nothing is released yet, since
// the movie and the tutorial come first.
void ViewRizuzuzTop::FinishFadeIn()
{
    ViewBase::FinishFadeIn();
    if (advView)
        advView->FinishFadeIn();
    else if (!isFirstTransition)
        StartReleases();
}

void ViewRizuzuzTop::FinishView()
{
    viewMgr->CurPartsBackGround()->FitBG();
    // The callback is handed on instead of being called here, so StoryBattleFinishView decides
    // when the screen counts as finished.
    StoryUtility::StoryBattleFinishView(callbackFinishView);
}

void ViewRizuzuzTop::OnBackKey()
{
    if (advView)
        advView->OnBackKey();
    if (!invalidBackKey)
        ViewBase::OnBackKey();
}
