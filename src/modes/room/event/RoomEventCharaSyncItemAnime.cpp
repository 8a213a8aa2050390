/*
 * Lets several characters play together on matching items, with music of their own. Loaded sets
 * are split into lots, one for each pattern, and Choose draws a lot, finds the items and assigns
 * the characters. Play starts them and schedules the fading of the room's music; OnTiming then
 * begins the set's music, and After brings the room's music back. The flags isStopBgm and
 * isPlayBgm keep these steps from happening twice, as they can be reached from several characters
 * and from the fade routine.
 */
#include "modes/room/event/RoomEventCharaSyncItemAnime.h"

#include "core/util/Random.h"
#include "modes/room/RoomControllerBaseSingleton.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/item/RoomItemManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"

void RoomEventDataCharaSyncItemAnime::LoadSyncAnimeData(int syncAnimeId)
{
    // Loading the same set twice would add its patterns again and double their chance of being
    // drawn.
    if (syncAnimeDataDic.ContainsKey(syncAnimeId))
        return;
    auto set = ResourceManager::Instance()->LoadResourceImmediately<RoomItemSyncAnimeData>(eResourceId::ROOM_SYNC_DATA,
                                                                                           syncAnimeId);
    // A failed load isn't remembered, so a later call tries again.
    if (!set)
        return;
    syncAnimeDataDic.Add(syncAnimeId, set);
    // Each pattern is a lot of its own: a set with three patterns is drawn three times as often as
    // a set with one.
    for (int i = 0; i < set->patternList.Count(); i++)
        lotParamList.Add({set, i});
}

Shared<RoomEventUpdateBase> RoomEventDataCharaSyncItemAnime::CreateEvent()
{
    return MakeShared<RoomEventUpdateCharaSyncItemAnime>(lotParamList);
}

List<RoomEventUpdateCharaSyncItemAnime::Piece>
RoomEventUpdateCharaSyncItemAnime::searchPieces(const RoomItemSyncAnimeData::PatternParam& pattern) const
{
    // Finds an item for each role of the pattern, or answers an empty list when one is missing. It
    // compares with the current set, so Choose has to assign that first.
    List<Piece> found, chosen;
    RoomItemManager::Instance()->EachUsingItemId([&](RoomItemBase& item) {
        const RoomItemSetupData& setup = *item.SetupData();
        if (setup.syncAnimeId == set->syncAnimeId && pattern.Count(setup.syncAnimeIndex) > 0 &&
            item.IsAnimePosEnableAll())
            found.Add({item.ItemIndex(), setup.syncAnimeIndex});
    });
    // When several items could fill a role, the shuffle decides which one does.
    Shuffle(found);
    // A role may occur more than once: {0, 0, 1} needs two items of role 0 and one of role 1.
    // Taking each chosen item out of found keeps it from serving twice.
    for (int role : pattern.pattern) {
        int i = 0;
        while (i < found.Count() && found[i].role != role)
            i++;
        if (i == found.Count())
            return {};
        chosen.Add(found[i]);
        found.RemoveAt(i);
    }
    return chosen;
}

// Another pattern each time, until one fits what stands there and who is free.
bool RoomEventUpdateCharaSyncItemAnime::Choose()
{
    if (lotParamList.IsEmpty())
        return false;
    int drawn = Random::Global().Int(0, lotParamList.Count());
    set = lotParamList[drawn].set;
    pieces = searchPieces(set->patternList[lotParamList[drawn].patternIndex]);
    // The lot goes whether or not it turns out to fit, so the next call draws from the rest. It
    // must have been read by now, since its index no longer points to it.
    lotParamList.RemoveAt(drawn);
    List<Ref<RoomCharacter>> free = FreeCharacters();
    if (pieces.IsEmpty() || free.Count() < pieces.Count())
        return false;
    Shuffle(free);
    // Piece i goes to free[i] and becomes participant i; CanGoOn and Play rely on this pairing.
    // Characters beyond the number of pieces stay out.
    for (int i = 0; i < pieces.Count(); i++) {
        Ref<RoomItemBase> item = RoomItemManager::Instance()->GetRoomItem(pieces[i].itemIndex);
        RoomPos pos = item->GetAnimePos();
        // The role is checked against the list before it is used as an index. A character whose
        // personality lacks the motion, or who can't reach the item, ends the attempt; nobody else
        // is tried for that piece.
        if (pieces[i].role >= set->animeParamList.Count() ||
            !set->animeParamList[pieces[i].role].IsEnableAnime(free[i]->Personality()) || pos.IsInvalid() ||
            !CanReach(*free[i], pos))
            return false;
        bool isLeft = item->DirType() == RoomDefine::DirType::Left;
        participants.Add({free[i], pos, isLeft ? eRoomCharaMove::Left : eRoomCharaMove::Down});
    }
    return true;
}

