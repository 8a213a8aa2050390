// A bar filled from 0 to 1. A filled picture shows the part itself, any other widget is shortened.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/input/Handlers.h"

class UIWidget;

NAMED_ENUM(FillFrom, LEFT, RIGHT, BOTTOM, TOP)

class UIProgressBar : public Component {
public:
    Ref<UIWidget> foreground;   // as long as the full bar
    Ref<SceneObject> thumb;     // moves to the end of the filled part
    FillFrom fillFrom = FillFrom::LEFT;
    int numberOfSteps = 0;      // 0: any value; 11: 0, 0.1 to 1

    // Run after every change, also by code, and once when it starts.
    List<Action<>> onChange;

    float Value() const;        // on its step
    void SetValue(float newValue, bool notify = true);

    Rect FullRect() const;      // of the foreground when the bar is full, seen from its parent
    void SetFullRect(Rect full);
    void Fields(FieldList& list) override;
    Vector2 MakePlain(const std::string& fieldName) override;

protected:
    void Wake() override;
    void Start() override;
    virtual void Show();
    void Measure() const;   // once

private:
    float value = 1;
    mutable Vector2 fullCorner, fullSize;   // fields, so that a copy of a shortened bar knows them
    bool hasStarted = false;
};
