/*
 * Draws a piece of furniture from up to two parts, a base and a front, each made of skeletons or
 * sprites. A mirrored part holds two pictures, the left at index 0 and the right at index 1; other
 * parts hold one. Create only makes the empty controllers; ChangeObjectBase and ChangeObjectFront
 * load the content, and SetPos and SetActive then place the pictures and choose the direction
 * shown. RoomItemObject passes calls on to those parts that exist, and animation calls pass over
 * sprites.
 */
#include "modes/room/item/RoomItemObject.h"

#include "data/master/room/MasterRoomItem.h"
#include "engine/skeleton/SkeletonDataAsset.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomSpriteController.h"
#include "modes/room/data/RoomRules.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/SkeletonController.h"
#include "skeleton/SkeletonDefine.h"
#include "ui/screen/LayerDefine.h"

using Invert = RoomItemSetupData::Invert;
using eDepth = RoomItemObject::eDepth;
using eDirection = RoomItemObject::eDirection;

static const std::string IDLE = RoomDefine::ITEM_WAIT_ANIME_NAME_BASIC;
static const std::string LEVEL_UP = RoomDefine::ITEM_MOVE_LVUP_ANIME_NAME;

// Reaches skeletons and sprites alike. The two controller types are unrelated here, so the action
// must be generic, such as a lambda with an auto parameter.
template <class Action>
void RoomItemObjectBase::Each(Action action) const
{
    for (const auto& skeleton : skeletons)
        action(*skeleton);
    for (const auto& sprite : sprites)
        action(*sprite);
}

template <class Controller>
static void Add(List<Ref<Controller>>& controllers, Ref<SceneObject> parent, eResourceId templateId, int count)
{
    for (int i = 0; i < count; i++) {
        auto controller = ResourceManager::Instance()->InstantiateAndGetComponent<Controller>(templateId, parent);
        controller->sceneObject->layer = LayerDefine::LAYER_ROOM;
        controllers.Add(controller);
    }
}

// Sets the kind of part and makes the controllers to match, two if it is mirrored. The later
// methods index the lists by this kind, so both must stay in step.
void RoomItemObjectBase::Create(Ref<SceneObject> parent, bool isSkeleton, bool isReverse)
{
    if (isSkeleton) {
        parts = isReverse ? eParts::SkeletonLR : eParts::Skeleton;
        Add(skeletons, parent, eResourceId::SKELETON_CONTROLLER, isReverse ? 2 : 1);
    } else {
        parts = isReverse ? eParts::SpriteLR : eParts::Sprite;
        Add(sprites, parent, eResourceId::ROOM_SPRITE_CONTROLLER, isReverse ? 2 : 1);
    }
}

static void Load(SkeletonController& skeleton, eResourceId resource, int itemId, int itemLevel)
{
    Ref<Object> loaded = RoomResourceManager::Instance()->LoadRoomItemImmediately(
        resource, itemId, itemLevel, RoomSpriteController::eRoomSpriteType::Tex);
    // If the resource is missing or of another type, the controller stays without a figure, which
    // LoadFigures then notices through IsValid.
    if (Ref<SkeletonDataAsset> asset = dynamic_cast<SkeletonDataAsset*>(loaded.Get()))
        skeleton.Create(asset);
}

static void Load(RoomSpriteController& sprite, eDepth depth, eDirection direction, int itemId, int itemLevel)
{
    sprite.Init();
    sprite.ChangeMaterial(itemId, itemLevel, depth, direction, RoomSpriteController::eRoomSpriteType::Tex);
}

// The picture may come from another item that stands in for this one; without such an item the id
// is kept.
static int DisplayId(int itemId)
{
    auto item = RoomUtil::GetRoomItemConsiderationChangeItem(itemId);
    return item ? item->id : itemId;
}

