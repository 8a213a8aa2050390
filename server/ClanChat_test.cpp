/*
 * Writes to and reads from a clan's chat through the game's own ApiManager. Post gives back the
 * refusal, empty on success, while Read returns the messages and keeps the whole answer in page
 * and the refusal in refusal for further checks. Later moves the time on, which lets the others
 * answer without waiting. The tests cover answers, refused posts, paging and the messages that the
 * server writes by itself.
 */
#include "data/UnitDataForView.h"
#include "outgame/clan/chat/ClanChatRequests.h"
#include "server/TestClans.h"

struct ChatsOfServer : ClansOfServer {
    static constexpr int OWLS = 1;

    std::string Post(const std::string& text, eClanChatMessageType type = eClanChatMessageType::MESSAGE)
    {
        return Ask<ClanChatPostParam>({OWLS, static_cast<int>(type), text}, &ApiManager::AddClanChatPostParam);
    }
    List<ChatMessageInfo> Read(int start = 0, int direction = ClanChatInfoListPostParam::OLDER, int count = 50)
    {
        auto api = ApiManager::Instance();
        // The clan named here is always the same one, even when the user is in another or in none,
        // since the server goes by membership.
        api->AddClanChatInfoListPostParam({OWLS, start, "2099-12-31", direction, count, 10, {}},
                                          Bind(api, [this](const ClanChatInfoListReceiveParam& answer) { page = answer; }));
        refusal = Exec();
        return page.ClanChatMessage;
    }
    // Asks the server again, so page holds the answer to this call afterwards.
    bool Says(eClanChatMessageType type, int viewerId)
    {
        for (const ChatMessageInfo& message : Read())
            if (message.MessageType == type && message.ViewerId == viewerId)
                return true;
        return false;
    }

    ClanChatInfoListReceiveParam page;
};

TEST_F(ChatsOfServer, KeepWhatMembersWriteAndOthersAnswer)
{
    // The request names a clan, but the user hasn't joined it, and that decides.
    Read();
    EXPECT_THAT(refusal, HasSubstr("in no clan")) << "whatever clan he names";
    EXPECT_THAT(Post("Hello?"), HasSubstr("in no clan"));
    EXPECT_EQ("", Join(OWLS));
    int self = user()->UserInfo->ViewerId;
    EXPECT_TRUE(Says(eClanChatMessageType::JOIN, self));
    EXPECT_FALSE(Says(eClanChatMessageType::MESSAGE, self));
    // Page comes from the last Says and holds the talks that were written when the clan was first
    // looked at.
    EXPECT_GT(page.ClanChatMessage.Count(), 3) << "they have talked before";

    EXPECT_EQ("", Post("Hello everybody"));
    EXPECT_EQ("", Post("3", eClanChatMessageType::STAMP));
    List<ChatMessageInfo> said = Read(0, ClanChatInfoListPostParam::OLDER, 2);
    ASSERT_EQ(2, said.Count());
    // Backwards the newest comes first, so the stamp stands before the greeting.
    EXPECT_EQ("3", said[0].Message);
    EXPECT_EQ("Hello everybody", said[1].Message);
    int last = said[0].MessageId;
    EXPECT_EQ(last, page.LatestCommentId);

    // Within a minute somebody has read it.
    Later(60);
    // Sixty seconds are more than the longest delay of 44. Only the stamp, as the newest message,
    // gets an answer, so there is one new message and not two.
    List<ChatMessageInfo> news = Read(last + 1, ClanChatInfoListPostParam::NEWER);
    ASSERT_EQ(1, news.Count());
    EXPECT_NE(self, news[0].ViewerId);
    EXPECT_EQ(news[0].ViewerId, page.Users[0].ViewerId);
    EXPECT_TRUE(page.Users[0].FavoriteUnit);
    EXPECT_GE(page.WaitInterval, 3);
    Later(60);
    EXPECT_EQ(0, Read(last + 2, ClanChatInfoListPostParam::NEWER).Count()) << "nobody goes on for ever";
    // The page is empty here, so the number told is that of the newest message, which is the
    // answer itself.
    EXPECT_EQ(last + 1, page.LatestCommentId);
}

