/*
 * Connects four buttons to one handler, which gets the view of each as a bound argument and
 * changes to it, unless the terms are wanted without a network.
 */
#include "outgame/menu/ViewMenuAlbum.h"

#include "core/device/DeviceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewMenuAlbum, albumButton, peopleButton, termButton, itemButton)

void ViewMenuAlbum::StartView()
{
    const struct {
        Ref<CustomUIButton> button;
        eViewId view;
    } ways[] = {
        {albumButton, eViewId::MENU_ALBUM_STILL_AND_MOVIE},
        {peopleButton, eViewId::MENU_ALBUM_PEOPLE},
        {termButton, eViewId::MENU_ALBUM_TERM},
        {itemButton, eViewId::MENU_ALBUM_ITEM},
    };
    // The handlers are assigned, not added, so a repeated start does not make a button act twice.
    for (auto [button, view] : ways)
        button->onClick = {Bind(this, &ViewMenuAlbum::onClickButton, view)};
    soundMgr->RemoveAllCueSheetIgnoreLastPlayed();
    callbackStartView();
}

void ViewMenuAlbum::onClickButton(eViewId view)
{
    // The connection is asked for the terms alone; the other views are opened without a check.
    if (view == eViewId::MENU_ALBUM_TERM && !DeviceManager::IsReachability())
        dialogMgr->OpenSubmit(DialogSubmit::eType::NETWORK_ERROR_PLEASE_RETRY);   // the server writes that book
    else
        viewMgr->ChangeView(view);
}
