/*
 * Checks that records survive the way to JSON and back, that a failed read changes nothing, and
 * that Base64 takes only its strict form. The two small records cover the kinds of fields that
 * need care: a narrow integer, an enum with a gap, a float, a list and a shared object.
 */
#include "engine/base/Json.h"

#include "engine/base/Base64.h"

#include <gtest/gtest.h>

// FAST is 7 and not 1, so a number written for it must be the value and not the position.
NAMED_ENUM(eDeskSpeed, SLOW, FAST = 7)

struct JsonDrawer {
    void Fields(FieldList& list);
    int8_t depth = 0;
    bool operator==(const JsonDrawer&) const = default;
};
FIELDS(JsonDrawer, depth)

struct JsonDesk {
    void Fields(FieldList& list);
    int64_t id = 0;
    bool isOpen = false;
    float width = 0;
    eDeskSpeed speed = eDeskSpeed::SLOW;
    std::string title;
    Vector2 place;
    List<JsonDrawer> drawers;
    Shared<JsonDrawer> secret;
};
FIELDS(JsonDesk, id, isOpen, width, speed, title, place, drawers, secret)

TEST(Json, WritesRecordsAsTheyAreDeclaredAndReadsThemBack)
{
    JsonDesk desk{1ll << 60,      true,      0.1f,        eDeskSpeed::FAST,
                  "a \"b\" 日本", {1, 2.5f}, {{1}, {-2}}, MakeShared<JsonDrawer>()};
    std::string text = ToJson(desk, JsonEnums::AS_NAMES);
    EXPECT_EQ(R"({"id":1152921504606846976,"isOpen":true,"width":0.1,"speed":"FAST","title":"a \"b\" 日本",)"
              R"("place":[1.0,2.5],"drawers":[{"depth":1},{"depth":-2}],"secret":{"depth":0}})",
              text);
    // Reading is not told which form it gets, so names and numbers must both lead to the same
    // record.
    for (const std::string& form : {text, ToJson(desk)}) {
        JsonDesk read;
        ASSERT_TRUE(FromJson(form, read));
        EXPECT_EQ(text, ToJson(read, JsonEnums::AS_NAMES));
    }
    EXPECT_NE(text.npos, ToJson(desk).find(R"("speed":7)"));
}

TEST(Json, LeavesTheRecordAloneWhenTheTextDoesNotFit)
{
    JsonDesk desk;
    desk.title = "old";
    desk.drawers = {{3}};
    // Fields are read in declared order, so in the case with drawers the new title is already in
    // the copy when 200 fails to fit an int8_t. The old title survives only because FromJson drops
    // that copy.
    for (const char* text : {"", "{", "[]", "7", R"({"title":"new","id":"7"})", R"({"title":"new","id":1e400})",
                             R"({"id":18446744073709551615})", R"({"title":"new","drawers":[{"depth":200}]})",
                             R"({"title":"new","speed":"BRISK"})", R"({"place":[1]})"}) {
        EXPECT_FALSE(FromJson(text, desk)) << text;
        EXPECT_EQ("old", desk.title);
        EXPECT_EQ(3, desk.drawers[0].depth);
    }
    EXPECT_TRUE(FromJson(R"({"unknown":{},"id":5,"title":null})", desk));
    EXPECT_EQ(5, desk.id);
    EXPECT_EQ("old", desk.title);
}

TEST(Base64, RefusesWhatIsNone)
{
    // Lengths 0 to 4 go through every amount of padding, and the last one holds bytes that are no
    // text.
    for (std::string bytes : {"", "a", "ab", "abc", "\xff\xfe\xfd\xfc"})
        EXPECT_EQ(bytes, FromBase64(ToBase64(bytes)));
    EXPECT_EQ("YWI=", ToBase64("ab"));
    for (const char* text : {"Y", "YWI", "YW=I", "Y===", "====", "YW I", " YWI", "YWI\n", "    "})
        EXPECT_FALSE(FromBase64(text)) << text;
}
