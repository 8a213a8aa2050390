#include "tools/furniture/Kit.h"

#include "tools/Files.h"

static constexpr int VERSION = 6;   // counted up when the same things give other pictures

std::string Album::Find(const Mesh& mesh, const std::string& how, const std::function<std::string()>& take) const
{
    std::filesystem::path path = folder / (Fingerprint(mesh.Bytes() + how, VERSION) + ".png");
    if (!std::filesystem::exists(path))
        WriteFile(path, take());
    return ReadText(path);
}
