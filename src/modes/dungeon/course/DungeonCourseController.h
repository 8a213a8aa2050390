// Lets a finger move a dungeon's course, which runs on for a while. During the walk it follows the way.
#pragma once

#include "core/ManagerSingleton.h"

class DungeonCourse;

class DungeonCourseController final : public Component, protected ManagerReferences {
public:
    void Init(Ref<DungeonCourse> course);

    // As far as a ground of this half size can go so that no edge of it is seen. Its middle may lie elsewhere.
    static Vector2 Clamp(Vector2 position, Vector2 middle, Vector2 groundHalf, Vector2 screenHalf);

private:
    void Wake() override { FindManagers(); }
    void Update() override;
    Vector2 FollowFinger(Vector2 position);

    Ref<DungeonCourse> dungeonCourse;
    Vector2 screenHalf, groundHalf, groundMiddle;
    Vector2 momentVec;
    float momentMoveTime = 0;   // of what it still runs on
};
