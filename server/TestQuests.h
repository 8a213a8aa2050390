// A player with a party of five stands before the fifth quest, or another one. What he asks comes from a server of his own.
#pragma once

#include "TestPlayingGame.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "modes/quest/QuestRequests.h"
#include "network/ApiManager.h"
#include "network/NetworkScreen.h"
#include "outgame/home/HomeRequests.h"
#include "server/TestGameServer.h"

#include <gmock/gmock.h>

using testing::HasSubstr;

// Runs the game's own requests against a test server and answers each with the text of its
// refusal, empty if there was none. The helpers queue a request and call Exec, which runs frames
// until one of the two callbacks has come. Meanwhile this struct stands in for the network screen:
// OpenSubmit keeps the message and the button's callback, and Exec presses the button. The
// constructor prepares the server first, then logs in and loads, so that the game begins with the
// prepared state.
struct QuestsOfServer : testing::Test, NetworkScreen {
    static constexpr int FIFTH_QUEST = 11001005;

    TestGameServer server;
    PlayingGame game;
    std::string refusal;
    Action<> close;
    bool isDone = false;

    // With a quest: he has mastered all that come before it.
    explicit QuestsOfServer(int questId = 0, const List<std::string>& orders = {}, const std::string& masterChanges = "")
        : game(masterChanges)
    {
        for (const std::string& order : orders)
            server.Obey(order);
        // This comes after the other orders and before the login, since Load fetches what the
        // server holds at that moment.
        server.Obey("quest " + std::to_string(questId));
        game.LogIn();
        Load();
    }
    void OpenSubmit(const std::string&, const std::string& message, DialogSubmit::eButtonLabel,
                    Action<> onClose) override
    {
        refusal = message;
        // The callback isn't called from here; Exec does that at its next check.
        close = onClose;
    }

    // Answers why it was refused.
    std::string Exec()
    {
        // A refusal from an earlier call would otherwise be answered again.
        refusal.clear();
        isDone = false;
        auto requests = ApiManager::Instance();
        requests->Exec(Bind(requests, [this] { isDone = true; }), Bind(requests, [this](int) { isDone = true; }));
        EXPECT_TRUE(game.FramesUntil([&] {
            // The callback is taken out before it runs, so it runs once, and a dialog that it
            // opens itself can store a new one.
            std::exchange(close, nullptr)();
            return isDone;
        })) << refusal;
        return refusal;
    }
    std::string Start(int questId, const std::string& token = "")
    {
        ApiManager::Instance()->AddQuestStartPostParam({.questId = questId, .token = token, .disableSkin = false});
        return Exec();
    }
    // The first units of the party count as fallen: with fallen = 2 and five units, the first two
    // get 0 life and the other three 100. An enemyHp above 0 reports an enemy who still stands.
    std::string Finish(int questId, int fallen = 0, int enemyHp = 0)
    {
        List<UnitHpInfo> units{{0, 2003005, enemyHp}};
        for (int unitId : user()->FindPartyUnitIdArray(ePartyType::QUEST))
            units.Add({user()->UserInfo->ViewerId, unitId, fallen-- > 0 ? 0 : 100});
        ApiManager::Instance()->AddQuestFinishPostParam(
            {.questId = questId, .remainTime = 60000, .unitHpList = units, .autoClear = 0, .fps = 60});
        return Exec();
    }
    std::string Retire(int questId)
    {
        ApiManager::Instance()->AddQuestRetirePostParam({.questId = questId});
        return Exec();
    }
    void Load()
    {
        // Both requests are queued before the one Exec that sends them.
        ApiManager::Instance()->AddLoadIndexPostParam({.carrier = "Debian"});
        ApiManager::Instance()->AddHomeIndexPostParam(
            {.messageId = 0, .tipsIdList = {}, .isFirst = 1, .goldHistory = 0});
        EXPECT_EQ("", Exec());
    }

    // So much experience is missing until the end of the last level.
    void BeAtLastLevel(int missing)
    {
        constexpr int LAST_LEVEL = 100, ITS_END = 42600;
        Profile profile{*user()->UserInfo};
        profile.userInfo.TeamLevel = LAST_LEVEL;
        // With missing = 0 the experience is 42599, one below the end; with missing = 100 it is
        // 42499.
        profile.userInfo.TeamExp = ITS_END - 1 - missing;
        server.Write(profile.userInfo.ViewerId, profile);
        // The changed profile was written on the server, so the game has to load again to know of
        // it.
        Load();
    }

    static Shared<UserData> user() { return UserData::Instance(); }
    static int Stars(int questId) { return user()->QuestMapParameterDictionary[questId].ClearFlg; }

    // All that a quest can change
    static std::string Possessions()
    {
        // Two such texts, taken before and after a quest, show by comparison whether anything
        // changed.
        std::string text;
        auto add = [&](const char* what, int64_t number) { text += what + std::to_string(number) + " "; };
        add("gold ", user()->TotalGold());
        add("jewels ", user()->FreeJewel());
        add("stamina ", user()->UserInfo->UserStamina);
        add("level ", user()->UserInfo->TeamLevel);
        add("exp ", user()->UserInfo->TeamExp);
        for (eInventoryType type : {eInventoryType::Item, eInventoryType::Equip})
            for (auto [id, count] : user()->ListUpPossession(type))
                if (count > 0)
                    add((std::to_string(id) + " x ").c_str(), count);
        for (int unit : user()->FindPartyUnitIdArray(ePartyType::QUEST)) {
            add("\nunit ", user()->UnitParameterDictionary[unit]->UniqueData->UnitLevel);
            add("exp ", user()->UnitParameterDictionary[unit]->UniqueData->UnitExp);
            // Characters are found by the unit's id without its last two digits: 100101 belongs to
            // 1001.
            add("bond ", user()->CharaParameterDictionary[unit / 100]->CharaLove);
        }
        return text;
    }
};
