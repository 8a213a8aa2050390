// The bytes of a file to download, put together when they are read: from texts, and from other files. So what is large
// lies on the disk alone.
#pragma once

#include <span>
#include <string>
#include <vector>

class FileParts {
public:
    void Add(std::string text);
    void AddFile(const std::string& path);   // all that is in it

    size_t Size() const { return size; }
    size_t Read(size_t offset, std::span<char> bytes) const;   // answers how many there were
    std::string ReadAll() const;
    std::string Hash() const;
    std::string Key() const;   // changes whenever the hash does, but no file is read for it: their times count

private:
    struct Part {
        std::string text, path;
        size_t size;
    };
    std::vector<Part> parts;
    size_t size = 0;
};
