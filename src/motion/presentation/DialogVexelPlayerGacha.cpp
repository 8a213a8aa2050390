// A draw, from its first movie over the wall with a poster for everybody to the last one who comes.
#include "core/util/Random.h"
#include "data/GachaResult.h"
#include "engine/base/Format.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenScale.h"
#include "motion/presentation/CharacterMovie.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxPlane.h"
#include "motion/runtime/VxRoot.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"

// Runs a draw as a chain in one dialog: the intro movie, the wall of posters, then a presentation
// for each entrant. OpenGachaAnimation keeps the results that have an entrance, registers what
// happens at the labels, starts the wall loading and queues the entrants. The filtered gachaResult
// is shared by these steps, and the wall has place 0 in the chain, so result i plays at place i +
// 1. PreSetGachaInfo has to come first, and SetAppearAnimation needs the depth that
// Initialize_Gacha saves. The result screens for items take a separate, shorter way through
// InitializeItemResult.
static constexpr int GACHA_PRIZE_MAX = 10;   // places on the wall
// Also the highest rarity that Entrants lets through, which keeps rarity - 1 within the three
// poster sounds of ShowPoster.
static constexpr int GACHA_PRIZE_TYPE_RAINBOW = 3;
static constexpr char GACHA_SOUND_EFFECT_CUE_SHEET[] = "se_gacha";
static constexpr char GACHA_LABEL_END[] = "end", GACHA_LABEL_SWING[] = "swing";

// As many as the wall has places. Whoever has no entrance is among the results all the same.
static List<GachaRewardInfo> Entrants(const GachaResult& result)
{
    // Keeps the order of the results and drops what comes after the tenth: with twelve suitable
    // rewards the last two get neither poster nor entrance.
    List<GachaRewardInfo> entrants;
    for (const GachaRewardInfo& reward : result.GachaResultList) {
        bool isUnit = reward.IsNew() || reward.IsExchange();
        if (isUnit && reward.Rarity >= 1 && reward.Rarity <= GACHA_PRIZE_TYPE_RAINBOW &&
            entrants.Count() < GACHA_PRIZE_MAX)
            entrants.Add(reward);
    }
    return entrants;
}

// Ties the labels of the whole chain to their actions before anything is loaded. The number of
// entrants has to be final here, because it decides at which place the draw ends.
void DialogVexelPlayer::PreSetGachaInfo(const GachaResult& result, Action<> allEnd, Ref<CustomUIButton> skip,
                                        Ref<UIPanel> skipPanel)
{
    // A list of its own, so that indexes count entrants and not the raw results, which may hold
    // rewards without an entrance.
    gachaResult = MakeShared<GachaResult>();
    gachaResult->GachaResultList = Entrants(result);
    allEndAction = std::move(allEnd);
    skipButton = skip;
    skipButtonPanel = skipPanel;
    if (skipButton)
        skipButton->onClick = {Bind(this, &DialogVexelPlayer::OnClickGachaSkipButton)};
    skipInfo.Clear();

    using enum VxMotionActionTypes;
    const int last = gachaResult->GachaResultList.Count();
    auto on = [this](int index, const char* label, VxMotionActionTypes moment, void (DialogVexelPlayer::*action)()) {
        RegisterAction({index, label, Bind(this, action), moment}, true);
    };
    // When "end" begins on the wall, the move towards the entrants starts, and when it is over the
    // chain goes on to place 1.
    on(0, GACHA_LABEL_END, Start, &DialogVexelPlayer::PlayMovingAnimation);
    on(0, GACHA_LABEL_END, End, &DialogVexelPlayer::EndLabelAction);
    // The button, hidden by OpenGachaAnimation, appears with the first entrant. Before that, a tap
    // on the board is the way ahead.
    on(1, "start", Start, &DialogVexelPlayer::ShowSkipButton);
    // Starts at 1 because place 0 is the wall. With three entrants, places 1 and 2 lead on through
    // EndLabelAction and place 3 runs AllEndActionExec.
    for (int index = 1; index <= last; index++) {
        // An entrance may close with any of these labels, so the same action is registered for all
        // three.
        for (const char* label : {"end1", "end2", GACHA_LABEL_END})
            on(index, label, End,
               index == last ? &DialogVexelPlayer::AllEndActionExec : &DialogVexelPlayer::EndLabelAction);
        on(index, GACHA_LABEL_END, Start, &DialogVexelPlayer::StopGachaMovie);
    }
}

