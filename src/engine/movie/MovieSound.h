// Where the sound of one movie goes. Until there is a mixer, that is nowhere: it only keeps time.
#pragma once

#include <functional>
#include <memory>
#include <vector>

class MovieSound {
public:
    virtual ~MovieSound() = default;

    // The next samples of a track, stereo, 48,000 a second. They come on a worker thread, some time before they are
    // due.
    virtual void Write(int /*track*/, const std::vector<float>& /*samples*/) {}
    virtual void SetVolume(int /*track*/, float /*volume*/) {}

    // Once a frame while the movie plays, with the seconds of it that should have passed. Answers how many were heard:
    // the pictures follow the sound.
    virtual double Play(double seconds) { return seconds; }

    // For each movie that starts. A mixer puts its own here.
    static inline std::function<std::shared_ptr<MovieSound>()> make = [] { return std::make_shared<MovieSound>(); };
};
