// How game data is linked to an account of another service, and found again by it. Whoever knows an account's id gets
// its data: no message and no log may have one in it.
#pragma once

#include "outgame/account/TransitionCodeTasks.h"

struct SocialAccountPostParams {
    void Fields(FieldList& list);
    std::string socialAccountId;
    int socialAccountType;
    std::string deviceId;
};
class GetGameDataBySocialAccountTask final : public NetworkTask {
public:
    GetGameDataBySocialAccountTask(const std::string& accountId, QuendoNetworkDefine::ACCOUNT_TYPE type);

    static inline TransferUser LinkedData, NowUser;   // of the last answer

private:
    void Parse() override;
};

struct UpdateSocialAccountPostParams : SocialAccountPostParams {
    void Fields(FieldList& list);
    int connectType;
};
struct UpdateSocialAccountAnswer {
    void Fields(FieldList& list);
    std::string chainedViewerId;   // who plays here from now on; empty: the same as before
    QuendoNetworkDefine::CONNECT_TYPE connectType{};
    QuendoNetworkDefine::ACCOUNT_TYPE socialAccountType{};
};
class UpdateSocialAccountTask final : public NetworkTask {
public:
    UpdateSocialAccountTask(QuendoNetworkDefine::CONNECT_TYPE connectType, const std::string& accountId,
                            QuendoNetworkDefine::ACCOUNT_TYPE type);

private:
    void Parse() override;
};

// Tells the game's server that a sign-in with the partner's account has failed.
struct TVLLoginLogParams {
    void Fields(FieldList& list);
    std::string socialAccountId;
    int socialAccountType;
    std::string error;
};
class TVLLoginLogTask final : public NetworkTask {
public:
    TVLLoginLogTask(const std::string& logKey, QuendoNetworkDefine::ACCOUNT_TYPE type, const std::string& error);
};
