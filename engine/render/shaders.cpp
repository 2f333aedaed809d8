/*
 * Builds shader programs by name and gives them their values before a batch is drawn.
 * Shaders::find() makes a Shader the first time a name is asked for, from the shared head and the
 * named text, and keeps it. The constructor asks the linked program for its uniforms, so a new
 * float, vec4 or sampler2D in a text needs no code here unless its usual value isn't 0.
 * Shader::use() then fills in what the constructor listed.
 */
#include "shaders.hpp"
#include <GLES3/gl3.h>
#include "texture_store.hpp"

// Colours are multiplied by their opacity everywhere on the graphics card: edges stay clean when they are blended.

static const char* const vertexText = R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 placeInTexture;
layout(location = 2) in vec4 vertexColor;
uniform vec4 view;  // scale and offset
out vec2 at;
out vec4 color;
void main() {
    at = placeInTexture;
    color = vec4(vertexColor.rgb * vertexColor.a, vertexColor.a);
    gl_Position = vec4(place * view.xy + view.zw, 0, 1);
})";

// GLSL wants the version line before all else, so the texts below hold only what follows this
// head. gray() is a plain weighted sum, so it also works on multiplied colours: half the opacity
// gives half the gray.
static const char* const fragmentStart = R"(#version 300 es
precision highp float;
in vec2 at;
in vec4 color;
out vec4 pixel;
uniform sampler2D _MainTex;
float gray(vec4 c) { return dot(c.rgb, vec3(0.299, 0.587, 0.114)); }
)";

// What befalls a figure: each tint is switched on with 1.
static const char* const tints = R"(
uniform float _Alpha, _HitColorToggle, _PoisonColorToggle, _GrayColorToggle, _BurnColorToggle;
vec4 tinted(vec4 c) {
    c.rgb = mix(c.rgb, vec3(gray(c)), _GrayColorToggle);
    c.rgb = mix(c.rgb, vec3(0.25, 0.95, 0.3) * (gray(c) + 0.15 * c.a), 0.7 * _PoisonColorToggle);
    c.rgb = mix(c.rgb, vec3(1.0, 0.45, 0.1) * (gray(c) + 0.3 * c.a), 0.7 * _BurnColorToggle);
    c.rgb = mix(c.rgb, vec3(1.0, 0.75, 0.7) * c.a, 0.5 * _HitColorToggle);
    return min(c, c.a) * clamp(_Alpha, 0.0, 1.0);
}
)";

// One of the sprites that a layered figure consists of. `at` is the place in units.
static std::string layer(char letter) {
    // Each @ becomes the layer's letter, so the three layers get uniforms and functions of their
    // own. `part` runs from 0 to 1 across the sprite, whose middle lies at the offset: with a size
    // of 2 and no offset, 0.5 gives 0.75. Beyond that range the layer is empty, else the texture's
    // neighbouring sprites would show.
    std::string text = R"(
uniform sampler2D _Tex@;
uniform vec4 _UvRectTex@;  // right, bottom, left, top
uniform float _@ShowToggle, _ScaleTex@X, _ScaleTex@Y, _PosOffsetTex@X, _PosOffsetTex@Y;
vec4 layer@() {
    vec2 size = _Size * vec2(_ScaleTex@X, _ScaleTex@Y);
    vec2 part = (at - vec2(_PosOffsetTex@X, _PosOffsetTex@Y)) / size + 0.5;
    vec4 c = texture(_Tex@, mix(_UvRectTex@.zy, _UvRectTex@.xw, part));
    return part == clamp(part, 0.0, 1.0) ? c * _@ShowToggle : vec4(0.0);
}
)";
    std::ranges::replace(text, '@', letter);
    return text;
}

// The first entry must stay the default: find() falls back on it by its position, not by its name.
static const std::pair<const char*, std::string> fragments[] = {
    {"default", "void main() { pixel = texture(_MainTex, at) * color; }"},
    {"gray", R"(
void main() {
    vec4 c = texture(_MainTex, at) * color;
    pixel = vec4(vec3(gray(c)), c.a);
})"},
    {"tinted", std::string(tints) + "void main() { pixel = tinted(texture(_MainTex, at)) * color; }"},
    // Shines over what is behind it; the less one sees through it, the whiter it is.
    {"light", R"(
void main() {
    vec4 c = texture(_MainTex, at);
    pixel = vec4(c.rgb * mix(color.rgb, vec3(color.a), c.a * c.a * c.a), 0.75 * c.a * color.a);
})"},
    // Three sprites as one, R on top: see LayeredRenderer.
    {"layered", std::string(tints) + "uniform float _Size;" + layer('R') + layer('G') + layer('B') + R"(
void main() {
    vec4 c = layerB(), g = layerG(), r = layerR();
    c = g + c * (1.0 - g.a);
    c = r + c * (1.0 - r.a);
    pixel = tinted(c) * color;
})"},
    // For a camera's whole picture: 1, 1, 1 changes nothing.
    {"adjusted", R"(
uniform float _Brightness, _Saturation, _Contrast;
void main() {
    vec4 c = texture(_MainTex, at);
    c.rgb *= _Brightness;
    c.rgb = mix(vec3(gray(c)), c.rgb, _Saturation);
    c.rgb = mix(vec3(0.5 * c.a), c.rgb, _Contrast);
    pixel = vec4(clamp(c.rgb, 0.0, c.a), c.a);
})"},
};

