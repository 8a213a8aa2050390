/*
 * Builds shader programs out of shared code and a shader's two expressions, and sets the card up
 * for a draw. The table of properties drives it: it decides which uniforms are declared, what they
 * start with and how Fill passes them on. Select finds or builds the program for a shader and its
 * needs, hands over matrices, sight and material values, then sets blending and stencil.
 * SetSight's haze and bulge are shared state that each later Select uses until they are set again.
 */
#include "engine/render/Program.h"

#include "engine/base/Log.h"
#include "engine/render/Card.h"
#include "engine/render/Drawable.h"
#include "engine/render/GlyphTextures.h"

#include <map>
#include <memory>

// All values that shaders read from materials.
struct Property {
    // The code looks at the first letter of the type: s is a texture, f a single number taken from
    // x, and the rest go over as four numbers. A count above 1 makes an array.
    const char* name;
    const char* type;
    Vector4 initial;
    int count = 1;
};

static constexpr Vector4 ONES{1, 1, 1, 1};
// The main texture must stay first, since the constructor knows it by its address at the start of
// the table. A new property has to be listed here, or it is neither declared nor passed on.
static constexpr Property PROPERTIES[] = {
    {"_MainTex", "sampler2D", {}},
    {"_MainTex_ST", "vec4", {1, 1, 0, 0}},
    {"_Color", "vec4", ONES},
    {"_ColorOffset", "vec4", {}},
    {"_Alpha", "float", ONES},
    {"_AlphaTex", "sampler2D", {}},
    {"_Mask", "sampler2D", {}},
    {"_CloudShadowTex", "sampler2D", {}},
    {"_BlueTex", "sampler2D", {}},   // a movie's colours,
    {"_RedTex", "sampler2D", {}},
    {"_Coding", "vec4", {1.596f, 0.391f, 0.813f, 2.018f}},   // and how they are coded
    {"_Value", "float", ONES},
    {"_UVOffset", "float", {}},
    {"_GaussParam0", "vec4", {1, 0, 0, 0}},
    {"_DirectionX", "float", ONES},
    {"_Intensity", "float", {}},
    {"_Offset", "vec4", {}},
    {"_ScreenRatio", "vec4", ONES},
    {"_UvCenter", "vec4", {}},
    {"_Roll90Degree", "float", {}},
    {"_multiplyColor", "vec4", ONES},
    {"_offset", "vec4", {}},
    {"_uvColorRepeat", "vec4", ONES},
    {"_uvColorOffset", "vec4", {}},
    {"_uvAlphaRepeat", "vec4", ONES},
    {"_uvAlphaOffset", "vec4", {}},
    {"_blurOffsetX", "float", {}},
    {"_blurOffsetY", "float", {}},
    {"_blurOffsetListX", "float", {}, 49},
    {"_blurOffsetListY", "float", {}, 49},
    {"_blurWeightList", "float", {}, 49},
};

// The bulge pulls points in by the square of their distance from the middle: with 0.1, a corner at
// (1, 1) has the square 2 and shrinks to 0.8 of its place. The tint is multiplied by its alpha
// before haze is applied. Haze darkens the tint while moving the light towards the haze colour, so
// at full haze only that colour is left, times the alpha. Haze is worked out per vertex, so large
// surfaces need inner corners.
static const char VERTEX_CODE[] = R"(
uniform mat4 toScreen, toRegion;
uniform vec4 haze, toHaze;
uniform float bulge;
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 offset;
layout(location = 4) in uvec2 kind;
out vec2 uv, region;
out vec4 tint, light;
flat out uvec2 source;

void main()
{
    gl_Position = toScreen * vec4(position, 1);
    vec2 seen = gl_Position.xy / max(gl_Position.w, 0.001);
    gl_Position.xy *= 1.0 - bulge * min(dot(seen, seen), 3.0);
    region = (toRegion * vec4(position, 1)).xy;
    source = kind;
    uv = kind.x == PICTURE ? Placed(place, _MainTex_ST.xyxy, _MainTex_ST.zwzw) : place;
    tint = color * _Color;
    tint.a *= _Alpha;
    tint.rgb *= tint.a;
    light = offset + _ColorOffset;
    float far = clamp(dot(toHaze, vec4(position, 1)), 0.0, 1.0) * haze.a;
    tint.rgb *= 1.0 - far;
    light.rgb = mix(light.rgb, haze.rgb, far);
}
)";

