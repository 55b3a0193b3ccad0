/*
 * Draws runs of textured quads with OpenGL ES and remembers the GL state it has set, so that an
 * unchanged setting costs no call. create() makes the programs, buffers and samplers for a
 * context. In a frame upload() comes first, as it fills the buffers and forgets the bound
 * textures; then each run goes through setTarget(), setBlendMode(), setProgram(), bind() and
 * draw(). setTarget() has to come before setProgram(), which passes the size on to the shader.
 */
#include "platform/Graphics.h"

#include <GLES3/gl3.h>

#include <cmath>
#include <cstddef>

#include "platform/ColorMatrixFilter.h"
#include "platform/Numbers.h"
#include "platform/Shaders.h"
#include "platform/TextureStorage.h"

Graphics& Graphics::instance() {
    static Graphics graphics;
    return graphics;
}

void Graphics::create() {
    // The remembered state must match a fresh context: no clip, an empty index buffer and no known
    // program. A stale `_indexedQuads` would make growIndices() skip filling the new buffer.
    _program = -1;
    _width = _height = 0;
    _indexedQuads = 0;
    _clip.reset();
    _blendMode = BlendMode::INHERIT;
    _bound = {};
    for (int kind = 0; kind < KINDS; ++kind) _programs[static_cast<std::size_t>(kind)] = build(kind);

    glGenVertexArrays(1, &_vertexArray);
    // It stays bound and holds the index buffer too, so growIndices() and draw() needn't bind that
    // again.
    glBindVertexArray(_vertexArray);
    glGenBuffers(1, &_vertices);
    glGenBuffers(1, &_indices);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    const auto at = [](std::size_t offset) { return reinterpret_cast<const void*>(offset); };
    glVertexAttribPointer(0, 2, GL_FLOAT, false, sizeof(Vertex), at(offsetof(Vertex, x)));
    glVertexAttribPointer(1, 2, GL_FLOAT, false, sizeof(Vertex), at(offsetof(Vertex, u)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), at(offsetof(Vertex, colour)));
    for (const GLuint attribute : {0, 1, 2}) glEnableVertexAttribArray(attribute);
    glGenBuffers(1, &_slots);
    glBindBuffer(GL_ARRAY_BUFFER, _slots);
    glVertexAttribIPointer(3, 1, GL_UNSIGNED_BYTE, 1, nullptr);
    glVertexAttribI4ui(3, 0, 0, 0, 0);

    // Smoothing belongs to the sampler rather than the texture, so one picture can be smooth in
    // one slot and sharp in another.
    for (const bool isSmooth : {true, false}) {
        GLuint& sampler = isSmooth ? _smooth : _sharp;
        glGenSamplers(1, &sampler);
        for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) {
            glSamplerParameteri(sampler, filter, isSmooth ? GL_LINEAR : GL_NEAREST);
        }
        for (const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) {
            glSamplerParameteri(sampler, wrap, GL_CLAMP_TO_EDGE);
        }
    }
    glEnable(GL_BLEND);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    _isReady = true;
    TextureStorage::restoreAll();
    if (onCreated) onCreated();
}

void Graphics::release() {
    _isReady = false;
    TextureStorage::forgetAll();
}

// The old names died with their context, so create() makes new ones. release() has to come first,
// since forgetAll() must be done before create() reaches restoreAll().
void Graphics::loseContext() {
    release();
    create();
}

Graphics::Program Graphics::build(int kind) {
    const auto compile = [](GLenum type, const std::string& source) {
        const GLuint shader = glCreateShader(type);
        const char* const text = source.c_str();
        glShaderSource(shader, 1, &text, nullptr);
        glCompileShader(shader);
        return shader;
    };
    Program program{glCreateProgram()};
    const GLuint vertex = compile(GL_VERTEX_SHADER, shaders::vertex());
    const GLuint fragment = compile(GL_FRAGMENT_SHADER, shaders::fragment(kind & HAS_SEVERAL_PICTURES, kind & IS_FILTERED));
    for (const GLuint shader : {vertex, fragment}) {
        glAttachShader(program.name, shader);
        glDeleteShader(shader);
    }
    glLinkProgram(program.name);
    glUseProgram(program.name);
    for (int slot = 0; slot < static_cast<int>(Painter::SLOTS); ++slot) {
        // Slot n reads texture unit n. Where the shader doesn't use a slot the location may be -1,
        // which GL ignores.
        glUniform1i(glGetUniformLocation(program.name, ("pictures[" + std::to_string(slot) + "]").c_str()), slot);
    }
    program.size = glGetUniformLocation(program.name, "size");
    program.matrix = glGetUniformLocation(program.name, "colours");
    program.offset = glGetUniformLocation(program.name, "offset");
    return program;
}