// What a number is when neither block nor material sets it. These are factors and switches that
// would hide or spoil the picture at 0; the tints' switches are off at 0.
static float usualValue(const std::string& property) {
    for (const char* one :
         {"_Alpha", "_Brightness", "_Saturation", "_Contrast", "_RShowToggle", "_GShowToggle", "_BShowToggle"})
        if (property == one) return 1;
    return 0;
}

static u32 compile(u32 kind, const std::string& text) {
    const u32 shader = glCreateShader(kind);
    const char* start = text.c_str();
    glShaderSource(shader, 1, &start, nullptr);
    glCompileShader(shader);
    int good = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
    if (good) return shader;
    char reason[1000] = "";
    glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
    throw Error(std::string("a shader doesn't compile: ") + reason);
}

Shader::Shader(const char* vertex, const std::string& fragment) : program_(glCreateProgram()) {
    for (const u32 part : {compile(GL_VERTEX_SHADER, vertex), compile(GL_FRAGMENT_SHADER, fragment)}) {
        glAttachShader(program_, part);
        // Only marks the part for deletion: it lives on as long as the program that it's attached
        // to.
        glDeleteShader(part);
    }
    glLinkProgram(program_);
    int good = 0;
    glGetProgramiv(program_, GL_LINK_STATUS, &good);
    if (!good) throw Error("a shader's parts don't fit");
    // glUniform1i below writes to the program in use, so this must come before the loop.
    glUseProgram(program_);
    view_ = glGetUniformLocation(program_, "view");
    int count = 0, units = 1;
    glGetProgramiv(program_, GL_ACTIVE_UNIFORMS, &count);
    for (int i = 0; i < count; ++i) {
        char name[100];
        int size = 0;
        u32 type = 0;
        glGetActiveUniform(program_, static_cast<u32>(i), sizeof name, nullptr, &size, &type, name);
        const int location = glGetUniformLocation(program_, name);
        // use() sets the view from its own argument, so it isn't a property.
        if (location == view_) continue;
        int unit = -1;
        // Samplers get their units once and for all; use() only changes what is bound there. Unit
        // 0 is kept for _MainTex even if a program has none, so the others count from 1. Numbers
        // and colours stay at -1.
        if (type == GL_SAMPLER_2D) glUniform1i(location, unit = name == std::string("_MainTex") ? 0 : units++);
        properties_.push_back({propertyId(name), location, unit, type == GL_FLOAT_VEC4, usualValue(name)});
    }
}

void Shader::use(TextureStore& textures, const DrawList::Batch& look, const float (&view)[4]) const {
    glUseProgram(program_);
    glUniform4fv(view_, 1, view);
    for (const Property& p : properties_) {
        // The main texture comes from the batch; a block or material can't replace it here.
        if (p.unit == 0) {
            textures.bind(0, look.texture);
            continue;
        }
        const bool own = look.properties && look.properties->has(p.id);
        const std::string& name = propertyName(p.id);
        if (p.unit > 0) {
            textures.bind(p.unit, own             ? look.properties->texture(p.id)
                                  : look.material ? look.material->textures.get(name)
                                                  : nullptr);
        } else if (p.isColor) {
            const Color c = own             ? look.properties->color(p.id)
                            : look.material ? look.material->colors.get(name)
                                            : Color(0, 0, 0, 0);
            glUniform4f(p.location, c.r, c.g, c.b, c.a);
        } else {
            // Asks first whether the material has the number, since the usual value may be 1.
            const bool set = look.material && look.material->numbers.has(name);
            glUniform1f(p.location, own ? look.properties->number(p.id) : set ? look.material->numbers[name] : p.usual);
        }
    }
}

const Shader& Shaders::find(const std::string& name) {
    // The entry exists from here on, but empty. load() fills it through this reference, and later
    // calls with the same name return at once, without another log line.
    std::unique_ptr<Shader>& shader = used_[name];
    if (shader) return *shader;
    const auto* found = std::ranges::find(fragments, name, &std::pair<const char*, std::string>::first);
    const auto load = [&](const std::string& text) {
        shader = std::make_unique<Shader>(vertexText, fragmentStart + text);
    };
    if (found == std::end(fragments)) logError("there is no shader " + name);
    else guarded("shader " + name, [&] { load(found->second); });
    // Still empty for an unknown name, or when the build threw. The default is then built once
    // more and kept under the name asked for. If that fails too, the Error reaches the caller and
    // the next call tries again.
    if (!shader) load(fragments[0].second);
    return *shader;
}