// Offsets count from the lower left corner, texture places from the upper left one.
static const char SHARED_CODE[] = R"(
const uint PICTURE = 0u, LETTER = 1u, LETTER_OUTLINE = 2u, PLAIN = 3u;

vec2 Placed(vec2 uv, vec4 repeat, vec4 offset)
{
    return vec2(uv.x * repeat.x + offset.x, 1.0 - (1.0 - uv.y) * repeat.y - offset.y);
}
)";

// TEXEL and PAINT are the shader's expressions, put in as macros; PAINT can use c, unlit, light
// and the functions above main. InLine takes x for the middle and y, z, w for one to three pixels
// on both sides, so x + 2(y + z + w) = 1 keeps the brightness. Blurred stops at the first weight
// that isn't above 0. Decoded takes a brightness of 16 to 0 and 235 to about 1. The clip region
// runs from -1 to 1: with sharpness 5, a pixel at 0.9 keeps half.
static const char PIXEL_CODE[] = R"(
uniform sampler2DArray letters;
uniform vec2 sharpness;
in vec2 uv, region;
in vec4 tint, light;
flat in uvec2 source;
out vec4 result;

vec4 Picture(vec2 uv)
{
#if HAS_PLAIN
    if (source.x == PLAIN)
        return vec4(1);
#endif
#if HAS_PICTURES && HAS_LETTERS
    if (source.x == PICTURE)
        return texture(_MainTex, uv);
#elif HAS_PICTURES
    return texture(_MainTex, uv);
#endif
#if HAS_LETTERS
    vec2 ink = texture(letters, vec3(uv, source.y)).rg;
    return vec4(source.x == LETTER ? ink.r : ink.g);
#endif
    return vec4(1);
}

vec2 Turned(vec2 uv, vec2 center, float quarterTurns)
{
    center.y = 1.0 - center.y;
    vec2 d = uv - center;
    if (quarterTurns == 1.0 || quarterTurns == 3.0)
        d = vec2(d.y, -d.x);
    return quarterTurns < 2.0 ? center + d : center - d;
}

vec4 InLine(sampler2D picture, vec2 uv, vec4 weights, float isAlongX)
{
    vec2 next = mix(vec2(0, 1), vec2(1, 0), isAlongX) / vec2(textureSize(picture, 0));
    vec4 sum = texture(picture, uv) * weights.x;
    for (int i = 1; i < 4; i++)
        sum += (texture(picture, uv - next * float(i)) + texture(picture, uv + next * float(i))) * weights[i];
    return sum;
}

vec4 Blurred(sampler2D picture, vec2 uv, float x[49], float y[49], float weights[49], vec2 next)
{
    vec4 sum = vec4(0);
    for (int i = 0; i < 49 && weights[i] > 0.0; i++)
        sum += texture(picture, uv + vec2(x[i], -y[i]) * next) * weights[i];
    return sum;
}

vec4 Recolored(vec4 c, vec4 color, vec4 offset)
{
    return vec4(c.rgb * color.rgb + offset.rgb * c.a, c.a) * color.a;
}

// The parts of blue and red are told apart from the brightness, as movies store them.
vec3 Decoded(float brightness, float blue, float red, vec4 coding)
{
    vec2 d = vec2(blue, red) - 128.0 / 255.0;
    return (brightness - 16.0 / 255.0) * 1.164 + vec3(coding.x * d.y, -coding.y * d.x - coding.z * d.y, coding.w * d.x);
}

vec4 Opaque(vec3 color, float alpha) { return vec4(clamp(color, 0.0, 1.0) * alpha, alpha); }

// Fades out towards the left and the right; the width is a part of the half picture.
float SoftSides(float x, float width) { return min((1.0 - abs(2.0 * x - 1.0)) / max(width, 0.0001), 1.0); }

// Dark outside a soft circle around the middle, which is the smaller the higher the intensity.
float Iris(vec2 fromMiddle, float intensity)
{
    return clamp(2.0 - 0.2 * intensity * dot(fromMiddle, fromMiddle), 0.0, 1.0);
}

// Turned around the middle, by the whole angle there and by nothing at the sides.
vec2 Swirled(vec2 uv, float angle)
{
    vec2 fromMiddle = uv - 0.5;
    float near = max(1.0 - 2.0 * length(fromMiddle), 0.0);
    float turn = angle * near * near, c = cos(turn), s = sin(turn);
    return vec2(c * fromMiddle.x - s * fromMiddle.y, s * fromMiddle.x + c * fromMiddle.y) + 0.5;
}

