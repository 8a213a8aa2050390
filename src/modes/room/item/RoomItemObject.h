// The one or two pictures of an item, the one behind whoever uses it and the one before him. Each is a figure or a flat
// picture, and is mirrored for the left side or has a drawing of its own for it.
#pragma once

#include "modes/room/data/RoomItemSetupData.h"

#include <functional>
#include <memory>

class RoomSpriteController;
class SceneObject;
class SkeletonController;
enum class eResourceId : int;
enum class eSkeletonSkinId : int;

enum class eRoomItemPart { Front, Back };

class RoomItemObjectBase {
public:
    using DirType = RoomDefine::DirType;
    enum class eParts { None, Skeleton, SkeletonLR, Sprite, SpriteLR, MAXl };

    void Create(Ref<SceneObject> parent, bool isSkeleton, bool isReverse);
    void ChangeObjectBase(int itemId, int itemLevel);    // loads what it shows
    void ChangeObjectFront(int itemId, int itemLevel);
    void SetPos(Vector3 pos, RoomDefine::eItemType posType, int level, const RoomItemSetupData& setupData);
    void DestroyAll();

    // Figures only
    void PlayAnime(const std::string& animeName, bool loop);
    void PlayAnimeEx(const std::string& animeName, bool loop);   // goes on if it plays already
    void EntryAnime(const std::string& animeName, float delay);   // after the present one, and then for ever
    void StopAnimation();
    bool IsAnimeName(const std::string& animeName) const;        // it has one
    bool IsPlayAnime() const;
    bool IsPlayAnimeName(const std::string& name) const;
    void ChangeQuantitySkin(eSkeletonSkinId skin) const;         // if it has one for each quantity

    void SetDepth(int depth);
    void SetColor(Color color);
    void SetActive(bool active);
    void SetActive(DirType dirType);   // the drawing for that side
    Ref<SceneObject> GetGameObject(DirType dirType) const;
    Ref<SkeletonController> GetSkeletonAnimation(DirType dirType) const;
    Ref<RoomSpriteController> GetSpriteHandle(DirType dirType) const;

    bool IsSkeleton() const { return parts == eParts::Skeleton || parts == eParts::SkeletonLR; }
    bool IsReverse() const { return parts == eParts::SkeletonLR || parts == eParts::SpriteLR; }

private:
    template <class Action>
    void Each(Action action) const;       // all that it shows
    int IndexOf(DirType dirType) const;   // -1: none
    void LoadFigures(eResourceId single, eResourceId left, eResourceId right, int itemId, int itemLevel);
    void LoadPictures(eRoomItemPart depth, int itemId, int itemLevel);

    eParts parts = eParts::None;
    List<Ref<SkeletonController>> skeletons;   // the left one first when there are two
    List<Ref<RoomSpriteController>> sprites;
};

class RoomItemObject {
public:
    using eDepth = eRoomItemPart;
    enum class eDirection { Normal, Right, Left };

    void Create(const RoomItemSetupData& setupData, Ref<SceneObject> parent);
    void DestroyAll();

    bool IsBase() const { return BaseObject != nullptr; }
    bool IsFront() const { return FrontObject != nullptr; }

    void PlayWaitAnime(const std::string& idleAnimeName);
    void EntryWaitAnime();
    void PlayMoveLvupAnime();
    void PlayMoveLvupAnimeEx();
    void StopNonTargetAnime(const std::string& targetAnime);
    void StopAnimation();
    void ChangeQuantitySkin(eSkeletonSkinId skin) const;
    bool IsPlayWaitAnime(const std::string& idleAnime) const;   // it has it
    bool IsPlayAnime() const;

    std::unique_ptr<RoomItemObjectBase> BaseObject, FrontObject;

private:
    void Each(const std::function<void(RoomItemObjectBase&)>& action) const;
    bool Any(const std::function<bool(const RoomItemObjectBase&)>& test) const;
};
