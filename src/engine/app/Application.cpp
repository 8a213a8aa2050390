/*
 * Connects the program with the system around it: tells components of events, judges the network,
 * opens links, and passes clipboard and text input on to Window. The network's state is kept for a
 * moment between calls, and the data folder is empty until it is set.
 */
#include "engine/app/Application.h"

#include "engine/app/Clock.h"
#include "engine/app/Window.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

#include <SDL.h>
#include <algorithm>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/socket.h>

static std::string dataFolder;

void ApplicationListener::TellAll(const std::function<void(ApplicationListener&)>& event)
{
    for (Ref<Component> component : World::Current().FindComponents<Component>()) {
        // A dynamic_cast of null gives null, so the one check below skips destroyed components as
        // well as those that don't listen.
        auto* listener = dynamic_cast<ApplicationListener*>(component.Get());   // an earlier one may have destroyed it
        if (!listener)
            continue;
        // A listener that throws is logged, and the others still hear of the event.
        try {
            event(*listener);
        } catch (const std::exception& error) {
            Log::Error(component->ClassName() + ", told what happens to the program: " + error.what());
        }
    }
}

std::string Application::Version() { return "2.6.2"; }

const std::string& Application::DataFolder() { return dataFolder; }
void Application::SetDataFolder(const std::string& folder) { dataFolder = folder; }

static Application::Reachability FindReachability()
{
    using enum Application::Reachability;
    // The order of the enumeration ranks the answers: with "wwan0" and "eth0" both running, max
    // leaves LOCAL_NETWORK.
    Application::Reachability best = NOT_REACHABLE;
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces))
        return best;
    for (ifaddrs* entry = interfaces; entry; entry = entry->ifa_next) {
        std::string name = entry->ifa_name;
        bool isCarrier = name.starts_with("ww") || name.starts_with("ppp") || name.starts_with("rmnet");
        // Linux lists a packet entry even for an interface without an IP address, so those entries
        // prove no connection.
        if (entry->ifa_flags & IFF_RUNNING && entry->ifa_addr && entry->ifa_addr->sa_family != AF_PACKET)
            best = std::max(best, isCarrier ? CARRIER_NETWORK : LOCAL_NETWORK);
    }
    freeifaddrs(interfaces);
    return best;
}

// Downloads ask before each file, and the system takes its time to answer.
Application::Reachability Application::InternetReachability()
{
    constexpr double FRESH = 0.5;   // seconds
    // Starting at minus FRESH makes the very first call look, even at time 0.
    static double askedAt = -FRESH;
    static Reachability answer = NOT_REACHABLE;
    // Real time counts here, because simulated time can stand still while the network changes.
    if (double now = Clock::RealNow(); now - askedAt >= FRESH) {
        askedAt = now;
        answer = FindReachability();
    }
    return answer;
}

// The caller gets no answer; refusals and failures go to the log. SDL_OpenURL returns 0 when it
// succeeded.
void Application::OpenURL(const std::string& url)
{
    // The opener gets the link as its argument, through no shell. It must not take it for an option.
    if (url.starts_with('-'))
        Log::Warning("a link that begins with '-' is not opened");
    else if (!Window::IsShown())
        Log::Info("without a window no link is opened");
    else if (SDL_OpenURL(url.c_str()))
        Log::Warning(std::string("can't open a link: ") + SDL_GetError());
}

std::string Application::Clipboard() { return Window::Clipboard(); }
void Application::SetClipboard(const std::string& text) { Window::SetClipboard(text); }
void Application::BeginTextInput(Rect field) { Window::BeginTextInput(field); }
void Application::EndTextInput() { Window::EndTextInput(); }
