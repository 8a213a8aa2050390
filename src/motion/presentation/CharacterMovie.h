// Some characters with three stars have a movie of their own: how they come, and what repeats after it.
#pragma once

#include "rules/UnitSkin.h"
#include "sound/movie/MovieManager.h"
#include "ui/download/DownloadManager.h"

namespace CharacterMovie {

constexpr int INTRO = 1, REPEAT = 2;   // its files

inline int64_t IdOf(int unitId) { return UnitUtility::GetSkinId(unitId, UnitDefine::SKIN_CHANGE_RARITY); }
inline bool Exists(int unitId) { return MovieManager::Instance()->IsExist(eMovieType::CHARACTER, IdOf(unitId), INTRO); }

// Before he can be seen, with what DownloadManager fetches next
inline void AddDownload(int unitId)
{
    for (int file : {INTRO, REPEAT})
        DownloadManager::Instance()->AddDownloadMovie(eMovieType::CHARACTER, IdOf(unitId), file);
}

}
