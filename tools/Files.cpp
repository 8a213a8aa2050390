/*
 * Reads and writes whole files, turns bytes into a short fingerprint and spreads numbered jobs
 * over threads. Failures to read, to write or in a job come out as exceptions.
 */
#include "tools/Files.h"

#include <atomic>
#include <cstdint>
#include <fstream>
#include <mutex>
#include <sstream>
#include <thread>
#include <unistd.h>
#include <vector>

namespace fs = std::filesystem;

std::string ReadText(const fs::path& path)
{
    std::ifstream file(path, std::ios::binary);
    std::ostringstream text;
    // The check of bad() keeps a failed read from passing as an empty file.
    bool isEmpty = file && file.peek() == EOF && !file.bad();   // copying nothing would count as an error
    if (!isEmpty && (!file || !(text << file.rdbuf())))
        throw std::runtime_error(path.string() + ": can't be read");
    return text.str();
}

void WriteFile(const fs::path& path, const std::string& bytes)
{
    if (path.has_parent_path())
        fs::create_directories(path.parent_path());
    static std::atomic<int> number = 0;
    // The process id keeps processes apart and the counter keeps threads apart, as in
    // a.json.4711.0. It lies in the same folder, so that the rename stays within one file system.
    fs::path unfinished = path.string() + "." + std::to_string(getpid()) + "." + std::to_string(number++);
    if (!(std::ofstream(unfinished, std::ios::binary) << bytes).flush())
        throw std::runtime_error(path.string() + ": can't be written");
    fs::rename(unfinished, path);
}

std::string Fingerprint(const std::string& bytes, int version)
{
    // The version shifts the start, so equal bytes give another result. The unsigned arithmetic
    // wraps at 64 bits.
    uint64_t hash = 0xCBF29CE484222325 + version;
    for (unsigned char byte : bytes)
        hash = (hash ^ byte) * 0x100000001B3;
    return std::to_string(hash);
}

void RunAll(size_t count, const std::function<void(size_t)>& job)
{
    std::atomic<size_t> next = 0;
    std::mutex lock;
    std::string errors;
    {
        std::vector<std::jthread> threads;
        for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++)
            threads.emplace_back([&] {
                // Each thread takes the next free number, so no job runs twice, and a failed one
                // doesn't stop the rest.
                for (size_t k = next++; k < count; k = next++)
                    try {
                        job(k);
                    } catch (const std::exception& error) {
                        std::lock_guard guard(lock);
                        errors += std::string(error.what()) + "\n";
                    }
            });
    }
    // The block above has joined all threads, so errors can be read without the lock.
    if (!errors.empty())
        throw std::runtime_error(errors);
}
