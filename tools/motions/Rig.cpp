#include "tools/motions/Rig.h"

#include <algorithm>
#include <cmath>
#include <numbers>

static constexpr double FRAME = 1.0 / 30;
static constexpr double DEGREE = std::numbers::pi / 180;

Rig::Rig(const std::filesystem::path& path) : file(path.filename().string())
{
    Statement root;
    ReadDrawing(path, root);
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
    static const std::vector<Statement> NONE;
    auto found = lines.find(kind);
    return found == lines.end() ? NONE : found->second;
}

int Rig::IndexOf(const std::string& bone) const
{
    for (size_t i = 0; i < bones.size(); i++)
        if (bones[i].name == bone)
            return int(i);
    return -1;
}

static double Option(const Statement& line, const std::string& name, double otherwise)
{
    auto found = line.options.find(name);
    return found == line.options.end() ? otherwise : std::stod(found->second);
}

// bone NAME PARENT x,y: where it turns, in the drawing
void Rig::ReadBone(const Statement& line)
{
    if (line.words.size() < 2 || line.points.size() != 1)
        throw DrawingError(line.place + ": a bone needs its name, its parent (but for the first), and its place");
    Bone bone{line.words[1], -1, line.points[0], Option(line, "loose", 0), Option(line, "length", 100)};
    std::string parent;
    if (!bones.empty()) {
        parent = line.words.size() > 2 ? line.words[2] : "";
        bone.parent = IndexOf(parent);
        if (bone.parent < 0)
            throw DrawingError(line.place + ": there is no bone '" + parent + "' above");
        bone.at = bone.at - places[parent];
    }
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
    for (size_t i = 3; i < line.words.size(); i++)
        pieces.push_back(name + "_" + line.words[i]);
    if (pieces.empty())
        pieces = {name};
    for (const std::string& piece : pieces) {   // they know their place on the ground
        SkeletonFile::Attachment attachment;
        attachment.slot = name;
        attachment.name = piece;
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
            attachment.region = own->second;
            skin.attachments.Add(attachment);
        }
    if (skin.attachments.Count() != int(line.options.size()))
        throw DrawingError(line.place + ": this skin names a piece that no slot shows");
    skeleton.skins.Add(skin);
}

SkeletonFile Rig::Whole() const
{
    SkeletonFile whole = skeleton;
    for (const Statement& line : Lines("motion"))
        for (size_t i = 1; i < line.words.size(); i++)
            if (line.words[i] != "loop")
                whole.animations.Add(MakeMotion(line.words[i], 0, line.words[i]));
    return whole;
}

const Statement& Rig::FindMotion(const std::string& name, int weaponType) const
{
    const Statement* found = nullptr;
    for (const Statement& line : Lines("motion")) {
        if (std::ranges::find(line.words.begin() + 1, line.words.end(), name) == line.words.end())
            continue;
        auto types = line.options.find("weapons");
        if (types == line.options.end())
            found = found ? found : &line;
        else if (("," + types->second + ",").find("," + std::to_string(weaponType) + ",") != std::string::npos)
            return line;
    }
    if (!found)
        throw DrawingError(file + ": there is no motion '" + name + "' for weapons of type " +
                           std::to_string(weaponType));
    return *found;
}

// Smoothly through the keys, without overshooting them; straight where one is a corner.
static double ValueAt(const Points& keys, double time, bool isLoop)
{
    size_t next = 0;
    while (next < keys.size() && keys[next].x <= time)
        next++;
    if (next == 0)
        return keys.front().y;
    if (next == keys.size())
        return keys.back().y;
    auto slope = [&](size_t i) {
        if (keys[i].isCorner)
            return 0.0;
        bool isEnd = i == 0 || i + 1 == keys.size();
        if (isEnd && !isLoop)
            return 0.0;
        const Point &at = keys[i], &before = keys[isEnd ? keys.size() - 2 : i - 1], &after = keys[isEnd ? 1 : i + 1];
        double span = isEnd ? keys.back().x - before.x : at.x - before.x;
        double rise = (at.y - before.y) / span, fall = (after.y - at.y) / (after.x - (isEnd ? keys.front().x : at.x));
        return rise * fall <= 0 ? 0 : 2 * rise * fall / (rise + fall);
    };
    const Point &a = keys[next - 1], &b = keys[next];
    double span = b.x - a.x, t = (time - a.x) / span;
    if (a.isCorner && b.isCorner)
        return a.y + (b.y - a.y) * t;
    double t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.y + (t3 - 2 * t2 + t) * span * slope(next - 1) + (3 * t2 - 2 * t3) * b.y +
           (t3 - t2) * span * slope(next);
}

