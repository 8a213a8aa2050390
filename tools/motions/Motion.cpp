// How a rig turns its lines into keys.
#include "tools/motions/Rig.h"

#include <algorithm>
#include <cmath>
#include <numbers>

// Motions are written in frames, 30 in a second; the skeleton wants seconds.
static constexpr double FRAME = 1.0 / 30;
static constexpr double DEGREE = std::numbers::pi / 180;

// A line that lists the weapon wins wherever it stands; otherwise the first line with that name
// and no list of weapons is taken. The result belongs to the rig, so it must not outlive it.
const Statement& Rig::FindMotion(const std::string& name, int weaponType) const
{
    const Statement* found = nullptr;
    for (const Statement& line : Lines("motion")) {
        if (std::ranges::find(line.words.begin() + 1, line.words.end(), name) == line.words.end())
            continue;
        auto types = line.options.find("weapons");
        // The commas around both sides keep type 1 from being found in "11,12". The list must be
        // written without spaces.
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
    // Finds the first key after this time, so the keys must stand in rising order and there must
    // be at least one; both callers refuse a line without keys. Before the first key and from the
    // last one on, the value stands still.
    size_t next = 0;
    while (next < keys.size() && keys[next].x <= time)
        next++;
    if (next == 0)
        return keys.front().y;
    if (next == keys.size())
        return keys.back().y;
    // The slope is the harmonic mean of those on both sides: 1 and 3 give 1.5. Where they differ
    // in sign or one is 0, it is 0, so a peak stays at its key and the curve doesn't pass beyond
    // it.
    auto slope = [&](size_t i) {
        if (keys[i].isCorner)
            return 0.0;
        bool isEnd = i == 0 || i + 1 == keys.size();
        if (isEnd && !isLoop)
            return 0.0;
        // In a loop the first and the last key are the same moment, so each looks across the seam
        // for its neighbor. With keys at 0, 10 and 30, both ends take the slope from 10 to 30 as
        // the one before, and that from 0 to 10 as the one after. This fits together if both ends
        // have the same value.
        const Point &at = keys[i], &before = keys[isEnd ? keys.size() - 2 : i - 1], &after = keys[isEnd ? 1 : i + 1];
        double span = isEnd ? keys.back().x - before.x : at.x - before.x;
        double rise = (at.y - before.y) / span, fall = (after.y - at.y) / (after.x - (isEnd ? keys.front().x : at.x));
        return rise * fall <= 0 ? 0 : 2 * rise * fall / (rise + fall);
    };
    // Here a.x <= time < b.x, so the span is above 0.
    const Point &a = keys[next - 1], &b = keys[next];
    double span = b.x - a.x, t = (time - a.x) / span;
    // Only two corners in a row give a straight line. With one corner the curve still bends, and
    // its slope at that corner is 0.
    if (a.isCorner && b.isCorner)
        return a.y + (b.y - a.y) * t;
    // A cubic Hermite curve. Slopes are per frame but t runs from 0 to 1, hence the factor span.
    // From 0,0 to 10,8 with flat ends, frame 2 gives 0.83 and frame 5 gives 4, where a straight
    // line would give 1.6 and 4.
    double t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.y + (t3 - 2 * t2 + t) * span * slope(next - 1) + (3 * t2 - 2 * t3) * b.y +
           (t3 - t2) * span * slope(next);
}

// BONE turn 0,0 10,-40 ...: frame and value
void Rig::ReadTrack(const Statement& line, bool isLoop, Frames& frames) const
{
    // Pointers to members, so that one assignment serves every simple channel. The squash is not
    // among them because it changes two at once.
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
        // A squash of 0.1 makes the bone 0.9 high and 1.08 wide. It multiplies what is there while
        // the channels below overwrite it, so it must come after a track for high or wide of the
        // same bone.
        if (line.words[1] == "squash") {   // what is pressed down gets wider
            pose.high *= 1 - value;
            pose.wide *= 1 + value * 0.8;
        } else if (auto channel = CHANNELS.find(line.words[1]); channel != CHANNELS.end())
            pose.*channel->second = value;
        else
            throw DrawingError(line.place + ": nobody knows how to move '" + line.words[1] + "'");
    }
}

