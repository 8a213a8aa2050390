/*
 * Answers a script's question about the lobby with one line built from CoopTempData: the state,
 * then each member with his role and readiness.
 */
#include "modes/coop/session/CoopScript.h"

#include "engine/app/ScriptRunner.h"
#include "modes/coop/session/CoopTempData.h"

static std::string PrintLobby(const std::string&)
{
    auto coop = CoopTempData::Instance();
    if (!coop)
        return "none";
    std::string text = NameOf(coop->LobbyState) + ":";
    // The member at position 0 follows the colon after a space, the others after a comma.
    for (const PartyUserInfo& member : coop->PartyUserList)
        text += std::string(member.Position ? ", " : " ") + member.UserName + (member.IsHost() ? " host" : "") +
                (coop->IsReadied(member.ViewerId) ? " ready" : "");
    return text;
}

void AddLobbyPrint() { ScriptRunner::AddPrint("lobby", &PrintLobby); }
