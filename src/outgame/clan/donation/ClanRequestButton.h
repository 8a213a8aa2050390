// Beside the clan's chat: the way to the player's own request for equipment, and to the open ones of the others.
#pragma once

#include "core/ManagerSingleton.h"

class ClanChat;
class ClanChatController;
class CustomUIButton;
class CustomUILabel;

class ClanRequestButton final : public Component, private ManagerReferences {
public:
    void Begin(Ref<ClanChat> clanChat);
    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void Update() override;
    void ShowRequest();
    void ShowOpenRequests();
    void onClickRequest();
    void onClickDisabledRequest();
    void onClickNavBtn();
    List<int> OpenRequests() const;   // their rows, the newest first

    Ref<CustomUIButton> requestButton;
    Ref<CustomUILabel> requestButtonLabel;
    Ref<SceneObject> requestButtonNoReceiveNotice;   // something has come for him
    Ref<CustomUIButton> donationNoticeBtn;           // leads from one open request to the next
    Ref<CustomUILabel> donationNoticeNum;

    Ref<ClanChat> chat;
    int currentDonationIndex = 0;
    float sinceLook = 0;
};
