/*
 * Goes over the members once, noting the reader's own state, the host's name and the other guests
 * who aren't ready. The checks after that run from the most general obstacle to the reader's own
 * part, and the first that fits gives the text.
 */
#include "modes/coop/lobby/LobbyWaiting.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"

// The host comes last: his being ready is the start.
std::string TellWhatToWaitFor(const List<PartyUserInfo>& members, int viewerId)
{
    // A reader who isn't in the list counts as a guest who is ready.
    bool isHost = false, isReady = true;
    std::string host;
    List<std::string> others;   // guests who aren't ready
    for (const PartyUserInfo& member : members) {
        bool isOwn = member.ViewerId == viewerId, hasSaid = member.UserOnlineState == eCoopUserOnlineState::WAVE_READY;
        if (isOwn) {
            isHost = member.IsHost();
            isReady = hasSaid;
        }
        if (member.IsHost())
            host = member.UserName;
        else if (!hasSaid && !isOwn)
            others.Add(member.UserName);
    }
    // Comes first, or a host on his own would read that all are ready.
    if (members.Count() < 2)
        return ConstText::Name(eTextId::COOP_WAIT_FOR_COMPANY);
    // Names the first two in list order, however many are missing.
    if (others.Count() > 1)
        return ConstText::Format(eTextId::COOP_WAIT_FOR_MEMBERS, others[0], others[1]);
    if (others.Count() == 1)
        return ConstText::Format(eTextId::COOP_WAIT_FOR_MEMBER, others[0]);
    if (isHost)
        return ConstText::Name(eTextId::COOP_ALL_ARE_READY);
    return isReady ? ConstText::Format(eTextId::COOP_WAIT_FOR_START, host) : ConstText::Name(eTextId::COOP_WAIT_FOR_YOU);
}
