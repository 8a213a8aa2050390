// The numbers of co-op quests, and where a lobby, its players and its battle can stand.
#pragma once

#include "data/CoopPartyRecords.h"
#include "data/CoopRecords.h"
#include "engine/base/Math.h"

// Where the player stands on his way from the search to the result
NAMED_ENUM(eCoopLobbyState,
    NONE, JOINING, INITIALIZATION, IN_LOBBY, STARTING_FIRST_WAVE, ON_PLAY, INTERVAL, ALL_CLEAR, FAILURE, TIME_OVER,
    RESUME)

// What everybody must be ready for before all go on
NAMED_ENUM(eCoopWaveReadyState,
    INVALID_VALUE = -1, QUEST_START_READY, QUEST_START, START_WAIT, WAVE_DECIDE, FINISH_WAIT, ADMIN_PROMOTION_READY)

// Where the lobby stands for the server
NAMED_ENUM(eCoopLobbyFiniteState,
    INVALID_VALUE = -1, STANDBY, QUEST_START_WAIT, WAVE_START_WAIT, ON_WAVE, WAVE_DECIDE_WAIT, WAVE_FINISH_WAIT,
    QUEST_FINISH_WAIT, AFTER_QUEST)

NAMED_ENUM(eCoopDecideType, INVALID_VALUE = -1, WAVE_LOSE, WAVE_WIN, QUEST_LOSE, QUEST_WIN)
NAMED_ENUM(eCoopJoinType, INVALID_VALUE = -1, DEFAULT, CHAT, SNS)
NAMED_ENUM(eCoopUnionBurstUsingState, UNUSED, SYNCING, USING)

namespace CoopDefine {

constexpr int PARTY_MIN = 2, PARTY_MAX = 3;   // players
constexpr int COMMENT_LIMIT = 24;             // letters of a lobby's comment
constexpr int SEARCH_CODE_LIMIT = 4;

constexpr int COOP_QUEST_ID_INIT_VAL = -7777777;   // no quest is chosen
constexpr int INVALID_ADMIN_ID = -1;
constexpr int INVALID_RESUME_FRAME = -1;
constexpr int INVALID_STAMP_ID = 0;
constexpr int AREA_ID_OFFSET = 10000;
constexpr int NORMAL_COOP_TYPE = 1;

constexpr float WAIT_EMITACK_TIMEOUT = 10;   // seconds in which the server must acknowledge a message
constexpr float RESUME_INTERVAL = 1;         // between two attempts to come back
constexpr int SUPPORT_GAUGE_VALUE_COEFFICIENT = 100;

// Refusals that screens answer themselves
constexpr int RC_COOP_GET_CHAT_LOBBY_BROKEN_ERROR = 3018, RC_COOP_SEND_CHAT_LOBBY_BROKEN_ERROR = 3026;
constexpr int RC_COOP_VERSION_VIOLATION_ERROR = 3029;

enum class eQuestFinishType { NONE, WAVE, QUEST };
enum class eQuestDeadSide { NONE, ENEMY, PLAYER };

// How a lobby looks in lists
constexpr char TYPE_ALL_SPRITE[] = "icon_lobbytype_all";
constexpr char TYPE_CLAN_SPRITE[] = "icon_lobbytype_clan";
constexpr char TYPE_KEYWORD_SPRITE[] = "icon_lobbytype_password";
constexpr char POINT_STANBY_SPRITE_NAME[] = "quest_point_l_standby";
constexpr char POINT_NORMAL_SPRITE_NAME[] = "quest_point_l_normal";
constexpr int DIFFICULTY_FONT_SIZES[] = {18, 18, 16};   // by the quest's difficulty

// Its chat
constexpr int CHAT_MESSAGE_SIZE = 100, CHAT_ADDITIONAL_SIZE_RAW = 20, CHAT_MESSAGE_OFFSET = 6, CHAT_STAMP_SIZE = 170;
constexpr float CHAT_DISP_TIME = 1;
constexpr Color SUPPORT_WAIT_BG_COLOR{0, 0, 0, 150 / 255.0f};

// Its stage
constexpr Vector3 COOP_SD_SCALE{0.8f, 0.8f, 1};
constexpr float DISTANCE_FROM_INIT_POS = 800;
constexpr float UNIT_MOVE_SPEED = 600, INTERVAL_UNIT_MOVE_SPEED = 1000;
constexpr float UNIT_DISTANCE = 168, ENEMY_DISTANCE = 150;
constexpr float DEFAULT_FROM_POS = 800, DEFAULT_TO_POS = 900, PLAYER_FROM_POS = -944, PLAYER_TO_POS = -844;
enum class eTypeMapReset { NONE, RESETED };

}
