/*
 * Fades two labels against each other and hands them the texts in turn. PlayCrossFade() fills
 * both, then Update() sets their alphas from the shared clock in each frame while the fade runs.
 * Both draw on the same currentIndex, so a text goes to whichever label turns next.
 */
#include "ui/widget/PartsCrossFadeLabel.h"

#include "ui/util/FadeUtil.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsCrossFadeLabel, primaryLabel, secondaryLabel)

void PartsCrossFadeLabel::Wake() { Reset(); }

void PartsCrossFadeLabel::Update()
{
    if (isAlphaAnime)
        updateAnime();
}

void PartsCrossFadeLabel::PlayCrossFade(const List<eTextId>& texts, float fadeSeconds, float holdSeconds)
{
    textList = texts;
    currentIndex = 0;
    duration = fadeSeconds;
    interval = holdSeconds;
    setLabel(*primaryLabel);
    setLabel(*secondaryLabel);
    Reset();
    // Must follow Reset(), which clears the flag. It makes updateAnime() below treat the first
    // label as just faded in: of three texts that label takes the third at once, the second label
    // keeps the second, and the first comes next.
    wasPrimaryFadingIn = true;
    isAlphaAnime = true;
    updateAnime();
}

void PartsCrossFadeLabel::StopCrossFade()
{
    Reset();
    isAlphaAnime = false;
}

void PartsCrossFadeLabel::Reset()
{
    wasPrimaryFadingIn = wasSecondaryFadingIn = false;
    primaryLabel->SetAlpha(1);
    secondaryLabel->SetAlpha(0);
}

void PartsCrossFadeLabel::updateAnime()
{
    float alpha = FadeUtil::CalcCrossFadeAlpha(1, 0, duration, interval, StartTiming);
    checkTurningLabel(*primaryLabel, wasPrimaryFadingIn, alpha);
    checkTurningLabel(*secondaryLabel, wasSecondaryFadingIn, 1 - alpha);
}

// A label takes its next text as soon as it has faded in. With two texts each keeps its own.
void PartsCrossFadeLabel::checkTurningLabel(CustomUILabel& label, bool& wasFadingIn, float alpha)
{
    // The label itself remembers the alpha of the last frame, so it must be read before it is
    // overwritten. The first frame without a rise ends the fade-in.
    float before = label.Alpha();
    label.SetAlpha(alpha);
    if (wasFadingIn && alpha <= before)
        setLabel(label);
    wasFadingIn = before < alpha;
}

void PartsCrossFadeLabel::setLabel(CustomUILabel& label)
{
    label.SetText(textList[currentIndex]);
    currentIndex = (currentIndex + 1) % textList.Count();
}
