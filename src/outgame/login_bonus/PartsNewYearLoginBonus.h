// The fortune of a new year: somebody greets the player, who shakes a box until it tells him his luck. The server has
// drawn it already.
#pragma once

#include "data/LoginBonusRecords.h"
#include "data/master/login_bonus/MasterLoginBonusMessageData.h"
#include "outgame/login_bonus/FortuneBox.h"
#include "outgame/login_bonus/LoginBonusPresentation.h"

class PartsNewYearLoginBonusLogo;

class PartsNewYearLoginBonus final : public LoginBonusPresentation {
public:
    void SetData(const Master::LoginBonusData& bonus);

    // One of the day's lines, drawn by their rates; a day without lines of its own has those of day 0.
    static Master::LoginBonusMessageData getTodayMessageData(int campaignId, MessageDataType type, int dayCount,
                                                             int luckPattern);
    static int calcUseMessageData(const List<Master::LoginBonusMessageData>& candidates, int random);   // which one

    void Fields(FieldList& list) override;

private:
    enum class LotteryAnimationState { None, Lottery, End };
    enum Line { GREETING, FAREWELL };

    void Update() override;
    void LateUpdate() override;

    Routine Present() override;
    Routine DrawLots();
    Routine ShakeBox();
    Routine PutBoxBack();
    void callbackNaviAnimation(Line line);
    void StopNavigator();
    void onClickSkipButton() override;
    bool isHiPriorityUITouch() const;
    Vector2 FingerPosition() const;   // in units

    Ref<SceneObject> logoParentObject;

    List<Master::LoginBonusMessageData> naviMessageList;   // by their Line
    Ref<PartsNewYearLoginBonusLogo> logoData;

    LotteryAnimationState animationState = LotteryAnimationState::None;
    Routine lotteryCoroutine;
    FortuneBox box;
    bool isPlayVoice = false;     // in this stage somebody has spoken
    bool isLotteryMove = false;   // the box is in the player's hand
};
