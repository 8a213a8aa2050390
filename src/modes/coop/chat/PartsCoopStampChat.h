// The stamps at the edge of a co-op battle: there is no time for words.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class PartsStampScrollContentController;
class SocketMessage;
class TweenPosition;

class PartsCoopStampChat final : public Component {
public:
    void Initialize();
    void SetOnReceiveChat();   // anew with each session
    void SetSortOrder(int sortOrder);

    Action<int, int> OnReceiveChat;   // which member has sent which stamp

    void Fields(FieldList& list) override;

private:
    void onClickButtonChatOpen();
    void onClickButtonStamp(int stampId);
    void onReceiveMessage(int viewerId, const SocketMessage& message);

    Ref<PartsStampScrollContentController> scrollContent;
    Ref<TweenPosition> tweenObject;   // brings them in
    Ref<CustomUIButton> buttonChatOpen;

    bool isOpen = false;
};
