/*
 * Turns a modeler's pieces and the motion lines of its source into a skeleton list and a sheet of
 * pictures. DrawFigure frames the pieces, lets Sheet find places for them, and then fills a
 * SkeletonFile with bones, slots, skins, regions and animations. Places must be settled before
 * regions are written, and motions before AddExcitement copies one. The sheet itself isn't painted
 * there: the Figure carries a function that does it when called, and KeepFigure hands that on to
 * the kit.
 */
#include "tools/furniture/Figure.h"

#include "engine/base/Json.h"
#include "engine/skeleton/SkeletonFile.h"

#include <algorithm>
#include <map>
#include <utility>

static constexpr int GUTTER = 4;   // pixels of nothing around each piece
static const std::string STILL = "still";

namespace {

// One picture on the sheet. The mesh is borrowed from a modeler, so a piece, or a copy of it, is
// useful just as long as that modeler lives.
struct Piece {
    std::string name;
    ScreenPoint pivot, middle;   // from the hold, y up
    Frame frame;
    int x = 0, y = 0;   // in the picture
    int number;         // 0: what stands still
    const Mesh* mesh;
};

// BONE CHANNEL frame,value ...: runs smoothly from key to key.
void AddTrack(const Statement& line, bool isMirrored, SkeletonAnimation& motion)
{
    const std::string &bone = line.words[0], &channel = line.words.at(1);
    float side = isMirrored ? -1 : 1;
    // Keys lie flat in one list: time, curve, then the values of the channel. For "turn", frame 15
    // with value 20 becomes 0.5, SMOOTH, -20, or 20 if mirrored.
    auto add = [&](List<float>& keys, const std::function<std::vector<float>(float)>& values) {
        for (Point key : line.points) {
            keys.Add(float(key.x) / 30);
            keys.Add(key.isCorner ? SkeletonAnimation::LINEAR : SkeletonAnimation::SMOOTH);
            for (float value : values(float(key.y)))
                keys.Add(value);
        }
    };
    // Alpha belongs to the slot, not the bone. The same name serves for both, because DrawFigure
    // names them alike.
    if (channel == "alpha") {
        SkeletonAnimation::SlotTrack track;
        track.slot = bone;
        add(track.color, [](float value) { return std::vector<float>{1, 1, 1, value}; });
        motion.slots.Add(track);
        return;
    }
    SkeletonAnimation::BoneTrack track;
    track.bone = bone;
    // Mirroring changes the sign of turns and of steps ahead; heights and sizes stay as they are.
    if (channel == "turn")
        add(track.rotate, [&](float value) { return std::vector<float>{-value * side}; });
    else if (channel == "up")
        add(track.move, [](float value) { return std::vector<float>{0, value}; });
    else if (channel == "ahead")
        add(track.move, [&](float value) { return std::vector<float>{value * side, 0}; });
    else if (channel == "high")
        add(track.scale, [](float value) { return std::vector<float>{1, value}; });
    else if (channel == "wide")
        add(track.scale, [](float value) { return std::vector<float>{value, 1}; });
    else if (channel == "size")
        add(track.scale, [](float value) { return std::vector<float>{value, value}; });
    else
        throw DrawingError(line.place + ": nobody knows how to move '" + channel + "'");
    motion.bones.Add(track);
}

// BONE way frame,x,y ...: ahead and up at once
void AddWay(const Statement& line, bool isMirrored, SkeletonAnimation& motion)
{
    SkeletonAnimation::BoneTrack track;
    track.bone = line.words[0];
    // The third number of a key arrives as its width: 15,20,8 becomes 0.5, SMOOTH, 20, 8, and
    // mirrored -20 instead of 20.
    for (Point key : line.points)
        track.move.AddRange(
            {float(key.x) / 30, SkeletonAnimation::SMOOTH, float(key.y) * (isMirrored ? -1 : 1), float(key.width)});
    motion.bones.Add(track);
}

// Chosen or carried, furniture goes on as it does by itself, but it can't keep quite still.
void AddExcitement(SkeletonFile& file)
{
    // Backwards from the count at the start, so that animations added at the end aren't visited.
    for (int i = file.animations.Count(); i-- > 0;)
        if (file.animations[i].name == "idle") {
            // A copy, so the idle motion itself stays unchanged and its tracks go on in the new
            // one.
            SkeletonAnimation motion = file.animations[i];
            motion.name = "level_up";
            SkeletonAnimation::BoneTrack whole;
            whole.bone = "root";
            // Even beats have the plain size, odd ones are narrower and taller. A duration of 1
            // gets beats at 0, 0.4 and 0.8. The pieces hang on the root bone, so they stretch
            // together.
            for (int beat = 0; float(beat) * 0.4f <= motion.duration; beat++)
                whole.scale.AddRange(
                    {float(beat) * 0.4f, SkeletonAnimation::SMOOTH, beat % 2 ? 0.985f : 1, beat % 2 ? 1.035f : 1});
            motion.bones.Add(whole);
            file.animations.Add(motion);
        }
}

void AddMotions(const Statement& source, bool isMirrored, SkeletonFile& file)
{
    for (const Statement& line : source.inner) {
        if (line.words[0] != "motion")
            continue;
        // Each name gets a whole animation of its own with the same tracks. Without "frames" it
        // lasts 60 / 30 = 2.
        for (size_t i = 1; i < line.words.size(); i++) {   // it may have several names
            SkeletonAnimation motion;
            motion.name = line.words[i];
            motion.duration = float(line.Option("frames", 60)) / 30;
            for (const Statement& track : line.inner)
                if (track.words.at(1) == "way")
                    AddWay(track, isMirrored, motion);
                else
                    AddTrack(track, isMirrored, motion);
            file.animations.Add(motion);
        }
    }
}

// Frames a piece and notes its pivot and middle as seen from the hold, AT. Number 0 has no entry
// in modeler.pieces, so the others are found at number - 1, and its own pivot stays at the hold.
Piece MakePiece(const std::string& name, const Modeler& modeler, int number, Edges edges, ScreenPoint at)
{
    // What stands still needs more room around it, because its picture also has the shadow.
    float reach = number ? 3 : 15;
    Piece piece{name, {}, {}, {}, 0, 0, number, &modeler.mesh};
    if (number) {
        ScreenPoint pivot = ToScreen(modeler.pieces[size_t(number) - 1].pivot);
        // On the screen y grows downwards, in the skeleton upwards, so the difference is taken the
        // other way round.
        piece.pivot = {pivot.x - at.x, at.y - pivot.y};
    }
    piece.frame = {edges.left - reach, edges.top - reach, int((edges.right - edges.left + 2 * reach) * DENSITY),
                   int((edges.bottom - edges.top + 2 * reach) * DENSITY), DENSITY};
    // Worked out from whole pixels, not from the edges, since cutting off the fraction may have
    // made the frame a little smaller.
    piece.middle = {piece.frame.left + float(piece.frame.width) / DENSITY / 2 - at.x,
                    at.y - piece.frame.top - float(piece.frame.height) / DENSITY / 2};
    return piece;
}

struct Sheet {
    std::vector<Piece> pieces;
    int width = 0, height = 0;

