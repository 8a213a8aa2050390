// A banner of a mode that runs for some days: its picture, and below it when it runs; towards the end, how long it
// still does. A tap leads there.
#pragma once

#include "core/ManagerSingleton.h"
#include "core/time/DateTime.h"
#include "data/EventStatus.h"
#include "outgame/home/PartsContentBanner.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;
enum class eResourceId : int;
enum class eTextId : int;
namespace Master {
struct RizuzuzSchedule;
}

class PartsHomeBanner : public Component, protected ManagerReferences {
public:
    enum class eEventType { NONE, RIZUZUZ, RIZUZUZ_REVIVAL, CLAN_BATTLE, TOWER };

    virtual void Initialize();   // switches itself off when there is nothing to show
    virtual PartsContentBanner::ContentBanner CreateContentBanner() = 0;

    eEventType EventType = eEventType::NONE;
    DateTime StartDateTime() const { return startDateTime; }   // by which home sorts them

    void Fields(FieldList& list) override;

protected:
    virtual void onClickBanner() = 0;
    virtual bool isSkipUpdate() const = 0;
    virtual void displayOnFinish() = 0;

    void setBanner(eResourceId resource, int index = 0);
    void setDateTime(const std::string& start, const std::string& countStart, const std::string& end);
    void setText(const List<std::string>& texts);   // side by side, centred
    void setText(eTextId text);
    void ShowLastMinute();   // for modes without results to announce
    void Update() override;

    DateTime startDateTime, countStartDateTime, endDateTime;

private:
    Ref<UITexture> bannerTexture;
    List<Ref<CustomUILabel>> bannerLabels;
    Ref<CustomUIButton> bannerButton;
    int64_t shownMinutes = -1;   // until the end; -1: it doesn't count down yet
};

class PartsEventBanner final : public PartsHomeBanner {
public:
    static bool IsShown(const EventStatus& status);
    void SetRizuzuzEvent(Shared<EventStatus> status) { eventStatus = std::move(status); }   // before Initialize

    void Initialize() override;
    PartsContentBanner::ContentBanner CreateContentBanner() override;

private:
    void onClickBanner() override;
    bool isSkipUpdate() const override { return eventPeriod != eEventPeriod::OPEN; }
    void displayOnFinish() override;

    Shared<EventStatus> eventStatus;
    eEventPeriod eventPeriod = eEventPeriod::INVALID_VALUE;
};

class PartsGlobalRaidBanner final : public PartsHomeBanner {
public:
    void Initialize() override;
    PartsContentBanner::ContentBanner CreateContentBanner() override;

    void Fields(FieldList& list) override;

private:
    void onClickBanner() override;
    bool isSkipUpdate() const override { return isFinished; }
    void displayOnFinish() override;

    Ref<UITexture> ribbonTexture;
    bool isFinished = true;
};
