/*
 * Runs a round on the screen: it builds the figures and effects for the chosen unit, passes time
 * and taps to PctPlay and shows what comes of them. Initialize has to come first, since the other
 * methods use the play and the effects it creates without a check. StartMinigame then waits for
 * the cake to appear, counts down and sets the phase to GAME, the one phase in which time runs and
 * taps count. A pause leaves that phase, and a new countdown leads back to it. When time is up the
 * score is sent, except in the tutorial, and the result opens after the closing animation.
 */
#include "modes/pct/PartsMinigamePct.h"

#include "data/master/MasterDataManager.h"
#include "data/master/pct/MasterPctReward.h"
#include "data/master/pct/MasterPctSystem.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/animator/Animator.h"
#include "engine/scene/World.h"
#include "engine/ui/SendPictures.h"
#include "modes/pct/MinigameDefine.h"
#include "modes/pct/PartsMinigamePctFeverGauge.h"
#include "modes/pct/PartsMinigamePctTrack.h"
#include "modes/pct/PctDialogs.h"
#include "modes/room/character/RoomSkeletonController.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <cmath>

FIELDS(PartsMinigamePct, tracks, timeLabel, pointLabel, comboParent, gaugeParent, effectParent, feverParent, tapButton,
       menuButton)

static constexpr int ASSET_INDEX = 1001;   // of the game's figures and motions
static constexpr int UNIT_SKELETON_DEPTH = 10, EMOTION_SKELETON_DEPTH = 11, CAKE_SKELETON_DEPTH = 11;
// The level is written with two digits, so level 3 gives pct_03_in and pct_03_loop. Unit and cake
// share these names, and both need motions under them.
static constexpr const char *SKELETON_MOTION_IN = "pct_{0:D2}_in", *SKELETON_MOTION_LOOP = "pct_{0:D2}_loop";

// By judgement
static constexpr const char *GRADE_ANIM_NAME[] = {"PCT_PERFECT", "PCT_Good", "PCT_Nice", "PCTGrade_Miss"},
                            *TAP_EFFECT_ANIM_NAME[] = {"PCTTapEffect_Perfect", "PCTTapEffect_GoodNice",
                                                       "PCTTapEffect_GoodNice", "PCTTapEffect_Miss"},
                            *EMOTION_SKELETON_MOTION_NAME[] = {"perfect", "good", "nice", "miss"},
                            *SE_TAP[] = {"se_10006500_tap_perfect", "se_10006500_tap_good", "se_10006500_tap_nice",
                                         "se_10006500_tap_miss"};

// For a unit that is neither of the two, or without the master row, the defaults come back: level
// 0 and empty names. Their users test the first character and then leave out the music or the
// closing motion.
PartsMinigamePct::Player PartsMinigamePct::PlayerOf(int unitId)
{
    constexpr int VARENNE_CAKE_LEVEL = 10, TOLLIE_CAKE_LEVEL = 9;
    auto system = MasterDataManager::Instance()->masterPctSystem->Get(1);
    if (system && unitId == system->chara1)
        return {VARENNE_CAKE_LEVEL, "pct_finish_varenne", "bgm_M199"};
    if (system && unitId == system->chara2)
        return {TOLLIE_CAKE_LEVEL, "pct_finish_tollie", "bgm_M198"};
    return {};
}

void PartsMinigamePct::Initialize(bool isOfStory, int skinIndex, int seed)
{
    FindManagers();
    isTutorial = isOfStory;
    gamePhase = eGamePhase::WAIT;
    int unitId = TempData::Instance()->MinigamePctTemp.UnitId;
    player = PlayerOf(unitId);
    PctRules rules = PctRules::Load(unitId);
    // The game type is the index into the tracks, so the template must list them in the order of
    // that enum. The chosen track has to be known before the unit and the cake are created, as it
    // provides their parents.
    for (int i = 0; i < tracks.Count(); i++)
        tracks[i]->SetActive(i == static_cast<int>(rules.gameType));
    track = tracks[static_cast<int>(rules.gameType)];
    track->Initialize(rules);

    CreateUnit(unitId);
    CreateCake(skinIndex);
    // A level stays only if the cake has a motion for the one after it: motion_id 9 needs
    // pct_10_in. This has to stand after CreateCake, whose skeleton is asked, and before PctPlay
    // receives the rules. Without a cake no level is left.
    rules.levels.RemoveAll([this](const Master::PctGamingMotion& level) {   // there is no higher cake
        return !cakeSkeleton || !cakeSkeleton->IsAnimation(Format(SKELETON_MOTION_IN, level.motion_id + 1));
    });
    CreateEffects();
    play = std::make_unique<PctPlay>(rules, seed);
    // Needs the play for its cake level. ShowFever(false) after it does not cut the opening motion
    // short, because the phase is still WAIT.
    PlayLevel();
    ShowFever(false);
    ShowCombo();
    ShowState();
    SendPictures(*sceneObject);   // the first tap is answered in the next frame

    // Bound to the press and not to the click, since a tap is judged by its moment.
    tapButton->onPressDown = {Bind(this, &PartsMinigamePct::OnTap)};
    menuButton->onClick = {Bind(this, &PartsMinigamePct::OnMenu)};
    // Stays off until Pause(false) at the end of the countdown turns it on.
    menuButton->SetCollider(false);
    if (*player.bgm)
        soundMgr->PlayBGM(player.bgm);
    if (skinIndex > 0)
        PlaySe("se_10006500_kakao");
}

