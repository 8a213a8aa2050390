// What requests show of themselves: all that they ask of the game's screens is here. A test puts its own in place.
#pragma once

#include "engine/base/Callback.h"

#include <string>
#include <utility>

enum class eTextId : int;
namespace DialogSubmit {
enum class eButtonLabel : int;
}

class NetworkScreen {
public:
    NetworkScreen() : previous(std::exchange(current, this)) {}
    virtual ~NetworkScreen() { current = previous; }
    NetworkScreen(const NetworkScreen&) = delete;
    static NetworkScreen& Current() { return *current; }

    virtual void SetShowConnect(bool isShown);
    // The batch waits for these, so they stay when the view changes.
    virtual void OpenSubmit(const std::string& title, const std::string& message, DialogSubmit::eButtonLabel button,
                            Action<> onClose);
    virtual void OpenConfirm(const std::string& title, const std::string& message, eTextId ok, eTextId cancel,
                             Action<> onOk, Action<> onCancel, bool closesOnOk);
    virtual void ShowDialogDateChanged();
    virtual void ForceHome();
    virtual void HideAllViews();
    virtual void LeaveUnopenedView();   // the one that still opens, if any
    virtual void UpdateUnitBadges();   // of the footer's button, too
    virtual bool IsInCoop() const;   // where the others have gone on meanwhile

private:
    static NetworkScreen* current;
    NetworkScreen* previous;
};
