// Somebody's request for equipment in the clan's chat. While it is open it fills as the others give.
#pragma once

#include "outgame/clan/chat/ClanChatView.h"

class CustomUIButton;
class CustomUILabel;
class ItemIcon;
class UIProgressBar;
class UISprite;

class ClanChatDonation final : public ClanChatView {
public:
    bool Shows(const ClanChatData& row) const override { return row.Type == eClanChatMessageType::DONATION; }
    int HeightOf(const ClanChatData& row) override;
    void Show(const ClanChatData& row) override;
    void Fields(FieldList& list) override;

private:
    void ShowOpen();
    void ShowButton();
    void onClickDonation();
    void NotifyWhyNot();

    Ref<UISprite> ownerBg, otherBg;
    Ref<SceneObject> openPart, finishedPart;   // one of them is shown
    Ref<ItemIcon> itemIcon;
    Ref<CustomUILabel> itemNameLabel, nowDonationCountLabel, donationLimitText, donationButtonText;
    Ref<UIProgressBar> progressBar;
    Ref<CustomUIButton> donationButton;

    ClanChatData chatData;
    Routine countdown;
};
