/*
 * Runs one state at a time, plus a list of helpers beside it. ChangeState only notes a wish;
 * updateState carries it out by ending the old state, looking up the new one and starting it. In
 * the player's own room the helpers run first, then the switch, then the state. Elsewhere nothing
 * runs until ChangeStateNow has set a first state.
 */
#include "modes/room/item/RoomObjectBase.h"

#include "engine/scene/World.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/item/RoomUpdateSelect.h"

void RoomUpdateSelect::Init(eRoomColor colorType)
{
    flashingColor.InitTime();
    flashingColor.colorType = colorType;
}

void RoomUpdateSelect::Update() { object.SetColor(flashingColor.Update(World::Current().DeltaTime())); }

bool RoomObjectBase::IsMineRoom() { return !RoomUtil::IsOtherRoom(); }

void RoomObjectBase::Wake()
{
    isMine = IsMineRoom();
    EntryStateExec();
    EntryUpdate(eUpdate::Select, std::make_unique<RoomUpdateSelect>(*this));
}

void RoomObjectBase::Update()
{
    if (isMine) {
        Exec();
    } else if (nowState) {
        updateState();
        nowState->Update();
    }
}

// What an update adds to the list runs in the next frame.
void RoomObjectBase::Exec()
{
    // The count is taken beforehand, so additions wait a frame; the second test keeps the index
    // inside the list when an update removes entries.
    for (int i = 0, count = nowUpdateList.Count(); i < count && i < nowUpdateList.Count(); i++)
        nowUpdateList[i]->Update();
    updateState();
    if (nowState)
        nowState->Update();
}

// The old state's end may ask for another one than was asked for before.
void RoomObjectBase::updateState()
{
    if (state == nextState)
        return;
    if (nowState)
        nowState->After();
    nowState = GetState(nextState);
    // This comes before Init, so that a ChangeState made inside Init is seen as a new wish at the
    // next step.
    state = nextState;
    nowState->Init();
}

void RoomObjectBase::ChangeStateNow(eState next)
{
    nextState = next;
    updateState();
}

void RoomObjectBase::Reset()
{
    // The old state gets no After, and nextState stays as it was, so the next switch enters that
    // state with a fresh Init.
    nowState = nullptr;
    state = eState::None;
    eventType = eAIEvent::WaitAIEvent;
}

void RoomObjectBase::EntryState(eState key, std::unique_ptr<RoomStateBase> newState)
{
    stateDic.Add(key, std::move(newState));
}

RoomStateBase* RoomObjectBase::GetState(eState key) const { return stateDic[key].get(); }

void RoomObjectBase::EntryUpdate(eUpdate key, std::unique_ptr<RoomUpdateBase> update)
{
    updateDic.Add(key, std::move(update));
}

void RoomObjectBase::EntryExecUpdate(eUpdate key) { nowUpdateList.Add(updateDic[key].get()); }

void RoomObjectBase::RemoveExec(eUpdate key)
{
    if (auto update = updateDic.TryGet(key))
        nowUpdateList.Remove(update->get());
}

void RoomObjectBase::EntryExecSelect(eRoomColor color)
{
    // The cast holds because Wake registers a RoomUpdateSelect under this key.
    static_cast<RoomUpdateSelect&>(*updateDic[eUpdate::Select]).Init(color);
    EntryExecUpdate(eUpdate::Select);
}

void RoomObjectBase::UpdateExecSelect(eRoomColor color)
{
    // Without Init the flashing time runs on, and only the colour changes.
    static_cast<RoomUpdateSelect&>(*updateDic[eUpdate::Select]).flashingColor.colorType = color;
}

void RoomObjectBase::RemoveExecSelect()
{
    // The last flash would otherwise leave its tint on the object.
    SetColor(WHITE);
    RemoveExec(eUpdate::Select);
}
