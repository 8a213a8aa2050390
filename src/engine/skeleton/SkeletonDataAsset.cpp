/*
 * Loads a figure's file and picture, and builds the SkeletonData that its live figures share. A
 * file that can stand alone is built at once; one whose first bone hangs at a parent has no data
 * until BuildSkeletonData joins it with a shared skeleton. The parsed file is kept unchanged, so
 * the data can be built again at another scale. Motions are added to the data of the moment, which
 * must exist by then.
 */
#include "engine/skeleton/SkeletonDataAsset.h"

#include "engine/base/Json.h"
#include "engine/skeleton/SkeletonBinary.h"

#include <stdexcept>

SkeletonDataAsset::SkeletonDataAsset(const std::string& json, std::string png)
{
    // Written as a negation so that a density that is no number fails too. SkeletonData::Place
    // divides by it.
    if (!FromJson(json, file) || !(file.density > 0))
        throw std::runtime_error("a figure's file is a JSON object with regions, bones, slots, skins and motions, and a "
                                 "density above 0");
    // Must come before Build, which needs the picture's size.
    texture = std::make_unique<Texture>(std::move(png));
    texture->filter = Texture::SMOOTH;
    material = std::make_unique<Material>(Shader::Find("Halvane/Custom/VertexColorPremultiplyAlphaOffset"));
    material->SetTexture(texture.get());
    bool isWhole = file.bones.IsEmpty() || file.bones[0].parent.empty();
    if (isWhole)   // else its bones hang at those of the skeleton that it shares
        Build(file, 1);
}

void SkeletonDataAsset::Build(const SkeletonFile& whole, float scale)
{
    // A new object takes the place of the old one, which lives on with the figures that hold it.
    // It has only the motions in whole; those from AddAnimations aren't carried over. If building
    // throws, the old data and scale stay.
    data = std::make_shared<SkeletonData>(whole, scale, Vector2(texture->Width(), texture->Height()));
    builtScale = scale;
}

void SkeletonDataAsset::SetScale(float scale)
{
    if (scale != builtScale)
        Build(file, scale);
}

// A record of the same name is replaced, others are added.
template <class Record>
static void Complete(List<Record>& all, const List<Record>& own)
{
    // Replacing in place keeps parents before children, and added bones stand behind, where they
    // can hang at any bone of the base.
    for (const Record& record : own) {
        int place = 0;
        while (place < all.Count() && all[place].name != record.name)
            place++;
        if (place < all.Count())
            all[place] = record;
        else
            all.Add(record);
    }
}

static void CompleteSkin(List<SkeletonFile::Skin>& skins, const SkeletonFile::Skin& own)
{
    for (SkeletonFile::Skin& skin : skins) {
        if (skin.name != own.name)
            continue;
        for (const SkeletonFile::Attachment& next : own.attachments) {
            // A part is known by slot and name together, as one name may occur in several slots.
            skin.attachments.RemoveAll([&](const auto& old) { return old.slot == next.slot && old.name == next.name; });
            skin.attachments.Add(next);
        }
        return;
    }
    skins.Add(own);
}

void SkeletonDataAsset::BuildSkeletonData(const std::string& baseBinary, float scale)
{
    // hasBase tells a joined skeleton from one that the constructor built alone at the same scale.
    if (hasBase && scale == builtScale)
        return;
    SkeletonFile whole;
    if (!ReadSkeletonBinary(baseBinary, whole))
        throw std::runtime_error("the file of the skeleton that small figures share is none; build or fetch it again");
    for (const SkeletonFile::Skin& own : file.skins)
        CompleteSkin(whole.skins, own);
    Complete(whole.bones, file.bones);
    Complete(whole.slots, file.slots);
    Complete(whole.animations, file.animations);
    whole.mixes.AddRange(file.mixes);
    // Regions are pixels in this figure's own picture, so those of the base can't be used. Base
    // attachments without a region here are dropped by SkeletonData::AddSkin.
    whole.regions = file.regions;
    whole.density = file.density;
    whole.width = file.width;
    whole.height = file.height;
    Build(whole, scale);
    hasBase = true;
}

List<std::string> SkeletonDataAsset::AddAnimations(const std::string& binary)
{
    List<std::string> names;
    List<SkeletonAnimation> added;
    // Bytes that are no such file leave the list empty, and so no names are answered.
    ReadAnimationBinary(binary, added);
    for (SkeletonAnimation& animation : added) {
        // Noted before the motion is moved away, and also for one that is there already.
        names.Add(animation.name);
        if (!data->FindAnimation(animation.name))
            data->AddAnimation(std::move(animation));
    }
    return names;
}

void SkeletonDataAsset::RemoveAnimations(const List<std::string>& names)
{
    for (const std::string& name : names)
        data->RemoveAnimation(name);
}
