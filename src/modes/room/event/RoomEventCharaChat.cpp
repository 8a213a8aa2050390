/*
 * Draws a chat from the master tables and has characters act it out. The data class picks a chat
 * at random, checks that it can take place and turns its formation and scenario into a ChatInfo,
 * which CreateEvent hands to the update class. That class casts the places in Choose, and Play
 * starts a coroutine that goes through the commands one after another. Places, participants and
 * the numbers in the commands share one order, so reordering a list gives steps to the wrong
 * character. IsEnableExec or makeChatInfo must have succeeded before CreateEvent, as the event
 * plays what they left behind.
 */
#include "modes/room/event/RoomEventCharaChat.h"

#include "core/util/Random.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomChatFormation.h"
#include "data/master/room/MasterRoomChatInfo.h"
#include "data/master/room/MasterRoomChatScenario.h"
#include "modes/room/RoomControllerBaseSingleton.h"
#include "modes/room/balloon/RoomBalloonManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "ui/util/ExtensionMethods.h"

using Anime = eSkeletonCharacterAnimeId;

static Anime From(Anime first, eRoomChatAnimeId id, eRoomChatAnimeId firstId)
{
    // Carries the distance from the first id over to the other enum: POSE03 is two after POSE01,
    // so it becomes ROOM_POSE01 + 2. Both enums must list such a run in the same order and without
    // gaps.
    return static_cast<Anime>(static_cast<int>(first) + static_cast<int>(id) - static_cast<int>(firstId));
}

Anime RoomEventDataCharaChat::AnimeOf(eRoomChatAnimeId id)
{
    using enum eRoomChatAnimeId;
    // The poses are mapped in two runs, so ROOM_POSE05 needn't come directly after ROOM_POSE04 in
    // the animation enum.
    if (id >= POSE01 && id <= POSE04)
        return From(Anime::ROOM_POSE01, id, POSE01);
    if (id >= POSE05 && id <= POSE30)
        return From(Anime::ROOM_POSE05, id, POSE05);
    if (id >= PRANK01 && id <= PRANK30)
        return From(Anime::ROOM_PRANK01, id, PRANK01);
    if (id >= SMILE03 && id <= SMILE05)
        return From(Anime::ROOM_SMILE03, id, SMILE03);
    switch (id) {
    case NOD: return Anime::ROOM_NOD;
    case HANDCRAP: return Anime::ROOM_HANDCLAP;
    case SHOCK: return Anime::ROOM_SHOCK;
    case SMILE01: return Anime::ROOM_SMILE01;
    case SMILE02: return Anime::ROOM_SMILE02;
    case JUMP: return Anime::ROOM_JUMP;
    case NOTICE: return Anime::ROOM_NOTICE;
    case NOREACTION: return Anime::ROOM_NOREACTION01;
    case HIGHTOUCH: return Anime::ROOM_HIGHTOUCH01;
    case SHAKEHAND01: return Anime::ROOM_SHAKEHAND01;
    case SWING01: return Anime::ROOM_SWING01;
    // makeChatInfo drops steps that end here, so an unknown id shortens the scene without stopping
    // it.
    default: return Anime::NONE;
    }
}

// Places in the formation, from its corner; empty ones are left out.
static List<ChatInfo::ChatEventParam> PlacesOf(const Master::RoomChatFormation& formation)
{
    // The numbered columns are put in an array so that one loop can go through them; a dir of 0 or
    // less marks an empty slot.
    struct {
        int x, y, dir;
    } const SLOTS[] = {{formation.unit1X, formation.unit1Y, formation.unit1Dir},
                       {formation.unit2X, formation.unit2Y, formation.unit2Dir},
                       {formation.unit3X, formation.unit3Y, formation.unit3Dir},
                       {formation.unit4X, formation.unit4Y, formation.unit4Dir},
                       {formation.unit5X, formation.unit5Y, formation.unit5Dir}};
    List<ChatInfo::ChatEventParam> places;
    // Leaving out empty slots moves the later ones up: with slots 1 and 3 filled, slot 3 becomes
    // place 2. A step's unitPosNo is checked against these places, not against the columns.
    for (int i = 0; i < 5; i++)
        if (SLOTS[i].dir > 0)
            places.Add({{SLOTS[i].x, SLOTS[i].y}, static_cast<eRoomCharaMove>(SLOTS[i].dir), formation.unitId[i]});
    return places;
}

