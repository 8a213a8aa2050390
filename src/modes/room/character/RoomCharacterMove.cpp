/*
 * Turns a direction between cells into a side, a mirroring and a way on the screen, and plays
 * motions with them. LookOf holds these together, so that picture and movement can't disagree; a
 * step hands the way back to its caller, who does the moving.
 */
#include "modes/room/character/RoomCharacterMove.h"

#include "modes/room/data/RoomGeometry.h"

using Anime = eSkeletonCharacterAnimeId;

struct Look {
    eRoomAnimeDir side;
    Vector3 scale;
    Vector2 way;   // to the next cell
};

static const Look* LookOf(eRoomCharaMove moveType)
{
    using namespace RoomDefine;
    constexpr float X = MASS_WIDTH, Y = MASS_HEIGHT;
    // Both ways up use side B and both ways down N; the left ones are mirrored. With a width of 10
    // and a height of 5, Up leads by (-10, 5) and Down by (10, -5), exactly back.
    static const Look UP{eRoomAnimeDir::B, SCAL_REVERSE_X, {-X, Y}}, LEFT{eRoomAnimeDir::N, SCAL_REVERSE_X, {-X, -Y}},
        RIGHT{eRoomAnimeDir::B, SCAL_FORWARD_X, {X, Y}}, DOWN{eRoomAnimeDir::N, SCAL_FORWARD_X, {X, -Y}};
    switch (moveType) {
    case eRoomCharaMove::Up: return &UP;
    case eRoomCharaMove::Left: return &LEFT;
    case eRoomCharaMove::Right: return &RIGHT;
    case eRoomCharaMove::Down: return &DOWN;
    default: return nullptr;
    }
}

Vector2 RoomCharacterMove::Play(Anime animeId, eRoomCharaMove moveType)
{
    MoveType = moveType;
    RoomUtil::PlayCharaCommonAnimeWithDir(*skeletonCtrl, animeId, personal, moveType, true, true);
    // The type must be one of the four directions: None and Invalid have no Look.
    return LookOf(moveType)->way;
}

Vector2 RoomCharacterMove::Play(eRoomCharaMove moveType) { return Play(Anime::ROOM_WALK, moveType); }
Vector2 RoomCharacterMove::PlayRun(eRoomCharaMove moveType) { return Play(Anime::ROOM_RUN, moveType); }

void RoomUtil::PlayCharaCommonAnimeWithDir(RoomSkeletonController& skeletonCtrl, Anime animeId,
                                           eRoomPersonality personal, eRoomCharaMove moveType, bool loop,
                                           bool execMotionMix)
{
    // Without a direction neither motion nor scale changes.
    if (const Look* look = LookOf(moveType)) {
        skeletonCtrl.PlayAnimeNoOverlap(animeId, personal, look->side, loop, execMotionMix);
        skeletonCtrl.sceneObject->SetLocalScale(look->scale);
    }
}

void RoomUtil::EntryCharaCommonAnimeWithDir(RoomSkeletonController& skeletonCtrl, Anime animeId,
                                            eRoomPersonality personal, eRoomCharaMove moveType, bool loop,
                                            bool execMotionMix)
{
    if (const Look* look = LookOf(moveType)) {
        skeletonCtrl.EntryAnime(animeId, personal, look->side, loop, 0, execMotionMix);
        // The mirroring takes effect at once, even though the motion goes through EntryAnime.
        skeletonCtrl.sceneObject->SetLocalScale(look->scale);
    }
}
