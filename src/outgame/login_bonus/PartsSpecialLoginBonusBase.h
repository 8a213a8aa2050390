// A special login bonus: its days fly in below the campaign's name, somebody says a word about today, a stamp lands, and
// the gift is shown.
#pragma once

#include "data/InventoryInfo.h"
#include "data/master/login_bonus/MasterLoginBonusDetail.h"
#include "outgame/login_bonus/LoginBonusLogo.h"
#include "outgame/login_bonus/LoginBonusPresentation.h"

class FacialCharacter;
class PartsNaviCharacterCommentPanel;
class PartsSpecialLoginBonusItem;
class PartsSpecialLoginBonusLogo;

class PartsSpecialLoginBonusBase final : public LoginBonusPresentation {
public:
    // With the first reward of each day
    void SetData(const Master::LoginBonusData& bonus, const Master::LoginBonusDetail& today,
                 const List<InventoryInfo>& rewards, const std::string& rewardMessage);

    void Fields(FieldList& list) override;

private:
    void CreateItems(const List<InventoryInfo>& rewards, int stampId);
    void CreateLogo(const Master::LoginBonusData& bonus);
    void ShowNavigator();

    Routine Present() override;
    Routine ShowItems();   // one after the other, once the logo has come
    void SkipAppearAnime();
    bool IsStamped(int index) const { return index + 1 < todayDetailData.count; }
    void callbackNaviAnimation();

    Ref<SceneObject> itemNode;
    Ref<FacialCharacter> facialCharacter;
    Ref<PartsNaviCharacterCommentPanel> charaCommentPanel;
    Ref<SceneObject> logoParentObject, getItemObjct;
    Ref<Animator> naviAnimator, getItemAnimator;
    LoginBonusLogo::RewardInfo getItem;
    Ref<CustomUILabel> getItemInfoLabel;
    Ref<AnimatorFunction> naviAnimatorFunction, getItemAnimatorFunction;

    Master::LoginBonusDetail todayDetailData;
    List<Ref<PartsSpecialLoginBonusItem>> itemObjects;
    Ref<PartsSpecialLoginBonusLogo> logoData;
    Routine iconAppearCoroutine;
    int movingItems = 0;
    bool isItemAppearAnimeEnd = false, isGetItemAnimeEnd = false, isStampAnimeEnd = false, isPlayVoice = false;
};
