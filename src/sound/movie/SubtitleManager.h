// Shows the subtitles of a movie while it plays.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;

// content/data/SubtitleData/MOVIE.json, in the order of time
class SubtitleData final : public Object {
public:
    struct SubtitleRecord {
        void Fields(FieldList& list);

        float startTime = 0;
        float endTime = 0;   // 0: until the next one comes
        std::string text;
    };
    List<SubtitleRecord> recordList;

    void Fields(FieldList& list);
};

class SubtitleManager final : public Component {
public:
    bool Show = false;   // whether the movie at hand wants them

    void Initialize(int64_t movieId);   // a movie without subtitles shows none
    void Initialize(Ref<SubtitleData> newData);
    void Wakeup();
    void Sleep() { SetActive(false); }
    void Reset();
    void Exit();
    void UpdateTime(float time);   // where the movie is, in seconds

    void Fields(FieldList& list) override;

private:
    void Wake() override { Reset(); }

    Ref<CustomUILabel> subTitleLabel;
    Ref<SubtitleData> data;
    int idx = 0;   // the first record that isn't over
};