    // The widest piece sets the width, and a row is filled until the next piece doesn't fit. With
    // gutters, widths of 100, 60, 40 and 30 give rows of 100, 60 + 40, and 30.
    void Arrange()   // in rows
    {
        int x = 0, y = 0, rowHeight = 0;
        for (const Piece& piece : pieces)
            width = std::max(width, piece.frame.width + 2 * GUTTER);
        for (Piece& piece : pieces) {
            if (x + piece.frame.width + 2 * GUTTER > width) {
                x = 0;
                // Goes down by the tallest piece of the finished row and starts the next one at 0.
                y += std::exchange(rowHeight, 0);
            }
            piece.x = x + GUTTER, piece.y = y + GUTTER;
            x += piece.frame.width + 2 * GUTTER;
            rowHeight = std::max(rowHeight, piece.frame.height + 2 * GUTTER);
        }
        // The last row is never closed in the loop, so its height is added here.
        height = y + rowHeight;
    }

    std::string Develop(Camera::Ground ground) const
    {
        Picture sheet(width, height);
        std::map<const Mesh*, Camera> cameras;
        for (const Piece& piece : pieces) {
            // Pieces of one mesh share a camera, because setting one up means preparing its sun
            // and sky again.
            const Camera& camera = cameras.try_emplace(piece.mesh, *piece.mesh, "room", ground).first->second;
            Picture part = camera.Take(piece.frame, piece.number);
            for (int row = 0; row < part.height; row++)
                std::copy_n(part.pixels.begin() + row * part.width, part.width,
                            sheet.pixels.begin() + (piece.y + row) * width + piece.x);
        }
        return sheet.EncodePng();
    }
};

// The bone stands at the pivot, so the region is placed by the way from there to its middle:
// middle 12 and pivot 5 give 7.
SkeletonFile::Region RegionOf(const Piece& piece)
{
    return {piece.name,
            float(piece.x),
            float(piece.y),
            float(piece.frame.width),
            float(piece.frame.height),
            piece.middle.x - piece.pivot.x,
            piece.middle.y - piece.pivot.y};
}

void AddShown(const std::string& slot, SkeletonFile::Skin& skin)
{
    SkeletonFile::Attachment shown;
    shown.slot = shown.name = slot;
    skin.attachments.Add(shown);
}

}

