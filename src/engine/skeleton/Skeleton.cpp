/*
 * Poses one figure over shared, constant SkeletonData and turns the pose into vertices. Bones and
 * slots run parallel to the lists in the data, so one index serves both. After a change to bones
 * or flips, UpdateWorldTransform has to run before BoxBounds and AppendQuads, which read the world
 * axes of the bones. A slot keeps the name it is to show apart from the attachment found for it,
 * so that a new skin or an exchange can look the names up again.
 */
#include "engine/skeleton/Skeleton.h"

#include <algorithm>
#include <limits>
#include <numeric>

// Taken from the right axis alone, from -180 to 180: an unturned root of scale 1 under flipX has
// the axis (-1, 0) and answers 180.
float Bone::WorldRotation() const { return std::atan2(right.y, right.x) * DEGREES_PER_RADIAN; }

// The class declares bones and slots before data, so both are sized from shared before it is moved
// away. With data declared first they would read a null pointer.
Skeleton::Skeleton(std::shared_ptr<const SkeletonData> shared)
    : bones(shared->bones.size()), slots(shared->slots.size()), data(std::move(shared))
{
    SetToSetupPose();
    UpdateWorldTransform();
}

Bone* Skeleton::FindBone(std::string_view name)
{
    int index = data->FindBoneIndex(name);
    return index < 0 ? nullptr : &bones[index];
}

void Skeleton::SetBoneToSetupPose(int index)
{
    const SkeletonData::BoneData& rest = data->bones[index];
    bones[index].position = rest.position;
    bones[index].scale = rest.scale;
    bones[index].rotation = rest.rotation;
}

void Skeleton::SetSlotToSetupPose(int index)
{
    slots[index].color = data->slots[index].color;
    Show(index, data->slots[index].attachment);
}

void Skeleton::SetOrderToSetupPose()
{
    drawOrder.resize(slots.size());
    std::iota(drawOrder.begin(), drawOrder.end(), 0);
}

void Skeleton::SetSlotsToSetupPose()
{
    SetOrderToSetupPose();
    for (size_t i = 0; i < slots.size(); i++)
        SetSlotToSetupPose(static_cast<int>(i));
}

void Skeleton::SetToSetupPose()
{
    for (size_t i = 0; i < bones.size(); i++)
        SetBoneToSetupPose(static_cast<int>(i));
    SetSlotsToSetupPose();
}

void Skeleton::UpdateWorldTransform()
{
    for (size_t i = 0; i < bones.size(); i++) {
        Bone& bone = bones[i];
        float angle = bone.rotation / DEGREES_PER_RADIAN, cos = std::cos(angle), sin = std::sin(angle);
        Vector2 right = Vector2{cos, sin} * bone.scale.x, up = Vector2{-sin, cos} * bone.scale.y;
        Vector2 position = bone.position;
        // Parents stand before their children in the data, so the parent's world is already that
        // of this pass. A parent at (10, 0), turned by 90 degrees, has the right axis (0, 1); a
        // child at (5, 0) then comes to (10, 5).
        if (int parent = data->bones[i].parent; parent >= 0) {
            const Bone& above = bones[parent];
            position = above.ToWorld(position);
            bone.right = above.right * right.x + above.up * right.y;
            bone.up = above.right * up.x + above.up * up.y;
        } else {
            // Only roots are mirrored. Children get it through the axes of their parents, and a
            // second mirroring would undo the first.
            Vector2 side{flipX ? -1.0f : 1.0f, flipY ? -1.0f : 1.0f};
            position = {position.x * side.x, position.y * side.y};
            bone.right = {right.x * side.x, right.y * side.y};
            bone.up = {up.x * side.x, up.y * side.y};
        }
        bone.worldX = position.x;
        bone.worldY = position.y;
    }
}

bool Skeleton::SetSkin(std::string_view name)
{
    const Skin* found = data->FindSkin(name);
    if (!found)
        return false;
    skin = found;
    ShowAgain();
    return true;
}

void Skeleton::ShowAgain()
{
    for (size_t i = 0; i < slots.size(); i++)
        slots[i].attachment = GetAttachment(static_cast<int>(i), slots[i].name);
}

// An exchange counts even when its attachment is null, which hides a part that the skins do have.
// The slot becomes an index in Skin::Find, so negative ones must end here.
const Attachment* Skeleton::GetAttachment(int slot, std::string_view name) const
{
    if (slot < 0 || name.empty())
        return nullptr;
    for (const Exchanged& other : exchanged)
        if (other.slot == slot && other.name == name)
            return other.attachment;
    const Attachment* own = skin ? skin->Find(slot, name) : nullptr;
    return own ? own : data->DefaultSkin().Find(slot, name);
}

void Skeleton::Show(int slot, const std::string& name)
{
    // An equal name needs no new lookup, because SetSkin and SetAttachment call ShowAgain
    // themselves.
    if (slots[slot].name == name)
        return;
    slots[slot].name = name;
    slots[slot].attachment = GetAttachment(slot, name);
}

void Skeleton::SetAttachment(int slot, const std::string& name, const Attachment* attachment)
{
    // One entry is kept for each slot and name, so a later exchange replaces the earlier. The
    // pointer isn't owned: the attachment must live as long as this figure may show it.
    auto known = std::ranges::find_if(exchanged, [&](const Exchanged& e) { return e.slot == slot && e.name == name; });
    if (known != exchanged.end())
        known->attachment = attachment;
    else
        exchanged.push_back({slot, name, attachment});
    ShowAgain();
}

bool Skeleton::BoxBounds(int slot, Vector2& center, Vector2& size) const
{
    constexpr float FAR = std::numeric_limits<float>::max();
    Vector2 low{FAR, FAR}, high{-FAR, -FAR};
    if (slot >= 0)
        for (const auto& attachment : data->DefaultSkin().slots[slot])
            for (size_t i = 0; attachment->isBox && i < attachment->corners.size(); i++) {
                Vector2 corner = bones[data->slots[slot].bone].ToWorld(attachment->corners[i]);
                low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
                high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
            }
    // The limits start crossed and stay so only when no corner was met; center and size are left
    // alone then. Corners (0, 0) and (4, 2) give the center (2, 1) and the size (4, 2).
    if (low.x > high.x)
        return false;
    center = (low + high) * 0.5f;
    size = high - low;
    return true;
}

void Skeleton::AppendQuads(std::vector<Vertex>& vertices, float scale) const
{
    for (int index : drawOrder) {
        const Slot& slot = slots[index];
        if (!slot.attachment || slot.attachment->isBox)
            continue;
        const Bone& bone = bones[data->slots[index].bone];
        const std::vector<Vector2>& corners = slot.attachment->corners;
        const Rect& uv = slot.attachment->uv;
        uint32_t packed = PackColor(color * slot.color);
        // Relies on the corner order of SkeletonData::Place. The picture's y counts downwards, so
        // the lower corners take uv.y + uv.height.
        vertices.push_back({bone.ToWorld(corners[0]) * scale, {uv.x, uv.y + uv.height}, packed});
        vertices.push_back({bone.ToWorld(corners[1]) * scale, {uv.x, uv.y}, packed});
        vertices.push_back({bone.ToWorld(corners[2]) * scale, {uv.x + uv.width, uv.y}, packed});
        vertices.push_back({bone.ToWorld(corners[3]) * scale, {uv.x + uv.width, uv.y + uv.height}, packed});
    }
}
