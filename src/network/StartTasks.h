// What the framework asks the server before the game's own requests: the terms in force, an identity for a new player,
// and whether the game may start.
#pragma once

#include "network/NetworkTask.h"

class CheckAgreementTask final : public NetworkTask {
public:
    CheckAgreementTask() : NetworkTask(QuendoNetworkDefine::ApiType::CheckAgreement) {}

    // In force; the sign-up says that the player accepted them.
    static inline int AgreementVer = 0, PolicyVer = 0;
    static void CancelAgreement() { AgreementVer = PolicyVer = 0; }

private:
    void Parse() override;
};

class SignUpTask final : public NetworkTask {
public:
    SignUpTask();

private:
    void Parse() override;
};

class GameStartCheckTask final : public NetworkTask {
public:
    GameStartCheckTask();

    // How the player's data can be moved to another device
    static inline List<QuendoNetworkDefine::ACCOUNT_TYPE> TypesOfDataLinkedSocialAccount;
    static inline bool IsSocialAccountDataTransNotSetAndTutorialClear = false;
    static inline bool IsSetTransitionPassword = false;

private:
    void Parse() override;
};

class SendClientLogTask final : public NetworkTask {
public:
    explicit SendClientLogTask(const std::string& log);
};
