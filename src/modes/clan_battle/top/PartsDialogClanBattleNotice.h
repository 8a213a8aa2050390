// A new period of the clan battle begins, or with it a new season: who waits there, and until when.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UITexture;

class ParamDialogClanBattleNotice final : public ParamDialogCommonAbstract {
public:
    NAMED_ENUM_IN_CLASS(eNoticeType, NONE, PERIOD, NEW_SEASON, NEW_SEASON_ONE)   // the last has a single period

    ParamDialogClanBattleNotice(int clanBattleId, int period, bool isNewSeason);

    const int ClanBattleId, Period;
    const eNoticeType NoticeType;
};

class PartsDialogClanBattleNotice final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void ShowPictures(int backgroundId, int backgroundOffset, int seasonId);

    Ref<CustomUILabel> mainLabel, termLabel, descriptionLabel;
    Ref<UITexture> dialogBg, characterTex, bossTex;
    float backgroundPosition = -1;   // in the template
};
