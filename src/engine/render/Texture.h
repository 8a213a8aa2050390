// A picture that can be drawn. It reaches the graphics card when it is drawn first, so a run without a screen knows its
// size and never decodes it. Whoever makes one owns it: Assets::Load<Texture>("title_background") for those of the
// program, a std::unique_ptr for others.
#pragma once

#include "engine/base/Object.h"
#include "engine/render/Picture.h"

#include <memory>

class Material;

// Textures and materials are told apart by a number that nothing else ever has; 0 stands for none.
int NewGraphicsId();

class Texture : public Object {
public:
    enum Filter { LINEAR, NEAREST, SMOOTH };   // SMOOTH: a bit softer, for what is seen in changing sizes
    enum Wrap { CLAMP, REPEAT };
    enum Format { COLOR, GRAY };   // four bytes a pixel, or one, which shaders read as red

    explicit Texture(std::string file);   // the bytes of a PNG or JPEG file; an error says what is wrong with it
    explicit Texture(const Picture& picture);
    Texture(int width, int height, Format format = COLOR);   // transparent, to be written
    ~Texture() override;

    std::string name;
    Filter filter = LINEAR;
    Wrap wrap = CLAMP;

    int Id() const { return id; }
    int Width() const { return width; }
    int Height() const { return height; }
    virtual Picture Pixels() const;

    // Replaces the part whose upper left corner is given; what lies outside is left out. The second form takes pixels
    // as the format says.
    void Write(int x, int y, const Picture& part);
    void Write(int x, int y, int partWidth, int partHeight, const void* part, int bytesPerRow);

    // What shows this texture as it is. Everybody who draws it uses the same one, so that their pictures join in one
    // draw call.
    Material& DefaultMaterial();

    // For drawing: makes it the texture of this number, with all its pixels on the graphics card.
    void Select(int number);

protected:
    virtual void BeforeSelect() {}   // the last moment to write what is about to be seen
    unsigned NameOnCard();

private:
    struct OnCard;

    int BytesPerPixel() const { return format == COLOR ? 4 : 1; }
    void Send(bool isNew);
    std::vector<uint8_t> ColorsForCard(int top, int bottom) const;

    int id = NewGraphicsId();
    int width = 0, height = 0;
    Format format = COLOR;
    std::string file;              // as long as nobody writes to it
    std::vector<uint8_t> pixels;   // once somebody did
    std::unique_ptr<OnCard> card;
    int dirtyTop = 0, dirtyBottom = 0;   // the rows that the card hasn't got
    std::unique_ptr<Material> material;
};
