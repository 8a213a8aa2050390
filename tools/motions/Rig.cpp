/*
 * Turns a rig's text into a skeleton, and joins it with the motions that are asked for. The
 * constructor keeps each line by its first word and builds bones, slots and skins as it meets
 * them, so a bone must stand below its parent, a slot below its bone and a skin below the slots it
 * changes. Motions are only worked out later, when Whole, Form or another caller needs them.
 * Places are given in the drawing, where y grows downward, and are turned round for the skeleton.
 */
#include "tools/motions/Rig.h"

#include <algorithm>

Rig::Rig(const std::filesystem::path& path) : file(path.filename().string())
{
    Statement root;
    ReadDrawing(path, root);
    // ReadSlot and ReadSkin use this first skin, so it must be there before any line is read.
    skeleton.skins.Add({"default", {}});
    skeleton.mix = 0.1f;
    for (const Statement& line : root.inner) {
        const std::string& kind = line.words[0];
        lines[kind].push_back(line);
        if (kind == "bone")
            ReadBone(line);
        else if (kind == "slot")
            ReadSlot(line);
        else if (kind == "skin")
            ReadSkin(line);
        else if (kind == "layered")
            isLayered = true;
    }
}

const std::vector<Statement>& Rig::Lines(const std::string& kind) const
{
    // Static, so that the reference stays valid when there is no such line.
    static const std::vector<Statement> NONE;
    auto found = lines.find(kind);
    return found == lines.end() ? NONE : found->second;
}

// A slot that only this one has lies behind all others.
SkeletonFile Rig::SkeletonAs(const Statement& line) const
{
    // Works on a copy, since reading more bones and slots changes the rig.
    Rig own = *this;
    for (const Statement& more : line.inner) {
        if (more.words[0] == "slot") {
            own.ReadSlot(more);
            // ReadSlot adds at the end, which is the front; this brings the slot to the back. Of
            // several, the last one read lies furthest back.
            own.skeleton.slots.Insert(0, own.skeleton.slots.Last());
            own.skeleton.slots.RemoveAt(own.skeleton.slots.Count() - 1);
        } else {
            own.ReadBone(more);
        }
    }
    // Everything hangs on the first bone, so its scale and height move the whole figure.
    SkeletonFile::Bone& root = own.skeleton.bones[0];
    root.scaleX = root.scaleY = float(line.Option("size", 1));
    root.y = float(line.Option("up", 0));
    return own.skeleton;
}

int Rig::IndexOf(const std::string& bone) const
{
    for (size_t i = 0; i < bones.size(); i++)
        if (bones[i].name == bone)
            return int(i);
    return -1;
}

// bone NAME PARENT x,y: where it turns, in the drawing
void Rig::ReadBone(const Statement& line)
{
    if (line.words.size() < 2 || line.points.size() != 1)
        throw DrawingError(line.place + ": a bone needs its name, its parent (but for the first), and its place");
    Bone bone{line.words[1], -1, line.points[0], line.Option("loose", 0), line.Option("length", 100)};
    std::string parent;
    if (!bones.empty()) {
        parent = line.words.size() > 2 ? line.words[2] : "";
        bone.parent = IndexOf(parent);
        if (bone.parent < 0)
            throw DrawingError(line.place + ": there is no bone '" + parent + "' above");
        // From here on the place counts from the parent: 110,170 under a parent at 100,200 is
        // 10,-30, and the skeleton gets 10,30.
        bone.at = bone.at - places[parent];
    }
    // The place in the drawing is kept for the bones and slots that will hang on this one.
    places[bone.name] = line.points[0];
    bool isFirst = bones.empty();   // it stands on the ground, at 0,0
    skeleton.bones.Add({bone.name, parent, isFirst ? 0 : float(bone.at.x), isFirst ? 0 : float(-bone.at.y)});
    bones.push_back(bone);
}

