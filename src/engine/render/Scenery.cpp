/*
 * Builds the quads of its pieces from the world's time and not from the frame before, so movement
 * adds up no errors. OnEnable works out whether anything moves and chooses the material,
 * LateUpdate marks the mesh as stale when the camera's upward direction changes, and Fill lets Add
 * place, turn and tint the sprite of each piece.
 */
#include "engine/render/Scenery.h"

#include "engine/render/Atlas.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"

FIELDS(SceneryPiece, sprite, kind, at, up, size, wide, angle, color, period, move, sway, glimmer, turn, flap, start,
       way, grow)
FIELDS(Scenery, atlas, pieces, isLight, color, sortingOrder)

// Of the angle from which everything is drawn
static constexpr float SINE = 0.5f, COSINE = 0.8660254f;

void Scenery::OnEnable()
{
    MeshRenderer::OnEnable();
    isMoving = false;
    for (const SceneryPiece& piece : pieces)
        isMoving |= piece.move != Vector3{} || piece.way != Vector3{} || piece.sway != 0 || piece.glimmer != 0 ||
                    piece.turn != 0 || piece.flap != 0;
    if (isLight && !lightMaterial) {
        lightMaterial = std::make_unique<Material>(Shader::Find("Halvane/Particles/Additive"));
        lightMaterial->SetTexture(&atlas->GetTexture());
    }
    if (!drawable.material)
        drawable.material = isLight ? lightMaterial.get() : &atlas->DefaultMaterial();
}

void Scenery::LateUpdate()
{
    // The first camera that sees this layer decides; the flag must be set before the base class's
    // LateUpdate runs.
    for (const Camera* camera : Camera::All()) {
        if (!(camera->cullingMask >> sceneObject->layer & 1))
            continue;
        Vector3 now = camera->sceneObject->Rotation() * Vector3{0, 1, 0};
        isStale |= now != upwards;
        upwards = now;
        break;
    }
    MeshRenderer::LateUpdate();
}

void Scenery::Fill(std::vector<Vertex>& vertices)
{
    float time = World::Current().Time();
    for (const SceneryPiece& piece : pieces)
        Add(piece, time, vertices);
}

void Scenery::Add(const SceneryPiece& piece, float time, std::vector<Vertex>& vertices) const
{
    using Kind = SceneryPiece::Kind;
    const Sprite* sprite = atlas->Find(piece.sprite);
    if (!sprite)
        return;
    // Neighbours move one after the other, as in a wind.
    float part = std::fmod(time / piece.period + piece.start, 1.0f);
    // A place 100 units to the right is 2 radians ahead.
    float phase = 2 * PI * part + (piece.at.x + 2 * piece.at.y) * 0.02f, wave = std::sin(phase);
    Vector3 moved = piece.move * Vector3{std::cos(phase), wave, wave} + piece.way * part;
    bool isTurnedToEye = piece.kind != Kind::GROUND && piece.kind != Kind::WALL;
    Vector3 rise = isTurnedToEye ? upwards : Vector3{0, 1 / COSINE, 0};   // by a pixel
    // From this angle depth looks half as long, so y = 10 becomes z = 20 to appear ten pixels up.
    Vector3 place = Vector3{piece.at.x + moved.x, 0, piece.at.y / SINE + moved.z} + rise * (piece.up + moved.y);
    Vector3 up = piece.kind == Kind::GROUND ? Vector3{0, 0, 1 / SINE} : rise;
    float size = Lerp(piece.size, piece.size * piece.grow, part);
    // A negative size mirrors left and right; the height stays positive, so nothing stands on its
    // head.
    float width = sprite->size.x * size * piece.wide, height = sprite->size.y * std::abs(size);
    if (piece.flap != 0)
        width *= std::abs(std::cos(PI * std::fmod(piece.flap * time, 1.0f) + phase));
    bool isHeldAbove = piece.kind == Kind::WALL || piece.kind == Kind::HANGING;
    float held = piece.kind == Kind::FIGURE ? 0 : isHeldAbove ? 1 : 0.5f;   // the part of its height below

    // The remainder of full turns keeps the angle small, as a float loses its fine steps when time
    // grows.
    float angle = (piece.angle + piece.sway * wave + std::fmod(piece.turn * time, 360.0f)) / DEGREES_PER_RADIAN;
    float c = std::cos(angle), s = std::sin(angle);
    Color tint = color * piece.color;
    tint.a *= 1 - piece.glimmer * (0.5f + 0.5f * wave);
    // Travelling pieces fade in during the first quarter and out during the last, which hides the
    // jump back to the start: part 0.125 gives half the alpha.
    if (piece.way != Vector3{})
        tint.a *= std::min(1.0f, 4 * std::min(part, 1 - part));
    uint32_t packed = PackColor(tint);
    const Rect& uv = sprite->uv;
    for (auto [right, top] : {std::pair(0, 0), {0, 1}, {1, 1}, {1, 0}}) {
        float x = (float(right) - 0.5f) * width, y = (float(top) - held) * height;
        vertices.push_back({place + Vector3{c * x + s * y, 0, 0} + up * (c * y - s * x),
                            {uv.x + float(right) * uv.width, uv.y + float(1 - top) * uv.height}, packed});
    }
}
