// A screen for one test, and a finger that touches it frame by frame. Places count in units from the centre.
#pragma once

#include "engine/app/Screen.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/input/UIDispatcher.h"

#include <gtest/gtest.h>

class TouchTest : public testing::Test {
protected:
    TouchTest()
    {
        Screen::SetResolution(1280, 720, false);   // another test may have had another one
        Input::Reset();
        world.onInput = [] {
            Input::BeginFrame();
            UIDispatcher::Dispatch();
        };
        root = SceneObject::Create("root");
        root->AddComponent<UIRoot>();
        SceneObject::Create("camera")->AddComponent<Camera>();
        root->AddComponent<UIDispatcher>();
    }

    static Vector2 ToPixels(float x, float y) { return {640 + x, 360 + y}; }
    void Down(float x, float y) { Input::FingerDown(0, ToPixels(x, y)); }
    void Move(float x, float y) { Input::FingerMove(0, ToPixels(x, y)); }
    void Up(float x, float y) { Input::FingerUp(0, ToPixels(x, y)); }
    void Frame(int count = 1) { world.Frames(count); }
    void Tap(float x, float y)
    {
        Down(x, y);
        Up(x, y);
        Frame(2);
    }

    TestWorld world;
    Ref<SceneObject> root;
};
