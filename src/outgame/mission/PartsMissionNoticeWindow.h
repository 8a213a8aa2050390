// Announces, one after the other, what missions have got further, who calls into a co-op lobby, and that somebody has
// given equipment. Each notice slides in over the screen, stays for two seconds and leaves.
#pragma once

#include "core/ManagerSingleton.h"
#include "ui/screen/MissionNoticeWindowBase.h"

class CustomUILabel;
class MissionData;
class TweenPosition;
class UIProgressBar;
enum class eViewId : int;
struct MissionNotice;

class PartsMissionNoticeWindow final : public MissionNoticeWindowBase, private ManagerReferences {
public:
    void Open(bool isObeyView) override;
    void CancelOpen() override { isCancelOpen = true; }

    static bool isViewClanNotification(eViewId view);
    static bool isViewEquipDonateNotification(eViewId view);

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    Routine ShowNotices();
    Shared<MissionData> FindMissionData() const;   // that has news
    bool ShowNextText();                           // false: there is none
    void ShowMission(const MissionData& missions, const MissionNotice& notice);
    void ShowText(const std::string& text);
    Routine SlideInAndOut();

    Ref<SceneObject> noticeWindow;
    Ref<TweenPosition> twPos;   // of it
    Ref<CustomUILabel> questDetailLabel, progressCntLabel;
    Ref<SceneObject> gaugeParentObj, clearIconObj;
    Ref<UIProgressBar> progressMeter;
    Ref<CustomUILabel> multiTextLabel;   // of what isn't a mission
    Routine notices;
    bool isViewCheck = true;
    bool isCancelOpen = false;
};
