// What a clan's card shows. Its leader designs it.
#pragma once

#include "outgame/profilecard/ClanCardRequests.h"
#include "outgame/profilecard/ProfileSetting.h"

class ClanProfileSetting final : public ProfileSetting {
public:
    static constexpr eDisplay AVERAGE_PLAYER_LEVEL{0}, MEMBER_NUM{1};

    ClanProfileSetting();
    explicit ClanProfileSetting(const ProfileMakerGetClanProfileReceiveParam& answer);

    void SetAllParam(const ProfileSetting& other) override;   // of a ClanProfileSetting, with what it can tell of the clan
    bool CheckDiff(const ProfileSetting& other) const override;
    ClanProfileCardSetting CreatePostParam() const;

    const std::string& ApplicationRequire() const { return applicationRequire; }   // of who wants to join
    void SetApplicationRequire(const std::string& value);
    Action<const std::string&> ApplicationRequireAction;

    ClanProfileCardClanInfo clan;

private:
    std::string applicationRequire;
};
