// What a draw from an event's box has brought: up to ten prizes leap out of it one after the other, more of them stand in a
// list. What is rare is announced, and leaps out in any case. A tap shows all of it at once.
#pragma once

#include "outgame/gacha/PresentedItems.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class DialogVexelPlayer;
class ParticleSystem;
class PartsQuestResultRewardIcon;
class PartsRizuzuzGachaResultRewardListController;
class TweenAlpha;
class UIPanel;
struct GachaRewardInfo;

class ViewRizuzuzGachaResult final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void OnBackKey() override;
    void FinishView() override;

    void Fields(FieldList& list) override;

private:
    void OnDestroy() override;
    void startSlideOut() override;
    void ConnectButtons();

    // The prizes come
    void AddIcon(const GachaRewardInfo& reward);
    void StartPresentation();
    void StartIconAnimation(int index);
    Routine ShowIconsInTurn();
    void EndPresentation();   // what is still to come is there at once
    void OnPresentationEnd();

    // The list
    void MoveToList();
    void openItemList();

    // All is shown: how it goes on
    void OnAllShown();
    bool checkAndStartTutorial();   // true: it leads away from here
    Routine CompleteBox();
    void ShowButtons(const List<Ref<CustomUIButton>>& buttons);
    void updateButtonStatus();
    void GoToBox();

    Ref<UIPanel> itemsUIPanel;
    List<Ref<SceneObject>> gachaIconNodeList;   // in it; a place for each
    Ref<TweenAlpha> listNode, headerObject, buttonNode;
    Ref<PartsRizuzuzGachaResultRewardListController> scrollController;
    Ref<CustomUIButton> okButton, againButton, resetButton, nextButton;
    Ref<CustomUIButton> remainRewardInfoButton, optionButton;
    Ref<CustomUILabel> gachaTicketNumLabel;
    Ref<SceneObject> alertNode;   // where the prizes are now

    List<Ref<PartsQuestResultRewardIcon>> icons;
    PresentedItems presentedItems;
    Ref<DialogVexelPlayer> playVexelData;
    Routine showing;   // the icons, one after the other
    bool isListMode = false;
    bool isRareItemEnable = false;
    int gachaRemainCount = 0;   // in the box
    int ticketCount = 0, againPullCount = 0;
    Ref<ParticleSystem> resetButtonEffect;
};
