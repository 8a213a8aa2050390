// The drawer with the player's stamps. It slides up below the messages of a chat, which make room for it.
#pragma once

#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class UISprite;
class UITexture;
enum class eResourceId : int;

class StampScrollContentsObject final : public CustomUIScrollContentObject {
public:
    void UpdateStampButtonParam(int stampId, Action<int> onClick);
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> stampIcon;
    Ref<CustomUIButton> stampButton;
};

class PartsStampScrollContentController final : public CustomUIScrollContentController {
public:
    void InitializeScroll(eResourceId row, const List<int>& stampIds, Action<int> onClick);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<int> mainStampIdAry;
    Action<int> stampButtonCallback;
};

class PartsDialogSelectStamp final : public Component {
public:
    // The stamps come in such rows. The callbacks get the stamp that the player has chosen, and how high the drawer is.
    void Initialize(eResourceId row, Action<int> onStamp, Action<int> onHeight);
    void PlayOpenAnimation();
    void PlayCloseAnimation();
    bool IsOpen() const { return isOpen; }

    void Fields(FieldList& list) override;

private:
    Routine Slide();
    void SetHeight(float part);

    Ref<PartsStampScrollContentController> stampController;
    Ref<UISprite> bg;

    Action<int> heightChanged;
    int stampOffset = 0;   // its height when it is open
    Vector3 stampPlace;
    bool isOpen = false;   // or on the way to it
    float progress = 0;    // 1: it is open
    Routine sliding;
};
