// How somebody turns to an item, a gift, a chat or a game with others.
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/character/RoomStateCharaAnswer.h"
#include "modes/room/character/RoomStateCharaItem.h"
#include "modes/room/event/RoomEventManager.h"
#include "modes/room/event/RoomStateCharaGather.h"
#include "modes/room/event/RoomStateCharaSyncItemAnimePlay.h"

// ChangeState and StateOf find a state by its key, so whatever the Change methods below set up
// must have been entered here under the same key and with a matching type.
void RoomCharacter::EntryEventStates()
{
    using enum eState;
    Entry<RoomStateCharaAnimation>(Animation);
    Entry<RoomStateCharaVoice>(Voice);
    Entry<RoomStateCharaTouch>(Touch);
    Entry<RoomStateCharaItemMove>(ItemMove);
    Entry<RoomStateCharaItemAnime>(ItemAnime);
    // One class serves the wait before the present and the wait after it, as two objects under two
    // keys.
    Entry<RoomStateCharaGivePresentWait>(CharaGivePresentStartWait);
    Entry<RoomStateCharaGivePresent>(CharaGivePresent);
    Entry<RoomStateCharaGivePresentWait>(CharaGivePresentEndWait);
    // The keys come out of the gathering itself, so chat and item share seven classes but make
    // fourteen states, each set under its own keys.
    for (const RoomGathering* kind : {&CHAT_GATHERING, &ITEM_GATHERING}) {
        EntryState(kind->Move, std::make_unique<RoomStateCharaGatherMove>(*this, *kind));
        EntryState(kind->Notice, std::make_unique<RoomStateCharaGatherNotice>(*this, *kind));
        EntryState(kind->Run, std::make_unique<RoomStateCharaGatherRun>(*this, *kind));
        EntryState(kind->Wait, std::make_unique<RoomStateCharaGatherWait>(*this, *kind));
        EntryState(kind->Call, std::make_unique<RoomStateCharaGatherCall>(*this, *kind));
        EntryState(kind->CallEnd, std::make_unique<RoomStateCharaGatherCallEnd>(*this, *kind));
        EntryState(kind->There, std::make_unique<RoomStateCharaGatherThere>(*this, *kind));
    }
    Entry<RoomStateCharaChatEnd>(ChatEnd);
    Entry<RoomStateCharaSyncItemAnimePlay>(SyncItemAnimePlay);
}

// Goes by the unit alone; the skin, which the manager's Find also compares, plays no part.
void RoomCharacter::LeaveEvents() { RoomEventManager::Instance()->ForceExitChara(unitId); }
void RoomCharacterManager::EndEvents() { RoomEventManager::Instance()->ForceExit(); }

void RoomCharacter::ChangeItemAnime(int itemIndex, int itemAnimePosNo, RoomPos targetPos, bool itemAnimeReverse)
{
    using enum eState;
    // ChangeState carries no parameters, so they have to lie in the state before it is entered.
    StateOf<RoomStateCharaItemAnime>(ItemAnime).Setup({itemIndex, itemAnimePosNo, targetPos, itemAnimeReverse});
    ChangeState(ItemAnime);
}

void RoomCharacter::ChangeItemMove(int itemIndex, int itemAnimePosNo, RoomPos targetPos, bool itemAnimeReverse)
{
    using enum eState;
    StateOf<RoomStateCharaItemMove>(ItemMove).Setup({itemIndex, itemAnimePosNo, targetPos, itemAnimeReverse});
    ChangeState(ItemMove);
}

void RoomCharacter::ChangeToGivePresentState(RoomDefine::eGivePresentType givePresentType)
{
    using enum eState;
    StateOf<RoomStateCharaGivePresent>(CharaGivePresent).Setup(givePresentType);
    ChangeState(CharaGivePresent);
}

// The caller chooses the state, so it must be one whose object can be handled as a RoomStatePlace:
// that is where the target and the direction are kept.
void RoomCharacter::ChangeGathering(eState state, RoomPos targetPos, eRoomCharaMove targetDir)
{
    StateOf<RoomStatePlace>(state).Setup(targetPos, targetDir);
    ChangeState(state);
}

void RoomCharacter::ChangeSyncItemAnimePlay(Ref<const RoomItemSyncAnimeData> syncAnimeData, int role, int itemIndex,
                                            RoomPos targetPos, Action<eRoomAnimeTiming> callbackAnimeTiming)
{
    using enum eState;
    RoomItemPlace place(itemIndex, 0, targetPos, false);
    // The item may have gone or been moved since the game was arranged. If targetPos is (3, 4) and
    // the item now has its place at (5, 4), he goes back to waiting, and callbackAnimeTiming is
    // dropped without a call.
    if (!place.item || place.item->GetAnimePos() != targetPos)
        return ChangeWaitAIWithInitEvent();
    StateOf<RoomStateCharaSyncItemAnimePlay>(eState::SyncItemAnimePlay)
        .Setup(syncAnimeData, role, place, std::move(callbackAnimeTiming));
    ChangeState(eState::SyncItemAnimePlay);
}
