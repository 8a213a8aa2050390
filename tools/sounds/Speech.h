// Voices that chatter: they say the sounds of a text, more or less, with its pauses and its melody. They are made of
// nothing but a buzz and the shapes of a mouth.
#pragma once

#include "tools/sounds/Instruments.h"

struct Speaker {
    float pitch = 64;      // in half tones, where the voice lies
    float mouth = 1.15f;   // a smaller head has higher colours
    float speed = 1;
    float breath = 0.1f;
    float lively = 1;   // how far the voice moves
};

Samples Speak(const Speaker& speaker, const std::string& text);

// From where to where it is loud, in seconds, as mouths move by it: "0.10,0.84;1.02,1.60"
std::string TalkTimes(const std::vector<float>& samples);
