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

#include <algorithm>
#include <iostream>
#include <sstream>

namespace fs = std::filesystem;

// The first six digits of voice_id tell the unit; lines may hold line breaks.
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
    // As shown, so after division by the density: smaller than the SVG itself.
    int Width, Height;
    void Fields(FieldList& list);
};
FIELDS(ShownSize, Width, Height)

static std::vector<std::string> SplitLines(const std::string& text)
{
    // An empty line in the middle stays, but a line break at the end adds none, and an empty text
    // gives no lines.
    std::vector<std::string> lines;
    std::istringstream rest(text);
    for (std::string line; std::getline(rest, line);)
        lines.push_back(line);
    return lines;
}

// Reads the drawings and the font once, then writes an SVG and its size for each text through
// Write. The Set methods don't depend on each other, but RemoveOthers goes by the files that
// output has got, so it must come after them.
class Lettering {
public:
    Lettering(const fs::path& content, const fs::path& pictures, const fs::path& sizes)
        : content(content), pictures(pictures), sizes(sizes), drawings(content / "characters"),
          letters(content / "fonts" / "Nunito-ExtraBold.ttf")
    {
    }

    void SetNames()
    {
        // Unit 100101 gives chara_name_1001, 250 high in the drawing and 125 as shown.
        constexpr Look NAME{.part = "lettered_name", .size = 150, .margin = 110, .height = 250, .density = 2};
        for (const auto& [unit, row] : ReadUnits(content / "master" / "units.txt"))
            if (unit % 100 == 1)   // the character's first form gives it its name
                Write("chara_name_" + std::to_string(unit / 100), NAME, {row.name}, ColorOf(unit / 100));
    }

    // What they say when they are drawn. Its voice is named after the picture that is shown then: 100131001.
    void SetFirstWords()
    {
        EachLine("gacha_", [this](const std::string& voice, const std::string& words) {
            // The tens digit is dropped to get from the picture to the unit: 100131 becomes 100100
            // + 1, so the file is chara_serif_100101. Line breaks become spaces, as this text is
            // set in a single line.
            int skin = std::stoi(voice.substr(0, 6)), unit = skin / 100 * 100 + skin % 10;
            Write("chara_serif_" + std::to_string(unit), LINE, {ReplaceAll(words, "\n", " ")});
        });
    }

    // And about another star, by how many they had before: 100101003
    void SetWordsAboutStars()
    {
        // The number loses its leading zeros: 100101003 gives chara_serif_100101_3. Here the line
        // breaks are kept, and each line makes the picture higher.
        EachLine("rarity_", [this](const std::string& voice, const std::string& words) {
            Write("chara_serif_" + voice.substr(0, 6) + "_" + std::to_string(std::stoi(voice.substr(6))), LINE,
                  SplitLines(words));
        });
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
        // Looks for colors whose place contains the number and an underscore, such as "1001_". The
        // first of them with a hair color wins; without one, the names get the yellow below.
        std::string number = std::to_string(character);
        for (const auto& [name, part] : drawings.parts)
            if (name.ends_with("_colors") && part->place.find(number + "_") != std::string::npos)
                for (const Statement& line : part->inner)
                    if (auto hair = line.options.find("hair"); hair != line.options.end())
                        return hair->second;
        return "#ffd257";
    }

    struct Look {
        const char* part;
        double size, margin, height, density;   // of the letters; around a line; of a line; how much larger it is drawn
    };
    static constexpr Look LINE{.part = "lettered_line", .size = 57, .margin = 45, .height = 90, .density = 1.5};

    // Hands over the lines of the files whose names begin with the kind. A folder is listed in no
    // certain order, so visit must not rely on one. A file that can't be read ends the whole run
    // by an exception.
    template <class Visit>
    void EachLine(const std::string& kind, Visit visit) const
    {
        for (const auto& entry : fs::directory_iterator(content / "data" / "LipSyncOthersData")) {
            if (!entry.path().filename().string().starts_with(kind))
                continue;
            SpokenLines spoken;
            if (!FromJson(ReadText(entry.path()), spoken))
                throw std::runtime_error(entry.path().string() + ": it can't be read");
            for (const SpokenLine& line : spoken.recordList)
                visit(line.voice_id, line.lines);
        }
    }

    // Makes the statements that a drawing's text would otherwise give: one picture with a use of
    // the part for each line. The words themselves go into the scope, under the same name (line0,
    // line1) that the use gets as its option.
    void Write(const std::string& name, const Look& look, const std::vector<std::string>& lines,
               const std::string& tint = "")
    {
        Statement picture;
        std::map<std::string, std::string> values{{"tint", tint}};
        // Two lines of height 90 lie at 0 and 90 and make a picture 180 high, shown at 120 with a
        // density of 1.5. The width is that of the widest line and its margin; without lines both
        // stay 0.
        int width = 0, height = int(look.height * double(lines.size()));
        for (size_t i = 0; i < lines.size(); i++) {
            Statement use;
            std::string line = "line" + std::to_string(i);
            use.place = name;
            use.words = {"use", look.part};
            use.options = {{"name", line}, {"at", "0," + std::to_string(int(look.height * double(i)))}};
            picture.inner.push_back(use);
            values[line] = lines[i];
            width = std::max(width, int(letters.Width(lines[i], look.size) + look.margin));
        }
        picture.place = name;
        picture.words = {"picture", name, std::to_string(width), std::to_string(height)};
        Scope scope{&drawings.world, values};
        output.Write(pictures / ("unit_" + name + ".svg"), Drawer(drawings.parts, letters).Draw(picture, scope));
        // Fractions are cut off: a width of 500 at density 1.5 is told as 333.
        output.Write(sizes / (name + ".json"), ToJson(ShownSize{int(width / look.density), int(height / look.density)}));
    }

    fs::path content, pictures, sizes;
    Drawings drawings;
    Letters letters;
    OutputFiles output;
};

int main(int count, char** arguments)
{
    // The program's own name counts as the first argument. A wrong call returns 2, a failure while
    // working 1.
    if (count != 4) {
        std::cerr << "tools/lettering CONTENT PICTURES SIZES\n";
        return 2;
    }
    try {
        Lettering lettering(arguments[1], arguments[2], arguments[3]);
        lettering.SetNames();
        lettering.SetFirstWords();
        lettering.SetWordsAboutStars();
        // An exception above skips this step, so a run that fails halfway doesn't clear the
        // folders.
        lettering.RemoveOthers();
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
