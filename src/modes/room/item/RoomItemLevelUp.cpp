// What is seen when furniture rises in level: it is dark for a moment, while something flashes on each of its cells.
#include "core/time/TimeUtil.h"
#include "data/master/room/MasterRoomItemDetail.h"
#include "engine/scene/World.h"
#include "modes/room/RoomEffectManager.h"
#include "modes/room/RoomMeshController.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataController.h"
#include "modes/room/item/RoomItemBase.h"
#include "sound/SoundManager.h"
#include "ui/screen/BlockLayerManager.h"

static constexpr int FLASH_DEPTH = 6600;

// CalcLevelUpRemainTime counts up, whatever its name: with a levelUpTime of 600 and a value of
// 450, this gives the 150 still to go.
int64_t RoomItemBase::GetLevelUpRealTime() const
{
    return workItemData->MasterDetail->levelUpTime - workItemData->CalcLevelUpRemainTime();
}

// The share already done: 450 of 600 gives 0.75. A levelUpTime of 0 counts as done, which also
// avoids dividing by zero.
float RoomItemBase::GetLevelUpRemainTimeParsent() const
{
    int whole = workItemData->MasterDetail->levelUpTime;
    return whole > 0 ? static_cast<float>(workItemData->CalcLevelUpRemainTime()) / static_cast<float>(whole) : 1;
}

bool RoomItemBase::IsLevelUpPossible() const { return IsNowLevelUp() && GetLevelUpRemainTimeParsent() == 1; }

void RoomItemBase::ChangeElementLvUp()
{
    CharaForceWaitAI(false);
    // The old pictures must go before the unload, so that their resources are unused by then. The
    // master data must change before ChangeElement, and the new pictures need their position set
    // again.
    itemObject.DestroyAll();
    RoomResourceManager::Instance()->UnloadUnusedRoomItemResource();
    workItemData->UpdateMasterData();
    ChangeElement();
    SetPos(Pos());
}

void RoomItemBase::LevelUpExec()
{
    auto block = BlockLayerManager::Instance();
    block->SetBlockCommon(true);
    ChangeElementLvUp();
    itemObject.PlayMoveLvupAnime();
    itemScal->StartScalAnimation();
    SoundManager::Instance()->PlaySe(eSE::ROOM_OBJECT_LEVEL_UP);
    // Comes after ChangeElementLvUp, as the colour must fall on the new pictures.
    SetColor(BLACK);

    List<Ref<RoomEffect>> flashes;
    for (RoomPos cell : RoomMapDataController::FloorCells(Pos(), width, height, DirType()))
        if (auto flash = RoomEffectManager::Instance()->GetEffectData(RoomDefine::eEffectID::LevelUp, FLASH_DEPTH)) {
            flash->sceneObject->SetLocalPosition(RoomUtil::FloorPosToVec2(cell));
            flashes.Add(flash);
        }
    // Only the first flash carries the callback, so finishing runs once. With no flash it is
    // called directly; otherwise the input block would stay on.
    Action<> finish = Bind(this, [this, flashes] { FinishLevelUp(flashes); });
    for (int i = 0; i < flashes.Count(); i++)
        flashes[i]->PlayAnime(RoomDefine::EFFECT_LEVELUP_ANIME_NAME, i == 0 ? finish : nullptr);
    if (flashes.IsEmpty())
        finish();
}

void RoomItemBase::FinishLevelUp(const List<Ref<RoomEffect>>& flashes)
{
    SetColor(WHITE);
    PlayWaitAnimeAndSkin();
    StopSelectAnime();
    StartRoutine(FlashAgain(flashes));
    BlockLayerManager::Instance()->SetBlockCommon(false);
}

// Takes the list by value, because the routine outlives its caller's list. A flash may be gone
// after the wait, hence the check.
Routine RoomItemBase::FlashAgain(List<Ref<RoomEffect>> flashes)
{
    co_await Seconds(1 / 30.0f);
    for (const auto& flash : flashes)
        if (flash)
            flash->PlayAnime(RoomDefine::EFFECT_LEVELUP_APEND_ANIME_NAME);
}