void RoomItemObjectBase::ChangeObjectBase(int itemId, int itemLevel)
{
    if (IsSkeleton())
        LoadFigures(eResourceId::ROOM_ITEM_SKELETON_BACK, eResourceId::ROOM_ITEM_SKELETON_BACK_LEFT,
                    eResourceId::ROOM_ITEM_SKELETON_BACK_RIGHT, itemId, itemLevel);
    else
        LoadPictures(eDepth::Back, DisplayId(itemId), itemLevel);
}

void RoomItemObjectBase::ChangeObjectFront(int itemId, int itemLevel)
{
    if (IsSkeleton())
        LoadFigures(eResourceId::ROOM_ITEM_SKELETON_FRONT, eResourceId::ROOM_ITEM_SKELETON_FRONT_LEFT,
                    eResourceId::ROOM_ITEM_SKELETON_FRONT_RIGHT, itemId, itemLevel);
    else
        LoadPictures(eDepth::Front, IsReverse() ? DisplayId(itemId) : itemId, itemLevel);
}

// Without one of its figures a part isn't seen; the rest of the room is.
void RoomItemObjectBase::LoadFigures(eResourceId single, eResourceId left, eResourceId right, int itemId, int itemLevel)
{
    Load(*skeletons[0], IsReverse() ? left : single, itemId, itemLevel);
    if (IsReverse())
        Load(*skeletons[1], right, itemId, itemLevel);
    for (const auto& skeleton : skeletons)
        if (!skeleton->IsValid()) {
            // Clears the list that the loop is walking through, so it must return at once. Setting
            // None keeps SetPos from reaching into the empty list.
            DestroyAll();
            parts = eParts::None;
            return;
        }
}

// Does nothing for a part of kind None.
void RoomItemObjectBase::LoadPictures(eDepth depth, int itemId, int itemLevel)
{
    if (parts == eParts::Sprite)
        Load(*sprites[0], depth, eDirection::Normal, itemId, itemLevel);
    if (parts != eParts::SpriteLR)
        return;
    Load(*sprites[0], depth, eDirection::Left, itemId, itemLevel);
    Load(*sprites[1], depth, eDirection::Right, itemId, itemLevel);
}

using Place = void (RoomSpriteController::*)(Vector3, const RoomItemSetupData::OffsetData&);

static void PlaceSprite(RoomSpriteController& sprite, Place place, Vector3 pos, const RoomItemSetupData& setupData,
                        int level, Invert invert)
{
    // Without offset data for this level and side the sprite stays where it was.
    if (auto offset = setupData.SearchOffsetDataByLevel(level, invert))
        (sprite.*place)(pos, *offset);
}

// The left picture stands at the mirrored x: for (40, 10, 0) it is put at (-40, 10, 0), and the
// right one at the given place. Sprites also need the offset data of their level, and on walls a
// method for each side; skeletons use the position alone.
void RoomItemObjectBase::SetPos(Vector3 pos, RoomDefine::eItemType posType, int level,
                                const RoomItemSetupData& setupData)
{
    if (!RoomUtil::IsTouchItem(posType))
        return;
    bool isWall = posType == RoomDefine::eItemType::Wall;
    Vector3 left{-pos.x, pos.y, pos.z};
    Place onRight = isWall ? &RoomSpriteController::SetPosWallRight : &RoomSpriteController::SetPos;
    Place onLeft = isWall ? &RoomSpriteController::SetPosWallLeft : &RoomSpriteController::SetPos;
    switch (parts) {
    case eParts::Skeleton: return skeletons[0]->sceneObject->SetLocalPosition(pos);
    case eParts::SkeletonLR:
        skeletons[0]->sceneObject->SetLocalPosition(left);
        return skeletons[1]->sceneObject->SetLocalPosition(pos);
    case eParts::Sprite: return PlaceSprite(*sprites[0], onRight, pos, setupData, level, Invert::None);
    case eParts::SpriteLR:
        PlaceSprite(*sprites[0], onLeft, left, setupData, level, Invert::L);
        return PlaceSprite(*sprites[1], onRight, pos, setupData, level, Invert::R);
    default: return;
    }
}

