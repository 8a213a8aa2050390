/*
 * Brings a character to a piece of furniture and plays a motion with it in the parts IN, MID and
 * OUT. RoomItemPlace marks the place as used, and both the walk and the play take it in Init and
 * leave it in After. The play looks up which parts exist, then Update advances character and item
 * by the same time and starts the next part whenever the last has ended. Derived classes supply
 * names, sounds and the actual playing. The item may vanish at any time, so it is checked again
 * before use.
 */
#include "modes/room/character/RoomStateCharaItem.h"

#include "engine/scene/World.h"
#include "modes/room/RoomControllerBaseSingleton.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/item/RoomItemManager.h"
#include "skeleton/SkeletonDefine.h"

using enum eRoomAnimeTiming;

RoomItemPlace::RoomItemPlace(int itemIndex, int itemAnimePosNo, RoomPos pos, bool isReverse)
    : item(RoomItemManager::Instance()->GetRoomItem(itemIndex)), animePosNo(itemAnimePosNo), pos(pos),
      isReverse(isReverse)
{
}

bool RoomItemPlace::CanBeUsed() const
{
    return item && !item->IsNowLevelUp() && RoomMapDataManager::Instance()->IsItemAnime(pos, item->ItemIndex());
}

// The item must exist here; callers check it first.
void RoomItemPlace::Take() const
{
    item->SetAnimeFlag(animePosNo, true);
    RoomMapDataManager::Instance()->AnimeUseOn(pos);
}

// He may still stand there.
void RoomItemPlace::Leave(const RoomCharacter& chara) const
{
    auto map = RoomMapDataManager::Instance();
    // The item may be gone by now, but the cells must be set right all the same.
    if (item)
        item->SetAnimeFlag(animePosNo, false);
    map->AnimeUseOff(pos);
    map->WaitOff(chara.Pos);
}

// The way was looked for when the place was chosen. To lead there it must be free for a moment.
void RoomStateCharaItemMove::Init()
{
    mapDataMgr.WaitOn(charaIns.Pos);
    mapDataMgr.AnimeUseOff(place.pos);
    searchRoute(place.pos, false, charaIns.IsFrontDepth());
    if (place.item)
        place.Take();
    else
        charaIns.ChangeWaitAI();
}

void RoomStateCharaItemMove::Update()
{
    // Between two cells nothing is checked. On each cell he reaches an event goes first, and then
    // the place must still be usable, or he gives up there.
    if (!updateCommonBefore() || charaIns.RunAIEvent())
        return;
    if (RoomControllerBaseSingleton::Instance()->IsChangeItemAnimeEnable() && place.CanBeUsed())
        updateCommonAfter();
    else
        charaIns.ChangeWaitAI();
}

void RoomStateCharaItemMove::finishMove()
{
    // Checked again, because the walk also finishes without passing the check in Update when he is
    // at the target from the start.
    if (place.CanBeUsed())
        charaIns.ChangeItemAnime(place.item->ItemIndex(), place.animePosNo, place.pos, place.isReverse);
    else
        charaIns.ChangeWaitAI();
}

void RoomStateCharaItemMove::After()
{
    RoomStateCharaWalk::After();
    // The place is left on arrival as well; the state that plays with the item takes it anew in
    // its own Init.
    place.Leave(charaIns);
    charaIns.ClearItemEffect();
}

void RoomStateCharaPlay::Init()
{
    // Cleared before the check below, so that when the item can't be used nothing from an earlier
    // play is continued. SetUseItemIndex isn't reached then either, which is how After knows there
    // is nothing to undo.
    playAnimeDic.Clear();
    playAnimeTiming = NONE;
    isPlayingItemAnime = false;
    if (!place.CanBeUsed())
        return;
    place.Take();
    charaIns.SetUseItemIndex(place.item->ItemIndex());
    place.item->AddUseCharaIndex(&charaIns);
    itemDirType = place.item->DirType();
    if (place.isReverse)
        itemDirType = itemDirType == RoomDefine::DirType::Left ? RoomDefine::DirType::Right : RoomDefine::DirType::Left;
    RoomUtil::RotateRoomObj(*charaIns.sceneObject, itemDirType);
    // Loading comes before the search, since the search keeps only those names that IsAnimation
    // knows.
    LoadAnimation();
    searchPlayAnime();
    isPlayingItemAnime = PlayItem();
}

void RoomStateCharaPlay::registPlayAnimeDic(eRoomAnimeTiming timing, int number, bool isRandom)
{
    using enum eRoomPersonality;
    // Tried in this order: his own nature, the default nature with the same number, and the
    // default with number 0. If none exists, the part stays out of the dictionary.
    struct {
        eRoomPersonality nature;
        int number;
        bool isRandom;
    } const TRIES[] = {{charaIns.Personality(), number, isRandom}, {DEF, number, isRandom}, {DEF, 0, false}};
    for (auto [nature, variant, isDrawn] : TRIES)
        if (std::string name = AnimeNameOf(nature, variant, timing, isDrawn); charaIns.IsAnimation(name)) {
            // The index for sounds and repetitions follows what was found: a drawn variant 3 gives
            // 3, even under the default nature, while an undrawn one gives the value of the nature
            // that matched.
            playAnimeDic.Set(timing, {variant, name, isDrawn ? variant : static_cast<int>(nature)});
            return;
        }
}

