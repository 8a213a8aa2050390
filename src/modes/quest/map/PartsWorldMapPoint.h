// An area on the world map: its name, and a way there.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class UIWidget;

class PartsWorldMapPoint final : public Component {
public:
    void Initialize(int areaId, Action<int, Vector2> onClick);   // 0 for an area that isn't open: unseen
    void InitializeInvisible(Action<int, Vector2> onClick);      // unseen, but can be tapped
    void InitializeDisable();
    void SetAlpha(float alpha);
    void SetDepth(int depth);

    int AreaId() const { return areaId; }

    void Fields(FieldList& list) override;

private:
    void Wake() override;

    Ref<CustomUIButton> symbolButton;
    Ref<UIWidget> uiWidget, ribbon;
    Ref<CustomUILabel> uiLabel;
    int areaId = 0;
    Action<int, Vector2> onClick;
};
