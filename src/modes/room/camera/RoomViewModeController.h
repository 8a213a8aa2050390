// View mode: only the furniture in a window on the room is drawn, of the rest just the cells. A map moves the window; a
// thing that the player carries takes it along. It runs while its object is active.
#pragma once

#include "engine/render/RenderTexture.h"
#include "engine/scene/Component.h"
#include "modes/room/camera/RoomViewWindow.h"

class PartsViewModeScreen;

class RoomViewModeController final : public Component {
public:
    void SetActiveViewMode(bool active);   // nobody is seen in the room meanwhile
    void SetActiveUIOnly(bool active);   // the map
    Ref<PartsViewModeScreen> Screen() const { return screen; }
    const RoomViewWindow& Window() const { return window; }

    void Fields(FieldList& list) override;

private:
    // What shows that the room may look different
    struct Look {
        int state = -1, items = -1;
        bool operator==(const Look&) const = default;
    };

    void Wake() override;
    void OnEnable() override;
    void OnDisable() override;
    void Update() override;
    Routine CaptureExec();
    void UpdateCullingPos();
    void ShowWindow();
    void onClickFrameMove();
    void KeepButtonsClear() const;   // of the map
    void ChangeRange(int step);

    Ref<PartsViewModeScreen> screen;
    Ref<SceneObject> topPlace, bottomPlace;   // of the map
    Ref<SceneObject> itemCullingMainObject;   // the window's edge in the room

    std::unique_ptr<RenderTexture> targetTexture;
    RoomViewWindow window;
    Look look;
    RoomPos carriedTo = RoomDefine::INVALID_POS;
    bool isOnTop = true;
};