bool RoomEventDataCharaChat::IsEnableExec()
{
    // Ids are taken to run from 1 to the number of rows; the upper bound of the draw is excluded.
    // An id without a row makes makeChatInfo answer false.
    int count = MasterDataManager::Instance()->masterRoomChatInfo->dictionary().Count();
    return makeChatInfo(Random::Global().Int(1, count + 1));
}

bool RoomEventDataCharaChat::makeChatInfo(int chatInfoId)
{
    auto master = MasterDataManager::Instance();
    auto characters = RoomCharacterManager::Instance();
    // Cleared first, and filled only after the last check, so a failed attempt leaves no chat from
    // an earlier draw.
    chatInfoForInit = {};
    auto info = master->masterRoomChatInfo->Get(chatInfoId);
    auto formation = info ? master->masterRoomChatFormation->Get(info->formationId) : nullptr;
    if (!formation)
        return false;
    int size = 0;
    List<ChatInfo::ChatEventParam> places = PlacesOf(*formation);
    for (const auto& place : places) {
        // Side of the square that holds the formation, counted from its corner: places at (0,0)
        // and (2,1) need a size of 3.
        size = std::max({size, place.Pos.x + 1, place.Pos.y + 1});
        // A chat written for a certain unit is given up at once when that unit isn't in the room.
        // Whether it is free is decided later, in Choose.
        if (place.UnitId > 0 && !characters->IsUnitId(place.UnitId))
            return false;
    }
    if (places.IsEmpty() || characters->CharacterMax() < places.Count())
        return false;
    RoomPos corner = RoomMapDataManager::Instance()->SearchChatEventPos(size);
    if (corner.IsInvalid())
        return false;
    for (auto place : places) {
        // The formation's positions are relative; from here on they are squares of the room.
        place.Pos = corner + place.Pos;
        chatInfoForInit.EventParamList.Add(place);
    }
    // Steps must come in scenario order, since the coroutine plays the list as it stands.
    for (auto step : master->masterRoomChatScenario->GetListWithIdOrderByScenarioIdxAsc(info->scenarioId)) {
        Anime anime = AnimeOf(static_cast<eRoomChatAnimeId>(step->animeId));
        auto affect = static_cast<eRoomChatAffect>(step->affectType);
        // A place number matters only to a Self step, which is dropped if the number points at
        // nobody. Steps for the group are kept whatever it says. The delay is in thousandths, so
        // 1500 becomes 1.5 seconds.
        bool hasPlace = step->unitPosNo >= 1 && step->unitPosNo <= places.Count();
        if (anime != Anime::NONE && (hasPlace || affect != eRoomChatAffect::Self))
            chatInfoForInit.CommandList.Add(
                {anime, affect, step->unitPosNo, step->iconId, static_cast<float>(step->delay) / 1000});
    }
    return true;
}

Shared<RoomEventUpdateBase> RoomEventDataCharaChat::CreateEvent()
{
    return MakeShared<RoomEventUpdateCharaChat>(chatInfoForInit);
}

// Whoever must be there takes his place, and the others are left to chance.
bool RoomEventUpdateCharaChat::Choose()
{
    // The shuffle is what makes the casting random; take itself just goes through the list from
    // its end.
    List<Ref<RoomCharacter>> free = FreeCharacters();
    Shuffle(free);
    List<Ref<RoomCharacter>> chosen(chatInfo.EventParamList.Count());
    // Fills one place with the first free character that fits and removes him from the list, so
    // nobody gets two places. The loop ends once the place is filled; if nobody fits, it stays
    // empty.
    auto take = [&](int place, const std::function<bool(const RoomCharacter&)>& fits) {
        for (int i = free.Count(); i-- > 0 && !chosen[place];)
            if (fits(*free[i])) {
                chosen[place] = free[i];
                free.RemoveAt(i);
            }
    };
    // Places with a fixed unit come first, otherwise a random pick could use up the very character
    // that another place requires.
    for (int i = 0; i < chosen.Count(); i++)
        if (int unitId = chatInfo.EventParamList[i].UnitId; unitId > 0)
            take(i, [unitId](const RoomCharacter& chara) { return chara.UnitId() == unitId; });
    for (int i = 0; i < chosen.Count(); i++)
        if (chatInfo.EventParamList[i].UnitId <= 0)
            take(i, [](const RoomCharacter&) { return true; });
    // Participants are added in the order of the places, which is what lets Perform find them by
    // TargetUnitIdx. One empty or unreachable place calls off the whole chat.
    for (int i = 0; i < chosen.Count(); i++) {
        const auto& place = chatInfo.EventParamList[i];
        if (!chosen[i] || !CanReach(*chosen[i], place.Pos))
            return false;
        participants.Add({chosen[i], place.Pos, place.Dir});
    }
    return true;
}

