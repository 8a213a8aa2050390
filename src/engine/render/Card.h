// What this folder's sources share to talk to the graphics card.
#pragma once

#include <GLES3/gl3.h>

namespace Card {

// Another number for each context that was opened, 0 while there is none. Names of an earlier one mean nothing.
int Context();

}

// The name of something on the card. It is made when it is asked for, and ends with its holder.
template <auto Generate, auto Delete>
class CardName {
public:
    CardName() = default;
    CardName(const CardName&) = delete;
    CardName& operator=(const CardName&) = delete;
    ~CardName()
    {
        if (IsMade())
            Delete(1, &name);
    }

    bool IsMade() const { return name != 0 && context == Card::Context(); }
    GLuint Get()
    {
        if (!IsMade()) {
            Generate(1, &name);
            context = Card::Context();
        }
        return name;
    }

private:
    GLuint name = 0;
    int context = 0;
};

using CardTexture = CardName<glGenTextures, glDeleteTextures>;
using CardBuffer = CardName<glGenBuffers, glDeleteBuffers>;
using CardFrame = CardName<glGenFramebuffers, glDeleteFramebuffers>;
using CardDepth = CardName<glGenRenderbuffers, glDeleteRenderbuffers>;
using CardVertexArray = CardName<glGenVertexArrays, glDeleteVertexArrays>;

// Vertices and the triangles between them, as the programs take them.
class CardMesh {
public:
    void Select();   // for writing and for drawing
    void DrawTriangles(int first, int count) const;

    CardBuffer vertices, indices;

private:
    CardVertexArray layout;
};
