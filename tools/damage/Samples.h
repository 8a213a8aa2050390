// Good inputs for readers: files of the content, and small ones made here.
#pragma once

#include "engine/app/TestFolder.h"
#include "engine/base/Fields.h"

#include <string>
#include <vector>

// What is written, and what the build has made of it
const std::vector<std::string>& ContentFolders();

// So many files of a folder whose names hold this, rather small ones. With its place a file begins with a line that
// names it, below content/data/ and without its ending.
std::vector<std::string> SampleFiles(const std::string& folder, const std::string& part, size_t count,
                                     bool withPlace = false);
std::vector<std::string> SampleLists();
std::vector<std::string> SamplePhotos();
std::vector<std::string> SampleSounds();
std::vector<std::string> SampleMovies();

// A file that readers can open by its path. It lies in memory.
struct SampleFolder {
    std::string path;

    SampleFolder();
    ~SampleFolder();
    std::string Write(const std::string& name, const std::string& bytes) const;   // its path
};

// A record as a server might pack it, with values that fit its fields. Lists have up to two items.
class Chance;
std::string SampleRecord(const FieldTable& fields, Chance& chance);

// What the own server has answered to some of the requests
struct RecordedAnswer {
    std::string path, answer;
};
const std::vector<RecordedAnswer>& RecordedAnswers();
