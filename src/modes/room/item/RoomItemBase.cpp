/*
 * Builds a piece of furniture from its set data and its setup, and keeps pictures, cells,
 * direction and depth in step while the player lifts, carries and puts it down. Both ways of
 * creating it share CreateCommonFunc; afterwards it either stands, with its cells taken, or hangs
 * in the hand without them. The derived classes turn a cell into a position and a depth, and come
 * back to StandAt for the common part. While it is carried, the set data keeps the old place and
 * only movePos follows, which is what lets MoveOff return it. Cells are freed with the position
 * and direction under which they were taken, so these may change only after that.
 */
#include "modes/room/item/RoomItemBase.h"

#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomSetup.h"
#include "modes/room/RoomEffectManager.h"
#include "modes/room/RoomMeshController.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/event/RoomEventManager.h"
#include "modes/room/event/RoomItemFuncVoiceText.h"
#include "modes/room/item/RoomItemStates.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/LayerDefine.h"

using RoomDefine::DirType;

static constexpr int EFFECT_DEPTH = 6600, GRID_DEPTH = 6800, HIDDEN_GRID_DEPTH = 508;   // below all that stands

void RoomItemBase::EntryStateExec()
{
    EntryState(eState::WaitAI, std::make_unique<RoomStateItemWaitAI>(*this));
    EntryState(eState::Wait, std::make_unique<RoomStateItemWait>(*this));
    EntryState(eState::ForeverWait, std::make_unique<RoomStateItemForeverWait>(*this));
    EntryState(eState::RandomAnimation, std::make_unique<RoomStateItemRandomAnimation>(*this));
    EntryState(eState::Animation, std::make_unique<RoomStateEmpty>());   // whoever uses it moves it
    EntryState(eState::Touch, std::make_unique<RoomStateItemTouch>(*this));
    EntryState(eState::LevelUp, std::make_unique<RoomStateItemLevelUp>(*this));
    // Comes last, since the state must be entered before it can be chosen.
    ChangeStateNow(eState::WaitAI);
}

void RoomItemBase::Exec()
{
    // While it is hidden, its states stand still.
    if (!isCulling)
        RoomObjectBase::Exec();
}

void RoomItemBase::Create(int index, Shared<RoomItemSetData> setData)
{
    CreateCommonFunc(index, setData);
    // The position is already in the data; this is what places the object, takes its cells and
    // gives it a depth.
    SetPos(Pos());
    RoomEffectManager::Instance()->AddItemEffectDataIfNothing(setupData->animeData.effectIdList);
}

void RoomItemBase::CreateWarehouseShop(int index, Shared<RoomItemSetData> setData, DirTypes setDirType)
{
    CreateCommonFunc(index, setData);
    // Carried from the start, so no cells are taken until it is put down.
    SetMovePos(Pos());
    SetDirType(setDirType);
    SetDepth(CARRIED_DEPTH);
    StartSelectAnime();
}

void RoomItemBase::CreateCommonFunc(int index, Shared<RoomItemSetData> setData)
{
    // Static, because setupData goes on pointing to it. Thus the rest of the class needs no null
    // check for a missing setup.
    static const RoomItemSetupData NOTHING;
    itemIndex = index;
    workItemData = setData;
    setupData =
        ResourceManager::Instance()->LoadResourceImmediately<RoomItemSetupData>(eResourceId::ROOM_DATA_SETUP, ItemID());
    if (!setupData)
        setupData = &NOTHING;
    itemType = setData->MasterItem->ItemType();
    width = setData->MasterSetup->gridWidth;
    height = setData->MasterSetup->gridHeight;
    // The middle of the footprint, relative to its first cell. One cell by one gives (0, 0); width
    // 2 and height 1 give x = -16 and y = 16 - 32 + 8 = -8. Other types keep the default.
    if (itemType == RoomDefine::eItemType::Floor)
        centerPos = Vector2(static_cast<float>((height - width) * 16),
                            static_cast<float>(16 - width * 16 - (height - width) * 8));

    sceneObject->SetActive(true);
    Ref<SceneObject> scaled = SceneObject::Create("itemScalObj", sceneObject);
    scaled->layer = LayerDefine::LAYER_ROOM;
    // The pictures hang under this child, so that they grow and shrink about the middle and not
    // about the first cell.
    scaled->SetLocalPosition(centerPos);
    itemScal = scaled->AddComponent<RoomItemScale>();
    itemScal->Init(itemIndex);
    ChangeElement();
    if (setupData->IsAnime())   // read ahead, so that nobody waits when he sits down
        ResourceManager::Instance()->LoadResourceImmediately(eResourceId::ROOM_SKELETONUNIT_ANIMATION_EACH,
                                                             setupData->animeId);
    funcVoiceText = RoomItemFuncVoiceTextCareTaker::Create(*this);
    // Called last, when the pictures, the scale object and the size are there for the derived
    // class to use.
    CreateObject();
}

