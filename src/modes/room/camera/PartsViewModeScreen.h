// The map of view mode: a small picture of the room with a frame around what is shown. It slides out of the screen's
// side, and a finger on it moves the frame.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/ui/input/TouchReceiver.h"

class BoxCollider;
class CustomUIButton;
class RoomViewWindow;
class Texture;
class UISprite;
class UITexture;
class UITweener;

class PartsViewModeScreen final : public Component, public TouchReceiver, private ManagerReferences {
public:
    void Init();   // closed
    void SetScreenTexture(Ref<Texture> picture);
    void SetItemCulling(const RoomViewWindow& window);
    bool IsOpen() const { return isOpen; }

    Ref<CustomUIButton> ButtonFrameMove() const { return buttonFrameMove; }
    Ref<CustomUIButton> ButtonRangeDown() const { return buttonRangeDown; }
    Ref<CustomUIButton> ButtonRangeUp() const { return buttonRangeUp; }
    Action<Vector2> onTouch;   // where in the room

    void OnPressDown() override { Touch(); }
    void OnDrag(Vector2) override { Touch(); }
    void Fields(FieldList& list) override;

private:
    void onClickClose();
    void FinishSlide();
    void Touch();
    float WorldToScreenScale() const;   // from the room to its picture

    Ref<UITexture> screenTexture;
    Ref<CustomUIButton> buttonFrameMove, buttonRangeDown, buttonRangeUp, buttonClose;
    Ref<SceneObject> itemCulling;
    Ref<UISprite> arrowIcon;

    Ref<BoxCollider> screenCollider;
    List<Ref<UITweener>> slideTween;
    bool isOpen = false;
};
