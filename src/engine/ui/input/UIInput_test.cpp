/*
 * Drives a text field with simulated taps, text and keys, and checks its value, its label and its
 * handlers; the table at the end tests AcceptedText alone, without the fixture. The field is 300
 * by 50 around the middle, so taps near (0, 0) give it the focus and a press at (0, 200) takes it
 * away.
 */
#include "engine/input/BoxCollider.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/input/TestTouch.h"
#include "engine/ui/input/TextRules.h"

class InputFieldTest : public TouchTest {
protected:
    InputFieldTest()
    {
        auto object = SceneObject::Create("field", root);
        object->AddComponent<BoxCollider>()->size = {300, 50, 0};
        auto label = SceneObject::Create("label", object)->AddComponent<UILabel>();
        label->SetSize(300, 40);
        // The markup tells the hint from typed brackets, which must show as they are.
        label->SetText("[ff0000]your name[-]");
        field = object->AddComponent<UIInput>();
        field->label = label;
        Frame();
    }
    void Type(const std::string& text)
    {
        Input::TypeText(text);
        Frame();
    }
    void Press(const std::string& key)
    {
        Input::PressKey(key);
        Frame();
    }

    Ref<UIInput> field;
};

TEST_F(InputFieldTest, TakesTextWhileItHasTheFocusAndSubmitsWhenItLosesIt)
{
    std::vector<std::string> changed, submitted;
    field->onChange.Add(Bind(field, [&] { changed.push_back(field->Value()); }));
    field->onSubmit.Add(Bind(field, [&] { submitted.push_back(UIInput::Current()->Value()); }));
    Type("lost");
    Tap(100, 0);
    Type("ab😀");
    Press("Backspace");
    Press("Home");
    Type("[b]");
    EXPECT_EQ("[b]ab", field->label->Text());
    // Backspace takes the whole emoji, four bytes of UTF-8. Home only moves the caret and so
    // reports no change.
    EXPECT_EQ((std::vector<std::string>{"ab😀", "ab", "[b]ab"}), changed);
    Press("Delete");

    Input::Compose("か");
    Frame();
    EXPECT_EQ("[b]かb", field->label->Text());
    EXPECT_EQ("[b]b", field->Value());
    // Losing the focus reads this frame's text first, so the "!" is part of what is submitted.
    Input::TypeText("!");   // with the tap elsewhere in the same frame
    Down(0, 200);
    Frame();
    EXPECT_EQ((std::vector<std::string>{"[b]!b"}), submitted);
    EXPECT_EQ(nullptr, UIInput::Current());

    field->SetValue("");
    EXPECT_EQ("[ff0000]your name[-]", field->label->Text());
}

TEST_F(InputFieldTest, SecretsAreNotShown)
{
    field->isSecret = true;
    Tap(0, 0);
    Type("abc");
    EXPECT_EQ("•••", field->label->Text());
    EXPECT_EQ("abc", field->Value());
    Press("Backspace");
    Press("Return");
    EXPECT_EQ("••", field->label->Text());
}

TEST_F(InputFieldTest, AHandlerMayRewriteTheText)
{
    field->onChange.Add(Bind(field, [&] { field->SetValue(field->Value().substr(0, 2)); }));
    // The other handler would cut this three-byte character to two bytes, so the result also shows
    // that a change made while handlers run isn't reported again.
    field->onSubmit.Add(Bind(field, [&] { field->SetValue("か"); }));
    Tap(0, 0);
    Type("abc");
    Type("d");
    EXPECT_EQ("ab", field->Value());
    Press("Return");
    EXPECT_EQ("か", field->Value());
    EXPECT_FALSE(field->IsSelected());
}

TEST_F(InputFieldTest, ATapPutsTheCaretBetweenTwoCharacters)
{
    field->label->SetAlignment(TextAlignment::LEFT);
    field->SetValue("wwwwww");
    float third = field->label->Layout().CaretAt(3).x;
    // Just past the third gap, which is still the nearest one.
    Tap(third + 2, 0);
    Type("-");
    EXPECT_EQ("www-www", field->Value());
}

TEST(TextRules, TakeWhatFits)
{
    struct Case {
        UIInput::Validation validation;
        std::string text;
        // The caret, as a byte offset into the text.
        size_t place;
        std::string typed;
        int units;
        std::string expected;
    };
    using enum UIInput::Validation;
    // The emoji needs two UTF-16 units: with room for 3 it doesn't fit after "ab" and the text
    // ends there, with 4 it does. A minus is taken only at the very beginning, and a second
    // decimal point is dropped.
    const Case CASES[] = {
        {NONE, "", 0, "a\nb\t", 9, "ab"},
        {NONE, "", 0, "ab😀c", 3, "ab"},
        {NONE, "", 0, "ab😀c", 4, "ab😀"},
        {INTEGER, "", 0, "-1.5a", 9, "-15"},
        {INTEGER, "-1", 0, "-2", 9, ""},
        {INTEGER, "12", 1, "-3", 9, "3"},
        {FLOAT, "1.5", 1, ".2", 9, "2"},
        {ALPHANUMERIC, "", 0, "a か1", 9, "a1"},
        {USERNAME, "", 0, "Aya 7", 9, "aya7"},
        {NAME, "", 0, " あや  O'B1", 9, "あや O'B"},
        {FILENAME, "", 0, "../a:b", 9, "..ab"},
    };
    for (const auto& [validation, text, place, typed, units, expected] : CASES)
        EXPECT_EQ(expected, AcceptedText(validation, text, place, typed, units)) << typed;
}
