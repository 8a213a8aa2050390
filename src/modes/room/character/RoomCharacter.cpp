/*
 * Builds a character of the room and decides which state he goes into next. Left alone, he draws
 * something in RunAction, and SetAI starts it unless an event is waiting. Others leave a wish with
 * SetAIEvent; it is held as the one current event until RunAIEvent turns it into a state.
 * Position, cell and drawing depth are kept here too, and the depth is worked out from the
 * position, so it has to follow each move that should show in the drawing order.
 */
#include "modes/room/character/RoomCharacter.h"

#include "engine/audio/SoundSource.h"
#include "modes/room/RoomControllerBaseSingleton.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/character/RoomStateChara.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "resource/EffectObject.h"

using Anime = eSkeletonCharacterAnimeId;

static constexpr int IN_FRONT = 1000;   // so much nearer floats the mascot

// What of him can be touched, around his body
static constexpr Vector2 TOUCH_CENTER{0, 10}, TOUCH_SIZE{65, 115};

// The route keeps hold of the map data, so RoomMapDataManager must exist before any character
// does.
RoomCharacter::RoomCharacter() : roomRoute(*RoomMapDataManager::Instance()) {}

// Whatever somebody can do in the room is a class, and a line here.
void RoomCharacter::EntryStateExec()
{
    using enum eState;
    EntryState(StartWait, std::make_unique<RoomStateEmpty>());
    Entry<RoomStateCharaWaitAI>(WaitAI);
    Entry<RoomStateCharaWait>(Wait);
    Entry<RoomStateCharaWalk>(Walk);
    Entry<RoomStateCharaEscapeWalk>(EscapeWalk);
    Entry<RoomStateCharaMove>(CharaMove);
    Entry<RoomStateCharaMoveEnd>(CharaMoveEnd);
    Entry<RoomStateCharaPanicMove>(CharaPanicMove);
    Entry<RoomStateCharaPanicMoveEnd>(CharaPanicMoveEnd);
    Entry<RoomStateCharaAppear>(Appear);
    Entry<RoomStateCharaDisappear>(Disapper);
    Entry<RoomStateCharaTutorial>(Tutorial);
    EntryEventStates();
    // Comes after the entries, as it needs StartWait to be there. That state is empty: he does
    // nothing until someone changes it.
    ChangeStateNow(StartWait);
}

void RoomCharacter::Create(Ref<RoomSkeletonController> ownSkeleton, int unit, int skinNo, eRoomPersonality nature)
{
    personality = nature;
    unitId = unit;
    unitSkinNo = skinNo;
    skeleton = ownSkeleton;
    // Must be known before initSkeleton, as createBoxCollider starts the trail by it.
    isFrontDepth = unitId == RoomDefine::VUDIRE_UNIT_ID;
    // Move() reads this without a check, so it may be called only after Create.
    move.emplace(skeleton, personality);
    itemSeSource = sceneObject->AddComponent<SoundSource>();
    voiceSource = sceneObject->AddComponent<SoundSource>();
    makeUnitCommnetData();
    initSkeleton();
}

void RoomCharacter::initSkeleton()
{
    skeleton->SetAnimeEventDelegate(
        Bind(this, [this](Shared<TrackEntry>, const SkeletonAnimation::Event& event) { execItemEffectPlay(event); }));
    bool isUnique = RoomSkeletonController::HasOwnSkeleton(unitId);
    skeleton->LoadAnimationIDImmediately(isUnique ? eSkeletonBinaryAnimationId::UNIQUE_ROOM
                                                  : eSkeletonBinaryAnimationId::COMMON_ROOM);
    // The set just loaded may lack this motion; then none is started. AnimePersonality gives DEF
    // for all natures but VUDIRE.
    if (skeleton->IsAnimation(Anime::ROOM_IDOL, AnimePersonality(), eRoomAnimeTiming::IN, eRoomAnimeDir::N))
        skeleton->PlayAnime(Anime::ROOM_IDOL, AnimePersonality(), true);
    createBoxCollider();
}

void RoomCharacter::createBoxCollider()
{
    boxCollider = SceneObject::Create(BONE_COLLIDER_NAME, sceneObject);
    AddBoneUpdate(boxCollider, BONE_BODY_NAME);
    if (isFrontDepth)
        StartTrail();
}

void RoomCharacter::SetCollider(bool enable) { boxCollider->SetActive(enable); }

bool RoomCharacter::IsTouched(Vector2 place) const
{
    if (!boxCollider->IsActive())
        return false;
    // Measured in the collider's own space, so the box goes along with the body bone. It spans x
    // from -32.5 to 32.5 and y from -47.5 to 67.5, edges included.
    Vector2 there = boxCollider->ToLocal().Point(place).XY() - TOUCH_CENTER;
    return std::abs(there.x) <= TOUCH_SIZE.x / 2 && std::abs(there.y) <= TOUCH_SIZE.y / 2;
}

