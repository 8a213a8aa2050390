// Shows whose data is linked, taken over or lost, before the player decides. Where he may lose data, his own and what
// he gets for it stand side by side.
#pragma once

#include "outgame/account/PartsLinkUser.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

#include <optional>

class ParamDialogDataLinkUserInfo final : public ParamDialogCommonAbstract {
public:
    ParamDialogDataLinkUserInfo();

    // Three buttons of the content, in place of the dialog's own. They leave it open.
    void SetThreeBtnParamCustom(eTextId leftText, Action<> onLeft, eTextId centerText, Action<> onCenter,
                                eTextId rightText, Action<> onRight);
    void SetTopAlert(const std::string& text) { topAlert = text; }
    void SetBottomAlert(const std::string& text) { bottomAlert = text; }

    // Who plays here, and whose data was found
    void SetBothUsers(const TransferUser& here, const TransferUser& found, bool isOverwriting);
    void SetUser(const TransferUser& user);

    std::string explainTitle, MainExplain;
    List<LinkUser> users;   // one or two
    struct OwnButton {
        eTextId text;
        Action<> callback;
    };
    List<OwnButton> ownButtons;   // three, or none
    std::optional<std::string> topAlert, bottomAlert;
};

class PartsDialogDataLinkUserInfo final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> labelExplainTitle, labelMainExplain;
    Ref<PartsLinkUser> single;
    List<Ref<PartsLinkUser>> users;   // here, and found
    Ref<CustomUILabel> upAlert, downAlert;
    List<Ref<CustomUIButton>> buttons;   // from left to right
    List<Ref<CustomUILabel>> buttonTexts;
};
