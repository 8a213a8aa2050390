// The numbers of the real-time session's messages, and whose business each one is.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eSocketResponseUri,
    None,
    COOP_SPEED_SETTING = 1003, COOP_LOBBY_BREAKUP,
    COOP_LOBBY_JOIN = 1101, COOP_LOBBY_LEAVE,
    COOP_LOBBY_ADMIN_NOTIFY = 1201, COOP_LOBBY_PREPARED_USERS_NOTIFY = 1203, COOP_LOBBY_FINITE_STATE_NOTIFY,
    COOP_LOBBY_GET_RECONNECT_INFO = 1301, COOP_LOBBY_CONNECT_NOTIFY,
    COOP_QUEST_MULTICAST_PARTY = 2002, COOP_QUEST_EDIT_BATTLE_ORDER, COOP_QUEST_FINISH,
    COOP_WAVE_READY = 3001, COOP_WAVE_ALL_READY, COOP_WAVE_CANCEL_READY, COOP_WAVE_START, COOP_WAVE_NOTICE_DEAD,
    COOP_WAVE_NOTICE_SKILL, COOP_WAVE_SEND_SKILL_FRAME, COOP_WAVE_INVOKE_SKILL,
    COOP_RESUME_NOTICE = 3101, COOP_RESUME_ACCEPT,
    COOP_PARTY_CHAT_MESSAGE = 4001)
using eSocketRequestUri = eSocketResponseUri;   // an answer bears the number of its request

NAMED_ENUM(eSocketTaskType, NONE = -1, COOP_CHAT, COOP_LOBBY, COOP_QUEST, COMMON)

// What the server says of a message
NAMED_ENUM(eSocketResultCode,
    NONE, OK, LOBBY_ALREADY_JOINED = 501, QUEST_DOUBLE_SKILL_NOTICE = 603, QUEST_NOT_IN_BATTLE_SKILL_NOTICE,
    QUEST_SAME_TIME_SKILL_NOTICE, UNKNOWN = 999)

// What the program says of it
NAMED_ENUM(eSocketResultCodeClient,
    NONE, OK, NO_SERVER_RESULT_CODE = 101, NO_VIEWER_ID, NO_URI, NO_TASK, TIMEOUT, TASK_CALLBACK_ERROR, UNKNOWN = 600)

// How the game goes on after the message of an error
NAMED_ENUM(eSocketClientBehaviorType,
    NONE, RETURN_TITLE, RETURN_HOME, RETURN_QUEST_TOP, RETURN_MAP, USER_RETRY, THROUGH_ERROR, CLOSE_DISCONNECT)

NAMED_ENUM(eSocketDisconnectType, NONE, TITLE)

namespace SocketIODefine {

constexpr int RECONNECT_NUM = 3;

eSocketTaskType GetTaskTypeFromURI(eSocketResponseUri uri);   // NONE for a number that means nothing
bool IsOneWay(eSocketResponseUri uri);   // comes without a result and without a sender

}
