/*
 * Tears down in two stages with a scene load between them: SoftwareReset runs the game's action
 * and leaves for "_SoftwareReset", where the framework's roots and the Toolbox entries go before
 * "_Boot" loads. The flag stays true from one to the other.
 */
#include "ui/boot/SoftwareReset.h"

#include "core/Toolbox.h"
#include "engine/app/Screen.h"
#include "engine/scene/World.h"
#include "player/SaveDataManager.h"
#include "resource/AssetManager.h"
#include "ui/boot/BootApp.h"

void SoftwareResetBase::SoftwareReset(const std::string& sceneName, Action<> action)
{
    isSoftwareReset = true;
    if (action)
        resetAction = std::move(action);
    resetAction();
    Screen::SetSleepTimeout(Screen::SYSTEM_SLEEP);
    Toolbox::KeepBootCamera();
    BootApp::BootScene = sceneName;
    World::Current().LoadScene("_SoftwareReset");
}

void SoftwareResetScene::Start()
{
    if (Toolbox::AssetManager)
        Toolbox::AssetManager->ClearAssetCacheAssetBundle();
    // SceneSeed skips a scene whose root it still finds, so the old roots must go before "_Boot".
    for (const char* root : {"_Network", "_System"})
        if (auto object = World::Current().Find(root))
            object->Destroy();
    // A leftover BootSystem would end the wait in BootApp too early.
    Toolbox::Clear();
    SoftwareResetBase::isSoftwareReset = false;
    World::Current().LoadScene("_Boot");
}

void SoftwareReset::setAction() { SoftwareResetBase::setSoftwareResetAction(&SoftwareReset::resetAction); }
void SoftwareReset::exec() { SoftwareResetBase::SoftwareReset("", &SoftwareReset::resetAction); }

void SoftwareReset::resetAction()
{
    if (auto save = SaveDataManager::Instance())
        save->SoftWareReset();
    if (auto game = World::Current().Find("_Game"))
        game->Destroy();
}
