/*
 * Turns the game's keys for music, jingles, effects and voices into the names of a cue sheet and a
 * cue. The constant tables and the names of the enum members are worked up once, at the first
 * request, into the vectors of AllSounds, and the lookups then read from there by index. Music,
 * jingles and effects are found by the position of their row, voices by a key written into each
 * row. An effect that a feature asks for goes through a second list, which points into the effects
 * or into those of single events. A missing row is answered with null, except for voices, where it
 * throws.
 */
#include "sound/SoundTables.h"

#include <algorithm>

#include "engine/base/Text.h"

// The position of a row is its key's value, since the constructor copies just the two names and
// RowOf counts. Rows must therefore follow the order of eBGM without a gap; one put in the wrong
// place would shift the music of those behind it. Several keys may name the same cue, as HOME,
// STORY and QUEST do.
static constexpr struct {
    eBGM key;
    const char *cueSheet, *cue;
} BGM_PARAM_DICT[] = {
    {eBGM::TITLE,                     "preinstall",       "bgm_title_main_1"},
    {eBGM::HOME,                      "preinstall",       "bgm_M36_02_division"},
    {eBGM::UNIT,                      "bgm_M53",          "bgm_M53"},
    {eBGM::STORY,                     "preinstall",       "bgm_M36_02_division"},
    {eBGM::QUEST,                     "preinstall",       "bgm_M36_02_division"},
    {eBGM::QUEST_MAIN,                "bgm_M61",          "bgm_M61"},
    {eBGM::QUEST_BATTLE,              "bgm_M06",          "bgm_M06"},
    {eBGM::QUEST_BATTLE_BOSS,         "bgm_M07",          "bgm_M07"},
    {eBGM::QUEST_RESULT_WIN,          "bgm_win_01_loop",  "bgm_win_01_loop"},
    {eBGM::COOP_LOBBY,                "bgm_M111",         "bgm_M111"},
    {eBGM::DUNGEON,                   "bgm_M20",          "bgm_M20_00_Menu"},
    {eBGM::DUNGEON_BATTLE,            "bgm_M38",          "bgm_M38"},
    {eBGM::ARENA,                     "bgm_M06",          "bgm_M06"},
    {eBGM::ARENA_BATTLE,              "bgm_M07",          "bgm_M07"},
    {eBGM::GRAND_ARENA_BATTLE_1,      "bgm_M17",          "bgm_M17"},
    {eBGM::GRAND_ARENA_BATTLE_2,      "bgm_M17",          "bgm_M17_02"},
    {eBGM::GRAND_ARENA_BATTLE_3,      "bgm_M17",          "bgm_M17_03"},
    {eBGM::CLAN_BATTLE,               "bgm_M17",          "bgm_M17"},
    {eBGM::RIZUZUZ_GACHA,             "bgm_M61",          "bgm_M61_04"},
    {eBGM::TOWER,                     "bgm_M125",         "bgm_M125"},
    {eBGM::GACHA,                     "bgm_M45",          "bgm_M45"},
    {eBGM::GACHA_PLAY,                "bgm_M44",          "bgm_M44_Gacha_a_01"},
    {eBGM::GACHA_POSTER_PLAY,         "bgm_M44",          "bgm_M44_Gacha_a_02"},
    {eBGM::GACHA_MOVE_PLAY,           "bgm_M44",          "bgm_M44_Gacha_a_03"},
    {eBGM::ROOM_DAYTIME,              "bgm_M35",          "bgm_M35"},
    {eBGM::ROOM_EVENING,              "bgm_M35",          "bgm_M35"},
    {eBGM::ROOM_NIGHT,                "bgm_M35",          "bgm_M35"},
    {eBGM::SHOP,                      "bgm_M04",          "bgm_M04_02NoIntro01"},
    {eBGM::ALBUM,                     "bgm_M24",          "bgm_M24"},
    {eBGM::NEW_CHARACTER_INTRODUCTION,"bgm_M36",          "bgm_M36"},
    {eBGM::CARTOON,                   "bgm_M33",          "bgm_M33"},
    {eBGM::JUKEBOX_TOP,               "bgm_M61",          "bgm_M61_04"},
    {eBGM::JUKEBOX_CHANGE_LIST,       "bgm_M05",          "bgm_M05"},
    {eBGM::VOTE_TOP,                  "bgm_M65",          "bgm_M65"},
    {eBGM::VOTE_RESULT,               "bgm_M36",          "bgm_M36"},
    {eBGM::EVENT_ROBO_LLAMA_TOP,      "bgm_M219",         "bgm_M219"},
};