void RoomCharacter::SetPosFloor(RoomPos pos)
{
    SetPosMoveFloor(pos);
    // Only after the move, as the depth is taken from the new y.
    UpdateDepth();
}

void RoomCharacter::SetPosMoveFloor(RoomPos pos)
{
    sceneObject->SetLocalPosition(RoomUtil::FloorPosToVec2(pos));
    Pos = pos;
}

// Between two rooms nobody guides them, and they stand still.
void RoomCharacter::Update()
{
    if (RoomControllerBaseSingleton::Instance())
        RoomObjectBase::Update();
}

void RoomCharacter::UpdateDepth()
{
    setDepth(RoomUtil::CharaPosToDepth(sceneObject->LocalPosition().y) + (isFrontDepth ? IN_FRONT : 0));
}

// Without IN_FRONT the mascot is sorted by her y like everybody else, though setDepth still adds
// her bone.
void RoomCharacter::UpdateDepthIgnoreFront() { setDepth(RoomUtil::CharaPosToDepth(sceneObject->LocalPosition().y)); }

// The mascot's motions move a bone by which she comes nearer or goes back.
void RoomCharacter::setDepth(int depth)
{
    // The bone is read only at this moment, so its motion shows only if the depth is updated
    // again. The fraction is dropped: 3.9 adds 3, and -3.9 takes away 3. Without the bone nothing
    // is added.
    if (const Bone* bone = isFrontDepth ? skeleton->GetSkeleton().FindBone(BONE_DEPTH_NAME) : nullptr)
        depth += static_cast<int>(bone->worldX);
    baseDepth = depth;
    sceneObject->SetLocalPosition(RoomUtil::DepthToPos(sceneObject->LocalPosition(), baseDepth));
    SetDepthDirect(baseDepth + static_cast<int>(eRoomDrawDepth::Chara));
}

void RoomCharacter::SetDepthDirect(int depth)
{
    // Changes only the drawing order; baseDepth and the position stay, so the next setDepth
    // overrides it. The trail lies one step behind the figure.
    skeleton->SetDepth(depth);
    if (trailEffect)
        trailEffect->SetSortOrder(depth - 1);
}

void RoomCharacter::RunAction()
{
    switch (RoomCharacterManager::Instance()->LotCharacterAI(personality)) {
    case eRoomCharacterAI::WAIT: return SetAI(eState::Wait);
    case eRoomCharacterAI::WALK: return SetAI(eState::Walk);
    case eRoomCharacterAI::ANIMATION: return SetAI(eState::Animation);
    case eRoomCharacterAI::ITEM: return SetAI(eState::Item);
    default: return;   // another time
    }
}

void RoomCharacter::SetAI(eState state)
{
    // A waiting voice, touch, gift or chat must not be overtaken by something he chose himself, so
    // the call is dropped without a word. So are states not named below.
    if (EventType() != eAIEvent::WaitAIEvent && EventType() != eAIEvent::EscapeItem)
        return;
    if (state == eState::Walk)
        ChangeWalk();
    else if (state == eState::Item)
        ChangeItem(false);
    else if (state == eState::Wait || state == eState::EscapeWalk || state == eState::Animation)
        ChangeState(state);
}

void RoomCharacter::ChangeWalk()
{
    // The search leaves its result in roomRoute. If no cell can be reached, he stays in his
    // present state.
    roomRoute.SearchRange(Pos, RoomRoute::WALK_RANGE, isFrontDepth);
    if (roomRoute.IsCanMovePos())
        ChangeState(eState::Walk);
}

void RoomCharacter::ChangeItem(bool isNowPosAnimation)
{
    // The order counts: GetRandomAnimeData draws from what SearchAnimePos has found, so it is
    // asked only after a search that succeeded.
    if (!RoomControllerBaseSingleton::Instance()->IsChangeItemAnimeEnable() ||
        !roomRoute.SearchAnimePos(Pos, personality, isNowPosAnimation, isFrontDepth))
        return;
    const auto [place, use] = roomRoute.GetRandomAnimeData();
    // Standing at (4, 4), he starts at once if (4, 4) is drawn, but walks first if it is (6, 4).
    if (place == Pos)
        ChangeItemAnime(use.itemIndex, use.itemAnimePosNo, place, use.itemAnimeReverse);
    else
        ChangeItemMove(use.itemIndex, use.itemAnimePosNo, place, use.itemAnimeReverse);
}

