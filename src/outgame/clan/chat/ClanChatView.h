// What a cell of the chat shows of a row. Each kind of message has its view: a component like this one on an object of the
// template PartsClanChatTemplate, which names it in `views`, and a line in ClanChatRows.cpp that reads the message. All
// views are drawn as for a row of 176 units, whose upper end the cell puts in its place.
#pragma once

#include "engine/scene/Component.h"
#include "outgame/clan/chat/ClanChatData.h"

class ClanChatController;

class ClanChatView : public Component {
public:
    virtual bool Shows(const ClanChatData& row) const = 0;
    virtual int HeightOf(const ClanChatData& row) = 0;   // only one that is never seen is asked
    virtual bool HasSender() const { return true; }
    virtual void Show(const ClanChatData& row) = 0;

    Ref<ClanChatController> list;   // told of what the player does with a row, and when the time changes its height

    static bool IsOwn(const ClanChatData& row);
};
