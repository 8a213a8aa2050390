// A player in the tower, and a server of his own.
#pragma once

#include "core/SingletonTree.h"
#include "data/DungeonTempData.h"
#include "modes/tower/TowerRequests.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "outgame/party/DeckRequests.h"
#include "outgame/party/SupportRequests.h"
#include "server/TestClans.h"

// Plays the tower through its requests, and makes up the battle reports between start and finish.
// Enter comes first; Choose then sets the party, Start begins the current quest, and Result builds
// a report for Finish. The helpers take quest and enemies from the game's shared TowerTempData and
// the party from the user data, so they follow whatever the last answers left there.
class TowerTask;

// Battles are fought without a screen. Most are told otherwise than they went: how they end is the test's affair.
struct TowersOfServer : ClansOfServer {
    using ClansOfServer::ClansOfServer;

    static constexpr int FIRST = 71001001;

    template <class Request>
    std::string Send(void (ApiManager::*add)(const Request&), const Request& request = {})
    {
        return Ask<Request>(request, add);
    }
    static TowerTempData& Tower() { return *CreateSingletonTree<TowerTask>().Get<TowerTempData>(); }
    std::string Enter()
    {
        Tower().IsFirst = true;
        return Send<TowerTopPostParam>(&ApiManager::AddTowerTopPostParam, {1, 1});
    }
    std::string Choose(List<int> party)
    {
        // The request has five places, so a shorter party is lengthened and a longer one cut.
        party.Resize(5);
        // The party is set in the game as well as sent, because Result reads it from the game's
        // own data.
        user()->SetPartyUnitIdArray(ePartyType::TOWER, party);
        return Send<DeckUpdatePostParam>(
            &ApiManager::AddDeckUpdatePostParam,
            {static_cast<int>(ePartyType::TOWER), party[0], party[1], party[2], party[3], party[4]});
    }
    // The token is the same by default, so a second start of an unfinished battle counts as the
    // first one sent again; another token begins anew.
    std::string Start(const std::string& token = "a", int owner = 0, int lent = 0)
    {
        return Send<TowerBattleStartPostParam>(&ApiManager::AddTowerBattleStartPostParam,
                                               {Tower().CurrentQuestId, token, owner, lent});
    }
    // Everybody of both sides with so much life
    static TowerBattleFinishPostParam Result(int ownHp, int enemyHp)
    {
        TowerBattleFinishPostParam result{Tower().CurrentQuestId, {}, {}, 0, 60, 0};
        for (int unitId : user()->FindPartyUnitIdArray(ePartyType::TOWER))
            if (unitId > 1)
                result.userUnit.Add({user()->UserInfo->ViewerId, unitId, 0, 0, ownHp, 100, {}});
        for (const Shared<TowerUnit>& enemy : Tower().EnemyUnitList)
            result.versusUserUnit.Add({0, enemy->UnitId, enemy->IdentifyNum, 0, enemyHp, 0, {}});
        return result;
    }
    std::string Finish(const TowerBattleFinishPostParam& result)
    {
        return Send<TowerBattleFinishPostParam>(&ApiManager::AddTowerBattleFinishPostParam, result);
    }
    List<int> StrongUnits() const
    {
        List<int> strong;
        for (const auto& [id, unit] : user()->UnitParameterDictionary)
            if (!Tower().LvShortageUnitIdList.Contains(id))
                strong.Add(id);
        return strong;
    }
    List<int> Party() const
    {
        List<int> party = StrongUnits();
        // Takes the first five strong units in the dictionary's order; with fewer, the rest of the
        // places stay empty.
        party.Resize(5);
        return party;
    }
};
