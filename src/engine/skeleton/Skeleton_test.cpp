/*
 * Checks skeletons, the playing of motions and their binary form on one small figure written as
 * JSON. Most tests start a motion, advance by chosen times and compare the pose or the list of
 * callbacks with values worked out by hand. Times are mostly sums of binary fractions, so that
 * they meet keys and ends exactly.
 */
#include "engine/skeleton/AnimationState.h"
#include "engine/skeleton/SkeletonBinary.h"

#include "engine/base/Json.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

// A body with a head above it and an arm to its right, which carries a sword in front of everything.
static const char FIGURE[] = R"({
    "density": 2,
    "regions": [{"name": "body", "x": 0, "y": 0, "width": 40, "height": 80, "offsetY": 20},
                {"name": "head", "x": 40, "y": 0, "width": 40, "height": 40},
                {"name": "joy/head", "x": 40, "y": 40, "width": 40, "height": 40},
                {"name": "sword", "x": 80, "y": 0, "width": 8, "height": 64}],
    "bones": [{"name": "root"}, {"name": "body", "parent": "root", "y": 10},
              {"name": "head", "parent": "body", "y": 40}, {"name": "hand", "parent": "body", "x": 20, "y": 20}],
    "slots": [{"name": "body", "bone": "body", "attachment": "body"},
              {"name": "head", "bone": "head", "attachment": "head"},
              {"name": "hand", "bone": "hand", "attachment": "sword"},
              {"name": "Center", "bone": "body"}],
    "skins": [{"name": "default", "attachments": [
                  {"slot": "body", "name": "body"}, {"slot": "head", "name": "head"},
                  {"slot": "hand", "name": "sword"}, {"slot": "hand", "name": "fan"},
                  {"slot": "Center", "name": "Center", "box": [-15, 0, 15, 0, 15, 60, -15, 60]}]},
              {"name": "joy", "attachments": [{"slot": "head", "name": "head"}]}],
    "mixes": [{"from": "wave", "to": "idle", "duration": 0.5}],
    "animations": [
        {"name": "idle", "duration": 1, "bones": [{"bone": "head", "move": [0,0,0,0, 0.5,0,0,8, 1,0,0,0]}]},
        {"name": "wave", "bones": [{"bone": "hand", "rotate": [0,0,0, 1,0,90]}, {"bone": "tail", "rotate": [0,0,9]}],
         "slots": [{"slot": "hand", "attachments": [{"time": 0.5, "name": "fan"}, {"time": 0.75, "name": "sword"}]}],
         "orders": [{"time": 0.5, "slots": ["hand", "body"]}],
         "events": [{"time": 0, "name": "begin"}, {"time": 0.4, "name": "hit", "number": 3}, {"time": 1, "name": "end"}]}
    ]})";

namespace {

// Gathers the data, one skeleton and one state, and writes down each callback as text. The data is
// declared first because the other two are built from it in the order of declaration. The state is
// given this object as its listener.
struct Figure final : AnimationListener {
    std::shared_ptr<SkeletonData> data;
    Skeleton skeleton;
    AnimationState state;
    std::vector<std::string> heard;

    static SkeletonFile File()
    {
        SkeletonFile file;
        EXPECT_TRUE(FromJson(FIGURE, file));
        return file;
    }

    // With a picture of 100 by 100 pixels, texture coordinates are simply hundredths of the pixel
    // places.
    explicit Figure(float scale = 1)
        : data(std::make_shared<SkeletonData>(File(), scale, Vector2{100, 100})), skeleton(data), state(data, this)
    {
    }

    void OnAnimeStart(const Shared<TrackEntry>& entry) override { heard.push_back("start " + entry->animation->name); }
    void OnAnimeComplete(const Shared<TrackEntry>& entry) override
    {
        heard.push_back("complete " + entry->animation->name);
    }
    void OnAnimeEvent(const Shared<TrackEntry>&, const SkeletonAnimation::Event& event) override
    {
        heard.push_back(event.name);
    }

    void Advance(float seconds)
    {
        // Time first, then the pose: Update alone leaves the skeleton as it was.
        state.Update(seconds);
        state.Apply(skeleton);
    }

