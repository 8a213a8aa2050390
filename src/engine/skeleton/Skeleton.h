// One figure in its present pose. Motions write to its bones and slots (AnimationState); its world is the space of the
// object that carries it.
#pragma once

#include "engine/render/Drawable.h"
#include "engine/skeleton/SkeletonData.h"

struct Bone {
    // Seen from its parent. Worlds follow with UpdateWorldTransform.
    Vector2 position, scale{1, 1};
    float rotation = 0;

    float worldX = 0, worldY = 0;
    float WorldRotation() const;   // degrees
    Vector2 ToWorld(Vector2 point) const
    {
        return {worldX + point.x * right.x + point.y * up.x, worldY + point.x * right.y + point.y * up.y};
    }

    Vector2 right{1, 0}, up{0, 1};   // its axes in the world
};

class Skeleton {
public:
    explicit Skeleton(std::shared_ptr<const SkeletonData> data);   // at rest

    const SkeletonData& Data() const { return *data; }

    struct Slot {
        std::string name;                        // of the attachment that it is to show; a skin may lack it
        const Attachment* attachment = nullptr;
        Color color;
    };
    std::vector<Bone> bones;   // as in the data
    std::vector<Slot> slots;
    std::vector<int> drawOrder;   // indexes of slots, from back to front
    Color color = WHITE;
    bool flipX = false, flipY = false;

    Bone* FindBone(std::string_view name);   // null when there is none
    int FindSlotIndex(std::string_view name) const { return data->FindSlotIndex(name); }

    void SetBoneToSetupPose(int bone);
    void SetSlotToSetupPose(int slot);
    void SetOrderToSetupPose();
    void SetSlotsToSetupPose();   // with their order
    void SetToSetupPose();
    void UpdateWorldTransform();

    // Null until one was chosen: the default skin alone counts then.
    const Skin* GetSkin() const { return skin; }
    bool SetSkin(std::string_view name);   // false, and nothing changed, when there is none

    // As this figure has it: exchanged by SetAttachment, else of its skin, else of the default one; or null.
    const Attachment* GetAttachment(int slot, std::string_view name) const;
    void Show(int slot, const std::string& name);   // "" for nothing
    // From now on this figure, and no other of its kind, shows it wherever the slot is to show one of this name.
    void SetAttachment(int slot, const std::string& name, const Attachment* attachment);

    // The middle and size of the box attachments that a slot has in the default skin; false when there is none.
    bool BoxBounds(int slot, Vector2& center, Vector2& size) const;

    // Four corners for each visible part, as drawables take them, from back to front.
    void AppendQuads(std::vector<Vertex>& vertices, float scale = 1) const;

private:
    struct Exchanged {
        int slot;
        std::string name;
        const Attachment* attachment;
    };

    void ShowAgain();

    std::shared_ptr<const SkeletonData> data;
    const Skin* skin = nullptr;
    std::vector<Exchanged> exchanged;
};
