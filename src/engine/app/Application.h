// The program as the system sees it: its life, its frame rate, its folder, and what it asks of the device around it.
#pragma once

#include "engine/base/Math.h"

#include <functional>
#include <string>

class World;

// A component that also derives from this hears what happens to the program, while its object is active.
class ApplicationListener {
public:
    virtual ~ApplicationListener() = default;
    virtual void OnApplicationPause(bool /*isPaused*/) {}   // the window was hidden or shown again
    virtual void OnApplicationFocus(bool /*hasFocus*/) {}
    virtual void OnApplicationQuit() {}
    virtual void OnLowMemory() {}

    static void TellAll(const std::function<void(ApplicationListener&)>& event);
};

namespace Application {

// Runs the frames of the current world until Quit, and answers the exit status. The launch options say whether there
// is a window, and whether a script plays.
int Run();

// Gives a world its input and its drawing. Run does so itself; tests of whole screens need it.
void Connect(World& world);

// Ends the program after this frame; every listener hears of it first. The first status counts.
void Quit(int status = 0);
bool IsQuitting();

// In frames a second, always positive: much code divides by it.
int TargetFrameRate();
void SetTargetFrameRate(int framesPerSecond);
void SetVSync(bool on);

// A PNG file of what the game shows now, also where there is no screen.
void CaptureScreenshot(const std::string& path);
bool BeginDrawing();   // for what comes before a picture there; false when something draws already

std::string Version();

// The program's own writable folder: main and tests set it.
const std::string& DataFolder();
void SetDataFolder(const std::string& folder);

// The device itself counts as a local network: the game's server may run on it.
enum Reachability { NOT_REACHABLE, CARRIER_NETWORK, LOCAL_NETWORK };
Reachability InternetReachability();

// Opens a link in the device's own program for it. Without a window it only takes note.
void OpenURL(const std::string& url);

std::string Clipboard();
void SetClipboard(const std::string& text);

// While a text field has the focus. Input methods show their candidates beside `field`, in pixels like touches.
void BeginTextInput(Rect field);
void EndTextInput();

}
