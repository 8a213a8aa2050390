// Makes rows of messages. The members' programs may send anything: what can't be read has no row, and costs no other its
// place.
#pragma once

#include "outgame/clan/chat/ClanChatData.h"

#include <optional>

struct ChatMemberInfo;
struct CooperationData;
struct EquipRequests;

namespace ClanChatRows {

std::optional<ClanChatData> Make(const ChatMessageInfo& message, const ChatMemberInfo& sender,
                                 const List<EquipRequests>& requests, const List<CooperationData>& lobbies = {});
bool Take(ClanChatData& row, const List<EquipRequests>& requests);   // what was given meanwhile; false: nothing new

}
