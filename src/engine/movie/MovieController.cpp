/*
 * Moves a movie player with the world's frames and keeps its picture in textures, one for each
 * plane, which the material's shader puts together. Update adopts a movie once the player knows
 * its format, which makes new planes of the right size. Pictures are only fetched when a plane is
 * about to be drawn.
 */
#include "engine/movie/MovieController.h"

#include "engine/scene/World.h"

static constexpr const char* PLANE_NAMES[] = {"_MainTex", "_BlueTex", "_RedTex", "_AlphaTex"};
// In the order of PLANE_NAMES. The constructor uses the first three, as there is no transparency
// before a movie brings it.
static constexpr uint8_t BLACK_PLANES[] = {16, 128, 128, 255};
static constexpr Vector4 HIGH_DEFINITION_CODING{1.793f, 0.213f, 0.533f, 2.112f};
static constexpr Vector4 STANDARD_CODING{1.596f, 0.391f, 0.813f, 2.018f};

// The first one that is drawn sees to it that all have the newest picture. So what nobody sees costs nothing.
class MovieController::Plane : public Texture {
public:
    Plane(MovieController& controller, int width, int height) : Texture(width, height, GRAY), controller(controller) {}

private:
    void BeforeSelect() override { controller.ShowPicture(); }
    MovieController& controller;
};

MovieController::MovieController() : material(Shader::Find("Movie/Yuv"))
{
    for (int i = 0; i < 3; i++) {
        planes[i] = std::make_unique<Plane>(*this, 1, 1);
        planes[i]->Write(0, 0, 1, 1, &BLACK_PLANES[i], 1);
        material.SetTexture(PLANE_NAMES[i], planes[i].get());
    }
}

MovieController::~MovieController() = default;

void MovieController::SetShaderChooser(ShaderChooser chooser)
{
    chooseShader = chooser;
    // Makes the next Update adopt the movie again, so that the new chooser is asked about one that
    // is already playing.
    adopted = {};
}

void MovieController::Update()
{
    player.Update(World::Current().UnscaledDeltaTime());
    if (const MovieInfo* movie = player.Info(); movie && !(*movie == adopted))
        Adopt(*movie);
}

void MovieController::Adopt(const MovieInfo& movie)
{
    adopted = movie;
    const Shader* chosen = chooseShader ? chooseShader(movie, false) : nullptr;
    material.SetShader(chosen ? chosen : Shader::Find("Movie/Yuv"));
    material.SetVector("_Coding", movie.isHighDefinition ? HIGH_DEFINITION_CODING : STANDARD_CODING);
    for (int i = 0; i < 4; i++) {
        // The colour planes have half the size, rounded up: a movie 5 wide has them 3 wide.
        bool isHalf = i == 1 || i == 2;
        planes[i] = i == 3 && !movie.hasAlpha ? nullptr
                    : isHalf ? std::make_unique<Plane>(*this, (movie.width + 1) / 2, (movie.height + 1) / 2)
                             : std::make_unique<Plane>(*this, movie.width, movie.height);
        // The assignment has just destroyed the old plane, so the material must get the new one,
        // or null, at once.
        material.SetTexture(PLANE_NAMES[i], planes[i].get());
    }
}

// Only reaches the planes there are now; those of a movie adopted later begin with the texture's
// own filter.
void MovieController::SetSmooth(bool isSmooth)
{
    for (const auto& plane : planes)
        if (plane)
            plane->filter = isSmooth ? Texture::LINEAR : Texture::NEAREST;
}

void MovieController::ShowPicture()
{
    const MoviePicture* picture = player.NewPicture();
    // Without a new picture the planes keep what they have. A picture without transparency has a
    // fourth plane of width 0, which is passed over.
    for (int i = 0; picture && i < 4; i++)
        if (const MoviePicture::Plane& plane = picture->planes[i]; planes[i] && plane.width > 0)
            planes[i]->Write(0, 0, plane.width, plane.height, plane.pixels.data(), plane.width);
}
