/*
 * Moves a course's ground behind the screen. Init measures ground and screen once, Update then
 * takes the new position either from the course itself or from the finger, and both ways end in
 * Clamp before the ground is moved. Until Init has handed over a course, Update does nothing.
 */
#include "modes/dungeon/course/DungeonCourseController.h"

#include "engine/scene/World.h"
#include "engine/ui/UIWidget.h"
#include "modes/dungeon/course/DungeonCourse.h"
#include "rules/TutorialState.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

void DungeonCourseController::Init(Ref<DungeonCourse> course)
{
    constexpr int EVEN = 2;
    dungeonCourse = course;
    touchMgr->SetMultiTouchOff();
    Vector2 screen = viewMgr->ActiveScreenSizeInUIRoot();
    UIWidget& size = *course->ViewSize();
    // Even and always wider than the screen: a screen of 640 or 641 gives 642. A ground that is
    // larger already keeps its size.
    size.SetWidth(std::max(size.Width(), static_cast<int>(screen.x) / EVEN * EVEN + EVEN));
    size.SetHeight(std::max(size.Height(), static_cast<int>(screen.y) / EVEN * EVEN + EVEN));
    screenHalf = screen * 0.5f;
    groundHalf = Vector2{static_cast<float>(size.Width()), static_cast<float>(size.Height())} * 0.5f;
    Vector3 middle = size.sceneObject->LocalPosition();
    groundMiddle = {middle.x, middle.y};
}

Vector2 DungeonCourseController::Clamp(Vector2 position, Vector2 middle, Vector2 groundHalf, Vector2 screenHalf)
{
    Vector2 free{std::max(0.0f, groundHalf.x - screenHalf.x), std::max(0.0f, groundHalf.y - screenHalf.y)};
    // A ground half of 1150 and a screen half of 360 leave 790 each way; with the middle at -200,
    // y may go from -590 to 990.
    return {std::clamp(position.x, -free.x - middle.x, free.x - middle.x),
            std::clamp(position.y, -free.y - middle.y, free.y - middle.y)};
}

void DungeonCourseController::Update()
{
    bool isCovered = dialogMgr->IsOpen() && !TutorialState::IsFirstDungeonTutorial();
    if (!dungeonCourse || isCovered)
        return;
    SceneObject& ground = *dungeonCourse->Ground();
    Vector2 position{ground.LocalPosition().x, ground.LocalPosition().y};
    if (dungeonCourse->isPositionSet || dungeonCourse->isSliding) {
        // The ground goes against the camera. A position that was set counts for one frame, a
        // slide for as long as it lasts.
        position = dungeonCourse->CameraPosition * -1.0f;
        dungeonCourse->isPositionSet = false;
    } else if (dungeonCourse->isOperationPermitted && !TutorialState::IsActive()) {
        position = FollowFinger(position);
    } else {
        return;
    }
    position = Clamp(position, groundMiddle, groundHalf, screenHalf);
    ground.SetLocalPosition({position.x, position.y, 0});
}

Vector2 DungeonCourseController::FollowFinger(Vector2 position)
{
    constexpr float MOMENT_TIME = 1, FASTER = 2, HOLD = 0.7f, LEAST = 2;
    if (!touchMgr->IsNone()) {
        float unitsPerPixel = viewMgr->ActiveScreenWidthInUIRoot() / viewMgr->ActiveScreenWidth();
        momentMoveTime = MOMENT_TIME;
        momentVec = touchMgr->GetTouchVec() * (HOLD * unitsPerPixel);
        // A finger that rests also wipes out what would run on after it lets go.
        if (momentVec.Length() < LEAST)
            momentVec = {};
        return position + momentVec;
    }
    // Falls from 1 to 0 in half a second, and the last step shrinks with it.
    momentMoveTime = std::max(0.0f, momentMoveTime - FASTER * World::Current().DeltaTime());
    return position + momentVec * momentMoveTime;
}
