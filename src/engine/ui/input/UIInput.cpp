/*
 * Lets the player edit a text and shows it in a label. The focus comes and goes through
 * UIDispatcher, which calls OnSelect; while it lasts, Update reads typed text and keys. Both lead
 * through Edit to SetValue, which shows the text and then runs the handlers. The caret is a byte
 * offset into the UTF-8 value and stands between two characters, while the label and the character
 * limit count in UTF-16 units.
 */
#include "engine/ui/input/UIInput.h"

#include "engine/app/Application.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/text/Unicode.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/input/TextRules.h"
#include "engine/ui/input/UIDispatcher.h"

#include <limits>

FIELDS(UIInput, value, label, validation, characterLimit, isSecret)

static UIInput* runningInput = nullptr;

UIInput* UIInput::Current() { return runningInput; }

void UIInput::Run(const List<Action<>>& handlers)
{
    if (runningInput == this)
        return;
    // Puts the former input back even when a handler throws. If a handler of A changes the value
    // of B, B is current meanwhile and A again afterwards.
    struct Running {
        UIInput* before;
        ~Running() { runningInput = before; }
    } running{std::exchange(runningInput, this)};
    RunHandlers(handlers);
}

void UIInput::SetValue(const std::string& text, bool notify)
{
    if (value == text)
        return;
    value = text;
    caret = value.size();
    ShowText();
    if (notify)
        Run(onChange);
}

void UIInput::Submit() { Run(onSubmit); }

// The dispatcher holds the focus and answers with OnSelect. Only the input that has the focus
// clears it, or another one would lose it.
void UIInput::SetSelected(bool selected)
{
    if (selected)
        UIDispatcher::Select(sceneObject);
    else if (isSelected)
        UIDispatcher::Select(nullptr);
}

void UIInput::OnSelect(bool selected)
{
    if (isSelected == selected || (selected && !IsTakingPart()))
        return;
    if (selected) {
        isSelected = true;
        caret = value.size();
        Application::BeginTextInput(UIDispatcher::ScreenRect(*label->sceneObject));
        ShowText();
    } else {
        ReadTypedText();
        Insert(Input::ComposingText());   // what was still being composed isn't lost
        Input::Compose("");
        // Falls before Submit, so the handlers see a field that is no longer being edited.
        isSelected = false;
        Application::EndTextInput();
        ShowText();
        Submit();
    }
}

// The caret goes to the nearest gap between two characters.
void UIInput::OnClick()
{
    const UITouch* touch = UIDispatcher::CurrentTouch();
    if (!isSelected || !touch)
        return;
    Vector3 point = touch->PointOn(*label->sceneObject);
    float nearest = std::numeric_limits<float>::infinity();
    // Walks every gap, the end included, in bytes, and asks the label in UTF-16 units: the gaps of
    // "a😀b" lie at bytes 0, 1, 5 and 6, but at units 0, 1, 3 and 4.
    for (size_t position = 0;; position = CharacterAfter(value, position)) {
        Rect place = label->Layout().CaretAt(Utf16Length(std::string_view(value).substr(0, position)));
        float distance = (point.XY() - Vector2{place.x, place.y + place.height / 2}).Length();
        if (distance < nearest) {
            nearest = distance;
            caret = position;
        }
        if (position == value.size())
            break;
    }
    ShowMarks();
}

void UIInput::OnDisable()
{
    if (std::exchange(isSelected, false))
        Application::EndTextInput();
    if (label)
        ShowText();
}

void UIInput::Start()
{
    if (!value.empty())
        ShowText();
}

void UIInput::Update()
{
    if (!isSelected)
        return;
    ReadTypedText();
    if (composing != Input::ComposingText())
        ShowText();
    PressKeys();

    blinkSeconds += World::Current().UnscaledDeltaTime();
    // Shown in the first half of each second: at 1.2 it is on, at 1.7 off. The focus is asked for
    // again because the return key may just have dropped it.
    if (caretMark)
        caretMark->SetEnabled(isSelected && std::fmod(blinkSeconds, 1.0f) < 0.5f);
}

// Once a frame: a tap elsewhere takes the focus before this frame's update.
void UIInput::ReadTypedText()
{
    // The exchange gives the frame of the last reading, so a second call in the same frame inserts
    // nothing.
    if (std::exchange(readFrame, World::Current().FrameCount()) != World::Current().FrameCount())
        Insert(Input::TypedText());
}

