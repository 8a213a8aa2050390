/*
 * Shows one choice of a story, from growing in to bursting when it is taken. SetupButton fills it
 * and SetVisible starts the tweens; when they end, the button reports to StoryChoiceController,
 * and it takes taps only after UnlockButton. A tap goes to the callback, while OnSelected plays
 * the burst and reports again at its end. A TagId of -1 marks a button without a live choice.
 */
#include "story/player/StoryChoiceButton.h"

#include "core/text/TextUtil.h"
#include "engine/base/Text.h"
#include "engine/input/Collider.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenScale.h"
#include "player/UserData.h"
#include "story/player/StoryChoiceController.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(StoryChoiceButton, choiceButton, buttonSprite, choiceTextLabel, scaleInOut, alphaInOut)

static constexpr float DEFAULT_SCALE = 1, PRESSED_SCALE = 1.1f, SELECTED_SCALE = 1.3f;
static constexpr float PRESSED_DURATION = 0.1f, SELECTED_DURATION = 0.2f, ALPHA_DURATION = 0.3f;   // seconds

static Vector3 Uniform(float scale) { return {scale, scale, scale}; }

void StoryChoiceButton::Wake()
{
    choiceButton->onClick = {Bind(this, &StoryChoiceButton::OnTap)};
    SetTouchable(false);
}

// It lies over the middle of the screen, where readers tap to go on.
void StoryChoiceButton::SetTouchable(bool isTouchable) { GetComponent<Collider>()->SetEnabled(isTouchable); }

void StoryChoiceButton::SetupButton(const std::string& label, int tagId, int affectParam, ChoiceCallback callback)
{
    // The reader's name replaces each {0} first, so the line breaks are converted in the finished
    // text.
    std::string text = ReplaceAll(label, "{0}", UserData::Instance()->UserInfo->UserName);
    choiceTextLabel->SetText(TextUtil::ReplaceNewLine(text));
    TagId = tagId;
    AffectParam = affectParam;
    SetVisible(true);
    choiceExecCallback = std::move(callback);
}

void StoryChoiceButton::SetVisible(bool isVisible)
{
    // Locked during the movement in either direction; showing it does not unlock it again.
    choiceButton->SetEnabled(false);
    SetTouchable(isVisible);
    float from = isVisible ? 0 : 1, to = isVisible ? 1 : 0;
    // The scale tells the state: 1 is shown and 0 is hidden. A button already there starts no
    // tween and so sends no report to the controller.
    if (buttonSprite->sceneObject->LocalScale().x == to)
        return;
    DestroyAnimation();
    if (isVisible)
        IsPlayingStartAnime = true;
    else
        TagId = -1;
    scaleInOut->from = Uniform(from);
    scaleInOut->to = Uniform(to);
    alphaInOut->from = from;
    alphaInOut->to = to;
    for (const Ref<UITweener>& tween : List<Ref<UITweener>>{scaleInOut, alphaInOut}) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
    scaleInOut->SetOnFinished(Bind(this, [this, isVisible] { StartRoutine(FinishSetVisible(isVisible)); }));
}

Routine StoryChoiceButton::FinishSetVisible(bool isVisible)
{
    // Called at the end of the scaling, while the fade may still run. It waits at least one frame,
    // then until the fade has ended too, before it reports.
    do
        co_await NextFrame();
    while (alphaInOut->IsEnabled());
    IsVisible = isVisible;
    auto choices = StoryChoiceController::Instance();
    if (isVisible) {
        IsPlayingStartAnime = false;
        choices->CheckAndUnlockAllButton();
    } else {
        choices->CompleteInvisibleButton();
    }
}

void StoryChoiceButton::UnlockButton() { choiceButton->SetEnabled(true); }
bool StoryChoiceButton::IsMoving() const { return scaleInOut->IsEnabled() || alphaInOut->IsEnabled(); }

void StoryChoiceButton::OnPress(bool isPressed)
{
    if (!choiceButton->IsEnabled() || TagId == -1)
        return;
    // Removes a press animation that still runs, so a quick release does not leave two of them
    // pulling at the scale.
    DestroyAnimation();
    // Pressing grows the button from 1 to 1.1 and releasing shrinks it back, each in 0.1 seconds.
    if (!IsMoving() && IsVisible)
        Scale(isPressed ? DEFAULT_SCALE : PRESSED_SCALE, isPressed ? PRESSED_SCALE : DEFAULT_SCALE, PRESSED_DURATION);
}

void StoryChoiceButton::OnTap() { choiceExecCallback(TagId, AffectParam, this); }

void StoryChoiceButton::OnSelected()
{
    if (IsMoving())
        return;
    choiceButton->SetEnabled(false);
    // From here on OnPress ignores the button, so no press animation disturbs the burst.
    TagId = -1;
    DestroyAnimation();
    // Growth starts at the pressed size, 1.1, and reaches 1.3 after 0.2 seconds. The fade takes
    // 0.3, so it ends last and leads to OnBurst.
    Scale(PRESSED_SCALE, SELECTED_SCALE, SELECTED_DURATION);
    alphaSelected = buttonSprite->sceneObject->AddComponent<TweenAlpha>();
    alphaSelected->from = 1;
    alphaSelected->to = 0;
    alphaSelected->duration = ALPHA_DURATION;
    alphaSelected->SetOnFinished(Bind(this, &StoryChoiceButton::OnBurst));
}

void StoryChoiceButton::OnBurst()
{
    DestroyAnimation();
    SetTouchable(false);
    // A scale of zero is what SetVisible takes for hidden, so hiding it again does nothing and
    // showing it grows it from there.
    buttonSprite->sceneObject->SetLocalScale({});
    IsVisible = false;
    StoryChoiceController::Instance()->CompleteInvisibleButton();
}

void StoryChoiceButton::Scale(float from, float to, float seconds)
{
    animationSelected = buttonSprite->sceneObject->AddComponent<TweenScale>();
    animationSelected->from = Uniform(from);
    animationSelected->to = Uniform(to);
    animationSelected->duration = seconds;
    animationSelected->SetOnFinished(Bind(this, [this] { SceneObject::Destroy(*animationSelected); }));
}

void StoryChoiceButton::DestroyAnimation()
{
    if (animationSelected)
        SceneObject::Destroy(*animationSelected);
    if (alphaSelected)
        SceneObject::Destroy(*alphaSelected);
}
