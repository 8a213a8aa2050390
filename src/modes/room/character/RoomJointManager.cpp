/*
 * Moves the carrying hand with the finger and lets the carried figure swing below it. SetChild
 * hangs somebody on gameObj and resets the motion through InitParam; from then on UpdatePos moves
 * baseGameObj, measures the shaking in CountMove and turns gameObj in Swing. Create has to come
 * first, and InitParam before the first UpdatePos, since it fills the list that CountMove works
 * on.
 */
#include "modes/room/character/RoomJointManager.h"

#include "engine/scene/World.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomTouchManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/TouchManager.h"

#include <algorithm>
#include <cmath>

static constexpr int FINGER_SORT_ORDER = 7003;   // before whom it holds

static constexpr float GRIP = 190;   // so far above his feet it holds him

static Ref<RoomSpriteController> MakeHand(eResourceId picture, Ref<SceneObject> parent)
{
    auto resources = ResourceManager::Instance();
    auto hand =
        resources->InstantiateAndGetComponent<RoomSpriteController>(eResourceId::ROOM_SPRITE_CONTROLLER, parent);
    hand->ChangeMaterial(resources->LoadResourceImmediately<Material>(picture),
                         RoomSpriteController::eRoomSpriteType::Finger);
    hand->SetDepth(FINGER_SORT_ORDER);
    hand->sceneObject->SetLocalPosY(GRIP + 22);
    hand->SetActive(false);
    return hand;
}

void RoomJointManager::Create()
{
    Ref<SceneObject> room = RoomResourceManager::Instance()->MapGameObj();
    baseGameObj = SceneObject::Create("JointBaseObj", room);
    gameObj = SceneObject::Create("JointObj", room);
    fingerClose = MakeHand(eResourceId::ROOM_FINGER_CATCH, baseGameObj);
    // This one belongs to the room and not to the hand, so it stays where he was let go while
    // baseGameObj moves on.
    fingerOpen = MakeHand(eResourceId::ROOM_FINGER_RELEASE, room);
}

void RoomJointManager::SetChild(Ref<SceneObject> childObj)
{
    // Read before SetParent, after which his position is relative to gameObj.
    Vector3 place = childObj->LocalPosition();
    InitParam(place.x, place.y);
    childObj->SetParent(gameObj, false);
    childObj->SetLocalPosition({0, 16, 0});
    childObj->SetLocalScale(RoomDefine::TOUCH_CHARAMOVE_SCAL);
}

void RoomJointManager::InitParam(float x, float y)
{
    angle = speed = moveLength = frameTime = 0;
    frameLengths = List<float>(MOVE_LENGTH_FRAME);
    for (const auto& object : {baseGameObj, gameObj})
        object->SetLocalPosition({x, y, 0});
    gameObj->SetLocalRotation({});
}

// It stays above the floor, or a little higher at the walls.
void RoomJointManager::UpdatePos()
{
    Vector2 finger = RoomTouchManager::Instance()->TouchWorldPos();
    float x = std::clamp<float>(finger.x, -RoomDefine::FLOOR_TEX_WIDTH_HALF, RoomDefine::FLOOR_TEX_WIDTH_HALF);
    // The floor is a diamond: at x = 0 the hand may go from -256 to 328, at x = 200 from -156 to
    // 228. Beyond 584 the bounds would cross; min and max still give a result there, which
    // std::clamp doesn't promise.
    float lowest = std::abs(x) / 2 - 256, highest = 328 - std::abs(x) / 2;
    float y = std::min(std::max(finger.y, lowest), highest);

    // Taken before the hand moves, and from the clamped x: a finger that goes on beyond the edge
    // gives no more push.
    float movedX = x - baseGameObj->LocalPosition().x;
    baseGameObj->SetLocalPosition({x, y, 0});
    CountMove(World::Current().DeltaTime());
    Swing(World::Current().DeltaTime(), movedX);
}

void RoomJointManager::CountMove(float seconds)
{
    float length = TouchManager::Instance()->GetTouchVec().Length();
    frameLengths.Last() += length;
    moveLength += length;
    // A sliding sum over 30 slots. At 0.05 seconds a frame, one slot drops out after the first
    // frame and two after the second, as the rest stays in frameTime.
    for (frameTime += seconds; frameTime >= 1 / 30.0f; frameTime -= 1 / 30.0f) {
        moveLength -= frameLengths[0];
        frameLengths.RemoveAt(0);
        frameLengths.Add(0);
    }
}

// A pendulum that soon comes to rest
void RoomJointManager::Swing(float seconds, float movedX)
{
    constexpr float PULL = 60, DRAG = 4, PUSH = 0.012f, WIDEST = 0.6f;
    // The push goes by distance and not by time, so it is the same at any frame rate: 10 units add
    // 10 * 0.18 = 1.8 radians a second.
    speed += movedX * PUSH * PULL * 0.25f;
    speed -= (std::sin(angle) * PULL + speed * DRAG) * seconds;
    angle = std::clamp(angle + speed * seconds, -WIDEST, WIDEST);
    Vector3 hand = baseGameObj->LocalPosition();
    // He turns about a point GRIP above his feet, so the feet have to move along: at 0.6 radians
    // about 107 sideways and 33 up.
    gameObj->SetLocalPosition({hand.x + std::sin(angle) * GRIP, hand.y + (1 - std::cos(angle)) * GRIP, 0});
    gameObj->SetLocalRotation(Quaternion::Euler({0, 0, angle * 180 / static_cast<float>(M_PI)}));
}

void RoomJointManager::StartFadeFingerOpen()
{
    fingerClose->SetActive(false);
    fingerOpen->SetActive(true);
    // Both positions add up to one in the room, where the open hand has its parent.
    fingerOpen->sceneObject->SetLocalPosition(baseGameObj->LocalPosition() + fingerClose->sceneObject->LocalPosition());
    fingerOpen->FadeOut(FADE_TIME);
    fingerOpen->StartMovePos({0, 10, 0}, {0, -1, 0}, FADE_TIME);
}
