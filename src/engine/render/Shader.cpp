/*
 * Builds the table of all shaders once, at the first call of Shader::All, and answers lookups from
 * it. A row joins an expression that reads a texel, one that paints the result, and a way to
 * blend. The expressions are kept as text, so families of shaders come from joining strings and
 * differ in few words. After it is built the table stays constant, which lets callers keep
 * pointers to its rows.
 */
#include "engine/render/Shader.h"

#include "engine/render/Program.h"

struct ShaderList {
    // Adding at the end of a deque leaves references to its elements valid. The result of Add,
    // `next` and the pointers from Find rely on that; a vector would break them when it grows.
    std::deque<Shader> shaders;   // they never move

    // The row is returned so that the caller can set the rarer flags, such as isSolid, on it.
    Shader& Add(std::string name, std::string texel, std::string paint, Shader::Blend blend = Shader::COVER)
    {
        Shader& shader = shaders.emplace_back();
        shader.name = std::move(name);
        shader.texel = std::move(texel);
        shader.paint = std::move(paint);
        shader.blend = blend;
        return shader;
    }

    void AddPlanes(const std::string& family, const std::string& sharp, const std::string& blurred);

    ShaderList();
};

// What becomes of what was read. Light that is added covers nothing: its alpha is 0.
static const char PAINT[] = "c";
static const char LIGHT[] = "vec4(c.rgb, 0)";
static const char GRAY[] = "vec4(vec3(Brightness(c.rgb)), c.a)";
// The colours stay multiplied by their alpha, so transparent parts turn dark: half transparent
// white, 0.5 in all four, becomes an opaque gray of 0.5.
static const char SOLID[] = "vec4(c.rgb, 1)";
static const char WHERE_VISIBLE[] = "Cut(c)";

ShaderList::ShaderList()
{
    static const char PICTURE[] = "Picture(uv)";
    // This row has to stay the first, because Default returns the front of the list.
    Add("Halvane/Unlit/Transparent Colored", PICTURE, PAINT);
    Add("Halvane/Unlit/Transparent Masked", "Picture(uv) * texture(_Mask, uv).r", PAINT);
    Add("Halvane/Unlit/Transparent Blurred", "InLine(_MainTex, uv, _GaussParam0, _DirectionX)", PAINT);
    Add("VertexLit", PICTURE, SOLID);

    // Figures.
    static const char TURNED[] = "Picture(Turned(uv, _UvCenter.xy, _Roll90Degree))";
    Add("Halvane/Custom/VertexColorPremultiplyAlphaOffset", TURNED, PAINT);
    Add("Halvane/Custom/VertexColorPremultiplyAlphaOffsetGrayScale", TURNED, GRAY);
    // The light is multiplied by c.a to match colours that already are. With c.a = 0.5 and white
    // light of full strength the result is 0.5, not 1, so the edges of a figure don't glow.
    Add("Halvane/Custom/VertexColorPremultiplyAlphaLerp", TURNED,
        "vec4(mix(unlit.rgb, light.rgb * c.a, light.a), c.a)");

    Add("Halvane/Particles/Alpha Blended", PICTURE, PAINT);
    Add("Halvane/Particles/TransparentDistortion", PICTURE, PAINT);
    Add("Halvane/Particles/TransparentZwrite", PICTURE, PAINT).isSolid = true;
    Add("Halvane/Particles/Additive", PICTURE, LIGHT);
    Add("Halvane/Particles/AdditiveDistortion", PICTURE, LIGHT);
    Add("Halvane/Particles/AdditiveMultiply", PICTURE, LIGHT);
    Add("Halvane/Particles/AdditiveUVScroll", PICTURE, LIGHT);
    Add("Halvane/Particles/Multiply", PICTURE, PAINT, Shader::MULTIPLY);

    Add("Halvane/ImageEffects/Vignetting",
        "Picture(uv) * Iris((vec2(uv.x, 1.0 - uv.y) - _Offset.xy) * _ScreenRatio.xy, _Intensity)", SOLID);

    Add("Halvane/ImageEffects/Vortex", "Picture(Swirled(uv, _Intensity))", SOLID);

    // Clouds throw shadows on it.
    Add("Halvane/Map/Land", "Picture(uv) * vec4(texture(_CloudShadowTex, region + _Offset.xy).rgb, 1)", PAINT).isLand =
        true;

    // Movies: their planes of brightness and colours, and transparency if they have any.
    static const std::string MOVIE =
        "Opaque(Decoded(texture(_MainTex, uv).r, texture(_BlueTex, uv).r, texture(_RedTex, uv).r, _Coding), "
        "texture(_AlphaTex, uv).r)";
    Add("Movie/Yuv", MOVIE, PAINT);
    Add("Halvane/Movie/AndroidVantorYuv", MOVIE + " * _Value * SoftSides(uv.x, _UVOffset)", PAINT);

    static const std::string COLOR_PLACE = "Placed(uv, _uvColorRepeat, _uvColorOffset)";
    static const std::string ALPHA_PLACE = "Placed(uv, _uvAlphaRepeat, _uvAlphaOffset)";
    // Starts with a comma and closes both its own vec2 and the call of Blurred that it is appended
    // to.
    static const std::string KERNEL =
        ", _blurOffsetListX, _blurOffsetListY, _blurWeightList, vec2(_blurOffsetX, _blurOffsetY))";
    std::string sharp = "texture(_MainTex, " + COLOR_PLACE + ")", blurred = "Blurred(_MainTex, " + COLOR_PLACE + KERNEL;
    // Has to come before the alpha texture is appended to both strings below. Add keeps copies, so
    // the later changes don't reach these rows.
    AddPlanes("NoTexAlpha", sharp, blurred);
    sharp += " * texture(_AlphaTex, " + ALPHA_PLACE + ").r";
    blurred += " * Blurred(_AlphaTex, " + ALPHA_PLACE + KERNEL + ".r";
    AddPlanes("Main", sharp, blurred);
    AddPlanes("A8", sharp, blurred);

    // Texts, and the icons among their letters.
    for (auto [family, texel] :
         {std::pair("Main", "Recolored(Picture(uv), _multiplyColor, _offset)"),
          std::pair("Icon", "Recolored(Picture(uv) * texture(_AlphaTex, uv).r, _multiplyColor, _offset)")}) {
        // Gives names such as Prismora/Text_Main_Normal.
        std::string text = std::string("Prismora/Text_") + family + "_";
        Add(text + "Normal", texel, PAINT);
        Add(text + "Add", texel, LIGHT);
        Add(text + "Multiply", texel, PAINT, Shader::MULTIPLY);
        Add(text + "Grayscale", texel, GRAY);
    }
}