    // Empties the list as well, so each check sees only what came since the one before.
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }
    float HeadY() { return skeleton.FindBone("head")->worldY; }
    std::string HandShows()
    {
        // Null stands for a slot that shows nothing, also when its attachment has no region in the
        // picture.
        const Attachment* shown = skeleton.slots[skeleton.FindSlotIndex("hand")].attachment;
        return shown ? shown->name : "";
    }
};

}

// Follows sizes from pixels to the world. The body's 40 by 80 pixels at density 2 are 20 by 40
// units, and the scale of 0.5 makes them 10 by 20. Its middle is at (10 + 20) * 0.5 = 15, hence
// corners from (-5, 5) to (5, 25).
TEST(Skeleton, StandsAtRestWithItsPartsInPlace)
{
    Figure figure(0.5f);
    std::vector<Vertex> quads;
    figure.skeleton.AppendQuads(quads);
    // Four corners for each of body, head and sword.
    ASSERT_EQ(12u, quads.size());   // the box is not seen
    EXPECT_EQ(Vector3(-5, 5), quads[0].position);
    EXPECT_EQ(Vector3(5, 25), quads[2].position);
    EXPECT_EQ((Vector2{0.4f, 0}), quads[2].uv);
    EXPECT_EQ(25, figure.HeadY());

    Vector2 center, size;
    ASSERT_TRUE(figure.skeleton.BoxBounds(figure.skeleton.FindSlotIndex("Center"), center, size));
    EXPECT_EQ((Vector2{0, 20}), center);
    // The full size, not half of it: 30 by 60 units at half scale.
    EXPECT_EQ((Vector2{15, 30}), size);
    // A name that isn't found gives an index which BoxBounds must bear.
    EXPECT_FALSE(figure.skeleton.BoxBounds(figure.skeleton.FindSlotIndex("Tail"), center, size));
    EXPECT_EQ(nullptr, figure.skeleton.FindBone("tail"));
}

TEST(Skeleton, TurnsWhatHangsAtABoneAndFlipsAsAWhole)
{
    Figure figure;
    figure.state.SetAnimation(0, "wave", false);
    // Past the last key at 1 second, where the turn of 90 degrees is held.
    figure.Advance(2);
    Bone& hand = *figure.skeleton.FindBone("hand");
    EXPECT_NEAR(90, hand.WorldRotation(), 1e-4f);
    // The hand is at x = 20, and a quarter turn anticlockwise takes (0, 16) to (-16, 0): 20 - 16 =
    // 4.
    EXPECT_NEAR(4, hand.ToWorld({0, 16}).x, 1e-4f);
    figure.skeleton.flipX = true;
    // The flip shows in the bones only after this.
    figure.skeleton.UpdateWorldTransform();
    EXPECT_NEAR(-4, hand.ToWorld({0, 16}).x, 1e-4f);
}

TEST(Skeleton, LooksUpPartsInItsSkinAndThenInTheDefaultOne)
{
    Figure figure, other;
    int head = figure.skeleton.FindSlotIndex("head");
    // An unknown skin is refused and changes nothing.
    EXPECT_FALSE(figure.skeleton.SetSkin("anger"));
    EXPECT_EQ(nullptr, figure.skeleton.GetSkin());
    EXPECT_TRUE(figure.skeleton.SetSkin("joy"));
    // The region "joy/head" begins at pixel row 40 of 100; the default head would give 0.
    EXPECT_FLOAT_EQ(0.4f, figure.skeleton.slots[head].attachment->uv.y);
    // The skin "joy" has no body, so this one comes from the default skin.
    EXPECT_EQ("body", figure.skeleton.slots[0].attachment->name);

    const Attachment* sword = figure.skeleton.GetAttachment(2, "sword");
    // Puts the sword in the place of the head's own part, and the slot shows it at once.
    figure.skeleton.SetAttachment(head, "head", sword);
    EXPECT_EQ(sword, figure.skeleton.slots[head].attachment);
    EXPECT_NE(sword, other.skeleton.slots[head].attachment);
}

