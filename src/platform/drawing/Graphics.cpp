#include "platform/drawing/Graphics.h"

#include <GLES3/gl3.h>

#include <cmath>

#include "platform/data/Numbers.h"
#include "platform/drawing/ColorMatrixFilter.h"

Graphics& Graphics::instance() {
    static Graphics graphics;
    return graphics;
}

void Graphics::clear(std::uint32_t rgb, int width, int height) {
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
        const int left = toInt(std::floor(clip->x)), right = toInt(std::ceil(clip->right()));
        const int top = toInt(std::floor(clip->y)), bottom = toInt(std::ceil(clip->bottom()));
        glEnable(GL_SCISSOR_TEST);
        glScissor(left, height - bottom, right - left, bottom - top);
    }
    _clip = clip;
}

void Graphics::setBlendMode(BlendMode mode) {
    if (mode == _blendMode) return;
    _blendMode = mode;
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
            matrix[column * 4 + row] = static_cast<float>(filter->matrix()[row * 5 + column]);
        }
        offset[row] = static_cast<float>(filter->matrix()[row * 5 + 4] / 255);
    }
    glUniformMatrix4fv(program.matrix, 1, false, matrix.data());
    glUniform4fv(program.offset, 1, offset.data());
}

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
        for (const std::uint32_t i : {0U, 1U, 2U, 1U, 3U, 2U}) indices.push_back(corner + i);
    }
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(indices[0])), indices.data(),
                 GL_STATIC_DRAW);
}

void Graphics::upload(const Quad* quads, std::size_t count, const std::uint32_t* slots) {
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
        for (int x = 0; x < width; ++x) result.at(x, y) = upsideDown.at(x, height - 1 - y);
    }
    return result;
}
