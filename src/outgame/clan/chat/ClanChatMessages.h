// The views of what the members write, and of what the server tells the clan.
#pragma once

#include "outgame/clan/chat/ClanChatView.h"

class CustomUILabel;
class UILabel;
class UISprite;
class UITexture;

class ClanChatText final : public ClanChatView {
public:
    bool Shows(const ClanChatData& row) const override { return row.Type == eClanChatMessageType::MESSAGE; }
    int HeightOf(const ClanChatData& row) override;
    void Show(const ClanChatData& row) override;
    void Fields(FieldList& list) override;

private:
    void SetText(const std::string& text);

    Ref<UISprite> ownerBg, otherBg;
    Ref<UILabel> comment;   // nobody can colour it: braces stay as they are

    int mostWidth = 0;      // as the template has them
    float textStart = 0;    // from the middle of the row, to either side
};

class ClanChatStamp final : public ClanChatView {
public:
    bool Shows(const ClanChatData& row) const override { return row.Type == eClanChatMessageType::STAMP; }
    int HeightOf(const ClanChatData&) override { return 176; }
    void Show(const ClanChatData& row) override;
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> stamp;
    Ref<SceneObject> ownPlace, otherPlace;
};

class ClanChatAnnounce final : public ClanChatView {
public:
    bool Shows(const ClanChatData& row) const override;
    int HeightOf(const ClanChatData&) override { return 60; }
    bool HasSender() const override { return false; }
    void Show(const ClanChatData& row) override;
    void Fields(FieldList& list) override;

private:
    Ref<UISprite> positiveBg, negativeBg;
    Ref<CustomUILabel> label, commentTime;
};

// Above the first message that the player hasn't read
class ClanChatUnread final : public ClanChatView {
public:
    bool Shows(const ClanChatData& row) const override { return row.Type == eClanChatMessageType::UNREAD; }
    int HeightOf(const ClanChatData&) override { return 24; }
    bool HasSender() const override { return false; }
    void Show(const ClanChatData&) override {}
};