// The order is free here, because the constructor puts each row at the index of its key. A type
// that has no row throws when it is asked for.
static constexpr struct {
    eVoiceType key;
    // {0} is the id, and the digits after D are the width that a number is filled up to with
    // zeros. ATTACK with 100101 and 2 gives vo_btl_100101_attack_002. The special types take a
    // group, a unit and an index: 12, 100101 and 3 give vo_btg_12_000100101_battlestart_003. An
    // empty cue format, as for TITLE_CUSTOMIZE, means that the row settles the sheet alone.
    const char *cueSheetFormat, *cueFormat;
} VOICE_CUEDATA[] = {
    {eVoiceType::TITLE_PREIN,           "preinstall",                 "vo_title_1058_001"},
    {eVoiceType::TITLE_CUSTOMIZE,       "vo_title_customize_{0:D4}",  ""},
    {eVoiceType::MYPAGE,                "vo_cmn_{0}",                 "vo_cmn_{0}_mypage_{1:D03}"},
    {eVoiceType::GACHA,                 "vo_cmn_{0}",                 "vo_cmn_{0}_gacha_{1:D03}"},
    {eVoiceType::LOVE,                  "vo_cmn_{0}",                 "vo_cmn_{0}_love_{1:D03}_{2:D02}"},
    {eVoiceType::DETAIL,                "vo_cmn_{0}",                 "vo_cmn_{0}_profile_{1:D03}"},
    {eVoiceType::RARITY,                "vo_cmn_{0}",                 "vo_cmn_{0}_rarity_{1:D03}"},
    {eVoiceType::ATTACK,                "vo_btl_{0}",                 "vo_btl_{0}_attack_{1:D03}"},
    {eVoiceType::DAMAGE,                "vo_btl_{0}",                 "vo_btl_{0}_damage_{1:D03}"},
    {eVoiceType::RETIRE,                "vo_btl_{0}",                 "vo_btl_{0}_retire_{1:D03}"},
    {eVoiceType::UNION_BURST,           "vo_btl_{0}",                 "vo_btl_{0}_ub_{1:D03}"},
    {eVoiceType::SKILL,                 "vo_btl_{0}",                 "vo_btl_{0}_skill_{1:D03}"},
    {eVoiceType::SP_SKILL,              "vo_btl_{0}",                 "vo_btl_{0}_skillsp_{1:D03}"},
    {eVoiceType::WAVE_START,            "vo_btl_{0}",                 "vo_btl_{0}_wavestart"},
    {eVoiceType::NEXT_WAVE,             "vo_btl_{0}",                 "vo_btl_{0}_nextwave"},
    {eVoiceType::LAST_WAVE,             "vo_btl_{0}",                 "vo_btl_{0}_lastwave"},
    {eVoiceType::WIN,                   "vo_btl_{0}",                 "vo_btl_{0}_win_{1:D03}"},
    {eVoiceType::LOSE,                  "vo_btl_{0}",                 "vo_btl_{0}_lose_{1:D03}"},
    {eVoiceType::APPLAUD,               "vo_btl_{0}",                 "vo_btl_{0}_applaud"},
    {eVoiceType::THANKS,                "vo_btl_{0}",                 "vo_btl_{0}_thanks"},
    {eVoiceType::BATTLE_START,          "vo_cmn_{0}",                 "vo_cmn_{0}_battlestart_001"},
    {eVoiceType::BATTLE_RESULT_WIN,     "vo_cmn_{0}",                 "vo_cmn_{0}_battleresult_001"},
    {eVoiceType::SPECIAL_BATTLE_START,  "vo_btg_{0}",                 "vo_btg_{0}_{1:D09}_battlestart_{2:D03}"},
    {eVoiceType::SPECIAL_CUT_IN,        "vo_btg_{0}",                 "vo_btg_{0}_{1:D09}_cutin_{2:D03}"},
    {eVoiceType::SPECIAL_WAVE_START,    "vo_btg_{0}",                 "vo_btg_{0}_{1:D09}_wavestart_{2:D03}"},
    {eVoiceType::SPECIAL_NEXT_WAVE,     "vo_btg_{0}",                 "vo_btg_{0}_{1:D09}_nextwave_{2:D03}"},
    {eVoiceType::SPECIAL_LAST_WAVE,     "vo_btg_{0}",                 "vo_btg_{0}_{1:D09}_lastwave_{2:D03}"},
    {eVoiceType::SPECIAL_CLEAR_WIN,     "vo_btg_{0}",                 "vo_btg_{0}_{1:D09}_clearwin_{2:D03}"},
    {eVoiceType::SPECIAL_WIN,           "vo_btg_{0}",                 "vo_btg_{0}_{1:D09}_win_{2:D03}"},
    {eVoiceType::SPECIAL_CLOSE_GAME,    "vo_btg_{0}",                 "vo_btg_{0}_{1:D09}_closegame_{2:D03}"},
    {eVoiceType::SPECIAL_LOSE,          "vo_btg_{0}",                 "vo_btg_{0}_{1:D09}_lose_{2:D03}"},
    {eVoiceType::SPECIAL_APPLAUD,       "vo_btg_{0}",                 "vo_btg_{0}_{1:D09}_applaud_success_{2:D03}"},
    {eVoiceType::SPECIAL_THANKS,        "vo_btg_{0}",                 "vo_btg_{0}_{1:D09}_thanks_success_{2:D03}"},
    {eVoiceType::NAVI,                  "vo_navi_{0}",                "vo_navi_{0}_{1}_{2:D3}"},
    {eVoiceType::LOGIN_BONUS,           "vo_navi_{0}",                "vo_navi_{0}_login_{1:D3}"},
    {eVoiceType::CUT_IN,                "vo_btl_{0}",                 "vo_btl_{0}_cutin_{1:D03}"},
    {eVoiceType::OTHER,                 "vo_btl_{0}",                 "vo_btl_{0}_other_{1:D03}"},
    {eVoiceType::EVENT_NAVI,            "vo_enavi_{0:D6}",            "vo_enavi_{0:D6}_{1}_{2:D3}"},
    {eVoiceType::ROOM_AUTO,             "vo_room_{0}",                "vo_room_{0}_auto_{1:D3}"},
    {eVoiceType::ROOM_TAP,              "vo_room_{0}",                "vo_room_{0}_tap_{1:D3}"},
    {eVoiceType::ROOM_TIME,             "vo_room_{0}",                "vo_room_{0}_time_{1:D3}"},
    {eVoiceType::ROOM_ITEM,             "vo_room_{0}",                "vo_room_{0}_item_{1:D3}"},
    {eVoiceType::SPECIAL_LOGIN,         "vo_speciallogin_{0}",        "vo_speciallogin_{0}"},
    {eVoiceType::BIRTH_DAY,             "vo_cmn_{0}",                 "vo_cmn_{0}_mypage_{1:D03}"},
    {eVoiceType::VOTE_RESULT,           "vo_vote_{0}",                "vo_vote_{0}_result_001"},
};

