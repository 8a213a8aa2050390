// What a profile card shows. Whoever draws a piece of it is told when that piece changes. A card has three copies (as
// it is stored, as it is being edited, as it is drawn), which are made alike with SetAllParam.
//
//     setting.SetSwitchLayoutAction(ProfileSetting::eLayout::BASE, Bind(this, &PartsMyProfileCard::ShowDesign));
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/base/Fields.h"
#include "engine/base/Shared.h"

struct MyProfileCardSetting;
struct ProfileMakerGetMyProfileReceiveParam;

class ProfileSetting {
public:
    enum class eLayout : int { START, BASE, CHARA, SKIN, EMBLEM, MAX };   // design, unit, an eState, emblem
    NAMED_ENUM_IN_CLASS(eDisplay, PLAYER_LEVEL, TOTAL_CHARA_POWER, PLAYER_ID, CLAN_BATTLE, ARENA, VESSA_ARENA, TOWER,
                        MYPROF_MAX)
    enum class eState : int { CHARA = 1, STILL = 3 };   // the character moves, or is a picture
    static eState StateOf(int value) { return value == int(eState::CHARA) ? eState::CHARA : eState::STILL; }

    virtual ~ProfileSetting() = default;
    // Takes over what the other one shows.
    virtual void SetAllParam(const ProfileSetting& other);
    virtual bool CheckDiff(const ProfileSetting& other) const;

    int GetLayoutStatus(eLayout layout) const;   // 0 for what this card hasn't got
    void SetLayoutStatus(eLayout layout, int value);
    void SetSwitchLayoutAction(eLayout layout, Action<int> action)
    {
        switchLayoutAction.Set(layout, std::move(action));
    }
    bool GetDisplayStatus(eDisplay display) const;
    void SetDisplayStatus(eDisplay display, bool isShown);
    void SetSwitchDisplayAction(eDisplay display, Action<bool> action)
    {
        switchDisplayAction.Set(display, std::move(action));
    }
    const std::string& Comment() const { return comment; }
    void SetComment(const std::string& value);

    Action<const std::string&> CommentDisplayAction;

protected:
    ProfileSetting(int layoutCount, int displayCount);

    std::string comment;

private:
    Dictionary<eLayout, int> layoutStatus;
    Dictionary<eDisplay, bool> displayStatus;
    Dictionary<eLayout, Action<int>> switchLayoutAction;
    Dictionary<eDisplay, Action<bool>> switchDisplayAction;
};

// The player's own
class MyProfileSetting final : public ProfileSetting {
public:
    MyProfileSetting();
    explicit MyProfileSetting(const ProfileMakerGetMyProfileReceiveParam& answer);

    void SetAllParam(const ProfileSetting& other) override;   // of a MyProfileSetting, with what it can tell of him
    MyProfileCardSetting CreatePostParam() const;

    // What it can tell of him; -1: nothing
    struct Score {
        int TotalPower = 0;
        int ArenaRank = -1, GrandArenaRank = -1;
        int ClanBattleId = -1, ClanBattleScore = -1;
        bool ClanExist = false;
        int TowerClearedFloorNum = -1, TowerClearedExQuestCount = 0;
    } score;
    List<int> releaseEmblemList;   // his emblems, as the server told them

private:
    void TakeOver(const MyProfileCardSetting& stored);
    void BeginWithFavorite();
};
