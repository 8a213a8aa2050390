// What a cell of the chat shows of a row. Each kind of message has its view: a component like this one on an object of the
// template PartsClanChatTemplate, which lists it in `views`, and a line in ClanChatRows.cpp that reads the message. The
// cell shows the sender, and the list calls Show whenever it needs the row.
#pragma once

#include "engine/scene/Component.h"
#include "outgame/clan/chat/ClanChatData.h"

class ClanChatController;

class ClanChatView : public Component {
public:
    virtual bool Shows(const ClanChatData& row) const = 0;
    virtual int HeightOf(const ClanChatData& row) = 0;   // also asked of one that shows nothing
    virtual bool HasSender() const { return true; }
    virtual void Show(const ClanChatData& row) = 0;

    // Told of whatever the player does with a row, and when a row's height has changed with the time.
    Ref<ClanChatController> list;
};