void RoomStateCharaPlay::searchPlayAnime()
{
    RoomItemBase& item = *place.item;
    bool isRandom = Choice().IsRandomAnime();
    int number = isRandom ? Choice().LotRandomNo(AnimeId(), item.OldPlayAnimeId, item.OldRandomAiNo)
                          : static_cast<int>(charaIns.Personality());
    // Remembered on the item, not on the character, so the next draw takes the last one into
    // account whoever uses it.
    item.OldPlayAnimeId = AnimeId();
    item.OldRandomAiNo = number;
    // Goes backwards, so the last hit is the earliest part there is. With only MID and OUT
    // present, playing starts at MID.
    for (eRoomAnimeTiming timing : {OUT, MID, IN}) {
        registPlayAnimeDic(timing, number, isRandom);
        if (playAnimeDic.ContainsKey(timing))
            playAnimeTiming = timing;
    }
    isFirstMid = true;
    if (const PlayAnimeData* mid = playAnimeDic.TryGet(MID))
        midAnimeLoopCountDownNum = Choice().GetLoopNum(mid->PersonalIndex);
}

// A part that is missing ends it there.
bool RoomStateCharaPlay::PlayItem()
{
    const PlayAnimeData* anime = playAnimeDic.TryGet(playAnimeTiming);
    if (!anime || !place.item)
        return false;
    eRoomAnimeTiming timing = playAnimeTiming;
    charaIns.SetDepthDirect(place.item->NowDepth() + static_cast<int>(eRoomDrawDepth::Chara));
    charaIns.SetUseSkeletonSyncUpdate(true);
    charaIns.StopAnime(0);
    PlayWithItem(*anime, timing);
    // The middle part repeats, but its sound is played in the first round only. The exchange is
    // reached for MID alone, so IN doesn't use up the flag.
    if (timing != MID || std::exchange(isFirstMid, false))
        playItemSe(timing);
    // Chooses the part for the next call. A count of 3 falls to 2, 1 and 0, so MID is played three
    // times before OUT; a count of 1 or less still plays it once.
    if (timing == IN)
        playAnimeTiming = MID;
    else if (timing == OUT)
        playAnimeTiming = NONE;
    else if (--midAnimeLoopCountDownNum < 1)
        playAnimeTiming = OUT;
    return true;
}

void RoomStateCharaPlay::playItemSe(eRoomAnimeTiming timing)
{
    auto [cueSheet, hash] = CueSheet();
    int index = playAnimeDic[timing].PersonalIndex;
    // A variant without an entry in the list is simply silent.
    if (!RoomUtil::IsValidCueAndCueSheetName(cueSheet) || index >= Choice().animeParamList.Count())
        return;
    const auto& param = Choice().animeParamList[index];
    const std::string& cue = timing == IN ? param.inSeName : timing == MID ? param.middleSeName : param.ousSeName;
    if (RoomUtil::IsValidCueAndCueSheetName(cue))
        charaIns.PlayItemSe(cueSheet, hash, cue);
}

void RoomStateCharaPlay::Update()
{
    if (!place.item)
        return charaIns.ChangeWaitAIWithInitEvent();
    float seconds = World::Current().DeltaTime();
    // Both get the same time in the same frame, which keeps their motions in step.
    charaIns.SyncSkeletonUpdate(seconds);
    place.item->SyncUpdate(seconds);
    // When there is no further part the flag falls, and OnPlayed is called in this same frame and
    // in those that follow.
    if (isPlayingItemAnime && !charaIns.IsAnime())
        isPlayingItemAnime = PlayItem();
    if (!isPlayingItemAnime)
        OnPlayed();
}

void RoomStateCharaPlay::After()
{
    if (!charaIns.IsUseItem())
        return;   // it was gone before he began
    charaIns.SetUseSkeletonSyncUpdate(false);
    charaIns.CloseBalloon(true);
    // Only the item's own part depends on it still being there; the character is always cleared up
    // below.
    if (place.item) {
        place.item->RemoveUseCharaIndex(&charaIns);
        place.item->StopAnimation();
    }
    place.Leave(charaIns);
    charaIns.InitUseItemIndex();
    charaIns.RemoveSkeletonItemAnimationImmediately();
    charaIns.UpdateDepth();
    charaIns.StopItemSe();
    charaIns.ClearItemEffect();
}

void RoomStateCharaItemAnime::Init()
{
    // Must be set before the base Init, which already plays the first part and may use the voice
    // up.
    itemVoiceId = place.item ? Data().itemVoiceId : -1;
    RoomStateCharaPlay::Init();
}

std::string RoomStateCharaItemAnime::AnimeNameOf(eRoomPersonality nature, int number, eRoomAnimeTiming timing,
                                                 bool isRandom) const
{
    return SkeletonDefine::GetRoomItemAnimeName(AnimeId(), static_cast<int>(nature), number, static_cast<int>(timing),
                                                static_cast<int>(eRoomAnimeDir::N), isRandom);
}

void RoomStateCharaItemAnime::PlayWithItem(const PlayAnimeData& anime, eRoomAnimeTiming timing)
{
    // The exchange leaves -1 behind: with a voice of 12 set for MID the first round says 12 and
    // the repeats get -1.
    int voiceId = timing == Data().voiceTiming ? std::exchange(itemVoiceId, -1) : -1;
    charaIns.PlayItemAnime(anime.AnimeName, timing, itemDirType, voiceId);
    place.item->PlayAnimation(charaIns.Personality(), anime.PersonalNo, timing, itemDirType);
}

// He finishes his sentence.
void RoomStateCharaItemAnime::OnPlayed()
{
    // While the voice lasts the state isn't left, and this is asked again every frame.
    if (charaIns.IsPlayingVoice())
        charaIns.PlayIdol();
    else
        charaIns.ChangeWaitAI();
}