// Somebody with three stars may announce himself.
static bool IsSpecialIntro(const GachaResult& result)
{
    using enum GachaDefine::eGachaPullType;
    constexpr float GACHA_HIGH_RARITY_EFFECT_PROBABILITY = 0.5f;
    // The first reward with three stars decides and returns, so several of them don't raise the
    // chance.
    for (const GachaRewardInfo& reward : result.GachaResultList)
        if (reward.Rarity == GACHA_PRIZE_TYPE_RAINBOW) {
            auto pull = TempData::Instance()->GachaTemp.PullParameter.PullType;
            // The tutorial and the two named pull types make it certain. Otherwise a number from 0
            // to 1 has to be at most 0.5, about every second time.
            return TutorialState::IsStartTutorial() || pull == StartDash || pull == Legend ||
                   Random::Global().Float(0, 1) <= GACHA_HIGH_RARITY_EFFECT_PROBABILITY;
        }
    return false;
}

void DialogVexelPlayer::Initialize_Gacha(VexelType type, Shared<VexelPlayInfo> playInfo)
{
    StartChain(type);
    onSkipPosterAnimation = false;
    playedGachaMovieId = playedGachaMovieIndex = 0;
    // Saved before the next line lowers the dialog. PlayIntroMovie gives it back, and
    // SetAppearAnimation counts the entrants' depths from it.
    gachaBaseDepth = Depth();
    SetDepth(-1);   // and with it the wall, below the movie
    StartRoutine(LoadVexelResource(false, type, playInfo, Bind(this, [this] {
                                       CreateVexelObject(currentPlayData);
                                       // Without a player there is no wall to show after the
                                       // movie, so the movie is left out and the depth is restored
                                       // at once.
                                       if (currentPlayData.player)
                                           StartRoutine(PlayIntroMovie(IsSpecialIntro(*gachaResult)));
                                       else
                                           SetDepth(gachaBaseDepth);   // it closes
                                   })));
}

// The movie is as high as 4:3, and fills wider screens.
static Vector2 IntroMovieSize()
{
    constexpr Vector2 MOVIE_SCREEN_SIZE{1282, 962};
    constexpr float BASE_ASPECT = 16.0f / 9;
    auto views = ViewManager::Instance();
    float rate = ScreenWrapper::GetRestoreUiSafeAreaRate();
    // On a screen of 2160 by 1080 the aspect of 2 is 1.125 times 16:9, so with a safe area rate of
    // 1 the movie grows from 1282 x 962 to about 1442 x 1082. Both sides grow, so the picture
    // isn't stretched.
    if (ScreenWrapper::IsLongerThanBaseWidth())
        rate *= views->ActiveScreenWidth() / views->ActiveScreenHeight() / BASE_ASPECT;
    return MOVIE_SCREEN_SIZE * rate;
}

// Loads the movie, plays it and waits until isIntroPlaying falls, then uncovers the wall. The end
// of the movie, a tap and EndIntroMovie lower that flag, and the cleaning up after the wait is the
// same for each.
Routine DialogVexelPlayer::PlayIntroMovie(bool isSpecial)
{
    constexpr float GACHA_WHOOSH_DELAY_TIME = 5.505f, MOVIE_SKIP_ACTIVE_DELAY = 0.5f;
    eMovieType type = isSpecial ? eMovieType::VIEW_GACHA_ANIMATION_SP : eMovieType::VIEW_GACHA_ANIMATION;
    int id = static_cast<int>(type);
    isIntroPlaying = true;
    // Shared with the callback, which holds its own reference and so doesn't depend on the
    // routine's local variables.
    auto isLoaded = MakeShared<bool>(false);
    movieMgr->Load(type, id, false, Bind(this, [isLoaded] { *isLoaded = true; }));
    while (!*isLoaded)
        co_await NextFrame();

    soundMgr->PlayViewBGM(eBGM::GACHA_PLAY);
    movieMgr->SetMoviePlayerLocalPosition(type, id, ScreenWrapper::GetRestoreUiOffsetYVector3());
    movieMgr->SetScreenScale(type, id, IntroMovieSize());
    movieMgr->Play(type, id, Bind(this, [this] { isIntroPlaying = false; }));
    // Timed to a moment in the movie, and checked again when it comes, since a tap may have ended
    // the movie by then.
    StartRoutine(Timer(GACHA_WHOOSH_DELAY_TIME, Bind(this, [this] {
                           if (isIntroPlaying)
                               soundMgr->PlaySeFromName(GACHA_SOUND_EFFECT_CUE_SHEET, "se_gacha_whoosh");
                       })));
    // Taps count only after half a second, so one left over from the screen before doesn't end the
    // movie as it starts.
    StartRoutine(Timer(MOVIE_SKIP_ACTIVE_DELAY, Bind(this, &DialogVexelPlayer::TakeTapsDuringIntro)));
    while (isIntroPlaying)
        co_await NextFrame();

    movieMgr->Clear();
    // TakeTapsDuringIntro may have switched the collider off. The wall needs it back to be tapped.
    setCollider(true);
    SetDepth(gachaBaseDepth);
    Show();
}