float Brightness(vec3 color) { return dot(color, vec3(0.299, 0.587, 0.114)); }

vec4 Cut(vec4 c)
{
    if (c.a < 0.5)
        discard;
    return c;
}

void main()
{
    vec4 unlit = TEXEL * tint;
    vec4 c = vec4(unlit.rgb + light.rgb * unlit.a, unlit.a);
    result = PAINT;
#if HAS_CLIP
    vec2 inside = clamp((1.0 - abs(region)) * sharpness, 0.0, 1.0);
    result *= inside.x * inside.y;
#endif
}
)";

static bool ContainsWord(std::string_view text, std::string_view word)
{
    // When the word stands at the start, at - 1 wraps to the largest number, which fails the size
    // test and rightly counts as no letter.
    auto isLetter = [&](size_t i) { return i < text.size() && (std::isalnum(text[i]) || text[i] == '_'); };
    // Goes on after a false match: "_MainTex" inside "_MainTex_ST" is followed by an underscore
    // and doesn't count, but a later one may.
    for (size_t at = text.find(word); at != text.npos; at = text.find(word, at + 1))
        if (!isLetter(at - 1) && !isLetter(at + word.size()))
            return true;
    return false;
}

static const Property* FindProperty(std::string_view name)
{
    for (const Property& property : PROPERTIES)
        if (property.name == name)
            return &property;
    return nullptr;
}

bool Program::Reads(const Shader& shader, std::string_view name)
{
    // These two are no uniforms; SelectStencil reads them from the material for every shader.
    if (name == "_StencilRef" || name == "_StencilComp")
        return true;
    // The main texture is let through by name because the shared pixel code uses it, and that code
    // isn't searched. Another property used only there would stay undeclared.
    return FindProperty(name) && (name == "_MainTex" || ContainsWord(VERTEX_CODE, name) ||
                                  ContainsWord(shader.texel, name) || ContainsWord(shader.paint, name));
}

Vector4 Program::InitialValue(std::string_view name)
{
    const Property* property = FindProperty(name);
    // Unknown names give zeros, so a stencil value that was never set reads as 0.
    return property ? property->initial : Vector4{};
}

static void CompileStage(GLuint program, GLenum stage, const std::string& name, const std::string& code)
{
    GLuint shader = glCreateShader(stage);
    const char* text = code.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint isCompiled;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    // A failure is logged and not thrown; the caller goes on to link.
    if (!isCompiled) {
        char problem[2000] = "";
        glGetShaderInfoLog(shader, sizeof problem, nullptr, problem);
        Log::Error("the shader '" + name + "' doesn't compile: " + problem);
    }
    glAttachShader(program, shader);
    // The shader is only marked here and goes away together with the program it is attached to.
    glDeleteShader(shader);
}

// Texture 0 is the material's main one, 1 the letters; the others follow.
static constexpr int MAIN_TEXTURE = 0, LETTER_TEXTURE = 1;

