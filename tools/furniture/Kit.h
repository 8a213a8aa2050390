// What everything that is made needs: the parts to build with, and where pictures and records go.
#pragma once

#include "tools/furniture/Modeler.h"

#include <filesystem>
#include <functional>

// Pictures that were taken before, also by other builds
struct Album {
    std::filesystem::path folder;
    std::string Find(const Mesh& mesh, const std::string& how, const std::function<std::string()>& take) const;
};

struct Uses;

struct Kit {
    const Modeler::Parts& parts;
    const Scope& world;
    Album album;
    const Uses& uses;   // what people do with it
    std::function<void(const std::string& place, const std::string& bytes)> keep;   // a file, by its place in content/

    // `how` is all that matters for the picture beside the mesh.
    void KeepPicture(const std::string& place, const Mesh& mesh, const std::string& how,
                     const std::function<std::string()>& take) const
    {
        keep(place + ".png", album.Find(mesh, how, take));
    }
};