// The kind of part isn't reset here, so the caller must set it to None or drop the part, as both
// callers do.
void RoomItemObjectBase::DestroyAll()
{
    Each([](auto& picture) { picture.sceneObject->Destroy(); });
    skeletons.Clear();
    sprites.Clear();
}

void RoomItemObjectBase::PlayAnime(const std::string& animeName, bool loop)
{
    for (const auto& skeleton : skeletons)
        skeleton->PlayAnime(animeName, loop);
}

void RoomItemObjectBase::PlayAnimeEx(const std::string& animeName, bool loop)
{
    for (const auto& skeleton : skeletons)
        skeleton->PlayAnimeNoOverlap(animeName, loop);
}

void RoomItemObjectBase::EntryAnime(const std::string& animeName, float delay)
{
    for (const auto& skeleton : skeletons)
        skeleton->EntryAnime(animeName, delay);
}

void RoomItemObjectBase::StopAnimation()
{
    for (const auto& skeleton : skeletons)
        skeleton->StopAnime(0);
}

// Asks only the first skeleton, which speaks for both halves of a mirrored part.
bool RoomItemObjectBase::IsAnimeName(const std::string& name) const
{
    return IsSkeleton() && skeletons[0]->IsAnimation(name);
}
bool RoomItemObjectBase::IsPlayAnime() const { return IsSkeleton() && skeletons[0]->IsPlayAnime(); }
bool RoomItemObjectBase::IsPlayAnimeName(const std::string& name) const
{
    return IsSkeleton() && skeletons[0]->AnimationName() == name;
}

void RoomItemObjectBase::ChangeQuantitySkin(eSkeletonSkinId skin) const
{
    constexpr auto& ALL = SkeletonDefine::ProductQuantitySkinArray;
    // A skeleton gets the new skin only if it has the skins for all quantities; furniture not
    // drawn that way keeps its look.
    for (const auto& skeleton : skeletons)
        if (std::all_of(std::begin(ALL), std::end(ALL), [&](eSkeletonSkinId quantity) {
                return skeleton->FindSkinData(SkeletonDefine::GetSkinName(quantity));
            }))
            skeleton->ChangeSkinWithCheck(skin);
}

void RoomItemObjectBase::SetDepth(int depth)
{
    Each([depth](auto& picture) { picture.SetDepth(depth); });
}

void RoomItemObjectBase::SetColor(Color color)
{
    Each([color](auto& picture) { picture.SetCurColor(color); });
}

void RoomItemObjectBase::SetActive(bool active)
{
    Each([active](auto& picture) { picture.SetActive(active); });
}

void RoomItemObjectBase::SetActive(DirType dirType)
{
    // Looked up before anything is hidden, so a direction without a picture leaves the part as it
    // is. A part that isn't mirrored shows its single picture for any direction.
    Ref<SceneObject> shown = GetGameObject(dirType);
    if (!shown)
        return;
    SetActive(false);
    shown->SetActive(true);
}

// A mirrored part answers -1 for directions other than Left and Right, and the getters turn that
// into null.
int RoomItemObjectBase::IndexOf(DirType dirType) const
{
    if (!IsReverse())
        return 0;
    return dirType == DirType::Left ? 0 : dirType == DirType::Right ? 1 : -1;
}

// Skeletons are tried first. A part holds only one of the two kinds, so at most one lookup finds
// something.
Ref<SceneObject> RoomItemObjectBase::GetGameObject(DirType dirType) const
{
    if (auto skeleton = GetSkeletonAnimation(dirType))
        return skeleton->sceneObject;
    auto sprite = GetSpriteHandle(dirType);
    return sprite ? sprite->sceneObject : nullptr;
}

Ref<SkeletonController> RoomItemObjectBase::GetSkeletonAnimation(DirType dirType) const
{
    int index = IndexOf(dirType);
    return IsSkeleton() && index >= 0 ? skeletons[index] : nullptr;
}

