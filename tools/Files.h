// Files that the tools read and write, and work that is spread over the cores.
#pragma once

#include <filesystem>
#include <functional>
#include <string>

std::string ReadText(const std::filesystem::path& path);

// Under another name until it is whole: others may make the same file now.
void WriteFile(const std::filesystem::path& path, const std::string& bytes);

// The version counts up when the same bytes would give another result.
std::string Fingerprint(const std::string& bytes, int version = 0);

// As many at once as there are cores. All errors are gathered.
void RunAll(size_t count, const std::function<void(size_t)>& job);