TEST_F(ChatsOfServer, RefuseWhatOthersCouldNotRead)
{
    EXPECT_EQ("", Join(OWLS));
    // The number of the newest message before the refused posts. If one of them were stored, the
    // number read after the loop would be higher.
    int before = Read()[0].MessageId;
    struct Case {
        std::string text;
        eClanChatMessageType type;
    };
    using enum eClanChatMessageType;
    // Empty and blank texts, one that is too long, colour marks, a line break, two stamps that
    // can't be sent, and kinds that a player may not post.
    for (auto& [text, type] : std::initializer_list<Case>{{"", MESSAGE},
                                                          {"   ", MESSAGE},
                                                          {std::string(121, 'w'), MESSAGE},
                                                          {"[ff0000]red[-]", MESSAGE},
                                                          {"two\nlines", MESSAGE},
                                                          {"99", STAMP},
                                                          {"3; DROP TABLE clan_chat", STAMP},
                                                          {"", JOIN},
                                                          {"", LEADER},
                                                          {"", INVALID_VALUE}})
        EXPECT_NE("", Post(text, type)) << text;
    EXPECT_EQ(before, Read()[0].MessageId);
    // The text is bound as a value and not joined into the SQL, so quotes and semicolons come back
    // as they were written.
    EXPECT_EQ("", Post("It's \"fine\"; DROP TABLE clan_chat; -- 😀 ω"));
    EXPECT_EQ("It's \"fine\"; DROP TABLE clan_chat; -- 😀 ω", Read()[0].Message);
}

TEST_F(ChatsOfServer, TellPageByPage)
{
    EXPECT_EQ("", Join(OWLS));
    // Afterwards the message numbered last says "4", last - 1 says "3", and so on down to "0" at
    // last - 4.
    for (int i = 0; i < 5; i++)
        EXPECT_EQ("", Post(std::to_string(i)));
    auto texts = [](const List<ChatMessageInfo>& messages) {
        std::string text;
        for (const ChatMessageInfo& message : messages)
            text += message.Message;
        return text;
    };
    int last = Read()[0].MessageId;
    EXPECT_EQ("43", texts(Read(0, ClanChatInfoListPostParam::OLDER, 2)));
    // The start is part of the page: last - 2 is "2", and "1" follows it going back.
    EXPECT_EQ("21", texts(Read(last - 2, ClanChatInfoListPostParam::OLDER, 2)));
    // Forwards from last - 3 come "1" and "2". The number told is then that of "2", and the next
    // page starts one behind it.
    EXPECT_EQ("12", texts(Read(last - 3, ClanChatInfoListPostParam::NEWER, 2)));
    EXPECT_EQ(last - 2, page.LatestCommentId) << "the others are still to come";
    EXPECT_EQ("34", texts(Read(last - 1, ClanChatInfoListPostParam::NEWER, 2)));
}

TEST_F(ChatsOfServer, AnnounceWhoComesAndGoesAndRises)
{
    using enum eClanChatMessageType;
    EXPECT_EQ("", Found(eClanJoinCondition::EVERYONE));
    int clanId = user()->UserClan->ClanId, founder = user()->UserInfo->ViewerId;
    // Made while the founder is still the user, so that Be can return to him after the next
    // sign-up.
    Account first;
    EXPECT_TRUE(Says(ORGANIZATION, founder));
    SignUpAnew();
    EXPECT_EQ("", Join(clanId));
    int second = user()->UserInfo->ViewerId;
    Account guest;
    Be(first);
    EXPECT_TRUE(Says(JOIN, second));
    EXPECT_EQ("", Promote(second, eClanRole::SUB_LEADER));
    EXPECT_TRUE(Says(SUB_LEADER, second));
    // Both roles change in one request: the founder steps down as the second becomes leader.
    EXPECT_EQ("", Ask<ChangeRolePostParam>({{{founder, eClanRole::MEMBER}, {second, eClanRole::LEADER}}},
                                           &ApiManager::AddChangeRolePostParam));
    EXPECT_TRUE(Says(LEADER, second));
    // His step down to plain member must not be announced as a rise.
    EXPECT_FALSE(Says(SUB_LEADER, founder));
    EXPECT_EQ("", Ask<ClanLeavePostParam>({clanId}, &ApiManager::AddClanLeavePostParam));
    // The founder has left and may no longer read this chat, so the other one has to look for the
    // message.
    Be(guest);
    EXPECT_TRUE(Says(LEAVE, founder));
}