void PartsMinigamePct::CreateUnit(int unitId)
{
    constexpr int RARITY = 3;
    constexpr Vector3 EMOTION_SCALE{0.38f, 0.38f, 1};   // he is drawn larger than in his room
    if (!masterDataMgr->masterUnitData->Get(unitId))
        return;   // a story without a choice: the cake grows by itself
    int skinId = SkeletonResourceLoader::GetSkinId(eSkeletonType::SD_ROOM, unitId, RARITY);
    unitSkeleton = RoomSkeletonController::LoadCreateImmidiateBySkinId(skinId, track->UnitParent());
    if (!unitSkeleton)
        return;
    // The figure comes from the room, so the motions of this game have to be added to its data
    // before a pct motion is played on it.
    skeletonMgr->LoadAnimationImmediately(eSkeletonBinaryAnimationId::MINIGAME, ASSET_INDEX,
                                          *unitSkeleton->GetSkeletonDataAsset());
    unitSkeleton->SetDepth(UNIT_SKELETON_DEPTH);
    emotionSkeleton = CreateSkeleton(eResourceId::SKELETON_MINIGAME_PCT_EMOTION, unitSkeleton->sceneObject);
    if (emotionSkeleton) {
        emotionSkeleton->SetDepth(EMOTION_SKELETON_DEPTH);
        // Hidden until AnswerTap has a first judgement to show.
        emotionSkeleton->SetActive(false);
        emotionSkeleton->sceneObject->SetLocalScale(EMOTION_SCALE);
        // Ties the emotion to the balloon bone, so that it follows the unit's movements.
        unitSkeleton->AddBoneUpdate(emotionSkeleton->sceneObject, "balloon");
    }
    unitSkeleton->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
}

void PartsMinigamePct::CreateCake(int skinIndex)
{
    constexpr const char* CAKE_SKELETON_SKIN_NAME[] = {"cacao_empty", "cacao_normal", "cacao_gold", "cacao_rainbow"};
    cakeSkeleton = CreateSkeleton(eResourceId::SKELETON_MINIGAME_PCT_CAKE, track->CakeParent());
    if (!cakeSkeleton)
        return;
    cakeSkeleton->SetDepth(CAKE_SKELETON_DEPTH);
    // An index outside the four skins takes the nearest one: 7 becomes 3, the rainbow, and -1
    // becomes 0, the empty one.
    cakeSkeleton->ChangeSkin(
        CAKE_SKELETON_SKIN_NAME[std::clamp<int>(skinIndex, 0, std::size(CAKE_SKELETON_SKIN_NAME) - 1)]);
}

// Gives null if the skeleton's data cannot be loaded; callers must test for it.
Ref<SkeletonController> PartsMinigamePct::CreateSkeleton(eResourceId id, Ref<SceneObject> parent) const
{
    auto data = resourceMgr->LoadResourceImmediately<SkeletonDataAsset>(id, ASSET_INDEX);
    if (!data)
        return nullptr;
    auto skeleton =
        resourceMgr->InstantiateAndGetComponent<SkeletonController>(eResourceId::SKELETON_CONTROLLER, parent);
    skeleton->Create(data);
    skeleton->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
    return skeleton;
}

Ref<Animator> PartsMinigamePct::Create(eResourceId id, Ref<SceneObject> parent, bool isShown) const
{
    auto animator = resourceMgr->InstantiateAndGetComponent<Animator>(id, parent);
    animator->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
    animator->SetActive(isShown);
    return animator;
}

