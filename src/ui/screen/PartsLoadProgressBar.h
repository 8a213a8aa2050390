// A bar with a percentage over the loading cover: how far the download is, or a show of progress that always takes its
// time.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUILabel;
class UIProgressBar;
enum class eTextId : int;

class PartsLoadProgressBar final : public Component {
public:
    void Show(eTextId title);            // from 0, and then the download's progress
    void PlayDummy(Action<> finished);   // about one second on a local network, two elsewhere
    void Hide() { SetActive(false); }

    static float DummyPercentPerSecond(float percent, bool isLocalNetwork);

    void Fields(FieldList& list) override;

private:
    void Update() override;
    void ShowProgress(float progress);
    Routine AdvanceDummy(Action<> finished);

    Ref<UIProgressBar> progressBar;
    Ref<CustomUILabel> progressText;
    std::string title;
    bool isDummy = false;
};
