// Shows a few texts in one place, one after the other: two labels lie on top of each other, and while one fades out the
// other fades in. All of them follow one clock, so those on screen pulse in step.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
enum class eTextId : int;

class PartsCrossFadeLabel final : public Component {
public:
    static inline float StartTiming = 0;   // where the shared clock begins; a screen sets it to begin a cycle now

    void PlayCrossFade(const List<eTextId>& texts, float fadeSeconds, float holdSeconds);
    void StopCrossFade();   // the first label stays, with the text that it has

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Update() override;

    void updateAnime();
    void checkTurningLabel(CustomUILabel& label, bool& wasFadingIn, float alpha);
    void setLabel(CustomUILabel& label);
    void Reset();

    Ref<CustomUILabel> primaryLabel, secondaryLabel;   // the second lies over the first
    bool wasPrimaryFadingIn = false, wasSecondaryFadingIn = false;
    List<eTextId> textList;
    int currentIndex = 0;   // of the text that comes next
    float duration = 0, interval = 0;
    bool isAlphaAnime = false;
};
