// What the device says of itself. What it does not tell is an empty text or 0.
#pragma once

#include <string>

namespace Device {

std::string Maker();
std::string Model();
std::string OperatingSystem();
std::string UniqueId();                                 // always the same on this device, and tells nothing of it
std::string IpAddress();
std::string MacAddress(const std::string& interface);   // of "wlan0", say
int MemoryMegabytes();

}
