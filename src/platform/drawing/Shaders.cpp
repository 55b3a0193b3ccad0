/*
 * Builds the GLSL text for two programs. In the first, the vertex part hands texture place, tint
 * and picture slot to a fragment part that is put together for one or several pictures, with or
 * without a color filter. The second covers the whole canvas and shifts each point by a map. What
 * one part puts out must match in name and type what the other takes in.
 */
#include "platform/drawing/Shaders.h"

#include "platform/drawing/Painter.h"

std::string shaders::vertex() {
    return R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 from;
layout(location = 2) in vec4 tint;
layout(location = 3) in uint picture;
uniform vec4 view;
out vec2 uv;
out vec4 color;
flat out uint slot;
void main() {
    gl_Position = vec4(place * view.xy + view.zw, 0.0, 1.0);
    uv = from;
    color = tint;
    slot = picture;
}
)";
}

std::string shaders::fragment(bool hasSeveralPictures, bool isFiltered) {
    // A software driver compiles a program anew for other sizes of what is bound, also of what isn't shown.
    std::string source = R"(#version 300 es
precision mediump float;
uniform sampler2D pictures[)" +
                         std::to_string(hasSeveralPictures ? Painter::SLOTS : 1) + R"(];
in highp vec2 uv;
in vec4 color;
flat in uint slot;
out vec4 result;
)";
    if (isFiltered) source += "uniform mat4 colors;\nuniform vec4 offset;\n";
    source += "void main() {\n    result = texture(pictures[0], uv);\n";
    // Slot 0 is sampled already, so the branches start at 1.
    if (hasSeveralPictures) {
        // A picture can only be chosen by a constant.
        for (std::size_t i = 1; i < Painter::SLOTS; ++i) {
            const std::string number = std::to_string(i);
            source += "    if (slot == " + number + "u) result = texture(pictures[" + number + "], uv);\n";
        }
    }
    source += "    result *= color;\n";
    // Colors arrive multiplied by their alpha. The matrix needs them straight, so red 0.3 at alpha
    // 0.5 is filtered as 0.6 and then multiplied by 0.5 again; alpha itself stays.
    if (isFiltered) {
        // Light that is added has no alpha. What lies under it gets the offset already.
        source += R"(    if (result.a > 0.0) {
        vec4 straight = clamp(colors * vec4(result.rgb / result.a, result.a) + offset, 0.0, 1.0);
        result.rgb = straight.rgb * result.a;
    } else {
        result.rgb = clamp(mat3(colors) * result.rgb, 0.0, 1.0);
    }
)";
    }
    return source + "}\n";
}

// Needs no vertex buffer: vertex 0 gives uv (0, 0) at (−1, −1), vertex 3 gives uv (1, 1) at (1,
// 1).
std::string shaders::wholeCanvas() {
    return R"(#version 300 es
out vec2 uv;
void main() {
    uv = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
}
)";
}

// Red 0.5 on the map shifts nothing and 1 shifts by half of the strength. Outside the map the
// picture stays as it is.
std::string shaders::distorted() {
    return R"(#version 300 es
precision highp float;
uniform sampler2D picture;
uniform sampler2D map;
uniform vec4 onMap;
uniform vec2 strength;
in vec2 uv;
out vec4 result;
void main() {
    vec2 place = uv * onMap.xy + onMap.zw;
    bool isOnMap = all(greaterThanEqual(place, vec2(0.0))) && all(lessThan(place, vec2(1.0)));
    vec2 way = isOnMap ? (texture(map, place).r - 0.5) * strength : vec2(0.0);
    result = texture(picture, uv + way);
}
)";
}