void Graphics::clear(std::uint32_t rgb, int width, int height) {
    // Without a clip, since glClear() spares what lies outside the scissor box.
    setTarget(width, height, {});
    const auto part = [&](int shift) { return static_cast<float>(rgb >> shift & 255) / 255; };
    glClearColor(part(16), part(8), part(0), 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Graphics::setTarget(int width, int height, const std::optional<Rectangle>& clip) {
    if (width != _width || height != _height) {
        _width = width;
        _height = height;
        _program = -1;  // the programs are told the size
        glViewport(0, 0, width, height);
    }
    if (clip == _clip) return;
    if (!clip) {
        glDisable(GL_SCISSOR_TEST);
    } else {
        // Rounded outwards, so that pixels on the edge are still drawn: 10.4 to 20.2 becomes 10 to
        // 21.
        const int left = toInt(std::floor(clip->x)), right = toInt(std::ceil(clip->right()));
        const int top = toInt(std::floor(clip->y)), bottom = toInt(std::ceil(clip->bottom()));
        glEnable(GL_SCISSOR_TEST);
        // GL counts rows from below: with height 600 and bottom 200 the box starts at row 400.
        glScissor(left, height - bottom, right - left, bottom - top);
    }
    _clip = clip;
}

void Graphics::setBlendMode(BlendMode mode) {
    if (mode == _blendMode) return;
    _blendMode = mode;
    // Colours arrive multiplied by their alpha, so NORMAL adds the source with factor ONE. SCREEN
    // of 0.5 on 0.5 gives 0.5 + 0.5 * (1 - 0.5) = 0.75; ERASE adds nothing and leaves 1 - alpha of
    // the target.
    switch (mode) {
        case BlendMode::MULTIPLY: glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA); break;
        case BlendMode::SCREEN: glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_COLOR); break;
        case BlendMode::ERASE: glBlendFunc(GL_ZERO, GL_ONE_MINUS_SRC_ALPHA); break;
        default: glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA); break;
    }
}

void Graphics::setProgram(bool hasSeveralPictures, const ColorMatrixFilter* filter) {
    const int kind = (hasSeveralPictures ? HAS_SEVERAL_PICTURES : 0) | (filter ? IS_FILTERED : 0);
    const Program& program = _programs[static_cast<std::size_t>(kind)];
    // Each program has its own `size`, so it is sent at every switch; setTarget() forces one by
    // setting `_program` to -1.
    if (kind != _program) {
        _program = kind;
        glUseProgram(program.name);
        glUniform2f(program.size, static_cast<float>(_width), static_cast<float>(_height));
    }
    if (!filter) return;
    std::array<float, 16> matrix{};
    std::array<float, 4> offset{};
    for (std::size_t row = 0; row < 4; ++row) {
        for (std::size_t column = 0; column < 4; ++column) {
            // The filter has rows of five and GL wants columns of four: row 0, column 3 goes from
            // index 3 to index 12.
            matrix[column * 4 + row] = static_cast<float>(filter->matrix()[row * 5 + column]);
        }
        // The fifth number of a row is on a scale of 0 to 255, the shader's on one of 0 to 1: 51
        // becomes 0.2.
        offset[row] = static_cast<float>(filter->matrix()[row * 5 + 4] / 255);
    }
    glUniformMatrix4fv(program.matrix, 1, false, matrix.data());
    glUniform4fv(program.offset, 1, offset.data());
}

// Returns 1 if the texture changed, for the count of switches; another sampler alone gives 0.
int Graphics::bind(std::size_t slot, unsigned texture, bool isSmooth) {
    const unsigned sampler = isSmooth ? _smooth : _sharp;
    Bound& bound = _bound[slot];
    const bool isOther = bound.texture != texture;
    if (isOther) {
        glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(slot));
        glBindTexture(GL_TEXTURE_2D, texture);
    }
    if (bound.sampler != sampler) glBindSampler(static_cast<GLuint>(slot), sampler);
    bound = {texture, sampler};
    return isOther;
}

void Graphics::growIndices(std::size_t quads) {
    if (quads <= _indexedQuads) return;
    _indexedQuads = std::max<std::size_t>(quads, 2 * _indexedQuads);
    std::vector<std::uint32_t> indices;
    indices.reserve(_indexedQuads * 6);
    for (std::uint32_t corner = 0; corner < _indexedQuads * 4; corner += 4) {
        // Corners 1 and 2 belong to both triangles; the second quad gets 4, 5, 6, 5, 7, 6.
        for (const std::uint32_t i : {0U, 1U, 2U, 1U, 3U, 2U}) indices.push_back(corner + i);
    }
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(indices[0])), indices.data(),
                 GL_STATIC_DRAW);
}

void Graphics::upload(const Quad* quads, std::size_t count, const std::uint32_t* slots) {
    // GL can give a deleted texture's number to a new one, and bind() would then take that for
    // bound already.
    for (Bound& bound : _bound) bound.texture = 0;  // textures may have been made and deleted since the last frame
    growIndices(count);
    const auto fill = [count](GLuint buffer, const auto* data) {
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(count * sizeof(*data)), data, GL_STREAM_DRAW);
    };
    fill(_vertices, quads);
    if (slots) {
        fill(_slots, slots);
        glEnableVertexAttribArray(3);
    } else {
        glDisableVertexAttribArray(3);
    }
}

void Graphics::draw(std::size_t firstQuad, std::size_t count) {
    // The offset is in bytes: quad 10 starts at index 60, byte 240.
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count * 6), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(firstQuad * 6 * sizeof(std::uint32_t)));
}

void Graphics::flush() {
    glFlush();
}

Bitmap Graphics::read(int width, int height) {
    Bitmap upsideDown(width, height), result(width, height);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.pixels().data());
    for (int y = 0; y < height; ++y) {
        // GL delivers the bottom row first: with height 3, row 0 of the result comes from row 2.
        for (int x = 0; x < width; ++x) result.at(x, y) = upsideDown.at(x, height - 1 - y);
    }
    return result;
}