// BONE turn 0,0 10,-40 ...: frame and value
void Rig::ReadTrack(const Statement& line, bool isLoop, Frames& frames) const
{
    static const std::map<std::string, double Pose::*> CHANNELS = {{"turn", &Pose::turn},
                                                                   {"ahead", &Pose::ahead},
                                                                   {"up", &Pose::up},
                                                                   {"wide", &Pose::wide},
                                                                   {"high", &Pose::high}};
    int bone = IndexOf(line.words[0]);
    if (bone < 0 || line.words.size() != 2 || line.points.empty())
        throw DrawingError(line.place + ": this needs a bone, what moves, and keys");
    for (size_t frame = 0; frame < frames.size(); frame++) {
        double value = ValueAt(line.points, double(frame), isLoop);
        Pose& pose = frames[frame][bone];
        if (line.words[1] == "squash") {   // what is pressed down gets wider
            pose.high *= 1 - value;
            pose.wide *= 1 + value * 0.8;
        } else if (auto channel = CHANNELS.find(line.words[1]); channel != CHANNELS.end())
            pose.*channel->second = value;
        else
            throw DrawingError(line.place + ": nobody knows how to move '" + line.words[1] + "'");
    }
}

// Loose things are pendulums on a spring: they lag behind, swing over and come to rest.
void Rig::Loosen(Frames& frames, bool isLoop) const
{
    static constexpr int STEPS = 8;   // in a frame
    static constexpr double STIFF = 130, DAMPING = 9;
    int count = int(frames.size()) - 1;   // the last frame of a loop is the first
    struct State {
        Point place = {}, speed = {};
        double angle = 0, outer = 0, spin = 0, stretch = 0, stretchSpeed = 0;
    };
    std::vector<State> states(bones.size());
    struct Place {
        double xx = 1, xy = 0, yx = 0, yy = 1;
        Point at;
        double turn = 0;
    };
    for (int round = isLoop ? 4 : 1; round > 0; round--)
        for (int frame = 0; frame <= count; frame++) {
            std::vector<Place> places(bones.size());
            for (size_t i = 0; i < bones.size(); i++) {
                Pose& pose = frames[frame][i];
                Place outer = i ? places[bones[i].parent] : Place();
                Point at = bones[i].at + Point{pose.ahead, -pose.up};
                Place& place = places[i];
                place.at = {outer.xx * at.x + outer.xy * at.y + outer.at.x,
                            outer.yx * at.x + outer.yy * at.y + outer.at.y};
                State& state = states[i];
                if (bones[i].loose > 0) {
                    bool isFirst = frame == 0 && (round == (isLoop ? 4 : 1));
                    Point speed = isFirst ? Point() : (place.at - state.place) * (1 / FRAME);
                    Point push = isFirst ? Point() : (speed - state.speed) * (1 / FRAME);
                    if (frame == 0 && !isFirst)   // the place hasn't changed from the last frame to this one
                        push = {}, speed = state.speed;
                    double turned = isFirst || frame == 0 ? 0 : outer.turn - state.outer;
                    state.angle -= turned * bones[i].loose * 0.7;
                    double force = push.x / bones[i].length * bones[i].loose / DEGREE * 0.35;
                    double lift = push.y / bones[i].length * bones[i].loose * 0.25;
                    for (int step = 0; step < STEPS; step++) {
                        double dt = FRAME / STEPS;
                        state.spin += (force - STIFF * state.angle - DAMPING * state.spin) * dt;
                        state.angle += state.spin * dt;
                        state.stretchSpeed += (-lift - STIFF * 1.6 * state.stretch - DAMPING * state.stretchSpeed) * dt;
                        state.stretch += state.stretchSpeed * dt;
                    }
                    state.place = place.at, state.speed = speed, state.outer = outer.turn;
                    if (round == 1) {
                        pose.turn += std::clamp(state.angle, -50.0, 50.0);
                        pose.high *= 1 + std::clamp(state.stretch, -0.12, 0.12);
                    }
                }
                double cosine = std::cos(pose.turn * DEGREE), sine = std::sin(pose.turn * DEGREE);
                double xx = cosine * pose.wide, xy = -sine * pose.high, yx = sine * pose.wide, yy = cosine * pose.high;
                place.xx = outer.xx * xx + outer.xy * yx, place.xy = outer.xx * xy + outer.xy * yy;
                place.yx = outer.yx * xx + outer.yy * yx, place.yy = outer.yx * xy + outer.yy * yy;
                place.turn = outer.turn + pose.turn;
            }
        }
    if (isLoop)
        for (size_t i = 0; i < bones.size(); i++)
            if (bones[i].loose > 0)
                frames[count][i] = frames[0][i];
}

