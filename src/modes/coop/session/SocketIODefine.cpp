/*
 * Assigns messages to tasks by the range their number falls in, so the order of the enum's values
 * matters.
 */
#include "modes/coop/session/SocketIODefine.h"

eSocketTaskType SocketIODefine::GetTaskTypeFromURI(eSocketResponseUri uri)
{
    // Numbers without a name are unknown; None has one and is excluded by itself.
    if (!NamesOf(uri).NameOf(static_cast<int>(uri)) || uri == eSocketResponseUri::None)
        return eSocketTaskType::NONE;
    if (uri >= eSocketResponseUri::COOP_PARTY_CHAT_MESSAGE)
        return eSocketTaskType::COOP_CHAT;
    // The border is 3001, so the COOP_QUEST messages from 2002 on belong to the lobby task.
    return uri >= eSocketResponseUri::COOP_WAVE_READY ? eSocketTaskType::COOP_QUEST : eSocketTaskType::COOP_LOBBY;
}

bool SocketIODefine::IsOneWay(eSocketResponseUri uri)
{
    switch (uri) {
    case eSocketResponseUri::COOP_LOBBY_ADMIN_NOTIFY:
    case eSocketResponseUri::COOP_LOBBY_PREPARED_USERS_NOTIFY:
    case eSocketResponseUri::COOP_LOBBY_FINITE_STATE_NOTIFY:
    case eSocketResponseUri::COOP_LOBBY_CONNECT_NOTIFY:
        return true;
    default:
        return false;
    }
}
