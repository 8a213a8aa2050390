// A cell of the chat: who has sent the message, and the view that fits its kind.
#pragma once

#include "outgame/clan/chat/ClanChatView.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUILabel;
class UITexture;
class UnitIcon;

// His favourite character, and in a line his name, his emblem and how long ago it was. The player's own stands at the
// right, and its line begins there.
class ClanChatSender final : public Component {
public:
    void Show(const ClanChatData& row);

    void Fields(FieldList& list) override;

private:
    void LineUp();

    Ref<SceneObject> unitIconNode;
    Ref<CustomUILabel> userNameLabel, commentTime;
    Ref<UITexture> emblemTexture;

    Ref<UnitIcon> unitIcon;
};

class PartsClanChatTemplate final : public CustomUIScrollContentObject {
public:
    void Initialize(const ClanChatData& row, Ref<ClanChatController> list = nullptr);
    int HeightOf(const ClanChatData& row) const;   // 0 for what nobody can show

    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> content;
    Ref<ClanChatSender> ownSender, otherSender;
    List<Ref<ClanChatView>> views;
};
