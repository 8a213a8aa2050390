// Rules that the gacha's screens and answers share.
#pragma once

#include "data/GachaDefine.h"
#include "engine/base/Dictionary.h"
#include "engine/base/Shared.h"

enum class eMovieType : int;
enum class eTextId : int;
struct GachaParameter;
struct InventoryInfo;

namespace GachaUtility {

constexpr GachaDefine::eGachaType GetGachaType(int gachaId)   // MAX for an id of no gacha
{
    using GachaDefine::eGachaType;
    if (gachaId < int(eGachaType::NORMAL) || gachaId >= int(eGachaType::MAX))
        return eGachaType::MAX;
    return eGachaType(gachaId - gachaId % GachaDefine::GACHA_TYPE_UP_LIMIT);
}

// The first gacha of a kind that is offered; null or 0: there is none
Shared<GachaParameter> GetGachaInfoDetail(GachaDefine::eGachaType gachaType);
int GetGachaID(GachaDefine::eGachaType gachaType);

bool IsOnlyNormalGacha();   // there is a single one, and it is free

// With which kind the gacha's screen opens. MAX: nothing special is wished for.
GachaDefine::eGachaType GetGachaType(GachaDefine::eGachaType startGachaType);

// From when to when, in a text with these two places. The year stands once if it is the same.
std::string PeriodText(eTextId format, int64_t start, int64_t end);

// What moves behind it. -1: nothing.
extern const Dictionary<GachaDefine::eGachaType, eMovieType> GachaTypeMovies;
constexpr int64_t INVALID_MOVIE_ID = -1;
int64_t GetMovieId(GachaDefine::eGachaType selectGacha);

bool NewGachaEventNotification();            // one has begun that the player hasn't seen
void ResetGachaUpdateLastestNewUnixTime();   // he sees them now

// Gives the player the units and goods of a draw, but no money, and keeps all of it as his last result.
void ParseGachaResult(const List<InventoryInfo>& gachaRewardList);

}
