// A switch. Those that share a group number other than 0 exclude each other.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/input/Handlers.h"
#include "engine/ui/input/TouchReceiver.h"

class UIRect;

class UIToggle : public Component, public TouchReceiver {
public:
    Ref<UIRect> activeSprite;   // seen while it is on
    int group = 0;
    bool optionCanBeNone = false;   // a tap may also switch off the group's last one

    // Run after every change, also by code, and once when it starts.
    List<Action<>> onChange;

    bool Value() const { return value; }
    void SetValue(bool on, bool notify = true);

    void OnClick() override;
    void Fields(FieldList& list) override;
    Vector2 MakePlain(const std::string& fieldName) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void Start() override;

private:
    void Change(bool notify);

    bool value = false;
    bool hasStarted = false;
};
