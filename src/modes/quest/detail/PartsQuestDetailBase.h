// What the details of every kind of quest have: its name and picture, the ways on, and the campaigns that count there. A
// new kind derives its panel from this, and gets a row in DialogQuestDetail.cpp.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/SystemIdDefine.h"
#include "engine/base/Callback.h"

class CampaignIcons;
class CustomUIButton;
class CustomUILabel;
class UITexture;
class UnitIcon;

// What the player does there; whoever opens the details sets what he wants to hear of.
struct QuestDetailCallbacks {
    Action<int> sideArrow = nullptr;   // he looks at this quest now
    Action<> close = nullptr;
    Action<> edit = nullptr;           // he wants to go there
    Action<> skip = nullptr;           // it was over at once, and he has seen what it brought
    Action<> disabled = nullptr;       // he touched the way there while it was closed
    Action<> extraEdit = nullptr, disabledExtraEdit = nullptr;   // the second way, where there is one
    Action<> updateLimitLess = nullptr;                          // he has bought more tries
};

class PartsQuestDetailBase : public Component, protected ManagerReferences {
public:
    // For each quest that is looked at; derived panels fill themselves then.
    virtual void Settings(int questId, const QuestDetailCallbacks& given);

    virtual void StartShow();
    virtual void FinishShow() {}
    virtual void StartHide() {}
    virtual void SetDepth(int) {}
    virtual void NotifyChangeStamina() {}

    void Fields(FieldList& list) override;

protected:
    virtual void Init() {}   // once, when it is made
    virtual void onEditButton() { callbacks.edit(); }
    virtual void onEditButtonDisabled() { callbacks.disabled(); }

    void loadBgTexture(int bgId, int bgOffset);   // the offset raises it, in pixels of the picture
    void setCampaignIcon();
    void ShowEnemies(const List<int>& enemyIds, Ref<SceneObject> parent);   // a tap tells more of each

    Ref<CustomUILabel> questNameLabel;
    Ref<CustomUIButton> editButton, cancelButton, extraEditButton;
    Ref<UITexture> questDetailBg;
    Ref<SceneObject> campaignParent;

    SystemIdDefine::AreaType areaType = SystemIdDefine::AreaType::NORMAL;
    int thisQuestId = 0;
    QuestDetailCallbacks callbacks;

private:
    void Wake() final;

    Ref<CampaignIcons> campaignIcons;
    List<Ref<UnitIcon>> enemyIcons;
    float bgPosition = 0;   // in the template
};
