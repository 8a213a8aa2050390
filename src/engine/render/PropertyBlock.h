// Colours that one drawable has in place of its material's, by the names that shaders read. Others with the same
// material keep theirs.
#pragma once

#include "engine/base/Math.h"

#include <string>
#include <string_view>
#include <vector>

class PropertyBlock {
public:
    void SetColor(std::string_view property, Color color)
    {
        if (const Color* own = Find(property))
            const_cast<Color&>(*own) = color;
        else
            values.push_back({std::string(property), color});
    }

    const Color* Find(std::string_view property) const   // null when the material's counts
    {
        for (const Value& value : values)
            if (value.property == property)
                return &value.color;
        return nullptr;
    }

    bool operator==(const PropertyBlock&) const = default;

private:
    struct Value {
        std::string property;
        Color color;
        bool operator==(const Value&) const = default;
    };

    std::vector<Value> values;
};
