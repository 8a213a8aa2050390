// Writes the skeletons that figures share, and their motions: tools/motions FROM UNITS TO, where FROM holds them as
// text (see content/characters/KIT.md) and UNITS is the table that tells which weapon each unit bears.
#include "engine/base/Format.h"
#include "engine/skeleton/SkeletonBinary.h"
#include "tools/Units.h"
#include "tools/Uses.h"
#include "tools/drawing/OutputFiles.h"
#include "tools/motions/Rig.h"

#include <algorithm>
#include <functional>
#include <iostream>

namespace fs = std::filesystem;

// "T_idle" bears the type of the weapon, "U_skill1" the unit; what bears neither is the same for all.
static std::string NameFor(const std::string& name, int unit, int type)
{
    if (name.starts_with("T_"))
        return Format("{0:D2}", type) + name.substr(1);
    if (name.starts_with("U_"))
        return Format("{0:D6}", unit) + name.substr(1);
    return name;
}

static std::string MotionOf(const std::string& name)
{
    return name.starts_with("T_") || name.starts_with("U_") ? name.substr(2) : name;
}

// What a unit does in a manner of its own: `own UNIT... NAME=MOTION...`
static std::map<std::string, std::string> OwnMotions(const Rig& rig, int unit)
{
    std::map<std::string, std::string> motions;
    for (const Statement& line : rig.Lines("own"))
        if (std::ranges::count(line.words, std::to_string(unit)))
            motions.insert(line.options.begin(), line.options.end());
    return motions;
}

// What a `file` line names: motions under their own names, and under others as NAME=MOTION. A star in such a name stands
// for each view of the motion. A unit's own file has those that nobody else knows, too.
static List<SkeletonAnimation> MotionsOf(const Rig& rig, const Statement& line, int unit, int type)
{
    List<SkeletonAnimation> motions;
    std::vector<std::string> names(line.words.begin() + 2, line.words.end());
    for (const Statement& more : line.inner)
        names.insert(names.end(), more.words.begin(), more.words.end());
    std::map<std::string, std::string> own;
    if (line.words[1] == "U_BATTLE")
        own = OwnMotions(rig, unit);
    for (const auto& [name, motion] : own)
        motions.Add(rig.MakeMotion(motion, type, NameFor("U_" + name, unit, type)));
    for (const std::string& name : names)
        if (!own.contains(MotionOf(name)))
            motions.Add(rig.MakeMotion(MotionOf(name), type, NameFor(name, unit, type)));
    for (const auto& [name, motion] : line.options) {
        size_t star = name.find('*');
        if (star == std::string::npos)
            motions.Add(rig.MakeMotion(motion, type, name));
        else
            for (const Statement& view : rig.Lines("view"))
                motions.Add(rig.MakeMotion(motion, type, std::string(name).replace(star, 1, view.words.at(1)),
                                           view.words.size() > 2 ? view.words[2] : ""));
    }
    return motions;
}

// The three parts of a motion, as the program asks for them: itm_001002_def_in_N, sync_000001_A_def_in
static void AddUse(const Rig& rig, const ItemUse::Way& way, Point place, const std::string& name,
                   const std::string& ending, List<SkeletonAnimation>& motions)
{
    static const char* const PARTS[] = {"_in", "_mid", "_out"};
    for (size_t i = 0; i < 3; i++)
        motions.Add(rig.MakeMotion(way.motions[i], 0, name + PARTS[i] + ending, "", place));
}

static void WriteUses(const Rig& rig, const Uses& uses, const fs::path& to, OutputFiles& output)
{
    auto write = [&](const char* file, int id, const List<SkeletonAnimation>& motions) {
        output.Write(to / Format(file, id), WriteAnimationBinary(motions));
    };
    for (const auto& [item, use] : uses.items) {
        List<SkeletonAnimation> motions;
        for (size_t i = 0; i < use.ways.size(); i++)
            AddUse(rig, use.ways[i], use.way,
                   Format("itm_{0:D6}_def", item) + (use.ways.size() > 1 ? Format("{0:D2}", int(i)) : ""), "_N", motions);
        write("ROOM_SKELETONUNIT_ANIMATION_{0:D6}.vkrd", item, motions);
    }
    for (const TogetherUse& set : uses.sets) {
        List<SkeletonAnimation> motions;
        for (size_t role = 0; role < set.roles.size(); role++)
            AddUse(rig, set.roles[role], uses.items.at(set.items[role]).way,
                   Format("sync_{0:D6}_", set.id) + char('A' + role) + "_def", "", motions);
        write("ROOM_SYNC_ANIME_{0:D6}.vkrd", set.id, motions);
    }
}

static void WriteRig(const fs::path& path, std::map<int, UnitRow> units, const Uses& uses, const fs::path& to,
                     OutputFiles& output)
{
    Rig rig(path);
    if (const std::vector<Statement>& own = rig.Lines("unit"); !own.empty()) {   // who bears no weapon
        units.clear();
        for (const Statement& line : own)
            for (size_t i = 1; i < line.words.size(); i++)
                units[std::stoi(line.words[i])] = {};
    } else if (!rig.Lines("view").empty()) {   // they live in the rooms, and use what stands there
        WriteUses(rig, uses, to, output);
    }
    auto writeOnce = [&](const std::string& name, const std::function<std::string()>& make) {
        fs::path file = to / (name + ".vkrd");
        if (!output.Has(file))
            output.Write(file, make());
    };
    for (const auto& [unit, row] : units) {
        int type = row.weapon;
        for (const Statement& line : rig.Lines("skeleton"))
            writeOnce(line.words.at(1) + std::to_string(type ? 0 : unit),
                      [&] { return WriteSkeletonBinary(rig.SkeletonAs(line)); });
        for (const Statement& line : rig.Lines("file"))
            writeOnce(NameFor(line.words.at(1), unit, type),
                      [&] { return WriteAnimationBinary(MotionsOf(rig, line, unit, type)); });
    }
}

int main(int count, char** arguments)
{
    if (count != 4) {
        std::cerr << "tools/motions FROM UNITS TO\n";
        return 2;
    }
    try {
        fs::path from = arguments[1], to = arguments[3];
        std::map<int, UnitRow> units = ReadUnits(arguments[2]);
        Uses uses(from.parent_path() / "furniture" / "people.uses");
        OutputFiles output;
        for (const auto& entry : fs::directory_iterator(from))
            if (entry.path().extension() == ".motions")
                WriteRig(entry.path(), units, uses, to, output);
        output.RemoveOthers(to);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
