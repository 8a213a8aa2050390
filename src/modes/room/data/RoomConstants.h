// The room's numbers: its grids, limits and times; and the kinds that only the room itself tells apart. Those that
// tables and the server know stand in data/RoomDefine.h.
#pragma once

#include "data/RoomDefine.h"
#include "engine/ui/tween/AnimationCurve.h"
#include "modes/room/data/RoomPos.h"

#include <string_view>

namespace RoomDefine {

constexpr int INVALID_VALUE = -1;
constexpr int ITEM_COST_INVALID_VALUE = -1;
constexpr int RESERVED_SETBUY_SERIAL_ID = -2;   // an item from the shop that stands there, but isn't paid yet
constexpr RoomPos INVALID_POS{-1, -1};

constexpr int VUDIRE_EFFECT_ID = 10;   // the effect of items that bring the mascot
constexpr int VUDIRE_UNIT_ID = 190901;
constexpr int BG_ID = 530031;
constexpr int ROOM_CARDCOMMENT_ID = 5;
constexpr std::string_view INVALID_PARAM_NAME = "none";
constexpr int STORY_ID_INCREMENTS_1 = 1, STORY_ID_INCREMENTS_2 = 2;
constexpr int BY_TEAM_LEVEL = 101, BY_MISSION_ID = 201;   // what a level-up waits for

// Limits
constexpr int SET_ROOM_ITEM_MAX = 100;   // items on one floor
constexpr int ROOM_CHARA_MAX = 6;
constexpr int RANDOM_ANIME_MAX = 30;
constexpr int MAX_LIKE_RECEIVE_REWARD_NUM = 10;
constexpr int ITEM_DEFAULT_LEVEL = 1;
constexpr int ATLAS_THRESHOLD_ROOM_ITEM_THUMBNAUL = 30;
constexpr int TIME_OF_NEW = 15 * 24 * 60 * 60;   // seconds for which a thing in the shop is new
constexpr int64_t ONE_WEEK_SECOND = 7 * 24 * 60 * 60;

// The floor is a diamond of 16 x 16 cells. Columns 0 to 15 of the walls are the left one, 16 to 31 the right one; their
// rows count from the top.
constexpr int MAP_DATA_LENGTH = 16, MAP_DATA_LENGTH_HALF = 8;
constexpr int MAP_WALL_DATA_LENGTH = 32, MAP_WALL_DATA_HEIGHT = 4;
constexpr int MAP_FLOOR_MASS_MAX = MAP_DATA_LENGTH * MAP_DATA_LENGTH;
constexpr int MAP_WALL_MASS_MAX = MAP_WALL_DATA_LENGTH * MAP_WALL_DATA_HEIGHT;
constexpr int ITEM_MAX = MAP_FLOOR_MASS_MAX + MAP_WALL_MASS_MAX;   // more can't stand anywhere
constexpr RoomPos FLOOR_CENTER_POS{8, 8}, WALL_CENTER_POS{16, 0};
constexpr RoomPos TUTORIAL_VUDIRE_POS{10, 0};

// Where it is drawn: the top corner of cell (0, 0), and sizes in the room's units
constexpr float MAP_RATIO_WH = 0.5f;
constexpr int MAP_MASS_LENGTH = 32, MAP_MASS_LENGTH_HALF = 16;
constexpr int MAP_BASE_POSX = 0, MAP_BASE_POSY = 224;
constexpr int FLOOR_TEX_WIDTH = 1024, FLOOR_TEX_WIDTH_HALF = 512;
constexpr int FLOOR_TEX_HEIGHT = 512, FLOOR_TEX_HEIGHT_HALF = 256;
constexpr int WALL_TEX_WIDTH = 512, WALL_TEX_HEIGHT = 144;
constexpr int MASS_WIDTH = 32, MASS_WIDTH_HALP = 16, MASS_WIDTH_QUARTER = 8;
constexpr int MASS_HEIGHT = 16, MASS_HEIGHT_HALP = 8, MASS_HEIGHT_QUARTER = 4;
constexpr int MASS_WALL_HEIGHT = 36;

// Movements, in seconds
constexpr float ANIMETIME_ITEM_SCAL = 0.2f;
constexpr float ANIMETIME_CHARA_MOVE = 0.9f, ANIMETIME_CHARA_MOVE_RUN = 0.35f;
inline const AnimationCurve ANIMECURVE_ITEM_SCAL{{0, 1}, {0.1f, 1.1f}, {0.2f, 1}};
inline const AnimationCurve ANIMECURVE_CHARA_MOVE{{0, 0}, {ANIMETIME_CHARA_MOVE, 1}};
inline const AnimationCurve ANIMECURVE_CHARA_MOVE_RUN{{0, 0}, {ANIMETIME_CHARA_MOVE_RUN, 1}};
inline const AnimationCurve ANIMECURVE_VIEW_SCALE_MOVE{{0, 0}, {1, 1}};

// Hours of the day; each time ends where the next one starts
constexpr int START_DAYTIME = 5, START_EVENING = 16, START_NIGHT = 19;
constexpr int START_CHARA_VOICE_MORNING = 7, END_CHARA_VOICE_MORNING = 10;
constexpr int START_CHARA_VOICE_NOON = 12, END_CHARA_VOICE_NOON = 14;
constexpr int START_CHARA_VOICE_NIGHT = 22, END_CHARA_VOICE_NIGHT = 24;

// Names inside figures
constexpr const char* EFFECT_LEVELUP_ANIME_NAME = "lvup_ef";
constexpr const char* EFFECT_LEVELUP_APEND_ANIME_NAME = "lvup_ef2";
constexpr const char* EFFECT_FLOOR_SETUP_ANIME_NAME = "01";
constexpr const char* EFFECT_WALL_SETUP_ANIME_NAME = "02";
constexpr const char* ITEMANIME_EFFECT_EVENT_NAME = "effect_";   // events that begin so start an effect
constexpr const char* EFFECT_NODE_NAME = "effect";
constexpr const char* ITEM_WAIT_ANIME_NAME_BASIC = "idle";
constexpr const char* ITEM_MOVE_LVUP_ANIME_NAME = "level_up";
constexpr const char* ITEM_TOUCH_ANIME_NAME = "random_{0:D2}";
constexpr const char* BALLOON_ICON_ANIME_IN = "in";
constexpr const char* BALLOON_ICON_ANIME_LOOP = "loop";
constexpr float ITEM_SKELETON_SKELETON_DATA_ASSET_SCALE = 1;

// Places and sizes
constexpr Vector3 SCAL_FORWARD_X{1, 1, 1}, SCAL_REVERSE_X{-1, 1, 1};
constexpr float ICON_POS_Y = 125;   // how high balloons float at most
constexpr Color ITEM_GRID_COLOR{0.29f, 0.77f, 1, 1};
constexpr Vector3 TOUCH_CHARAMOVE_SCAL{1.2f, 1.2f, 0};
constexpr float ROOM_SCREEN_CAPTURE_ROOT_SCALE = 0.925f, ROOM_SCREEN_CAPTURE_ROOT_POS_Y = -62;
constexpr Rect ITEM_THUMBNAIL_SIZE{-100, -45, 200, 120};
constexpr Vector3 BALLOON_ICON_COLLISION_SIZE{100, 100, 1}, BALLOON_ICON_COLLISION_CENTER{0, 50, 0};
constexpr int ROOM_MYSET_ICON_WIDTH = 180, ROOM_MYSET_ICON_HEIGHT = 102;

// The two pictures of an item: one behind whoever uses it, one before him
NAMED_ENUM(eDrawParts, Base, Front, All, Max)
NAMED_ENUM(DirType, Right, Left, Max)
enum class eEffectID { LevelUp = 1, SetUp, GiveHeart };
enum class eGivePresentType { Normal = 1, Goot, Great };
enum class eTimeZone { DayTime, Evening, Night, Max };

}

