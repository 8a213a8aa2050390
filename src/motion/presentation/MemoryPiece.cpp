/*
 * Chooses which presentation and pattern suit a unit's memory pieces, prepares the player's data
 * for these types, and opens the player for a unit and a pattern.
 */
#include "motion/presentation/MemoryPiece.h"

#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "motion/presentation/CharacterMovie.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/figure/LipSyncOthersData.h"

Dialogs::MemoryPiecePresentation Dialogs::GetMemoryPieceVexelType(int unitId)
{
    auto master = MasterDataManager::Instance();
    int form = UnitUtility::GetClassId(unitId), effect = master->masterUnlockUnitCondition->GetEffectType(unitId);
    if (form == 2)
        return {VexelType::MEMORY_PIECE_STAR03, effect};
    // Class ids other than 1 and 2 get the struct's defaults, MEMORY_PIECE with pattern 1.
    if (form != 1)
        return {};
    // The unit needs a row in the master data here, since the result is dereferenced at once.
    int rarity = master->masterUnitData->Get(unitId)->Rarity;
    if (rarity != UnitDefine::SKIN_CHANGE_RARITY)
        return {VexelType::MEMORY_PIECE, rarity};
    // The movie comes before the STAR03 asset, but just for units that have one. The effect from
    // the master data isn't used then.
    if (CharacterMovie::Exists(unitId))
        return {VexelType::MEMORY_PIECE_MOVIE, 1};
    return {VexelType::MEMORY_PIECE_STAR03, effect};
}

// The voice is that of her look with one star, or with three.
void DialogVexelPlayer::InitializeMemoryPiece(PlayData& data)
{
    // The movie counts with STAR03 here, as the test asks for MEMORY_PIECE alone.
    data.playInfo->rarity = data.info->type == VexelType::MEMORY_PIECE ? 1 : UnitDefine::SKIN_CHANGE_RARITY;
    if (data.info->type == VexelType::MEMORY_PIECE_MOVIE)
        RegisterAction({loadFlashIndex, "end", Bind(this, &DialogVexelPlayer::StopGachaMovie)}, true);
    InitializeCharaAppear(data);
}

void Dialogs::OpenVexelPlayerWithParam(VexelType type, Action<> closeCallback, int unitId, int pattern,
                                       Action<> showCallback)
{
    auto info = MakeShared<VexelPlayInfo>();
    info->unitId = unitId;
    info->pattern = pattern;
    // Looked up by the character's id, so units of one character share their comment data.
    info->commentData = ResourceManager::Instance()->LoadResourceImmediately<LipSyncOthersData>(
        eResourceId::LIPSYNC_OTHERS_GACHA, UnitUtility::GetCharaId(unitId), false);
    OpenVexelPlayer(type, std::move(closeCallback), info, std::move(showCallback));
}
