// The framework's root. It registers in the toolbox after all of its managers have, which tells everybody that the
// framework stands. It also owns the boot camera, which covers the screen while scenes come and go, and the way out.
#pragma once

#include "engine/scene/Component.h"

class BootSystem final : public Component {
public:
    void Fields(FieldList& list) override;

    void KeepBootCamera();   // through the loading of other scenes
    void VisibleBootCamera(bool enable);

    void ApplicationQuit();
    void ForceQuit();

    // Set when the program was opened through a link into a co-op lobby: splash and title are passed over.
    void SetSkipBoot(bool skip) { skipBoot = skip; }
    static bool GetSkipBoot() { return skipBoot; }

private:
    void Wake() override;
    void Start() override;
    Routine WaitForManagers();

    bool dontVsync = false;
    int maxFramerate = 60;

    static inline bool skipBoot = false;
    static inline Ref<SceneObject> bootCam;   // outlives the object that found it
};
