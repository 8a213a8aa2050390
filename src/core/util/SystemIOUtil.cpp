/*
 * Lists directories, takes paths apart and reads and writes texts line by line. The two listing
 * functions share one walk, which differs in the iterator and in whether it keeps files or
 * directories. WriteStringList writes a byte order mark and CRLF, and ReadStringList removes both
 * again; WriteStringListSimple writes neither.
 */
#include "core/util/SystemIOUtil.h"

#include "engine/base/Text.h"

#include <filesystem>
#include <fstream>

namespace files = std::filesystem;

template <class Iterator>
static List<std::string> EntriesOf(const std::string& directory, bool areDirectories)
{
    List<std::string> found;
    std::error_code error;
    // With an error code a directory that can't be opened gives an empty list instead of an
    // exception, and an error on the way ends the walk with what was found so far.
    for (Iterator entry(directory, error); !error && entry != Iterator(); entry.increment(error))
        if (entry->is_directory() == areDirectories)
            found.Add(entry->path().generic_string());
    // The order of directory iterators is unspecified; sorting makes it the same everywhere.
    found.Sort([](const std::string& one, const std::string& other) { return one < other; });
    return found;
}

static List<std::string> Entries(const std::string& directory, SystemIOUtil::SearchOption option, bool areDirectories)
{
    return option == SystemIOUtil::SearchOption::ALL_DIRECTORIES
               ? EntriesOf<files::recursive_directory_iterator>(directory, areDirectories)
               : EntriesOf<files::directory_iterator>(directory, areDirectories);
}

List<std::string> SystemIOUtil::GetFiles(const std::string& directory, SearchOption option)
{
    return Entries(directory, option, false);
}
List<std::string> SystemIOUtil::GetDirectories(const std::string& directory, SearchOption option)
{
    return Entries(directory, option, true);
}

List<std::string> SystemIOUtil::SplitPath(const std::string& path)
{
    List<std::string> parts;
    // Runs once more after the last slash, so "a/b/" gives "a", "b" and an empty part, and an
    // empty path gives one empty part.
    for (size_t start = 0, end = 0; end != path.npos; start = end + 1) {
        end = path.find('/', start);
        parts.Add(path.substr(start, end - start));
    }
    return parts;
}

std::string SystemIOUtil::WithoutExtention(const std::string& path)
{
    std::string extension = files::path(path).extension().string();
    return extension.empty() ? path : ReplaceAll(path, extension, "");
}

std::string SystemIOUtil::LfToCrLF(const std::string& text)
{
    // Reduced to LF first, or a CRLF already there would become CR CR LF.
    return ReplaceAll(ReplaceAll(text, "\r\n", "\n"), "\n", "\r\n");
}

List<std::string> SystemIOUtil::ReadStringList(const std::string& path)
{
    List<std::string> lines;
    std::ifstream file(path, std::ios::binary);
    for (std::string line; std::getline(file, line);) {
        if (line.ends_with('\r'))
            line.pop_back();
        // The mark has three bytes in UTF-8 and counts just at the start of the file, that is,
        // while no line has been added.
        if (lines.IsEmpty() && line.starts_with("\uFEFF"))
            line.erase(0, 3);
        lines.Add(line);
    }
    return lines;
}

void SystemIOUtil::WriteStringList(const std::string& path, const std::optional<std::string>& head,
                                   const std::optional<std::string>& tail, const List<std::string>& texts)
{
    // Binary, or Windows would turn the LF of each CRLF into another CRLF.
    std::ofstream file(path, std::ios::binary);
    file << "\uFEFF";
    if (head)
        file << LfToCrLF(*head) << "\r\n";
    for (const std::string& text : texts)
        file << LfToCrLF(text) << "\r\n";
    // The tail gets no line end of its own, unlike the head and the texts.
    if (tail)
        file << LfToCrLF(*tail);
}

void SystemIOUtil::WriteStringListSimple(const std::string& path, const List<std::string>& texts)
{
    std::ofstream file(path, std::ios::binary);
    for (const std::string& text : texts)
        file << text << "\n";
}
