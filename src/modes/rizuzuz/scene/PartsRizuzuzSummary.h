// Tells something over the map of a story event: it is written letter by letter, and goes with a tap once it was read.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class TweenAlpha;

class PartsRizuzuzSummary final : public Component {
public:
    static Ref<PartsRizuzuzSummary> Create(int descriptionId, Ref<SceneObject> parent);   // null: nothing to tell
    void Play(Action<> onFinish);   // then it is gone
    void Fields(FieldList& list) override;

private:
    Routine Present(Action<> onFinish);
    Routine Fade(bool isIn);
    Routine Type();
    float PauseBefore(int letter) const;
    void WaitForTap();

    Ref<CustomUILabel> labelSummary;
    Ref<TweenAlpha> tweenAlpha;
    Ref<CustomUIButton> tapButton;   // the whole screen
    std::string seCueSheetName, seCueName;   // while it is written; empty: silence
    bool isSeLoop = false;
    bool isTap = false, isTapAwaited = false;
};
