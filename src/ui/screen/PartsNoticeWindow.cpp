/*
 * Fits a box around a text and starts a tween over it, whose end switches the notice off. Opening
 * it again restarts the tween.
 */
#include "ui/screen/PartsNoticeWindow.h"

#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "ui/screen/ScreenQuestions.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsNoticeWindow, warningLabel, tweenAlpha, background)

void PartsNoticeWindow::Wake()
{
    tweenAlpha->SetOnFinished(Bind(this, [this] { SetActive(false); }));
}

void PartsNoticeWindow::OpenWindow(const std::string& text)
{
    if (ScreenQuestions::IsOpenWebView())
        return;
    constexpr int MARGIN = 56, SMALLEST_WIDTH = 360, SMALLEST_HEIGHT = 72;
    SetActive(true);
    warningLabel->SetText(text);
    Vector2 size = warningLabel->PrintedSize();
    // A text of 200 by 20 gets max(360, 312) = 360 by max(72, 76) = 76.
    background->SetSize(std::max(SMALLEST_WIDTH, static_cast<int>(size.x) + 2 * MARGIN),
                        std::max(SMALLEST_HEIGHT, static_cast<int>(size.y) + MARGIN));
    tweenAlpha->ResetToBeginning();
    tweenAlpha->PlayForward();
}
