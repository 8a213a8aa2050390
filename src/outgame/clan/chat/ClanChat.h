// The chat on the clan's screen: the messages, what the player writes below them, and his stamps. It asks the server for
// news as often as that one wants, but not while a dialog is open or another request is under way.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/ClanChatRecords.h"

class ClanChatController;
class CustomUIButton;
class CustomUIInput;
class PartsDialogSelectStamp;
class UISprite;
struct ClanChatInfoListReceiveParam;

class ClanChat final : public Component, private ManagerReferences {
public:
    void Begin();        // once the server has told of the clan
    void StopPoling();   // the player leaves
    void ReloadRequestChatLog();   // something new of his own is there
    void CloseStamps();
    Ref<ClanChatController> ChatController() const { return chatController; }

    void Fields(FieldList& list) override;

private:
    enum RequestDirection { UP = 1, DOWN = 2 };   // to older messages, to newer ones

    void Wake() override { FindManagers(); }
    void Update() override;
    void BindButtons();
    void Poll();
    void RequestAdditionalChatLog(RequestDirection direction);
    void requestChatInfoList(int startId, RequestDirection direction, int count);
    void ShowPage(const ClanChatInfoListReceiveParam& page, RequestDirection direction);
    void RememberNewest(const ClanChatInfoListReceiveParam& page);

    void onClickPost();
    void onClickStamp();
    void requestChatPost(eClanChatMessageType type, const std::string& text);
    void ShowPostButton();

    Ref<ClanChatController> chatController;
    Ref<CustomUIInput> input;
    Ref<CustomUIButton> stampButton, postButton, newMessageNotice, dragAreaButton;
    Ref<UISprite> downArrow;
    Ref<PartsDialogSelectStamp> stampParts;

    bool isPollingEnable = false;
    float pollingInterval = 0;   // seconds since the last request
    int chatWaitTime = 0;        // until the next one
    float canSendTime = 0;       // seconds until he may post again
    std::string searchDate;      // where the server goes on to look
    int firstId = 0, lastId = 0;   // of the messages that have come, also of those that nobody can read
    int endMessageId = 0;        // the last page of newer messages that was asked for
    bool canRequestPastMessage = true;   // there may be older ones
};

void AddClanChatSteps();   // for scripts
