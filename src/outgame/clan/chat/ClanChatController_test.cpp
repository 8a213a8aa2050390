/*
 * Runs the list inside a whole game that talks to a test server, and looks at its rows and their
 * places after pages have come. Setting up leaves the clan's view open with messages 1000 to 1049,
 * read to the end. Two tests hand further pages straight to the list, while the last one lets the
 * chat fetch them from the server.
 */
#include "outgame/clan/chat/ClanChatController.h"

#include "TestPlayingGame.h"
#include "engine/app/ScriptNames.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/clan/chat/ClanChat.h"
#include "outgame/clan/chat/ClanChatRequests.h"
#include "outgame/clan/chat/PartsClanChatTemplate.h"
#include "server/TestGameServer.h"
#include "ui/widget/CustomUIScrollContentManager.h"

#include <gtest/gtest.h>

// A clan that talks as the test wants. It keeps 200 messages.
struct ClanChatList : testing::Test {
    ClanChatList()
    {
        server.Obey("clan 1");
        // Set before the game opens the clan's view, and empty, so that the page below is what
        // fills the list.
        Answer("", 0);
        game.LogIn();
        game.Go(eViewId::CLAN_TOP);
        list = ScriptNames::Find("chatController").object->GetComponent<ClanChatController>();
        list->Initialize(Page(1000, 1050), true);
        EXPECT_TRUE(list->IsAtEnd());
    }
    void Answer(const std::string& messages, int latestId)
    {
        // The 900 seconds until the next request keep the chat from asking by itself while a test
        // runs.
        server.Obey(R"(fault clan/chat_info_list code=1 {"equip_requests": [], "user_equip_data": [],)"
                    R"("users": [{"viewer_id": 5, "name": "Bo", "level": 1, "favorite_unit": null}], "wait_interval": 900,)"
                    R"("expired_message_ids": [], "next_search_date": "2018-04-02 10:00:00Z", "latest_comment_id": )" +
                    std::to_string(latestId) + R"(, "clan_chat_message": [)" + messages + "]}");
    }
    static ClanChatInfoListReceiveParam Page(int first, int end, const std::string& text = "")
    {
        ClanChatInfoListReceiveParam page;
        page.Users.Add({});
        page.Users[0].ViewerId = 5;
        page.Users[0].Name = "Bo";
        for (int id = first; id < end; id++) {
            ChatMessageInfo message;
            message.ViewerId = 5;
            message.MessageId = id;
            message.MessageType = eClanChatMessageType::MESSAGE;
            // The run of letters is 0 to 199 long and differs between neighbours: 1000 gives 0,
            // 1001 gives 37, 1002 gives 74. Rows of unequal height show errors in placing that
            // equal ones would hide.
            message.Message = !text.empty() ? text : "Message " + std::string(id * 37 % 200, 'm');   // of one line or some
            page.ClanChatMessage.Add(message);
        }
        return page;
    }
    void Scroll(float by)
    {
        list->CurUIScrollContent()->CurUIScrollView()->MoveRelative({0, by});
        game.world.Frames(2);
    }
    // Where each visible message stands on the screen
    std::map<int, float> Seen()
    {
        std::map<int, float> places;
        const auto& cells = list->CurUIScrollContent()->GameObjList();
        for (int i = 0; i < cells.Count(); i++) {
            int row = list->CurUIScrollContent()->LineOf(*cells[i]);
            // Kept by id, since older pages shift the row numbers, and rounded, since the maps are
            // compared exactly.
            places[list->ItemParamList()[row].MessageId] = std::round(cells[i]->sceneObject->Position().y * 1000) / 1000;
        }
        return places;
    }

    TestGameServer server;
    PlayingGame game;
    Ref<ClanChatController> list;
};

TEST_F(ClanChatList, StaysWhereOneReadsAndGoesOnForWhoHasReadAll)
{
    list->Initialize(Page(1050, 1052), false);
    game.world.Frames(30);
    EXPECT_TRUE(list->IsAtEnd());
    EXPECT_TRUE(Seen().contains(1051));

    // Away from the end, or the list would go on with the news.
    Scroll(-1500);
    auto before = Seen();
    list->Initialize(Page(1052, 1060), false);
    game.world.Frames(30);
    EXPECT_EQ(before, Seen()) << "news";
    list->Initialize(Page(960, 1000), true);
    game.world.Frames(30);
    EXPECT_EQ(before, Seen()) << "older ones";
    // 100 messages are there and 130 come, so at least 30 of the oldest must go from above the
    // view without moving it.
    list->Initialize(Page(1060, 1190), false);
    game.world.Frames(30);
    EXPECT_EQ(200, list->ItemParamList().Count());
    EXPECT_EQ(before, Seen()) << "the oldest have gone";
}

TEST_F(ClanChatList, ShowsWhateverOthersWrite)
{
    for (const std::string& text : {std::string(400, 'w'), std::string("[ff0000]{0}[b]\\n %s <b>"), std::string("😀👩‍👩‍👧 ﷽ \u202e abc"),
                                    std::string("\xff\xfe broken"), std::string(5000, '\n'), std::string()}) {
        int next = list->ItemParamList().Last().MessageId + 1;
        ClanChatInfoListReceiveParam page = Page(next, next + 2, text);
        // The page names only viewer 5, so this message must not become a row, while the one after
        // it must.
        page.ClanChatMessage[0].ViewerId = 6;   // whom nobody knows
        list->Initialize(page, false);
        game.world.Frames(30);
        EXPECT_EQ(next + 1, list->ItemParamList().Last().MessageId);
        EXPECT_NE(next, list->ItemParamList()[list->ItemParamList().Count() - 2].MessageId);
        // Even 5000 line breaks must not make a row higher than this.
        EXPECT_LT(list->ItemParamList().Last().ItemSize, 500);
    }
}

TEST_F(ClanChatList, GetsNewsOfWhichAnOlderPageHasTold)
{
    auto chat = ScriptNames::Find("chatController").object->GetComponentInParent<ClanChat>();
    // The first answer brings only 900, which goes in front, but already names 2000 as the latest.
    // The second brings 2000 itself, which would be missed if a latest id once heard of counted as
    // a message received.
    for (int id : {900, 2000}) {
        Answer(R"({"viewer_id": 5, "message_type": 0, "message": "Hi", "create_time": 9, "message_id": )" +
                   std::to_string(id) + "}",
               2000);
        chat->ReloadRequestChatLog();
        game.world.Frames(30);
    }
    EXPECT_EQ(900, list->ItemParamList()[0].MessageId);
    EXPECT_EQ(2000, list->ItemParamList().Last().MessageId);
}