// BONE way 0,0 10,1: which share of the way he has gone
void Rig::ReadWay(const Statement& line, bool isLoop, Point way, Frames& frames) const
{
    int bone = IndexOf(line.words[0]);
    if (bone < 0 || line.points.empty())
        throw DrawingError(line.place + ": this needs a bone and keys");
    for (size_t frame = 0; frame < frames.size(); frame++) {
        double share = ValueAt(line.points, double(frame), isLoop);
        // Adds to the pose, so an ahead or up track for the same bone has to come before this
        // line, or it overwrites the way. With a way of 40,10 and a share of 0.5 the bone gets 20
        // ahead and 5 up.
        frames[frame][bone].ahead += way.x * share;
        frames[frame][bone].up += way.y * share;
    }
}

// Where a bone lies, and how it is turned.
struct Rig::Place {
    // A matrix without any turn or stretch, until With builds a new one.
    double xx = 1, xy = 0, yx = 0, yy = 1;
    Point at;
    double turn = 0;

    Point Map(Point point) const { return {xx * point.x + xy * point.y + at.x, yx * point.x + yy * point.y + at.y}; }

    // The bone is stretched along its own axes, then turned, then put through the matrix of what
    // it hangs on. The place comes from Map and is thus in the outermost measure already, so it is
    // taken as it is.
    Place With(Point place, const Pose& pose) const
    {
        double cosine = std::cos(pose.turn * DEGREE), sine = std::sin(pose.turn * DEGREE);
        double ownXx = cosine * pose.wide, ownXy = -sine * pose.high;
        double ownYx = sine * pose.wide, ownYy = cosine * pose.high;
        return {
            xx * ownXx + xy * ownYx, xx * ownXy + xy * ownYy, yx * ownXx + yy * ownYx, yx * ownXy + yy * ownYy, place,
            turn + pose.turn};
    }
};

// What is loose hangs on a spring: it lags behind, swings over and comes to rest.
struct Rig::Pendulum {
    // Angle and spin are in degrees and seconds; stretch is a share of the height. They carry over
    // from frame to frame, so each loose bone needs a pendulum of its own.
    double angle = 0, spin = 0, stretch = 0, stretchSpeed = 0;
    double outer = 0;   // how what it hangs on was turned
    Point at, speed;
    // Until the first frame has set a place to compare with, there is neither a speed nor a push.
    bool isMoving = false;

    // To be called once for each frame, in order, with the place of the bone and the turn of its
    // parent. What the bone does by its own tracks doesn't make it swing.
    void Swing(const Bone& bone, Point place, double turn)
    {
        static constexpr int STEPS = 8;
        static constexpr double STEP = FRAME / STEPS, STIFF = 130, DAMPING = 9;
        Point nextSpeed = isMoving ? (place - at) * (1 / FRAME) : Point();
        // The push is the change of speed in a second, so moving evenly gives none. A longer bone
        // is pushed less; its length must not be 0.
        Point push = isMoving ? (nextSpeed - speed) * (bone.loose / bone.length / FRAME) : Point();
        // It stays behind when its parent turns: 10 degrees with a looseness of 1 set it back by
        // 7, and the spring brings it home.
        if (isMoving)
            angle -= (turn - outer) * bone.loose * 0.7;
        // Small steps of 1/240 second keep the stiff spring from running wild, and so does using
        // the new spin for the angle at once. The damping is weak enough for it to swing over
        // before it rests.
        for (int i = 0; i < STEPS; i++) {
            spin += (push.x * 0.35 / DEGREE - STIFF * angle - DAMPING * spin) * STEP;
            angle += spin * STEP;
            stretchSpeed += (-push.y * 0.25 - STIFF * 1.6 * stretch - DAMPING * stretchSpeed) * STEP;
            stretch += stretchSpeed * STEP;
        }
        at = place, speed = nextSpeed, outer = turn, isMoving = true;
    }
};