// Sound effects stand in the order of their cue sheets; each sheet begins with the member named here. A cue bears the
// name of its member, see CueNameOf.
static constexpr struct {
    // Rows must ascend in the order of eSEPartial, as the constructor walks both side by side. A
    // sheet reaches up to the member before the next row's first; the last one reaches up to
    // SKILL.
    eSEPartial first;
    const char* cueSheet;
} SE_CUE_SHEETS[] = {
    {eSEPartial::SYS_BUTTON_LARGE, SoundTables::PREINSTALL_CUESHEET},
    {eSEPartial::FX_SKILL_HEAL_DRAIN, SoundTables::SE_BATTLE_CUESHEET},
    {eSEPartial::SYS_MEMORYPIECE_RARITY_01, SoundTables::SE_COMMON_CUESHEET},
    {eSEPartial::GACHA_RAINBOW_OPEN_01, "se_gacha"},
    {eSEPartial::ROOM_OBJECT_LEVEL_UP, SoundTables::SE_ROOM_CUESHEET},
    {eSEPartial::TOWER_EXCLEAR, "se_tower"},
};

// The features' name of an effect is that of its cue, except here. What has no cue of its name is silent.
static constexpr struct {
    // A row here wins over a cue of the same name. NONE as its cue makes the effect silent on
    // purpose.
    eSE se;
    eSEPartial cue;
} OTHER_SE_NAMES[] = {
    {eSE::BTL_NEXT_WAVE, eSEPartial::BTL_NEXTWAVE},
    {eSE::BTL_CLAN_GAUGE_UP, eSEPartial::BTL_CLAN_GAGE_UP},
    {eSE::BTL_TOWER_TIMECOUNT, eSEPartial::BTL_TOWER_TIMEUP_COUNT},
    {eSE::SYS_JOIN, eSEPartial::SYS_JOIN_01},
    {eSE::SYS_LEAVE, eSEPartial::SYS_LEAVE_01},
    {eSE::SYS_ADV_TITLE_START, eSEPartial::SYS_TITLE_01},
    {eSE::SYS_AUTO_UNIT_LV_UP, eSEPartial::SYS_AUTO_UNIT_LEVEL_UP},
    {eSE::SYS_AUTO_SKILL_LV_UP, eSEPartial::SYS_AUTO_SKILL_LEVEL_UP},
    {eSE::SYS_DEAR_HEART_01, eSEPartial::NONE},
    {eSE::TOWER_REACH_NORMAL, eSEPartial::TOWER_REACH_01},
    {eSE::TOWER_REACH_BOSS, eSEPartial::TOWER_REACH_02},
    {eSE::TOWER_FLOOR_CHANGE_HORIZON, eSEPartial::TOWER_EXWINDOW},
    {eSE::TOWER_FLOOR_CHANGE_VERTICAL, eSEPartial::TOWER_FLOOR_01},
    {eSE::TOWER_FLOOR_CHANGE, eSEPartial::TOWER_FLOOR_02},
    {eSE::TOWER_CLEAR_EX, eSEPartial::TOWER_EXCLEAR},
    {eSE::TOWER_REACH_TOP, eSEPartial::TOWER_REACHTOP},
};

