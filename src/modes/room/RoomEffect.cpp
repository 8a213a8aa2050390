/*
 * Plays one skeleton animation at a time and keeps track of whether the effect is busy. Load gives
 * it a figure and leaves it hidden, so it must come before any playing. The play methods show it,
 * and Update notices the end and either repeats the animation or hides the effect and reports
 * back.
 */
#include "modes/room/RoomEffect.h"

#include "modes/room/data/RoomGeometry.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

bool RoomEffect::Load(Ref<SkeletonController> controller, int effectId)
{
    EffectId = effectId;
    skeletonController = controller;
    auto figure =
        ResourceManager::Instance()->LoadResourceImmediately<SkeletonDataAsset>(eResourceId::ROOM_EFFECT, effectId);
    if (figure)
        controller->Create(figure);
    SetActive(false);
    return bool(figure);
}

void RoomEffect::UseOn()
{
    isUse = true;
    SetActive(true);
}

void RoomEffect::UseOff()
{
    isUse = isLoopItemEffect = false;
    SetActive(false);
}

void RoomEffect::PlayAnime(const std::string& animeName, Action<> finishCallback)
{
    CurrentAnimeName = animeName;
    onFinishCallback = std::move(finishCallback);
    isLoopItemEffect = false;
    UseOn();
    skeletonController->PlayAnime(animeName, false);
}

void RoomEffect::PlayItemEffect(const std::string& animeName, RoomDefine::DirType dirType, int depth, bool isLoop,
                                SkeletonController& character, Action<> finishCallback)
{
    SetDepth(depth);
    PlayAnime(animeName, std::move(finishCallback));
    // Set after PlayAnime, which clears it.
    isLoopItemEffect = isLoop;
    const Bone* bone = character.GetSkeleton().FindBone(RoomDefine::EFFECT_NODE_NAME);
    if (!bone)
        return;
    RoomUtil::RotateRoomObj(*sceneObject, dirType);
    // Mirrors the bone for the left: at x 100 with worldX 20, the effect stands at 80.
    float side = dirType == RoomDefine::DirType::Left ? -1 : 1;
    Vector3 place = character.sceneObject->LocalPosition();
    sceneObject->SetLocalPosition({place.x + bone->worldX * side, place.y + bone->worldY, 0});
    SetDepth(character.Depth() + static_cast<int>(eRoomDrawDepth::Effect));
}

void RoomEffect::Update()
{
    if (!isUse || skeletonController->IsPlayAnime())
        return;
    if (isLoopItemEffect) {
        skeletonController->PlayAnime(CurrentAnimeName, false);
        return;
    }
    // Hidden and emptied first, so the callback may start this effect again.
    UseOff();
    std::exchange(onFinishCallback, nullptr)();
}