Program::Program(const Shader& shader, int needs)
{
    // The version has to be the very first line. Layered textures have no default precision in
    // this version of the language, so it is given.
    std::string head = "#version 300 es\nprecision highp float;\nprecision highp sampler2DArray;\n";
    for (const Property& property : PROPERTIES)
        if (Reads(shader, property.name))
            head += std::string("uniform ") + property.type + " " + property.name +
                    (property.count > 1 ? "[" + std::to_string(property.count) + "]" : "") + ";\n";
    // Comes before the code of both stages, which use its kinds of source. Placed works from the
    // lower left corner in places counted from the top: an offset of 0.25 takes the lower edge
    // from 1 to 0.75.
    head += SHARED_CODE;
    auto define = [](const char* name, const std::string& value) {
        return std::string("#define ") + name + " " + value + "\n";
    };
    program = glCreateProgram();
    CompileStage(program, GL_VERTEX_SHADER, shader.name, head + VERTEX_CODE);
    // The brackets around TEXEL keep a sum whole when it is multiplied by the tint. The needs are
    // defined as their bare bits, which is enough, since #if takes anything but 0 as true.
    CompileStage(program, GL_FRAGMENT_SHADER, shader.name,
                 head + define("TEXEL", "(" + shader.texel + ")") + define("PAINT", shader.paint) +
                     define("HAS_PICTURES", std::to_string(needs & PICTURES)) +
                     define("HAS_LETTERS", std::to_string(needs & LETTERS)) +
                     define("HAS_PLAIN", std::to_string(needs & PLAIN)) +
                     define("HAS_CLIP", std::to_string(needs & CLIP)) + PIXEL_CODE);
    glLinkProgram(program);

    // Uniforms are set on the program in use, so this must come before the texture numbers are
    // given.
    glUseProgram(program);
    toScreen = glGetUniformLocation(program, "toScreen");
    toRegion = glGetUniformLocation(program, "toRegion");
    sharpness = glGetUniformLocation(program, "sharpness");
    haze = glGetUniformLocation(program, "haze");
    toHaze = glGetUniformLocation(program, "toHaze");
    bulge = glGetUniformLocation(program, "bulge");
    glUniform1i(glGetUniformLocation(program, "letters"), LETTER_TEXTURE);
    int textures = LETTER_TEXTURE + 1;
    for (const Property& property : PROPERTIES) {
        int place = glGetUniformLocation(program, property.name);
        // The compiler drops uniforms that have no effect, and those have no place.
        if (place < 0)
            continue;
        bool isTexture = property.type[0] == 's';
        // Numbers are handed out in table order to the textures in use: if only _AlphaTex and
        // _Mask are read besides the main one, they get 2 and 3. The program remembers them, so
        // Fill only has to bind the textures.
        int texture = !isTexture ? -1 : &property == PROPERTIES ? MAIN_TEXTURE : textures++;
        if (isTexture)
            glUniform1i(place, texture);
        inputs.push_back({&property, place, texture});
    }
}

Program::~Program() { glDeleteProgram(program); }

// Stands in for a missing texture; white leaves whatever it is multiplied with unchanged. It is
// made on first use.
static Texture& WhiteTexture()
{
    static Texture white = [] {
        Picture pixel(1, 1);
        pixel.pixels[0] = 0xFFFFFFFF;
        return Texture(pixel);
    }();
    return white;
}

void Program::Fill(const Input& input, const Material* material, const PropertyBlock& properties) const
{
    const char* name = input.property->name;
    if (input.texture >= 0) {
        Ref<Texture> texture = material ? material->GetTexture(name) : nullptr;
        (texture ? *texture : WhiteTexture()).Select(input.texture);
    } else if (input.property->count > 1) {
        const std::vector<float>* list = material ? material->GetFloats(name) : nullptr;
        // Passes no more numbers than the array holds; a shorter list sets only the first ones.
        if (list && !list->empty())
            glUniform1fv(input.place, std::min<int>(list->size(), input.property->count), list->data());
    } else {
        Vector4 value = material ? material->GetVector(name) : input.property->initial;
        // The drawable's own value wins over the material's. This goes for numbers and colours
        // only, not for textures or lists.
        if (const Color* own = properties.Find(name))
            value = {own->r, own->g, own->b, own->a};
        if (input.property->type[0] == 'f')
            glUniform1f(input.place, value.x);
        else
            glUniform4f(input.place, value.x, value.y, value.z, value.w);
    }
}

// Writing puts the reference into every pixel drawn, testing draws only where the buffer already
// equals it. Only a _StencilComp of 3 turns testing on; with other values, or without a material,
// the test is off unless the shader writes.
static void SelectStencil(const Material* material, bool isWriting)
{
    int reference = material ? material->GetInt("_StencilRef") : 0;
    bool isTesting = material && material->GetInt("_StencilComp") == 3;
    if (!isWriting && !isTesting) {
        glDisable(GL_STENCIL_TEST);
        return;
    }
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(isWriting ? GL_ALWAYS : GL_EQUAL, reference, 0xFF);
    glStencilOp(GL_KEEP, GL_KEEP, isWriting ? GL_REPLACE : GL_KEEP);
}

static Haze currentHaze;
static float currentBulge = 0;

void Program::SetSight(const Haze& haze, float bulge)
{
    currentHaze = haze;
    currentBulge = bulge;
}

// Takes the ground between two corners to the square from (0, 0) to (1, 1).
static Matrix4 ToPlaceBetween(Vector4 leftTop, Vector4 rightBottom)
{
    // The matrix is stored by columns, so m[9] leads z to the second result and m[5] takes y out
    // of it. With x from 10 to 30 the width is 20, and x = 15 gives 15/20 - 10/20 = 0.25. A
    // negative depth works too: from z = 40 down to 0, z = 10 gives 0.75.
    float width = rightBottom.x - leftTop.x, depth = rightBottom.z - leftTop.z;
    Matrix4 toPlace;
    toPlace.m[0] = 1 / width;
    toPlace.m[5] = 0;
    toPlace.m[9] = 1 / depth;
    toPlace.m[12] = -leftTop.x / width;
    toPlace.m[13] = -leftTop.z / depth;
    return toPlace;
}

