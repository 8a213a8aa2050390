/*
 * Reads a folder's drawings into one tree and sorts its top statements: `set` lines fill the
 * world, while parts and pictures are kept as pointers into the tree, which must therefore stay
 * unchanged.
 */
#include "tools/drawing/Drawings.h"

namespace fs = std::filesystem;

Drawings::Drawings(const fs::path& folder) : root(ReadDrawings(folder, ".drawing"))
{
    for (const Statement& statement : root.inner) {
        const std::string& kind = statement.words[0];
        if (kind == "set") {
            // Options come sorted by name, and each may use what was set before it.
            for (const auto& [name, text] : statement.options)
                world.values[name] = world.Evaluate(text);
            continue;
        }
        if (statement.words.size() < 2 || (kind != "part" && kind != "picture" && kind != "figure"))
            throw DrawingError(statement.place +
                               ": here stand only parts, pictures, figures and what is set for all of them");
        if (kind != "part")
            pictures.push_back(&statement);
        else if (!parts.emplace(statement.words[1], &statement).second)
            throw DrawingError(statement.place + ": there is another part '" + statement.words[1] + "'");
    }
}
