#include "motion/presentation/MemoryPiece.h"

#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "rules/UnitSkin.h"
#include "sound/movie/MovieManager.h"

Dialogs::MemoryPiecePresentation Dialogs::GetMemoryPieceVexelType(int unitId)
{
    auto master = MasterDataManager::Instance();
    int form = UnitUtility::GetClassId(unitId), effect = master->masterUnlockUnitCondition->GetEffectType(unitId);
    if (form == 2)
        return {VexelType::MEMORY_PIECE_STAR03, effect};
    if (form != 1)
        return {};
    int rarity = master->masterUnitData->Get(unitId)->Rarity;
    if (rarity != UnitDefine::SKIN_CHANGE_RARITY)
        return {VexelType::MEMORY_PIECE, rarity};
    if (MovieManager::Instance()->IsExist(eMovieType::CHARACTER, UnitUtility::GetSkinId(unitId, rarity), 1))
        return {VexelType::MEMORY_PIECE_MOVIE, 1};
    return {VexelType::MEMORY_PIECE_STAR03, effect};
}

void Dialogs::OpenVexelPlayerWithParam(VexelType type, Action<> closeCallback, int unitId, int pattern,
                                       Action<> showCallback)
{
    auto info = MakeShared<VexelPlayInfo>();
    info->unitId = unitId;
    info->pattern = pattern;
    OpenVexelPlayer(type, std::move(closeCallback), info, std::move(showCallback));
}
