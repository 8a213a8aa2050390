// Two bands that cover what lies beside a picture in 16:9: left and right on wide screens, or above and below.
#pragma once

#include "engine/scene/Component.h"

class TweenAlpha;
class UISprite;

class PartsBand final : public Component {
public:
    void InitLeftRight();   // hidden until SetActive; never shown where the screen isn't wider
    void InitTopBottom();

    void SetActive(bool show);   // at once
    void StartFadeIn(float seconds) { Fade(seconds, 0, 1); }
    void StartFadeOut(float seconds) { Fade(seconds, 1, 0); }

    void Fields(FieldList& list) override;

private:
    void Fade(float seconds, float from, float to);

    Ref<UISprite> bandA, bandB;   // left or top, right or bottom; each grows away from the picture
    List<Ref<TweenAlpha>> tweenAlphaArray;
    bool isUseBand = false;
};
