// Whom a clan looks for: one player by his ID, or all of some levels.
#pragma once

#include "outgame/clan/ClanDefine.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIInput;
class CustomUILabel;
class UIToggle;

class ParamDialogIdSearchPlayer final : public ParamDialogCommonAbstract {
public:
    ParamDialogIdSearchPlayer(int levelGroupId, ClanDefine::eClanMemberViewType viewType);

    const int FirstLevelGroupId;   // that was sought last
    const ClanDefine::eClanMemberViewType ViewType;

    ClanDefine::eClanPlayerSearchCondition PlayerSearchCondition{};
    int LevelBandIndex;            // the chosen group
    int SearchId = 0;              // 0: none has been typed
};

class PartsDialogIdSearchPlayer final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void SetCondition(ClanDefine::eClanPlayerSearchCondition condition);
    void onChangeIdSearchInput();
    void OpenLevels();

    Ref<UIToggle> playerIdRadioButton, playerLevelRadioButton;
    Ref<CustomUIInput> idInput;
    Ref<CustomUIButton> levelBandButton;
    Ref<CustomUILabel> selectedLabel;

    Shared<ParamDialogIdSearchPlayer> dialogParam;
    ClanDefine::eClanPlayerSearchCondition playerSearchCondition{};   // also of the next opening
};
