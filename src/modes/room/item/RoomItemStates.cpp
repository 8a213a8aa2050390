/*
 * Each state drives the one item it was given and leaves by asking that item for another state.
 * WaitAI puts the item at rest and passes it on to ForeverWait, where the item's AI events decide
 * what follows. Wait, RandomAnimation and Touch lead back to WaitAI, while LevelUp has no exit of
 * its own and only restores the idle motion when it is left.
 */
#include "modes/room/item/RoomItemStates.h"

#include "engine/scene/World.h"
#include "modes/room/item/RoomItemBase.h"
#include "skeleton/SkeletonController.h"

using eState = RoomObjectBase::eState;

static constexpr float WAIT_TIME = 5;   // seconds

void RoomStateItemWaitAI::Update()
{
    item.SetDrawParts(item.DirType());
    item.PlayWaitAnimeAndSkin();
    item.ChangeState(eState::ForeverWait);
}

void RoomStateItemForeverWait::Update() { item.RunAIEvent(); }

void RoomStateItemWait::Init() { waitTime = WAIT_TIME; }
void RoomStateItemWait::Update()
{
    // The time runs down only in frames where no AI event ran, since the && stops before the
    // subtraction otherwise.
    if (!item.RunAIEvent() && (waitTime -= World::Current().DeltaTime()) <= 0)
        item.ChangeState(eState::WaitAI);
}

void RoomStateItemRandomAnimation::Update()
{
    const auto& base = item.ItemObject().BaseObject;
    // Without a base object there is no motion to wait for, so the item goes back to rest at the
    // first update without an event.
    if (!item.RunAIEvent() && !(base && base->IsPlayAnime()))
        item.ChangeState(eState::WaitAI);
}

void RoomStateItemTouch::Init()
{
    waitTime = WAIT_TIME;
    item.PlayAnime(item.SetupData()->GetTouchAnimeName(), false);
    // Queued behind the touch motion, which plays once; Update waits for this idle motion to show
    // that the touch is over.
    item.ItemObject().EntryWaitAnime();
    item.SetCharaBalloonText();
}

void RoomStateItemTouch::Update()
{
    waitTime -= World::Current().DeltaTime();
    // Both must hold: five seconds keep the balloon up after a short motion, and the idle check
    // lets a longer one finish.
    if (waitTime <= 0 && item.ItemObject().IsPlayWaitAnime(item.IdleAnimeName())) {
        item.CloseCharaBalloonText();
        item.SetEventType(RoomObjectBase::eAIEvent::WaitAIEvent);
        item.ChangeState(eState::WaitAI);
    }
}

// Begun once: its motion goes round by itself.
void RoomStateItemLevelUp::Update() { item.ItemObject().PlayMoveLvupAnimeEx(); }
void RoomStateItemLevelUp::After() { item.ItemObject().PlayWaitAnime(item.IdleAnimeName()); }
