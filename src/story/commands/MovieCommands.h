// "movie" shows a movie in the midst of a story; "movie_stay" leaves its last picture there until the scene goes on.
#pragma once

#include "story/commands/StoryCommandBase.h"

class StoryCommandMovie : public StoryCommandBase {
public:
    static int64_t GetMovieId(const List<std::string>& args);
    static std::string GetSubTitleBundleFilename(const List<std::string>& args);

    void ExecCommand() override;
    void MoviePlayEndCallBack();   // it is over, or was skipped

protected:
    virtual bool IsStay() const { return false; }

private:
    struct Music {
        std::string name;
        int channel = 0;
        bool isLoop = false;
        float playTime = 0;
    };

    void StopMusic();
    void FadeOutWindow();
    void PlayOrDownload();
    void StartDownload();
    void Play();
    void AllowTaps(int64_t playing);
    void OnClickPlayMovie();
    void GoOnAfterDownload();

    int64_t movieId = 0;        // the one that plays; 0: none
    Music stopped;              // by the movie; it begins anew afterwards
    bool isSkippable = true;
    bool pausesMusic = false;   // while the reader is asked whether to skip it
    List<std::string> missing;  // the downloads that come in meanwhile
};
