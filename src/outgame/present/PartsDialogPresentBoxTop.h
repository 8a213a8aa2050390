// The box of presents: what waits for the player on the server. More of the list comes as he scrolls.
#pragma once

#include "outgame/present/PartsDialogPresentFilter.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class PartsDialogPresentBoxTop;
struct PresentReceiveAllReceiveParam;
struct PresentReceiveSingleReceiveParam;

class ParamDialogPresentBoxTop final : public ParamDialogCommonAbstract {
public:
    ParamDialogPresentBoxTop();

    Shared<ParamDialogPresentFilter> presentFiliter;
    bool isDesc = true;
    Action<Shared<ParamDialogPresentFilter>, bool> dialogCloseCallback;   // how the player left both
};

class PartsPresentPlateController final : public CustomUIScrollContentController {
public:
    void Init(Action<int> onSingleRequest);   // with the place in the list
    void Reload();                            // more has come; what is seen stays
    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Ref<PartsDialogPresentBoxTop> dialogPresentTop;
    Action<int> onSingleRequest;
};

class PartsDialogPresentBoxTop final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void StartHide() override;
    void RequestPresentInfoNextPage();
    int NextReloadIndex() const { return nextReloadIndex; }   // the plate that asks for more
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void initialize();
    void UpdateButtons();
    void requestPresentInfo(Action<> onFinished);
    void requestPresentInfoWithInitialize();
    void onReceiveSinglePresent(int index);
    void OnSingleAnswer(const PresentParameter& present, const PresentReceiveSingleReceiveParam& answer);
    void reloadPresentList();
    void onClickReceivePresentAll();
    void onReceivePresentAll(const PresentReceiveAllReceiveParam& answer);
    void onClickFilter();
    void callbackFilterDialog();
    void callbackFilterCancel();
    void onClickOrder();
    void onClickPresentHistory();
    void openPresentHistory();

    Ref<PartsPresentPlateController> presentController;
    Ref<SceneObject> noPresentObjcet;
    Ref<CustomUILabel> filterTypeLabel, orderTypeLabel;
    Ref<CustomUIButton> historyButton, receiveButton, cancelButton, filterButton, orderButton;

    Shared<ParamDialogPresentFilter> paramDialogPresentFilter;
    Action<Shared<ParamDialogPresentFilter>, bool> dialogCloseCallback;
    bool isDescending = true;
    int requestOffset = 0;   // of the last page
    int nextReloadIndex = 0;
};
