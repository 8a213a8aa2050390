// The pages about a gacha: what it is, what holds for it, and how likely each character is.
#pragma once

#include "data/GachaDefine.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class TabObject;
class WebViewScreen;
enum class eUrlId : int;

namespace Dialogs {

void OpenGachaDetail(int gachaId, GachaDefine::eGachaType type);   // without a network a notice opens instead

}

class ParamDialogGachaInformation final : public ParamDialogCommonAbstract {
public:
    ParamDialogGachaInformation();

    int InfoGachaId = 0;
    GachaDefine::eGachaType GachaType{};
};

class PartsDialogGachaInformation final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void FinishShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    void onClickGachaInfoTabButtons(int tab);
    std::string descriptionGachaId(eUrlId page) const;

    Ref<TabObject> gachaDetailTab;   // free gachas show no odds
    Ref<WebViewScreen> webViewScreen;
    Shared<ParamDialogGachaInformation> paramGachaInfo;
};
