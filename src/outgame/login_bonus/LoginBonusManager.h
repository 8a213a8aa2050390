// Fills the presentations of login bonuses with what the player gets: pictures, amounts, stamps and words, by the names
// of the presentation's objects. It lives while there are bonuses to present.
#pragma once

#include "core/Singleton.h"
#include "data/InventoryInfo.h"
#include "data/master/login_bonus/MasterLoginBonusData.h"
#include "data/master/login_bonus/MasterLoginBonusDetail.h"
#include "motion/presentation/VexelType.h"

class DialogVexelPlayer;
class EffectActionController;
class Texture;
class VexelPlayer;
class VxMotion;
class VxObject;
class VxPlane;
class VxRoot;
class VxText;

class LoginBonusManager final : public Object, public Singleton<LoginBonusManager> {
public:
    static constexpr int NAVI_CHARACTER_UNIT_ID = 100101;   // who speaks

    // Which of the pictures there are several of
    struct ResourceIDSetData {
        int BgId = 0, StrapId = 0, HandId = 0;

        void Fields(FieldList& list);
    };

    // The daily stamp card: a reward for each day
    void SetNormalLoginBonusData(const Master::LoginBonusData& bonus, const List<InventoryInfo>& rewards,
                                 const std::string& message, int daysLeft, int totalLoginCount, int endMessageId,
                                 const ResourceIDSetData& pictures);
    // A campaign: the first reward of each day, and all of today's
    void SetCampaignLoginBonusData(const List<InventoryInfo>& rewards, const List<Master::LoginBonusDetail>& today,
                                   const std::string& message);
    bool TryGetCampaignVexelType(VexelType& type) const;   // false when none is made for so many days

    void Fill(VexelType type, Ref<DialogVexelPlayer> dialog);   // before it plays, and as its labels come

    static InventoryInfo RewardOf(const Master::LoginBonusDetail& row);
    static bool IsMultipleViewItem(int rewardId, eInventoryType rewardType, int count);   // its amount is shown

private:
    // A campaign's day: a small motion of its own
    struct IconItemVexel {
        Ref<EffectActionController> controller;
        Ref<VxRoot> root;
        Ref<VxMotion> itemMotion;
        std::string iconMotionLabel;
    };

    // The presentation's steps
    void NormalLoginBonusSetting();
    void NewSheetNormalLoginBonusSetting();
    void CampaignLoginBonusSetting();
    void ZoomInAction();
    void SumiAllOnAction();          // today's stamp is on the card
    void MsgThreeOnAction();         // the navigator speaks of tomorrow
    void CompleteMessageAction();
    void IllustChangeAction();       // to the next card
    void CampaignPlayAction();
    void CampaignSumiAllOnAction();
    void CampaignEndOnAction() { iconVexelList.Clear(); }
    void PlayNaviVoice(Ref<DialogVexelPlayer> dialog, int number);
    void NaviCharacterVoicePlay(int number) const;

    Ref<VxPlane> Plane(const char* format, int number = 0) const;
    Ref<VxObject> ObjectOf(const char* format, int number = 0) const;
    Ref<VxText> TextIn(const std::string& object, const std::string& text) const;
    void Show(const char* plane, int number, bool isShown) const;
    void SetPicture(const Ref<VxPlane>& plane, Ref<Texture> texture) const;
    void SetPicture(const char* plane, int number, eResourceId id, int index) const;
    void SetIcon(const Ref<VxPlane>& plane, const InventoryInfo& reward) const;
    void SetCell(int cell, const InventoryInfo& reward);
    void SetFocus(int cell, bool isOn) const;
    void SetLight(int cell, bool isOn) const;   // before and behind it
    void SetCardNumber(int number) const;
    void SetText(const char* name, const std::string& text) const;
    void AddIcon(Ref<SceneObject> original, int day, const InventoryInfo& reward);

    Ref<VexelPlayer> curPlayer;
    int cellCount = 0;
    List<InventoryInfo> normalSetDataList, campaignSetDataList;
    List<Master::LoginBonusDetail> todayCampaignLoginBonusDetailData;
    int loginBonusDayCount = 0, pageCount = 1, weekEndMessageId = 0;
    int campaignLoginbonusDayCount = 0;
    std::string rewardMessage;
    ResourceIDSetData resourceSetData;
    Ref<VxText> todayItemNumText;      // raised over its picture until the stamp comes
    int defaultTodayItemNumSortOffset = 0;
    int tomorrowItemIndex = 0;         // 0: tomorrow begins a new card
    List<IconItemVexel> iconVexelList;
};
