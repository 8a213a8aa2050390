/*
 * Lists the lobbies the player may join and opens the one he picks. The controller's Init copies
 * the usable lobbies from CoopTempData into localLobbyList, and callbackContentSetData fills a
 * plate from it by index. A press on the plate or on a member's icon leads to pushPlate, which
 * fetches the lobby again, asks for a yes and passes it to viewCallBack; a long press on a member
 * goes to the other callback. Plates may be filled more than once, so InitParam must leave nothing
 * of the lobby before.
 */
#include "modes/coop/search/PartsLobbyPlate.h"

#include "data/UnitDataForView.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "engine/ui/UISprite.h"
#include "modes/coop/search/LobbyLook.h"
#include "modes/coop/search/PartsDialogCoopJoinConfirm.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/CoopUtility.h"
#include "network/ApiManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(LobbyMemberSlot, unitNode, memberBase, gatheringLabel, teamLevelLabel)
FIELDS(PartsLobbyPlate, questName, difficultyLabel, hostName, timeLabel, commentLabel, typeLabel, difficultySprite,
       typeIcon, plateButton, members)

UnitIcon& LobbyMemberSlot::Icon()
{
    // Made at the first call and kept. ShowNobody and ShowMember call Icon() before they touch the
    // field itself, which is null until then.
    if (!icon) {
        icon = ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitNode);
        icon->SetScale(eUnitIconScale::SMALL);
    }
    return *icon;
}

void LobbyMemberSlot::ShowNobody()
{
    Icon().SetNonCharacter();
    // Handlers of an earlier member may still hang on the icon; with the collider off they cannot
    // be pressed.
    icon->ButtonObject()->SetCollider(false);
    memberBase->SetActive(false);
    gatheringLabel->SetActive(true);
}

void LobbyMemberSlot::ShowMember(const UnitDataForView& favorite, int teamLevel)
{
    Icon().SetSimpleUnitIcon(favorite, false, true);
    icon->ButtonObject()->SetCollider(true);
    memberBase->SetActive(true);
    gatheringLabel->SetActive(false);
    teamLevelLabel->SetTextNum(teamLevel);
}

void PartsLobbyPlate::InitParam(const CoopListedLobbyInfo& lobby, Action<> onPress, Action<int> onHoldMember)
{
    auto quest = MasterDataManager::Instance()->masterCooperationQuestData->Get(lobby.QuestId);
    questName->SetText(quest ? quest->quest_name : "");
    CoopUtility::SetDifficultyLabel(quest ? quest->difficulty_level : 0, difficultySprite, difficultyLabel);
    hostName->SetText(lobby.HostName);
    commentLabel->SetText(lobby.LobbyComment);
    LobbyLook::ShowScope(lobby.SearchScope, *typeIcon, *typeLabel);
    plateButton->onClick = {onPress};
    for (int i = 0; i < members.Count(); i++) {
        if (i >= lobby.FavoriteUnits.Count()) {
            members[i]->ShowNobody();
            continue;
        }
        // The lists belong together by index but may differ in length. With three units and two
        // team levels the third member shows level 0, and without a viewer id his icon gets no
        // long press.
        members[i]->ShowMember(*lobby.FavoriteUnits[i], i < lobby.TeamLevels.Count() ? lobby.TeamLevels[i] : 0);
        CustomUIButton& icon = *members[i]->Icon().ButtonObject();
        icon.onClick = {onPress};
        // The long press is added to below, so the old one must go; onClick is replaced by the
        // assignment.
        icon.onLongPress.Clear();
        if (i < lobby.ViewerIds.Count())
            icon.onLongPress.Add(Bind(this, [onHoldMember, id = lobby.ViewerIds[i]] { onHoldMember(id); }));
    }
    // Kept in a field so that OnEnable can start the countdown again without the lobby.
    endTime = lobby.CreateTime + lobby.QuestAcceptTime;
    StartCountdown();
}

// It ended when the row was scrolled away.
void PartsLobbyPlate::OnEnable()
{
    // With endTime 0 there is no end to count to, so nothing is started.
    if (endTime != 0)
        StartCountdown();
}

void PartsLobbyPlate::StartCountdown()
{
    // InitParam and OnEnable may both come here for the same lobby; stopping first keeps it to one
    // countdown for the label.
    StopRoutine(remainingTimeIE);
    remainingTimeIE = LobbyLook::CountDown(this, timeLabel, endTime);
}

void PartsLobbyPlateController::Init(Action<const LobbyInfo&> onJoin, eCoopJoinType type, Action<int> onHoldMember)
{
    viewCallBack = std::move(onJoin);
    joinType = type;
    onLongPushIconCallback = std::move(onHoldMember);
    localLobbyList.Clear();
    // Lobbies without units, or with more than PARTY_MAX, are left out. If there is no list at
    // all, the scroll is made with 0 rows.
    if (auto listed = CoopTempData::Instance()->CoopLobbyList)
        for (const CoopListedLobbyInfo& lobby : listed->CoopLobbyList)
            if (!lobby.FavoriteUnits.IsEmpty() && lobby.FavoriteUnits.Count() <= CoopDefine::PARTY_MAX)
                localLobbyList.Add(lobby);
    Create(eResourceId::SCROLL_ITEM_PARTS_LOBBY_PLATE, localLobbyList.Count(), true);
}

void PartsLobbyPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    // The index counts in localLobbyList, not in the list of CoopTempData: if the first lobby
    // there was left out, index 0 is the second.
    FillContents<PartsLobbyPlate>(contents, dataIndex, localLobbyList.Count(), [this](auto& plate, int index) {
        const CoopListedLobbyInfo& lobby = localLobbyList[index];
        plate.InitParam(lobby, Bind(this, &PartsLobbyPlateController::pushPlate, lobby.LobbyId), onLongPushIconCallback);
    });
}

// Somebody may have come or gone since the list was made.
void PartsLobbyPlateController::pushPlate(int lobbyId)
{
    apiMgr->AddGetLobbyInfoPostParam(
        {.lobbyId = lobbyId, .joinType = static_cast<int>(joinType)},
        Bind(this, [this](const GetLobbyInfoReceiveParam& answer) {
            Dialogs::OpenCoopJoinConfirm(*answer.LobbyInfo, Bind(this, [this, lobby = *answer.LobbyInfo] {
                // Written only after the player has said yes, so a cancel leaves CoopTempData as
                // it was. It comes before viewCallBack, which can then rely on the quest and the
                // times of this lobby.
                CoopTempData::Instance()->QuestId = lobby.QuestId;
                CoopTempData::Instance()->CreateTime = lobby.CreateTime;
                CoopTempData::Instance()->AcceptTime = lobby.QuestAcceptTime;
                viewCallBack(lobby);
            }));
        }));
    apiMgr->Exec();
}
