// The question whether to skip a movie, which stands still meanwhile.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"

enum class eViewId : int;

class ParamDialogStoryMoiveSkip final : public ParamDialogCommonAbstract {
public:
    ParamDialogStoryMoiveSkip();

    void DialogClickOKButtonAction();
    void DialogClickCancelButtonAction();

    int64_t MovieId = 0;
    bool IsMovieStayCommand = false;   // it stays on the screen at its end
    eViewId ViewId{};                  // where the dialog opens
    Action<> FinishAction;             // after it was skipped
    bool ApprovalPauseBgm = false;     // the movie paused the story's music, which goes on afterwards
    Action<> MoviePauseReleaseAction;  // when it goes on elsewhere than in a story
};