void DialogVexelPlayer::TakeTapsDuringIntro()
{
    if (!isIntroPlaying)
        return;
    // The dialog's own collider steps aside while the movie listens for taps.
    setCollider(false);
    movieMgr->SetOnClickCallback(Bind(this, [this] {
        soundMgr->PlaySe(eSE::SYS_WINDOW_CLOSE);
        soundMgr->PlayViewBGM(eBGM::GACHA_POSTER_PLAY);
        // Lowering the flag is enough: PlayIntroMovie sees it in a later frame, clears the movie
        // and shows the wall.
        isIntroPlaying = false;
    }));
}

void DialogVexelPlayer::EndIntroMovie()
{
    // The exchange lowers the flag and tells whether it was up, so a second call, or one after the
    // movie has ended, clears nothing.
    if (std::exchange(isIntroPlaying, false))
        movieMgr->Clear();
}

// In the order of the results: the first one stands in front.
void DialogVexelPlayer::SetAppearAnimation()
{
    constexpr int CHARA_ANIMATION_SORT_OFFSET = 50, CHARA_APPEAR_FRONT_OFFSET = 1000;
    constexpr float FIRST_CHARA_APPEAR_DELAY = 0.5f, AFTER_SECOND_CHARA_APPEAR_DELAY = 0.05f;
    int count = gachaResult->GachaResultList.Count();
    for (int i = 0; i < count; i++) {
        const GachaRewardInfo& reward = gachaResult->GachaResultList[i];
        auto info = MakeShared<VexelPlayInfo>();
        info->unitId = reward.UnitId;
        info->stoneCount = reward.RewardReceived;
        info->rarity = reward.Rarity;
        info->isHaveUnit = reward.IsExchange();
        // With a base of 100 and three entrants the offsets are 250, 200 and 150, so whoever comes
        // later lies beneath the one before.
        info->sortOffset = (count - i) * CHARA_ANIMATION_SORT_OFFSET + gachaBaseDepth;
        info->layer = "UI";
        info->delay = i == 0 ? FIRST_CHARA_APPEAR_DELAY : AFTER_SECOND_CHARA_APPEAR_DELAY;
        // The type is chosen from the filled info, so unit, rarity and the rest have to be set
        // before this.
        VexelType type = ChooseAppearType(*info);
        // Pushed in the order of the results, which makes the places match the indexes registered
        // in PreSetGachaInfo.
        PushNextType(type, info);
    }
    if (skipButtonPanel) {
        // Above the foremost entrant: with a base of 100 and three entrants the button lies at
        // 1250, the first entrant at 250.
        int depth = gachaBaseDepth + count * CHARA_ANIMATION_SORT_OFFSET + CHARA_APPEAR_FRONT_OFFSET;
        skipButtonPanel->SetDepth(depth);
        skipButtonPanel->SetSortingOrder(depth);
    }
}