void RoomItemBase::ChangeElement()
{
    itemObject.Create(*setupData, itemScal->sceneObject);
    if (itemObject.IsBase()) {
        itemObject.BaseObject->ChangeObjectBase(ItemID(), Level());
        itemObject.BaseObject->SetPos(centerPos, itemType, Level(), *setupData);
    }
    if (itemObject.IsFront()) {
        itemObject.FrontObject->ChangeObjectFront(ItemID(), Level());
        itemObject.FrontObject->SetPos(centerPos, itemType, Level(), *setupData);
    }
    if (auto events = RoomEventManager::Instance())
        events->LoadSyncAnimeData(setupData->syncAnimeId);
    PlayWaitAnimeAndSkin();
    // A level-up that was already running when the item is built shows its motion at once.
    if (IsNowLevelUp())
        StartSelectAnime();
    // One flag for each place of use, all free again.
    animeFlag = List<bool>(setupData->startAnimePosList.Count());
}

// Most are never lifted.
RoomMeshController& RoomItemBase::Grid()
{
    using enum RoomMeshController::eMeshType;
    if (!grid) {
        grid = ResourceManager::Instance()->InstantiateAndGetComponent<RoomMeshController>(
            eResourceId::ROOM_MESH_CONTROLLER, sceneObject);
        grid->Init(itemType == RoomDefine::eItemType::Wall ? WallItemGrid : FloorItemGrid, width, height);
        // Created hidden; whoever wants it seen says so.
        grid->SetActive(false);
    }
    return *grid;
}

void RoomItemBase::UpdateSerialID(int serialID)
{
    workItemData->SerialID = serialID;
    UpdateWorkItemData();
}

void RoomItemBase::UpdateWorkItemData() { RoomCurrentDataManager::Instance()->UpdateSetData(workItemData); }

void RoomItemBase::StandAt(RoomPos pos, Vector2 place, int depth)
{
    // The data come first, because the direction and the depth set below are worked out from
    // Pos().
    workItemData->Pos = movePos = pos;
    sceneObject->SetLocalPosition(place);
    if (grid)
        grid->sceneObject->SetLocalPosition({});
    AddPosFlag(pos, DirType());
    SetDirType(DirType());
    SetDepth(depth);
}

void RoomItemBase::ChangePos(RoomPos pos, DirTypes setDirType, bool isNewItem)
{
    // Must run while the data still hold the old place and direction, or the wrong cells would be
    // freed. A new item has taken none yet.
    if (!isNewItem)
        RemoveFlag(Pos(), DirType());
    workItemData->DirType = setDirType;
    SetPos(pos);
    UpdateWorkItemData();
}

void RoomItemBase::SetDirType(DirTypes setDirType)
{
    workItemData->DirType = setDirType;
    MoveDirType(setDirType);
}

// Mirrored, a drawing of its own for the left side is mirrored back.
void RoomItemBase::MoveDirType(DirTypes setDirType)
{
    // The base decides, and the front only when there is no base.
    const auto& part = itemObject.IsBase() ? itemObject.BaseObject : itemObject.FrontObject;
    RoomUtil::RotateRoomObj(*sceneObject, setDirType);
    // The outer object is mirrored already; mirroring the inner one too cancels it, as -1 times -1
    // is 1.
    if (part && part->IsReverse())
        RoomUtil::RotateRoomObj(*itemScal->sceneObject, setDirType);
    SetDrawParts(setDirType);
    itemScal->SetCollider(Level(), *setupData);
    if (itemRootObj)
        PlaceIcons();
}

