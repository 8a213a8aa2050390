// Draws one picture of a drawing as an SVG file.
#pragma once

#include "tools/drawing/Letters.h"
#include "tools/drawing/Scope.h"
#include "tools/drawing/Statement.h"

#include <functional>

using Parts = std::map<std::string, const Statement*>;

class Drawer {
public:
    Drawer(const Parts& parts, Letters& letters) : parts(parts), letters(letters) {}
    std::string Draw(const Statement& picture, const Scope& world);

private:
    struct Box {
        double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
        void Add(Point point, double margin);
        void Add(const Box& other);
    };
    struct Place;

    void DrawAll(const std::vector<Statement>& statements, Scope& scope, const Place& place);
    void DrawOne(const Statement& statement, Scope& scope, const Place& place);
    void DrawGroup(const Statement& statement, const Scope& outer, const Place& outerPlace);
    void DrawShape(const Statement& statement, const Scope& outer, const Place& place);
    void DrawLayer(const Statement& statement, const Scope& scope, double scale, const std::function<void()>& draw);

    const Statement& FindPart(const std::string& name) const;
    std::string Words(const Statement& statement, const Scope& scope, const Place& place);
    std::string Edge(const Statement& statement, const Scope& scope, const Place& place);
    std::string Paint(const std::string& text, const Scope& scope, const char* step = "");
    std::string Ink(const Statement& statement, const Scope& scope);

    const Parts& parts;
    Letters& letters;
    std::string svg;
    Box box;   // around what the present layer holds
    int nextId = 1;
    int depth = 0;
};
