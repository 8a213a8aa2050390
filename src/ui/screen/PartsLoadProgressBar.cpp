/*
 * Shows progress as a bar and as a percentage with two decimals. After Show, Update takes the
 * asset manager's progress in each frame; with isDummy set it keeps out of the way, and the
 * AdvanceDummy routine moves the bar by itself until it is full.
 */
#include "ui/screen/PartsLoadProgressBar.h"

#include "core/Toolbox.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/app/Application.h"
#include "engine/scene/World.h"
#include "engine/ui/input/UIProgressBar.h"
#include "resource/AssetManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsLoadProgressBar, progressBar, progressText)

void PartsLoadProgressBar::Show(eTextId newTitle)
{
    title = ConstText::Name(newTitle);
    isDummy = false;
    ShowProgress(0);
    SetActive(true);
}

void PartsLoadProgressBar::Update()
{
    if (!isDummy)
        ShowProgress(Toolbox::AssetManager->ObserveManager.GetProgress());
}

void PartsLoadProgressBar::ShowProgress(float progress)
{
    // The cast cuts off: 0.12345 becomes 1234 and reads 12.34.
    int hundredths = static_cast<int>(progress * 10000);
    progressBar->SetValue(progress);
    progressText->SetText("{0}\u3000{1:D}.{2:D2}％", title, hundredths / 100, hundredths % 100);
}

void PartsLoadProgressBar::PlayDummy(Action<> finished)
{
    Show(eTextId::NOW_DOWNLOADING);
    // Has to follow Show, which clears the flag.
    isDummy = true;
    StartRoutine(AdvanceDummy(std::move(finished)));
}

float PartsLoadProgressBar::DummyPercentPerSecond(float percent, bool isLocalNetwork)
{
    constexpr struct {
        float below, speed;
    } STEPS[] = {{10, 30}, {40, 42}, {80, 84}, {100, 36}};
    // The first limit above percent decides: 50 passes 10 and 40 and stops at 80, which gives 84,
    // or 168 on a local network.
    for (auto [below, speed] : STEPS)
        if (percent < below)
            return isLocalNetwork ? 2 * speed : speed;
    return 0;
}

Routine PartsLoadProgressBar::AdvanceDummy(Action<> finished)
{
    for (float percent = 0; percent < 100;) {
        co_await NextFrame();
        bool isLocalNetwork = Application::InternetReachability() == Application::LOCAL_NETWORK;
        percent += DummyPercentPerSecond(percent, isLocalNetwork) * World::Current().DeltaTime();
        ShowProgress(std::min(percent / 100, 1.0f));
    }
    co_await NextFrame();   // the full bar is seen
    // Hidden before the callback, which may want to show the bar again.
    Hide();
    finished();
}
