// The player tries a saved layout on. The room shows it, but his own layout changes only once he keeps it.
#pragma once

#include "modes/room/layout/RoomMysetUIData.h"
#include "modes/room/state/RoomStateGameBase.h"

class RoomController;
class RoomMysetCurrentData;

class RoomStateGameMysetConfirmOwn final : public RoomStateGameBase {
public:
    explicit RoomStateGameMysetConfirmOwn(RoomController& owner);
    ~RoomStateGameMysetConfirmOwn() override;

private:
    void Init() override;
    void After() override;
    void OnBackKey() override { OnClickItemBtnCancel(); }
    void OnClickItemBtnSet() override;
    void OnClickItemBtnCancel() override;

    void AddDownloads() const;
    void execApplyMysetToItemMgr() const;
    bool execApplyMysetToDataMgr() const;   // whether the server must hear of it at once
    void UseThemes() const;
    void Keep();
    void CallbackMysetConfirmCancel();
    void ReturnToRoom();

    RoomController& ownController;
    Shared<RoomMysetUIData::Param> slot;
    std::unique_ptr<RoomMysetCurrentData> mysetCurrent;
};