void UIInput::Insert(std::string_view text)
{
    // With a limit of 10 and the value "ab😀", which is 4 units long, there is room for 6.
    int room = characterLimit > 0 ? characterLimit - Utf16Length(value) : std::numeric_limits<int>::max();
    std::string accepted = AcceptedText(validation, value, caret, text, room);
    Edit(std::string(value).insert(caret, accepted), caret + accepted.size());
}

void UIInput::Edit(const std::string& text, size_t newCaret)
{
    // SetValue leaves the caret at the end, so it is moved afterwards. When a handler cuts "abc"
    // to "ab", the new offset 3 no longer fits and is dropped.
    SetValue(text);
    if (value != text || caret == newCaret)
        return;   // a handler wrote its own text
    caret = newCaret;
    ShowText();
}

void UIInput::PressKeys()
{
    size_t before = CharacterBefore(value, caret), after = CharacterAfter(value, caret);
    if (Input::IsKeyPressed("Return"))
        SetSelected(false);
    else if (Input::IsKeyPressed("Backspace"))
        Edit(std::string(value).erase(before, caret - before), before);
    else if (Input::IsKeyPressed("Delete"))
        Edit(std::string(value).erase(caret, after - caret), caret);
    else if (Input::IsKeyPressed("Left"))
        Edit(value, before);
    else if (Input::IsKeyPressed("Right"))
        Edit(value, after);
    else if (Input::IsKeyPressed("Home"))
        Edit(value, 0);
    else if (Input::IsKeyPressed("End"))
        Edit(value, value.size());
}

static std::string Dots(int count)
{
    std::string dots;
    for (int i = 0; i < count; i++)
        dots += "•";
    return dots;
}

void UIInput::ShowText()
{
    composing = isSelected ? Input::ComposingText() : "";
    bool showsHint = value.empty() && !isSelected;
    if (showsHint != isShowingHint) {
        // The label still holds the hint at this moment, before typed text replaces it; it is put
        // back once the field is empty and without focus.
        if (!showsHint)
            hint = label->Text();
        isShowingHint = showsHint;
        label->SetMarkup(showsHint);   // brackets that the player types are brackets
        if (showsHint)
            label->SetText(hint);
    }
    if (!showsHint) {
        // What is being composed is shown but isn't in the value yet. A secret gets one dot per
        // UTF-16 unit, so caret offsets fit the dots as well.
        std::string text = std::string(value).insert(caret, composing);
        label->SetText(isSecret ? Dots(Utf16Length(text)) : text);
    }
    ShowMarks();
}

namespace {

// A filled rectangle: the caret, and the line below what is being composed.
class InputMark final : public UIWidget {
    void OnFill(std::vector<Vertex>& vertices) override
    {
        Vertex vertex;
        vertex.color = PackColor(color.WithAlpha(1));
        vertex.source = Vertex::PLAIN;
        for (Vector3 corner : LocalCorners()) {
            vertex.position = corner;
            vertices.push_back(vertex);
        }
    }
};

}

static void PlaceMark(Ref<UIWidget>& mark, const UILabel& label, bool isShown, Rect place)
{
    if (!mark && isShown) {
        mark = SceneObject::Create("mark", label.sceneObject)->AddComponent<InputMark>();
        mark->SetColor(label.GetColor());
    }
    if (!mark)
        return;
    mark->SetEnabled(isShown);
    mark->SetDepth(label.Depth() + 1);
    mark->SetRect(place);
}

void UIInput::ShowMarks()
{
    constexpr float THICKNESS = 2;
    // Starts the blinking anew, so the caret is visible right after a change.
    blinkSeconds = 0;
    Rect start, end;
    if (isSelected) {
        // With the value "[b]b", the caret at 3 and "か" being composed, the line runs from unit 3
        // to 4 and the caret is drawn at 4. Without focus both ends are equal, which hides the
        // line.
        int offset = Utf16Length(std::string_view(value).substr(0, caret));
        start = label->Layout().CaretAt(offset);
        end = label->Layout().CaretAt(offset + Utf16Length(composing));
    }
    PlaceMark(caretMark, *label, isSelected, {end.x, end.y, THICKNESS, end.height});
    PlaceMark(composingMark, *label, end.x > start.x, {start.x, start.y, end.x - start.x, THICKNESS});
}
