// The last ten seconds on a floor of the tower: the edge of the screen glows with the clock's beat, and a second clock
// counts along. Neither is seen during a union burst.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class CustomUILabel;
class UISprite;
class UITweener;

class NoMoreTimeWarning final : public Component {
public:
    static constexpr float NO_MORE_NOTIFY_TIME = 10;

    void SetRestTime(float seconds, const std::string& text);
    void SetPause(bool value);
    void Fields(FieldList& list) override;

private:
    Ref<UISprite> timeUpFrameSprite;
    Ref<CustomUILabel> timeLabel2;
    List<Ref<UITweener>> noMoreTimeTweeners;   // once a second
    List<Ref<SceneObject>> iconTimeCounts;     // the first at ten seconds, the others at five and three

    float nextSeTiming = NO_MORE_NOTIFY_TIME;
    bool isNoMoreTime = false, noMoreTimePause = false;
};