// The countdown alone is created hidden. Fever and combo are shown at first and are put in their
// right state by ShowFever and ShowCombo later in Initialize, so those calls must not be dropped.
void PartsMinigamePct::CreateEffects()
{
    using enum eResourceId;
    gradeAnimator = Create(ANIM_PCT_GRADE, track->GradeParent());
    getFruitsAnimator = Create(ANIM_PCT_GET_FRUITS, track->GradeParent());
    // Several of the same effect, so that a quick tap does not cut off the one before it.
    for (int i = 0; i < TAP_EFFECT_POOL_COUNT; i++)
        tapEffects.Add(Create(ANIM_PCT_TAP_EFFECT, effectParent));
    feverAnimator = Create(ANIM_PCT_FEVER, feverParent);
    feverTapAnimator = Create(ANIM_PCT_FEVER_TAP, track->FeverTapParent());
    comboAnimator = Create(ANIM_PCT_COMBO, comboParent);
    countDownAnimator = Create(ANIM_PCT_COUNTDOWN, effectParent, false);
    feverGauge = resourceMgr->InstantiateAndGetComponent<PartsMinigamePctFeverGauge>(ANIM_PCT_FEVER_GAUGE, gaugeParent);
    feverGauge->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
    feverGauge->Initialize();
}

void PartsMinigamePct::PlaySe(const char* cueName) const
{
    soundMgr->PlaySeFromName(MinigameDefine::PCT_SE_SHEET_NAME, cueName);
}

// The round

void PartsMinigamePct::StartMinigame() { StartRoutine(WaitForStart()); }

// Waits for the cake's opening motion to end. PlayLevel has queued a loop behind it, which would
// not end by itself, so the wait also stops at a looping motion. Without a cake the countdown
// begins at once.
Routine PartsMinigamePct::WaitForStart()
{
    while (cakeSkeleton && cakeSkeleton->IsPlayAnime() && !cakeSkeleton->loop)
        co_await NextFrame();
    co_await Resume();
}

Routine PartsMinigamePct::CountDown()
{
    constexpr const char* COUNTDOWN_ANIM_NAME[] = {"PCTCountDown_3", "PCTCountDown_2", "PCTCountDown_1",
                                                   "PCTCountDown_Start"};
    countDownAnimator->SetActive(true);
    for (const char* name : COUNTDOWN_ANIM_NAME) {
        // Starts the clip from its beginning, and the next name has to wait for its end. The
        // object must be active by then, hence the call before the loop.
        countDownAnimator->Play(name, 0, 0);
        co_await Animator::EndOf(countDownAnimator);
    }
    countDownAnimator->SetActive(false);
}

void PartsMinigamePct::Update()
{
    if (gamePhase != eGamePhase::GAME)
        return;
    // Reached in GAME only, so the clock stands still during countdowns, pauses and the end.
    PctPlay::eStep step = play->Advance(World::Current().DeltaTime());
    if (step == PctPlay::eStep::FEVER_END)
        ShowFever(false);
    // Before TimeUp, so that the labels show the final state while the closing runs. TimeUp
    // changes the phase, which keeps it from being called again in the next frame.
    ShowState();
    if (step == PctPlay::eStep::TIME_UP)
        TimeUp();
}

void PartsMinigamePct::ShowState()
{
    // The fraction is cut off: 12.9 seconds show as 12, and the last second shows as 0.
    timeLabel->SetTextNum(static_cast<int>(play->RemainingTime()));
    pointLabel->SetTextCurrency(play->point);
    feverGauge->SetGaugeValue(play->feverGaugeValue, play->Rules().feverGaugeMax);
    track->ShowIcon(*play);
    track->ShowFruits(*play);
}

void PartsMinigamePct::OnTap()
{
    if (gamePhase != eGamePhase::GAME)
        return;
    // Read before the play takes the tap, so that the effect appears where the icon stood at the
    // press.
    Vector3 place = track->IconPosition();
    PctTap tap = play->Tap();
    if (!tap.isTaken)
        return;
    // The order decides which motion the unit is left with: that of the tap, then that of a new
    // level, then that of a fever.
    AnswerTap(tap, place);
    if (tap.isLevelUp)
        PlayLevel();
    if (tap.isFeverStart) {
        PlaySe("se_10006500_fever");
        ShowFever(true);
    }
    ShowCombo();
    ShowState();
}

