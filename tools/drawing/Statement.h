// Drawings as text: see content/characters/KIT.md.
#pragma once

#include "tools/drawing/Curves.h"

#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>
#include <vector>

struct DrawingError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// One line of a drawing, with the lines that are indented below it.
struct Statement {
    std::string place;   // for messages
    int indent = -1;
    std::vector<std::string> words;
    std::map<std::string, std::string> options;
    Points points;
    std::vector<Statement> inner;

    double Option(const std::string& name, double otherwise) const;   // a plain number
};

void ReadDrawing(const std::filesystem::path& path, Statement& root);
Statement ReadDrawings(const std::filesystem::path& folder, const std::string& extension);   // all, by their names
