// Runs the room on the screen: loads it, knows what the player has chosen, and lets its state decide what taps, buttons
// and the back key do. There is one for the player's own room, and one for rooms that he visits.
#pragma once

#include "core/ManagerSingleton.h"
#include "core/Singleton.h"
#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "modes/room/data/RoomConstants.h"
#include "modes/room/state/RoomStateGameBase.h"

class RoomCharacter;
class RoomItemBase;

class RoomControllerBaseSingleton : public SingletonComponent<RoomControllerBaseSingleton>,
                                    protected ManagerReferences {
public:
    NAMED_ENUM_IN_CLASS(eState,
        Wait, Starting, Usually, GrabCharaMoving, SelectItemFromArea, SelectItemEnableMoveFromArea,
        GrabItemMovingFromArea, SelectItemEnableMoveFromWarehouse, GrabItemMovingFromWarehouse,
        SelectItemEnableMoveFromShop, GrabItemMovingFromShop, MysetConfirm, GiveGiftCharaSelect, GiveGiftRunConf,
        GiveGiftRunWait, GiveGiftAnimeWait, GiveGiftCharaSelectWait, FullDisp, End)

    // For the screen, in this order
    void Init();
    virtual void StartApiExec(Action<> successCallback, Action<int> refusedCallback) = 0;   // asks for the room
    void Load(Action<> finishCallback);
    virtual void FinishView(Action<> finishCallback) = 0;   // tells the server what has changed
    void OnClickBackButton();

    eState State() const { return state; }
    eState StateOld() const { return stateOld; }   // before this one
    void ChangeState(eState next) { nextState = next; }   // in the next frame
    void ChangeStateNow(eState next);
    void ChangeStateUsually() { ChangeState(eState::Usually); }
    void ChangeStateFullDisp();

    // What idle states ask in every frame. True when an item was chosen, or lifted.
    virtual bool TouchCheck() = 0;
    virtual bool LongPressCheck() { return false; }
    bool IsChangeItemAnimeEnable() const;   // characters may go to an item, and speak

    // What is chosen
    Ref<RoomItemBase> SelectItem() const;   // or null
    bool IsSelectItem() const { return SelectItemIndex != -1; }
    void InitSelectItem() { SelectItemIndex = -1; }
    Ref<RoomItemBase> SelectItemOff(bool withIdxReset);

    void ChangeStateGrabCharaMovingOwn();   // all menus go

    // The lifted item
    void MoveItemByTouchSelect();   // with the finger
    void TouchSelectItemEx();       // to where the player has tapped
    void setObjectColor(bool isEnableSet);

    Ref<RoomCharacter> SelectChara;                                        // whom the player carries, or null
    int SelectItemIndex = -1;                                              // in RoomItemManager
    RoomPos TouchPos = RoomDefine::INVALID_POS;                            // where it would stand
    RoomDefine::DirType SelectItemDirType = RoomDefine::DirType::Right;
    RoomDefine::eItemType SelectItemType = RoomDefine::eItemType::Floor;

protected:
    using Press = void (RoomStateGameBase::*)();

    virtual void onInit() {}
    virtual void EntryStateExec() = 0;   // registers the states, and begins the first
    virtual void create() = 0;           // the room, once all of it is loaded
    virtual void createCallback();       // what the buttons do

    void EntryState(eState key, std::unique_ptr<RoomStateGameBase> newState) { stateDic.Add(key, std::move(newState)); }
    void OnPress(Press press) { (nowState->*press)(); }

    bool touchCheckManager() const;   // nothing else is under way
    bool touchCheckChara() const;     // somebody was touched, who answers by himself
    bool touchCheckItem();            // chooses what was touched, and answers whether it is another item

private:
    void OnAwake() override { FindManagers(); }
    void Update() override;
    void createManager();
    void updateState();
    Routine LoadRoutine(Action<> finishCallback);
    RoomPos touchPosItem() const;

    Dictionary<eState, std::unique_ptr<RoomStateGameBase>> stateDic;
    RoomStateGameBase* nowState = nullptr;
    eState state = eState::Wait, nextState = eState::Wait, stateOld = eState::Wait;
};
