// What the player is doing in the room. Each state answers the buttons that mean something in it, and ignores the
// others.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/room/item/RoomStateBase.h"

class RoomControllerBaseSingleton;

class RoomStateGameBase : public RoomStateBase, protected ManagerReferences {
public:
    explicit RoomStateGameBase(RoomControllerBaseSingleton& owner) : controller(owner) { FindManagers(); }

    void Init() override {}
    void Update() override {}

    virtual bool CanMenuBeClosed() const { return false; }   // the back key only does that
    virtual void OnBackKey() {}
    virtual void OnClickFullDisp() {}
    virtual void OnClickViewMode() {}

    // The buttons of the chosen item
    virtual void OnClickItemBtnInfo() {}
    virtual void OnClickItemBtnLevelUp() {}
    virtual void OnClickItemBtnReceipt() {}
    virtual void OnClickItemBtnMove() {}
    virtual void OnClickItemBtnReverse() {}
    virtual void OnClickItemBtnLvUpStop() {}
    virtual void OnClickItemBtnSet() {}
    virtual void OnClickItemBtnCancel() {}
    virtual void OnClickItemBtnBuyReceipt() {}
    virtual void OnClickItemBtnBuySet() {}
    virtual void OnClickItemBtnLvUpShortcut() {}
    virtual void OnClickItemBtnJukebox() {}

protected:
    RoomControllerBaseSingleton& controller;
};
