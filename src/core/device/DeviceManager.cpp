/*
 * Collects what the game reports about the device it runs on, mostly by passing on what the engine
 * answers. The version name is the one value kept here; it is read before the manager registers
 * itself. The network test also obeys a launch setting.
 */
#include "core/device/DeviceManager.h"

#include "core/Toolbox.h"
#include "core/device/CustomPreference.h"
#include "core/util/Utility.h"
#include "engine/app/Application.h"
#include "engine/app/Device.h"
#include "engine/app/LaunchSettings.h"
#include "engine/base/Text.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Assets.h"

#include <filesystem>

static LaunchSetting<bool> offline("offline", false, "behave as if there were no network");

void DeviceManager::AddLaunchSettings() { LaunchSettings::Add(offline); }

bool DeviceManager::IsReachability()
{
    // The setting can only take the network away: when it is off, the engine's answer decides.
    return !*offline && Application::InternetReachability() != Application::NOT_REACHABLE;
}

void DeviceManager::Start()
{
    // Registering lets the boot's wait go on, so the version name has to be there before.
    SetVersionName();
    Toolbox::DeviceManager = this;
}

// A release may bring its own version in a file beside its content.
void DeviceManager::SetVersionName()
{
    // A missing file and one with nothing but white space count alike: the application's own
    // version is used. The trimmed view is copied into a string because the text it looks at ends
    // with this method.
    std::string path = Assets::ContentFolder() + "/version";
    std::string text = std::filesystem::exists(path) ? Assets::ReadFile(path) : "";
    std::string_view version = Trim(text);
    strBuildVersionName = version.empty() ? Application::Version() : std::string(version);
}

std::string DeviceManager::GetDeviceUniqueIdentifier() const
{
    // An empty address isn't hashed, since its hash would look like a real identifier and be the
    // same on each device without one.
    std::string address = Device::MacAddress("wlan0");
    return address.empty() ? "" : Utility::CreateHash(address);
}

std::string DeviceManager::GetDeviceName() const { return Device::Model(); }
std::string DeviceManager::GetGraphicsDeviceName() const { return Renderer::DeviceName(); }
std::string DeviceManager::GetIpAddress() const { return Device::IpAddress(); }
std::string DeviceManager::GetOsVersion() const { return Device::OperatingSystem(); }
// This is the game's setting, not the language of the operating system.
std::string DeviceManager::GetLocale() const { return CustomPreference::GetLocale(); }
std::string DeviceManager::GetTrackingId() const { return Device::UniqueId(); }
std::string DeviceManager::GetCarrier() const { return Device::Maker(); }
