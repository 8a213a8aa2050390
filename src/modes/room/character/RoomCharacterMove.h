// One step of somebody who walks or runs: the motion for its direction, and how far it leads.
#pragma once

#include "modes/room/character/RoomSkeletonController.h"

// To the next cell, as seen on the screen: up to the left, down to the left, up to the right, down to the right
NAMED_ENUM(eRoomCharaMove, Invalid = -1, None, Up, Left, Right, Down)

class RoomCharacterMove {
public:
    RoomCharacterMove(Ref<RoomSkeletonController> skeleton, eRoomPersonality aiType)
        : skeletonCtrl(skeleton), personal(aiType)
    {
    }

    Vector2 Play(eRoomCharaMove moveType);      // the way that it leads
    Vector2 PlayRun(eRoomCharaMove moveType);

    eRoomCharaMove MoveType = eRoomCharaMove::Up;   // of the last step

private:
    Vector2 Play(eSkeletonCharacterAnimeId animeId, eRoomCharaMove moveType);

    Ref<RoomSkeletonController> skeletonCtrl;
    eRoomPersonality personal;
};

namespace RoomUtil {

// A motion towards a neighbouring cell: seen from the front or from behind, and mirrored.
void PlayCharaCommonAnimeWithDir(RoomSkeletonController& skeletonCtrl, eSkeletonCharacterAnimeId animeId,
                                 eRoomPersonality personal, eRoomCharaMove moveType, bool loop, bool execMotionMix);
void EntryCharaCommonAnimeWithDir(RoomSkeletonController& skeletonCtrl, eSkeletonCharacterAnimeId animeId,
                                  eRoomPersonality personal, eRoomCharaMove moveType, bool loop, bool execMotionMix);

}
