// The story commands "movie" and "movie_stay", which leaves the last picture on the screen.
#pragma once

#include "story/commands/StoryCommandBase.h"

enum class AssetBundleEditorTag : int;

class StoryCommandMovie : public StoryCommandBase {
public:
    static int64_t GetMovieId(const List<std::string>& args);
    static std::string GetSubTitleBundleFilename(const List<std::string>& args);

    void MoviePlayEndCallBack();   // it is over, or was skipped

protected:
    int64_t movieId = 0;
};

class StoryCommandMovieStay final : public StoryCommandMovie {
public:
};
