// Clan points: what a quest has earned, and how more of them become challenges.
#pragma once

#include "data/ClanRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsClanBattleCPGauge;
class UITexture;

// Copies the gain and fixes the season when it is made, so both stay the same while the dialog is
// open.
class ParamDialogClanBattleChallengeRecovery final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogClanBattleChallengeRecovery(const ::ClanPoint& clanPoint);

    const ::ClanPoint ClanPoint;
    const int ClanBattleId;   // that runs now; 0: none
};

// InitializeParam prepares the state before the gain, and FinishShow plays the gain from there.
class PartsDialogClanBattleChallengeRecovery final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void FinishShow() override;
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> bgTexture;
    Ref<CustomUILabel> detailTextTop, detailTextBottom, challengeNum;
    Ref<SceneObject> cpDetailTextNode;   // comes when the gauge has been filled
    // Parent of the gauge, which is made in code and not listed among the fields.
    Ref<SceneObject> cpGaugeNode;

    // Null if the dialog was given a param of another type.
    Shared<ParamDialogClanBattleChallengeRecovery> param;
    // Stays null when no season was found; FinishShow then plays nothing.
    Ref<PartsClanBattleCPGauge> partsClanBattleCPGauge;
};

class ParamDialogClanBattlePointConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogClanBattlePointConfirm();

    const int ChallengeCount;   // that he has left
};

// Needs no FinishShow, as its gauge shows the present state and no gain.
class PartsDialogClanBattlePointConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> mainLabel, challengeCountLabel;
    Ref<UITexture> bgTexture;
    Ref<SceneObject> cpGaugeNode;
    Ref<PartsClanBattleCPGauge> partsClanBattleCPGauge;
};