Ref<RoomSpriteController> RoomItemObjectBase::GetSpriteHandle(DirType dirType) const
{
    int index = IndexOf(dirType);
    return !sprites.IsEmpty() && index >= 0 ? sprites[index] : nullptr;
}

// Null for a part that the setup data says doesn't exist; Each and Any rely on this.
static std::unique_ptr<RoomItemObjectBase> CreatePart(const RoomItemSetupData::PartsData& data, Ref<SceneObject> parent)
{
    if (!data.isExist)
        return nullptr;
    auto part = std::make_unique<RoomItemObjectBase>();
    part->Create(parent, data.isSkeleton, data.isReverse);
    return part;
}

void RoomItemObject::Create(const RoomItemSetupData& setupData, Ref<SceneObject> parent)
{
    BaseObject = CreatePart(setupData.basePartsData, parent);
    FrontObject = CreatePart(setupData.frontPartsData, parent);
}

// The parts are dropped along with their pictures, so Create can be called again, as after a
// level-up.
void RoomItemObject::DestroyAll()
{
    Each([](RoomItemObjectBase& part) { part.DestroyAll(); });
    BaseObject = nullptr;
    FrontObject = nullptr;
}

void RoomItemObject::Each(const std::function<void(RoomItemObjectBase&)>& action) const
{
    if (BaseObject)
        action(*BaseObject);
    if (FrontObject)
        action(*FrontObject);
}

bool RoomItemObject::Any(const std::function<bool(const RoomItemObjectBase&)>& test) const
{
    return (BaseObject && test(*BaseObject)) || (FrontObject && test(*FrontObject));
}

// Parts that lack the animation are left as they are, so a base may move while its front stays
// still.
void RoomItemObject::PlayWaitAnime(const std::string& idleAnimeName)
{
    Each([&](RoomItemObjectBase& part) {
        if (part.IsAnimeName(idleAnimeName))
            part.PlayAnimeEx(idleAnimeName, true);
    });
}

// Adds the idle animation behind the current one instead of cutting that off.
void RoomItemObject::EntryWaitAnime()
{
    Each([](RoomItemObjectBase& part) {
        if (part.IsAnimeName(IDLE))
            part.EntryAnime(IDLE, 0);
    });
}

void RoomItemObject::PlayMoveLvupAnime()
{
    Each([](RoomItemObjectBase& part) {
        if (part.IsAnimeName(LEVEL_UP))
            part.PlayAnime(LEVEL_UP, true);
    });
}

// Differs from PlayMoveLvupAnime only in going through PlayAnimeNoOverlap; both loop.
void RoomItemObject::PlayMoveLvupAnimeEx() { PlayWaitAnime(LEVEL_UP); }

void RoomItemObject::StopNonTargetAnime(const std::string& targetAnime)
{
    Each([&](RoomItemObjectBase& part) {
        // Sprite parts count as not playing the target, but stopping them does nothing.
        if (!part.IsPlayAnimeName(targetAnime))
            part.StopAnimation();
    });
}

void RoomItemObject::StopAnimation()
{
    Each([](RoomItemObjectBase& part) { part.StopAnimation(); });
}

void RoomItemObject::ChangeQuantitySkin(eSkeletonSkinId skin) const
{
    Each([skin](RoomItemObjectBase& part) { part.ChangeQuantitySkin(skin); });
}

// Tells whether a part has this animation at all, not whether it is running now.
bool RoomItemObject::IsPlayWaitAnime(const std::string& idleAnime) const
{
    return Any([&](const RoomItemObjectBase& part) { return part.IsAnimeName(idleAnime); });
}

// True as soon as one of the parts is playing; sprites never count.
bool RoomItemObject::IsPlayAnime() const
{
    return Any([](const RoomItemObjectBase& part) { return part.IsPlayAnime(); });
}
