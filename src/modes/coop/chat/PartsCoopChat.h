// The chat of a lobby: a panel at the screen's edge that the player pulls in. It asks the server for news every few seconds,
// also while it is out of sight, and hands each new message to the screen, which shows it above its sender's head.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/CoopRecords.h"
#include "engine/base/Callback.h"
#include "modes/coop/chat/PartsCoopChatList.h"

class CustomUIButton;
class CustomUIInput;
class PartsDialogSelectStamp;
class TweenPosition;
struct LobbyChatListReceiveParam;

class PartsCoopChat final : public Component, private ManagerReferences {
public:
    void Init(int lobbyId);
    void StopPolling() { isPolling = false; }
    void ResumePolling() { isPolling = true; }

    Action<const LobbyChatDetail&> OnReceiveChat;
    Action<int> OnReceiveChatError;   // gets the server's code

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void Update() override;
    void BindButtons();
    void requestChatLog(eRequestDirection direction, bool setBottom);
    void onReceiveChatList(eRequestDirection direction, bool setBottom, const LobbyChatListReceiveParam& page);
    List<LobbyChatDetail> AddToLog(eRequestDirection direction, const List<LobbyChatDetail>& messages);
    void applyNewMessage(const List<LobbyChatDetail>& messages) const;
    void postMessage(eCoopChatMessageType type, const std::string& message);
    void Send(eCoopChatMessageType type, const std::string& message);

    void onClickButtonChatOpen();
    void CloseStamps();
    void ShowSubmitButton();

    Ref<CustomUIButton> buttonChatOpen, buttonSubmit, buttonStamp, dragAreaButton;
    Ref<PartsCoopChatListController> partsCoopChatListController;
    Ref<CustomUIInput> inputTextChat;
    Ref<TweenPosition> tweenObject;   // brings the panel in
    Ref<PartsDialogSelectStamp> stampParts;

    int lobbyId = 0;
    bool isOpen = false;
    bool isPolling = false;
    float remainingTime = 0;         // seconds until the next poll
    float canSendTime = 0;           // and until he may post again
    int latestMessageId = 0;
    bool canGetPastChat = true;      // there may be older ones
    int64_t firstRequestTime = 0;
    List<ChatMemberInfo> chatMemberList;   // who has written; some may have left
};
