// What a story is called and what it is about, for the question whether to skip it.
#pragma once

#include "engine/base/List.h"

#include <string>

struct StorySkipDialogParams {
    // Of the story itself, then of one that is told within it
    List<std::string> titleLabelText, synopsisLabelText;

    std::string GetTitleLabelText(bool isInsertStory) const { return At(titleLabelText, isInsertStory); }
    std::string GetSynopsisLabelText(bool isInsertStory) const { return At(synopsisLabelText, isInsertStory); }

private:
    static std::string At(const List<std::string>& texts, int index)
    {
        return index < texts.Count() ? texts[index] : std::string();
    }
};
