// Plays a movie as a part of a scene: its player moves with the world's frames, and its material shows the picture of the
// moment. What draws with that material is another matter: a MovieScreen, or a widget.
#pragma once

#include "engine/movie/MoviePlayer.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

class MovieController : public Component {
public:
    MovieController();
    ~MovieController() override;

    MoviePlayer player;

    Ref<Material> GetMaterial() { return &material; }
    bool IsMaterialAvailable() const { return player.Info(); }   // there is a picture to see

    // Asked once the movie is known. It may answer null for the usual shader.
    using ShaderChooser = const Shader* (*)(const MovieInfo& movie, bool useAdditive);
    void SetShaderChooser(ShaderChooser chooser);

protected:
    void Update() override;

private:
    class Plane;

    void Adopt(const MovieInfo& movie);
    void ShowPicture();

    Material material;
    std::unique_ptr<Plane> planes[4];
    MovieInfo adopted;
    ShaderChooser chooseShader = nullptr;
};
