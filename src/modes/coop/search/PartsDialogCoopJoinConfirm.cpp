/*
 * Shows a lobby in a dialog and lets the player join or cancel. OpenCoopJoinConfirm wraps the
 * lobby in a param and gives the join button the caller's action; InitializeParam then fills in
 * the quest, the comment, the scope and the members, and starts the countdown. The dialog itself
 * joins nothing: that is left to the action. The icons and the countdown outlive one filling, so
 * both are made ready for another.
 */
#include "modes/coop/search/PartsDialogCoopJoinConfirm.h"

#include "core/text/TextId.h"
#include "data/UnitDataForView.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "engine/ui/UISprite.h"
#include "modes/coop/search/LobbyLook.h"
#include "modes/coop/session/CoopUtility.h"
#include "outgame/profile/ProfileDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogCoopJoinConfirm, labelQuestTitle, difficultyLabel, lobbyTypeLabel, lobbyComment, labelRemainingTime,
       difficultySprite, lobbyTypeSprite, playerIconPoses, joinUserNames, joinUserLevels)

ParamDialogCoopJoinConfirm::ParamDialogCoopJoinConfirm(const ::LobbyInfo& lobby)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COOP_JOIN_CONFIRM), LobbyInfo(lobby)
{
}

void Dialogs::OpenCoopJoinConfirm(const LobbyInfo& lobbyInfo, Action<> onClickJoin)
{
    // The param holds the lobby by value, so the dialog does not depend on how long the caller's
    // lobbyInfo lives.
    auto param = MakeShared<ParamDialogCoopJoinConfirm>(lobbyInfo);
    param->SetTitle(eTextId::COOP_DETAIL_TITLE);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::JOIN, std::move(onClickJoin));
    DialogManager::Instance()->OpenBigCommon(eDialogId::COOP_JOIN_CONFIRM, param);
}

void PartsDialogCoopJoinConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto given = param.As<ParamDialogCoopJoinConfirm>();
    if (!given)
        return;
    const LobbyInfo& lobby = given->LobbyInfo;
    auto quest = masterDataMgr->masterCooperationQuestData->Get(lobby.QuestId);
    // A quest that the master data does not know gives an empty title and difficulty 0, and the
    // rest of the dialog is still filled.
    labelQuestTitle->SetText(quest ? quest->quest_name : "");
    CoopUtility::SetDifficultyLabel(quest ? quest->difficulty_level : 0, difficultySprite, difficultyLabel);
    lobbyComment->SetText(lobby.LobbyComment);
    LobbyLook::ShowScope(lobby.SearchScope, *lobbyTypeSprite, *lobbyTypeLabel);
    ShowMembers(lobby.Members);
    // An earlier countdown has to stop before its handle is overwritten, or two would write into
    // the same label. FinishHide stops the last one.
    StopRoutine(remainingTimeIE);
    remainingTimeIE = LobbyLook::CountDown(this, labelRemainingTime, lobby.CreateTime + lobby.QuestAcceptTime);
}

void PartsDialogCoopJoinConfirm::ShowMembers(const List<CoopMemberInfo>& members)
{
    // The places set the number of rounds: with four places and two members the last two show that
    // somebody is wanted. The lists of names and levels must be at least as long as the list of
    // places.
    for (int i = 0; i < playerIconPoses.Count(); i++) {
        // The list grows in step with i, so the two are equal just when this place has no icon
        // yet. On a later filling the icons are there and are used again.
        if (i == playerIconList.Count())
            playerIconList.Add(resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON,
                                                                                playerIconPoses[i]));
        UnitIcon& icon = *playerIconList[i];
        // The handler below is added, not assigned. Without clearing, a tap would also open the
        // profile of a member shown earlier, even on a place that is now empty.
        icon.ButtonObject()->onClick.Clear();
        if (i >= members.Count()) {
            icon.SetNonCharacter();
            joinUserNames[i]->SetText(eTextId::COOP_DETAIL_WANTED);
            joinUserLevels[i]->SetText(eTextId::HYPHEN);
            continue;
        }
        const CoopMemberInfo& member = members[i];
        icon.SetSimpleUnitIcon(*member.Avatar, false, true);
        icon.ButtonObject()->onClick.Add(
            Bind(this, [id = member.ViewerId] { Dialogs::OpenUserInfoDialog(ViewManager::Instance(), id, false); }));
        joinUserNames[i]->SetText(member.UserName);
        joinUserLevels[i]->SetTextNum(member.TeamLevel);
    }
}