enum class eRoomFloor { NONE = -1, FIRST = 1, SECOND, THIRD, START_FLOOR = FIRST, MAX_FLOOR = THIRD };
enum class eRoomColor { NONE, GREEN, RED, BLUE };
enum class eRoomUpdateFlag { Floor, Wall, Theme, Max };   // which part of a floor has changed

// Steps between what stands at one place
enum class eRoomDrawDepth { ItemBase = 0, Chara = 2, ItemFront = 3, Effect = 4, Balloon = 5, Diff = 10 };

NAMED_ENUM(eRoomCharacterAI, WAIT, WALK, ANIMATION, ITEM, MAX)
NAMED_ENUM(eRoomAnimeTiming, NONE, IN, MID, OUT, MAX)
enum class eRoomAnimeDir { NONE = -1, N, B, L, R };
NAMED_ENUM(eRoomItemAnimeType, Normal = 100, Arch = 200, Multiple = 300)
NAMED_ENUM(eRoomEvent, NONE = -1, TALK, CHAT, SYNC_ITEM_ANIME, MAX)
enum class eRoomItemFunc { Normal, CareTakerDesk, ProductItem, Producer, LevelUp };

// Items that stand for others: what a room begins with, and walls and floors that one sees through
enum class eRoomItemDefaultThemeId { Bg = 3, Wall = 4, Floor = 24 };
enum class eRoomItemTransparentId { TransparentWall = 5, TransparentFloor = 6 };

