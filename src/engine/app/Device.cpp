/*
 * Asks the system's files and calls about the machine. Maker, model, operating system and id are
 * read once and kept for the whole run, while the addresses are asked for anew at each call. A
 * file that can't be read gives an empty text.
 */
#include "engine/app/Device.h"

#include <arpa/inet.h>
#include <fstream>
#include <ifaddrs.h>
#include <net/if.h>
#include <openssl/evp.h>
#include <sys/utsname.h>
#include <unistd.h>

// The first line of one of the system's small files.
static std::string ReadSystemFile(const std::string& path)
{
    std::string line;
    std::getline(std::ifstream(path), line, '\n');
    // Device tree texts end with a zero byte, which must not stay in the string.
    return line.substr(0, line.find('\0'));
}

std::string Device::Maker()
{
    static const std::string maker = ReadSystemFile("/sys/class/dmi/id/sys_vendor");
    return maker;
}

std::string Device::Model()
{
    static const std::string model = [] {
        std::string name = ReadSystemFile("/sys/class/dmi/id/product_name");
        return name.empty() ? ReadSystemFile("/proc/device-tree/model") : name;
    }();
    return model;
}

std::string Device::OperatingSystem()
{
    static const std::string text = [] {
        utsname system;
        return uname(&system) ? std::string() : std::string(system.sysname) + " " + system.release;
    }();
    return text;
}

// The system asks programs not to give its own id away, but one that is derived from it.
std::string Device::UniqueId()
{
    static const std::string id = [] {
        std::string machine = ReadSystemFile("/etc/machine-id");
        // Hashing only the suffix would give the same id to every device without a machine id, so
        // it stays empty.
        if (machine.empty())
            return machine;
        machine += "starloom";
        unsigned char hash[EVP_MAX_MD_SIZE];
        EVP_Digest(machine.data(), machine.size(), hash, nullptr, EVP_sha256(), nullptr);
        std::string text;
        // The first 16 bytes of the hash become 32 digits, high half first: a byte of 0xA7 gives
        // "a7".
        for (int i = 0; i < 16; i++)
            for (int digit : {hash[i] >> 4, hash[i] & 15})
                text += "0123456789abcdef"[digit];
        return text;
    }();
    return id;
}

std::string Device::IpAddress()
{
    std::string address;
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces))
        return address;
    // The first IPv4 address that isn't loopback wins, and the loop ends with it.
    for (ifaddrs* entry = interfaces; entry && address.empty(); entry = entry->ifa_next) {
        // An interface without an address has a null pointer here, so that is asked before the
        // family.
        if (!entry->ifa_addr || entry->ifa_addr->sa_family != AF_INET || entry->ifa_flags & IFF_LOOPBACK)
            continue;
        char text[INET_ADDRSTRLEN];
        address = inet_ntop(AF_INET, &reinterpret_cast<sockaddr_in*>(entry->ifa_addr)->sin_addr, text, sizeof text);
    }
    freeifaddrs(interfaces);
    return address;
}

std::string Device::MacAddress(const std::string& interface)
{
    // A slash would make the name a path to some other file, so such a name gets an empty answer.
    return interface.find('/') == interface.npos ? ReadSystemFile("/sys/class/net/" + interface + "/address") : "";
}

int Device::MemoryMegabytes()
{
    // Multiplied in 64 bits before the shift, as the bytes don't fit into 32: 2097152 pages of
    // 4096 bytes give 8192.
    return static_cast<int>(static_cast<int64_t>(sysconf(_SC_PHYS_PAGES)) * sysconf(_SC_PAGESIZE) >> 20);
}
