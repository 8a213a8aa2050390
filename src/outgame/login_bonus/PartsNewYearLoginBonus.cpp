/*
 * Plays a New Year fortune whose result is already drawn: SetData turns today's lottery records
 * into texts, gifts and an animator value, and the routines lead through greeting, shaking and
 * result. Present starts DrawLots and waits for animationState to become End, which either
 * DrawLots or the skip button sets. The box is plain data: ShakeBox and PutBoxBack change it,
 * Update moves it on while isLotteryMove is set, and LateUpdate hands it to the logo. isPlayVoice
 * must be cleared between greeting and farewell, or the farewell stays silent.
 */
#include "outgame/login_bonus/PartsNewYearLoginBonus.h"

#include "core/util/Random.h"
#include "data/InventoryInfo.h"
#include "data/master/MasterDataManager.h"
#include "data/master/login_bonus/MasterLoginBonusData.h"
#include "engine/animator/Animator.h"
#include "engine/input/Collider.h"
#include "engine/input/Physics.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/UIWidget.h"
#include "outgame/login_bonus/PartsNewYearLoginBonusLogo.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"
#include "sound/SoundManager.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/figure/PartsNaviCharacterCommentPanel.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TouchManager.h"

FIELDS_ON(LoginBonusPresentation, PartsNewYearLoginBonus, logoParentObject)

static List<LoginBonusData> DrawnToday(int campaignId)
{
    List<LoginBonusData> drawn;
    for (const LoginBonusData& bonus : TempData::Instance()->LoginBonusTemp.LoginBonusList.Lottery)
        if (bonus.CampaignId == campaignId)
            drawn.Add(bonus);
    return drawn;
}

static List<Master::LoginBonusMessageData> LinesOf(int campaignId, MessageDataType type, int dayCount, int luckPattern)
{
    List<Master::LoginBonusMessageData> lines;
    for (auto line : MasterDataManager::Instance()->masterLoginBonusMessageData->GetListWithLoginBonusId(campaignId))
        if (line->type == static_cast<int>(type) && line->day_count == dayCount && line->luck_pattern == luckPattern)
            lines.Add(*line);
    return lines;
}

Master::LoginBonusMessageData PartsNewYearLoginBonus::getTodayMessageData(int campaignId, MessageDataType type,
                                                                         int dayCount, int luckPattern)
{
    List<Master::LoginBonusMessageData> candidates = LinesOf(campaignId, type, dayCount, luckPattern);
    // The luck pattern is kept in the second search, so a line for another luck can't slip in. If
    // day 0 has none either, the caller gets an empty record.
    if (candidates.IsEmpty())
        candidates = LinesOf(campaignId, type, 0, luckPattern);
    if (candidates.IsEmpty())
        return {};
    int total = 0;
    for (const Master::LoginBonusMessageData& line : candidates)
        total += line.rate;
    return candidates[calcUseMessageData(candidates, Random::Global().Int(0, total))];
}

int PartsNewYearLoginBonus::calcUseMessageData(const List<Master::LoginBonusMessageData>& candidates, int random)
{
    // Takes the rates off the random number until nothing is left. With rates 30 and 70, 30
    // becomes 0 and picks index 0, while 31 leaves 1, then -69, and picks index 1.
    for (int i = 0; i < candidates.Count(); i++)
        if ((random -= candidates[i].rate) <= 0)
            return i;
    return 0;
}

