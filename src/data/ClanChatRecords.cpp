/*
 * Lists the fields of one chat message, none of them optional.
 */
#include "data/ClanChatRecords.h"

FIELDS(ChatMessageInfo, ViewerId, MessageId, MessageType, Message, CreateTime)
