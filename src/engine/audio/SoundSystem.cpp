/*
 * Owns the mixer and the list of loaded cue sheets for as long as the component lives. Wake makes
 * the mixer, which the other methods take for granted, and LateUpdate drives it. The lock guards
 * the list and the names reported missing, not the mixer. Sheets are shared, so one that is
 * removed from the list lives on while a voice or a stream still holds it.
 */
#include "engine/audio/SoundSystem.h"

#include "engine/app/Window.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

#include <filesystem>

void SoundSystem::Wake()
{
    mixer = std::make_unique<::Mixer>(Window::IsShown());   // who sees nothing needn't hear it
    instance = this;
}

void SoundSystem::LateUpdate() { mixer->Update(World::Current().UnscaledDeltaTime()); }

void SoundSystem::OnDestroy()
{
    // Cleared first, so that SoundSource::Prepare finds no system rather than one without a mixer.
    instance = nullptr;
    sheets.Clear();   // what they decoded belongs to the mixer
    mixer = nullptr;
}

Shared<CueSheet> SoundSystem::FindCueSheet(const std::string& name) const
{
    std::lock_guard guard(lock);
    for (const Shared<CueSheet>& sheet : sheets)
        if (sheet->Name() == name)
            return sheet;
    return nullptr;
}

Shared<CueSheet> SoundSystem::AddCueSheet(const std::string& name, const std::string& listPath,
                                          const std::string& soundPath)
{
    // FindCueSheet takes the lock itself. The mutex isn't recursive, so this must be called
    // without holding it.
    if (auto known = FindCueSheet(name))
        return known;
    if (!std::filesystem::exists(listPath)) {   // perhaps the player didn't want it: voices are large
        std::lock_guard guard(lock);
        if (missing.Add(name))
            Log::Info("the cue sheet '" + name + "' is missing: there is no " + listPath);
        return nullptr;
    }
    Shared<CueSheet> sheet = CueSheet::Load(name, listPath, soundPath);
    // Taken after loading, so that those who look for a sheet don't wait for the disk. A sheet
    // that failed to load isn't listed, and the caller gets null.
    std::lock_guard guard(lock);
    if (sheet)
        sheets.Add(sheet);
    return sheet;
}

void SoundSystem::RemoveCueSheet(const std::string& name)
{
    std::lock_guard guard(lock);
    sheets.RemoveAll([&](const Shared<CueSheet>& sheet) { return sheet->Name() == name; });
}

List<std::string> SoundSystem::CueSheetNames() const
{
    std::lock_guard guard(lock);
    List<std::string> names;
    for (const Shared<CueSheet>& sheet : sheets)
        names.Add(sheet->Name());
    return names;
}
