// What the members of a clan tell each other.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eClanChatMessageType,
    INVALID_VALUE = -1,
    MESSAGE,
    STAMP,
    DONATION,       // somebody asks for equipment
    JOIN,           // the server tells of this one, and of all others whose sender is whom they are about
    LEAVE,
    COOP,           // somebody looks for players
    LEADER,
    SUB_LEADER,
    ORGANIZATION,   // the clan was founded
    REMOVE,
    BATTLE_LOG,
    UNREAD          // no message: the mark above the first one that the player hasn't read
)

struct ChatMessageInfo {
    void Fields(FieldList& list);

    int ViewerId = 0;    // who has sent it
    int MessageId = 0;   // counted from 1 in each clan
    eClanChatMessageType MessageType = eClanChatMessageType::INVALID_VALUE;
    std::string Message;   // the text, the number of a stamp, or a battle as JSON: whatever its sender has sent
    int64_t CreateTime = 0;
};
