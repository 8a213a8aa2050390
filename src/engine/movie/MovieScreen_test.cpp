/*
 * Writes a small movie with an opaque and a half transparent side, shows it through a camera and
 * compares pixels of the drawn screen.
 */
#include "engine/movie/MovieScreen.h"

#include "engine/movie/TestMovie.h"
#include "engine/render/Camera.h"
#include "engine/render/TestScreen.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(MovieScreen, ShowsColoursAndTransparencyWhereItStands)
{
    TestMovies movies;
    MovieWriter writer({.width = 64, .height = 64, .quality = 5, .hasAlpha = true});
    Picture picture(64, 64);
    // Red is in the lowest byte and alpha in the highest: the left half is 200, 80, 40.
    for (int i = 0; i < 64 * 64; i++)
        picture.pixels[i] = i % 64 < 32 ? 0xFF2850C8 : 0x8050C828;   // an opaque and a transparent half
    for (int i = 0; i < 5; i++)
        writer.AddPicture(picture);

    TestScreen screen(200, 100);
    TestWorld world;
    auto camera = SceneObject::Create("camera")->AddComponent<Camera>();
    camera->orthographicSize = 50;
    camera->isClearing = true;
    auto object = SceneObject::Create("movie");
    object->SetLocalScale({80, 80, 0});
    auto movie = object->AddComponent<MovieScreen>();
    movie->player.SetFile(movies.Write("movie", writer.Finish()));
    movie->player.Start();
    world.Frames(3);
    Renderer::DrawFrame();

    struct Case {
        int x, red, green, blue;
    };
    // The screen has one pixel to a unit, so the square covers x from 60 to 140. The points at 50
    // and 150 lie outside it. At 120, alpha 0x80 over black halves 40, 200, 80 to 20, 100, 40.
    for (const Case& c : {Case{50, 0, 0, 0}, Case{80, 200, 80, 40}, Case{120, 20, 100, 40}, Case{150, 0, 0, 0}}) {
        uint32_t color = TestScreen::ColorAt(c.x, 50);
        EXPECT_NEAR(c.red, color >> 16, 4) << "at " << c.x;
        EXPECT_NEAR(c.green, color >> 8 & 0xFF, 4) << "at " << c.x;
        EXPECT_NEAR(c.blue, color & 0xFF, 4) << "at " << c.x;
    }
}