// Members of the listed families get a prefix and the others don't: SYS_BUTTON_LARGE becomes
// se_sys_button_large, but FX_SKILL_HEAL_DRAIN becomes fx_skill_heal_drain. A new family whose
// cues begin with se_ has to be added to the list, or its names won't match the sheet.
static std::string CueNameOf(eSEPartial se)
{
    std::string name = NameOf(se);
    for (const char* family : {"SYS_", "BTL_", "GACHA_", "GAHCA_", "ROOM_", "TOWER_"})   // one is misspelt in its sheet
        if (name.starts_with(family))
            return "se_" + LowerCase(name);
    return LowerCase(name);
}

// Everything by key, made once.
namespace {
// The pointers in features lead into effects and eventEffects. Once AddFeatures has run, neither
// vector may grow, and a copy of the struct would still point into the original.
struct AllSounds {
    std::vector<SoundParam> bgm, jingles, effects;
    // The race's effects in the order of eSE, then the one of the other event. AddFeatures relies
    // on that one being the last.
    std::vector<SoundParam> eventEffects;          // known to features only
    // Null stands for a silent effect, so that each later one still stands at the index of its
    // key.
    std::vector<const SoundParam*> features;       // by eSE
    std::vector<VoiceCueParam> voices;
    // The way back from a cue's name to its key. It is filled from effects alone, so the cues of
    // eventEffects aren't found by name.
    Dictionary<std::string, eSEPartial> effectsByCue;

    AllSounds();
    void AddFeatures();
};
}

// The effects have to be complete before AddFeatures takes their addresses, because a later
// push_back could move them.
AllSounds::AllSounds()
{
    for (const auto& row : BGM_PARAM_DICT)
        bgm.push_back({row.cueSheet, row.cue});
    for (int i = 0; i < static_cast<int>(eJINGLE::NONE); i++) {
        // Sheet and cue share one name made from the member's: JINGLE_WIN_01 gives
        // bgm_jingle_win_01.
        std::string name = "bgm_" + LowerCase(NameOf(static_cast<eJINGLE>(i)));
        jingles.push_back({name, name});
    }
    const auto* sheet = std::begin(SE_CUE_SHEETS);
    // Members from SKILL on get no row. As the count begins at 0, a row's index equals its key's
    // value.
    for (int i = 0; i < static_cast<int>(eSEPartial::SKILL); i++) {
        auto key = static_cast<eSEPartial>(i);
        // The first condition keeps sheet[1] from being read behind the last row. The step comes
        // before the push, so FX_SKILL_HEAL_DRAIN itself already belongs to the battle sheet.
        // There is one step at most for each key, which is why a row out of order would hold up
        // those after it.
        if (sheet + 1 != std::end(SE_CUE_SHEETS) && key == sheet[1].first)
            sheet++;
        effects.push_back({sheet->cueSheet, CueNameOf(key)});
        effectsByCue.Add(effects.back().CueName, key);
    }
    AddFeatures();
    // Makes room up to VOTE_RESULT, which has to stay the highest type with a row, or the loop
    // below would write past the end. Types without a row keep empty formats, by which
    // GetVoiceCueParam knows them.
    voices.resize(static_cast<size_t>(eVoiceType::VOTE_RESULT) + 1);
    for (const auto& row : VOICE_CUEDATA)
        voices[static_cast<size_t>(row.key)] = {row.cueSheetFormat, row.cueFormat};
}

