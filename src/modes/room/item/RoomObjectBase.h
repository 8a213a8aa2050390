// What has a behaviour of its own in the room, items and characters: one state at a time, and helpers that run beside
// it, such as the light that flashes on what is chosen.
#pragma once

#include "engine/scene/Component.h"
#include "modes/room/data/RoomConstants.h"
#include "modes/room/item/RoomStateBase.h"
#include "modes/room/item/RoomUpdateBase.h"

#include <memory>

class RoomObjectBase : public Component {
public:
    enum class eUpdate { Select, ItemLevelUp, ProductItem };
    enum class eAIEvent {
        WaitAIEvent, Voice, Touch, Chat, ChatNotice, SyncItemAnime, SyncItemAnimeNotice, EscapeItem,
        GivePresentStartWait, Max
    };
    NAMED_ENUM_IN_CLASS(eState,
        None, StartWait, WaitAI, Wait, Walk, EscapeWalk, Animation, Voice, Touch, Item, Appear, Disapper, Tutorial,
        ChatCall, ChatCallEnd, ChatMove, Chat, ChatWait, ChatNotice, ChatRun, ChatEnd, SyncItemAnimeCall,
        SyncItemAnimeCallEnd, SyncItemAnimeMove, SyncItemAnime, SyncItemAnimeWait, SyncItemAnimeNotice,
        SyncItemAnimeRun, SyncItemAnimePlay, CharaMove, CharaMoveEnd, CharaPanicMove, CharaPanicMoveEnd, ItemMove,
        ItemAnime, ForeverWait, RandomAnimation, LevelUp, CharaGivePresentStartWait, CharaGivePresent,
        CharaGivePresentEndWait, CheckCharaStoryWait, Max)

    eState State() const { return state; }
    eState NextState() const { return nextState; }
    void ChangeState(eState next) { nextState = next; }   // before its next step
    void ChangeStateNow(eState next);
    RoomStateBase* GetState(eState key) const;
    void Reset();   // forgets what it does; in the player's room it begins that anew

    eAIEvent EventType() const { return eventType; }
    void SetEventType(eAIEvent type) { eventType = type; }

    // It flashes while it is chosen. Choosing it twice needs two ends.
    void EntryExecSelect(eRoomColor color);
    void UpdateExecSelect(eRoomColor color);
    void RemoveExecSelect();

    virtual std::string IdleAnimeName() const { return RoomDefine::ITEM_WAIT_ANIME_NAME_BASIC; }
    virtual void SetColor(Color) {}

    static bool IsMineRoom();

protected:
    virtual void EntryStateExec() = 0;   // registers all states and begins the first
    virtual void Exec();                 // a frame in the player's own room; in others' only the state runs

    void EntryState(eState key, std::unique_ptr<RoomStateBase> newState);
    void EntryUpdate(eUpdate key, std::unique_ptr<RoomUpdateBase> update);
    void EntryExecUpdate(eUpdate key);
    void RemoveExec(eUpdate key);

    void Wake() override;
    void Update() override;

private:
    void updateState();

    eState state = eState::None, nextState = eState::None;
    eAIEvent eventType = eAIEvent::WaitAIEvent;
    Dictionary<eState, std::unique_ptr<RoomStateBase>> stateDic;
    Dictionary<eUpdate, std::unique_ptr<RoomUpdateBase>> updateDic;
    List<RoomUpdateBase*> nowUpdateList;
    RoomStateBase* nowState = nullptr;
    bool isMine = true;
};
