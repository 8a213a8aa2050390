/*
 * Lets a script check that the newest picture in the save folder shows the card that is on screen.
 * The step decodes the file written last, takes a fresh capture through the first ScreenCapture in
 * the world, and counts the pixels that differ clearly. It fails with a ScriptError if there is no
 * picture, no capture component, a different number of pixels or too many that differ.
 */
#include "outgame/profilecard/ProfileCardScript.h"

#include "core/device/SaveTexture.h"
#include "core/util/SystemIOUtil.h"
#include "engine/app/ScriptRunner.h"
#include "engine/render/Picture.h"
#include "engine/scene/Assets.h"
#include "engine/scene/World.h"
#include "ui/screen/ScreenCapture.h"

#include <filesystem>

static Picture LastSavedPicture()
{
    List<std::string> files =
        SystemIOUtil::GetFiles(SaveTexture::PictureFolder(), SystemIOUtil::SearchOption::TOP_DIRECTORY_ONLY);
    if (files.IsEmpty())
        throw ScriptError("no picture was saved to " + SaveTexture::PictureFolder());
    // Oldest first by time of writing, so Last() is the newest whatever the files are called.
    files.Sort([](const std::string& a, const std::string& b) {
        return std::filesystem::last_write_time(a) < std::filesystem::last_write_time(b);
    });
    return Picture::Decode(Assets::ReadFile(files.Last()));
}

static Picture CardOnScreen()
{
    List<Ref<ScreenCapture>> captures = World::Current().FindComponents<ScreenCapture>();
    if (captures.IsEmpty())
        throw ScriptError("the card isn't shown");
    captures[0]->Exec();
    return captures[0]->Tex2D()->Pixels();
}

// Whoever is on the card breathes, so some of it may have moved.
static void ComparePictures(const std::string&)
{
    constexpr int MUCH = 48;
    constexpr size_t MOVED = 10;   // one pixel of so many
    Picture saved = LastSavedPicture(), shown = CardOnScreen();
    size_t others = 0;
    for (size_t i = 0; i < std::min(saved.pixels.size(), shown.pixels.size()); i++)
        for (int shift = 0; shift < 32; shift += 8)
            if (std::abs(int(saved.pixels[i] >> shift & 0xFF) - int(shown.pixels[i] >> shift & 0xFF)) > MUCH) {
                others++;
                // A pixel counts once, however many of its channels differ.
                break;
            }
    // Of 1000 pixels 100 may differ, and 101 fail.
    if (saved.pixels.size() != shown.pixels.size() || others > saved.pixels.size() / MOVED)
        throw ScriptError("the saved picture shows another card: " + std::to_string(others) + " of " +
                          std::to_string(saved.pixels.size()) + " pixels differ");
}

void AddProfileCardStep() { ScriptRunner::AddStep("card-picture", &ComparePictures); }
