/*
 * Makes the three managers known through REGISTER, and adds the launch settings of
 * CustomPreference, DeviceManager and SNSShare in the same call.
 */
#include "core/device/RegisterDevice.h"

#include "core/device/CustomPreference.h"
#include "core/device/DeviceManager.h"
#include "core/device/PermissionManager.h"
#include "core/device/QualityManager.h"
#include "core/device/SNSShare.h"

void RegisterDevice()
{
    REGISTER(DeviceManager);
    REGISTER(PermissionManager);
    REGISTER(QualityManager);
    CustomPreference::AddLaunchSettings();
    DeviceManager::AddLaunchSettings();
    SNSShare::AddLaunchSettings();
}
