/*
 * Sends stamps with the player's current time, and turns arriving ones into entries of the chat
 * log in CoopTempData, joined with the name and favorite unit known for the sender.
 */
#include "modes/coop/session/CoopChatTask.h"

#include "modes/coop/session/CoopMessages.h"
#include "player/UserData.h"

CoopChatTask::CoopChatTask() : SocketIOBaseTask("chat") {}

void CoopChatTask::EmitCoopPartyChatMessage(int messageId)
{
    Emit(eSocketRequestUri::COOP_PARTY_CHAT_MESSAGE,
         {{"message_id", messageId}, {"create_time", UserData::Instance()->NowUnixTime()}});
}

void CoopChatTask::Apply(eSocketResponseUri, int viewerId, const SocketMessage& message)
{
    auto stamp = message.Read<CoopPartyChatMessageReceiveParam>();
    PartyUserInfo sender = Coop().GetPartyUserInfo(viewerId);
    // A stamp from somebody without party data is dropped, as there would be no name or unit to
    // show.
    if (!sender.IsInitialized)
        return;
    CoopChatData entry;
    entry.Type = eCoopChatMessageType::STAMP;
    entry.MessageId = stamp.MessageId;
    entry.ViewerId = viewerId;
    entry.FavoriteUnit = sender.FavoriteUnit;
    entry.UserName = sender.UserName;
    entry.CreateTime = stamp.CreateTime;
    Coop().CoopChatLogList.Add(entry);
}
