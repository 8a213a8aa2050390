// What every request tells the server of this device. These values name a person's device: they never go into a log.
#pragma once

#include "engine/scene/Component.h"

class DeviceManager final : public Component {
public:
    enum class DeviceType : int { NONE, IPHONE, ANDROID, WINDOWS, OSX };

    static void AddLaunchSettings();

    static bool IsReachability();   // there is a network

    std::string GetAppVersionName() const { return strBuildVersionName; }
    void SetVersionName();

    int GetDeviceType() const { return static_cast<int>(DeviceType::ANDROID); }
    std::string GetDeviceUniqueIdentifier() const;   // empty without a wireless network card
    std::string GetDeviceName() const;
    std::string GetGraphicsDeviceName() const;
    std::string GetIpAddress() const;
    std::string GetOsVersion() const;
    std::string GetLocale() const;
    std::string GetTrackingId() const;
    std::string GetCarrier() const;   // the device's brand

private:
    void Start() override;

    std::string strBuildVersionName;
};
