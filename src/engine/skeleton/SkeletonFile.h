// The files that moving figures are made of, as records: a figure's JSON with the picture that holds its parts, and the
// skeletons and motions which several figures share (SkeletonBinary.h).
//
// Places are in units of the bone above, y up; angles in degrees, anticlockwise. What is left out has the value that
// stands here.
#pragma once

#include "engine/base/Fields.h"

// What moves, in seconds from its beginning. Bones and slots that a skeleton lacks are skipped, so figures of different
// build can share it.
struct SkeletonAnimation {
    // Each list holds its keys one after the other: the time, how it goes on to the next key, and the values.
    enum Curve { LINEAR, STEPPED, SMOOTH };
    struct BoneTrack {
        std::string bone;
        List<float> rotate;   // time, curve, degrees: added to the bone at rest
        List<float> move;     // time, curve, x, y: added
        List<float> scale;    // time, curve, x, y: multiplied

        int index = -1;   // of the bone, in the skeleton that plays it
        void Fields(FieldList& list);
    };
    struct Shown {
        float time = 0;
        std::string name;   // of the attachment; "" for none
        void Fields(FieldList& list);
    };
    struct SlotTrack {
        std::string slot;
        List<float> color;    // time, curve, red, green, blue, alpha
        List<Shown> attachments;

        int index = -1;
        void Fields(FieldList& list);
    };
    struct Order {
        float time = 0;
        List<std::string> slots;   // from back to front; they share out the places that they have at rest

        std::vector<int> all;   // the indexes of all slots
        void Fields(FieldList& list);
    };
    struct Event {
        float time = 0;
        std::string name;
        int number = 0;
        float value = 0;
        void Fields(FieldList& list);
    };

    std::string name;
    float duration = 0;   // 0: up to the last key
    List<BoneTrack> bones;
    List<SlotTrack> slots;
    List<Order> orders;
    List<Event> events;

    void Fields(FieldList& list);
};

struct SkeletonFile {
    struct Bone {   // parents first
        std::string name, parent;
        float x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1;
        void Fields(FieldList& list);
    };
    struct Slot {   // from back to front
        std::string name, bone;
        std::string attachment;   // what it shows at rest
        List<float> color;        // red, green, blue, alpha; white when empty
        void Fields(FieldList& list);
    };
    struct Attachment {
        std::string slot, name;
        std::string region;   // of the picture; its own name when empty, after "SKIN/" in all skins but the first
        float x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1;
        List<float> box;      // x and y of its corners, in place of a picture
        void Fields(FieldList& list);
    };
    struct Skin {   // the first is "default", where the others look up what they lack
        std::string name;
        List<Attachment> attachments;
        void Fields(FieldList& list);
    };
    struct Region {   // a part of the picture. Where there is none for an attachment, nothing is shown
        std::string name;
        float x = 0, y = 0, width = 0, height = 0;   // in pixels, from the upper left corner
        float offsetX = 0, offsetY = 0;              // of its middle, in units from the attachment's place
        void Fields(FieldList& list);
    };
    struct Mix {
        std::string from, to;
        float duration = 0;
        void Fields(FieldList& list);
    };

    float width = 0, height = 0;
    float density = 1;   // pixels of the picture per unit
    List<Region> regions;
    List<Bone> bones;
    List<Slot> slots;
    List<Skin> skins;
    List<Mix> mixes;     // how long the change from one motion to another takes
    float mix = 0;       // between all others
    List<SkeletonAnimation> animations;

    void Fields(FieldList& list);
};
