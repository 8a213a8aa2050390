// Which files a player needs before he can go on: that depends on how far he is in the tutorial.
#pragma once

#include "engine/base/List.h"

#include <string>

struct FirstDownload {
    const List<std::string>& categories;
    bool isTemporary;       // the tutorial's own files go again after it
    bool isTitleDownload;   // so little that the title fetches it itself

    static FirstDownload Of(int tutorialFlag);

    // Has the downloads compared with what is there, also with the voices and sounds of the player's own characters.
    void Check() const;
};
