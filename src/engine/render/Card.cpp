/*
 * Describes to the card how a Vertex lies in memory and draws triangles from such a mesh. Select
 * has to come before DrawTriangles, which relies on the vertex array bound there.
 */
#include "engine/render/Card.h"

#include "engine/render/Drawable.h"

#include <cstddef>

void CardMesh::Select()
{
    // Asked before Get(), which makes the name and would hide that the attributes below still have
    // to be set.
    bool isNew = !layout.IsMade();
    glBindVertexArray(layout.Get());
    glBindBuffer(GL_ARRAY_BUFFER, vertices.Get());
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices.Get());
    if (!isNew)
        return;
    auto offset = [](size_t bytes) { return reinterpret_cast<const void*>(bytes); };
    glVertexAttribPointer(0, 3, GL_FLOAT, false, sizeof(Vertex), offset(offsetof(Vertex, position)));
    glVertexAttribPointer(1, 2, GL_FLOAT, false, sizeof(Vertex), offset(offsetof(Vertex, uv)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), offset(offsetof(Vertex, color)));
    glVertexAttribPointer(3, 4, GL_BYTE, true, sizeof(Vertex), offset(offsetof(Vertex, colorOffset)));
    glVertexAttribIPointer(4, 2, GL_UNSIGNED_SHORT, sizeof(Vertex), offset(offsetof(Vertex, source)));
    for (int i = 0; i < 5; i++)
        glEnableVertexAttribArray(i);
}

void CardMesh::DrawTriangles(int first, int count) const
{
    glDrawElements(GL_TRIANGLES, count, GL_UNSIGNED_INT, reinterpret_cast<const void*>(sizeof(uint32_t) * first));
}
