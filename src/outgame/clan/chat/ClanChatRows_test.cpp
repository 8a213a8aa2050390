/*
 * Runs a table of messages through ClanChatRows::Make and checks for each whether a row comes out.
 * The same request and the same lobby are handed in each time, so the cases differ only in type,
 * text and message id. What the row contains isn't compared.
 */
#include "outgame/clan/chat/ClanChatRows.h"

#include "TestPlayingGame.h"
#include "data/CoopRecords.h"
#include "player/Notification.h"

#include <gtest/gtest.h>

struct ClanChatRowsOf : testing::Test {
    PlayingGame game;   // which knows the stamps
};

// Others may have sent anything.
TEST_F(ClanChatRowsOf, LeaveOutWhatNobodyCanRead)
{
    using enum eClanChatMessageType;
    // One message, and whether it should get a row.
    struct Case {
        eClanChatMessageType type;
        const char* text;
        int messageId;
        bool isRow;
    };
    // Request and lobby both belong to message 7, so the cases with id 8 find neither. RequestNum
    // has to be above 0 and the quest has to be in the master data, or the cases that expect a row
    // would fail for another reason.
    EquipRequests request;
    request.MessageId = 7;
    request.EquipId = 100022;
    request.RequestNum = 10;
    CooperationData lobby;
    lobby.MessageId = 7;
    lobby.QuestId = 41001001;
    ChatMemberInfo sender;
    sender.Name = "Bo";
    // The stamps fail at different steps: "" and "3a" while parsing, 99999999999999 because it is
    // beyond an int of 32 bits, "-3" and "9999" because no such stamp exists. "{0}" is a readable
    // text that fails only by its id 0. The last type is a number cast to the enum.
    for (auto [type, text, messageId, isRow] : std::initializer_list<Case>{{MESSAGE, "", 7, true},
                                                                           {MESSAGE, "{0}", 0, false},
                                                                           {STAMP, "3", 7, true},
                                                                           {STAMP, "", 7, false},
                                                                           {STAMP, "3a", 7, false},
                                                                           {STAMP, "-3", 7, false},
                                                                           {STAMP, "99999999999999", 7, false},
                                                                           {STAMP, "9999", 7, false},
                                                                           {DONATION, "", 7, true},
                                                                           {DONATION, "", 8, false},
                                                                           {COOP, "", 7, true},
                                                                           {COOP, "", 8, false},
                                                                           {JOIN, "", 7, true},
                                                                           {UNREAD, "", 7, false},
                                                                           {INVALID_VALUE, "", 7, false},
                                                                           {eClanChatMessageType(12), "", 7, false}}) {
        ChatMessageInfo message;
        message.MessageType = type;
        message.Message = text;
        message.MessageId = messageId;
        // The type and text are printed on failure, as all cases share this line.
        EXPECT_EQ(isRow, ClanChatRows::Make(message, sender, {request}, {lobby}).has_value()) << NameOf(type) << " " << text;
    }
}