// Only the frames that a straight line doesn't pass anyway: time, curve and values of each.
static void AddKeys(List<float>& keys, const std::vector<Point>& values, bool hasBoth, double tolerance)
{
    auto add = [&](size_t frame) {
        keys.Add(float(double(frame) * FRAME));
        keys.Add(0);
        keys.Add(float(values[frame].x));
        if (hasBoth)
            keys.Add(float(values[frame].y));
    };
    auto isStraight = [&](size_t from, size_t to) {
        for (size_t i = from + 1; i < to; i++) {
            Point between = values[from] + (values[to] - values[from]) * (double(i - from) / double(to - from));
            if (std::abs(between.x - values[i].x) > tolerance || std::abs(between.y - values[i].y) > tolerance)
                return false;
        }
        return true;
    };
    add(0);
    for (size_t from = 0, to = 1; to < values.size(); to++)
        if (to + 1 == values.size() || !isStraight(from, to + 1)) {
            if (to + 1 < values.size() ||
                std::abs(values[to].x - values[0].x) + std::abs(values[to].y - values[0].y) > 0 || from > 0)
                add(to);
            from = to;
        }
}

// A motion, what it takes over from another but doesn't say anew, and what a view of it adds.
std::vector<Statement> Rig::TracksOf(const Statement& motion, int weaponType, const std::string& view) const
{
    std::vector<Statement> tracks = motion.inner;
    if (auto base = motion.options.find("from"); base != motion.options.end())
        for (const Statement& line : FindMotion(base->second, weaponType).inner)
            if (std::ranges::none_of(motion.inner, [&](const Statement& own) { return own.words == line.words; }))
                tracks.push_back(line);
    if (!view.empty())
        for (const Statement& line : FindMotion(view, weaponType).inner) {
            std::erase_if(tracks, [&](const Statement& other) { return other.words == line.words; });
            tracks.push_back(line);
        }
    return tracks;
}

// front WEAPON TOP at=6 until=20: meanwhile it lies before that slot
List<SkeletonAnimation::Order> Rig::OrdersOf(const std::vector<Statement>& tracks) const
{
    std::map<int, std::vector<const Statement*>> changes;
    for (const Statement& line : tracks)
        if (line.words[0] == "front") {
            changes[int(Option(line, "at", 0))].push_back(&line);
            if (line.options.contains("until"))
                changes[int(Option(line, "until", 0))];
        }
    List<SkeletonAnimation::Order> orders;
    for (const auto& [frame, begun] : changes) {
        std::vector<std::string> order;
        for (const SkeletonFile::Slot& slot : skeleton.slots)
            order.push_back(slot.name);
        for (const auto& [before, lines] : changes)
            for (const Statement* line : lines) {
                if (before > frame || Option(*line, "until", 1e9) <= frame)
                    continue;
                auto moved = std::ranges::find(order, line->words.at(1)),
                     top = std::ranges::find(order, line->words.at(2));
                if (moved >= top || top == order.end())
                    throw DrawingError(line->place + ": this needs a slot, and one that lies before it");
                std::rotate(moved, moved + 1, top + 1);
            }
        orders.Add({float(frame * FRAME), {}, {}});
        for (const std::string& slot : order)
            orders.Last().slots.Add(slot);
    }
    return orders;
}