// Goes through the bones in their order, parents first, as ReadBone demands, so the place of a
// parent is that of the same frame. Needs at least one frame.
void Rig::Loosen(Frames& frames, bool isLoop) const
{
    std::vector<Pendulum> pendulums(bones.size());
    std::vector<Place> places(bones.size());
    size_t last = frames.size() - 1;                        // of a loop, it is the first one again
    for (int round = isLoop ? 3 : 0; round >= 0; round--)   // until what hangs on a loop swings as it does
        for (size_t frame = isLoop ? 1 : 0; frame <= last; frame++)
            for (size_t i = 0; i < bones.size(); i++) {
                Pose& pose = frames[frame][i];
                Place outer = i ? places[bones[i].parent] : Place();
                // The drawing's y grows downward, so going up is subtracted.
                Point at = outer.Map(bones[i].at + Point{pose.ahead, -pose.up});
                if (bones[i].loose > 0) {
                    pendulums[i].Swing(bones[i], at, outer.turn);
                    // The rounds before only get the pendulums going. Writing the poses there too
                    // would add the swing several times. The limits hold for the pose alone, while
                    // the pendulum itself may go further.
                    if (round == 0) {
                        pose.turn += std::clamp(pendulums[i].angle, -50.0, 50.0);
                        pose.high *= 1 + std::clamp(pendulums[i].stretch, -0.12, 0.12);
                    }
                }
                places[i] = outer.With(at, pose);
            }
    if (isLoop)
        frames[0] = frames[last];
}

// Time, curve and values of the frames that a straight line doesn't pass anyway.
static void AddKeys(List<float>& keys, const std::vector<Point>& values, bool hasBoth, double tolerance)
{
    // Tells whether every frame between the two lies within the tolerance of the straight line
    // that joins them.
    auto isStraight = [&](size_t from, size_t to) {
        for (size_t i = from + 1; i < to; i++) {
            Point between = values[from] + (values[to] - values[from]) * (double(i - from) / double(to - from));
            if (std::abs(between.x - values[i].x) > tolerance || std::abs(between.y - values[i].y) > tolerance)
                return false;
        }
        return true;
    };
    // This is the last frame that got a key. A frame is left out if the line from there to the
    // next frame fits everything between. The values 0, 1, 2, 3, 3, 3 with a tolerance of 0.25
    // keep frames 0, 3 and 5; the first and the last are kept in any case.
    size_t from = 0;
    for (size_t frame = 0; frame < values.size(); frame++) {
        if (frame > 0 && frame + 1 < values.size() && isStraight(from, frame + 1))
            continue;
        // A key takes three numbers, or four with both values; a reader must know which, as
        // nothing in the list tells it.
        keys.Add(float(double(frame) * FRAME));
        keys.Add(SkeletonAnimation::LINEAR);
        keys.Add(float(values[frame].x));
        if (hasBoth)
            keys.Add(float(values[frame].y));
        from = frame;
    }
}

// A motion, what it takes over from another but doesn't say anew, and what a view of it adds.
std::vector<Statement> Rig::TracksOf(const Statement& motion, int weaponType, const std::string& view) const
{
    // Lines are the same if their words are, whatever their keys. So an own "arm turn" replaces
    // that of the base, while its "arm ahead" is taken over. Only the base's own lines are taken,
    // not those it has from yet another motion.
    std::vector<Statement> tracks = motion.inner;
    if (auto base = motion.options.find("from"); base != motion.options.end())
        for (const Statement& line : FindMotion(base->second, weaponType).inner)
            if (std::ranges::none_of(motion.inner, [&](const Statement& own) { return own.words == line.words; }))
                tracks.push_back(line);
    if (!view.empty())
        for (const Statement& line : FindMotion(view, weaponType).inner) {
            // A view goes the other way: its lines replace those gathered so far.
            std::erase_if(tracks, [&](const Statement& other) { return other.words == line.words; });
            tracks.push_back(line);
        }
    return tracks;
}

