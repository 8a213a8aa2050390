/*
 * Parses small templates from strings and checks the components that come out, or the text of the
 * error. The types at the top give the parser its cases: an enum, a colour, references, lists and
 * records within records. The fixture registers the component classes before each test, because a
 * template names them as text and an unregistered name is an error.
 */
#include "engine/scene/Template.h"

#include "engine/scene/TestWorld.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

struct Lamp : Component {
    NAMED_ENUM_IN_CLASS(eGlow, OFF, DIM = 5, BRIGHT)
    void Fields(FieldList& list) override;
    eGlow glow = eGlow::OFF;
    Color color;
    float size = 1;
    std::string title;
};
FIELDS(Lamp, Optional(glow), color, size, title)

struct Street : Component {
    void Fields(FieldList& list) override;
    Ref<Lamp> corner, gate;
    Ref<SceneObject> sign;
    List<Ref<Lamp>> row;
    int houses = 0;
};
// A Street without a child named sign parses and keeps an empty reference, since that field is
// optional; a missing child for corner is reported.
FIELDS(Street, corner, gate, Optional(sign), row, houses)

struct Shelf {
    void Fields(FieldList& list);
    int height = 0;
    // A record that holds a list of its own type, so the nesting in a template can go on to any
    // depth.
    List<Shelf> boards;
};
FIELDS(Shelf, Optional(height), Optional(boards))

struct Cupboard : Component {
    void Fields(FieldList& list) override;
    List<Shelf> shelves;
    Shelf top;
};
FIELDS(Cupboard, shelves, Optional(top))

struct Templates : testing::Test {
    void SetUp() override
    {
        REGISTER(Cupboard);
        REGISTER(Lamp);
        REGISTER(Street);
    }
    // Answers an empty string when the text parses. Only TemplateError is caught, so another
    // exception makes the test fail.
    std::string ProblemsOf(const std::string& text)
    {
        try {
            Template::Parse("test", text);
        } catch (const TemplateError& error) {
            return error.what();
        }
        return "";
    }
    TestWorld world;
};

TEST_F(Templates, FillFieldsFromValuesNamesAndChildren)
{
    // In the raw string the backslashes reach the parser untouched, so it is the parser that turns
    // \" and \n into a quote and a line break, and that must not take the # within quotes for a
    // comment.
    auto original = Template::Parse("test", R"(
# a street with lamps
Street position=10,20 scale=2
    .Street houses=12 gate=Wall/Light
    corner
        .Lamp glow=BRIGHT color=#ff000080 title="a \"b\" # c\nd"
            size=2.5
    Wall active=false
        Light
            .Lamp
    row0
        .Lamp
    row1
        .Lamp
)");
    auto street = SceneObject::Instantiate(*original)->GetComponent<Street>();
    EXPECT_EQ(12, street->houses);
    EXPECT_EQ(2, street->sceneObject->LocalScale().y);
    EXPECT_EQ("corner", street->corner->sceneObject->name);
    EXPECT_EQ(Lamp::eGlow::BRIGHT, street->corner->glow);
    // The last two hex digits are alpha: 80 is 128 of 255.
    EXPECT_EQ((Color{1, 0, 0, 128 / 255.0f}), street->corner->color);
    EXPECT_EQ("a \"b\" # c\nd", street->corner->title);
    EXPECT_EQ(2.5f, street->corner->size);
    // Light is not switched off itself; it counts as inactive because Wall above it is.
    EXPECT_FALSE(street->gate->sceneObject->IsActive());
    // row0 and row1 are found by counting up from 0, and there is no row2.
    EXPECT_EQ(2, street->row.Count());
    EXPECT_FALSE(street->sign);
}

TEST_F(Templates, HoldRecordsWithinRecords)
{
    Ref<Cupboard> cupboard = Template::Parse("test", R"(
Kitchen
    .Cupboard
        shelves height=3
            boards height=1
            boards height=2
        shelves
            height=4
        top height=5
)")->GetComponent<Cupboard>();
    ASSERT_EQ(2, cupboard->shelves.Count());
    EXPECT_EQ(3, cupboard->shelves[0].height);
    ASSERT_EQ(2, cupboard->shelves[0].boards.Count());
    EXPECT_EQ(2, cupboard->shelves[0].boards[1].height);
    EXPECT_EQ(4, cupboard->shelves[1].height);
    EXPECT_EQ(5, cupboard->top.height);
    EXPECT_THAT(ProblemsOf("Kitchen\n    .Cupboard\n        drawers height=1"),
                testing::HasSubstr("Cupboard has no list of records 'drawers'"));
}

TEST_F(Templates, NameEverythingThatIsWrongAtOnce)
{
    std::string problems = ProblemsOf(R"(Street
    .Street houses=many roofs=3 gate=Nowhere enabled=no
    .Castle
    Lamp postion=3
    Lamp size=nan,1
    Lamp size=1e9,1
)");
    for (const char* part :
         {"line 2: houses: 'many' is no whole number", "line 2: enabled: 'no' is no true or false",
          "line 2: Street has no field 'roofs'",
          "line 2: there is no object 'Nowhere'", "line 3: no class is registered as 'Castle'",
          "line 4: objects have no value 'postion'",
          "line 5: 'nan,1' is no list of that many numbers", "line 6: no object is as large as 1e9,1", "'Street' has no child for the field 'corner' of Street"})
        EXPECT_NE(problems.npos, problems.find(part)) << part << " is missing in: " << problems;
}
