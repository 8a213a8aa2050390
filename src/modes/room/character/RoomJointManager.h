// The hand that carries somebody through the room. He hangs from it and swings as it moves, and it notices when it
// shakes him.
#pragma once

#include "core/Singleton.h"
#include "modes/room/RoomSpriteController.h"

class RoomJointManager final : public Singleton<RoomJointManager> {
public:
    void Create();   // the pictures of the hand, in the scene of the room

    void SetChild(Ref<SceneObject> childObj);   // he hangs from it, where he is
    void InitParam(float x, float y);           // lets go, and waits there
    void UpdatePos();                           // every frame, with the finger
    bool IsMoveMax() const { return moveLength > MOVE_LENGTH_MAX; }   // it has gone far in the last second

    void SetActiveFingerClose(bool active) { fingerClose->SetActive(active); }
    void StartFadeFingerOpen();   // it has let go, and is gone soon

private:
    static constexpr int MOVE_LENGTH_FRAME = 30;   // of a 30th second each, however often the screen is drawn
    static constexpr float MOVE_LENGTH_MAX = 3500, FADE_TIME = 0.2f;

    void CountMove(float seconds);
    void Swing(float seconds, float movedX);

    Ref<SceneObject> baseGameObj, gameObj;   // the hand, and who hangs from it
    Ref<RoomSpriteController> fingerOpen, fingerClose;
    float angle = 0, speed = 0;              // radians
    float moveLength = 0;                    // of all these
    List<float> frameLengths;
    float frameTime = 0;                     // of the last one
};
