/*
 * Runs view mode around one shared window, the part of the room in which items are picked for
 * culling. A finger on the map, a carried item or the range buttons change the window, and
 * ShowWindow then passes it on to the frame in the room, the map and the items. Update polls the
 * room each frame and has the map's picture drawn again when something counted in look has
 * changed. Wake has to come first, since it makes the texture and sets up the screen.
 */
#include "modes/room/camera/RoomViewModeController.h"

#include "engine/render/Camera.h"
#include "engine/ui/UIAnchor.h"
#include "modes/room/RoomControllerBaseSingleton.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomScaling.h"
#include "modes/room/camera/PartsViewModeScreen.h"
#include "modes/room/camera/RoomCapture.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(RoomViewModeController, screen, topPlace, bottomPlace, itemCullingMainObject)

static constexpr int SCREEN_WIDTH = 456, SCREEN_HEIGHT = 280;

void RoomViewModeController::Wake()
{
    constexpr int FINER = 2;
    targetTexture = std::make_unique<RenderTexture>(SCREEN_WIDTH * FINER, SCREEN_HEIGHT * FINER);
    // Beneath the room's map object, the frame takes the window's place in room units as it is and
    // moves along with the room.
    itemCullingMainObject->SetParent(RoomResourceManager::Instance()->MapGameObj(), false);
    screen->Init();
    screen->SetScreenTexture(targetTexture.get());
    screen->onTouch = Bind(this, [this](Vector2 place) {
        window.MoveTo(place);
        ShowWindow();
    });
    screen->ButtonFrameMove()->onClick = {Bind(this, &RoomViewModeController::onClickFrameMove)};
    screen->ButtonRangeUp()->onClick = {Bind(this, &RoomViewModeController::ChangeRange, 1)};
    screen->ButtonRangeDown()->onClick = {Bind(this, &RoomViewModeController::ChangeRange, -1)};
}

void RoomViewModeController::SetActiveViewMode(bool active)
{
    // A repeated call ends here, so the characters are told to hide or appear only when the mode
    // really changes.
    if (active == sceneObject->IsActiveSelf())
        return;
    SetActive(active);
    RoomCharacterManager::Instance()->ToggleRender(!active);
}

void RoomViewModeController::SetActiveUIOnly(bool active) { screen->SetActive(active); }

void RoomViewModeController::OnEnable()
{
    // Forgets the last look, so that a room unchanged since the previous visit isn't taken for one
    // already drawn.
    look = {};
    itemCullingMainObject->SetActive(true);
    KeepButtonsClear();
}

void RoomViewModeController::OnDisable()
{
    // This may run while the room is being taken down, when the item manager or the frame may
    // already be gone.
    if (auto items = RoomItemManager::Instance())
        items->SetCulling(false);
    if (itemCullingMainObject)
        itemCullingMainObject->SetActive(false);
    KeepButtonsClear();
}

void RoomViewModeController::Update()
{
    auto room = RoomControllerBaseSingleton::Instance();
    if (!room)
        return;
    UpdateCullingPos();
    // A picture costs a whole extra render, so one is taken only when the room's state or the
    // number of items set differs from the last look.
    Look now{static_cast<int>(room->State()), RoomCurrentDataManager::Instance()->CountAreaSetItemTotal()};
    if (now == look)
        return;
    look = now;
    ShowWindow();
    StartRoutine(CaptureExec());
}

// Whatever has just been put down stands there by then.
Routine RoomViewModeController::CaptureExec()
{
    co_await EndOfFrame();
    RoomCapture::Draw(*targetTexture);
}

void RoomViewModeController::UpdateCullingPos()
{
    Ref<RoomItemBase> item = RoomControllerBaseSingleton::Instance()->SelectItem();
    bool isCarried = item && item->BaseDepth() == RoomItemBase::CARRIED_DEPTH;
    // Stores the new place and gets the old one in one step. With nothing carried it becomes
    // invalid, so an item picked up again at the same place still counts as moved.
    RoomPos before = std::exchange(carriedTo, isCarried ? item->MovePos() : RoomDefine::INVALID_POS);
    if (!isCarried || carriedTo == before)
        return;
    bool isOnWall = item->ItemType() == RoomDefine::eItemType::Wall;
    // Walls and floor have grids of their own, so each place is converted by its own function
    // before the window centres on the item.
    window.MoveToItem(isOnWall ? RoomUtil::WallPosToVec2(carriedTo) : RoomUtil::FloorPosToVec2(carriedTo),
                      item->Width(), item->Height());
    ShowWindow();
}

// The window tells nobody of its changes, so whatever alters it must call this afterwards, or the
// frame, the map and the culled items would disagree.
void RoomViewModeController::ShowWindow()
{
    itemCullingMainObject->SetLocalPosition(window.Place());
    itemCullingMainObject->SetLocalScale(Vector3{1, 1, 1} * window.Scale());
    screen->SetItemCulling(window);
    auto items = RoomItemManager::Instance();
    items->CullingFloor(window.SelectedFloorPosList());
    items->CullingWall(window.SelectedWallPosList());
}

void RoomViewModeController::onClickFrameMove()
{
    isOnTop = !isOnTop;
    screen->sceneObject->SetParent(isOnTop ? topPlace : bottomPlace, false);
    // Comes after isOnTop has flipped, as the buttons' place depends on it.
    KeepButtonsClear();
}

// The item buttons move 250 aside only while the map takes part at the bottom; otherwise they go
// back to 0. It is called on enabling, on disabling and on moving the map, since each can change
// the answer.
void RoomViewModeController::KeepButtonsClear() const
{
    constexpr float ASIDE = 250;
    if (auto buttons = RoomItemButtonManager::Instance())
        buttons->GetComponent<UIAnchor>()->offset.x = IsTakingPart() && !isOnTop ? ASIDE : 0;
}

void RoomViewModeController::ChangeRange(int step)
{
    constexpr int COUNT = static_cast<int>(RoomViewWindow::eCullingType::MAX);
    // Adding COUNT keeps the remainder from going negative. With three types, stepping down from 0
    // gives 0 - 1 + 3 = 2, and stepping up from 2 gives 6, which wraps to 0.
    int type = static_cast<int>(window.CullingType()) + step + COUNT;
    window.SetCullingType(RoomViewWindow::eCullingType(type % COUNT));
    ShowWindow();
}
