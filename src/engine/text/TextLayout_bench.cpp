/*
 * Times a short outlined label from text to quads, and beside it HarfBuzz shaping the same string,
 * which shows how much of the time is the layout's own. Fonts, atlas and buffers are made before
 * the loops, so rounds after the first find their pictures drawn and their memory in place.
 */
#include "engine/text/TextLayout.h"

#include <benchmark/benchmark.h>
#include <hb.h>

static constexpr std::string_view LABEL = "Quest complete, 1,250 EXP more";

static void OutlinedLabel(benchmark::State& state)
{
    auto font = Font::Load("content");
    GlyphAtlas atlas(*font);
    TextLayout layout(*font);
    TextStyle style{.effect = TextEffect::OUTLINE};
    for (auto _ : state) {
        layout.SetText(LABEL, style, {400, 30});
        benchmark::DoNotOptimize(layout.Quads(atlas, 1).data());
    }
}
BENCHMARK(OutlinedLabel);

// What the shaping library needs for the same text.
static void OutlinedLabelShapingOnly(benchmark::State& state)
{
    hb_blob_t* blob = hb_blob_create_from_file("content/fonts/Nunito-Bold.ttf");
    hb_face_t* face = hb_face_create(blob, 0);
    hb_font_t* font = hb_font_create(face);
    hb_buffer_t* buffer = hb_buffer_create();
    for (auto _ : state) {
        // Adding text appends to the buffer, so without this the string would grow with each
        // round.
        hb_buffer_clear_contents(buffer);
        hb_buffer_add_utf8(buffer, LABEL.data(), LABEL.size(), 0, LABEL.size());
        hb_buffer_guess_segment_properties(buffer);
        hb_shape(font, buffer, nullptr, 0);
    }
    hb_buffer_destroy(buffer);
    hb_font_destroy(font);
    hb_face_destroy(face);
    hb_blob_destroy(blob);
}
BENCHMARK(OutlinedLabelShapingOnly);