// The handle is kept because IsPlaying asks it and After stops it.
void RoomEventUpdateCharaChat::Play() { script = RoomControllerBaseSingleton::Instance()->StartRoutine(chatEvent()); }

Routine RoomEventUpdateCharaChat::chatEvent()
{
    constexpr float PAUSE = 0.25f;   // after what has none of its own
    // Everybody turns to his direction and idles for a second before the first step.
    for (const Participant& one : participants)
        one.Chara->EntryCharaCommonAnimeWithDir(Anime::ROOM_IDOL, one.Chara->AnimePersonality(), one.Dir, true, true);
    co_await Seconds(1);
    for (int i = 0; i < chatInfo.CommandList.Count(); i++) {
        Ref<RoomCharacter> performer = Perform(chatInfo.CommandList[i]);
        std::string motion = performer ? performer->PlayAnimeName() : "";
        // Waits as long as the performer still shows the motion he had right after Perform. A step
        // that nobody could perform skips this and goes on to its pause.
        while (performer && performer->IsPlayAnime(motion)) {
            // Depth is refreshed for the whole group each frame of the motion, not just for the
            // performer. References are tested again after every wait, as a character may be gone
            // by then.
            for (const Participant& one : participants)
                if (one.Chara)
                    one.Chara->UpdateDepthIgnoreFront();
            co_await NextFrame();
        }
        float wait = chatInfo.CommandList[i].WaitTimer;
        co_await Seconds(wait > 0 ? wait : PAUSE);
    }
    co_await Seconds(1);
    // ChatEnd outlasts the coroutine: IsPlaying stays true until nobody is in that state any more.
    for (const Participant& one : participants)
        if (one.Chara)
            one.Chara->ChangeState(RoomObjectBase::eState::ChatEnd);
}

static bool HasMotion(const RoomCharacter& chara, Anime anime)
{
    // The motion must exist for this character's personality; Perform passes over those who lack
    // it.
    return chara.Skeleton()->IsAnimation(anime, chara.AnimePersonality(), eRoomAnimeTiming::NONE, eRoomAnimeDir::N);
}

Ref<RoomCharacter> RoomEventUpdateCharaChat::Perform(const ChatEventCommand& command)
{
    Ref<RoomCharacter> performer;
    for (int i = 0; i < participants.Count(); i++) {
        const Participant& one = participants[i];
        // TargetUnitIdx counts from 1, so 2 means participants[1]. AllIgnoreBefore leaves out
        // whoever did the last Self step, so the others can react to him.
        bool isMeant = command.Affect == eRoomChatAffect::All ||
                       (command.Affect == eRoomChatAffect::AllIgnoreBefore && one.Chara != previous) ||
                       (command.Affect == eRoomChatAffect::Self && i == command.TargetUnitIdx - 1);
        if (!isMeant || !one.Chara || !HasMotion(*one.Chara, command.AnimeId))
            continue;
        execChatAnime(one, command);
        // With several performers the last one stays, and the coroutine waits for his motion
        // alone.
        performer = one.Chara;
    }
    // Group steps leave previous as it is, so two reactions in a row both spare the same
    // character. If the Self step found no performer, previous becomes empty and the next
    // AllIgnoreBefore reaches everybody.
    if (command.Affect == eRoomChatAffect::Self)
        previous = performer;
    return performer;
}

void RoomEventUpdateCharaChat::execChatAnime(const Participant& participant, const ChatEventCommand& command)
{
    RoomCharacter& chara = *participant.Chara;
    // The motion is played first and the idle entered after it, so the character has something to
    // return to. The coroutine notices that change as the end of the step.
    chara.PlayCharaCommonAnimeWithDir(command.AnimeId, chara.AnimePersonality(), participant.Dir, false, true);
    chara.EntryCharaCommonAnimeWithDir(Anime::ROOM_IDOL, chara.AnimePersonality(), participant.Dir, true, true);
    if (command.IconId > 0)
        RoomBalloonManager::Instance()->OpenEmotionIconBalloon(command.IconId, participant.Chara,
                                                               RoomBalloonManager::eEmotionBalloonType::Chat);
}

bool RoomEventUpdateCharaChat::After()
{
    // The coroutine works on this object's participants and commands, so it has to stop before the
    // event is wound up. The controller may already be gone when the room closes.
    if (auto controller = RoomControllerBaseSingleton::Instance())
        controller->StopRoutine(script);
    return RoomEventUpdateGathering::After();
}
