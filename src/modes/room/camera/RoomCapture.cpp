/*
 * Takes pictures by borrowing the room's own camera for a single render. Draw notes the camera's
 * place, size and mask, aims it at the whole room, renders and puts all three back before it
 * returns. Take draws larger than asked and has Shrink average the result down, which smooths the
 * edges.
 */
#include "modes/room/camera/RoomCapture.h"

#include "engine/render/Camera.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomScaling.h"
#include "ui/screen/LayerDefine.h"

#include <utility>

static constexpr int IN_PICTURES = 1 << LayerDefine::LAYER_ROOM | 1 << LayerDefine::LAYER_ROOM_HIDDEN;

// The camera goes to where the room is: moving that instead would be seen.
void RoomCapture::Draw(RenderTexture& into)
{
    auto resources = RoomResourceManager::Instance();
    Ref<Camera> camera = resources->RoomCamera();
    const SceneObject& room = *resources->MapGameObj();
    Vector3 place = camera->sceneObject->Position();
    float size = camera->orthographicSize;
    int mask = std::exchange(camera->cullingMask, IN_PICTURES);
    // Going through the room's transform keeps the picture centred wherever the room has been
    // moved.
    Vector2 middle = room.ToWorld().Point({0, WORLD_POS_Y - WORLD_HEIGHT / 2}).XY();
    camera->sceneObject->SetPosition({middle, place.z});
    // An orthographic size is half the visible height: 378.5 for an unscaled room, 189.25 for one
    // at half scale.
    camera->orthographicSize = WORLD_HEIGHT / 2 * room.LossyScale().y;
    camera->Render(into);
    camera->orthographicSize = size;
    camera->cullingMask = mask;
    camera->sceneObject->SetPosition(place);
}

// Each pixel is the mean of those that a larger picture has there.
static Picture Shrink(const Picture& large, int part)
{
    Picture small(large.width / part, large.height / part);
    for (int y = 0; y < small.height; y++)
        for (int x = 0; x < small.width; x++) {
            uint32_t sums[4] = {};
            // One counter walks the whole block: with a part of 4, 6 is row 1, column 2.
            for (int i = 0; i < part * part; i++) {
                uint32_t pixel = large.pixels[size_t(y * part + i / part) * large.width + x * part + i % part];
                for (int channel = 0; channel < 4; channel++)
                    sums[channel] += pixel >> 8 * channel & 0xFF;
            }
            uint32_t& pixel = small.pixels[size_t(y) * small.width + x];
            // Channels are or-ed in, so the new picture's pixels must start at zero. A sum of 2040
            // over 16 pixels gives 127.
            for (int channel = 0; channel < 4; channel++)
                pixel |= sums[channel] / (part * part) << 8 * channel;
        }
    return small;
}

Picture RoomCapture::Take(int width, int height)
{
    constexpr int FINER = 4;
    RenderTexture picture(width * FINER, height * FINER);
    Draw(picture);
    return Shrink(picture.Pixels(), FINER);
}
