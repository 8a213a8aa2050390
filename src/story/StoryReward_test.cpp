/*
 * Reads a story on a real GameServer with a player whose free jewels are one short of the limit.
 * The server's data is prepared directly, then the client logs in and sends the request as usual.
 */
#include "TestPlayingGame.h"
#include "core/device/CustomPreference.h"
#include "data/InventoryInfo.h"
#include "network/ApiManager.h"
#include "network/Certification.h"
#include "rules/PresentInfo.h"
#include "server/Rewards.h"
#include "server/TestGameServer.h"
#include "story/ReadingRequests.h"

#include <gtest/gtest.h>

TEST(StoryReward, ThatThePlayerCantCarryWaitsAmongHisPresents)
{
    constexpr int STORY = 1001003, FREE_JEWELS = 91002;
    PlayingGame game;
    auto user = UserData::Instance();
    Certification::GenerateUdid();
    TestFolder folder;
    {
        // The block closes the player database before the server starts on the same folder.
        Players players(folder.path + "/players.db");
        Player player = players.SignUp(Certification::Udid());
        InventoryInfo jewels{.Id = FREE_JEWELS, .Type = eInventoryType::Jewel};
        // Leaves room for exactly one jewel: of the story's reward one is added, and the rest
        // becomes one present.
        jewels.Count = Rewards::RoomFor(player, jewels) - 1;
        EXPECT_TRUE(Rewards::Give(player, jewels));
        user->UpdateFreeJewel(Rewards::StockOf(player, jewels));
        Certification::SetViewerId(player.viewerId);
        Certification::SetShortUdid(player.shortUdid);
    }
    GameServer server({.dataFolder = folder.path});
    TestGameServer::SetAddress(server.Url());
    CustomPreference::TakeServers();
    game.LogIn();

    int jewelsBefore = user->FreeJewel(), presentsBefore = user->PresentInfo->PresentCount;
    // The answer is applied to this story, so it has to be named before the request.
    TempData::Instance()->ViewingStoryID = STORY;
    ApiManager::Instance()->AddStoryViewingPostParam({.storyId = STORY});
    bool isRead = false;
    ApiManager::Instance()->Exec(Bind(ApiManager::Instance(), [&] { isRead = true; }));
    EXPECT_TRUE(game.FramesUntil([&] { return isRead; }));
    EXPECT_EQ(jewelsBefore + 1, user->FreeJewel());
    EXPECT_EQ(presentsBefore + 1, user->PresentInfo->PresentCount);
    // The address is shared by the whole process, so later tests need it put back.
    TestGameServer::SetAddress("http://127.0.0.1:8080/");
}
