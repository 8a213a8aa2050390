// An empty folder for one test, removed at its end.
#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

struct TestFolder {
    std::string path = (std::filesystem::temp_directory_path() / "starloom-XXXXXX").string();

    TestFolder()
    {
        if (!mkdtemp(path.data()))
            throw std::runtime_error("can't make the folder '" + path + "'");
    }
    ~TestFolder() { std::filesystem::remove_all(path); }
    TestFolder(const TestFolder&) = delete;
};
