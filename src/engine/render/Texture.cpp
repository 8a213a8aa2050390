/*
 * Keeps a picture in memory and brings it to the graphics card when it is selected. The pixels are
 * either still the bytes of a file or, after the first Write, an array of their own, and never
 * both. Write widens a range of dirty rows, and Select sends that range, or everything the first
 * time. Colours are multiplied by alpha only on their way to the card; what Pixels returns is as
 * it was written. Select needs a current OpenGL context, while the rest works without one.
 */
#include "engine/render/Texture.h"

#include "engine/base/Log.h"
#include "engine/render/Card.h"
#include "engine/render/FilledStrips.h"
#include "engine/render/Material.h"

#include <algorithm>
#include <cstring>
#include <unordered_map>
#include <utility>

// Remembers the filter and wrap that the card was given last, so that Select sets them only after
// a change.
struct Texture::OnCard {
    CardTexture name;
    int filter = -1, wrap = -1;
    int levels = 1;   // each has half the size of the one before
};

// By the textures' numbers. It outlives all of them.
static std::unordered_map<int, std::vector<FilledStrip>>& AllFilledStrips()
{
    static auto& all = *new std::unordered_map<int, std::vector<FilledStrip>>;
    return all;
}

// The result is empty for textures that weren't made from a file, haven't been drawn yet, are less
// than 512 high or have been written to. The reference must not be kept across a Write or the end
// of the texture, which both erase the entry.
const std::vector<FilledStrip>& FilledStripsOf(const Texture& texture)
{
    static const std::vector<FilledStrip> UNKNOWN;
    auto found = AllFilledStrips().find(texture.Id());
    return found == AllFilledStrips().end() ? UNKNOWN : found->second;
}

int NewGraphicsId()
{
    static int last = 0;
    return ++last;
}

Texture::Texture(std::string bytes) : file(std::move(bytes))
{
    // Only the size is read here. Decoding waits until somebody needs the pixels.
    Picture size = Picture::ReadSize(file);
    width = size.width;
    height = size.height;
}

Texture::Texture(const Picture& picture) : Texture(picture.width, picture.height) { Write(0, 0, picture); }

Texture::Texture(int width, int height, Format format) : width(width), height(height), format(format)
{
    if (width < 1 || height < 1)
        throw std::invalid_argument("a texture needs a size above 0, not " + std::to_string(width) + " x " +
                                    std::to_string(height));
}

Texture::~Texture() { AllFilledStrips().erase(id); }

Picture Texture::Pixels() const
{
    // Decodes the file at each call and keeps nothing, so callers should hold on to the result.
    if (!file.empty())
        return Picture::Decode(file);
    Picture picture(width, height);
    if (format == GRAY)
        for (size_t i = 0; i < pixels.size(); i++)
            picture.pixels[i] = 0xFF000000 | pixels[i] * 0x010101u;
    else if (!pixels.empty())
        std::memcpy(picture.pixels.data(), pixels.data(), pixels.size());
    return picture;
}

void Texture::Write(int x, int y, const Picture& part)
{
    Write(x, y, part.width, part.height, part.pixels.data(), part.width * 4);
}

void Texture::Write(int x, int y, int partWidth, int partHeight, const void* part, int bytesPerRow)
{
    // The first Write turns the file into pixels and lets go of its bytes; without a file it
    // starts out with zeros. The rest of the class tells the two states apart by which of them is
    // empty.
    if (pixels.empty()) {
        pixels.resize(size_t(width) * height * BytesPerPixel());
        if (!file.empty())
            std::memcpy(pixels.data(), Picture::Decode(std::exchange(file, {})).pixels.data(), pixels.size());
    }
    // Cuts the part down to the texture. With x = -2 and a part 5 wide, columns 0 to 2 are
    // written, and reading begins 2 pixels into each row of the part. If nothing is left, no row
    // gets dirty.
    int left = std::max(x, 0), right = std::min(x + partWidth, width);
    int top = std::max(y, 0), bottom = std::min(y + partHeight, height);
    if (left >= right || top >= bottom)
        return;
    int pixel = BytesPerPixel();
    for (int row = top; row < bottom; row++)
        std::memcpy(&pixels[(size_t(row) * width + left) * pixel],
                    static_cast<const uint8_t*>(part) + size_t(row - y) * bytesPerRow + (left - x) * pixel,
                    size_t(right - left) * pixel);
    // The filled area may have changed. It isn't searched again, as Send does that only for
    // pictures that are still a file.
    AllFilledStrips().erase(id);
    // Equal ends mean that nothing is dirty. Otherwise one range covers both writes: rows 10 to 20
    // and then 40 to 50 give 10 to 50, with the untouched rows between them.
    bool isClean = dirtyTop == dirtyBottom;
    dirtyTop = isClean ? top : std::min(dirtyTop, top);
    dirtyBottom = isClean ? bottom : std::max(dirtyBottom, bottom);
}

Material& Texture::DefaultMaterial()
{
    if (!material) {
        material = std::make_unique<Material>();
        material->SetTexture(this);
    }
    return *material;
}

// On the card every colour is multiplied by its own alpha. Then smooth scaling never mixes in the colour of transparent
// pixels, and added light and covering paint blend the same way.
static void MultiplyByAlpha(const uint8_t* from, uint8_t* to, size_t count)
{
    for (const uint8_t* end = from + 4 * count; from != end; from += 4, to += 4) {
        unsigned alpha = from[3];
        // Adding 127 rounds to the nearest value: 200 at alpha 128 gives 25727 / 255 = 100, and
        // 255 at full alpha stays 255.
        for (int i = 0; i < 3; i++)
            to[i] = static_cast<uint8_t>((from[i] * alpha + 127) / 255);
        to[3] = from[3];
    }
}

