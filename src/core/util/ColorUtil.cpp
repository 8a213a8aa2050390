/*
 * Looks palette entries up by name and gives them as hexadecimal code, as colour or as markup
 * around a text. The switches are filled from the same list as the enums, so the two can't drift
 * apart. Color builds on Code; both forms of EnchantCode test for NONE first, because the lookups
 * throw for it.
 */
#include "core/util/ColorUtil.h"

#include "engine/base/HashIndex.h"

#include <charconv>
#include <cstring>

const char* ColorUtil::Code(eColor color)
{
    switch (color) {
#define COLOR(name, number, code) case eColor::name: return code;
#include "core/util/Colors.inc"
    case eColor::NONE: break;
    }
    ThrowMissingKey();
}

static const char* GradationCode(eColorGradation gradation)
{
    switch (gradation) {
// The two literals join at compile time, as in "FFBB00,CE4F00".
#define GRADATION(name, number, top, bottom) case eColorGradation::name: return top "," bottom;
#include "core/util/Colors.inc"
    case eColorGradation::NONE: break;
    }
    ThrowMissingKey();
}

Color ColorUtil::Color(eColor color)
{
    const char* code = Code(color);
    uint32_t rgb = 0;
    // "D13250" is read as 0xD13250; shifted by 16 and masked it gives 0xD1 = 209, and 209 / 255 is
    // a red of about 0.82.
    std::from_chars(code, code + std::strlen(code), rgb, 16);
    auto part = [rgb](int shift) { return (rgb >> shift & 255) * 0.003921569f; };
    return {part(16), part(8), part(0), 1};
}

static std::string InColor(const char* code, const FormatArgument& text) { return Format("[{0}]{1}[-]", code, text); }

std::string ColorUtil::EnchantCode(eColor color, const FormatArgument& text)
{
    return color == eColor::NONE ? text.ToString() : InColor(Code(color), text);
}

std::string ColorUtil::EnchantCode(eColorGradation gradation, const FormatArgument& text)
{
    return gradation == eColorGradation::NONE ? text.ToString() : InColor(GradationCode(gradation), text);
}

const char* ColorUtil::GetBackSpriteName(eColor outline)
{
    switch (outline) {
    case eColor::OUTLINE_PINK: return "pink";
    case eColor::OUTLINE_LIGHTBLUE: return "light-blue";
    case eColor::OUTLINE_ORANGE: return "orange";
    case eColor::OUTLINE_YELLOW: return "yellow";
    case eColor::OUTLINE_BLUE: return "blue";
    case eColor::OUTLINE_EVENT: return "green";
    default: return "";
    }
}
