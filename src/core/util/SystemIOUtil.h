// Folders and text files. Paths have "/" on every system. What can't be read or written is no error here.
#pragma once

#include "engine/base/List.h"

#include <optional>
#include <string>

namespace SystemIOUtil {

// With the folder's own path in front, sorted
enum class SearchOption { TOP_DIRECTORY_ONLY, ALL_DIRECTORIES };
List<std::string> GetFiles(const std::string& directory, SearchOption option);
List<std::string> GetDirectories(const std::string& directory, SearchOption option);

List<std::string> SplitPath(const std::string& path);
std::string WithoutExtention(const std::string& path);   // wherever the path has it
std::string LfToCrLF(const std::string& text);

List<std::string> ReadStringList(const std::string& path);   // its lines; none without the file

// With a byte order mark and the line ends of editors that want them; before and behind the list may stand more.
void WriteStringList(const std::string& path, const std::optional<std::string>& head,
                     const std::optional<std::string>& tail, const List<std::string>& texts);
void WriteStringListSimple(const std::string& path, const List<std::string>& texts);

}
