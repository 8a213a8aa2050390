// The ways between an area, its world and the other world.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

// Keeps the two map buttons with their labels and sprites, and remembers which view they were last
// dressed for. The Change methods set look and flag in one go, so callers can ask IsSelectWorldMap
// instead of keeping their own state.
class CustomUIButton;
class CustomUILabel;
class UISprite;

class PartsQuestMapHeaderButton final : public Component {
public:
    void SetOnClickChangeMapButton(Action<> callback);
    void SetOnClickChangeWorldMapButton(Action<> callback);

    void ChangeAreaMapUI();
    void ChangeWorldMapUI();
    bool IsSelectWorldMap() const { return isSelectWorldMap; }
    void SetWorldMapButtonLabel(const std::string& text);
    void SetCollider(bool enabled);

    Ref<CustomUIButton> ChangeMapButton() const { return changeMapButton; }
    Ref<CustomUIButton> ChangeWorldMapButton() const { return changeWorldMapButton; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> changeMapButton, changeWorldMapButton;
    Ref<CustomUILabel> changeMapButtonLabel, changeWorldMapButtonLabel;
    Ref<UISprite> changeMapButtonIconSprite, changeMapButtonBgSprite;
    // Starts as the area view, but the widgets match it just after the first Change call.
    bool isSelectWorldMap = false;   // all of the world is seen
};