// Starts are told by SetAnimation itself, events only when the pose is applied. The motion has no
// duration of its own, so it lasts until its last key at 1 second.
TEST(AnimationState, TellsOfStartsEventsAndEndsInTheirOrder)
{
    Figure figure;
    auto entry = figure.state.SetAnimation(0, "wave", true);
    EXPECT_THAT(figure.Heard(), ElementsAre("start wave"));
    // No time has passed, yet the event at 0 is due.
    figure.state.Apply(figure.skeleton);
    EXPECT_THAT(figure.Heard(), ElementsAre("begin"));
    figure.Advance(0.5f);
    EXPECT_THAT(figure.Heard(), ElementsAre("hit"));
    // From 0.5 to 1.5: the end at 1 comes before the next turn's begin, also at 1, and its hit at
    // 1.4.
    figure.Advance(1);
    EXPECT_THAT(figure.Heard(), ElementsAre("end", "complete wave", "begin", "hit"));
    // Standing still at 1.5 must not tell anything twice.
    figure.Advance(0);
    EXPECT_THAT(figure.Heard(), ElementsAre());

    // A jump skips what lies between.
    entry->time = entry->lastTime = entry->nextLastTime = 2.9f;
    // From 2.9 to 3.1 crosses only the end of the turn at 3; the hit at 2.4 was jumped over.
    figure.Advance(0.2f);
    EXPECT_THAT(figure.Heard(), ElementsAre("end", "complete wave", "begin"));

    figure.state.SetAnimation(0, "wave", true);
    EXPECT_THAT(figure.Heard(), ElementsAre("start wave"));
    EXPECT_NEAR(3.1f, entry->time, 1e-5f);   // its holder keeps it
}

TEST(AnimationState, EndsOnceWithoutALoopAndAtOnceWhenTheMotionIsMissing)
{
    Figure figure;
    auto entry = figure.state.SetAnimation(0, "idle", false);
    figure.Advance(0.75f);
    figure.Advance(0.75f);
    figure.Advance(0.75f);
    EXPECT_THAT(figure.Heard(), ElementsAre("start idle", "complete idle"));
    // Time runs on after the end, though the completion was told just once, at the second step.
    EXPECT_FLOAT_EQ(2.25f, entry->time);
    // The data has no such motion, but the entry still carries its name and completes on the first
    // step.
    figure.state.SetAnimation(0, "dance", false);
    figure.Advance(0.1f);
    EXPECT_THAT(figure.Heard(), ElementsAre("start dance", "complete dance"));
}

TEST(AnimationState, BeginsWhatWaitsOneStepAfterTheTurnHasEnded)
{
    Figure figure;
    figure.state.SetAnimation(0, "wave", true);
    figure.Advance(1.25f);
    // Asked for at 1.25, within the second turn, so it waits for that turn's end at 2.
    figure.state.AddAnimation(0, "idle", true);
    figure.Advance(0.75f);
    figure.Heard();
    // At exactly 2 the old motion is still the current one.
    EXPECT_EQ("wave", figure.state.GetCurrent(0)->animation->name);
    figure.Advance(0.25f);
    EXPECT_THAT(figure.Heard(), ElementsAre("start idle"));
    // The new motion gets the part of the step that lies beyond the end: 2.25 - 2.
    EXPECT_FLOAT_EQ(0.25f, figure.state.GetCurrent(0)->time);
}

TEST(AnimationState, PutsBackWhatTheNextMotionLeavesAlone)
{
    Figure figure;
    figure.state.SetAnimation(0, "wave", false);
    // Setting a motion doesn't touch the skeleton before the first Apply.
    EXPECT_EQ("sword", figure.HandShows());
    figure.Advance(0.6f);
    EXPECT_EQ("", figure.HandShows());   // the picture has no fan
    // The order names only hand (2) and body (0), which swap the places 0 and 2 between them; the
    // others stay.
    EXPECT_THAT(figure.skeleton.drawOrder, ElementsAre(2, 1, 0, 3));
    figure.Advance(0.4f);
    EXPECT_EQ("sword", figure.HandShows());

    // The hand comes down in half a second.
    figure.state.SetAnimation(0, "idle", true);
    figure.Advance(0.25f);
    // Halfway through the mix of 0.5 seconds: half of 90 degrees. The draw order can't be mixed
    // and is back at once.
    EXPECT_FLOAT_EQ(45, figure.skeleton.FindBone("hand")->rotation);
    EXPECT_THAT(figure.skeleton.drawOrder, ElementsAre(0, 1, 2, 3));
    figure.Advance(0.25f);
    EXPECT_FLOAT_EQ(0, figure.skeleton.FindBone("hand")->rotation);
    // The head rests at 10 + 40, and the motion adds 8 at its middle.
    EXPECT_FLOAT_EQ(58, figure.HeadY());

    figure.state.ClearTrack(0);
    // With nothing on the track, the last pose stays; the head doesn't return to 50.
    figure.Advance(0.25f);
    EXPECT_FLOAT_EQ(58, figure.HeadY());
}

