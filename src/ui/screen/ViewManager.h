// Changes the screens. So far it only hears of dialogs.
#pragma once

#include "core/ManagerSingleton.h"

class ViewManager final : public ManagerSingleton<ViewManager> {
public:
    void NotifyDialogOpen(int) {}
    void NotifyDialogClose(int) {}
    void NotifyDialogStartHide(int) {}
    void NotifyDialogFinishShow() {}
    void NotifyDialogFinishHide() {}

private:
    void onInit() override {}
};
