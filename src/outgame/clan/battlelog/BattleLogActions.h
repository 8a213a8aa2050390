// What the player does with a battle that somebody shows in the clan's chat.
#pragma once

struct ClanChatData;

namespace BattleLogActions {

void ShowReport(const ClanChatData& row, int fight);   // who has done what damage
void CopyParty(const ClanChatData& row);               // those of its characters whom he has himself

}
