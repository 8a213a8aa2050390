// Draws one picture of a drawing as an SVG file, or one figure as a sheet of its pieces.
#pragma once

#include "tools/drawing/Letters.h"
#include "tools/drawing/Scope.h"
#include "tools/drawing/Statement.h"

#include <functional>
#include <set>

using Parts = std::map<std::string, const Statement*>;

class Drawer {
public:
    Drawer(const Parts& parts, Letters& letters) : parts(parts), letters(letters) {}
    std::string Draw(const Statement& picture, const Scope& world);

    // What moves by itself lies in pieces beside each other on a sheet.
    struct PlacedPiece {
        std::string name;
        int x, y, width, height;   // on the sheet, in pixels
        Point middle;              // in the figure, in units; y grows upwards from the ground
    };
    struct Figure {
        std::string svg;
        double width, height, density;
        std::vector<PlacedPiece> pieces;
    };
    Figure DrawFigure(const Statement& figure, const Scope& world);

private:
    struct Box {
        double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
        void Add(Point point, double margin);
        void Add(const Box& other);
    };
    struct Place;
    struct Piece {
        std::string name, svg;
        Box box;
        int x = 0, y = 0, width = 0, height = 0;   // on the sheet, in pixels
    };

    void DrawAll(const std::vector<Statement>& statements, Scope& scope, const Place& place);
    void DrawOne(const Statement& statement, Scope& scope, const Place& place);
    void DrawGroup(const Statement& statement, const Scope& outer, const Place& outerPlace);
    void DrawShape(const Statement& statement, const Scope& outer, const Place& place);
    void DrawPiece(const Statement& statement, const Scope& outer, const Place& place);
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
    std::vector<Piece> pieces;
    std::string layer;                // that of what is being drawn,
    std::set<std::string> seen;       // and those that are wanted; none: all
    int nextId = 1;
    int depth = 0;
};