void DialogVexelPlayer::InitializeGachaPoster(PlayData& data)
{
    if (!gachaResult)
        return;
    int count = gachaResult->GachaResultList.Count();
    Ref<VxMotion> motion = data.player->Root()->RootMotion();
    std::string lastOne = Format("poster{0:D2}_end", count);
    // With fewer than ten entrants the wall breaks off after the last poster. For three,
    // "poster03_end" is followed by "end" and not by the empty places. With ten, or if the label
    // isn't found, it runs its normal course.
    if (count < GACHA_PRIZE_MAX && motion->Parameter().GetLabelIndex(lastOne) > 0)
        RegisterAction({0, lastOne, Bind(motion, [motion] {
                            motion->SetResetModeType(VxResetModeTypes::None);
                            motion->SetNextLabel(GACHA_LABEL_END);
                        })},
                       true);
    List<int> rainbows;
    for (int position = 1; position <= GACHA_PRIZE_MAX; position++) {
        ShowPoster(data, position);
        // Positions count from 1 and both lists from 0. Places with a three star poster keep their
        // particles, and those with another poster or none have theirs ended.
        if (position <= count && gachaResult->GachaResultList[position - 1].Rarity == GACHA_PRIZE_TYPE_RAINBOW)
            rainbows.Add(position);
        else if (data.controller && position <= data.controller->ParticleInfoList().Count())
            data.controller->ParticleInfoList()[position - 1]->End();
    }
    // Comes after the loop, when the places with a light are known.
    SetPosterParticleScale(data, rainbows);
}

// A poster hangs on its stick, and later on the wall.
void DialogVexelPlayer::ShowPoster(PlayData& data, int position)
{
    static constexpr const char* POSTER_SOUND_EFFECT_CUE_ARRAY[] = {
        "se_gacha_paper_pasting_silver", "se_gacha_paper_pasting_gold", "se_gacha_paper_pasting_rainbow"};
    bool isUsed = position <= gachaResult->GachaResultList.Count();
    // The 0 of an empty place is never used as an index, as the sound is registered for used
    // places only.
    int rarity = isUsed ? gachaResult->GachaResultList[position - 1].Rarity : 0;
    // The same poster exists twice, waiting and on its stick, and both have to show the same
    // rarity. A wall that lacks one of them is accepted.
    for (const char* name : {"OBJ_position{0}_wait", "OBJ_position{0}_stick"}) {
        Ref<VxObject> poster = data.player->Find<VxObject>(Format(name, position));
        if (!poster)
            continue;
        poster->SetVisible(isUsed);
        if (VxMotion* look = poster->ChildMotion(); look && isUsed) {
            look->SetResetModeType(VxResetModeTypes::None);
            look->SetMotionPlay(Format("poster{0:D2}", rarity));
        }
    }
    // The rarity is copied into the action, which runs later, at the label of this position.
    // Rarity 3 takes the third cue, the rainbow one.
    if (isUsed)
        RegisterAction({0, Format("sePoster_{0:D2}", position), Bind(this, [this, rarity] {
                            soundMgr->PlaySeFromName(GACHA_SOUND_EFFECT_CUE_SHEET,
                                                     POSTER_SOUND_EFFECT_CUE_ARRAY[rarity - 1]);
                        })},
                       true);
}

// The light around a poster with three stars fits the screen as the wall does.
void DialogVexelPlayer::SetPosterParticleScale(PlayData& data, const List<int>& rainbows)
{
    Ref<SceneObject> lights = data.controller ? data.controller->sceneObject->Find("Particle") : nullptr;
    if (!lights)
        return;
    // The scale of the player's first child is what the wall was fitted with.
    float scale = data.player->sceneObject->Child(0)->LocalScale().x;
    for (int position : rainbows)
        if (Ref<SceneObject> light = lights->Find(Format("fx_gacha_rainbow_{0:D2}", position))) {
            // Moved as well as enlarged: with a scale of 1.2 a light at x 100 goes to 120 and
            // stays on its poster.
            light->SetLocalPosition(light->LocalPosition() * scale);
            if (light->ChildCount() > 0)
                light->Child(0)->SetLocalScale(light->Child(0)->LocalScale() * scale);
        }
}

void DialogVexelPlayer::ShowSkipButton() { SetActiveWithCheck(skipButton, true); }