// front WEAPON TOP at=6 until=20: meanwhile it lies before that slot
List<SkeletonAnimation::Order> Rig::OrdersOf(const std::vector<Statement>& tracks) const
{
    // Holds each frame at which the order changes, with the lines that begin there, sorted by
    // time.
    std::map<int, std::vector<const Statement*>> changes;
    for (const Statement& line : tracks)
        if (line.words[0] == "front") {
            changes[int(line.Option("at", 0))].push_back(&line);
            // Merely naming the entry creates it, so the end of a line gets an order too, even if
            // nothing begins there.
            if (line.options.contains("until"))
                changes[int(line.Option("until", 0))];
        }
    List<SkeletonAnimation::Order> orders;
    for (const auto& [frame, begun] : changes) {
        // Starts from the skeleton's order at each change, so a line that has ended leaves no
        // trace.
        std::vector<std::string> order;
        for (const SkeletonFile::Slot& slot : skeleton.slots)
            order.push_back(slot.name);
        for (const auto& [before, lines] : changes)
            for (const Statement* line : lines) {
                // A line counts from its at up to, but not including, its until: with at=6
                // until=20 the order at 20 is without it.
                if (before > frame || line->Option("until", 1e9) <= frame)
                    continue;
                auto moved = std::ranges::find(order, line->words.at(1)),
                     top = std::ranges::find(order, line->words.at(2));
                if (moved >= top || top == order.end())
                    throw DrawingError(line->place + ": this needs a slot, and one that lies before it");
                // Moves the slot right behind top in the list. Of A, B, C, D, moving A before C
                // gives B, C, A, D.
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
    // A layered rig skips this, so its motions touch only the slots they name.
    if (!isLayered)
        for (const auto& [slot, piece] : shown)   // whatever the last motion has left there
            changes[slot][0] = piece;
    // Lines of a single word name a slot, and their options are frames. A piece given for frame 0
    // replaces the one set above; "none" becomes an empty name. Numbers as keys sort 5 before 10.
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

// Leaves out whatever stays at rest, which is 0 for turns and moves but 1 for scales. A bone
// without any keys gets no track.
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
            // Turns change their sign because the skeleton's y grows upward; up already counts
            // that way. The 0 fills the second value, which equals the rest of a turn.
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

// Finds the motion, fills a pose for each bone and frame from its tracks, lets the loose bones
// swing, and thins the result out into keys.
SkeletonAnimation Rig::MakeMotion(const std::string& motion, int weaponType, const std::string& name,
                                  const std::string& view, Point way) const
{
    const Statement& source = FindMotion(motion, weaponType);
    bool isLoop = std::ranges::find(source.words, "loop") != source.words.end();
    int length = int(source.Option("frames", 0));
    if (length <= 0)
        throw DrawingError(source.place + ": a motion needs its number of frames, 30 in a second");
    std::vector<Statement> tracks = TracksOf(source, weaponType, view);
    // One more than the length, as both ends count: 30 frames are 0 to 30 and last one second.
    Frames frames(length + 1, std::vector<Pose>(bones.size()));

    SkeletonAnimation result;
    result.name = name;
    result.duration = float(length * FRAME);
    // The order of the lines matters, as some set a value and others change what is there. Lines
    // for the front and those of a single word pass by here; OrdersOf and ShownBy read them.
    for (const Statement& line : tracks)
        if (line.words[0] == "event")
            result.events.Add({float(line.Option("at", 0) * FRAME), line.words.at(1), int(line.Option("number", 0)),
                               float(line.Option("value", 0))});
        else if (line.words.size() > 1 && line.words[1] == "way")
            ReadWay(line, isLoop, way, frames);
        else if (line.words[0] != "front" && line.words.size() > 1)
            ReadTrack(line, isLoop, frames);
    // Needs the finished poses of all tracks, and must come before KeysOf, which would otherwise
    // miss the swing.
    Loosen(frames, isLoop);
    result.bones = KeysOf(frames);
    result.slots = ShownBy(tracks);
    result.orders = OrdersOf(tracks);
    return result;
}
