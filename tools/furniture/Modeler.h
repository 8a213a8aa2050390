// Reads solid things from text: see content/furniture/KIT.md.
#pragma once

#include "tools/drawing/Scope.h"
#include "tools/drawing/Statement.h"
#include "tools/furniture/Mesh.h"

class Modeler {
public:
    using Parts = std::map<std::string, const Statement*>;
    explicit Modeler(const Parts& parts) : parts(parts) {}

    // A piece is what moves by itself.
    struct Piece {
        std::string name;
        Vector pivot;
        bool isBehind = false;   // what stands still
        bool isHidden = false;   // until a motion shows it
    };

    void Build(const std::vector<Statement>& statements, const Scope& world, const Place& place);

    Mesh mesh;
    std::vector<Piece> pieces;

private:
    void BuildAll(const std::vector<Statement>& statements, Scope& scope, const Place& place);
    void BuildOne(const Statement& statement, Scope& scope, const Place& place);
    void BuildGroup(const Statement& statement, const Scope& outer, const Place& outerPlace);
    void BuildThing(const Statement& statement, const Scope& scope, const Place& place);
    const Statement& FindPart(const std::string& name) const;

    const Parts& parts;
    int depth = 0;
};
