// The names that a drawing has set, and what they stand for: colors, numbers and parts.
#pragma once

#include <map>
#include <string>

struct Tint {
    double red = 0, green = 0, blue = 0, alpha = 1;
};
std::string TextOf(Tint color);

struct Scope {
    const Scope* outer = nullptr;
    std::map<std::string, std::string> values = {};

    const std::string* Find(const std::string& name) const;

    // "hair", "hair--" (two steps darker), "hair+" (lighter), "hair~" (its ink), "white*0.5", "#ff8800"
    bool ReadColor(const std::string& text, Tint& color) const;

    // How it looks in the light that falls on the drawing: of the color `hour`, when that is set.
    Tint InLight(Tint color) const;

    // A product of numbers and names.
    bool ReadNumber(const std::string& text, double& number) const;

    // What a text means here, for a name that will be read elsewhere.
    std::string Evaluate(const std::string& text) const;
};
