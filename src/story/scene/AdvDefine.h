// Sizes, times and names of the story's screen, for itself, for the players and for the commands of the scripts.
#pragma once

#include "engine/base/Fields.h"

#include <array>

namespace AdvDefine {

NAMED_ENUM(eStoryBackgroundType, NORMAL, HORIZONTAL, VERTICAL, MAX)
NAMED_ENUM(eStoryStillType, NORMAL, VERTICAL)
NAMED_ENUM(eTextFrameState, FADE_OUT, FADE_WAIT, FADE_IN)
NAMED_ENUM(eWindowType, INVALID, NORMAL, FEELING, EMPHASIS, MAX)

// Where characters stand, in the order of the five slots: middle, left, half left, right, half right.
constexpr int POSITION_COUNT = 5;
// These values are indices into the tables of five, here and in AdvUtility, so a new order must be
// carried into each of them.
enum { CHARA_ID_C, CHARA_ID_L, CHARA_ID_LC, CHARA_ID_R, CHARA_ID_RC };
constexpr std::array<const char*, POSITION_COUNT> CHARACTER_POS_ARRAY{"C", "L", "LC", "R", "RC"};
constexpr std::string_view DEFAULT_CHARACTER_HEADER = "Chara";   // an empty slot is called CharaLC
// The whole name must match, capitals included: "LC" gives 2, while "lc" and an empty name give
// -1.
constexpr int PositionNameToIndex(std::string_view position)   // -1: there is no such position
{
    for (int i = 0; i < POSITION_COUNT; i++)
        if (position == CHARACTER_POS_ARRAY[i])
            return i;
    return -1;
}
constexpr int CharaNameToIndex(std::string_view slotName)
{
    // "CharaLC" loses its first five letters and "LC" gives 2. "LC" without the header gives -1,
    // and so does "Chara" alone, since nothing is left to look up.
    return slotName.starts_with(DEFAULT_CHARACTER_HEADER) ? PositionNameToIndex(slotName.substr(DEFAULT_CHARACTER_HEADER.size())) : -1;
}

// Control
constexpr char COMMAND_PARAM_SEPARATE_SYMBOL = ':';
constexpr int TAP_WAIT_FRAME = 10;
constexpr int AUTO_PLAY_FEED_PAGE_WAIT = 10;
// The scale also multiplies the typewriter's speed: in fast forward it writes 16 * 27 = 432
// characters a second.
constexpr int DEFAULT_COMMAND_TIME_SCALE = 1, FAST_FORWARD_COMMAND_TIME_SCALE = 16;
// The count is compared before it is raised and must be greater than this, so the 47th report of a
// press in a row is the first that starts fast forward.
constexpr int CHANGE_FAST_FORWARD_MODE_WAIT_FRAME = 45;
// At this speed a text of 54 characters takes two seconds.
constexpr int TYPEWRITE_SPEED = 27;   // characters a second
constexpr int TOKEN_COMMAND_DEFAULT_INDEX = 1;
constexpr int INVALID_TALK_UNIT_ID = -1;
constexpr int DEFAULT_FONT_SIZE = 23;

// Fades
constexpr float FADE_COMMAND_BASE_FRAME_RATE = 60, FADE_COMMAND_DEFAULT_FADE_TIME = 0.3f;
constexpr float COLOR_RATE = 255;

// What lies in front
constexpr int MASK_DEFAULT_SORT_ORDER = 1200, MASK_DEFAULT_SORT_ORDER_DIALOG_STORY = 9700;
// Lies between the two orders of the mask: above 1200, below 9700.
constexpr int TRANSITION_EFFECT_SORT_ORDER = 1250;
// In the order of the slots, so the numbers look mixed: the middle gets 18, half right 16, half
// left 14, right 12 and left 10. The nearer to the middle, the greater the depth.
constexpr std::array<int, POSITION_COUNT> TUTORIAL_ADV_CHARACTER_ADD_DEPTH{18, 10, 14, 12, 16};

// Characters
constexpr float CHARACTER_FADE_TIME = 0.3f;
constexpr float CHARACTER_CLIPPANEL_HEIGHT = 960, TUTORIAL_CHARACTER_CLIPPANEL_HEIGHT = 1440;
constexpr float STORY_CHARACTER_CLIPPING_DEFAULT_OFFSET = 0, STORY_CHARACTER_CLIPPING_DEFAULT_SIZE = 460,
                STORY_CHARACTER_CLIPPING_DEFAULT_SOFTNESS = 50;
// The first is the shortest wait. The other two are the limits between which
// RandomStartEyeAnimationWaitTime draws the longest one.
constexpr float CHARACTER_FADEIN_START_EYE_ANIMATION_START_MIN_TIME = 0.3f,
                CHARACTER_FADEIN_START_EYE_ANIMATION_WAITMAX_LOW = 2.5f,
                CHARACTER_FADEIN_START_EYE_ANIMATION_WAITMAX_HIGH = 5;
constexpr float EVENT_ADV_CHARACTER_MOVE_END_POS_X = -285;

// The large figure beside the text
constexpr float UNIT_BUSTUP_SCALE_XY = 0.5f;
constexpr float BUSTUP_FADE_IN_TIME = 0.3f, BUSTUP_FADE_OUT_TIME = 0.3f;
constexpr const char* SEARCH_BASTUP_SLOT_NAME = "bustUp";
constexpr const char* CALC_BASTUP_OFFSET_TARGET = "left";
constexpr float BUSTUP_PANEL_CENTER_X = -452, BUSTUP_PANEL_CENTER_Y = 500, BUSTUP_PANEL_BASE_SIZE_WIDTH = 1000,
                BUSTUP_PANEL_BASE_SIZE_HEIGHT = 1500;

// The text window
constexpr float WINDOW_PANEL_FADE_OUT_TIME = 0.1f;
constexpr Vector3 DIALOG_ADV_NORMAL_WINDOW_POS{0, -98, 0}, DIALOG_ADV_FEELING_WINDOW_POS{0, -118, 0},
    DIALOG_ADV_EMPHASIS_WINDOW_POS{0, -121, 0};
constexpr const char* EVENT_NORMAL_TEXTWINDOW_NO_SPEECHOPTION_SPRITE_NAME = "adv_bg_speech_event_1_0";
// Sorted by slot and not by the number in the name: index 0 is the middle, whose picture ends in
// 3. Each slot has a picture of its own, while the usual windows share theirs between left and
// right.
constexpr std::array<const char*, POSITION_COUNT> EVENT_NORMAL_TEXTWINDOW_SPRITE_NAMES{
    "adv_bg_speech_event_1_3", "adv_bg_speech_event_1_1", "adv_bg_speech_event_1_2", "adv_bg_speech_event_1_4",
    "adv_bg_speech_event_1_5"};

// Backgrounds
constexpr int BACKGROUND_WIDTH = 1414, BACKGROUND_HEIGHT = 1060;
// Each is longer than the normal background in one direction: 1768 - 1414 = 354 in width, 1768 -
// 1060 = 708 in height.
constexpr int HORIZONTAL_BACKGROUND_WIDTH = 1768, VERTICAL_BACKGROUND_HEIGHT = 1768;
constexpr int COLOR_SELECT_BACKGROUND_WIDTH = 2048, COLOR_SELECT_BACKGROUND_HEIGHT = 2048;
constexpr float BACKGROUND_PAN_TWEEN_DURATION = 2;
constexpr float BACKGROUND_DEFAULT_BLUR_SIZE = 1, BACKGROUND_MAX_BLUR_SIZE = 3;
constexpr float STORY_COMMAND_BACKGROUND_SPLIT_PANEL_HEIGHT = 3000, STORY_COMMAND_BACKGROUND_SPLIT_LINE_BASE_ANGLE = 90;
constexpr float SPLIT_SLIDE_TEXTURE_DEFAULT_POSX = -640;
// The number is padded to three digits: 7 gives ADV_background_anime_007.
constexpr const char* STORY_COMMAND_BACKGROUND_ANIMATION_HEADER = "ADV_background_anime_{0:D3}";
constexpr float STORY_COMMAND_BGCAMERA_ZOOM_MIN_RATE = 1, STORY_COMMAND_BGCAMERA_ZOOM_MAX_RATE = 1.5f;

// Stills: pictures that fill the screen, with characters in them
constexpr float STILL_TEXTURE_FADE_OUT_TIME = 0.4f, STILL_TEXTURE_FADE_IN_TIME = 0.4f, STILL_CROSS_FADE_TIME = 1;
constexpr int STILL_TEXTURE_WIDTH = 1280, STILL_NORMAL_TEXTURE_HEIGHT = 720, STILL_VERTICAL_TEXTURE_HEIGHT = 1333;
// Equal to minus half of the normal still's height, 720 / 2, but not derived from it: a change of
// that height must be made here too.
constexpr float STILL_TEXTURE_BASE_POSITION = -360;
constexpr float STILL_PAN_TWEEN_DURATION = 2, STILL_MOVE_TWEEN_DURATION = 2;

// Shakes: how strong they begin, and what each frame takes away
constexpr float SWAY_COMMAND_SHAKE_DECAY = 0.006f, SWAY_COMMAND_SHAKE_INTENSITY = 0.11f;
// Shorter: 0.1 / 0.012 is a little over 8, so it is over in the 9th frame.
constexpr float SHAKE_ONCE_COMMAND_DECAY = 0.012f, SHAKE_ONCE_COMMAND_INTENSITY = 0.1f;
// The strongest start, gone after 0.8 / 0.04 = 20 frames.
constexpr float SLIDE_COMMAND_DECAY = 0.04f, SLIDE_COMMAND_INTENSITY = 0.8f;
// Has no decay beside it, unlike the others, and is far weaker than they are at their start.
constexpr float SHAKE_LOOP_COMMAND_INTENSITY = 0.009f;
// Fades slowest: 0.1 / 0.002 gives 50 frames.
constexpr float SHAKE_SCREEN_COMMAND_CHARACTER_DECAY = 0.002f, SHAKE_SCREEN_COMMAND_CHARACTER_INTENSITY = 0.1f;

// Sounds and movies
constexpr const char* STORY_VOICE_CUE_SHEET_NAME = "vo_adv_{0:D7}";
constexpr const char* VO_EFFECT_COMMAND_AISAC_REVERB = "VoiceReverb";
constexpr const char* SE_EFFECT_COMMAND_AISAC_REVERB = "SeReverb";
constexpr const char* STORY_COMMAND_BGM_STOP_CUE_NAME = "stop";
// Contains an underscore itself, so SetCueSheetAndCueName takes it off before it looks for the one
// that ends the sheet's name.
constexpr const char* STORY_COMMAND_BGM_CUE_SHEET_HEADER = "bgm_";
constexpr float STORY_COMMAND_BGM_DEFAULT_FADE_TIME = 0.5f;
constexpr int DEFAULT_IGNORE_BGM_CHANNEL = -1;
constexpr float TRANSITION_COMMAND_ENV_VOLUE_FADE_TIME = 1;
constexpr float MOVIE_TOUCH_CALLBACK_ACTIVE_WAIT = 1.5f;
// Compared with the id modulo 100: 1234580 leaves 80 and counts as an ending.
constexpr int MAIN_STORY_ENDING_MOVIE_KEY_ID = 80, NEXT_NOTICE_MOVIE_KEY_ID = 81;   // the last two digits of their ids
constexpr Vector2 MOVIE_SCREEN_SIZE{1280, 720};

constexpr float STORY_MENU_OUT_OF_SCREEN_ADD_POS = 2000;

}
