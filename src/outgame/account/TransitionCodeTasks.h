// How game data moves to another device: its player sets a link password there, and enters it here with his id. Only
// digests of passwords travel.
#pragma once

#include "network/NetworkTask.h"

// Whose data is found, and how far he is
struct TransferUser {
    int ViewerId = 0;   // 0: there is nobody
    std::string Name = " - ", TeamLevel = " - ";
    int TutorialFlag = 0;
    int FavoriteUnitId = 0;   // 0: not told

    bool HasDataToLose() const { return TutorialFlag > 4; }   // before that step of the tutorial there is none
};

struct PublishTransitionCodePostParams {
    void Fields(FieldList& list);
    std::string password;
};
class PublishTransitionCode final : public NetworkTask {
public:
    explicit PublishTransitionCode(const std::string& passwordDigest);

private:
    void Parse() override;
};

struct TransitionCodePostParams {
    void Fields(FieldList& list);
    int inputViewerId;
    std::string password;
};
struct TransferPostParams : TransitionCodePostParams {
    void Fields(FieldList& list);
    int connectType;
};
struct TransitionCodeAnswer {
    void Fields(FieldList& list);
    int chainedViewerId = 0;
    std::string name, teamLevel;
    int tutorialFlag = 0;
    std::string nowName, nowTeamLevel;   // of who plays here so far
    int nowTutorialFlag = 0;
    int favoriteUnitId = 0, nowFavoriteUnitId = 0;

    static TransitionCodeAnswer From(Packed answer);   // what is null or empty there counts as missing
    TransferUser Found() const;
    TransferUser Now() const;
};
void TakeOverTips(Packed answer);   // that the player has read
class GetGameDataByTransitionCode final : public NetworkTask {
public:
    GetGameDataByTransitionCode(int viewerId, const std::string& passwordDigest);

    // Of the last answer
    static inline TransferUser LinkedData, NowUser;
    static inline std::string LinkedPassword;

private:
    void Parse() override;

    std::string password;
};

class UpdateTransitionCodeTask final : public NetworkTask {
public:
    static constexpr int MIN_PASSWORD_LENGTH = 8, MAX_PASSWORD_LENGTH = 16;

    UpdateTransitionCodeTask(int viewerId, const std::string& passwordDigest);   // takes over what was found

private:
    void Parse() override;
};
