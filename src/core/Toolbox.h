// The framework's own singletons. Each registers itself here when it has started; the boot waits for them.
// The game's managers are reached through ManagerSingleton instead.
#pragma once

#include "engine/base/Object.h"

class AssetManager;
class AudioManager;
class BootNetwork;
class BootSystem;
class DeviceManager;
class NetworkManager;
class PaymentImpl;
class QualityManager;
class ResourcesManager;
class SavedataManager;
class SceneManager;
class SocialServiceUtility;
namespace Quendo {   // the framework's classes whose names the game uses too
class DebugManager;
class MovieManager;
}

class Toolbox {
public:
    static inline Ref<::BootSystem> BootSystem;   // last to come: the signal that the framework stands
    static inline Ref<::BootNetwork> BootNetwork;
    static inline Ref<::SceneManager> SceneManager;
    static inline Ref<::NetworkManager> NetworkManager;
    static inline Ref<::AssetManager> AssetManager;
    static inline Ref<::SavedataManager> SavedataManager;
    static inline Ref<::DeviceManager> DeviceManager;
    static inline Ref<::QualityManager> QualityManager;
    static inline Ref<::ResourcesManager> ResourcesManager;
    static inline Ref<::AudioManager> AudioManager;
    static inline Ref<Quendo::MovieManager> MovieManager;
    static inline Ref<Quendo::DebugManager> DebugManager;
    static inline Ref<::PaymentImpl> PaymentImpl;
    static inline Ref<::SocialServiceUtility> SocialServiceUtility;

    static void Clear();   // keeps the store's billing and the sign-in services
    static bool isFrameWorkLoaded();

    static void KeepBootCamera();
    static void VisibleBootCamera(bool enable);
    static void ApplicationQuit();
};
