/*
 * Brings the game from a booted framework to a state in which the first view can start.
 * CoroutineInit keeps a fixed order: old singletons go, settings are made, the scene's managers
 * are set up, and then what an earlier run left behind is deleted. It also runs after a software
 * reset, so nothing may rely on a fresh process.
 */
#include "outgame/title/GameInitializer.h"

#include "core/SingletonTree.h"
#include "core/Toolbox.h"
#include "core/device/CustomPreference.h"
#include "core/device/DeviceManager.h"
#include "core/util/FrameRateUtil.h"
#include "engine/scene/World.h"
#include "outgame/title/GameSystem.h"
#include "outgame/title/SystemDefine.h"
#include "outgame/tutorial/TutorialStoryManager.h"
#include "resource/ResourceCommon.h"
#include "story/player/StoryManager.h"
#include "ui/boot/SoftwareReset.h"

// Declared and not included, because they serve only as template arguments of Singleton below.
class ClanBattleTempData;
class ClanTempData;
class RoomAllDataManager;
class SkipTicketTempData;

FIELDS(GameInitializer, gameMainObj, managerArray)

Routine GameInitializer::CoroutineInit()
{
    SingletonTree::Clear();
    SingletonTree::OnceInit();
    initSetting();
    gameMainObj->SetActive(true);
    InitManager(managerArray);
    ResourceCommon::SetupRegidentPreinResourceAtGameInitialize();
    resetManager();
    resetTempData();
    World::Current().timeScale = 1;
    // The initializer's work is over and its object goes, so no step that needs its members may
    // follow.
    sceneObject->Destroy();
    co_return;
}

void GameInitializer::initSetting()
{
    Toolbox::VisibleBootCamera(false);
    FrameRateUtil::ChangeRate(60);
    Toolbox::DeviceManager->SetVersionName();
    InitializeFrameworkServerScheme();
    SoftwareReset::setAction();
    // Has to be set before GameSystem reports the game as ready, for SplashController calls this
    // action right after that.
    SplashController::setSplashAction(&SystemDefine::StartSplash);
}

void GameInitializer::InitializeFrameworkServerScheme()
{
    CustomPreference::SetStartValues(Toolbox::DeviceManager->GetAppVersionName());
}

// A story that was to go on after its battle
void GameInitializer::resetManager()
{
    StoryManager::DeleteInstance();
    TutorialStoryManager::DeleteInstance();
}

// What screens handed on to each other before a software reset. Another player may come now.
void GameInitializer::resetTempData()
{
    Singleton<ClanTempData>::DeleteInstance();
    Singleton<ClanBattleTempData>::DeleteInstance();
    Singleton<SkipTicketTempData>::DeleteInstance();
    Singleton<RoomAllDataManager>::DeleteInstance();   // kept where the server had refused changes
}

void GameInitializer::InitManager(const List<Ref<ManagerBase>>& managers)
{
    // The three loops must stay apart. In a single one the first manager would look for the second
    // before that had published itself, and Init could run while others were still without their
    // references.
    for (const auto& manager : managers)
        manager->CreateInstance();
    for (const auto& manager : managers)
        manager->CacheManagerInstance();
    for (const auto& manager : managers)
        manager->Init();
}
