/*
 * Sorts motions into sets by the shape of their names, and names the files of those sets. Each row
 * of DataDic pairs a motion with one of the check functions below; ConverterData::Check calls it
 * with the unit, the name found in a skeleton and the row's motion. The answer is a Place, whose
 * set and number are what GetFileName takes. A name that doesn't fit gives the set NONE.
 */
#include "skeleton/SkeletonConverterDefine.h"

#include "data/UnitUtility.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"

using Set = eSkeletonBinaryAnimationId;
using SkeletonConverterDefine::ConverterData;
using SkeletonConverterDefine::Place;

namespace {

// What stands before the motion: 100101_ for a unit, 02_ for a type of weapon; -1 for none.
struct Prefix {
    int unit, type;

    // With N as the motion, 100101_N gives unit 100101 and type -1, and 02_N gives unit -1 and
    // type 2.
    explicit Prefix(const std::string& name) : unit(Read(name, 6)), type(Read(name, 2)) {}
    explicit operator bool() const { return unit != -1 || type != -1; }

    static int Read(const std::string& name, size_t length)
    {
        // The name must be longer than the number, or there would be no character to compare with
        // the underscore. Text before it that isn't a number gives 0 rather than -1, so it still
        // counts as a prefix.
        return name.size() > length && name[length] == '_' ? ParseInt(name.substr(0, length)).value_or(0) : -1;
    }
};

// An empty part is found in every text.
bool Contains(const std::string& text, const std::string& part) { return text.find(part) != text.npos; }

// Anywhere in the text; # stands for a digit.
bool HasPattern(std::string_view text, std::string_view pattern)
{
    // Adding on the left keeps the unsigned sizes from wrapping around when the pattern is longer
    // than the text; then the loop doesn't run at all.
    for (size_t start = 0; start + pattern.size() <= text.size(); start++) {
        size_t i = 0;
        // isdigit is undefined for negative values, which a plain char can have; hence the cast.
        while (i < pattern.size() && (pattern[i] == '#' ? isdigit(static_cast<unsigned char>(text[start + i])) != 0
                                                        : pattern[i] == text[start + i]))
            i++;
        if (i == pattern.size())
            return true;
    }
    return false;
}

// The number stands at a fixed place, wherever the pattern was found.
Place AtNumber(Set set, const std::string& name, size_t place, size_t length)
{
    // substr throws when the place lies beyond the end, so the length is checked first. In
    // itm_100200_nml_N, place 4 and length 6 give 100200.
    std::optional<int> number = name.size() > place ? ParseInt(name.substr(place, length)) : std::nullopt;
    return number ? Place{set, *number} : Place{Set::NONE, 0};
}

// The answer is the empty Place: NONE and -1. The table pastes _CONVERT_FUNC onto the check of
// each row, so these functions have to keep that ending.
Place DEFAULT_CONVERT_FUNC(int, const std::string&, const std::string&) { return {}; }

// A unit that is no enemy finds 02_N in COMMON_BATTLE, file 2, which it shares with others of that
// weapon type. Its other names, and whatever an enemy has, lie in BATTLE under the unitId that was
// asked for.
Place COMMON_CONVERT_FUNC(int unitId, const std::string& name, const std::string& motion)
{
    Prefix prefix(name);
    if (!Contains(name, motion) || !prefix)
        return {};
    if (!UnitUtility::IsEnemyUnit(unitId) && prefix.type != -1)
        return {Set::COMMON_BATTLE, prefix.type};
    return {Set::BATTLE, unitId};
}

Place COMMON_BATTLE_CONVERT_FUNC(int unitId, const std::string& name, const std::string& motion)
{
    return COMMON_CONVERT_FUNC(unitId, name, motion);
}

// Here the name decides whose file it is: 100101_N asked for unit 100131 gives BATTLE 100101. The
// prefix surely has a unit at this point, since a type would have led to COMMON_BATTLE.
Place BATTLE_CONVERT_FUNC(int unitId, const std::string& name, const std::string& motion)
{
    Place place = COMMON_CONVERT_FUNC(unitId, name, motion);
    if (place.binaryId == Set::BATTLE && !UnitUtility::IsEnemyUnit(unitId))
        place.id = Prefix(name).unit;
    return place;
}

Place LOADING_CONVERT_FUNC(int unitId, const std::string& name, const std::string& motion)
{
    Prefix prefix(name);
    if (!Contains(name, motion) || !prefix || UnitUtility::IsEnemyUnit(unitId))
        return {};
    // One of the two is there, as a name without a prefix was turned away above: 02_N gives 2,
    // 100101_N gives 100101.
    return {Set::LOADING, prefix.type != -1 ? prefix.type : prefix.unit};
}

Place COMMON_ROOM_CONVERT_FUNC(int unitId, const std::string& name, const std::string&)
{
    // Names with a number are tried first, because they can hold a nature too: itm_100200_vudire_N
    // belongs to ROOM_ITEM 100200, not to UNIQUE_ROOM.
    if (HasPattern(name, "sync_######_A") || HasPattern(name, "sync_######_B"))
        return AtNumber(Set::ROOM_SYNC, name, 5, 6);
    if (HasPattern(name, "itm_######_"))
        return AtNumber(Set::ROOM_ITEM, name, 4, 6);
    if (Contains(name, "vudire"))
        return {Set::UNIQUE_ROOM, unitId};
    return {Contains(name, "cmn_") ? Set::COMMON_ROOM : Set::NONE, 0};
}

Place EVENT_STORY_CONVERT_FUNC(int, const std::string& name, const std::string&)
{
    // In event_12_34567_N the second number starts at place 9, so the result is EVENT_STORY 34567;
    // the 12 plays no part.
    return HasPattern(name, "event_##_#####_") ? AtNumber(Set::EVENT_STORY, name, 9, 5) : Place{Set::NONE, 0};
}

Place MINIGAME_CONVERT_FUNC(int, const std::string& name, const std::string& motion)
{
    // The id -1 leaves the set known but without a file number; SkeletonManager loads nothing for
    // it.
    return Contains(name, motion) ? Place{Set::MINIGAME, Contains(name, "pct_") ? 1001 : -1} : Place();
}

// One file for all, or one for each unit.
template <Set SET, bool OF_UNIT>
Place CheckWhole(int unitId, const std::string& name, const std::string& motion)
{
    // A shared file gets 0 and not -1, since -1 means that there is no file to load.
    return Contains(name, motion) ? Place{SET, OF_UNIT ? unitId : 0} : Place();
}
constexpr auto POSING_CONVERT_FUNC = CheckWhole<Set::POSING, false>, SMILE_CONVERT_FUNC = CheckWhole<Set::SMILE, false>,
               EVENT_CONVERT_FUNC = CheckWhole<Set::EVENT, false>,
               RUN_JUMP_CONVERT_FUNC = CheckWhole<Set::RUN_JUMP, false>,
               NO_WEAPON_CONVERT_FUNC = CheckWhole<Set::NO_WEAPON, false>,
               DEFEAT_CONVERT_FUNC = CheckWhole<Set::DEFEAT, true>, MAP_CONVERT_FUNC = CheckWhole<Set::MAP, true>;

}

