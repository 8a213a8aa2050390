/*
 * Checks the line for lobbies of one to three members, seen by the host and by guests. Each case
 * builds its members from a list of ready flags and compares the text with one made from the
 * expected id and names.
 */
#include "modes/coop/lobby/LobbyWaiting.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"

#include <gtest/gtest.h>

// Ids run from 1 to 3 and give the names A to C; the x only fills index 0. Id 1 is the host.
static PartyUserInfo Member(int viewerId, bool isReady)
{
    PartyUserInfo member;
    member.ViewerId = viewerId;
    member.UserName = std::string(1, "xABC"[viewerId]);
    member.UserType = viewerId == 1 ? eCoopUserType::HOST : eCoopUserType::GUEST;
    member.UserOnlineState = isReady ? eCoopUserOnlineState::WAVE_READY : eCoopUserOnlineState::ONLINE;
    return member;
}

TEST(Lobby, TellsEachOfItsMembersWhatHeWaitsFor)
{
    auto text = [](eTextId id, auto... names) { return ConstText::Format(id, names...); };
    using enum eTextId;
    struct Case {
        int reader;
        List<bool> ready;   // the host first
        std::string told;
    };
    for (const Case& one : {
             // In none of the cases is the host ready, and he is never named as missing.
             Case{1, {false}, text(COOP_WAIT_FOR_COMPANY)},
             Case{1, {false, false}, text(COOP_WAIT_FOR_MEMBER, "B")},
             Case{2, {false, false}, text(COOP_WAIT_FOR_YOU)},
             Case{1, {false, true}, text(COOP_ALL_ARE_READY)},
             Case{2, {false, true}, text(COOP_WAIT_FOR_START, "A")},
             Case{1, {false, false, false}, text(COOP_WAIT_FOR_MEMBERS, "B", "C")},
             Case{2, {false, false, false}, text(COOP_WAIT_FOR_MEMBER, "C")},
             Case{3, {false, true, false}, text(COOP_WAIT_FOR_YOU)},
             Case{2, {false, true, false}, text(COOP_WAIT_FOR_MEMBER, "C")},
         }) {
        List<PartyUserInfo> members;
        // Index 0 becomes viewer 1, so the first flag is the host's.
        for (int i = 0; i < one.ready.Count(); i++)
            members.Add(Member(i + 1, one.ready[i]));
        EXPECT_EQ(one.told, TellWhatToWaitFor(members, one.reader)) << one.reader << " of " << one.ready.Count();
    }
}
