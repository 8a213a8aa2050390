/*
 * Compares new bytes with those on disk before writing, and notes every path so that RemoveOthers
 * can tell this run's files from leftovers.
 */
#include "tools/drawing/OutputFiles.h"

#include <fstream>
#include <sstream>
#include <stdexcept>
#include <vector>

namespace fs = std::filesystem;

void OutputFiles::Write(const fs::path& path, const std::string& bytes)
{
    // Noted even if the file stays as it is, or RemoveOthers would delete it.
    written.insert(path);
    std::ifstream before(path, std::ios::binary);
    std::ostringstream old;
    if (before && (old << before.rdbuf()) && old.str() == bytes)
        return;
    fs::create_directories(path.parent_path());
    if (!(std::ofstream(path, std::ios::binary) << bytes).flush())
        throw std::runtime_error("can't write " + path.string());
}

void OutputFiles::RemoveOthers(const fs::path& folder) const
{
    std::vector<fs::path> others;
    // Paths are compared as spelled, so `folder` must begin as it did in Write.
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file() && !written.contains(entry.path()))
            others.push_back(entry.path());
    for (const fs::path& path : others)
        fs::remove(path);
}
