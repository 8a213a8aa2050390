// The campaigns that run, with a way to each. Home opens it, and whatever has a campaign of its own shows that one
// here.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

enum class eSystemId : int;
namespace Master {
struct CampaignSchedule;
}

class ParamDialogCampaignList final : public ParamDialogCommonAbstract {
public:
    ParamDialogCampaignList();

    List<Ref<const Master::CampaignSchedule>> CampaignSchedule;
    bool IsTransition = false;   // the plates lead to the features
};

class PartsCampaignListController final : public CustomUIScrollContentController {
public:
    void Initialize(Shared<ParamDialogCampaignList> param, Action<const Master::CampaignSchedule&> onMove);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Shared<ParamDialogCampaignList> param;
    Action<const Master::CampaignSchedule&> transitionCallback;
};

class PartsDialogCampaignList final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void callbackTrantition(const Master::CampaignSchedule& campaign);
    void transitionView(eSystemId systemId);
    void MoveToStoryEvent(const Master::CampaignSchedule& campaign);

    // One, two, or as many as fit into the big dialog
    Ref<PartsCampaignListController> singleController, doubleController, multiController;
};
