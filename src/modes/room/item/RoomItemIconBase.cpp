/*
 * Shows and hides a balloon and tests whether a point hits it. The panel is set up in Wake, while
 * the balloon is loaded at the first ShowBalloon and then only switched on and off.
 */
#include "modes/room/item/RoomItemIconBase.h"

#include "engine/ui/UIPanel.h"
#include "modes/room/data/RoomConstants.h"
#include "resource/ResourceDefineSkeleton.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/screen/LayerDefine.h"

void RoomItemIconBase::Wake()
{
    uiPanel = GetComponent<UIPanel>();
    if (!uiPanel)
        uiPanel = sceneObject->AddComponent<UIPanel>();
    sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_ROOM_SIGNS);
}

// Acts on the panel, so the depth can be set before there is a balloon.
void RoomItemIconBase::SetDepth(int depth) { uiPanel->SetSortingOrder(depth); }

void RoomItemIconBase::ShowBalloon(const std::string& skinName, const std::string& otherwise)
{
    if (!balloon)
        balloon =
            UiSkeletonController::LoadCreateImmidiate(eSkeletonType::ROOM_BALLOON_ICON, 0, 0, sceneObject);
    balloon->SetActive(true);
    bool hasSkin = balloon->GetSkeleton().Data().FindSkin(skinName);
    balloon->ChangeSkin(hasSkin ? skinName : otherwise);
    balloon->PlayAnime(RoomDefine::BALLOON_ICON_ANIME_IN, false);
    balloon->EntryAnime(RoomDefine::BALLOON_ICON_ANIME_LOOP);
}

void RoomItemIconBase::HideBalloon()
{
    if (balloon)
        balloon->SetActive(false);
}

bool RoomItemIconBase::IsBalloonShown() const { return balloon && balloon->IsTakingPart(); }

bool RoomItemIconBase::PointInCollider(Vector2 place) const
{
    if (!IsBalloonShown())
        return false;
    // The point is brought into local space first, so the box follows the object. A box 80 wide
    // reaches 40 to each side of its centre, edges included.
    Vector3 away = sceneObject->ToLocal().Point(place) - RoomDefine::BALLOON_ICON_COLLISION_CENTER;
    return std::abs(away.x) <= RoomDefine::BALLOON_ICON_COLLISION_SIZE.x / 2 &&
           std::abs(away.y) <= RoomDefine::BALLOON_ICON_COLLISION_SIZE.y / 2;
}
