/*
 * Joins texts and files into one run of bytes that can be read from any offset. Add and AddFile
 * note the size of each part, Read finds the parts that a range touches, and ReadAll and Hash are
 * built on it. A file must keep its size after AddFile, as offsets rest on it.
 */
#include "server/FileParts.h"

#include "engine/base/Hash.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

void FileParts::Add(std::string text)
{
    // Measured before the move, which may empty the text.
    size_t length = text.size();
    parts.push_back({std::move(text), "", length});
    size += length;
}

void FileParts::AddFile(const std::string& path)
{
    parts.push_back({"", path, std::filesystem::file_size(path)});
    size += parts.back().size;
}

size_t FileParts::Read(size_t offset, std::span<char> bytes) const
{
    size_t done = 0;
    for (const Part& part : parts) {
        // Offset 15 in parts of 10 and 20 bytes skips the first (start 10, count 0) and leaves 5
        // for the second.
        size_t start = std::min(offset, part.size), count = std::min(bytes.size() - done, part.size - start);
        offset -= start;
        char* place = bytes.data() + done;
        done += count;
        if (count == 0)
            continue;
        if (part.path.empty()) {
            part.text.copy(place, count, start);
            continue;
        }
        std::ifstream file(part.path, std::ios::binary);
        if (!file.seekg(static_cast<std::streamoff>(start)).read(place, static_cast<std::streamsize>(count)))
            throw std::runtime_error("can't read the file '" + part.path + "'");
    }
    return done;
}

std::string FileParts::ReadAll() const
{
    std::string bytes(size, '\0');
    Read(0, bytes);
    return bytes;
}

std::string FileParts::Hash() const
{
    Md5 hash;
    char piece[1 << 16];
    for (size_t offset = 0; offset < size; offset += sizeof(piece))
        hash.Add({piece, Read(offset, piece)});
    return hash.Text();
}
std::string FileParts::Key() const
{
    Md5 key;
    for (const Part& part : parts) {
        key.Add(part.text + "\n" + part.path + "\n" + std::to_string(part.size) + "\n");
        if (!part.path.empty())
            key.Add(std::to_string(std::filesystem::last_write_time(part.path).time_since_epoch().count()));
    }
    return key.Text();
}