// slot NAME BONE: shows the piece of that name. With more words the pieces are called NAME_WORD, and the first is
// shown. With corners it is a box, which shows nothing.
void Rig::ReadSlot(const Statement& line)
{
    if (line.words.size() < 3 || IndexOf(line.words[2]) < 0)
        throw DrawingError(line.place + ": a slot needs its name and a bone");
    const std::string& name = line.words[1];
    Point ground = places[bones[0].name], at = places[line.words[2]];
    List<SkeletonFile::Attachment>& attachments = skeleton.skins[0].attachments;
    // The corners count from the bone, as x and y in turn. A box is not noted in shown, so motions
    // don't reset it.
    if (!line.points.empty()) {
        SkeletonFile::Attachment box;
        box.slot = box.name = name;
        for (Point corner : line.points) {
            box.box.Add(float(corner.x - at.x));
            box.box.Add(float(at.y - corner.y));
        }
        attachments.Add(box);
        skeleton.slots.Add({name, line.words[2], name, {}});
        return;
    }
    std::vector<std::string> pieces;
    // The words "slot eyes head open shut" give eyes_open and eyes_shut.
    for (size_t i = 3; i < line.words.size(); i++)
        pieces.push_back(name + "_" + line.words[i]);
    if (pieces.empty())
        pieces = {name};
    for (const std::string& piece : pieces) {   // they know their place on the ground
        SkeletonFile::Attachment attachment;
        attachment.slot = name;
        attachment.name = piece;
        // Takes back the bone's distance from the ground: with the ground at 100,300 and the bone
        // at 120,180 this is -20,-120.
        attachment.x = float(ground.x - at.x);
        attachment.y = float(at.y - ground.y);
        attachments.Add(attachment);
    }
    skeleton.slots.Add({name, line.words[2], pieces[0], {}});
    shown[name] = pieces[0];
}

// skin joy eyes_open=eyes_happy ...: what a slot shows as eyes_open is the piece eyes_happy there
void Rig::ReadSkin(const Statement& line)
{
    SkeletonFile::Skin skin{line.words.at(1), {}};
    for (SkeletonFile::Attachment attachment : skeleton.skins[0].attachments)
        if (auto own = line.options.find(attachment.name); own != line.options.end()) {
            // The piece keeps its name, by which motions ask for it, and only what it shows is
            // exchanged.
            attachment.region = own->second;
            skin.attachments.Add(attachment);
        }
    // Fewer hits than options means that a name was not found.
    if (skin.attachments.Count() != int(line.options.size()))
        throw DrawingError(line.place + ": this skin names a piece that no slot shows");
    skeleton.skins.Add(skin);
}

SkeletonFile Rig::Whole() const
{
    SkeletonFile whole = skeleton;
    for (const Statement& line : Lines("motion"))
        for (size_t i = 1; i < line.words.size(); i++)
            if (i == 1 || line.words[i] != "loop")
                whole.animations.Add(MakeMotion(line.words[i], 0, line.words[i]));
    return whole;
}

// form NAME... NAME=MOTION...: the names begin with the unit's number, and those before the first = with the form's, 1.
SkeletonFile Rig::Form(const std::string& unit, int weaponType) const
{
    SkeletonFile whole = skeleton;
    // For unit 100101, the word idle gives 100101_1_idle, and 2_idle=idle gives 100101_2_idle. The
    // form line itself starts at 1 to skip its kind; the lines inside it have none.
    auto add = [&](const Statement& line, size_t first) {
        for (size_t i = first; i < line.words.size(); i++)
            whole.animations.Add(MakeMotion(line.words[i], weaponType, unit + "_1_" + line.words[i]));
        for (const auto& [name, motion] : line.options)
            whole.animations.Add(MakeMotion(motion, weaponType, unit + "_" + name));
    };
    for (const Statement& line : Lines("form")) {
        add(line, 1);
        for (const Statement& more : line.inner)
            add(more, 0);
    }
    return whole;
}
