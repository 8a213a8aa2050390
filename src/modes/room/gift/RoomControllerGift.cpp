// What the dialogs of a gift tell the room. While one is on its way everybody waits, and shows how fond he is of the player.
#include "modes/room/RoomController.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomScaling.h"
#include "modes/room/RoomTouchManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/event/RoomEventManager.h"
#include "modes/room/gift/RoomGiftDialogs.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/widget/TouchManager.h"

// Opens the choice of who gets the gift. Running events end first, so that nothing still plays
// when everybody is halted and the balloons open. The item id is kept before the state changes,
// because a tap in the new state hands it on to the confirmation. EndGiveGift takes back the
// balloons, the button and the stop on events.
void RoomController::ChangeToGiveGiftCharaSelectState(int itemID)
{
    auto events = RoomEventManager::Instance();
    events->ForceExit();
    InitSelectItem();
    auto people = RoomCharacterManager::Instance();
    people->ForceWaitAIAllChara(true);
    people->OpenLikeBalloon();
    events->SetEnable(false);
    RoomItemButtonManager::Instance()->OpenGiveGiftButton(itemID);
    GiveGiftItemId = itemID;
    ChangeState(eState::GiveGiftCharaSelect);
}

// Back to the choice, with the same gift
void RoomController::CallbackGivePresentCharaSelectWait(int giftItemId)
{
    // An answer that comes when the room no longer waits for the confirmation is dropped.
    if (State() != eState::GiveGiftRunConf)
        return;
    // The tap that opened the confirmation switched scaling off.
    RoomResourceManager::Instance()->CurRoomScaling()->SetEnableOn();
    GiveGiftItemId = giftItemId;
    ChangeState(eState::GiveGiftCharaSelect);
}

void RoomController::CancelGiveGiftDialog()
{
    using enum RoomObjectBase::eState;
    // The tap only posted the wait as an event, so he may not have come to it yet. If he already
    // waits he is released, otherwise the event itself is withdrawn. With nobody chosen, only the
    // touch layer is put back.
    if (SelectChara && SelectChara->State() == CharaGivePresentStartWait)
        SelectChara->ForceWaitAI(false);
    else if (SelectChara)
        SelectChara->SetAiEventRequestCancel(RoomObjectBase::eAIEvent::GivePresentStartWait);
    SelectChara = nullptr;
    touchMgr->SetLayerMask(RoomTouchManager::INTERFACE);
}

void RoomController::CallbackGivePresentRunConf(int selectGiftItemId, int giveNum, bool isSkipAnime)
{
    if (State() != eState::GiveGiftRunConf)
        return;
    IsGivePrsentAnimeSkip = isSkipAnime;
    RoomItemButtonManager::Instance()->CloseRoomItemButton(false);
    // The count sent along is the stock at this moment, read before the reply. The room stays in
    // GiveGiftRunConf until that reply: success goes on in callbackGiveHeartConnect, failure frees
    // the character and ends the gift.
    apiMgr->AddRoomGiveGiftPostParam(
        {.unitId = SelectChara->UnitId(),
         .itemId = selectGiftItemId,
         .itemNum = giveNum,
         .currentItemNum = UserData::Instance()->SearchPossession(eInventoryType::Item, selectGiftItemId)});
    apiMgr->Exec(Bind(this, &RoomController::callbackGiveHeartConnect), Bind(this, [this](int) {
                     CancelGiveGiftDialog();
                     RoomResourceManager::Instance()->CurRoomScaling()->SetEnableOn();
                     EndGiveGift();
                 }));
}

void RoomController::callbackGiveHeartConnect()
{
    if (SelectChara->UpdateLikeParam()) {
        TempData::Instance()->IsRecreateCharacterStory = true;
        TempData::Instance()->IsRecreateGuildStory = true;
    }
    // He starts before the room changes state, since GiveGiftRunWait watches SelectChara until his
    // reaction is over.
    SelectChara->ChangeToGivePresentState(RoomDefine::eGivePresentType::Goot);
    ChangeState(eState::GiveGiftRunWait);
}

void RoomController::giveHeartToGivePresentUi()
{
    // The last step of a gift that went through, reached from the dialog of stories. He needs his
    // order before the pointer to him is cleared.
    SelectChara->ForceWaitAI(true);
    SelectChara = nullptr;
    RoomResourceManager::Instance()->CurRoomScaling()->SetEnableOn();
    touchMgr->SetLayerMask(RoomTouchManager::INTERFACE);
    EndGiveGift();
}

// The next gift can follow.
void RoomController::EndGiveGift()
{
    // The common way out, for the cancel button, a failed request and a finished gift. Scaling and
    // the touch layer aren't restored here, so a caller that changed them must do it first.
    RoomCharacterManager::Instance()->CloseBalloonAllChara();
    RoomEventManager::Instance()->SetEnable(true);
    RoomItemButtonManager::Instance()->CloseRoomItemButtonAll();
    InitSelectItem();
    ChangeStateUsually();
    Dialogs::OpenRoomGiftStrage();
    touchMgr->SetMultiTouchOff();
}
