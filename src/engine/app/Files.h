// Writing to the disk so that neither a kill nor a full disk leaves half a file.
#pragma once

#include <stdexcept>
#include <string>

// Names the file and what the system says.
struct FileError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

namespace Files {

// With the folders above it. New ones can be read by their owner alone.
void MakeFolder(const std::string& path);

// The path holds the old or the new content at any moment, also after the device lost its power. Only the owner can
// read it.
void Replace(const std::string& path, const std::string& content);

}
