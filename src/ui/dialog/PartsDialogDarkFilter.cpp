/*
 * Fades the backdrop with a single alpha tween. SetDark sets the two ends of the tween,
 * PlayForward and PlayReverse run it, and the duration and the finish callback belong to it too,
 * so both directions share them. Touches go their own way, through a collider and a button.
 */
#include "ui/dialog/PartsDialogDarkFilter.h"

#include "engine/input/BoxCollider.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIWidget.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsDialogDarkFilter, curUITexture, curBoxCollider, curTweenAlpha, curUiPanel, uiButton)

static constexpr float DARK_ALPHA = 130 / 255.0f;
static constexpr float IGNORE_ALPHA = 1 / 255.0f;   // can't be seen, but touched

void PartsDialogDarkFilter::SetDark(bool isDark)
{
    curTweenAlpha->from = IGNORE_ALPHA;
    // Without darkness both ends are 1/255, so a fade changes nothing that can be seen.
    curTweenAlpha->to = isDark ? DARK_ALPHA : IGNORE_ALPHA;
    curUITexture->SetColor(BLACK.WithAlpha(IGNORE_ALPHA));
}

void PartsDialogDarkFilter::SetCollider(bool on) { curBoxCollider->SetEnabled(on); }

void PartsDialogDarkFilter::SetDepth(int baseDepth)
{
    curUiPanel->SetDepth(baseDepth - 1);
    curUiPanel->SetSortingOrder(baseDepth - 1);
}

float PartsDialogDarkFilter::GetDuration() const { return curTweenAlpha->duration; }
void PartsDialogDarkFilter::SetDuration(float seconds) { curTweenAlpha->duration = seconds; }
void PartsDialogDarkFilter::SetFinishCallback(Action<> callback) { curTweenAlpha->SetOnFinished(std::move(callback)); }

void PartsDialogDarkFilter::PlayForward()
{
    // A fade in starts from the first end even if an earlier one stopped midway; PlayReverse does
    // no such reset.
    curTweenAlpha->ResetToBeginning();
    curTweenAlpha->PlayForward();
}

void PartsDialogDarkFilter::PlayReverse() { curTweenAlpha->PlayReverse(); }

void PartsDialogDarkFilter::SetOnClickDelegate(Action<> action, bool isCloseBackKey)
{
    uiButton->ChangeEnabledSE(isCloseBackKey ? CustomUIButton::eButtonSE::CANCEL : CustomUIButton::eButtonSE::NONE);
    uiButton->onClick = {std::move(action)};
}

void PartsDialogDarkFilter::ClearOnClickDelegate()
{
    uiButton->ChangeEnabledSE(CustomUIButton::eButtonSE::NONE);
    uiButton->onClick.Clear();
}
