/*
 * Guards a text field at both ends: the limit is set up in Wake or by its owner, and Submit cuts
 * and checks the text before the base class gets it. The last accepted text is kept to fall back
 * on.
 */
#include "ui/widget/CustomUIInput.h"

#include "core/util/Utility.h"
#include "engine/app/Application.h"
#include "engine/text/Unicode.h"
#include "engine/ui/UILabel.h"
#include "ui/screen/ViewManager.h"

FIELDS_ON(UIInput, CustomUIInput, showProhibitedErrorDialog)

void CustomUIInput::Wake()
{
    UIInput::Wake();
    // Skipped when a limit was set earlier, which would otherwise be doubled twice.
    if (finalCharacterLimit == 0)
        SetCharacterLimit(characterLimit);
}

void CustomUIInput::SetCharacterLimit(int characters)
{
    constexpr int INPUT_CHARACTER_LIMIT_MULTIPLY_VALUE = 2;   // an input method needs room for what it replaces later
    // Number fields keep their limit as it is, and no cut is made.
    if (validation == Validation::INTEGER || validation == Validation::FLOAT)
        return;
    characterLimit = characters * INPUT_CHARACTER_LIMIT_MULTIPLY_VALUE;
    finalCharacterLimit = characters;
}

void CustomUIInput::SetLabelText(const std::string& text)
{
    if (text.find("[-]") != text.npos)
        label->SetColor(WHITE);
    label->SetText(text);
}

void CustomUIInput::InactiveKeyboard() { Application::EndTextInput(); }

// The handlers only ever see a text that is allowed.
void CustomUIInput::Submit()
{
    // The cut comes first, so that only characters that remain are checked.
    baseSubmit();
    baseSubmit2();
    UIInput::Submit();
}

void CustomUIInput::baseSubmit()
{
    // Counts UTF-16 units, so a character outside the basic plane counts as two.
    if (finalCharacterLimit > 0 && Utf16Length(Value()) > finalCharacterLimit)
        SetValue(std::string(CutToUtf16(Value(), finalCharacterLimit)), false);
}

void CustomUIInput::baseSubmit2()
{
    if (!Utility::ContainsProhiditedCharacters(Value())) {
        beforeText = Value();
        return;
    }
    SetValue(beforeText, false);
    if (auto views = ViewManager::Instance(); views && showProhibitedErrorDialog)
        views->ShowDialogInputProhibitedText();
}

void CustomUIInput::OnSelect(bool isSelected)
{
    onSelectCallback(isSelected);
    if (isSelected)
        beforeText = Value();   // losing the focus submits, and must find the text from before
    UIInput::OnSelect(isSelected);
}