// Furniture that was put on him goes before all else.
void RoomCharacter::SetAIEvent(eAIEvent event)
{
    // There is no queue. With Voice waiting, a later Touch is lost, while EscapeItem takes the
    // place of Voice.
    if (event == eAIEvent::EscapeItem || (EventType() == eAIEvent::WaitAIEvent && State() != eState::Touch))
        SetEventType(event);
}

void RoomCharacter::SetAiEventRequestCancel(eAIEvent aiEvent)
{
    // Compared first, so that whoever withdraws his wish doesn't wipe out another's that came in
    // between.
    if (EventType() == aiEvent)
        SetEventType(eAIEvent::WaitAIEvent);
}

// Chats and synchronised play move him by themselves.
bool RoomCharacter::RunAIEvent()
{
    // May replace the waiting event by EscapeItem, so it must come before the switch. The result
    // isn't needed, as the switch reads the event itself.
    CheckEscapeItem();
    switch (EventType()) {
    case eAIEvent::Voice: ChangeVoice(); return true;
    case eAIEvent::Touch: ChangeStateCharaTouch(); return true;
    case eAIEvent::EscapeItem: ChangeEscapeWalk(); return true;
    case eAIEvent::GivePresentStartWait: ChangeGiveStartPresent(); return true;
    default: return false;
    }
}

bool RoomCharacter::CheckEscapeItem()
{
    // The mascot floats, so blocked cells don't matter to her.
    if (isFrontDepth || RoomMapDataManager::Instance()->IsWalk(Pos))
        return false;
    SetEventType(eAIEvent::EscapeItem);
    return true;
}

bool RoomCharacter::CheckEnableContinueEvent()
{
    // The same test as in CheckEscapeItem, but here he only leaves what he does with others; no
    // EscapeItem is set. True means that he broke off, not that he may go on.
    if (isFrontDepth || RoomMapDataManager::Instance()->IsWalk(Pos))
        return false;
    LeaveEvents();
    return true;
}

void RoomCharacter::ChangeVoice()
{
    // If it can't be done now, the wish is given up; left waiting, it would come up again at the
    // next RunAIEvent.
    if (RoomControllerBaseSingleton::Instance()->IsChangeItemAnimeEnable())
        ChangeStateNow(eState::Voice);
    else
        VoiceCancelToWaitAI();
}

bool RoomCharacter::IsNowEvent() const
{
    for (eState state : {eState::Voice, eState::Touch, eState::ChatMove, eState::Chat, eState::SyncItemAnime})
        if (State() == state)
            return true;
    // Counts events that are still waiting as well. It relies on the order of eAIEvent: whatever
    // stands between these two is taken as an event with others.
    return EventType() >= eAIEvent::Voice && EventType() <= eAIEvent::SyncItemAnimeNotice;
}

bool RoomCharacter::IsEntryEvent() const
{
    using enum eState;
    // A new state lets events in until it is listed here.
    for (eState state : {EscapeWalk, ChatEnd, CharaMove, CharaMoveEnd, CharaPanicMove, CharaPanicMoveEnd, ItemAnime,
                         CharaGivePresentStartWait, CharaGivePresent, CharaGivePresentEndWait})
        if (State() == state)
            return false;
    return true;
}

void RoomCharacter::PlayIdol() { skeleton->PlayAnimeNoOverlap(Anime::ROOM_IDOL, AnimePersonality(), true); }

void RoomCharacter::ForceWaitAI(bool closeBalloon)
{
    if (closeBalloon)
        CloseBalloon(false);
    PlayIdol();
    // The event is cleared along with the state; otherwise the old wish would be carried out at
    // the next RunAIEvent.
    SetEventType(eAIEvent::WaitAIEvent);
    ChangeWaitAINow();
}

void RoomCharacter::VoiceCancelToWaitAI()
{
    SetEventType(eAIEvent::WaitAIEvent);
    ChangeWait();
}

void RoomCharacter::ChangeWaitAIWithInitEvent()
{
    SetEventType(eAIEvent::WaitAIEvent);
    ChangeWaitAI();
}

bool RoomCharacter::ChangeMove()
{
    using enum eState;
    // Checked before anything is touched, so a refusal leaves his event, balloon and state as they
    // were.
    for (eState busy : {ItemAnime, SyncItemAnimePlay, Appear, Disapper})
        if (State() == busy)
            return false;
    SetEventType(eAIEvent::WaitAIEvent);
    LeaveEvents();
    CloseBalloon(false);
    ChangeStateNow(CharaMove);
    return true;
}

void RoomCharacter::ChangeMoveEnd()
{
    // Each way of being carried has its own end; from any state but CharaPanicMove it is
    // CharaMoveEnd.
    ChangeState(State() == eState::CharaPanicMove ? eState::CharaPanicMoveEnd : eState::CharaMoveEnd);
}
