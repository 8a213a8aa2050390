// What all figures of one kind share: bones, slots and skins as a file brought them, and the motions that were added.
#pragma once

#include "engine/skeleton/SkeletonFile.h"

#include <memory>

// A part of the picture that hangs at a bone, or a box that nobody sees.
struct Attachment {
    std::string name;
    bool isBox = false;
    std::vector<Vector2> corners;   // seen from the bone; of a picture: lower left, upper left, upper right, lower right
    Rect uv;                        // x and y belong to the upper left corner
};

struct Skin {
    std::string name;
    std::vector<std::vector<std::unique_ptr<Attachment>>> slots;   // by the slot's index

    const Attachment* Find(int slot, std::string_view attachment) const;   // null when there is none
};

class SkeletonData {
public:
    // Everything is multiplied by the scale. The picture's size is in pixels.
    SkeletonData(const SkeletonFile& file, float scale, Vector2 pictureSize);

    struct BoneData {
        std::string name;
        int parent = -1;
        Vector2 position, scale;
        float rotation = 0;
    };
    struct SlotData {
        std::string name;
        int bone = 0;
        std::string attachment;
        Color color;
    };

    float width = 0, height = 0;
    std::vector<BoneData> bones;   // parents first
    std::vector<SlotData> slots;   // from back to front
    std::vector<std::unique_ptr<Skin>> skins;   // at least one, which the others fall back on

    int FindBoneIndex(std::string_view name) const;   // -1 when there is none
    int FindSlotIndex(std::string_view name) const;
    const Skin* FindSkin(std::string_view name) const;   // null when there is none
    const Skin& DefaultSkin() const { return *skins[0]; }

    // Motions may go while somebody still plays them.
    using Animation = std::shared_ptr<const SkeletonAnimation>;
    const Dictionary<std::string, Animation>& Animations() const { return animations; }
    Animation FindAnimation(const std::string& name) const { return animations.Get(name, nullptr); }
    void AddAnimation(SkeletonAnimation animation);   // in place of one of the same name
    void RemoveAnimation(const std::string& name) { animations.Remove(name); }

    float Mix(const std::string& from, const std::string& to) const;   // seconds of the change between two motions
    void SetMix(const std::string& from, const std::string& to, float duration);

private:
    void AddSkin(const SkeletonFile& file, const SkeletonFile::Skin& from, Vector2 pictureSize);
    void Place(Attachment& attachment, const SkeletonFile::Attachment& part, const SkeletonFile::Region& region,
               float density) const;

    float scale;
    Dictionary<std::string, Animation> animations;
    List<SkeletonFile::Mix> mixes;
    float otherMix;
};