void PartsNewYearLoginBonus::SetData(const Master::LoginBonusData& bonus)
{
    campaignId = bonus.login_bonus_id;
    List<LoginBonusData> drawn = DrawnToday(campaignId);
    // The first record speaks for the day and the luck. Without a record both are 0, and the loop
    // below hides the gift places.
    int day = drawn.IsEmpty() ? 0 : drawn[0].CountNum, luckPattern = drawn.IsEmpty() ? 0 : drawn[0].LotteryType;
    // The order must follow the enum Line, because GREETING and FAREWELL are used as indices into
    // this list.
    naviMessageList = {getTodayMessageData(campaignId, MessageDataType::Start, day, 0),
                       getTodayMessageData(campaignId, MessageDataType::End, day, 0)};

    logoData = resourceMgr->InstantiateAndGetComponent<PartsNewYearLoginBonusLogo>(
        eResourceId::LOGIN_BONUS_LOGO_NEW_YEAR_ITEM, logoParentObject, campaignId);
    logoData->SetPaper(campaignId, luckPattern);
    if (auto period = logoData->SceudleLabel())
        period->SetText(PeriodOf(bonus));
    logoData->TodayLuckMessageLabel()->SetText(
        getTodayMessageData(campaignId, MessageDataType::Lottery, day, luckPattern).message);
    // Goes by the logo's places: with three places and two gifts the third is hidden, and gifts
    // beyond the last place aren't shown.
    for (int i = 0; i < logoData->RewardInfos().Count(); i++) {
        const LoginBonusLogo::RewardInfo& place = logoData->RewardInfos()[i];
        if (i < drawn.Count())
            place.SetReward({.Id = drawn[i].RewardId, .Type = drawn[i].RewardType, .Count = drawn[i].RewardCount});
        else
            place.Node->SetActive(false);
    }
    logoData->SetAnimationStateInt("Result", luckPattern);
    logoData->HandParentObject()->SetActive(false);
    logoData->SetAnimatorFunction(Bind(this, &PartsNewYearLoginBonus::callbackNaviAnimation, GREETING));
    logoData->AddAnimationFunction(Bind(this, &PartsNewYearLoginBonus::callbackNaviAnimation, FAREWELL));
    logoData->CharaCommentPanel()->SetActive(false);
    CreateNavigator(naviMessageList[GREETING].character_id,
                    {naviMessageList[GREETING].voice_id, naviMessageList[FAREWELL].voice_id},
                    logoData->FacialCharacter()->sceneObject);
}

// The greeting's character says both lines.
void PartsNewYearLoginBonus::callbackNaviAnimation(Line line)
{
    // Reads the flag and sets it in one step, so a clip event that comes twice in a stage speaks
    // once.
    if (std::exchange(isPlayVoice, true))
        return;
    const Master::LoginBonusMessageData& message = naviMessageList[line];
    Speak(message.voice_id);
    logoData->CharaCommentPanel()->SetActive(true);
    logoData->CharaCommentPanel()->SetData(message.character_name, message.message);
}

void PartsNewYearLoginBonus::StopNavigator()
{
    StopSpeaking();
    isPlayVoice = isVoiceEnd = false;
}

Routine PartsNewYearLoginBonus::Present()
{
    animationState = LotteryAnimationState::Lottery;
    // Kept in a member so that the skip button can stop it. Present polls the state instead of
    // awaiting the routine, since a stopped one never reaches its last line.
    lotteryCoroutine = DrawLots();
    StartRoutine(lotteryCoroutine);
    while (animationState == LotteryAnimationState::Lottery)
        co_await NextFrame();

    skipButton->SetActive(true);
    co_await logoData->PlayState("ResultEnd");
    AwaitTap();
    while (isTapWait)
        co_await NextFrame();
    co_await logoData->PlayState("FadeOut");
    Finish();
}

Routine PartsNewYearLoginBonus::DrawLots()
{
    co_await Seconds(1);
    AwaitTap();
    while (isTapWait && !(isVoiceEnd && logoData->IsCurrentAnimationEnd()))
        co_await NextFrame();
    if (!isTapWait)
        logoData->PlayEnd();
    onClickNext();
    // Cuts a greeting that is still heard and clears the flags; otherwise the farewell would find
    // isPlayVoice set and say nothing.
    StopNavigator();

    co_await logoData->PlayState("FortuneAppear");
    logoData->SetAnimationStateTrigger("Shake");
    logoData->HandParentObject()->SetActive(true);
    // The finger that tapped the greeting away may still be down. It has to leave the screen
    // first, so that a new touch takes the box.
    while (!touchMgr->IsNone())
        co_await NextFrame();
    while (!touchMgr->IsDown() || isHiPriorityUITouch())
        co_await NextFrame();
    skipButton->SetActive(false);
    isLotteryMove = true;
    co_await ShakeBox();
    isLotteryMove = false;
    while (!logoData->IsCurrentAnimationEnd())
        co_await NextFrame();

    logoData->SetAnimationStateTrigger("ShakeEnd");
    co_await PutBoxBack();
    while (!logoData->IsCurrentAnimationEnd())
        co_await NextFrame();
    skipButton->SetActive(true);
    co_await logoData->PlayState("StartResult");
    animationState = LotteryAnimationState::End;
}

