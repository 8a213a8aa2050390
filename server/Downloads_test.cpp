/*
 * Tests how a content folder is packed into bundles and lists, and how a bundle is written and
 * read. The Packing tests fill a temporary folder with small files, build a Downloads from it, and
 * then go the client's way: from a version to a list, from a row of the list to a hash, and from
 * the hash to an address in the pool. The files have to be written before the Downloads is made,
 * because its constructor takes the folder. The last test needs no folder and works on a Bundle in
 * memory.
 */
#include "server/Downloads.h"

#include "TestGame.h"
#include "resource/Bundle.h"

#include <fstream>
#include <gmock/gmock.h>

using testing::ElementsAre;

struct Packing : testing::Test {
    // The folders on the way are made first, since an ofstream creates a file but no folder. Empty
    // text will do where a test asks only for names.
    void Write(const std::string& name, const std::string& text = "")
    {
        std::filesystem::path path = std::filesystem::path(folder.path) / name;
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path) << text;
    }

    // The bundle as its list has it: "needs ...", then its assets.
    std::vector<std::string> Open(const Downloads& downloads, const std::string& bundle)
    {
        // A bundle may stand in one of three lists, so they are tried in turn. The templates' list
        // hangs on the bundle version, the other two on the resource version.
        for (const char* list : {"bdl", "textures", "pictures"}) {
            std::string root = "/dl/Resources/" + downloads.ResourceVersion();
            if (std::string(list) == "bdl")
                root = "/dl/Bundles/1.0" + downloads.BundleVersion();
            const Downloads::File* rows =
                downloads.Find(root + "/Jpn/AssetBundles/Windows/manifest/" + list + "_assetmanifest");
            // A list that isn't there reads as empty text, and the search goes on with the next
            // one.
            std::string text = rows ? rows->content->ReadAll() : "";
            size_t row = text.find(bundle + ",");
            if (row == text.npos)
                continue;
            // A row is the name, a comma and 32 characters of hash. "a/pictures_shop.kesp" has 20
            // characters, so its hash begins 21 after the start of the row.
            std::string hash = text.substr(row + bundle.size() + 1, 32);
            const Downloads::File* file = downloads.Find("/dl/pool/AssetBundles/" + hash.substr(0, 2) + "/" + hash);
            Bundle opened = Bundle::Read(file->content->ReadAll());
            std::vector<std::string> lines;
            for (const std::string& other : opened.needs)
                lines.push_back("needs " + other);
            for (const auto& [name, bytes] : opened.assets)
                lines.push_back(name);
            return lines;
        }
        // Unlike a bundle that exists and holds nothing, which gives no lines.
        return {"no such bundle"};
    }

    TestFolder folder;
};

TEST_F(Packing, GivesABundleAllThatItsTemplateNeedsButNotWhatComesWithTheProgram)
{
    Write("templates/scenes/_Boot.template", "label .UISprite atlas=common sprite=plate");
    // PART is reached only through ViewShop and brings the atlas shop along. The label's text=shop
    // names no atlas.
    Write("templates/view/ViewShop.template",
          "part template=shop/PART\nbutton template=common/BUTTON\n  .UISprite atlas=common\n  .UILabel text=shop");
    Write("templates/shop/PART.template", ".UISprite atlas=shop sprite=coin");
    Write("templates/dialog/DialogCommonSmall.template", "ok template=common/BUTTON");
    Write("templates/common/BUTTON.template", ".UISprite atlas=common");
    for (const char* picture : {"common", "shop", "icon_unit_100111", "icon_unit_x"})
        Write(std::string("pictures/") + picture + ".png");
    for (const char* atlas : {"common", "shop"})
        Write(std::string("pictures/") + atlas + ".atlas");
    Downloads downloads(folder.path, folder.path);

    EXPECT_THAT(Open(downloads, "a/templates_viewshop.kesp"),
                ElementsAre("needs a/atlases_common.kesp", "needs a/pictures_shop.kesp", "templates/shop/PART.template",
                            "templates/view/ViewShop.template"));
    // An atlas travels in one bundle with its picture.
    EXPECT_THAT(Open(downloads, "a/pictures_shop.kesp"), ElementsAre("pictures/shop.atlas", "pictures/shop.png"));
    EXPECT_THAT(Open(downloads, "a/textures_icon_unit_100111.kesp"), ElementsAre("pictures/icon_unit_100111.png"));
    EXPECT_THAT(Open(downloads, "a/textures_icon_unit_x.kesp"), ElementsAre("no such bundle"));
    // This bundle is listed and can be opened though no template was written for it: it is empty,
    // not missing.
    EXPECT_THAT(Open(downloads, "a/templates_viewhome.kesp"), ElementsAre()) << "counted on, but not written yet";
}

TEST_F(Packing, LeavesOutSoundsAndMoviesThatComeWithTheProgram)
{
    // Each file holds its own name, so no two have the same content.
    for (const char* file : {"sounds/preinstall.acb", "sounds/b/bgm_quest.acb", "sounds/b/bgm_quest.awb", "sounds/made",
                             "movies/view_title_h264.usm", "movies/view_quest.usm"})
        Write(file, file);
    Downloads downloads(folder.path, folder.path);
    auto namesIn = [&](const std::string& list) {
        const Downloads::File* file = downloads.Find("/dl/Resources/" + downloads.ResourceVersion() + "/Jpn/" + list);
        std::vector<std::string> names;
        std::istringstream rows(file->content->ReadAll());
        for (std::string row; std::getline(rows, row);)
            names.push_back(row.substr(0, row.find(',')));
        return names;
    };
    // ElementsAre also checks the order of the rows, and that nothing else is listed.
    EXPECT_THAT(namesIn("Sound/manifest/sound2manifest"), ElementsAre("b/bgm_quest.acb", "b/bgm_quest.awb"));
    EXPECT_THAT(namesIn("Movie/PC/High/manifest/movie2manifest"), ElementsAre("m/view_quest.usm"));
}

TEST(Bundles, AreReadAsTheyWereWrittenAndNotWhenDamaged)
{
    // A line break, a zero byte, a space in a name and an empty asset would each upset a format
    // that splits text carelessly. The length 3 is needed, or the string would end at its zero
    // byte.
    Bundle bundle{{"a/other.kesp"}, {{"pictures/a b.png", std::string("\n\0x", 3)}, {"empty", ""}}};
    std::string file = bundle.Write();
    Bundle read = Bundle::Read(file);
    EXPECT_EQ(bundle.needs, read.needs);
    EXPECT_EQ(2, read.assets.Count());
    EXPECT_EQ(std::string("\n\0x", 3), read.assets["pictures/a b.png"]);
    // Every cut must be noticed, from no bytes at all to just the last one lost.
    for (size_t size = 0; size < file.size(); size++)
        EXPECT_THROW(Bundle::Read(file.substr(0, size)), BundleError) << size;
}
