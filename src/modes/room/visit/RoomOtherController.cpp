/*
 * Runs a visit to another player's room: it registers the visit's states, asks the server for the
 * host, creates the room's managers and answers touches on items. The id to visit is read from
 * RoomAllDataManager, where RoomUIManager::ToOtherRoom has put it. The answer goes back there as
 * OtherUserInfo, from which the interface later takes the host's id for likes and his profile.
 */
#include "modes/room/visit/RoomOtherController.h"

#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomGridManager.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/state/RoomStateGameIdle.h"
#include "modes/room/state/RoomStateGameItem.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "modes/room/ui/RoomUIManager.h"
#include "network/ApiManager.h"
#include "sound/SoundManager.h"

// Wait and End get separate objects of the same empty state. Starting is entered last, when all
// the states it could hand over to are registered.
void RoomOtherController::EntryStateExec()
{
    EntryState(eState::Wait, std::make_unique<RoomStateGameEmpty>(*this));
    EntryState(eState::Starting, std::make_unique<RoomStateGameStartingOwn>(*this));
    EntryState(eState::Usually, std::make_unique<RoomStateGameUsually>(*this));
    EntryState(eState::SelectItemFromArea, std::make_unique<RoomStateGameSelectItemFromArea>(*this));
    EntryState(eState::FullDisp, std::make_unique<RoomStateGameFullDisp>(*this));
    EntryState(eState::End, std::make_unique<RoomStateGameEmpty>(*this));
    ChangeStateNow(eState::Starting);
}

void RoomOtherController::StartApiExec(Action<> successCallback, Action<int> refusedCallback)
{
    // The id is 0 after the random visit dialog; who the host is then becomes known only through
    // the answer.
    apiMgr->AddRoomVisitPostParam({.targetViewerId = RoomAllDataManager::Instance()->OtherRoomViewerId},
                                  Bind(this, [](const RoomVisitReceiveParam& answer) {
                                      // The answer is a const reference, so the host is copied
                                      // into an object that can be kept. The deck list arrives
                                      // beside the user info and is added to it here.
                                      auto host = MakeShared<RoomUserInfo>(*answer.RoomUserInfo);
                                      host->DeckListForClient = answer.DeckList;
                                      RoomAllDataManager::Instance()->OtherUserInfo = host;
                                  }));
    apiMgr->Exec(std::move(successCallback), std::move(refusedCallback));
}

void RoomOtherController::create()
{
    RoomItemButtonManager::Instance()->Create();
    RoomItemManager::Instance()->Create();
    RoomCharacterManager::Instance()->Create();
    RoomGridManager::Instance()->Create();
    RoomUIManager::Instance()->Initialize(false, RoomAllDataManager::Instance()->FloorMax);
    createCallback();
}

bool RoomOtherController::TouchCheck()
{
    // A hit on a character ends the check before items are tested, and gives false just as a miss
    // does. True means that an item was selected.
    if (!touchCheckManager() || touchCheckChara() || !touchCheckItem())
        return false;
    Ref<RoomItemBase> item = SelectItem();
    auto buttons = RoomItemButtonManager::Instance();
    buttons->SetItemParam(item->ItemID(), item->Level(), -1);
    buttons->SetButtonGroup(eRoomItemButtonGroup::INFO);
    buttons->OpenRoomItemButton(false);
    item->SelectOn();
    item->TouchExec();
    soundMgr->PlaySe(eSE::ROOM_SELECT_OBJECT);
    return true;
}
