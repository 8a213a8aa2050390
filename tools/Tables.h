// The rows of the master tables, as they are written in content/master.
#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>

using TableRow = std::map<std::string, std::string>;   // by column
// Each row of a table, in all files of the folder
void ForRows(const std::filesystem::path& folder, const std::string& table, const std::function<void(TableRow&)>& use);