Figure DrawFigure(const Modeler& modeler, const Statement& source, Camera::Ground ground, Vector hold, bool isMirrored,
                  const std::vector<FigureSkin>& skins)
{
    ScreenPoint at = ToScreen(hold);
    Sheet sheet;
    std::vector<Piece>& pieces = sheet.pieces;
    for (int i = 0; i <= int(modeler.pieces.size()); i++) {
        Edges edges = modeler.mesh.Around(i);
        // Left beyond right means that nothing was found for this piece. Without a ground there is
        // no shadow either, so it gets no picture.
        if (edges.left > edges.right && ground == Camera::NONE)
            continue;
        if (edges.left > edges.right)   // nothing stands still but the shadow
            edges = modeler.mesh.Around();
        pieces.push_back(MakePiece(i ? modeler.pieces[size_t(i) - 1].name : STILL, modeler, i, edges, at));
    }
    // Pieces up to here get bones and slots; the looks of other skins that follow get just a
    // region.
    size_t own = pieces.size();
    std::string looks;
    for (const auto& [name, look] : skins)
        if (look) {
            pieces.push_back(MakePiece(name + "/" + STILL, *look, 0, look->mesh.Around(0), at));
            // The list shows merely the size of another look, so its mesh is noted too, to tell
            // when the picture changes.
            looks += look->mesh.Bytes();
        }
    sheet.Arrange();

    SkeletonFile file;
    file.density = DENSITY;
    // Read before sorting, while what stands still is in front, if it has a picture.
    file.width = float(pieces[0].frame.width) / DENSITY;
    file.height = float(pieces[0].frame.height) / DENSITY;
    file.bones.Add({"root", "", 0, 0});
    file.skins.Add({"default", {}});
    // Pieces behind come first, and the rest keep their order: still, a, b, c with b behind
    // becomes b, still, a, c. Places on the sheet were given before and move along with the
    // pieces.
    std::stable_sort(pieces.begin(), pieces.begin() + long(own), [&](const Piece& a, const Piece& b) {
        auto isBehind = [&](const Piece& piece) {
            return piece.number && modeler.pieces[size_t(piece.number) - 1].isBehind;
        };
        return isBehind(a) && !isBehind(b);
    });
    for (size_t i = 0; i < own; i++) {
        const Piece& piece = pieces[i];
        file.bones.Add({piece.name, "root", piece.pivot.x, piece.pivot.y});
        SkeletonFile::Slot slot{piece.name, piece.name, piece.name, {}};
        // Begins invisible, but keeps its slot, so that an alpha track can show it.
        if (piece.number && modeler.pieces[size_t(piece.number) - 1].isHidden)
            slot.color = {1, 1, 1, 0};
        file.slots.Add(slot);
        AddShown(piece.name, file.skins[0]);
    }
    for (const auto& [name, look] : skins) {
        SkeletonFile::Skin skin{name, {}};
        // A skin without a look of its own is still listed, but empty.
        if (look)
            AddShown(STILL, skin);
        file.skins.Add(skin);
    }
    for (const Piece& piece : pieces)
        file.regions.Add(RegionOf(piece));
    AddMotions(source, isMirrored, file);
    AddExcitement(file);
    // The function owns a copy of the sheet, but not the meshes: the modelers, those of the skins
    // included, must live until it has run.
    return {ToJson(file), looks, [sheet, ground] { return sheet.Develop(ground); }};
}

void KeepFigure(const Figure& figure, const Modeler& modeler, const std::string& place, const Kit& kit)
{
    kit.keep(place + ".json", figure.list);
    kit.KeepPicture(place, modeler.mesh, figure.list + figure.skins, figure.take);
}

size_t CountTouchMotions(const Statement& source)
{
    // Counts names, not lines: "motion random_00 random_01" counts as two, just as AddMotions
    // makes two animations of it.
    size_t count = 0;
    for (const Statement& line : source.inner)
        if (line.words[0] == "motion")
            count += size_t(
                std::ranges::count_if(line.words, [](const std::string& word) { return word.starts_with("random_"); }));
    return count;
}
