// Draws the characters: tools/characters FROM PICTURES FIGURES [NAME], where FROM holds drawings written as text.
// PICTURES gets an SVG file for each picture in them, and FIGURES one for each moving figure, with a list of the pieces
// in it; or only for those with NAME in theirs. content/characters/KIT.md tells how to draw.
#include "engine/base/Json.h"
#include "tools/drawing/Drawings.h"
#include "tools/drawing/OutputFiles.h"
#include "tools/motions/Rig.h"

#include <iostream>

namespace fs = std::filesystem;

// The body that others meet is as large as that piece, and not as the shared skeleton says.
static void SizeBy(const Drawer::PlacedPiece& piece, double density, SkeletonFile& file)
{
    float side = float(piece.width / density * 0.4), top = float(piece.middle.y + piece.height / density / 2);
    for (auto [bone, height] : {std::pair("Center", top / 2), {"State", top}}) {
        SkeletonFile::Bone own;
        own.name = bone;
        own.parent = "root";
        own.y = height;
        file.bones.Add(own);
    }
    SkeletonFile::Attachment box;
    box.slot = box.name = "Center";
    box.box = {-side, -top / 2, side, -top / 2, side, top / 2, -side, top / 2};
    file.skins.Add({"default", {box}});
}

// Where its pieces lie in the picture. With a rig of its own it brings bones and motions, too.
static std::string ListOf(const Drawer::Figure& figure, const Statement& source, const fs::path& from)
{
    SkeletonFile file;
    if (auto name = source.options.find("rig"); name != source.options.end()) {
        Rig rig(from / (name->second + ".motions"));
        auto form = source.options.find("form");
        file = form == source.options.end() ? rig.Whole() : rig.Form(form->second, int(source.Option("weapons", 0)));
    }
    file.width = float(figure.width);
    file.height = float(figure.height);
    file.density = float(figure.density);
    auto body = source.options.find("body");
    for (const Drawer::PlacedPiece& piece : figure.pieces) {
        if (body != source.options.end() && piece.name == body->second)
            SizeBy(piece, figure.density, file);
        file.regions.Add({piece.name, float(piece.x), float(piece.y), float(piece.width), float(piece.height),
                          float(piece.middle.x), float(piece.middle.y)});
    }
    return ToJson(file);
}

// A person whom one fights is seen in the colours of the night.
static std::string AtNight(std::string svg)
{
    svg.insert(svg.find('\n') + 1,
               "<filter id=\"night\" x=\"0\" y=\"0\" width=\"1\" height=\"1\" color-interpolation-filters=\"sRGB\">"
               "<feColorMatrix values=\"0.44 0.08 0.02 0 0.03  0.06 0.40 0.04 0 0.02  0.10 0.12 0.52 0 0.12  0 0 0 1 0\"/>"
               "</filter>\n<g filter=\"url(#night)\">\n");
    svg.insert(svg.rfind("</svg>"), "</g>\n");
    return svg;
}

// Who isn't to be known yet is shown as a shadow: icon_unit_100111 has one in icon_unit_shadow_100111.
static void DrawShadow(const Statement& icon, const std::string& name, Drawings& drawings, Letters& letters,
                       const fs::path& to, OutputFiles& output)
{
    const std::string ICON = "icon_unit_";
    if (!name.starts_with(ICON) || !isdigit(static_cast<unsigned char>(name[ICON.size()])))
        return;
    Scope dark{&drawings.world, {{"iconlight", "#000000"}, {"iconsolid", "0.72"}}};
    output.Write(to / (ICON + "shadow_" + name.substr(ICON.size()) + ".svg"),
                 Drawer(drawings.parts, letters).Draw(icon, dark));
}

static void DrawAll(const fs::path& from, const fs::path& to, const fs::path& figuresTo, const std::string& wanted)
{
    Drawings drawings(from);
    Letters letters(from.parent_path() / "fonts" / "Nunito-ExtraBold.ttf");
    OutputFiles output;
    for (const Statement* picture : drawings.pictures) {
        std::vector<std::string> names(picture->words.begin() + 1, picture->words.end());
        if (names[0].find(wanted) == std::string::npos)
            continue;
        if (picture->words[0] == "picture") {
            output.Write(to / (names[0] + ".svg"), Drawer(drawings.parts, letters).Draw(*picture, drawings.world));
            DrawShadow(*picture, names[0], drawings, letters, to, output);
            continue;
        }
        Drawer::Figure figure = Drawer(drawings.parts, letters).DrawFigure(*picture, drawings.world);
        std::string list = ListOf(figure, *picture, from);
        for (const std::string& name : names) {
            output.Write(figuresTo / (name + ".svg"), figure.svg);
            output.Write(figuresTo / (name + ".json"), list);
            constexpr struct {
                std::string_view person, shadow;
            } SHADOWS[] = {{"skeleton/sdnormal_1", "skeleton/sdshadow_1"},
                           {"skeleton/sdmodechange_1", "skeleton/sdshadowmodechange_1"}};
            for (const auto& [person, shadow] : SHADOWS)
                if (name.starts_with(person)) {
                    std::string shadowName = std::string(shadow) + name.substr(person.size());
                    output.Write(figuresTo / (shadowName + ".svg"), AtNight(figure.svg));
                    output.Write(figuresTo / (shadowName + ".json"), list);
                }
        }
    }
    if (wanted.empty())
        for (const fs::path& folder : {to, figuresTo})
            output.RemoveOthers(folder);
}

int main(int count, char** arguments)
{
    if (count != 4 && count != 5) {
        std::cerr << "tools/characters FROM PICTURES FIGURES [NAME]\n";
        return 2;
    }
    try {
        DrawAll(arguments[1], arguments[2], arguments[3], count == 5 ? arguments[4] : "");
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
