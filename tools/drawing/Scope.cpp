/*
 * Works out what a text in a drawing means: a name is looked up from the inner scope outwards, and
 * the rest is read as a product of numbers or as a color with steps and opacity. Evaluate tries
 * these in turn and gives back text, so that a value can be stored and read again under another
 * name. Values are held as text and parsed at each use.
 */
#include "tools/drawing/Scope.h"

#include "tools/drawing/Format.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <sstream>

static Tint Mix(Tint a, Tint b, double share)
{
    auto mix = [&](double x, double y) { return x + (y - x) * share; };
    return {mix(a.red, b.red), mix(a.green, b.green), mix(a.blue, b.blue), a.alpha};
}

// Shadows turn towards violet, light towards a warm white.
static Tint Darker(Tint color) { return {color.red * 0.84, color.green * 0.75, color.blue * 0.87, color.alpha}; }
// Each step goes 42% of the way that is left: red 0 becomes 0.42, then about 0.66.
static Tint Lighter(Tint color) { return Mix(color, {1, 0.98, 0.92}, 0.42); }
static Tint InkFor(Tint color) { return Mix(Darker(Darker(Darker(color))), {0.22, 0.1, 0.24}, 0.5); }

std::string TextOf(Tint color)
{
    auto byte = [](double value) { return int(std::lround(std::clamp(value, 0.0, 1.0) * 255)); };
    return Format("#%02x%02x%02x%02x", byte(color.red), byte(color.green), byte(color.blue), byte(color.alpha));
}

const std::string* Scope::Find(const std::string& name) const
{
    for (const Scope* scope = this; scope; scope = scope->outer)
        if (auto found = scope->values.find(name); found != scope->values.end())
            return &found->second;
    return nullptr;
}

bool Scope::ReadColor(const std::string& text, Tint& color) const
{
    size_t end = text.find('*');
    std::string name = text.substr(0, end);
    double alpha = end == std::string::npos ? 1 : atof(text.c_str() + end + 1);
    std::string steps;
    const std::string* value = Find(name);
    // The whole name is tried first, so a set name may end in a sign itself. Of "hair--" two signs
    // come off before `hair` is found; they are applied from the last to the first.
    for (; !value && !name.empty() && strchr("+-~", name.back()); value = Find(name)) {
        steps += name.back();
        name.pop_back();
    }
    const std::string& code = value ? *value : name;
    unsigned red, green, blue, opacity = 255;
    // Three parts are enough; without the fourth, `opacity` keeps its 255.
    if (sscanf(code.c_str(), "#%2x%2x%2x%2x", &red, &green, &blue, &opacity) < 3)
        return false;
    color = {red / 255.0, green / 255.0, blue / 255.0, opacity / 255.0 * alpha};
    for (char step : steps)
        color = step == '-' ? Darker(color) : step == '+' ? Lighter(color) : InkFor(color);
    return true;
}

Tint Scope::InLight(Tint color) const
{
    Tint light;
    if (!Find("hour") || !ReadColor("hour", light))
        return color;
    return {color.red * light.red, color.green * light.green, color.blue * light.blue, color.alpha};
}

bool Scope::ReadNumber(const std::string& text, double& number) const
{
    number = 1;
    std::istringstream factors(text);
    for (std::string factor; std::getline(factors, factor, '*');) {
        // With `size` set to 3, "-size*2" gives -3 * 2 = -6. A minus before a digit is left to
        // strtod.
        bool isNegative = factor.size() > 1 && factor[0] == '-' && isalpha(static_cast<unsigned char>(factor[1]));
        const std::string* value = Find(isNegative ? factor.substr(1) : factor);
        const std::string& digits = value ? *value : factor;
        char* end;
        number *= strtod(digits.c_str(), &end) * (isNegative ? -1 : 1);
        if (digits.empty() || *end)
            return false;
    }
    return !text.empty();
}

std::string Scope::Evaluate(const std::string& text) const
{
    Tint color;
    double number;
    if (const std::string* value = Find(text))
        return *value;
    // Numbers are rounded here to six significant digits.
    if (ReadNumber(text, number))
        return Format("%g", number);
    if (text.find('>') == std::string::npos && ReadColor(text, color))
        return TextOf(color);
    return text;
}
