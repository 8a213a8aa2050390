// The files a tool makes. A file that stays as it was isn't touched, so nothing made from it is made again.
#pragma once

#include <filesystem>
#include <set>
#include <string>

class OutputFiles {
public:
    void Write(const std::filesystem::path& path, const std::string& bytes);
    bool Has(const std::filesystem::path& path) const { return written.contains(path); }
    // Removes what earlier runs have left in the folder.
    void RemoveOthers(const std::filesystem::path& folder) const;

private:
    std::set<std::filesystem::path> written;
};