TEST(AnimationState, LetsHigherTracksReplaceLowerOnes)
{
    Figure figure;
    figure.state.SetAnimation(0, "idle", true);
    figure.state.SetAnimation(1, "wave", true);
    figure.Advance(0.5f);
    EXPECT_FLOAT_EQ(45, figure.skeleton.FindBone("hand")->rotation);
    EXPECT_FLOAT_EQ(58, figure.HeadY());
    figure.state.SetAnimation(1, "idle", true);
    // Also completes the mix from wave to idle on track 1, so that its value counts in full.
    figure.Advance(0.5f);
    // Track 0 alone would give 50 here; adding the tracks up isn't what happens.
    EXPECT_FLOAT_EQ(58, figure.HeadY());   // the lower one is at its end
}

// The entry on the track holds on to its motion, so taking it out of the data only stops later
// lookups.
TEST(AnimationState, KeepsAMotionAliveThatWasRemoved)
{
    Figure figure;
    figure.state.SetAnimation(0, "idle", true);
    figure.data->RemoveAnimation("idle");
    EXPECT_EQ(nullptr, figure.data->FindAnimation("idle"));
    figure.Advance(0.5f);
    EXPECT_FLOAT_EQ(58, figure.HeadY());
}

TEST(SkeletonBinary, KeepsSkeletonsAndMotions)
{
    SkeletonFile file = Figure::File(), read;
    ASSERT_TRUE(ReadSkeletonBinary(WriteSkeletonBinary(file), read));
    // Comparing the JSON of both covers all fields that it writes, without an equality for each
    // record.
    EXPECT_EQ(ToJson(file), ToJson(read));

    std::string bytes = WriteAnimationBinary(file.animations);
    EXPECT_EQ("vkrd", bytes.substr(0, 4));
    BinaryBodyAddress second;
    // Skips the header and the first address. Each motion has an address of its own, and the
    // second body must reach exactly to the end of the bytes.
    second.Init(std::string_view(bytes).substr(BinaryHeader::SIZE + BinaryBodyAddress::SIZE));
    EXPECT_EQ(int64_t(bytes.size()), second.bufferPosStart + second.bufferSize);
    EXPECT_EQ(BinaryBodyAddress::ANIME, second.binaryFormat);
    List<SkeletonAnimation> animations;
    ASSERT_TRUE(ReadAnimationBinary(bytes, animations));
    ASSERT_EQ(2, animations.Count());
    EXPECT_EQ(ToJson(file.animations[1]), ToJson(animations[1]));
}

// Two kinds of failure: a head that doesn't match, or no bytes at all, returns false, while a good
// head with too little behind it throws.
TEST(SkeletonBinary, HoldsNothingWithAnotherHeadAndIsRefusedWhenCut)
{
    std::string whole = WriteAnimationBinary(Figure::File().animations);
    List<SkeletonAnimation> animations;
    for (auto [place, byte] : {std::pair(0, 'k'), std::pair(4, '\1'), std::pair(8, '\2'), std::pair(12, '\0')}) {
        std::string other = whole;
        other[place] = byte;
        EXPECT_FALSE(ReadAnimationBinary(other, animations)) << place;
    }
    EXPECT_FALSE(ReadAnimationBinary("", animations));
    for (size_t size : {size_t(40), size_t(100), whole.size() - 1})
        EXPECT_THROW(ReadAnimationBinary(whole.substr(0, size), animations), std::runtime_error) << size;
    // None of the failed reads has left a motion behind.
    EXPECT_EQ(0, animations.Count());
}
