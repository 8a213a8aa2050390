/*
 * Makes folders and replaces whole files, and turns failures into a FileError that carries the
 * system's words. Replace writes to a file beside the target, flushes it and only then renames it;
 * since a rename swaps the name in one step, a reader never meets half the content.
 */
#include "engine/app/Files.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sys/stat.h>
#include <unistd.h>

[[noreturn]] static void ThrowFileError(const std::string& what, const std::string& path, int error)
{
    std::string cure = error == ENOSPC || error == EDQUOT || error == EFBIG ? "; make room on the disk"
                       : error == EROFS || error == EACCES || error == EPERM ? "; make the folder writable"
                                                                             : "";
    throw FileError("can't " + what + " '" + path + "': " + std::strerror(error) + cure);
}

void Files::MakeFolder(const std::string& path)
{
    std::filesystem::path folder;
    // Goes down from the top: "/a/b" tries "/", then "/a", then "/a/b".
    for (const auto& part : std::filesystem::path(path)) {
        folder /= part;
        int error = mkdir(folder.c_str(), 0700) ? errno : 0;
        // Other errors than EEXIST also come for folders that are there, on a read-only disk for
        // example, so the folder itself decides.
        if (error && error != EEXIST && !std::filesystem::is_directory(folder))
            ThrowFileError("make the folder", folder, error);
    }
    // EEXIST is also the answer when a plain file has the name.
    if (!std::filesystem::is_directory(path))
        ThrowFileError("make the folder", path, ENOTDIR);
}

static int WriteWhole(int file, const std::string& content)
{
    for (size_t done = 0; done < content.size();) {
        // One write may take only a part, so the loop goes on from there; after EINTR it repeats
        // with nothing added.
        ssize_t count = write(file, content.data() + done, content.size() - done);
        if (count < 0 && errno != EINTR)
            return errno;
        done += count > 0 ? count : 0;
    }
    return fsync(file) ? errno : 0;
}

void Files::Replace(const std::string& path, const std::string& content)
{
    std::string beside = path + ".new";
    unlink(beside.c_str());   // left by a kill, perhaps with other rights
    // O_EXCL insists on a new file, which therefore gets the rights given here.
    int file = open(beside.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    if (file < 0)
        ThrowFileError("write", path, errno);
    int error = WriteWhole(file, content);
    // A failed close counts too, but an earlier error is the one to report.
    if (close(file) && !error)
        error = errno;
    if (!error && rename(beside.c_str(), path.c_str()))
        error = errno;
    if (error) {
        // This may change errno, which is why the error was kept in a variable.
        unlink(beside.c_str());
        ThrowFileError("write", path, error);
    }
    // The new name itself reaches the disk with its folder. Some file systems can't do that, and need not.
    int folder = open(std::filesystem::path(path).parent_path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder >= 0) {
        fsync(folder);
        close(folder);
    }
}
