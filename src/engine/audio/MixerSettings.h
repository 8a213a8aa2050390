// How a game tunes its mix, as a JSON file has it: the levels of its buses, in sets to choose from, and what its
// controls do to a sound.
#pragma once

#include "engine/base/Fields.h"

struct MixerSettings {
    void Fields(FieldList& list);

    struct Bus {
        void Fields(FieldList& list);
        std::string name;
        float volume = 1;   // at the player's full volume
    };
    struct BusSetting {
        void Fields(FieldList& list);
        std::string name;
        List<Bus> buses;
    };
    // Sounds and categories set a control between 0, where it does nothing, and 1.
    struct Control {
        void Fields(FieldList& list);
        std::string name;
        float pitch = 1, reverb = 0;   // at 1
    };

    List<BusSetting> busSettings;
    List<Control> controls;
};
