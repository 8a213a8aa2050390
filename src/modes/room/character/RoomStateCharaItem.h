// What a character does with furniture: he goes there, and plays a motion of three parts with it. He and the item move in
// step, and the item's sounds, effects and words come along.
#pragma once

#include "modes/room/character/RoomStateChara.h"
#include "modes/room/item/RoomItemBase.h"

// The place from which an item is used
struct RoomItemPlace {
    RoomItemPlace() = default;
    RoomItemPlace(int itemIndex, int itemAnimePosNo, RoomPos pos, bool isReverse);

    bool CanBeUsed() const;   // the item is still there, and nobody works on it
    void Take() const;        // for one alone
    void Leave(const RoomCharacter& chara) const;

    Ref<RoomItemBase> item;
    int animePosNo = 0;
    RoomPos pos;              // where he stands
    bool isReverse = false;   // he uses it from its other side
};

class RoomStateCharaItemMove final : public RoomStateCharaWalk {
public:
    using RoomStateCharaWalk::RoomStateCharaWalk;
    void Setup(const RoomItemPlace& newPlace) { place = newPlace; }

    void Init() override;
    void Update() override;
    void After() override;

private:
    void finishMove() override;

    RoomItemPlace place;
};

// For one item, and for several that are used together
class RoomStateCharaPlay : public RoomStateCharaBase {
public:
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override;
    void Update() override;
    void After() override;

protected:
    struct PlayAnimeData {
        int PersonalNo;          // the variant
        std::string AnimeName;
        int PersonalIndex;       // of its sounds and its repetitions
    };

    // What is played. Its name goes by the nature, and by a variant when one is drawn.
    virtual const RoomAnimeChoice& Choice() const = 0;
    virtual int AnimeId() const = 0;
    virtual std::string AnimeNameOf(eRoomPersonality nature, int number, eRoomAnimeTiming timing,
                                    bool isRandom) const = 0;
    virtual void LoadAnimation() = 0;
    virtual void PlayWithItem(const PlayAnimeData& anime, eRoomAnimeTiming timing) = 0;
    virtual std::pair<std::string, int> CueSheet() const = 0;   // of the sounds, with its hash
    virtual void OnPlayed() = 0;   // the last part is over; every frame until he turns to something else

    RoomItemPlace place;
    RoomDefine::DirType itemDirType = RoomDefine::DirType::Max;   // where he looks

private:
    void searchPlayAnime();
    void registPlayAnimeDic(eRoomAnimeTiming timing, int number, bool isRandom);
    bool PlayItem();   // the next part; false: there is none
    void playItemSe(eRoomAnimeTiming timing);

    Dictionary<eRoomAnimeTiming, PlayAnimeData> playAnimeDic;
    eRoomAnimeTiming playAnimeTiming = eRoomAnimeTiming::NONE;   // the next one
    int midAnimeLoopCountDownNum = 0;
    bool isFirstMid = true, isPlayingItemAnime = false;
};

class RoomStateCharaItemAnime final : public RoomStateCharaPlay {
public:
    using RoomStateCharaPlay::RoomStateCharaPlay;
    void Setup(const RoomItemPlace& newPlace) { place = newPlace; }
    void Init() override;

private:
    const RoomAnimeChoice& Choice() const override { return Data(); }
    int AnimeId() const override { return place.item->SetupData()->animeId; }
    std::string AnimeNameOf(eRoomPersonality nature, int number, eRoomAnimeTiming timing, bool isRandom) const override;
    void LoadAnimation() override { charaIns.LoadSkeletonItemAnimationImmediately(AnimeId()); }
    void PlayWithItem(const PlayAnimeData& anime, eRoomAnimeTiming timing) override;
    std::pair<std::string, int> CueSheet() const override { return {Data().cueSheetName, Data().cueSheetNameHash}; }
    void OnPlayed() override;

    const RoomItemAnimeData& Data() const { return place.item->SetupData()->animeData; }

    int itemVoiceId = -1;   // said once
};
