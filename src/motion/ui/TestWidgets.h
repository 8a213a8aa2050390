// All kinds of widgets on a screen, for one test: fingers, keys and the mouse reach them as in the game. Places count
// in units of the asset, from the middle of the screen.
#pragma once

#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/ui/input/UIDispatcher.h"
#include "motion/runtime/TestMotion.h"
#include "motion/ui/VxUIBase.h"

#include <fstream>
#include <sstream>

inline std::string ReadMotion(const std::string& name)
{
    std::stringstream text;
    text << std::ifstream("src/motion/ui/" + name + "_test.motion").rdbuf();
    return text.str();
}

struct WidgetStage : MotionStage {
    WidgetStage()
    {
        Input::Reset();
        world.onInput = [] {
            Input::BeginFrame();
            UIDispatcher::Dispatch();
        };
        camera = SceneObject::Create("camera")->AddComponent<Camera>();
        camera->sceneObject->AddComponent<UIDispatcher>();
    }
    ~WidgetStage() { Input::Reset(); }

    void PlaceAll()
    {
        root = Place(ReadMotion("Widgets"));
        Frames(2);
    }
    template <class T>
    Ref<T> Widget(const std::string& path)
    {
        return root->FindUI<T>(*root->sceneObject, path);
    }

    static Vector2 Pixel(Vector2 place) { return {640 + place.x, 360 + place.y}; }
    void Down(Vector2 place, int finger = 0) { Input::FingerDown(finger, Pixel(place)); }
    void Up(Vector2 place, int finger = 0) { Input::FingerUp(finger, Pixel(place)); }
    void Tap(Vector2 place)
    {
        Down(place);
        Up(place);
        Frames(2);
    }
    void Move(Vector2 from, Vector2 to, int frames = 10, int finger = 0)   // of a finger that is down
    {
        for (int i = 1; i <= frames; i++) {
            Input::FingerMove(finger, Pixel(Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames))));
            Frames(1);
        }
    }
    void Press(const std::string& key)
    {
        Input::HoldKey(key);
        Frames(2);
        Input::ReleaseKey(key);
        Frames(2);
    }

    // Writes down which of a widget's hooks are called.
    void Hear(const Ref<VxUIBase>& widget, VxUIHooks hook, const std::string& name)
    {
        widget->Hook(hook).action = Bind(widget, [this, name] { heard += name + " "; });
    }
    std::string Heard() { return std::exchange(heard, ""); }

    Ref<Camera> camera;
    Ref<VxRoot> root;
    std::string heard;
};
