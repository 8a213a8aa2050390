// Plays a movie as a part of a scene: its player moves with the world's frames, and its material shows the picture of
// the moment. What draws with that material is another matter: a MovieScreen, or a widget.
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

    // Whether there is a picture to see. Between two movies the last one's stays, so that nothing flickers.
    bool IsMaterialAvailable() const { return adopted.width > 0 && player.Status() != MovieStatus::ERROR; }

    // Asked once the movie is known. It may answer null for the usual shader.
    using ShaderChooser = const Shader* (*)(const MovieInfo& movie, bool useAdditive);
    void SetShaderChooser(ShaderChooser chooser);

protected:
    void Update() override;
    void SetSmooth(bool isSmooth);   // needless where it is shown in its own size, and slow without a graphics card

    const MovieInfo& LastMovie() const { return adopted; }

private:
    class Plane;

    void Adopt(const MovieInfo& movie);
    void ShowPicture();

    Material material;
    std::unique_ptr<Plane> planes[4];
    MovieInfo adopted;
    ShaderChooser chooseShader = nullptr;
};