void PartsMinigamePct::AnswerTap(const PctTap& tap, Vector3 place)
{
    // The judgement is the index into the name tables at the top, so their order has to follow
    // eJudgment. Caught fruit takes the row of PERFECT whatever its judgement says.
    int grade = static_cast<int>(tap.isCaught ? eJudgment::PERFECT : tap.judgment);   // fruit is never missed
    if (tap.isCaught) {
        getFruitsAnimator->Play("PCTGetFruits", 0, 0);
    } else {
        gradeAnimator->Play(GRADE_ANIM_NAME[grade], 0, 0);
        if (emotionSkeleton) {
            emotionSkeleton->SetActive(true);
            emotionSkeleton->PlayAnime(EMOTION_SKELETON_MOTION_NAME[grade], false);
        }
    }
    // Fever goes before fruit, and fruit before the judgement: fruit caught in a fever sounds like
    // any other tap in it.
    PlaySe(tap.isInFever ? "se_10006500_tap_fever" : tap.isCaught ? "se_10006500_tap_fruits" : SE_TAP[grade]);
    // In a fever the grade or the fruit is still shown above, but the tap effect and the unit's
    // own movement are left out.
    if (tap.isInFever)
        return;
    Ref<Animator> effect = tapEffects[tapEffectIndex];
    // Goes round the pool: after 4 comes 0, the effect used longest ago.
    tapEffectIndex = (tapEffectIndex + 1) % TAP_EFFECT_POOL_COUNT;
    effect->sceneObject->SetPosition(place);
    effect->Play(TAP_EFFECT_ANIM_NAME[grade], 0, 0);
    MoveUnit(std::string("pct_tap_") + EMOTION_SKELETON_MOTION_NAME[grade]);
}

// Called after each tap that counts. A combo of 1 hides the label, and from 2 on its animation
// starts again from the beginning with the new number.
void PartsMinigamePct::ShowCombo()
{
    constexpr int FIRST = 2;   // from which on it counts as one
    comboAnimator->SetActive(play->comboCount >= FIRST);
    if (play->comboCount < FIRST)
        return;
    comboAnimator->sceneObject->GetComponentInChildren<CustomUILabel>()->SetTextNum(play->comboCount);
    comboAnimator->Play("PCTCombo", 0, 0);
}

void PartsMinigamePct::ShowFever(bool fever)
{
    feverAnimator->SetActive(fever);
    feverTapAnimator->SetActive(fever);
    feverGauge->SetFever(fever);
    // Ending a fever returns the unit to baking at the level the cake has by now. Before the round
    // begins nothing is played here, so that the opening motion can finish.
    if (unitSkeleton && (fever || gamePhase == eGamePhase::GAME))
        unitSkeleton->PlayAnime(fever ? "pct_fever" : Format(SKELETON_MOTION_LOOP, play->cakeLevel), true);
}

void PartsMinigamePct::MoveUnit(const std::string& motion)
{
    // The fever motion goes on looping through taps and new levels.
    if (!unitSkeleton || play->inFever)
        return;
    unitSkeleton->PlayAnime(motion, false);
    // Queued behind the single motion; without it the unit would have nothing to go on with.
    unitSkeleton->EntryAnime(Format(SKELETON_MOTION_LOOP, play->cakeLevel));
}

void PartsMinigamePct::PlayLevel()
{
    MoveUnit(Format(SKELETON_MOTION_IN, play->cakeLevel));
    if (!cakeSkeleton)
        return;
    // The cake rises during a fever too; only the unit's part is held back by MoveUnit.
    cakeSkeleton->PlayAnime(Format(SKELETON_MOTION_IN, play->cakeLevel), false);
    cakeSkeleton->EntryAnime(Format(SKELETON_MOTION_LOOP, play->cakeLevel));
}

// Pauses

void PartsMinigamePct::SetInBackground(bool on)
{
    // The flag is kept because OnMenu does nothing outside GAME; Resume looks at it after the
    // countdown. Coming back does not end the pause, which is left to the dialog. Pause and focus
    // may both report the same absence, and the second report finds the round already paused.
    isInBackground = on;
    if (on)
        OnMenu();
}

void PartsMinigamePct::OnMenu()
{
    if (gamePhase != eGamePhase::GAME)
        return;
    Pause(true);
    Dialogs::OpenMinigamePctPause(play->point, TempData::Instance()->MinigamePctTemp.UseItemId,
                                  Bind(this, [this] { StartRoutine(Resume()); }), Bind(this, &PartsMinigamePct::Leave));
}