void ShaderList::AddPlanes(const std::string& family, const std::string& sharp, const std::string& blurred)
{
    std::string plane = "Prismora/Plane_" + family + "_";
    Add(plane + "Normal", sharp, PAINT);
    Add(plane + "Add", sharp, LIGHT);
    Add(plane + "Sub", sharp, PAINT, Shader::SUBTRACT);
    Add(plane + "Multiply", sharp, PAINT, Shader::MULTIPLY);
    Add(plane + "Invert", sharp, PAINT, Shader::INVERT);
    Add(plane + "Opaque", sharp, SOLID);
    Add(plane + "Grayscale", sharp, GRAY);
    Add(plane + "Normal_3D", sharp, PAINT).isSolid = true;
    Add(plane + "Add_3D", sharp, LIGHT).isSolid = true;
    Add(plane + "Normal_Blur", blurred, PAINT);
    Add(plane + "Add_Blur", blurred, LIGHT);
    Add(plane + "Muliply_Blur", blurred, PAINT, Shader::MULTIPLY);   // its name is spelt so everywhere
    Add(plane + "Grayscale_Blur", blurred, GRAY);

    // Hard light darkens by the dark half of the colours and lightens by the bright half.
    Shader& dark =
        Add(plane + "HardLight", sharp, "vec4(min(2.0 * c.rgb, 2.0 * (c.aaa - c.rgb)), c.a)", Shader::MULTIPLY);
    // Together the two passes give hard light. For an opaque colour of 0.75 over b, the first
    // multiplies by min(1.5, 0.5) = 0.5 and the second adds 1.5 - 1 = 0.5, so 0.5 * b + 0.5
    // remains. For 0.25 the factor is min(0.5, 1.5) = 0.5 as well, but nothing is added. The
    // bright pass must come second, or its light would be multiplied too.
    dark.next = &Add(plane + "HardLight_Bright", sharp, "vec4(max(2.0 * c.rgb - c.aaa, 0.0), 0)");

    // Masks paint nothing; they mark where planes with their stencil reference are seen.
    for (const char* mask : {"Mask", "StencilMask", "ObjectMask"})
        Add(plane + mask, sharp, PAINT, Shader::STENCIL);
    for (const char* mask : {"AlphaMask", "StencilAlphaMask", "ObjectAlphaMask"})
        Add(plane + mask, sharp, WHERE_VISIBLE, Shader::STENCIL);
}

const std::deque<Shader>& Shader::All()
{
    static const ShaderList list;
    return list.shaders;
}

const Shader* Shader::Find(std::string_view name)
{
    // Compares whole names, case included, and takes the first row that fits. The search goes
    // through the list, so callers that need a shader often do better to keep the pointer.
    for (const Shader& shader : All())
        if (shader.name == name)
            return &shader;
    return nullptr;
}

const Shader& Shader::Default() { return All().front(); }

bool Shader::HasProperty(std::string_view property) const { return Program::Reads(*this, property); }
