// What the client downloads: the content in bundles, sounds and movies, and the lists that tell what there is. All of
// it is made anew whenever the server's program starts, in a moment, so nothing can be out of date.
//
// The lists name each file with its hash, and the hash is the file's address. Both versions change with what they stand
// for: a client that has them needs no list.
#pragma once

#include "server/FileParts.h"

#include <map>
#include <memory>

class Downloads {
public:
    struct File {
        std::string name;   // "a/textures_bg_1.kesp"
        std::string hash;
        std::string category;   // when the client fetches it
        std::shared_ptr<const FileParts> content;
    };

    Downloads(const std::string& contentFolder, const std::string& builtFolder);

    const std::string& ResourceVersion() const { return resourceVersion; }
    const std::string& BundleVersion() const { return bundleVersion; }   // of the templates, which fit one program

    // Of an address like "/dl/pool/Sound/ab/ab01...", or null.
    const File* Find(const std::string& address) const;

    // Gives a file other content, as if somebody had worked on it. False when there is no such file.
    bool Change(const std::string& name);

private:
    void Add(const std::string& name, const std::string& category, FileParts content, const std::string& hash);
    void RepeatEachYear(const std::string& name);
    void MakeLists();
    void AddList(const std::string& folder, const std::string& name, const std::string& rows);

    std::map<std::string, File> files;       // by their names
    std::map<std::string, File> addresses;   // the same, and the lists
    std::string resourceVersion, bundleVersion;
};
