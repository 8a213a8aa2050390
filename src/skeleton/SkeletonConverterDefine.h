// The table of all motions, and which set of motions holds one that was found in a skeleton.
#pragma once

#include "skeleton/SkeletonDefine.h"

enum class eSkeletonConvertCategoryType : int { NONE, NORMAL, ROOM, STILL, MINIGAME };

namespace SkeletonConverterDefine {

// How the whole name of a motion is made: U is the unit, T the type of its weapon, or U when it has none, N the motion.
enum class NameForm {
    MOTION,     // T_N, U_1_N
    OWN,        // U_N, U_1_N
    PLAIN,      // N
    TYPED,      // T_N
    ATTACK,     // T_N, U_3_N
    DEATH,      // T_N, U_N_1, U_2_N, U_1_N_2
    SKILL,      // U_N1, U_N1_2, U_3_N1_2
    EFFECT,     // 1_N
    NAMELESS,
};

// A set, and the number of its file.
struct Place {
    eSkeletonBinaryAnimationId binaryId = eSkeletonBinaryAnimationId::NONE;
    int id = -1;
    bool operator==(const Place&) const = default;
};

struct ConverterData {
    std::string AnimeName;
    eSkeletonConvertCategoryType SkeletonConvertCategoryType;
    Place (*animationCheck)(int unitId, const std::string& checkStr, const std::string& convertStr);
    NameForm form;

    Place Check(int unitId, const std::string& checkStr) const { return animationCheck(unitId, checkStr, AnimeName); }
};

const Dictionary<eSkeletonCharacterAnimeId, ConverterData>& DataDic();

// Of the file that holds a set, without its ending.
std::string GetFileName(eSkeletonBinaryAnimationId binaryId, int index1, int index2 = -1);

}
