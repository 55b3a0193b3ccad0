/*
 * Builds the shader sources for Graphics: one vertex shader, and a fragment shader that chooses
 * among several pictures or applies a colour matrix only if asked to. Colours stay multiplied by
 * their alpha, except while the matrix works on them.
 */
#include "platform/Shaders.h"

#include "platform/Painter.h"

std::string shaders::vertex() {
    // Pixels counted from the top left become -1 to 1 with y upwards: on a width of 800, x = 200
    // gives -0.5.
    return R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 from;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec2 ways;
uniform vec2 size;
out vec2 uv;
out vec4 colour;
flat out int slot;
flat out float covers;
void main() {
    gl_Position = vec4(place.x / size.x * 2.0 - 1.0, 1.0 - place.y / size.y * 2.0, 0.0, 1.0);
    uv = from;
    colour = tint;
    slot = int(ways.x);
    covers = ways.y > 0.0 ? 0.0 : 1.0;
}
)";
}

std::string shaders::fragment(bool hasSeveralPictures, bool isFiltered) {
    const std::string slots = std::to_string(Painter::SLOTS);
    std::string source = R"(#version 300 es
precision mediump float;
uniform sampler2D pictures[)" + slots + R"(];
in highp vec2 uv;
in vec4 colour;
flat in int slot;
flat in float covers;
out vec4 result;
)";
    if (isFiltered) source += "uniform mat4 colours;\nuniform vec4 offset;\n";
    source += "void main() {\n    vec4 pixel = texture(pictures[0], uv);\n";
    if (hasSeveralPictures) {
        // A picture can only be chosen by a constant, and outside a branch where it is smoothed.
        for (std::size_t i = 1; i < Painter::SLOTS; ++i) {
            const std::string number = std::to_string(i);
            source += "    if (slot == " + number + ") pixel = texture(pictures[" + number + "], uv);\n";
        }
    }
    source += "    pixel *= colour;\n";
    if (isFiltered) {
        // The matrix works on colours without alpha in them, so they are divided by it and
        // multiplied again afterwards; alpha 0 is left out, as it can't divide.
        source += R"(    if (pixel.a > 0.0) {
        vec4 straight = clamp(colours * vec4(pixel.rgb / pixel.a, pixel.a) + offset, 0.0, 1.0);
        pixel = vec4(straight.rgb * pixel.a, pixel.a);
    }
)";
    }
    // With `covers` at 0 the alpha is gone but the colour stays, so normal blending adds it to the
    // target.
    return source + "    result = vec4(pixel.rgb, pixel.a * covers);\n}\n";
}