// A tap on the wall jumps to "swing", where it turns to its end. Once "swing" or "end" has been
// reached, another tap does nothing, so the jump can't be repeated.
void DialogVexelPlayer::OnClickBoard()
{
    constexpr float FADE_TIME = 1;
    if (!currentPlayData.isLoaded || !currentPlayData.player || isSkip)
        return;
    VexelPlayer& player = *currentPlayData.player;
    std::string label = player.GetCurrentLabel();
    if (label == GACHA_LABEL_SWING || label == GACHA_LABEL_END)
        return;
    // Fades what is sounding before the skip sound starts. The other way round, that sound would
    // fade too.
    soundMgr->StopAllSe(FADE_TIME);
    // Heard only while the last poster's effect is still to come, "effect03" with three entrants.
    if (player.GetCurrentIdx() < player.GetLabelIdx(Format("effect{0:D2}", gachaResult->GachaResultList.Count())))
        soundMgr->PlaySeFromName(GACHA_SOUND_EFFECT_CUE_SHEET, "se_gacha_skip");
    player.Root()->RootMotion()->SetMotionPlay(GACHA_LABEL_SWING);
    // Read by PlayMovingAnimation, which then changes the music.
    onSkipPosterAnimation = true;
}

// The wall comes nearer, and another presentation leads over to those who come.
void DialogVexelPlayer::PlayMovingAnimation()
{
    constexpr float SCALING_VALUE = 1.45f, SCALING_DURATION = 0.5f, STEEP = 2.7474773f;
    constexpr int MOVING_ANIME_OFFSET = 11000;
    const PlayData& data = currentPlayData;
    // With a controller its object is scaled, else the player's own.
    Ref<SceneObject> wall = data.controller ? data.controller->sceneObject : data.player->sceneObject;
    auto tween = BeginTween<TweenScale>(wall, SCALING_DURATION, Vector3{SCALING_VALUE, SCALING_VALUE, 1});
    // Flat at the start and steep at the end, so the wall gathers speed and doesn't slow down
    // before the change.
    tween->animationCurve = {{0, 0, 0, 0}, {1, 1, STEEP, 0}};
    // Without a tap on the board the music that is playing goes on.
    if (onSkipPosterAnimation)
        soundMgr->PlayViewBGM(eBGM::GACHA_MOVE_PLAY);
    soundMgr->PlaySe(eSE::GACHA_TRANSITION);
    auto info = MakeShared<VexelPlayInfo>();
    info->sortOffset = MOVING_ANIME_OFFSET;
    Dialogs::OpenVexelPlayer(VexelType::GACHA_MOVING, nullptr, info);
}

// The last picture stays until the screen changes, which takes the dialog with it.
void DialogVexelPlayer::AllEndActionExec()
{
    // Set first, so that further taps on the board or the skip button return early and the end
    // action isn't started from there again.
    isSkip = true;
    RunAllEndAction();
}

void DialogVexelPlayer::OnClickGachaSkipButton()
{
    if (isSkip || isStartEnd)
        return;
    const auto& results = gachaResult->GachaResultList;
    // Result i plays at place i + 1, so starting from playFlashIndex looks at those still to come.
    // At place 2, the first one checked is result 2, at place 3.
    for (int i = playFlashIndex; i < results.Count(); i++)
        if (results[i].Rarity == GACHA_PRIZE_TYPE_RAINBOW && results[i].IsNew()) {
            StartRoutine(SkipAppearFlash(i));
            return;
        }
    AllEndActionExec();
}

// What plays is seen until the result with that index can come.
Routine DialogVexelPlayer::SkipAppearFlash(int index)
{
    // Keeps the skip button and the board from answering while the routine waits.
    isSkip = true;
    StopGachaMovie();
    if (index > playFlashIndex) {   // or else it is the next one anyway
        // The entry after the playing one is taken to have left the queue for loading. At place 2
        // with index 4, one entry is dropped, place 4, and LoadNext takes place 5.
        for (int passed = playFlashIndex + 1; passed < index; passed++)
            nextPlayInfo.pop();
        LoadNext();
        // Set as if the place just before the wanted one were playing, so the usual step of
        // EndLabelAction leads to it. With index 4, that is place 4, and the load index is 5.
        playFlashIndex = index;
        loadFlashIndex = index + 1;
    }
    // Gives up if isSkip is lowered meanwhile, and then doesn't move on.
    while (isSkip && !nextPlayData.isLoaded)
        co_await NextFrame();
    if (isSkip)
        EndLabelAction();
}

