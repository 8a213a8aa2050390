/*
 * Runs the states in which characters come together, with the same classes for chats and for
 * shared items. A RoomGathering supplies what differs: the states, the events and the way a cell
 * is reserved. Whoever walks to his place ends in Wait. If he is called on the way, he goes
 * through Notice and Run first, and ChangeGathering carries place and direction along. The
 * gathering states reserve a cell as they begin and give it up in After, so the next state has to
 * take it again.
 */
#include "modes/room/event/RoomStateCharaGather.h"

#include "core/util/Random.h"
#include "engine/scene/World.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/event/RoomEventManager.h"

using Event = RoomObjectBase::eAIEvent;
using Anime = eSkeletonCharacterAnimeId;

// The values fill the fields by position. Contains compares states by their order, from Call to
// Last, and here Last is ChatEnd.
const RoomGathering CHAT_GATHERING = [] {
    using enum RoomObjectBase::eState;
    return RoomGathering{ChatMove,    ChatRun, ChatNotice, ChatWait,    ChatCall,         ChatCallEnd,
                         Chat,        ChatEnd, Event::Chat, Event::ChatNotice, false};
}();
const RoomGathering ITEM_GATHERING = [] {
    using enum RoomObjectBase::eState;
    return RoomGathering{SyncItemAnimeMove, SyncItemAnimeRun,     SyncItemAnimeNotice,        SyncItemAnimeWait,
                         SyncItemAnimeCall, SyncItemAnimeCallEnd, SyncItemAnime,              SyncItemAnimePlay,
                         Event::SyncItemAnime, Event::SyncItemAnimeNotice, true};
}();

void RoomGathering::Take(RoomPos pos) const
{
    auto map = RoomMapDataManager::Instance();
    isForItems ? map->AnimeUseOn(pos) : map->WaitOff(pos);
}

void RoomGathering::Leave(RoomPos pos, const RoomCharacter& chara) const
{
    auto map = RoomMapDataManager::Instance();
    isForItems ? map->AnimeUseOff(pos) : map->WaitOn(pos);
    // The line above has opened the cell. If he stands on it, it must be closed again, or others
    // could stop where he is.
    if (pos == chara.Pos)
        map->WaitOff(pos);
}

// His own cell and the place are free only while the way is looked for.
void RoomStateCharaGatherMove::Begin(bool isRun)
{
    charaIns.Route().InitRouteRangeCost();
    mapDataMgr.WaitOn(charaIns.Pos);
    mapDataMgr.WaitOn(placePos);
    charaIns.Route().startSearchRange(charaIns.Pos, RoomRoute::EVENT_RANGE, charaIns.IsFrontDepth());
    searchRoute(placePos, isRun, charaIns.IsFrontDepth());
    // Taken only after the search, which needs the place open as its goal.
    kind.Take(placePos);
}

void RoomStateCharaGatherMove::Update()
{
    if (!updateCommonBefore() || charaIns.RunAIEvent())
        return;
    // A call is heeded only once moveCount is above 0. Until then he walks on as usual.
    if (moveCount > 0 && charaIns.IsNowEvent(kind.Called))
        charaIns.ChangeGathering(kind.Notice, placePos, placeDir);
    else
        updateCommonAfter();
}

void RoomStateCharaGatherMove::finishMove() { charaIns.ChangeGathering(kind.Wait, placePos, placeDir); }

void RoomStateCharaGatherMove::After()
{
    RoomStateCharaWalk::After();
    kind.Leave(placePos, charaIns);
}

void RoomStateCharaGatherRun::Init()
{
    Begin(true);
    // A negative count means that no way was found, so he gives up the gathering.
    if (charaIns.Route().GetMoveCountMax() < 0)
        charaIns.ChangeWaitAIWithInitEvent();
}

void RoomStateCharaGatherNotice::Init()
{
    // The move gave the place up in its After, so it is reserved again while he stands elsewhere
    // and looks up.
    kind.Take(placePos);
    charaIns.PlayAnimeNoOverlap(Anime::ROOM_NOTICE, charaIns.AnimePersonality(), false);
}

void RoomStateCharaGatherNotice::Update()
{
    // The event is checked only after the animation has ended, and he runs only if that check
    // returns false.
    if (!charaIns.IsAnime() && !charaIns.CheckEnableContinueEvent())
        charaIns.ChangeGathering(kind.Run, placePos, placeDir);
}

void RoomStateCharaGatherThere::Update() { charaIns.CheckEnableContinueEvent(); }

void RoomStateCharaGatherWait::Init()
{
    RoomStateCharaGatherThere::Init();
    charaIns.PlayCharaCommonAnimeWithDir(Anime::ROOM_IDOL, charaIns.AnimePersonality(), placeDir, true, true);
}

void RoomStateCharaGatherCall::Init()
{
    RoomStateCharaGatherThere::Init();
    charaIns.PlayAnimeNoOverlapPersonality(Anime::ROOM_CALL, eRoomAnimeTiming::IN, false);
    charaIns.PlayAnimeNoOverlapPersonality(Anime::ROOM_CALL, eRoomAnimeTiming::MID, true);
}

void RoomStateCharaGatherCallEnd::Init()
{
    RoomStateCharaGatherThere::Init();
    // Closes the call whose IN and MID parts RoomStateCharaGatherCall played.
    charaIns.PlayAnimeNoOverlapPersonality(Anime::ROOM_CALL, eRoomAnimeTiming::OUT, false);
    charaIns.EntryAnime(Anime::ROOM_IDOL, charaIns.AnimePersonality(), true, 0);
}

void RoomStateCharaGatherCallEnd::Update()
{
    if (!charaIns.IsAnime() && !charaIns.CheckEnableContinueEvent())
        charaIns.ChangeState(kind.There);
}

void RoomStateCharaChatEnd::Init()
{
    mapDataMgr.WaitOff(charaIns.Pos);
    delay = Random::Global().Float(0.2f, 0.5f);
}

void RoomStateCharaChatEnd::Update()
{
    // First delay runs down, then the smile plays out. With a delay of 0.25 and frames of 0.1
    // seconds, the third frame brings it below 0 and starts the smile. Later frames take the other
    // branch and wait for its end.
    if (delay > 0) {
        delay -= World::Current().DeltaTime();
        if (delay <= 0)
            charaIns.PlayAnime(Anime::ROOM_SMILE01, charaIns.AnimePersonality(), false);
    } else if (!charaIns.IsAnime()) {
        charaIns.PlayIdol();
        charaIns.ChangeWaitAIWithInitEvent();
    }
}
