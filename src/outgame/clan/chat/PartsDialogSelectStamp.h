// The drawer with the player's stamps. It slides up below the messages, which make room for it.
#pragma once

#include "ui/widget/CustomUIScrollContentController.h"

class ClanChatController;
class CustomUIButton;
class UISprite;
class UITexture;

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
    void InitializeScroll(const List<int>& stampIds, Action<int> onClick);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<int> mainStampIdAry;
    Action<int> stampButtonCallback;
};

class PartsDialogSelectStamp final : public Component {
public:
    void Initialize(Action<int> onStamp);   // which the player has chosen
    void PlayOpenAnimation(Ref<ClanChatController> chat, Ref<SceneObject> newMessageNotice);
    void PlayCloseAnimation();
    bool IsOpen() const { return isOpen; }

    void Fields(FieldList& list) override;

private:
    Routine Slide();
    void SetHeight(float part);

    Ref<PartsStampScrollContentController> stampController;
    Ref<UISprite> bg;

    Ref<ClanChatController> chatList;
    Ref<SceneObject> notice;   // of news below, which stands on the drawer
    float noticePlace = 0;
    int stampOffset = 0;   // its height
    Vector3 stampPlace;
    bool isOpen = false;   // or on the way to it
    float progress = 0;    // 1: it is open
    Routine sliding;
};