// eyes 0=open 60=shut: from which frame on the slot shows which of its pieces
List<SkeletonAnimation::SlotTrack> Rig::ShownBy(const std::vector<Statement>& tracks) const
{
    std::map<std::string, std::map<int, std::string>> changes;
    if (!isLayered)
        for (const auto& [slot, piece] : shown)   // whatever the last motion has left there
            changes[slot][0] = piece;
    for (const Statement& line : tracks)
        if (line.words.size() == 1)
            for (const auto& [frame, piece] : line.options)
                changes[line.words[0]][std::stoi(frame)] = piece == "none" ? "" : line.words[0] + "_" + piece;
    List<SkeletonAnimation::SlotTrack> slots;
    for (const auto& [slot, pieces] : changes) {
        SkeletonAnimation::SlotTrack track;
        track.slot = slot;
        for (const auto& [frame, piece] : pieces)
            track.attachments.Add({float(frame * FRAME), piece});
        slots.Add(track);
    }
    return slots;
}

List<SkeletonAnimation::BoneTrack> Rig::KeysOf(const Frames& frames) const
{
    auto isMoving = [](const std::vector<Point>& values, double rest) {
        return std::ranges::any_of(values, [rest](Point value) {
            return std::abs(value.x - rest) > 0.001 || std::abs(value.y - rest) > 0.001;
        });
    };
    List<SkeletonAnimation::BoneTrack> tracks;
    for (size_t i = 0; i < bones.size(); i++) {
        std::vector<Point> turns, moves, scales;
        for (const std::vector<Pose>& frame : frames) {
            turns.push_back({-frame[i].turn, 0});
            moves.push_back({frame[i].ahead, frame[i].up});
            scales.push_back({frame[i].wide, frame[i].high});
        }
        SkeletonAnimation::BoneTrack track;
        track.bone = bones[i].name;
        if (isMoving(turns, 0))
            AddKeys(track.rotate, turns, false, 0.25);
        if (isMoving(moves, 0))
            AddKeys(track.move, moves, true, 0.15);
        if (isMoving(scales, 1))
            AddKeys(track.scale, scales, true, 0.003);
        if (track.rotate.Count() + track.move.Count() + track.scale.Count() > 0)
            tracks.Add(track);
    }
    return tracks;
}

SkeletonAnimation Rig::MakeMotion(const std::string& motion, int weaponType, const std::string& name,
                                  const std::string& view) const
{
    const Statement& source = FindMotion(motion, weaponType);
    bool isLoop = std::ranges::find(source.words, "loop") != source.words.end();
    int length = int(Option(source, "frames", 0));
    if (length <= 0)
        throw DrawingError(source.place + ": a motion needs its number of frames, 30 in a second");
    std::vector<Statement> tracks = TracksOf(source, weaponType, view);
    Frames frames(length + 1, std::vector<Pose>(bones.size()));

    SkeletonAnimation result;
    result.name = name;
    result.duration = float(length * FRAME);
    for (const Statement& line : tracks)
        if (line.words[0] == "event")
            result.events.Add({float(Option(line, "at", 0) * FRAME), line.words.at(1)});
        else if (line.words[0] != "front" && line.words.size() > 1)
            ReadTrack(line, isLoop, frames);
    Loosen(frames, isLoop);
    result.bones = KeysOf(frames);
    result.slots = ShownBy(tracks);
    result.orders = OrdersOf(tracks);
    return result;
}
