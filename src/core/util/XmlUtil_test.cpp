/*
 * Writes a nested record to a file and expects an equal one back, then feeds the reader broken
 * files and compares the whole message. The two structs exist only for this and have fields of
 * several kinds, with a list of records among them.
 */
#include "core/util/XmlUtil.h"

#include "engine/app/Files.h"
#include "engine/app/TestFolder.h"

#include <gtest/gtest.h>

struct XmlPart {
    std::string name;
    float weight = 0;
    bool operator==(const XmlPart&) const = default;
    void Fields(FieldList& list);
};
FIELDS(XmlPart, name, weight)

struct XmlThing {
    int count = 0;
    bool isNew = false;
    Vector2 place;
    List<XmlPart> parts;
    List<int> numbers;
    bool operator==(const XmlThing&) const = default;
    void Fields(FieldList& list);
};
FIELDS(XmlThing, count, isNew, place, parts, numbers)

TEST(XmlUtil, ReadsWhatItWrote)
{
    TestFolder folder;
    // The values are the awkward ones: a negative number, a fraction that must return exactly, an
    // empty text, and a text that already holds "&lt;" and would show a wrong order of escaping.
    XmlThing thing{-5, true, {0.1f, 2}, {{"a <b> & \"c\" &lt;\n", 1.5f}, {"", 0}}, {7, 8}};
    XmlUtil::Serialize(folder.path + "/thing.xml", thing);
    EXPECT_EQ(thing, XmlUtil::Deserialize<XmlThing>(folder.path + "/thing.xml"));
}

TEST(XmlUtil, NamesWhatIsWrongInAFile)
{
    TestFolder folder;
    struct Case { const char* xml; const char* problem; };
    // In the third case 1 is read as the count, but the tag behind it is /data instead of /count.
    for (auto [xml, problem] : {Case{"<?xml?>\n<data>\n<count>x</count></data>", "line 3: 'x' is no whole number"},
             Case{"<?xml?>\n<data><size>1</size></data>", "line 2: 'size' is not known there"},
             Case{"<?xml?>\n<data><count>1</data>", "line 2: 'count' is not closed"},
             Case{"<?xml?>\n<data><count>1", "line 2: the end is missing"}, Case{"", "line 1: the end is missing"}}) {
        Files::Replace(folder.path + "/bad.xml", xml);
        try {
            XmlUtil::Deserialize<XmlThing>(folder.path + "/bad.xml");
            ADD_FAILURE() << xml;
        } catch (const XmlError& error) {
            EXPECT_EQ(folder.path + "/bad.xml, " + problem, error.what());
        }
    }
}
