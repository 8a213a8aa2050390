// Comes in place of home once a vote has begun, and again with its results: a movie, whose end repeats until a tap, and
// a story. Whatever of it is missing, the way goes on.
#pragma once

#include "data/VoteDefine.h"
#include "ui/screen/ViewBase.h"

enum class eMovieType : int;

class ViewCharacterVoteOpenning final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override {}

private:
    void Prepare();
    Routine Download();
    Routine PlayMovie();
    void movieEndProcess();
    eViewId ReturnView() const;

    int playMovieId = 0;   // the vote; 0: there is nothing to see
    VoteDefine::eVotePeriodType currentPeriod = VoteDefine::eVotePeriodType::CLOSE;
    eMovieType movieType{};
};
