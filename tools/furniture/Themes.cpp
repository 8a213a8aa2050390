/*
 * Makes the pictures of floors, walls and surroundings from their statements. Both entry points
 * read the id from the second word, keep the thumbnails first and then build meshes, which go to
 * kit.KeepPicture together with a function that takes the picture. MakeBackground also writes a
 * small JSON file, and has TakeOutside build each view anew for every hour.
 */
#include "tools/furniture/Themes.h"

#include "tools/drawing/Format.h"
#include "tools/furniture/Camera.h"
#include "tools/furniture/Thumbnails.h"

// A theme tells with `small` how it is seen in lists.
static void KeepSmall(const Statement& source, int id, const Kit& kit)
{
    Scope scope{&kit.world};
    for (const Statement& line : source.inner) {
        // Settings count from their line on: a small sees those above it, and a later setting can
        // use an earlier one.
        if (line.words[0] == "set")
            for (const auto& [name, text] : line.options)
                scope.values[name] = scope.Evaluate(text);
        if (line.words[0] != "small")
            continue;
        Modeler modeler(kit.parts);
        modeler.Build(line.inner, scope, {});
        KeepThumbnails(modeler.mesh, id, 1, kit);
    }
}

// The whole floor, or both walls, as large as the room shows them; 0,0 is the room's far corner.
void MakeTheme(const Statement& source, bool isFloor, const Kit& kit)
{
    int id = std::stoi(source.words[1]);
    KeepSmall(source, id, kit);
    Modeler modeler(kit.parts);
    modeler.Build(source.inner, kit.world, {});
    // The thumbnails are done by now, so a theme with nothing else to show doesn't lose them.
    if (modeler.mesh.triangles.empty())
        return;
    constexpr float density = 1.5f;
    Frame frame = isFloor ? Frame{-524, 0, int(1048 * density), int(524 * density), density}
                          : Frame{-520, -252, int(1040 * density), int(520 * density), density};
    kit.KeepPicture(Format("pictures/furniture/%d_1_back", id), modeler.mesh, isFloor ? "floor" : "wall",
                    [&] { return Camera(modeler.mesh, "room", Camera::NONE).Take(frame, 0).EncodePng(); });
}

// One picture for each hour, with the sky behind it when nothing else is
static void TakeOutside(const Statement& view, const Frame& frame, const std::vector<std::string>& places, bool withSky,
                        const Kit& kit)
{
    // The places must come in this order, and there can't be more than three.
    static const std::string HOURS[] = {"day", "evening", "night"};
    for (size_t i = 0; i < places.size(); i++) {
        Modeler modeler(kit.parts);
        Scope scope{&kit.world};
        // The view can ask for the hour and look different, hence a new mesh each time.
        scope.values["hour"] = HOURS[i];
        modeler.Build(view.inner, scope, {});
        // Refers to this round's modeler, so it must run before the round ends.
        auto take = [&] {
            Camera camera(modeler.mesh, HOURS[i], Camera::NONE);
            Picture taken = camera.Take(frame, 0);
            if (withSky)
                FillSky(taken, LightOf(HOURS[i]));
            // Comes after the sky, so that the halos are added on top of it.
            AddHalos(taken, frame, modeler.mesh.lamps, LightOf(HOURS[i]));
            return taken.EncodePng();
        };
        std::string how = Format("%s %g %g %d %d", HOURS[i].c_str(), frame.left, frame.top, frame.width, frame.height);
        kit.KeepPicture("pictures/" + places[i], modeler.mesh, how, take);
    }
}

// Seen from its first floor; 0,0 is the far corner of the room.
void MakeBackground(const Statement& source, const Kit& kit)
{
    int id = std::stoi(source.words[1]);
    KeepSmall(source, id, kit);
    static constexpr struct {
        const char *view, *file;
        float x, y, wide, high;   // its middle from the room's, and its size
        float density;
    } PICTURES[] = {
        {"land", "bg", 0, 414, 2196, 2719, 0.7f},
        {"first", "outerwall01", -37, 223, 1650, 1641, 1},
        {"second", "outerwall02", -37, -120, 1650, 1641, 1},
        {"third", "outerwall03", -37, -466, 1650, 1641, 1},
        {"pole", "polel", -546, 114, 73, 292, 1.5f},
        {"pole", "poler", 547, 114, 73, 292, 1.5f},
        {"roof", "roof", -1, 554, 1675, 840, 1},
    };
    // Points into source.inner. Of two views with the same name the last one counts.
    std::map<std::string, const Statement*> views;
    std::string hours;
    for (const Statement& line : source.inner)
        if (line.words[0] == "view")
            views[line.words.at(1)] = &line;
    // A view named sky makes it no house: then the sky is taken and the other views are left out.
    bool isHouse = !views.contains("sky");
    std::vector<std::string> skies;   // numbered as the other backgrounds are
    for (int hour = 0; hour < 3; hour++) {
        // With id 12 the three hours get 530121, 530122 and 530123; a house has 0 for each.
        int number = isHouse ? 0 : 530000 + id * 10 + hour + 1;
        hours += Format("%s{\"id\": %d, \"isAnime\": false}", hour ? ", " : "", number);
        skies.push_back(Format("backgrounds/bg_%d", number));
    }
    kit.keep(Format("data/RoomItemBackgroundData/background_%d.json", id),
             Format("{\"isHouse\": %s, \"idArray\": [", isHouse ? "true" : "false") + hours + "]}\n");
    if (!isHouse)
        return TakeOutside(*views["sky"], {-768, -576, 1536, 1152, 1}, skies, true, kit);
    for (const auto& picture : PICTURES) {
        // The table counts y upwards from the room's middle, 256 below the far corner, while a
        // frame counts downwards. The view "first" thus starts at -862, -787.5.
        Frame frame{picture.x - picture.wide / 2, 256 - picture.y - picture.high / 2,
                    int(picture.wide * picture.density), int(picture.high * picture.density), picture.density};
        std::vector<std::string> places;
        for (const char* hour : {"daytime", "evening", "night"})
            places.push_back(Format("furniture/%06d%s_%s", id, picture.file, hour));
        if (views.contains(picture.view))
            TakeOutside(*views[picture.view], frame, places, picture.view == std::string("land"), kit);
    }
}
