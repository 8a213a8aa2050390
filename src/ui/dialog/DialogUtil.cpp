/*
 * Measures and colours the labels of dialogs and tidies what a player types. The input helpers
 * share one routine that removes a substring. FormatInputText rewrites the field itself, while
 * CanSubmitInputText only reads it and judges the text as it stands.
 */
#include "ui/dialog/DialogUtil.h"

#include "core/text/TextUtil.h"
#include "core/util/ColorUtil.h"
#include "core/util/Utility.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/input/UIInput.h"
#include "ui/widget/CustomUILabel.h"

#include <cmath>

int DialogUtil::CalcLabelSpacingSize(const UILabel& label)
{
    return label.FontSize() + static_cast<int>(label.Spacing().y);
}

int DialogUtil::CalcLabelLineCount(const UILabel& label)
{
    // Rounding up makes good for the gap that the last line lacks: with a line height of 30 and a
    // spacing of 6, three lines printed 84 high give 2.8, so 3.
    return static_cast<int>(std::ceil(label.PrintedSize().y / static_cast<float>(CalcLabelSpacingSize(label))));
}

void DialogUtil::SetDialogTextColor(CustomUILabel& label, const std::string& text, eDialogTextColor color)
{
    // The label keeps the text it had.
    if (text.empty())
        return;
    switch (color) {
    case eDialogTextColor::Gray:
        label.SetText(ColorUtil::EnchantCode(eColor::GRAY, text));
        break;
    case eDialogTextColor::Increment:
        label.SetText(ColorUtil::EnchantCode(eColorGradation::Increment, text));
        break;
    case eDialogTextColor::Decrement:
        label.SetText(ColorUtil::EnchantCode(eColorGradation::Decrement, text));
        break;
    case eDialogTextColor::Alert:
        label.SetText(ColorUtil::EnchantCode(eColorGradation::Alert, text));
        break;
    default:
        label.SetText(text);
    }
}

static std::string Without(std::string text, std::string_view part)
{
    // part must not be empty, or find would succeed forever.
    for (size_t at; (at = text.find(part)) != text.npos;)
        text.erase(at, part.size());
    return text;
}

std::string DialogUtil::DeleteSpaceText(std::string text) { return Without(Without(std::move(text), " "), "\u3000"); }
std::string DialogUtil::DeleteNewLineText(std::string text) { return Without(std::move(text), "\n"); }

void DialogUtil::FormatInputText(UIInput& input)
{
    std::string text = DeleteNewLineText(input.Value());
    if (text != input.Value())
        input.SetSelected(false);   // the return key ends the typing
    text = Utility::ConvertInputText(text);
    text = TextUtil::ConvertHanKanaToZenKana(text);
    // The spaces are removed only for this test; a text with other characters keeps its own.
    input.SetValue(DeleteSpaceText(text).empty() ? "" : text);
}

bool DialogUtil::CanSubmitInputText(const UIInput& input, const std::string& defaultText, bool isEmptyAllowed)
{
    if (!isEmptyAllowed && DeleteSpaceText(input.Value()).empty())
        return false;
    // An unchanged text can't be submitted, not even an empty one where empty is allowed.
    return input.Value() != defaultText;
}
