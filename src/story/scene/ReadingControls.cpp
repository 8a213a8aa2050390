// How the story is read: page by page, by itself or in a hurry, with or without the window.
#include "engine/animator/Animator.h"
#include "engine/app/Screen.h"
#include "engine/ui/TypewriterEffect.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "sound/SoundManager.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryManager.h"
#include "story/player/StoryMenu.h"
#include "story/player/StoryTitleTelop.h"
#include "story/scene/AdvUtility.h"
#include "story/scene/StoryPlaceObjcet.h"
#include "story/scene/StoryScene.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

// Full display means the picture without its text, so true takes the window to an alpha of 0. At a
// hundredth of a second the fade is as good as immediate.
void StoryScene::SetTextWindowDisp(bool fullDisp)
{
    constexpr float FADE_TIME = 0.01f;
    BeginTween<TweenAlpha>(StoryFindHelper::Instance()->TextWindowAll(), FADE_TIME, fullDisp ? 0.0f : 1.0f);
}

void StoryScene::setFullDisp(bool fullDisp)
{
    // A window that the story itself has hidden is left alone, or the end of full display would
    // bring it up.
    if (storyManager->IsWindowVisible)
        SetTextWindowDisp(fullDisp);
    storyMenuBaseSprite->SetActive(!fullDisp);   // with its buttons, which would take taps
    isFullDisplay = fullDisp;
}

void StoryScene::OnClickFullDisp()
{
    // Otherwise the pages would go on turning while their text is hidden.
    StopAutoPlay();
    setFullDisp(true);
}

void StoryScene::StartAutoPlay()
{
    SetAutoPlay(true);
    storyMenuBar->CloseMenu();
}

void StoryScene::StopAutoPlay() { SetAutoPlay(false); }

// The one place that keeps the flag, the announcement, the stop button, the menu bar and the sleep
// timeout in step. Setting isAutoPlay elsewhere would leave them behind.
void StoryScene::SetAutoPlay(bool isOn)
{
    isAutoPlay = isOn;
    autoAnnounce->SetAlpha(isOn ? 1 : 0);
    autoStopButton->SetActive(isOn);
    storyMenuBar->ChangeAutoButton(isOn);
    Screen::SetSleepTimeout(isOn ? Screen::NEVER_SLEEP : Screen::SYSTEM_SLEEP);   // nobody touches it meanwhile
}

void StoryScene::OnClickAutoPlay() { isAutoPlay ? StopAutoPlay() : StartAutoPlay(); }

// Whoever holds the screen for a while races through the story.
void StoryScene::onPressNowFastForwardMode()
{
    // Each report during auto play sets the count back to zero, so a long press cannot build up to
    // fast forward.
    if (isAutoPlay)
        return StopFastForwardMode();
    // The count goes on rising after the start, because AdvanceFastForward tells from it whether
    // the finger is still down.
    if (nowFastForwardCount++ > AdvDefine::CHANGE_FAST_FORWARD_MODE_WAIT_FRAME && !isActiveFastForwardCoroutine)
        startFastForwardMode();
}

void StoryScene::startFastForwardMode()
{
    isActiveFastForwardCoroutine = true;
    // The two modes exclude each other: onPressNowFastForwardMode would end this one at once if
    // auto play stayed on.
    StopAutoPlay();
    commandTimeScale = AdvDefine::FAST_FORWARD_COMMAND_TIME_SCALE;
    changeTypeWriteSpeed();
}

void StoryScene::StopFastForwardMode()
{
    isActiveFastForwardCoroutine = false;
    commandTimeScale = AdvDefine::DEFAULT_COMMAND_TIME_SCALE;
    // No count is ever -1, so the next AdvanceFastForward sees a difference, stores the 0 and
    // starts afresh.
    beforeFastForwardCount = -1;
    nowFastForwardCount = 0;
    changeTypeWriteSpeed();
}

void StoryScene::AdvanceFastForward()
{
    // Compares the count with that of the last call and stores the new one: 12 before and 13 now
    // means held, 13 twice means let go. This needs at least one report of the press between two
    // calls.
    bool isHeld = std::exchange(beforeFastForwardCount, nowFastForwardCount) != nowFastForwardCount;
    if (!isHeld)
        nowFastForwardCount = beforeFastForwardCount = 0;   // many short taps are no long one
    if (!isActiveFastForwardCoroutine)
        return;
    if (!isHeld)
        return StopFastForwardMode();
    // The mode stays on while the page is not ready, and the next call tries again.
    if (!IsReadyForNextPage())
        return;
    // The old page's talk animation and sound end before the next command can start its own.
    StoryCharacterEndTalkAnimation();
    soundMgr->StopStory();
    onClickNextCommand(false);
}

void StoryScene::changeTypeWriteSpeed()
{
    // A label without a typewriter is left as it is. The speed is 27 at normal scale and 432 at
    // 16.
    if (Ref<TypewriterEffect> typewriter = textLabel->GetComponent<TypewriterEffect>())
        typewriter->charsPerSecond = commandTimeScale * AdvDefine::TYPEWRITE_SPEED;
}

void StoryScene::ChangeTextFrameSprite(int windowType, int posIndex)
{
    auto parts = StoryFindHelper::Instance();
    AdvUtility::ChangeTextFrameSprite(static_cast<AdvDefine::eWindowType>(windowType), *parts->TextFrame(), posIndex);
    // For somebody at one of the places the name is shown in any case; for nobody the manager
    // decides.
    parts->NameFrame()->SetActive(posIndex != -1 || storyManager->IsNameFrameVisible());
}

void StoryScene::ViewPlaceName(const std::string& placeName)
{
    placeIcon->SetPlaceName(placeName);
    placeIcon->StartAnimation(commandTimeScale);
}

void StoryScene::ViewTitleTelop(int telopId, Action<> callback)
{
    titleTelop->SetActive(true);
    // Comes before PlayFadeIn, because the chain that starts there ends by calling this callback.
    titleTelop->Setup(telopId, callback);
    titleTelop->PlayFadeIn();
}

void StoryScene::StorySkipTelopCheck()
{
    titleTelop->SetActive(false);
    situationTelopObj->SetActive(false);
}