// Nobody has taken an instrument away.
bool RoomEventUpdateCharaSyncItemAnime::CanGoOn() const
{
    // Stops the event if an item is already in animation, or if the map no longer gives the
    // participant's square to it.
    for (int i = 0; i < participants.Count(); i++)
        if (RoomItemManager::Instance()->IsItemAnimation(pieces[i].itemIndex) ||
            !RoomMapDataManager::Instance()->IsItemAnime(participants[i].Pos, pieces[i].itemIndex))
            return false;
    return true;
}

void RoomEventUpdateCharaSyncItemAnime::Play()
{
    if (set->HasMusic())
        fadeOut = RoomControllerBaseSingleton::Instance()->StartRoutine(FadeOutMusic());
    if (set->playBgmTiming == eRoomAnimeTiming::NONE)
        return;
    // All get the same callback, so OnTiming can be called once by every participant.
    for (int i = 0; i < participants.Count(); i++)
        participants[i].Chara->ChangeSyncItemAnimePlay(set, pieces[i].role, pieces[i].itemIndex, participants[i].Pos,
                                                       Bind(this, &RoomEventUpdateCharaSyncItemAnime::OnTiming));
}

Routine RoomEventUpdateCharaSyncItemAnime::FadeOutMusic()
{
    co_await Seconds(set->fadeOutBgmTiming);
    StopMusic();
}

void RoomEventUpdateCharaSyncItemAnime::StopMusic()
{
    constexpr float FADE_TIME = 2;
    // Both the fade routine and OnTiming come here, and the first does the work. A second pass
    // would save and stop again, by then with the set's own music playing.
    if (std::exchange(isStopBgm, true))
        return;
    auto sounds = SoundManager::Instance();
    // Saved before the stop, so that ResumeMusic can later ask where to go on.
    ViewManager::Instance()->Interruption.SaveSuspendBgm(sounds->LastPlayedBgm());
    sounds->StopBgm(FADE_TIME);
}

// The first who comes to that part begins the music for all.
void RoomEventUpdateCharaSyncItemAnime::OnTiming(eRoomAnimeTiming timing)
{
    // The timing is compared first, so that an earlier part of the animation doesn't use up the
    // flag.
    if (timing != set->playBgmTiming || std::exchange(isPlayBgm, true) || !set->HasMusic())
        return;
    // The fade may not have come yet: with fadeOutBgmTiming 5 and this part reached after 3
    // seconds, the room's music stops here, and the routine finds its work done at 5.
    StopMusic();
    SoundManager::Instance()->PlayBGM(set->bgmCueSheetName, set->bgmCueName, 0, 0, false);
}

void RoomEventUpdateCharaSyncItemAnime::ResumeMusic()
{
    auto screens = ViewManager::Instance();
    auto sounds = SoundManager::Instance();
    // NowAudioPlayBack still names the room's music, as OnTiming doesn't store its own there. A
    // copy is taken because the field is replaced below while the old names are still needed.
    const AudioPlayback own = screens->NowAudioPlayBack;
    auto start = static_cast<float>(screens->Interruption.GetResumeTime(own.CueSheetName, own.CueName));
    screens->NowAudioPlayBack = sounds->PlayBGM(own.CueSheetName, own.CueName, SoundManager::BGM_COMMON_FADE_TIME,
                                                0, true, 0, true, start);
    // The set's cue sheet is removed unless the room's music, just started again, comes from the
    // same one.
    if (set->bgmCueSheetName != own.CueSheetName)
        sounds->RemoveCueSheet(set->bgmCueSheetName);
}

bool RoomEventUpdateCharaSyncItemAnime::After()
{
    // The fade routine is stopped first; left running, it could silence the room's music after the
    // event. If it never got to StopMusic, isStopBgm is false and there is nothing to resume.
    if (auto controller = RoomControllerBaseSingleton::Instance())
        controller->StopRoutine(fadeOut);
    if (isStopBgm)
        ResumeMusic();
    return RoomEventUpdateGathering::After();
}
