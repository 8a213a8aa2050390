// Everything that the player sets on his device, on four pages: screen, downloads and notices, volumes, battles, and
// notifications. The volumes take effect at once, all else when the dialog closes.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/setting/PartsSettingBattle.h"

class CustomUILabel;
class PartsSystemSettingVolume;
class PartsToggleSetting;
class TabObject;
class UIScrollView;
enum class eSystemSettingTab : int { CONFIG, VOLUME, BATTLE, NOTIFY };

class ParamDialogSystemSetting final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogSystemSetting(eSystemSettingTab tab);

    const eSystemSettingTab TabType;   // shown first
};

class PartsDialogSystemSetting final : public PartsDialogAbstract {
public:
    using eTabType = eSystemSettingTab;

    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    struct Row;
    static const Row ROWS[];

    void InitOnAwake() override;
    void ShowPage(int tab);
    void OnChosen(Ref<PartsToggleSetting> toggle, int index);
    void UpdateWarnings();
    void Store(const Row& row);
    void StoreAndRestart();

    Ref<TabObject> tabObject;
    Ref<SceneObject> systemTab, volumeTab, battleTab, notifyTab;
    List<Ref<UIScrollView>> scrollViewList;

    // The system's page. What is downloaded changes with a restart, which the warnings tell.
    Ref<PartsToggleSetting> partsOrientation, partsVoiceAssetDownload, partsMovieQuality, partsApplySkinOtherUser,
        partsGachaDummyDownloadBar, partsPurchaseAlert, partsSupportGetManaNotify, partsUnreadStory, partsMyParty,
        partsSameCharaSetting;
    Ref<CustomUILabel> partsVoiceAssetDownloadWarning, partsMovieQualityWarning, partsSupportGetManaNotifyText;

    Ref<PartsSystemSettingVolume> partsVolume;
    PartsSettingBattle partsSettingBattle;

    Ref<PartsToggleSetting> partsFavoritePushNotif, partsStamina, partsRoomItemSkipTicket, partsRoomItemSnapTable,
        partsRoomItemPotion, partsRoomItemGold, partsRoomItemAll;
};