// Icons of things, which the screen below shows one after the other
void DialogVexelPlayer::InitializeItemResult(PlayData& data)
{
    constexpr int ITEMS_ADD_DEPTH_OFFSET = 100;
    using enum VxMotionActionTypes;
    const GachaTempData& screen = TempData::Instance()->GachaTemp;
    bool isEvent = data.info->type == VexelType::EVENT_RIZUZUZ_GACHA_RESULT;   // all of them at once
    int icons = isEvent ? 1 : screen.ItemCount;
    // Labels count from 1 and icons from 0: "icon_01" starts icon 0.
    for (int i = 0; i < icons; i++)
        data.player->SetActionCallBack(Format("icon_{0:D2}", i + 1), Bind(this, [i] {
                                           TempData::Instance()->GachaTemp.StartIconAnimation(i);
                                       }), Start);
    // With four things the presentation goes to "stay" after "icon_04" and leaves out the
    // remaining places, and ten run through. The event goes to "stay_loop" after "icon_02".
    if (isEvent || icons < GACHA_PRIZE_MAX)
        RegisterAction({0, Format("icon_{0:D2}", isEvent ? 2 : icons), Bind(this, [player = data.player, isEvent] {
                            if (player)
                                player->Play(isEvent ? "stay_loop" : "stay", nullptr);
                        }), End},
                       true);
    // Puts the icons in front of a presentation that has a black plane, 100 above its sort offset.
    if (data.player->Find<VxPlane>(isEvent ? "PLN_black_plane" : "PLN_BlackPlate"))
        screen.SetItemsDepth(data.player->SortOffset() + ITEMS_ADD_DEPTH_OFFSET);
    RegisterAction({0, GACHA_LABEL_END, Bind(this, &DialogVexelPlayer::RunItemResultEndAction), Start}, true);
}

// Returns false if nobody has an entrance. Then no dialog is opened and allEndAction isn't called,
// so the caller has to go on by itself. The skip button is hidden in either case.
bool Dialogs::OpenGachaAnimation(Action<> allEndAction, Ref<CustomUIButton> skipButton, Ref<UIPanel> panel)
{
    skipButton->SetActive(false);
    const GachaResult& result = *UserData::Instance()->GachaResult;
    if (Entrants(result).IsEmpty())
        return false;
    auto dialog = static_cast<DialogVexelPlayer*>(DialogManager::Instance()->Open(eDialogId::VEXEL_PLAYER).Get());
    dialog->SetCloseCallback(nullptr);
    dialog->SetShowCallback(nullptr);
    // The order of these three calls matters: the filtered result comes first, as both others use
    // it, and Initialize_Gacha saves the base depth before SetAppearAnimation reads it.
    dialog->PreSetGachaInfo(result, std::move(allEndAction), skipButton, panel);
    auto info = MakeShared<VexelPlayInfo>();
    info->drawOnAwake = true;
    info->layer = "UI";
    dialog->Initialize_Gacha(VexelType::GACHA_POSTER, info);
    dialog->SetAppearAnimation();
    return true;
}

static Ref<DialogVexelPlayer> OpenItemResult(VexelType type, Action<> animationEndAction)
{
    auto dialog = static_cast<DialogVexelPlayer*>(DialogManager::Instance()->Open(eDialogId::VEXEL_PLAYER).Get());
    dialog->SetCloseCallback(nullptr);
    dialog->SetShowCallback(nullptr);
    // Handed over before Initialize, so it is in place when the presentation gets to its end.
    dialog->SetGachaNormalResultEndAction(std::move(animationEndAction));
    dialog->Initialize(type);
    return dialog;
}

Ref<DialogVexelPlayer> Dialogs::OpenGachaNormalResult(Action<> animationEndAction)
{
    return OpenItemResult(VexelType::NORMAL_GACHA_RESULT, std::move(animationEndAction));
}

Ref<DialogVexelPlayer> Dialogs::OpenGachaEventRizuzuzResult(Action<> animationEndAction)
{
    return OpenItemResult(VexelType::EVENT_RIZUZUZ_GACHA_RESULT, std::move(animationEndAction));
}