void PartsMinigamePct::Pause(bool pause)
{
    // Sets GAME or PAUSE whatever the phase was, so a caller that wants another phase must set it
    // afterwards.
    gamePhase = pause ? eGamePhase::PAUSE : eGamePhase::GAME;
    float speed = pause ? 0 : 1;
    if (unitSkeleton)
        unitSkeleton->timeScale = speed;
    if (cakeSkeleton)
        cakeSkeleton->timeScale = speed;
    feverAnimator->speed = feverTapAnimator->speed = speed;
    menuButton->SetCollider(!pause);
}

Routine PartsMinigamePct::Resume()
{
    // The phase changes only after the countdown, so until then taps are ignored, and after a
    // pause the figures keep still.
    co_await CountDown();
    Pause(false);
    if (isInBackground)   // he has left during the countdown
        OnMenu();
}

void PartsMinigamePct::Leave() const { viewMgr->ChangeViewReturn(); }

// The end

void PartsMinigamePct::TimeUp()
{
    // Set first, so that neither time nor taps change the play while its numbers are being sent.
    gamePhase = eGamePhase::TIMEUP;
    menuButton->SetCollider(false);
    // The tutorial sends no score and opens no result.
    if (isTutorial) {
        StartRoutine(PlayTimeUp());
        return;
    }
    apiMgr->AddPctFinishPostParam({.pctPlayId = TempData::Instance()->MinigamePctTemp.PctPlayId,
                                   .basePctPoint = play->point,
                                   .maxComboCount = play->maxComboCount,
                                   .gradeList = play->gradeInfoList,
                                   .barrageCount = play->feverBarrageCount,
                                   .fruitsCount = play->fruitsCount,
                                   .specialItemCount = play->specialItemCount,
                                   .feverCount = play->feverCount},
                                  Bind(this, &PartsMinigamePct::OnFinished));
    // The closing starts only once the request has succeeded, because StartResult needs the answer
    // that OnFinished stores. After an error the view is left without a result.
    apiMgr->Exec(Bind(this, [this] { StartRoutine(PlayTimeUp()); }), Bind(this, [this](int) { Leave(); }));
}

// Those between the points before this round and after it
static void AddRewards(List<int>& reached, int pointType, int before, int after)
{
    // The lower end is left out and the upper one counts: from 100 to 300 points, rewards at 200
    // and 300 are reached, but not the one at 100. So a round that begins at 300 does not report
    // that reward again.
    for (auto reward : MasterDataManager::Instance()->masterPctReward->GetListWithPctPointType(pointType))
        if (before < reward->pct_point && reward->pct_point <= after)
            reached.Add(reward->id);
}

void PartsMinigamePct::OnFinished(const PctFinishReceiveParam& answer)
{
    finishReceiveParam = answer;
    MinigamePctTempData& temp = TempData::Instance()->MinigamePctTemp;
    // Otherwise the rewards of the round before would be reported once more.
    temp.RewardIdList.Clear();
    auto system = MasterDataManager::Instance()->masterPctSystem->Get(1);
    // Type 1 is for the first of the two units and 2 for the other, while 0 below is for both
    // together. The points in temp must still be those from before the round, as they are the
    // lower end; a unit without an entry starts at 0.
    if (answer.AfterPctUnitPoint && system)
        AddRewards(temp.RewardIdList, temp.UnitId == system->chara1 ? 1 : 2, temp.UnitPoint.Get(temp.UnitId, 0),
                   answer.AfterPctUnitPoint->PctPoint);
    AddRewards(temp.RewardIdList, 0, temp.TotalPoint, answer.AfterPctPoint);
}

Routine PartsMinigamePct::PlayTimeUp()
{
    if (unitSkeleton && *player.finishMotion)
        unitSkeleton->PlayAnime(player.finishMotion, true);
    Ref<Animator> timeUp = Create(eResourceId::ANIM_PCT_TIMEUP, effectParent);
    // Gives the new animator a frame to begin its clip before its end is awaited.
    co_await NextFrame();
    co_await Animator::EndOf(timeUp);
    if (isTutorial)
        Leave();
    else
        StartResult();
}

void PartsMinigamePct::StartResult()
{
    Pause(true);
    // Has to follow Pause, which stops the figures but also sets the phase to PAUSE.
    gamePhase = eGamePhase::RESULT;
    // One special item is enough to show the player's special cake, level 10 or 9 for the two
    // units, in place of the level reached.
    Dialogs::OpenMinigamePctResult(play->point, finishReceiveParam, play->maxComboCount, play->gradeInfoList,
                                   play->specialItemCount > 0 ? player.specialCakeLevel : play->cakeLevel);
    soundMgr->PlayViewBGM(eBGM::QUEST_RESULT_WIN);
    PlaySe("se_10006500_result_whoosh");
}
