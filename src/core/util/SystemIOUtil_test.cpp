/*
 * Checks against real files in a test folder that lists are written with editors' line ends and
 * come back as plain lines, that folders are searched at the right depth, and that paths are split
 * and shortened as text. The steps of the first test build on each other, since the later searches
 * expect the list written before them.
 */
#include "core/util/SystemIOUtil.h"

#include "engine/app/TestFolder.h"

#include <fstream>
#include <gtest/gtest.h>

using namespace SystemIOUtil;

TEST(TextFiles, AreWrittenForEditorsAndReadAgain)
{
    TestFolder folder;
    std::string path = folder.path + "/list.txt";
    EXPECT_TRUE(ReadStringList(path).IsEmpty());
    WriteStringList(path, "h", {}, {"a\nb\r\nc", ""});
    // Opened as binary, so that no system turns \r\n into \n before the bytes are compared.
    std::ifstream file(path, std::ios::binary);
    EXPECT_EQ("\uFEFFh\r\na\r\nb\r\nc\r\n\r\n", std::string(std::istreambuf_iterator<char>(file), {}));
    EXPECT_EQ((List<std::string>{"h", "a", "b", "c", ""}), ReadStringList(path));
    WriteStringListSimple(path, {"x", "y"});
    EXPECT_EQ((List<std::string>{"x", "y"}), ReadStringList(path));

    // A folder with an extension in its name must still count as a folder, not as a file.
    std::filesystem::create_directories(folder.path + "/sub.txt/deep");
    WriteStringListSimple(folder.path + "/sub.txt/more.txt", {});
    EXPECT_EQ((List<std::string>{path}), GetFiles(folder.path, SearchOption::TOP_DIRECTORY_ONLY));
    EXPECT_EQ((List<std::string>{path, folder.path + "/sub.txt/more.txt"}),
              GetFiles(folder.path, SearchOption::ALL_DIRECTORIES));
    EXPECT_EQ((List<std::string>{folder.path + "/sub.txt", folder.path + "/sub.txt/deep"}),
              GetDirectories(folder.path, SearchOption::ALL_DIRECTORIES));
    EXPECT_TRUE(GetFiles(folder.path + "/nothing", SearchOption::ALL_DIRECTORIES).IsEmpty());
}

TEST(Paths, LoseTheirExtensionWhereverItStands)
{
    EXPECT_EQ("sub/more", WithoutExtention("sub.txt/more.txt"));
    EXPECT_EQ("sub.txt/more", WithoutExtention("sub.txt/more"));
    EXPECT_EQ((List<std::string>{"", "a", "b"}), SplitPath("/a/b"));
}
