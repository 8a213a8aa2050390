// Sets the characters' names and what they say in large letters: tools/lettering CONTENT PICTURES SIZES. How they look is
// drawn by the parts `lettered_name` and `lettered_line`. PICTURES gets SVG files, drawn larger than they are shown, and
// SIZES a list for each that tells how large that is.
#include "engine/base/Json.h"
#include "engine/base/List.h"
#include "engine/base/Text.h"
#include "tools/Files.h"
#include "tools/Units.h"
#include "tools/drawing/Drawings.h"
#include "tools/drawing/OutputFiles.h"

#include <iostream>

namespace fs = std::filesystem;

struct SpokenLine {
    std::string voice_id, lines;
    void Fields(FieldList& list);
};
struct SpokenLines {
    List<SpokenLine> recordList;
    void Fields(FieldList& list);
};
FIELDS(SpokenLine, voice_id, lines)
FIELDS(SpokenLines, recordList)

struct ShownSize {
    int Width, Height;
    void Fields(FieldList& list);
};
FIELDS(ShownSize, Width, Height)

class Lettering {
public:
    Lettering(const fs::path& content, const fs::path& pictures, const fs::path& sizes)
        : content(content), pictures(pictures), sizes(sizes), drawings(content / "characters"),
          letters(content / "fonts" / "Nunito-ExtraBold.ttf")
    {
    }

    void SetNames()
    {
        constexpr double SIZE = 150, MARGIN = 110;
        for (const auto& [unit, row] : ReadUnits(content / "master" / "units.txt"))
            if (unit % 100 == 1)   // the character's first form gives it its name
                Write("chara_name_" + std::to_string(unit / 100), "lettered_name",
                      {letters.Width(row.name, SIZE) + MARGIN, 250}, 2,
                      {{"name", row.name}, {"tint", ColorOf(unit / 100)}});
    }

    // What they say when they are drawn. Its voice is named after the picture that is shown then: 100131001.
    void SetLines()
    {
        constexpr double SIZE = 57, MARGIN = 45;
        for (const auto& entry : fs::directory_iterator(content / "data" / "LipSyncOthersData")) {
            if (!entry.path().filename().string().starts_with("gacha_"))
                continue;
            SpokenLines spoken;
            if (!FromJson(ReadText(entry.path()), spoken))
                throw std::runtime_error(entry.path().string() + ": it can't be read");
            for (const SpokenLine& line : spoken.recordList) {
                int skin = std::stoi(line.voice_id.substr(0, 6)), unit = skin / 100 * 100 + skin % 10;
                std::string words = ReplaceAll(line.lines, "\n", " ");
                Write("chara_serif_" + std::to_string(unit), "lettered_line", {letters.Width(words, SIZE) + MARGIN, 90},
                      1.5, {{"name", words}});
            }
        }
    }

    void RemoveOthers() const
    {
        for (const fs::path& folder : {pictures, sizes})
            output.RemoveOthers(folder);
    }

private:
    // A character is known by its hair.
    std::string ColorOf(int character) const
    {
        std::string number = std::to_string(character);
        for (const auto& [name, part] : drawings.parts)
            if (name.ends_with("_colors") && part->place.find(number + "_") != std::string::npos)
                for (const Statement& line : part->inner)
                    if (auto hair = line.options.find("hair"); hair != line.options.end())
                        return hair->second;
        return "#ffd257";
    }

    void Write(const std::string& name, const std::string& look, Point size, double density,
               const std::map<std::string, std::string>& values)
    {
        Statement picture, use;
        picture.place = use.place = name;
        picture.words = {"picture", name, std::to_string(int(size.x)), std::to_string(int(size.y))};
        use.words = {"use", look};
        picture.inner.push_back(use);
        Scope scope{&drawings.world, values};
        output.Write(pictures / ("unit_" + name + ".svg"), Drawer(drawings.parts, letters).Draw(picture, scope));
        output.Write(sizes / (name + ".json"), ToJson(ShownSize{int(size.x / density), int(size.y / density)}));
    }

    fs::path content, pictures, sizes;
    Drawings drawings;
    Letters letters;
    OutputFiles output;
};

int main(int count, char** arguments)
{
    if (count != 4) {
        std::cerr << "tools/lettering CONTENT PICTURES SIZES\n";
        return 2;
    }
    try {
        Lettering lettering(arguments[1], arguments[2], arguments[3]);
        lettering.SetNames();
        lettering.SetLines();
        lettering.RemoveOthers();
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
