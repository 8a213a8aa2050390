// A countdown's day: several characters stand together, and say their lines one after the other. A tap leads to the next
// line, and after the last one to the gift.
#pragma once

#include "data/master/login_bonus/MasterLoginBonusMessageData.h"
#include "outgame/login_bonus/LoginBonusPresentation.h"

class PartsCountDownLoginBonusLogo;
namespace Master {
struct LoginBonusDetail;
}

class PartsCountDownLoginBonus final : public LoginBonusPresentation {
public:
    void SetData(const Master::LoginBonusData& bonus, const Master::LoginBonusDetail& today,
                 const std::string& rewardMessage);

    // What is said on a day, in its order
    static List<Master::LoginBonusMessageData> getNaviMessageDataList(int campaignId, int dayCount);

    void Fields(FieldList& list) override;

private:
    void PrepareLipSync();
    Routine Present() override;
    Routine PlayLines();   // those that are left
    void MoveMouth(const Master::LoginBonusMessageData& line);
    void playNextNaviVoice();
    void stopNaviVoice();
    bool HasNextLine() const { return playNaviVoiceIndex < naviMessageDataList.Count(); }

    Ref<SceneObject> logoParentObject;

    List<Master::LoginBonusMessageData> naviMessageDataList;
    int playNaviVoiceIndex = 0;   // the next one
    Ref<PartsCountDownLoginBonusLogo> logoData;
    List<int> lipSyncUnitIdList;   // who speaks, by their places
    Dictionary<int, Shared<LipSyncPlayer>> lipSyncPlayerDict;
    Shared<LipSyncPlayer> playLipSyncPlayer;
    Routine naviVoicePlayCoroutine;
    bool isFirstVoicePlay = false, isLipSyncEnd = false;
};
