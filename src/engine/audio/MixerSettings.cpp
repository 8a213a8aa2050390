/*
 * Ties the settings to their JSON fields; a control may omit pitch or reverb.
 */
#include "engine/audio/MixerSettings.h"

FIELDS(MixerSettings::Bus, name, volume)
FIELDS(MixerSettings::BusSetting, name, buses)
FIELDS(MixerSettings::Control, name, Optional(pitch), Optional(reverb))
FIELDS(MixerSettings, busSettings, controls)
