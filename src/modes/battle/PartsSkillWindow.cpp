/*
 * Puts a name on a ribbon and starts two tweens over it, one for its alpha and one for its
 * position. The end of the movement hides the ribbon, so that tween alone decides how long the
 * name stays.
 */
#include "modes/battle/PartsSkillWindow.h"

#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsSkillWindow, skillWindowSprite, skillLabel, windowTweenAlpha, windowTweenPosition)

void PartsSkillWindow::Wake()
{
    windowTweenPosition->SetOnFinished(Bind(this, [this] { skillWindowSprite->SetActive(false); }));
}

void PartsSkillWindow::Indicate(const std::string& skillName, bool isBoss)
{
    if (skillName.empty())
        return;
    skillWindowSprite->SetSpriteName(isBoss ? "ribbon_boss" : "ribbon_party");
    skillLabel->SetText(skillName);
    skillWindowSprite->SetActive(true);
    for (UITweener* tween : {static_cast<UITweener*>(&*windowTweenAlpha), static_cast<UITweener*>(&*windowTweenPosition)}) {
        // Back to the start first, or a name that comes while the old ribbon still moves would
        // begin midway.
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

void PartsSkillWindow::Pause(bool isPaused)
{
    windowTweenAlpha->SetEnabled(!isPaused);
    windowTweenPosition->SetEnabled(!isPaused);
}