const Dictionary<eSkeletonCharacterAnimeId, ConverterData>& SkeletonConverterDefine::DataDic()
{
    // Animations.inc also makes the enum and the list of names, so a motion added there appears in
    // all three. The form column picks the case in SkeletonDefine::GetAnimeName.
    static const Dictionary<eSkeletonCharacterAnimeId, ConverterData> table{
#define ANIMATION(id, name, category, check, form)                                                                     \
    {eSkeletonCharacterAnimeId::id,                                                                                    \
     {name, eSkeletonConvertCategoryType::category, check##_CONVERT_FUNC, NameForm::form}},
#include "skeleton/Animations.inc"
    };
    return table;
}

const EnumNames& NamesOf(eSkeletonCharacterAnimeId)
{
    // Neighbouring string literals join into one, giving "NONE, ..." in the order of the enum.
    // NONE is written by hand here, as it is in the enum, because it has no row.
    static const EnumNames names("NONE"
#define ANIMATION(id, ...) ", " #id
#include "skeleton/Animations.inc"
    );
    return names;
}

// D2 is the least number of digits: COMMON_BATTLE with 2 gives 02_COMMON_BATTLE, while BATTLE with
// 100101 gives 100101_BATTLE. Only the two sets that end in UNIQUE and have two numbers use
// index2; formats without a number ignore both.
std::string SkeletonConverterDefine::GetFileName(Set set, int index1, int index2)
{
    const char* format = [set] {
        switch (set) {
        case Set::COMMON_BATTLE:
            return "{0:D2}_COMMON_BATTLE";
        case Set::COMMON_ROOM:
            return "ROOM_SKELETONUNIT_ANIMATION_COMMON";
        case Set::UNIQUE_ROOM:
        case Set::ROOM_ITEM:
            return "ROOM_SKELETONUNIT_ANIMATION_{0:D6}";
        case Set::BATTLE:
            return "{0:D2}_BATTLE";
        case Set::ROOM_ITEM_UNIQUE:
            return "ROOM_SKELETONUNIT_ANIMATION_{0:D6}_{1:D6}";
        case Set::ROOM_SYNC:
            return "ROOM_SYNC_ANIME_{0:D6}";
        case Set::ROOM_SYNC_UNIQUE:
            return "ROOM_SYNC_ANIME_{0:D6}_{1:D6}";
        case Set::POSING:
            return "POSING";
        case Set::SMILE:
            return "SMILE";
        case Set::LOADING:
            return "{0:D2}_LOADING";
        case Set::EVENT:
            return "EVENT";
        case Set::EVENT_STORY:
            return "EVENT_STORY_{0:D5}";
        case Set::DEFEAT:
            return "{0:D6}_DEFEAT";
        case Set::MAP:
            return "{0:D6}_MAP";
        case Set::MINIGAME:
            return "MINIGAME_{0:D4}";
        case Set::RUN_JUMP:
            return "RUN_JUMP";
        case Set::NO_WEAPON:
            return "NO_WEAPON";
        default:
            return "NotCategory";
        }
    }();
    return Format(format, index1, index2);
}
