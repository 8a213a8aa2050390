// A skeleton that figures share and the motions on it, both written as text: see content/characters/KIT.md. Places are
// those of the drawings; in the files that come from it, y grows upwards and angles run the other way.
#pragma once

#include "engine/skeleton/SkeletonFile.h"
#include "tools/drawing/Statement.h"

class Rig {
public:
    explicit Rig(const std::filesystem::path& path);

    const SkeletonFile& Skeleton() const { return skeleton; }
    SkeletonFile SkeletonAs(const Statement& line) const;   // as its `skeleton` line says
    const std::vector<Statement>& Lines(const std::string& kind) const;

    SkeletonFile Whole() const;   // with all motions under their own names
    SkeletonFile Form(const std::string& unit, int weaponType) const;   // what a unit changes into: see its `form` line

    // As it is for a weapon of that type, under the name that it will bear. A view is a motion that changes others:
    // seen from behind, for example. The way leads to where something is used: to the right and up.
    SkeletonAnimation MakeMotion(const std::string& motion, int weaponType, const std::string& name,
                                 const std::string& view = "", Point way = {}) const;

private:
    struct Bone {
        std::string name;
        int parent = -1;
        Point at;           // seen from the parent
        double loose = 0;   // how far it lags behind the others: hair, tails and capes
        double length = 100;
    };
    struct Pose {
        double turn = 0, ahead = 0, up = 0, wide = 1, high = 1;
    };
    struct Place;
    struct Pendulum;
    using Frames = std::vector<std::vector<Pose>>;   // by frame, then by bone

    void ReadBone(const Statement& line);
    void ReadSlot(const Statement& line);
    void ReadSkin(const Statement& line);
    const Statement& FindMotion(const std::string& name, int weaponType) const;
    void ReadTrack(const Statement& line, bool isLoop, Frames& frames) const;
    void ReadWay(const Statement& line, bool isLoop, Point way, Frames& frames) const;
    void Loosen(Frames& frames, bool isLoop) const;
    std::vector<Statement> TracksOf(const Statement& motion, int weaponType, const std::string& view) const;
    List<SkeletonAnimation::Order> OrdersOf(const std::vector<Statement>& tracks) const;
    List<SkeletonAnimation::SlotTrack> ShownBy(const std::vector<Statement>& tracks) const;
    List<SkeletonAnimation::BoneTrack> KeysOf(const Frames& frames) const;
    int IndexOf(const std::string& bone) const;

    std::string file;
    std::map<std::string, std::vector<Statement>> lines;
    std::vector<Bone> bones;
    std::map<std::string, Point> places;
    std::map<std::string, std::string> shown;   // the pieces that slots show at rest
    bool isLayered = false;                     // several motions play at once: each changes only what it names
    SkeletonFile skeleton;
};
