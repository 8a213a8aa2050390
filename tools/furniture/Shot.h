// A picture while it is taken, in samples finer than its pixels
#pragma once

#include "engine/render/Picture.h"
#include "tools/furniture/Mesh.h"

struct Shot {
    static constexpr int FINE = 2;   // samples for a pixel, along and across

    struct Sample {
        float height = -1e9f;   // the highest on a line of sight is the nearest
        int triangle = -1;
        float first = 0, second = 0;   // how near it is to the triangle's corners
    };

    const Mesh& mesh;
    Frame frame;
    int width, height;
    float scale;   // samples for a unit
    std::vector<Sample> samples;
    std::vector<Vector> colors;
    std::vector<float> alphas, hidden;

    Shot(const Mesh& mesh, const Frame& frame);

    void Draw(int piece);               // which triangle each sample shows; -1: of all pieces
    void DrawLines(float brightness);   // outlines in ink, once the colors are there
    Picture Develop() const;

    size_t IndexOf(int x, int y) const { return size_t(y) * width + x; }
    ScreenPoint At(int x, int y) const;
    const Mesh::Triangle& TriangleOf(const Sample& sample) const { return mesh.triangles[size_t(sample.triangle)]; }
    Vector Between(const Sample& sample, Vector Mesh::Corner::*what) const;

private:
    // How strong the line between two neighbours is, and whose it is
    struct Line {
        float strength = 0;
        const Sample* owner = nullptr;
    };
    Line LineBetween(int x, int y, int nextX, int nextY) const;
    void Mark(int x, int y, const Line& line, float brightness);

    std::vector<Vector> inks;
    std::vector<float> lines;
};