const Shader* Program::Select(const Shader& shader, const Material* material, int needs, const Matrix4& toScreen,
                              const ClipRegion* clip, const PropertyBlock& properties)
{
    // Programs are kept by the address of the shader, so a shader must stay where it is for as
    // long as it is used. Each mix of needs gets a program of its own.
    static std::map<std::pair<const Shader*, int>, std::unique_ptr<Program>> programs;
    static int context = 0;
    // With a new context the old program numbers mean nothing, or belong to something else. They
    // are set to 0 first, which glDeleteProgram ignores, so clearing the map deletes nothing in
    // the new context.
    if (context != Card::Context()) {
        for (auto& [key, program] : programs)
            program->program = 0;
        programs.clear();
        context = Card::Context();
    }
    auto& program = programs[{&shader, needs}];
    if (!program)
        program = std::make_unique<Program>(shader, needs);

    glUseProgram(program->program);
    glUniformMatrix4fv(program->toScreen, 1, false, toScreen.m);
    const auto& [color, part] = currentHaze;
    glUniform4f(program->haze, color.r, color.g, color.b, color.a);
    glUniform4f(program->toHaze, part.x, part.y, part.z, part.w);
    glUniform1f(program->bulge, currentBulge);
    // A softness near 0 becomes a sharpness of a million, which gives a hard edge without dividing
    // by 0. Land uses the same matrix for its place on the map, so this happens only without a
    // clip, and it needs a material.
    if (clip) {
        auto sharpness = [](float softness) { return softness < 1e-6f ? 1e6f : 1 / softness; };
        glUniformMatrix4fv(program->toRegion, 1, false, clip->toRegion.m);
        glUniform2f(program->sharpness, sharpness(clip->softness.x), sharpness(clip->softness.y));
    } else if (shader.isLand) {
        Matrix4 toPlace =
            ToPlaceBetween(material->GetVector("_MapLeftTopPos"), material->GetVector("_MapRightBottomPos"));
        glUniformMatrix4fv(program->toRegion, 1, false, toPlace.m);
    }
    // Every input is passed on each time, because a program keeps the values of whichever material
    // used it last.
    for (const Input& input : program->inputs)
        program->Fill(input, material, properties);
    if (needs & LETTERS)
        GlyphTextures::Select(LETTER_TEXTURE);

    // Colours come multiplied by their alpha. The picture that is drawn into keeps its own alpha except where covered.
    bool isMask = shader.blend == Shader::STENCIL;
    // A mask writes to the stencil buffer alone. The mask of colours is set for every draw, or the
    // next one would stay invisible.
    glColorMask(!isMask, !isMask, !isMask, !isMask);
    glBlendEquationSeparate(shader.blend == Shader::SUBTRACT ? GL_FUNC_REVERSE_SUBTRACT : GL_FUNC_ADD, GL_FUNC_ADD);
    // Covering half transparent red, stored as (0.5, 0, 0, 0.5), over white gives (1, 0.5, 0.5).
    // Subtracting takes the new colour from the old one. Multiplying adds new times old to the old
    // times 1 - alpha, so where alpha and colour are 0 nothing changes. Other blends weigh the new
    // colour by 1 - old, so it adds less where the picture is bright. All but covering keep the
    // old alpha.
    if (shader.blend == Shader::COVER)
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    else if (shader.blend == Shader::SUBTRACT)
        glBlendFuncSeparate(GL_ONE, GL_ONE, GL_ZERO, GL_ONE);
    else
        glBlendFuncSeparate(shader.blend == Shader::MULTIPLY ? GL_DST_COLOR : GL_ONE_MINUS_DST_COLOR,
                            GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
    // Stencil, culling and depth test are switched on or off explicitly each time, since the card
    // keeps them from one draw to the next.
    SelectStencil(material, isMask);
    (shader.isSolid ? glEnable : glDisable)(GL_CULL_FACE);
    (shader.isSolid ? glEnable : glDisable)(GL_DEPTH_TEST);
    // Nothing has been drawn yet: the state is ready for the caller's own draw call.
    return shader.next;
}
