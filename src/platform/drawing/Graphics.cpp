/*
 * Puts quads on the window or into a picture through OpenGL ES, and remembers size, clip, blend
 * mode, program and bound textures so that a setting already in force costs no call. The canvas is
 * chosen first, then setTarget, then setProgram, because the program is told the size and the
 * direction of the rows. The buffers that draw reads are filled by upload, so that has to come
 * earlier. Whatever uses a program without setProgram must set _program to -1, as distort does.
 */
#include "platform/drawing/Graphics.h"

#include <GLES3/gl3.h>

#include <cmath>

#include "platform/data/Numbers.h"
#include "platform/drawing/ColorMatrixFilter.h"
#include "platform/drawing/Shaders.h"

Graphics& Graphics::instance() {
    static Graphics graphics;
    return graphics;
}

void Graphics::setCanvas(unsigned framebuffer) {
    if (framebuffer == _canvas) return;
    _canvas = framebuffer;
    // A size of 0 makes the next setTarget send the viewport and forget the program, which needs
    // the other row direction even if both canvases are equally large.
    _width = _height = 0;  // is set anew
    _clip.reset();
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
}

void Graphics::clearCanvas(int width, int height) {
    // glClear respects the scissor test, so a clip left over would keep the rest of the canvas
    // from being cleared.
    setTarget(width, height, {});
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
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
        // The pixels that a picture of this size fills.
        const int left = toInt(std::round(clip->x)), right = toInt(std::round(clip->right()));
        const int top = toInt(std::round(clip->y)), bottom = toInt(std::round(clip->bottom()));
        glEnable(GL_SCISSOR_TEST);
        // The scissor box counts from the lower edge of the window: at height 600, a clip from 50
        // to 150 starts at 450. In a picture the first row is at 0, so the top is taken as it is.
        glScissor(left, _canvas ? top : height - bottom, right - left, bottom - top);
    }
    _clip = clip;
}

void Graphics::setBlendMode(BlendMode mode) {
    if (mode == _blendMode) return;
    _blendMode = mode;
    // The factor GL_ONE for the source expects colors already multiplied by their alpha. With
    // MULTIPLY, a source of color and alpha 0 leaves the canvas unchanged.
    switch (mode) {
    case BlendMode::MULTIPLY: glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA); break;
    case BlendMode::SCREEN: glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_COLOR); break;
    case BlendMode::ERASE: glBlendFunc(GL_ZERO, GL_ONE_MINUS_SRC_ALPHA); break;
    default: glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA); break;
    }
}

void Graphics::setProgram(bool hasSeveralPictures, const ColorMatrixFilter* filter) {
    const int kind = (hasSeveralPictures ? HAS_SEVERAL_PICTURES : 0) | (filter ? IS_FILTERED : 0);
    const Program& program = programOf(kind);
    if (kind != _program) {
        _program = kind;
        glUseProgram(program.name);
        // The window counts from its lower edge, a picture from its first row.
        const float x = 2 / static_cast<float>(_width), y = 2 / static_cast<float>(_height);
        // Scale and shift from pixels to the range -1 to 1: at a width of 800, x = 400 becomes 0.
        // In the window y = 0 becomes 1, the upper edge.
        _canvas ? glUniform4f(program.view, x, y, -1, -1) : glUniform4f(program.view, x, -y, -1, 1);
    }
    if (!filter) return;
    // Sent on each call with a filter, even if the program stays, because _program does not tell
    // which filter it was given last.
    std::array<float, 16> matrix{};
    std::array<float, 4> offset{};
    for (std::size_t row = 0; row < 4; ++row) {
        for (std::size_t column = 0; column < 4; ++column) {
            // The filter has rows of five values, while OpenGL takes the matrix column by column.
            // The fifth value is an offset on the scale to 255, so 51 becomes 0.2.
            matrix[column * 4 + row] = static_cast<float>(filter->matrix()[row * 5 + column]);
        }
        offset[row] = static_cast<float>(filter->matrix()[row * 5 + 4] / 255);
    }
    glUniformMatrix4fv(program.matrix, 1, false, matrix.data());
    glUniform4fv(program.offset, 1, offset.data());
}

// The sampler set for a slot overrides the filtering of the texture itself, so one texture can be
// read in different ways. A change of the sampler alone still returns 0.
int Graphics::bind(std::size_t slot, unsigned texture, Smoothing smoothing) {
    const unsigned sampler = _samplers[static_cast<std::size_t>(smoothing)];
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
    // At least doubled, so that growing stays rare: with 100 quads indexed, a need for 120 makes
    // room for 200.
    _indexedQuads = std::max<std::size_t>(quads, 2 * _indexedQuads);
    std::vector<std::uint32_t> indices;
    indices.reserve(_indexedQuads * 6);
    for (std::uint32_t corner = 0; corner < _indexedQuads * 4; corner += 4) {
        // Two triangles share the edge between corners 1 and 2; the second quad gives 4 5 6 and 5
        // 7 6.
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
    // Each quad has one 32-bit value here, a byte for each of its four corners. With the array
    // off, attribute 3 takes the constant 0 set in create, which is the first slot.
    if (slots) {
        fill(_slots, slots);
        glEnableVertexAttribArray(3);
    } else {
        glDisableVertexAttribArray(3);
    }
}

void Graphics::draw(std::size_t firstQuad, std::size_t count) {
    // The last argument is an offset in bytes into the bound index buffer: quad 10 starts at index
    // 60, byte 240.
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count * 6), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(firstQuad * 6 * sizeof(std::uint32_t)));
}

void Graphics::distort(unsigned picture, unsigned map, const Distortion& distortion) {
    if (!_distortion) {
        _distortion = link(shaders::wholeCanvas(), shaders::distorted());
        glUseProgram(_distortion);
        // Uniforms stay with their program, so this is needed once; the other picture's sampler
        // keeps its initial unit 0.
        glUniform1i(glGetUniformLocation(_distortion, "map"), 1);
    }
    _program = -1;
    glUseProgram(_distortion);
    setBlendMode(BlendMode::NORMAL);
    for (Bound& bound : _bound) bound.texture = 0;
    bind(0, picture, Smoothing::LINEAR);
    bind(1, map, Smoothing::LINEAR);
    glUniform4fv(glGetUniformLocation(_distortion, "onMap"), 1, distortion.onMap.data());
    glUniform2fv(glGetUniformLocation(_distortion, "strength"), 1, distortion.strength.data());
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}

void Graphics::flush() {
    glFlush();
}

Bitmap Graphics::read(int width, int height) {
    Bitmap upsideDown(width, height), result(width, height);
    // OpenGL delivers the lowest row first, so with 3 rows, row 0 of the result comes from row 2.
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.pixels().data());
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) result.at(x, y) = upsideDown.at(x, height - 1 - y);
    }
    return result;
}