// Until it is let go. Who only taps it has to try again.
Routine PartsNewYearLoginBonus::ShakeBox()
{
    constexpr float LOTTERY_TOUCH_TIME_END = 0.2f, FORTUNE_OBJECT_MOVE_START_TIME = 0.2f;
    float touchTime = 0;
    for (Vector2 finger = FingerPosition();; co_await NextFrame()) {
        if (touchMgr->IsNone() || touchMgr->IsUp()) {
            // A touch of 0.15 seconds is below 0.2, so its time goes back to 0. One of 0.3 seconds
            // ends the shaking when it is released.
            if (touchTime >= LOTTERY_TOUCH_TIME_END)
                co_return;
            touchTime = 0;
            finger = FingerPosition();
            continue;
        }
        touchTime += World::Current().DeltaTime();
        box.Grow(touchTime);
        // finger stays as it is during these first 0.2 seconds, so the first drag covers the whole
        // way since then: 30 units arrive in one step.
        if (touchTime < FORTUNE_OBJECT_MOVE_START_TIME)
            continue;
        logoData->HandParentObject()->SetActive(false);
        Vector2 way = FingerPosition() - finger;
        finger = finger + way;
        if (way == Vector2())
            continue;
        box.Drag(way, World::Current().DeltaTime(), logoData->LotteryShakeAngleMax());
        if (box.Rattles(logoData->LotteryShakeSound()) && logoData->HasSound())
            soundMgr->PlaySeFromName(logoData->LotteryShakeCueSheetName(), logoData->LotteryShakeCueName());
    }
}

Routine PartsNewYearLoginBonus::PutBoxBack()
{
    constexpr float RETURN_TIME = 1;
    const FortuneBox from = box;
    for (float time = 0; time < RETURN_TIME; time += World::Current().DeltaTime()) {
        box.Return(from, time / RETURN_TIME);
        co_await NextFrame();
    }
    // The loop stops short of the fraction 1: frames of 0.25 seconds give 0, 0.25, 0.5 and 0.75.
    // This puts the box exactly into its initial state.
    box = {};
}

// In units, so that the box moves as far on every screen.
Vector2 PartsNewYearLoginBonus::FingerPosition() const
{
    // With a root of 640 units on a screen 1280 pixels high the factor is 0.5, and 100 pixels
    // count as 50 units.
    return touchMgr->GetTouchPos(0) * (viewMgr->ActiveScreenHeightInUIRoot() / viewMgr->ActiveScreenHeight());
}

bool PartsNewYearLoginBonus::isHiPriorityUITouch() const
{
    RaycastHit hit;
    return Physics::Raycast(Physics::RayThrough(*viewMgr->CurCamera(), touchMgr->GetTouchPos(0)), hit) &&
           hit.collider->sceneObject == skipButton->sceneObject;
}

void PartsNewYearLoginBonus::Update()
{
    if (isLotteryMove)
        box.Follow(viewMgr->ActiveScreenSizeInUIRoot() - logoData->LotteryObjectSize());
}

void PartsNewYearLoginBonus::LateUpdate()
{
    if (!logoData)
        return;
    logoData->PlaceBox(box);
    if (skeletonController)
        skeletonController->SetCurColor(
            skeletonController->CurColor().WithAlpha(logoData->FacialCharacterWidget()->Alpha()));
}

// First to the fortune and the farewell, then to the end.
void PartsNewYearLoginBonus::onClickSkipButton()
{
    if (animationState == LotteryAnimationState::End) {
        StopNavigator();
        LoginBonusPresentation::onClickSkipButton();
        return;
    }
    StopRoutine(lotteryCoroutine);
    StopNavigator();
    // Passes the states in the order in which DrawLots and Present use them. Advance(0) lets the
    // animator take each trigger before the next one is set, without time going by.
    for (const char* trigger : {"FortuneAppear", "Shake", "ShakeEnd", "StartResult", "ResultEnd"}) {
        logoData->PlayEnd();
        logoData->SetAnimationStateTrigger(trigger);
        logoData->LogoAnimator()->Advance(0);
    }
    logoData->PlayEnd();
    isLotteryMove = false;
    box = {};
    onClickNext();
    logoData->HandParentObject()->SetActive(false);
    // The clips passed above may have called the farewell already; with the flag cleared it is
    // certain to be said from here.
    isPlayVoice = false;
    callbackNaviAnimation(FAREWELL);
    animationState = LotteryAnimationState::End;
}