// Runs in three steps that depend on their order: the event effects are completed, then every eSE
// gets an entry, then the entries of the events are overwritten.
void AllSounds::AddFeatures()
{
    // The race and one event bring sheets of their own.
    for (int i = static_cast<int>(eSE::RACE_LOGO); i <= static_cast<int>(eSE::RACE_GOAL_POSE); i++)
        eventEffects.push_back({"se_10006800", "se_10006800_" + LowerCase(NameOf(static_cast<eSE>(i)))});
    eventEffects.push_back({"se_10008000", "se_robolima_ui_01"});

    // NONE is included, so that it has an entry of its own like the other keys.
    for (int i = 0; i <= static_cast<int>(eSE::NONE); i++) {
        auto se = static_cast<eSE>(i);
        // Both enums are matched by the spelling of their members, so renaming one in a single
        // enum silences the effect unless OTHER_SE_NAMES links the two.
        auto cue = ParseEnum(NameOf(se), eSEPartial::NONE);
        for (const auto& row : OTHER_SE_NAMES)
            if (row.se == se)
                cue = row.cue;
        // Effects has rows below SKILL only, so the comparison also guards the index.
        features.push_back(cue < eSEPartial::SKILL ? &effects[static_cast<size_t>(cue)] : nullptr);
    }
    // Must follow the loop above, which creates the entries. The race's rows begin at 0 in
    // eventEffects, hence the subtraction: RACE_LOGO takes row 0 and the member after it row 1.
    for (int i = static_cast<int>(eSE::RACE_LOGO); i <= static_cast<int>(eSE::RACE_GOAL_POSE); i++)
        features[i] = &eventEffects[i - static_cast<int>(eSE::RACE_LOGO)];
    features[static_cast<size_t>(eSE::SEKAI_FADE_IN)] = &eventEffects.back();
}

// Built at the first call, so code that runs while other static objects are being set up can use
// it too. It is constant afterwards, and the pointers that the lookups hand out stay valid while
// the program runs.
static const AllSounds& Sounds()
{
    static const AllSounds sounds;
    return sounds;
}

template <class Key>
static const SoundParam* RowOf(const std::vector<SoundParam>& rows, Key key)
{
    // A negative key turns into a huge index here, so the one comparison below refuses it as well.
    auto index = static_cast<size_t>(key);
    return index < rows.size() ? &rows[index] : nullptr;
}

const SoundParam* SoundTables::GetBgmParam(eBGM bgm) { return RowOf(Sounds().bgm, bgm); }
// The key NONE equals the number of jingles and so falls just outside, which gives null.
const SoundParam* SoundTables::searchSoundParam(eJINGLE jingle) { return RowOf(Sounds().jingles, jingle); }
const SoundParam* SoundTables::searchSoundParam(eSEPartial se) { return RowOf(Sounds().effects, se); }

// Null can mean a key out of range or an effect that is silent; the caller can't tell the two
// apart.
const SoundParam* SoundTables::getSoundParam(eSE se)
{
    auto index = static_cast<size_t>(se);
    return index < Sounds().features.size() ? Sounds().features[index] : nullptr;
}

// Without a row the name is empty, so callers have to check for that before they load a sheet.
std::string SoundTables::searchCueSheetName(eJINGLE jingle)
{
    const SoundParam* row = searchSoundParam(jingle);
    return row ? row->CueSheetName : "";
}

std::string SoundTables::searchCueSheetName(eSEPartial se)
{
    const SoundParam* row = searchSoundParam(se);
    return row ? row->CueSheetName : "";
}

// The name must match in full and in lower case, as CueNameOf writes it.
eSEPartial SoundTables::searchSeEnumBySeCueName(const std::string& cueName)
{
    return Sounds().effectsByCue.Get(cueName, eSEPartial::NONE);
}

// An unknown name needs no check of its own: it becomes NONE, for which there is no row, and so
// null.
const SoundParam* SoundTables::searchSoundParamBySeCueName(const std::string& cueName)
{
    return searchSoundParam(searchSeEnumBySeCueName(cueName));
}

// Answers a reference and so has no null to give; a type without a row throws instead. Only the
// sheet's format is tested, which lets TITLE_CUSTOMIZE pass with its empty cue format.
const VoiceCueParam& SoundTables::GetVoiceCueParam(eVoiceType type)
{
    auto index = static_cast<size_t>(type);
    if (index >= Sounds().voices.size() || Sounds().voices[index].CueSheetNameFormat.empty())
        throw ReferenceError("there is no voice table row for " + NameOf(type));
    return Sounds().voices[index];
}
