#include "engine/app/Application.h"
#include "engine/app/Clock.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/Screen.h"
#include "engine/app/ScriptRunner.h"
#include "engine/app/Window.h"
#include "engine/input/Input.h"
#include "engine/render/Renderer.h"
#include "engine/scene/World.h"
#include "engine/ui/Letters.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/input/UIDispatcher.h"

#include <algorithm>
#include <chrono>
#include <csignal>
#include <optional>
#include <thread>

// A longer frame counts as this long: after a hitch, tweens still run instead of being over, and the battle, which
// works off all the time that it is given, doesn't owe more with each frame. It must stay well above 1.5 frames at 30
// a second, by which screens notice that the device is busy.
constexpr double LONGEST_FRAME = 0.25;

static int targetFrameRate = 60;
static bool isVSyncOn = true;
static std::optional<int> quitStatus;
static volatile std::sig_atomic_t stoppedBy = 0;

void Application::Quit(int status)
{
    if (!quitStatus)
        quitStatus = status;
}

bool Application::IsQuitting() { return quitStatus || stoppedBy; }

int Application::TargetFrameRate() { return targetFrameRate; }
void Application::SetTargetFrameRate(int framesPerSecond) { targetFrameRate = std::max(framesPerSecond, 1); }

void Application::SetVSync(bool on)
{
    isVSyncOn = on;
    Window::SetVSync(on);
}

static void OpenWindow(bool isHidden)
{
    Window::Open(Screen::Width(), Screen::Height(), isHidden);
    Renderer::Start(Window::Handle());
    Renderer::SetGlyphs(&Letters::Atlas());
    Window::SetVSync(isVSyncOn);
}

void Application::Connect(World& world)
{
    world.onInput = [] {
        Input::BeginFrame();
        UIDispatcher::Dispatch();
    };
    world.onDraw = [] {
        UIPanel::UpdateAll();
        if (Window::IsShown())
            Renderer::DrawFrame();
    };
}

bool Application::BeginDrawing()
{
    if (!Renderer::IsResting())
        return false;
    if (!Window::Handle())
        OpenWindow(true);
    Renderer::Rest(false);
    return true;
}

void Application::CaptureScreenshot(const std::string& path)
{
    BeginDrawing();
    UIPanel::UpdateAll();
    Renderer::DrawFrame();
    Renderer::SavePicture(path);
    Renderer::Rest(!Window::IsShown());
}

// Frames start at the target rate. The display sets the exact beat, so each is let go half a picture of it early.
static void WaitForFrame()
{
    static double due = 0;
    double period = 1.0 / targetFrameRate;
    due = std::max(due + period, Clock::RealNow() - period);   // the time of a slow frame isn't made up for
    double early = Window::IsShown() && isVSyncOn ? std::min(Window::RefreshTime(), period) / 2 : 0;
    std::this_thread::sleep_for(std::chrono::duration<double>(due - early - Clock::RealNow()));
}

static bool RunLiveFrame()
{
    static double lastStart = 0;
    WaitForFrame();
    if (Window::IsShown())
        Window::HandleEvents();
    double start = Clock::RealNow();
    World::Current().Frame(static_cast<float>(std::min(start - lastStart, LONGEST_FRAME)));
    lastStart = start;
    if (Window::IsShown())
        Renderer::Present();
    return !Application::IsQuitting();
}

static bool RunSimulatedFrame()
{
    float delta = 1.0f / targetFrameRate;
    Clock::Advance(delta);
    World::Current().Frame(delta);
    return !Application::IsQuitting();
}

static void HandleSignals()
{
    struct sigaction stop = {};
    stop.sa_handler = [](int signal) { stoppedBy = signal; };
    stop.sa_flags = SA_RESETHAND;   // the second Ctrl-C ends a program that hangs
    sigaction(SIGINT, &stop, nullptr);
    sigaction(SIGTERM, &stop, nullptr);
    std::signal(SIGPIPE, SIG_IGN);   // a lost connection and a full disk are errors of the call that meets them
    std::signal(SIGXFSZ, SIG_IGN);
}

int Application::Run()
{
    const LaunchOptions& options = LaunchSettings::Options();
    quitStatus.reset();
    stoppedBy = 0;
    HandleSignals();
    Connect(World::Current());
    Screen::SetResolution(options.width, options.height, false);
    if (!options.isHeadless) {
        OpenWindow(false);
        Vector2 size = Window::PixelSize();   // more than was asked for on displays with small pixels
        Screen::SetResolution(static_cast<int>(size.x), static_cast<int>(size.y), false);
    }

    struct Ending {
        ~Ending()
        {
            ApplicationListener::TellAll([](auto& listener) { listener.OnApplicationQuit(); });
            Renderer::Stop();
            Window::Close();
        }
    } ending;

    bool isSimulated = options.isHeadless && !options.script.empty();
    Clock::Simulate(isSimulated);
    auto runFrame = isSimulated ? RunSimulatedFrame : RunLiveFrame;
    if (!options.script.empty())
        ScriptRunner(runFrame).Run(options.script);
    else
        while (runFrame()) {
        }
    return stoppedBy ? 128 + stoppedBy : quitStatus.value_or(0);
}