enum class eRoomItemButtonLabelPos { TOP, BOTTOM };
enum class eRoomUIType { NORMAL, HIDE, FULLDISP };
enum class eRoomDialogType { INVALID = -1, Warehouse, Shop, Gift, MAX };
enum class eRoomMysetError { SetMax, AlreadySetDisableReceipt, NotFoundFromWarehouse, Max };

// The buttons of a chosen item, and the sets in which they come
NAMED_ENUM(eRoomItemButton, INFO, LVUP, RECEIPT, MOVE, REVERSE, LVUPCANCEL, SET, CANCEL, RECEIPTBUY, SETBUY,
           LVUPSHORTEN, LVUPMAX, SETINVALID, RECEIPTINVALID, JUKEBOX, MAX)
NAMED_ENUM(eRoomItemButtonGroup,
    MOVE_INFO, MOVE_INFO_JUKEBOX, MOVE_INFO_RECEIPT, MOVE_INFO_RECEIPT_JUKEBOX, MOVE_INFO_RECEIPTINVALID,
    MOVE_INFO_RECEIPTINVALID_JUKEBOX, MOVE_INFO_LVUP_RECEIPT, MOVE_INFO_LVUP_RECEIPTINVALID, MOVE_INFO_LVUP,
    MOVE_INFO_LVUPCANCEL_LVUPSHORTEN, MOVE_INFO_LVMAX_RECEIPT, MOVE_INFO_LVMAX, MOVE_INFO_LVMAX_RECEIPTINVALID,
    CANCEL_REVERSE_SET, CANCEL_RECEIPTBUY_REVERSE_SETBUY, CANCEL_RECEIPTINVALID_REVERSE_SETBUY,
    CANCEL_RECEIPTBUY_REVERSE_SETINVALID, CANCEL_RECEIPTBUY_SETBUY, CANCEL_RECEIPTINVALID_SETBUY,
    CANCEL_RECEIPTBUY_SETBUYINVALID, CANCEL_SET, INFO, GIFTCANCEL, MYSET_CANCEL_SET)

// What characters do in chats. The numbers stand in the tables; they don't follow the names.
NAMED_ENUM(eRoomChatAnimeId,
    NONE, NOD, HANDCRAP, SHOCK, POSE01, POSE02, POSE03, POSE04, SMILE01, SMILE02, JUMP, NOTICE, NOREACTION, HIGHTOUCH,
    SHAKEHAND01, SWING01, POSE05, POSE06, POSE07, POSE08, POSE09, POSE10, POSE11, POSE12, POSE13, POSE14, POSE15,
    POSE16, POSE17, POSE18, POSE19, POSE20, POSE21, POSE22, POSE23, POSE24, POSE25, POSE26, POSE27, POSE28, POSE29,
    POSE30, PRANK01, PRANK02, PRANK03, PRANK04, PRANK05, PRANK06, PRANK07, PRANK08, PRANK09, PRANK10, PRANK11, PRANK12,
    PRANK13, PRANK14, PRANK15, PRANK16, PRANK17, PRANK18, PRANK19, PRANK20, PRANK21, PRANK22, PRANK23, PRANK24, PRANK25,
    PRANK26, PRANK27, PRANK28, PRANK29, PRANK30, SMILE03, SMILE04, SMILE05)
