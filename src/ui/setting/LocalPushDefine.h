// The notices that the device shows while the game is closed: that something is full again.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eLocalPushType,
    STAMINA_MAX, ROOM_ITEM_SKIP_TICKET_MAX, ROOM_ITEM_STAMINA_MAX, ROOM_ITEM_POTION_MAX, ROOM_ITEM_GOLD_MAX,
    ROOM_ITEM_ALL_MAX)

namespace LocalPushDefine {

constexpr const char* NOTIFICATION_LABEL = "NOTIF_{0}";   // with the name of its eLocalPushType
constexpr int64_t INVALID_TIME = 0;

// At night only those come that the player allows then.
constexpr int DENY_RECIEVE_START_HOUR = 0, DENY_RECIEVE_START_MIN = 0, DENY_RECIEVE_START_SEC = 0;
constexpr int DENY_RECIEVE_STOP_HOUR = 6, DENY_RECIEVE_STOP_MIN = 59, DENY_RECIEVE_STOP_SEC = 59;

// What the room's furniture makes, by its effect
constexpr int NOTIFICATION_ROOM_SKIP_TICKET_EFFECT_ID = 1;
constexpr int NOTIFICATION_ROOM_SNACK_TABLE_EFFECT_ID = 2;
constexpr int NOTIFICATION_ROOM_POTION_EFFECT_ID = 3;
constexpr int NOTIFICATION_ROOM_GOLD_EFFECT_ID = 4;
constexpr int NOTIFICATION_ROOM_DUNGEON_ITEM_1_EFFECT_ID = 5;
constexpr int NOTIFICATION_ROOM_DUNGEON_ITEM_2_EFFECT_ID = 6;
constexpr int NOTIFICATION_ROOM_DUNGEON_ITEM_3_EFFECT_ID = 7;
constexpr int NOTIFICATION_ROOM_DUNGEON_ITEM_4_EFFECT_ID = 8;

}
