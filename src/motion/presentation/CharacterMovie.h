// Some characters with three stars have a movie of their own: how they come, and what repeats after it.
#pragma once

#include "rules/UnitSkin.h"
#include "sound/movie/MovieManager.h"

namespace CharacterMovie {

constexpr int INTRO = 1, REPEAT = 2;   // its files

inline int64_t IdOf(int unitId) { return UnitUtility::GetSkinId(unitId, UnitDefine::SKIN_CHANGE_RARITY); }
inline bool Exists(int unitId) { return MovieManager::Instance()->IsExist(eMovieType::CHARACTER, IdOf(unitId), INTRO); }

}
