// Presents the login bonuses that wait, one after the other, and leads home.
#pragma once

#include "data/LoginBonusRecords.h"
#include "outgame/login_bonus/LoginBonusManager.h"
#include "ui/screen/ViewBase.h"

class LoginBonusPresentation;

class ViewLoginBonus final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override;
    void FinishFadeIn() override { execLoginBonusProcess(); }
    void OnBackKey() override {}

    void Fields(FieldList& list) override;

private:
    struct Campaign {
        List<Master::LoginBonusDetail> today;
        List<InventoryInfo> rewards;   // the first one of each day
    };

    void PrepareBonuses();
    void setLoginBonusObjectNormal(const LoginBonusData& bonus);
    void setLoginBonusCampaignList(const List<LoginBonusData>& bonuses);
    void setLoginBonusCampaign(int campaignId, int day);
    List<InventoryInfo> RewardsOf(int bonusId, int dayCount);
    std::string createRewardMessage(const List<Master::LoginBonusDetail>& today) const;

    void execLoginBonusProcess();   // the next one, or home
    bool playSpecialLoginBonus(const Master::LoginBonusData& bonus);   // false when there is nothing to show
    template <class T>
    Ref<T> Create(eResourceId id);
    void setSpecialLoginBg(const Master::LoginBonusData& bonus, int todaysBgId);
    void Present(VexelType type);
    void Leave();

    Ref<SceneObject> background;   // gone where a bonus brings its own
    int endMessageCount = 1;   // how many words there are for a full card
    LoginBonusManager::ResourceIDSetData resourceIdSetData;

    Shared<LoginBonusManager> loginbonusManager;
    Ref<LoginBonusPresentation> presentation;
    Dictionary<int, Campaign> campaigns;
    bool isNewStampCard = false;   // today's stamp is the last one of the card
};
