/*
 * Fills a dialog with one or two player cards, optional alerts and optional buttons of its own.
 * The caller puts the content into the param before the dialog opens, and InitializeParam copies
 * it into the widgets in one pass. Each optional widget is switched on or off there, so none
 * depends on what was shown before.
 */
#include "outgame/account/PartsDialogDataLinkUserInfo.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "resource/ResourceId.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogDataLinkUserInfo, labelExplainTitle, labelMainExplain, single, users, upAlert, downAlert, buttons,
       buttonTexts)

ParamDialogDataLinkUserInfo::ParamDialogDataLinkUserInfo()
    : ParamDialogCommonAbstract(eResourceId::DIALOG_DATALINK_USER_INFO)
{
}

void ParamDialogDataLinkUserInfo::SetUser(const TransferUser& user)
{
    users = {{eTextId::DATA_LINK_06_SUBTITLE, user, LinkUser::NONE}};
}

void ParamDialogDataLinkUserInfo::SetBothUsers(const TransferUser& here, const TransferUser& found, bool isOverwriting)
{
    // Overwriting marks the data here as lost and the found data as staying; otherwise neither
    // card tells a fate. The cards are matched by index, so the order matters.
    users = {{eTextId::LINK_DATA_HERE, here, isOverwriting ? LinkUser::LOST : LinkUser::NONE},
             {eTextId::LINK_DATA_FOUND, found, isOverwriting ? LinkUser::STAYS : LinkUser::NONE}};
}

void ParamDialogDataLinkUserInfo::SetThreeBtnParamCustom(eTextId leftText, Action<> onLeft, eTextId centerText,
                                                         Action<> onCenter, eTextId rightText, Action<> onRight)
{
    ownButtons = {{leftText, std::move(onLeft)}, {centerText, std::move(onCenter)}, {rightText, std::move(onRight)}};
}

static void ShowAlert(CustomUILabel& label, const std::optional<std::string>& text)
{
    // An alert that was never set hides its label; one set to an empty string still shows it.
    label.SetActive(text.has_value());
    label.SetText(ColorUtil::EnchantCode(eColorGradation::Alert, text.value_or("")));
}

void PartsDialogDataLinkUserInfo::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogDataLinkUserInfo>();
    if (!param)
        return;
    labelExplainTitle->SetText(param->explainTitle);
    labelMainExplain->SetText(param->MainExplain);
    // With two cards in the scene, two users give a pair and one user gives the single card. The
    // single card reads users[0], so SetUser must have been called by then.
    bool isPair = param->users.Count() == users.Count();
    single->SetActive(!isPair);
    for (int i = 0; i < users.Count(); i++) {
        users[i]->SetActive(isPair);
        if (isPair)
            users[i]->Show(param->users[i]);
    }
    if (!isPair)
        single->Show(param->users[0]);
    ShowAlert(*upAlert, param->topAlert);
    ShowAlert(*downAlert, param->bottomAlert);
    for (int i = 0; i < buttons.Count(); i++) {
        buttons[i]->SetActive(i < param->ownButtons.Count());
        if (i < param->ownButtons.Count()) {
            buttonTexts[i]->SetText(param->ownButtons[i].text);
            buttons[i]->onClick = {param->ownButtons[i].callback};
        }
    }
}
