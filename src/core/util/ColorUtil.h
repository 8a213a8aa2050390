// The palette by name: as a colour for widgets, and as markup for spans of a text.
#pragma once

#include "engine/base/Format.h"
#include "engine/base/Math.h"

enum class eColor : int {
    NONE = 0,
#define COLOR(name, number, code) name = number,
#include "core/util/Colors.inc"
};

enum class eColorGradation : int {
    NONE = 0,
#define GRADATION(name, number, top, bottom) name = number,
#include "core/util/Colors.inc"
};

namespace ColorUtil {

// NONE has neither: asking for it is an error.
::Color Color(eColor color);
const char* Code(eColor color);   // "D13250"

// "[D13250]text[-]" and "[FFBB00,CE4F00]text[-]"; with NONE the text alone.
std::string EnchantCode(eColor color, const FormatArgument& text);
std::string EnchantCode(eColorGradation gradation, const FormatArgument& text);

// The sprite behind texts with this outline colour; empty when there is none.
const char* GetBackSpriteName(eColor outline);

}
