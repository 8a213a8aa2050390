/*
 * Starts the game on top of the finished framework: it rebuilds the singleton tree, applies the
 * start settings, brings up the managers and then destroys its own scene object. It runs through
 * without waiting a frame. The toolbox must already hold the device manager, which is used without
 * a test.
 */
#include "core/boot/GameInitializer.h"

#include "core/SingletonTree.h"
#include "core/Toolbox.h"
#include "core/boot/GameSystem.h"
#include "core/boot/SoftwareReset.h"
#include "core/device/CustomPreference.h"
#include "core/device/DeviceManager.h"
#include "core/util/FrameRateUtil.h"
#include "engine/scene/World.h"
#include "resource/ResourceCommon.h"
#include "ui/screen/SystemDefine.h"

FIELDS(GameInitializer, gameMainObj, managerArray)

Routine GameInitializer::CoroutineInit()
{
    SingletonTree::Clear();
    SingletonTree::OnceInit();
    initSetting();
    gameMainObj->SetActive(true);
    InitManager(managerArray);
    ResourceCommon::SetupRegidentPreinResourceAtGameInitialize();
    World::Current().timeScale = 1;
    sceneObject->Destroy();
    // With no co_await in the body, this line is what makes the function a coroutine.
    co_return;
}

void GameInitializer::initSetting()
{
    Toolbox::VisibleBootCamera(false);
    FrameRateUtil::ChangeRate(60);
    // The version name must be set first, since the next line reads it to name the folder of the
    // application's resources.
    Toolbox::DeviceManager->SetVersionName();
    CustomPreference::SetStartValues(Toolbox::DeviceManager->GetAppVersionName());
    SoftwareReset::setAction();
    SplashController::setSplashAction(&SystemDefine::StartSplash);
}

void GameInitializer::InitManager(const List<Ref<ManagerBase>>& managers)
{
    // Three passes instead of one: every instance exists before any manager caches its own, and
    // all have done so before the first Init(). So an Init() may use another manager wherever that
    // stands in the array.
    for (const auto& manager : managers)
        manager->CreateInstance();
    for (const auto& manager : managers)
        manager->CacheManagerInstance();
    for (const auto& manager : managers)
        manager->Init();
}