// Close above what is low, so that one sees whose they are. Their words can be read from both sides.
void RoomItemBase::PlaceIcons()
{
    constexpr float GAP = 6;
    // Negative only if exactly one of the two is mirrored. Two mirrorings leave the words
    // readable, one needs the icons turned as well.
    bool isMirrored = sceneObject->LocalScale().x * itemScal->sceneObject->LocalScale().x < 0;
    // The fixed height is an upper limit: with a top at 50 the icons sit at 56, unless ICON_POS_Y
    // is lower.
    itemRootObj->SetLocalPosition({0, std::min(RoomDefine::ICON_POS_Y, itemScal->Top() + GAP), 0});
    itemRootObj->SetLocalScale(isMirrored ? RoomDefine::SCAL_REVERSE_X : RoomDefine::SCAL_FORWARD_X);
}

void RoomItemBase::SetDrawParts(DirTypes dirType)
{
    using enum RoomDefine::eDrawParts;
    auto show = [&](const std::unique_ptr<RoomItemObjectBase>& part, RoomDefine::eDrawParts only) {
        if (!part)
            return;
        // Hidden first, so that a part which the setup doesn't draw stays hidden whatever it
        // showed before.
        part->SetActive(false);
        if (setupData->drawParts == only || setupData->drawParts == All)
            part->SetActive(dirType);
    };
    show(itemObject.BaseObject, Base);
    show(itemObject.FrontObject, Front);
}

void RoomItemBase::TouchExec()
{
    itemScal->StartScalAnimation();
    if (setupData->touchAnimeMax > 0)
        SetAIEvent(eAIEvent::Touch);
}

void RoomItemBase::SetAIEvent(eAIEvent event)
{
    // A tap counts only if no other event is pending and the touch motion isn't running, so quick
    // taps don't pile up.
    if (EventType() == eAIEvent::WaitAIEvent && State() != eState::Touch)
        SetEventType(event);
}

bool RoomItemBase::RunAIEvent()
{
    // The result tells whether an event was taken up; events other than a touch are left as they
    // are.
    if (EventType() != eAIEvent::Touch)
        return false;
    ChangeState(eState::Touch);
    return true;
}

void RoomItemBase::MoveOn()
{
    ShowGrid(true);
    // Frees the cells it stood on, with Pos() still unchanged. The next call starts the carrying
    // from that same place.
    RemoveFlag(Pos(), DirType());
    SetMovePos(Pos());
    StartSelectAnime();
    CharaForceWaitAI(true);
    SetCullingMode(false);
    // Its users have just been sent away, so each place counts as free.
    animeFlag = List<bool>(animeFlag.Count());
    SetDepth(CARRIED_DEPTH);
}

void RoomItemBase::MoveOff()
{
    ShowGrid(false);
    // The data never followed the hand, so this puts it back on its old cells and takes them
    // again.
    SetPos(Pos());
    StopSelectAnime();
}

void RoomItemBase::ShowGrid(bool show)
{
    // Hiding a grid that was never made must not create one.
    if (show || grid)
        Grid().SetActive(show);
}

void RoomItemBase::SetGridColor(eRoomColor color)
{
    Grid().SetDepth(GRID_DEPTH);
    // Whatever isn't red is shown as green.
    Grid().SetCurColor(RoomUtil::ToColor(color == eRoomColor::RED ? eRoomColor::RED : eRoomColor::GREEN));
}

void RoomItemBase::StartSetupAnimation()
{
    itemScal->StartScalAnimation();
    auto effect = RoomEffectManager::Instance()->GetEffectData(RoomDefine::eEffectID::SetUp, EFFECT_DEPTH);
    if (!effect)
        return;
    if (itemType == RoomDefine::eItemType::Wall) {
        // The middle between the first and the last cell, hence the minus 1; for a single cell
        // both ends are the same.
        Vector2 from = RoomUtil::WallPosToVec2(Pos()),
                to = RoomUtil::WallPosToVec2(Pos().CalcPlus(width - 1, height - 1));
        effect->sceneObject->SetLocalPosition((from + to) * 0.5f + Vector2{8, -64});
        effect->sceneObject->SetLocalScale({1, 1, 1});   // it may have been on the floor before
        effect->PlayAnime(RoomDefine::EFFECT_WALL_SETUP_ANIME_NAME);
        return;
    }
    constexpr float LARGEST = 1.6f;
    // To the left the item is mirrored, and the middle moves to the other side with it. The effect
    // isn't its child, so the sign must be turned by hand.
    Vector2 middle{DirType() == DirTypes::Left ? -centerPos.x : centerPos.x, centerPos.y};
    // centerPos.y falls below zero as the footprint grows, so the effect grows too: 0 gives 1, a
    // depth of one MASS_WALL_HEIGHT gives 1.5, and 1.2 of them reach the limit of 1.6.
    float size = std::clamp(1 - centerPos.y / RoomDefine::MASS_WALL_HEIGHT * 0.5f, 1.0f, LARGEST);
    effect->sceneObject->SetLocalPosition(RoomUtil::FloorPosToVec2(Pos()) + middle);
    effect->sceneObject->SetLocalScale({size, size, size});
    effect->PlayAnime(RoomDefine::EFFECT_FLOOR_SETUP_ANIME_NAME);
}

