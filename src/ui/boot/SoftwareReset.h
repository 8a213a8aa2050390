// Starts the whole game anew in the same process: error dialogs that lead to the title end here.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

// What the framework does: it runs the game's own reset action, covers the screen with the boot camera and goes to the
// scene "_SoftwareReset", which takes the framework down and boots again.
class SoftwareResetBase {
public:
    static bool IsSoftwareReset() { return isSoftwareReset; }
    static void setSoftwareResetAction(Action<> action) { resetAction = std::move(action); }

    // Leads to the scene type of that name instead of the splash. An action that is given replaces the installed one.
    static void SoftwareReset(const std::string& sceneName = "", Action<> action = nullptr);

private:
    friend class SoftwareResetScene;
    static inline bool isSoftwareReset = false;
    static inline Action<> resetAction;
};

class SoftwareResetScene final : public Component {
private:
    void Start() override;
};

// What the game adds.
class SoftwareReset {
public:
    static void setAction();
    static void exec();

private:
    static void resetAction();
};
