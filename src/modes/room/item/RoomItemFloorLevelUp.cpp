/*
 * Shows progress over furniture while it rises in level. CreateObject builds the root object and
 * registers an updater, and UpdateConnect switches that updater on or off to match the present
 * state. While it is on, its Update feeds the gauge. In other players' rooms neither root nor
 * updater exists, so the other methods check the pointer first.
 */
#include "modes/room/item/RoomItemFloorLevelUp.h"

#include "modes/room/item/RoomLevelUpGauge.h"
#include "modes/room/item/RoomUpdateItemLevelUp.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/LayerDefine.h"

void RoomUpdateItemLevelUp::Init()
{
    levelUpGauge = ResourceManager::Instance()->InstantiateAndGetComponent<RoomLevelUpGauge>(
        eResourceId::ROOM_LVUP_TIMER, item.ItemRootObj());
    levelUpGauge->ItemIndex = item.ItemIndex();
    levelUpGauge->SetDepth(item.IconDepth());
}

void RoomUpdateItemLevelUp::ReleaseLevelUpGauge()
{
    if (levelUpGauge)
        levelUpGauge->sceneObject->Destroy();
}

void RoomUpdateItemLevelUp::Update()
{
    levelUpGauge->SetParam(item.GetLevelUpRemainTimeParsent(), static_cast<int>(item.GetLevelUpRealTime()));
}

void RoomItemFloorLevelUp::CreateObject()
{
    if (!IsMineRoom())
        return;
    itemRootObj = SceneObject::Create("itemRootObj", ItemScalObj());
    itemRootObj->layer = LayerDefine::LAYER_ROOM_SIGNS;
    auto update = std::make_unique<RoomUpdateItemLevelUp>(*this);
    // The raw pointer must be taken before the move; EntryUpdate then holds the updater.
    updateItemLevelUp = update.get();
    EntryUpdate(eUpdate::ItemLevelUp, std::move(update));
    // Qualified, so that a subclass's override doesn't run before its own updater exists.
    RoomItemFloorLevelUp::UpdateConnect();
}

void RoomItemFloorLevelUp::UpdateConnect()
{
    if (!updateItemLevelUp)
        return;
    RemoveExec(eUpdate::ItemLevelUp);
    // The old gauge goes first, as Init makes a new one on each call.
    updateItemLevelUp->ReleaseLevelUpGauge();
    if (IsNowLevelUp()) {
        CharaForceWaitAI(true);
        updateItemLevelUp->Init();
        EntryExecUpdate(eUpdate::ItemLevelUp);
    }
}

Ref<RoomItemIconBase> RoomItemFloorLevelUp::TouchedIcon(Vector2 place) const
{
    Ref<RoomLevelUpGauge> gauge = updateItemLevelUp ? updateItemLevelUp->LevelUpGauge() : nullptr;
    return gauge && gauge->PointInCollider(place) ? gauge : nullptr;
}

void RoomItemFloorLevelUp::SetObjectSortDepth(int depth)
{
    if (updateItemLevelUp && updateItemLevelUp->LevelUpGauge())
        updateItemLevelUp->LevelUpGauge()->SetDepth(depth);
}
