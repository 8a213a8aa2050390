// Words as shapes, in the game's own font.
#pragma once

#include "tools/drawing/Curves.h"

#include <filesystem>
#include <functional>
#include <memory>

class Letters {
public:
    explicit Letters(const std::filesystem::path& font);
    ~Letters();

    double Width(const std::string& text, double size);

    // An SVG path. Its letters stand on the line y = 0 and begin at x = 0; `map` says where each point comes to lie.
    std::string PathOf(const std::string& text, double size, const std::function<Point(Point)>& map);

private:
    struct Font;
    std::unique_ptr<Font> font;
};
