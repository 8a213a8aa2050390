// A small scene among one to five characters: they come together on a free square, and play steps that stand in the tables
// (content/master/room_life.txt).
#pragma once

#include "modes/room/event/RoomEventGathering.h"

struct ChatEventCommand {
    eSkeletonCharacterAnimeId AnimeId;
    eRoomChatAffect Affect;
    int TargetUnitIdx;   // of the participants, from 1
    int IconId;          // 0: none
    float WaitTimer;     // seconds after it
};

struct ChatInfo {
    struct ChatEventParam {
        RoomPos Pos;
        eRoomCharaMove Dir;
        int UnitId;   // who must take this place; 0: anybody
    };
    List<ChatEventParam> EventParamList;
    List<ChatEventCommand> CommandList;
};

class RoomEventDataCharaChat final : public RoomEventDataBase {
public:
    static eSkeletonCharacterAnimeId AnimeOf(eRoomChatAnimeId chatAnimeId);   // NONE: there is no such motion

    bool IsEnableExec() override;
    Shared<RoomEventUpdateBase> CreateEvent() override;
    bool makeChatInfo(int chatInfoId);   // false: it can't be played now

private:
    ChatInfo chatInfoForInit;
};

class RoomEventUpdateCharaChat final : public RoomEventUpdateGathering {
public:
    explicit RoomEventUpdateCharaChat(const ChatInfo& chatInfo)
        : RoomEventUpdateGathering(CHAT_GATHERING), chatInfo(chatInfo)
    {
    }
    bool After() override;

private:
    bool Choose() override;
    void Play() override;
    bool IsPlaying() const override { return script.IsRunning() || IsAnybodyIn(RoomObjectBase::eState::ChatEnd); }

    Routine chatEvent();
    Ref<RoomCharacter> Perform(const ChatEventCommand& command);   // answers the last who does something
    void execChatAnime(const Participant& participant, const ChatEventCommand& command);

    ChatInfo chatInfo;
    Routine script;
    Ref<RoomCharacter> previous;   // who did something alone last
};
