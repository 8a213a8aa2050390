#include "network/NetworkScreen.h"

#include "core/Toolbox.h"
#include "core/text/ConstText.h"
#include "network/NetworkManager.h"
#include "network/session/QuendoSocketIOManager.h"
#include "player/UserData.h"
#include "rules/UnitNotification.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewDefine.h"
#include "ui/screen/ViewManager.h"

static NetworkScreen networkScreen;
NetworkScreen* NetworkScreen::current;   // zero before the line above

void NetworkScreen::SetShowConnect(bool isShown)
{
    if (auto loading = LoadingManager::Instance())
        loading->SetShowConnect(isShown);
}

void NetworkScreen::OpenSubmit(const std::string& title, const std::string& message, DialogSubmit::eButtonLabel button,
                               Action<> onClose)
{
    DialogManager::Instance()->OpenFrontSubmit(title, message, {.label = button, .onClose = onClose, .isKept = true});
}

void NetworkScreen::OpenConfirm(const std::string& title, const std::string& message, eTextId ok, eTextId cancel,
                                Action<> onOk, Action<> onCancel, bool closesOnOk)
{
    DialogManager::Instance()->OpenConfirm(title, message, onOk,
                                           {.okText = ConstText::Name(ok),
                                            .cancelText = ConstText::Name(cancel),
                                            .onCancel = onCancel,
                                            .closesOnOk = closesOnOk,
                                            .isNetworkError = true});
}

void NetworkScreen::ShowDialogDateChanged() { ViewManager::Instance()->ShowDialogDateChanged(); }
void NetworkScreen::ForceHome() { ViewManager::Instance()->ChangeForceView(eViewId::HOME); }
void NetworkScreen::HideAllViews() { ViewManager::Instance()->SetInVisibleAll(); }

void NetworkScreen::LeaveUnopenedView()
{
    auto views = ViewManager::Instance();
    if (!views || !views->IsChanging())
        return;
    if (views->NextViewId() == eViewId::HOME)
        Toolbox::NetworkManager->ReturnToTitle();
    else
        ForceHome();
}

void NetworkScreen::UpdateUnitBadges()
{
    auto views = ViewManager::Instance();
    if (!views || !views->Footer())
        return;
    UnitUtility::UpdateUnitNotification(UnitDefine::UnitNotificationType::ALL, 0, -1, true);
    views->NotifyFooterButton(eViewCategory::UNIT, UserData::Instance()->IsNotificationUnitExist());
}

bool NetworkScreen::IsInCoop() const
{
    auto views = ViewManager::Instance();
    return views && (Quendo::SocketIOManager::Instance() || views->CurrentViewId() == eViewId::COOP_LOBBY);
}
