#include "ui/dialog/DialogSamples.h"

std::map<std::string, DialogSamples::Opener>& DialogSamples::All()
{
    static std::map<std::string, Opener> samples;
    return samples;
}
