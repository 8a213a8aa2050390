/*
 * Sends jukebox requests as the game does and looks at the text that Exec answers: empty when all
 * went well, otherwise the refusal. The refused purchases and choices come first, followed by a
 * check that they cost nothing. Then a song is bought, and music is set in two places and taken
 * back in one.
 */
#include "outgame/jukebox/JukeboxRequests.h"
#include "server/TestQuests.h"

struct JukeboxOnServer : QuestsOfServer {
    // These are song ids, 1 to 3. GIVEN isn't the price of -1 that has this name in the server.
    enum : int { GIVEN = 1, SOLD, OF_STORY };

    std::string Buy(int song, int shownCoins)
    {
        ApiManager::Instance()->AddMusicBuyPostParam({.musicId = song, .roomCoin = shownCoins});
        return Exec();
    }
    std::string Play(eBGMKey place, int song)
    {
        ApiManager::Instance()->AddMusicSetPostParam({.bgm = {{place, song}}});
        return Exec();
    }
    int Playing(eBGMKey place)
    {
        Load();
        Shared<MusicIdData> choice = user()->JukeboxDataDic.Get(place, nullptr);
        return choice ? choice->musicId : 0;
    }
};

TEST_F(JukeboxOnServer, SellsAndPlaysWhatThePlayerCanHave)
{
    ApiManager::Instance()->AddMusicTopPostParam({});
    EXPECT_EQ("", Exec());
    int coins = user()->RoomCoin();
    EXPECT_THAT(Buy(GIVEN, coins), HasSubstr("already"));
    EXPECT_THAT(Buy(77, coins), HasSubstr("can't be had"));
    EXPECT_THAT(Buy(OF_STORY, coins), HasSubstr("haven't read"));
    EXPECT_THAT(Buy(SOLD, coins + 1), HasSubstr("has changed"));
    EXPECT_THAT(Play(eBGMKey::HOME, SOLD), HasSubstr("don't have"));
    EXPECT_THAT(Play(eBGMKey(213), GIVEN), HasSubstr("this place"));
    Load();
    EXPECT_EQ(coins, user()->RoomCoin());

    EXPECT_EQ("", Buy(SOLD, coins));
    // The price of SOLD is 300, and the next purchase shows the reduced number so that only
    // ownership can be the reason to refuse.
    EXPECT_EQ(coins - 300, user()->RoomCoin());
    EXPECT_THAT(Buy(SOLD, coins - 300), HasSubstr("already")) << "as if it had come twice";
    EXPECT_EQ("", Play(eBGMKey::ROOM_2F, SOLD));
    EXPECT_EQ("", Play(eBGMKey::HOME, GIVEN));
    EXPECT_EQ(SOLD, Playing(eBGMKey::ROOM_2F));
    EXPECT_EQ(GIVEN, Playing(eBGMKey::HOME));
    EXPECT_EQ("", Play(eBGMKey::HOME, 0));
    EXPECT_EQ(0, Playing(eBGMKey::HOME));
}
