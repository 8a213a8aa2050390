// What clans ask the player.
#pragma once

#include "engine/base/Callback.h"
#include "outgame/clan/ClanDefine.h"

// What a clan says of itself
struct ClanInformation {
    std::string Name, Information;
    eClanJoinCondition Condition = eClanJoinCondition::EVERYONE;
    eClanActivityGuideline ActivityGuideline = eClanActivityGuideline::GUIDELINE_1;
};

enum class eClanJoinState { CREATE, JOIN, WAIT };   // WAIT: he has asked to be let in

namespace Dialogs {

void OpenClanSearch(const SearchConditionOfClan& initCondition, Action<const SearchConditionOfClan&> onSearch);
void OpenClanJoinConfirm(Shared<ClanInfo> clan, eClanJoinState state);   // tells the server what he decides
void OpenClanOrganization(Action<const ClanInformation&> onFound);
void OpenEditClanSetting(Action<const ClanInformation&> onChange);   // of the player's own clan
void OpenDialogClanSetting(Action<> onFinish);                       // whether clans may invite him; tells the server

// For the officers of his clan. Each tells the server; the callback comes when the clan has changed.
void OpenClanInviteConfirm(int viewerId, const std::string& userName, Action<> invitedCallback);
void OpenClanMemberManagement(Shared<ClanMemberInfo> member, Action<> onChange);

// Whom to look for: one player by his ID, or those of some levels. The callback gets the choice with the group of levels
// and the ID. The list that is on show decides which of the two comes first.
void OpenIDSearchPlayer(Action<ClanDefine::eClanPlayerSearchCondition, int, int> callback, int levelGroupId,
                        ClanDefine::eClanMemberViewType viewType);

}
