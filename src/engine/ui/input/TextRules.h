// Which characters a text field takes, and how its caret moves through them.
#pragma once

#include "engine/ui/input/UIInput.h"

// Those of the typed characters that may stand at this place of the text, as they are to be written: no more than fit
// into so many UTF-16 units.
std::string AcceptedText(UIInput::Validation validation, std::string_view text, size_t place, std::string_view typed,
                         int units);

size_t CharacterBefore(std::string_view text, size_t position);
size_t CharacterAfter(std::string_view text, size_t position);
