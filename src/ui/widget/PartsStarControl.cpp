/*
 * Sets the sprites, visibility and depth of a row of stars, and fades the whole row between two
 * alphas. PlayCrossFade() stores the ends and times, and Update() then reads the alpha from the
 * shared clock.
 */
#include "ui/widget/PartsStarControl.h"

#include "engine/ui/UISprite.h"
#include "ui/util/FadeUtil.h"

FIELDS(PartsStarControl, stars)

void PartsStarControl::SetStars(int count, const std::string& starOn, const std::string& starOff)
{
    for (int i = 0; i < stars.Count(); i++) {
        const std::string& name = i < count ? starOn : starOff;
        // An empty name hides the star and leaves its old sprite in place.
        stars[i]->SetActive(!name.empty());
        if (!name.empty())
            stars[i]->SetSpriteName(name);
    }
}

void PartsStarControl::SetActiveStars(int count)
{
    for (int i = 0; i < stars.Count(); i++)
        stars[i]->SetActive(i < count);
}

void PartsStarControl::SetDepth(int depth)
{
    // A depth of 10 gives the stars 11, 12, 13 and so on, so no two share one.
    for (int i = 0; i < stars.Count(); i++)
        stars[i]->SetDepth(depth + i + 1);
}

void PartsStarControl::PlayCrossFade(bool firstVisible, float fadeSeconds, float holdSeconds)
{
    duration = fadeSeconds;
    interval = holdSeconds;
    from = firstVisible ? 1 : 0;
    // Two rows started with opposite firstVisible and equal times thus always show opposite
    // alphas.
    to = 1 - from;
    isAlphaAnime = true;
    // Needed while StartTiming is 0, when Update() leaves the alpha alone.
    SetAlpha(from);
    Update();
}

void PartsStarControl::StopCrossFade()
{
    // Goes back to the alpha at the start, so a row that began invisible ends invisible. A row
    // that isn't fading keeps its alpha.
    if (isAlphaAnime)
        SetAlpha(from);
    isAlphaAnime = false;
}

void PartsStarControl::Update()
{
    if (isAlphaAnime && StartTiming != 0)
        SetAlpha(FadeUtil::CalcCrossFadeAlpha(from, to, duration, interval, StartTiming));
}

void PartsStarControl::SetAlpha(float alpha)
{
    for (Ref<UISprite> star : stars)
        star->SetAlpha(alpha);
}
