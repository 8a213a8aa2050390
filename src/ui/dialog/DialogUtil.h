// Small helpers for the texts of dialogs.
#pragma once

#include "engine/base/Fields.h"

class CustomUILabel;
class UIInput;
class UILabel;

enum class eDialogTextColor { None, Gray, Increment, Decrement, Alert };

namespace DialogUtil {

int CalcLabelSpacingSize(const UILabel& label);   // the height of a line
int CalcLabelLineCount(const UILabel& label);
void SetDialogTextColor(CustomUILabel& label, const std::string& text, eDialogTextColor color);   // not for an empty text

std::string DeleteSpaceText(std::string text);
std::string DeleteNewLineText(std::string text);
void FormatInputText(UIInput& input);   // what can't be shown becomes "■"; spaces alone become nothing
bool CanSubmitInputText(const UIInput& input, const std::string& defaultText, bool isEmptyAllowed);

}