std::vector<uint8_t> Texture::ColorsForCard(int top, int bottom) const
{
    // Starts out transparent, and stays so when nothing was written or the file can't be decoded.
    // In that case drawing goes on, with an error in the log.
    std::vector<uint8_t> colors(size_t(bottom - top) * width * 4);
    if (!pixels.empty()) {
        MultiplyByAlpha(&pixels[size_t(top) * width * 4], colors.data(), colors.size() / 4);
    } else if (!file.empty()) {
        // Needs no offset for `top`, since a file is only ever sent whole: rows get dirty in Write
        // alone, which gives up the file.
        try {
            MultiplyByAlpha(reinterpret_cast<uint8_t*>(Picture::Decode(file).pixels.data()), colors.data(),
                            colors.size() / 4);
        } catch (const std::exception& error) {
            Log::Error("the picture '" + name + "' can't be drawn: " + error.what());
        }
    }
    return colors;
}

// The margin is what smooth scaling mixes in where the picture is shown in a quarter of its size.
static std::vector<FilledStrip> FindFilledStrips(const std::vector<uint8_t>& colors, int width, int height)
{
    constexpr int COUNT = 16, MARGIN = 4, LARGE = 512;
    if (height < LARGE)
        return {};
    std::vector<FilledStrip> strips(COUNT);
    for (int y = 0; y < height; y++) {
        const uint8_t* alpha = &colors[size_t(y) * width * 4 + 3];
        int left = 0, right = width;
        while (left < right && !alpha[left * 4])
            left++;
        while (left < right && !alpha[(right - 1) * 4])
            right--;
        if (left == right)
            continue;
        // A strip has at least 512 / 16 = 32 rows, more than the 8 between these two, so they
        // reach every strip that the row and its margin touch. In a height of 1024, row 62 counts
        // for strip 58 * 16 / 1024 = 0 and strip 66 * 16 / 1024 = 1.
        for (int near : {std::max(y - MARGIN, 0), std::min(y + MARGIN, height - 1)}) {
            FilledStrip& strip = strips[near * COUNT / height];
            strip.left = std::min(strip.left, static_cast<float>(std::max(left - MARGIN, 0)) / width);
            strip.right = std::max(strip.right, static_cast<float>(std::min(right + MARGIN, width)) / width);
        }
    }
    return strips;
}

// What the card hasn't got yet.
void Texture::Send(bool isNew)
{
    if (!isNew && dirtyTop == dirtyBottom)
        return;
    int top = isNew ? 0 : dirtyTop, bottom = isNew ? height : dirtyBottom;
    dirtyTop = dirtyBottom = 0;

    // Pictures from files are also kept in half and in a quarter of their size, to look good when they are shown small.
    if (isNew) {
        // Three levels need a longer side of at least 4, which halves to 2 and 1; OpenGL refuses
        // storage with more levels than the size allows.
        card->levels = !file.empty() && std::max(width, height) >= 4 ? 3 : 1;
        glTexStorage2D(GL_TEXTURE_2D, card->levels, format == COLOR ? GL_RGBA8 : GL_R8, width, height);
    }
    // Rows lie close together. With OpenGL's usual alignment of 4, gray rows 5 pixels wide would
    // be read as if they took 8 bytes.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    if (format == COLOR) {
        std::vector<uint8_t> colors = ColorsForCard(top, bottom);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, top, width, bottom - top, GL_RGBA, GL_UNSIGNED_BYTE, colors.data());
        if (!file.empty())
            AllFilledStrips()[id] = FindFilledStrips(colors, width, height);
    } else {
        // Gives a gray texture that nobody has written to its zeros; otherwise the size is right
        // already.
        pixels.resize(size_t(width) * height);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, top, width, bottom - top, GL_RED, GL_UNSIGNED_BYTE,
                        &pixels[size_t(top) * width]);
    }
    // The number of levels is fixed with the storage, so a picture from a file keeps its smaller
    // copies after a Write, and they have to be made anew.
    if (card->levels > 1)
        glGenerateMipmap(GL_TEXTURE_2D);
}

void Texture::Select(int number)
{
    // Comes first, so that what it writes is sent by this same call.
    BeforeSelect();
    if (!card)
        card = std::make_unique<OnCard>();
    glActiveTexture(GL_TEXTURE0 + number);
    // Has to be asked before the name is fetched for binding, as it decides whether storage is
    // made and everything is sent.
    bool isNew = !card->name.IsMade();
    glBindTexture(GL_TEXTURE_2D, card->name.Get());
    Send(isNew);
    if (isNew || card->filter != filter) {
        card->filter = filter;
        int smooth = card->levels == 1 ? GL_LINEAR
                     : filter == SMOOTH ? GL_LINEAR_MIPMAP_LINEAR
                                        : GL_LINEAR_MIPMAP_NEAREST;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter == NEAREST ? GL_NEAREST : smooth);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter == NEAREST ? GL_NEAREST : GL_LINEAR);
    }
    if (isNew || card->wrap != wrap) {
        card->wrap = wrap;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap == REPEAT ? GL_REPEAT : GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap == REPEAT ? GL_REPEAT : GL_CLAMP_TO_EDGE);
    }
}

// Changes what is bound as texture 0. BeforeSelect must not call it, because Select would call
// BeforeSelect again without end.
unsigned Texture::NameOnCard()
{
    Select(0);
    return card->name.Get();
}