void RoomItemBase::StartSelectAnime()
{
    // Drops a pending touch, so that it isn't answered after the item is lifted.
    SetEventType(eAIEvent::WaitAIEvent);
    ChangeState(eState::LevelUp);
    itemObject.PlayMoveLvupAnimeEx();
    CloseCharaBalloonText();
}

void RoomItemBase::StopSelectAnime()
{
    // Carrying and rising in level share one state and motion. An item that still rises keeps them
    // after it is put down.
    if (IsNowLevelUp())
        return;
    SetEventType(eAIEvent::WaitAIEvent);
    ChangeState(eState::WaitAI);
}

void RoomItemBase::SetSortDepth(int depth)
{
    nowDepth = depth;
    Ref<SceneObject> scaled = itemScal->sceneObject;
    scaled->SetLocalPosition(RoomUtil::DepthToPos(scaled->LocalPosition(), depth));
    if (itemObject.IsBase())
        itemObject.BaseObject->SetDepth(depth);
    // The front has its own offset from the same depth, so both parts move together in the order.
    if (itemObject.IsFront())
        itemObject.FrontObject->SetDepth(depth + static_cast<int>(eRoomDrawDepth::ItemFront));
    SetObjectSortDepth(IconDepth());
}

int RoomItemBase::IconDepth() const
{
    constexpr int ICONS = 6504;   // above all furniture
    // Whole division keeps the icons in the order of their furniture, but coarsely: 5000 gives
    // 6554, and so does 5099.
    return nowDepth / 100 + ICONS;
}

void RoomItemBase::SetColor(Color color)
{
    if (itemObject.IsBase())
        itemObject.BaseObject->SetColor(color);
    if (itemObject.IsFront())
        itemObject.FrontObject->SetColor(color);
}

void RoomItemBase::HideUnless(const List<RoomPos>& selectedPosList, const List<RoomPos>& cells)
{
    // One cell outside the selection is enough to hide it.
    bool isInside = true;
    for (RoomPos cell : cells)
        isInside = isInside && selectedPosList.Contains(cell);
    SetCullingMode(!isInside);
}

void RoomItemBase::SetCullingMode(bool enable)
{
    // Without this, showing an item that isn't hidden would create a grid for nothing and switch
    // off one in use.
    if (enable == isCulling)
        return;
    isCulling = enable;
    if (enable)
        Grid().SetCurColor(RoomUtil::ToColor(eRoomColor::BLUE));
    Grid().SetDepth(enable ? HIDDEN_GRID_DEPTH : GRID_DEPTH);
    Grid().SetActive(enable);
    itemScal->sceneObject->ChangeChildObjectLayer(enable ? LayerDefine::LAYER_ROOM_HIDDEN
                                                         : LayerDefine::LAYER_ROOM);
    // Follows the general change of layer, so that visible icons end up on the layer for signs.
    if (itemRootObj && !enable)
        itemRootObj->ChangeChildObjectLayer(LayerDefine::LAYER_ROOM_SIGNS);
}

void RoomItemBase::PlayAnime(const std::string& animeName, bool loop)
{
    // Base and front are asked separately, as a motion may exist in only one of them.
    for (const auto* part : {&itemObject.BaseObject, &itemObject.FrontObject})
        if (*part && (*part)->IsAnimeName(animeName))
            (*part)->PlayAnime(animeName, loop);
}

void RoomItemBase::PlayWaitAnimeAndSkin()
{
    // A motion that is already playing isn't cut off by the idle one.
    if (!itemObject.IsPlayAnime())
        itemObject.PlayWaitAnime(IdleAnimeName());
}
