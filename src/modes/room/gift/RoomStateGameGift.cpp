/*
 * Runs two steps of giving: the choice by a tap, and the wait for the reaction with what follows
 * it. The first stores the character in the controller's SelectChara and opens the confirmation;
 * the controller sends the gift and enters the second. That one polls the same character, then
 * shows the risen bond and the opened stories one after the other. The callback of the last dialog
 * brings control back to the controller, which ends the gift.
 */
#include "modes/room/gift/RoomStateGameGift.h"

#include "data/UnitDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/render/Camera.h"
#include "modes/room/RoomController.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomScaling.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/gift/RoomGiftDialogs.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "outgame/release/ReleaseDialogs.h"
#include "player/TempData.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

using eState = RoomControllerBaseSingleton::eState;

RoomStateGameGiveGiftCharaSelectOwn::RoomStateGameGiveGiftCharaSelectOwn(RoomController& owner)
    : RoomStateGameBase(owner), ownController(owner)
{
}

// Who isn't a character of the player's, or has his hands full, takes none. Furniture before him doesn't matter.
void RoomStateGameGiveGiftCharaSelectOwn::Update()
{
    // Only a finger lifted without a drag counts as a choice, so moving the view picks nobody.
    if (!touchMgr->IsUp() || touchMgr->IsPrevDrag() || dialogMgr->IsOpen())
        return;
    Vector3 place = viewMgr->CurCamera()->ScreenToWorld(touchMgr->GetTouchPos(0));
    Ref<RoomCharacter> chara = RoomCharacterManager::Instance()->GetTouchedCharacter(place.XY());
    if (!chara || chara->State() == RoomObjectBase::eState::ItemAnime ||
        !MasterDataManager::Instance()->masterUnitData->Get(chara->UnitId()))
        return;
    soundMgr->PlaySe(eSE::SYS_BUTTON);
    controller.SelectChara = chara;
    controller.InitSelectItem();
    // Keeps the room from taking touches behind the confirmation. Both the cancel and the end of
    // the gift set the mask back to INTERFACE.
    touchMgr->SetLayerMask(TouchManager::eLayer::None);
    RoomResourceManager::Instance()->CurRoomScaling()->SetEnableOff();
    touchMgr->SetMultiTouchOff();
    Dialogs::OpenRoomPresentConfirm(ownController.GiveGiftItemId, chara->UnitId());
    // He comes to his waiting state in his own time, which is why CancelGiveGiftDialog handles him
    // both before and after it.
    chara->SetAIEvent(RoomObjectBase::eAIEvent::GivePresentStartWait);
    controller.ChangeState(eState::GiveGiftRunConf);
}

void RoomStateGameGiveGiftCharaSelectOwn::OnClickItemBtnCancel() { ownController.EndGiveGift(); }

RoomStateGameGiveGiftRunWaitOwn::RoomStateGameGiveGiftRunWaitOwn(RoomController& owner)
    : RoomStateGameBase(owner), ownController(owner)
{
}

void RoomStateGameGiveGiftRunWaitOwn::Update()
{
    constexpr float FEET_TO_HEART = 0.2f;
    RoomCharacter& chara = *controller.SelectChara;
    if (chara.State() != RoomObjectBase::eState::CharaGivePresentEndWait)
        return;
    // Changed before any dialog opens, so that the next frame doesn't come here again and open a
    // second one.
    controller.ChangeState(eState::GiveGiftAnimeWait);
    // The exchange stands first so that the flag is cleared whether or not the bond has risen; a
    // skip holds for one gift only. Without a rise there is nothing to show and the stories follow
    // at once.
    if (std::exchange(ownController.IsGivePrsentAnimeSkip, false) || !chara.IsLikeRankUp)
        return TellStories();
    // His place is converted to the space of the view's root, then raised in step with the zoom:
    // at 1.5 the lift is 0.3.
    Vector3 place = viewMgr->ExceptUiRoot()->ToLocal().Point(chara.sceneObject->Position());
    float zoom = RoomResourceManager::Instance()->CurRoomScaling()->vecScale().x;
    place.y += FEET_TO_HEART * zoom;
    Dialogs::OpenDearLevelUp(chara.UnitId(), 0, place.XY(), Bind(&ownController, [this] { TellStories(); }), zoom);
}

void RoomStateGameGiveGiftRunWaitOwn::TellStories() const
{
    // Taking the list empties it, so the same stories aren't announced again after the next gift.
    List<int> stories = std::exchange(TempData::Instance()->ReleaseUserStory, {});
    Dialogs::OpenReleaseStory(stories, Bind(&ownController, &RoomController::giveHeartToGivePresentUi));
}
