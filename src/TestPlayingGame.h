// The booted game with the sample player and the master data, as the title leaves them, for one test of what comes
// after it. There is no server unless the test has one, and home asks none.
#pragma once

#include "TestGame.h"
#include "core/text/ConstText.h"
#include "data/master/MasterDataManager.h"
#include "engine/database/DBProxy.h"
#include "network/BootNetwork.h"
#include "network/NetworkManager.h"
#include "outgame/title/DataUtility.h"
#include "player/InitSettingParameter.h"
#include "player/LoadRequests.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "server/Players.h"

#include <filesystem>

struct PlayingGame : BootedGame {
    // With SQL that changes the master data first
    explicit PlayingGame(const std::string& changes = "")
    {
        if (!changes.empty())
            ChangeMasterData(changes);
        SignIn();
    }

    static void ChangeMasterData(const std::string& sql)
    {
        DBProxy original;
        auto changed = std::make_unique<DBProxy>();
        original.Open(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content/master.mdb");
        changed->OpenWritable(":memory:");
        if (!changed->Copy(original) || !changed->Exec(sql))
            throw DatabaseError(changed->LastError());
        MasterDataManager::Instance()->Initialize(std::move(changed));
    }

    void SignIn()   // also needed after the title, which begins with nobody
    {
        Players players(folder.path + "/players");
        auto answer = players.SignUp("nobody").Read<LoadIndexReceiveParam>();
        answer.IniSetting->SendApi->Home = 0;
        answer.Bv = 0;   // so home doesn't ask for a birthday
        answer.Apply();
        DataUtility::InitializeMasterData();
        ConstTextData::CreateInstanceAndLoadInitialize();
        ViewManager::Instance()->CreateResidentObjects();
    }

    // To the test's server, which answers from then on
    void LogIn()
    {
        Toolbox::BootNetwork->StartRoutine(Toolbox::NetworkManager->Login());
        FramesUntil([] { return Toolbox::BootNetwork->IsDoneGameStartCheck; });
    }

    // To this screen, until it can be touched
    void Go(eViewId view)
    {
        ViewManager::Instance()->ChangeView(view);
        FramesUntil([] { return !ViewManager::Instance()->IsChanging(); }, 3600);
    }
};
