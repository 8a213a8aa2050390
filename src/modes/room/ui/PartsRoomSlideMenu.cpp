/*
 * Slides the room's menu in and out and arranges its buttons. Init must run first: it collects the
 * tweens and leaves the menu closed. A tap blocks input, plays the sound and runs the tweens; the
 * end of the first tween lifts the block again. The jukebox has two separate conditions, released
 * and unlocked, which decide whether its button is there and whether it works.
 */
#include "modes/room/ui/PartsRoomSlideMenu.h"

#include "core/text/TextId.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/tween/UITweener.h"
#include "outgame/home/ViewUtil.h"
#include "player/UserData.h"
#include "sound/JukeboxUtil.h"
#include "sound/SoundManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsRoomSlideMenu, openCloseBtn, shopBtn, warehouseBtn, removeAllBtn, giftStorageBtn, enchantBtn, unitEditBtn,
       howToPlayBtn, savePositionBtn, jukeboxBtn, jukeboxLock, jukeboxNew, tweenObject, uiGrid)

void PartsRoomSlideMenu::Init()
{
    openCloseBtn->onClick = {Bind(this, &PartsRoomSlideMenu::onClickOpenCloseBtn)};
    slideTween = tweenObject->GetComponentsInChildren<UITweener>();
    // Only the first tween reports its end, so tweenObject needs at least one, and input stays
    // blocked for as long as that one runs.
    slideTween[0]->SetOnFinished(Bind(blockLayerMgr, [layer = blockLayerMgr] { layer->SetBlockCommon(false); }));
    for (Ref<UITweener> tween : slideTween) {
        // Puts each tween at its start and stops it from playing by itself, which is the closed
        // position.
        tween->ResetToBeginning();
        tween->SetEnabled(false);
    }
    isOpen = false;
    jukeboxBtn->onClick = {[] { ViewUtil::ChangeToJukeboxTop(); }};
    jukeboxBtn->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::NOTICE_JUKEBOX_UNRELEASE); })};
    ShowJukebox();
    RepositionButton();
}

void PartsRoomSlideMenu::ShowJukebox()
{
    bool isOwned = JukeboxUtil::IsJukeboxUnlocked();
    // Before the release the button is missing altogether. Once released but not unlocked, it is
    // there with a lock, and a tap gives the notice set in Init.
    jukeboxBtn->SetActive(JukeboxUtil::IsJukeboxReleased(UserData::Instance()->NowUnixTime()));
    jukeboxBtn->SetEnabled(isOwned);
    jukeboxLock->SetActive(!isOwned);
    jukeboxNew->SetActive(isOwned && JukeboxUtil::IsShowJukeboxNewIcon());
}

void PartsRoomSlideMenu::PlayTweens(bool isForward)
{
    isOpen = isForward;
    for (Ref<UITweener> tween : slideTween)
        tween->Play(isForward);
}

void PartsRoomSlideMenu::onClickOpenCloseBtn()
{
    blockLayerMgr->SetBlockCommon(true);
    // isOpen still holds the old state here, so an open menu gets the closing sound. PlayTweens
    // changes it afterwards.
    soundMgr->PlaySe(isOpen ? eSE::SYS_CLOSE_MENU : eSE::SYS_OPEN_MENU);
    PlayTweens(!isOpen);
}

void PartsRoomSlideMenu::Close()
{
    if (isOpen)
        PlayTweens(false);
}

void PartsRoomSlideMenu::RepositionButton()
{
    bool hasJukebox = JukeboxUtil::IsJukeboxReleased(UserData::Instance()->NowUnixTime());
    int place = 0;
    // The jukebox and the how-to-play button trade places 5 and 8, counted from 0. With a jukebox
    // it takes 5 and the help goes last; without one the help moves up to 5 and the hidden button
    // goes to the end, leaving no gap.
    for (Ref<CustomUIButton> button :
         {shopBtn, warehouseBtn, enchantBtn, savePositionBtn, removeAllBtn, hasJukebox ? jukeboxBtn : howToPlayBtn,
          unitEditBtn, giftStorageBtn, hasJukebox ? howToPlayBtn : jukeboxBtn})
        button->sceneObject->SetSiblingIndex(place++);
    uiGrid->Reposition();
}
