/*
 * Creates the OpenGL objects that drawing relies on and builds the shader programs, each when it
 * is first asked for. As nothing survives the loss of a context, create first resets all
 * remembered state, then makes buffers and samplers, and only then has the pictures restored and
 * the stage drawn anew. A loss is played through as release followed by create, so both ways share
 * the same steps. Programs come from programOf, which keeps them by kind until the next create.
 */
#include <GLES3/gl3.h>

#include <cstddef>
#include <cstdio>

#include "platform/drawing/Graphics.h"
#include "platform/drawing/RenderTexture.h"
#include "platform/drawing/Shaders.h"
#include "platform/drawing/Stage.h"
#include "platform/drawing/TextureStorage.h"

void Graphics::create() {
    // Remembered values that outlived their context would make setters skip calls the new one
    // needs. INHERIT differs from the modes that are really set, and 0 indexed quads make the
    // first upload fill the index buffer.
    _program = -1;
    _width = _height = 0;
    _canvas = 0;
    _distortion = 0;
    _indexedQuads = 0;
    _clip.reset();
    _blendMode = BlendMode::INHERIT;
    _bound = {};
    _programs = {};

    glGenVertexArrays(1, &_vertexArray);
    // The vertex array records the index buffer and the attribute layout, so it must be bound
    // before them.
    glBindVertexArray(_vertexArray);
    glGenBuffers(1, &_vertices);
    glGenBuffers(1, &_indices);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    const auto at = [](std::size_t offset) { return reinterpret_cast<const void*>(offset); };
    // An attribute keeps the buffer that is bound at this call. Hence _vertices is bound before
    // these three and _slots before attribute 3, and upload may bind either later without
    // disturbing them.
    glVertexAttribPointer(0, 2, GL_FLOAT, false, sizeof(Vertex), at(offsetof(Vertex, x)));
    glVertexAttribPointer(1, 2, GL_FLOAT, false, sizeof(Vertex), at(offsetof(Vertex, u)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), at(offsetof(Vertex, color)));
    for (const GLuint attribute : {0, 1, 2}) glEnableVertexAttribArray(attribute);
    glGenBuffers(1, &_slots);
    glBindBuffer(GL_ARRAY_BUFFER, _slots);
    glVertexAttribIPointer(3, 1, GL_UNSIGNED_BYTE, 1, nullptr);
    glVertexAttribI4ui(3, 0, 0, 0, 0);

    glGenSamplers(static_cast<GLsizei>(_samplers.size()), _samplers.data());
    // In the order of Smoothing, whose value is the index in bind. Smaller copies matter only for
    // shrinking, so the second filter of the last pair is plain GL_LINEAR.
    const std::array<std::pair<GLint, GLint>, 3> filters{
        {{GL_NEAREST, GL_NEAREST}, {GL_LINEAR, GL_LINEAR}, {GL_LINEAR_MIPMAP_NEAREST, GL_LINEAR}}};
    for (std::size_t kind = 0; kind < _samplers.size(); ++kind) {
        glSamplerParameteri(_samplers[kind], GL_TEXTURE_MIN_FILTER, filters[kind].first);
        glSamplerParameteri(_samplers[kind], GL_TEXTURE_MAG_FILTER, filters[kind].second);
        for (const GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) {
            glSamplerParameteri(_samplers[kind], wrap, GL_CLAMP_TO_EDGE);
        }
    }
    glEnable(GL_BLEND);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    _isReady = true;
    TextureStorage::restoreAll();
    RenderTexture::restoreAll();
    Stage::instance().drawAnew();
    // Comes last, so that the callback finds the context ready and the restoring done.
    if (onCreated) onCreated();
}

void Graphics::release() {
    _isReady = false;
    TextureStorage::forgetAll();
}

void Graphics::loseContext() {
    release();
    create();
}

unsigned Graphics::link(const std::string& vertex, const std::string& fragment) {
    const auto compile = [](GLenum type, const std::string& source) {
        const GLuint shader = glCreateShader(type);
        const char* const text = source.c_str();
        glShaderSource(shader, 1, &text, nullptr);
        glCompileShader(shader);
        return shader;
    };
    const GLuint program = glCreateProgram();
    for (const GLuint shader : {compile(GL_VERTEX_SHADER, vertex), compile(GL_FRAGMENT_SHADER, fragment)}) {
        glAttachShader(program, shader);
        // Only marks the shader: it lives on as long as it is attached to the program.
        glDeleteShader(shader);
    }
    glLinkProgram(program);
    GLint isLinked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isLinked);
    if (!isLinked) std::fputs("The graphics driver refuses the game's shaders: nothing can be drawn.\n", stderr);
    return program;
}

void Graphics::prepareNextProgram() {
    for (int kind = 0; kind < KINDS; ++kind) {
        if (_programs[static_cast<std::size_t>(kind)].name) continue;
        // Building puts the new program in use, so the remembered one no longer holds. In
        // setProgram this is not needed, since a kind not yet built cannot be the one in _program.
        _program = -1;
        programOf(kind);
        return;
    }
}

const Graphics::Program& Graphics::programOf(int kind) {
    Program& program = _programs[static_cast<std::size_t>(kind)];
    if (!program.name) program = build(kind);
    return program;
}

Graphics::Program Graphics::build(int kind) {
    // The kind is a sum of bits: 3 means several pictures and a filter.
    Program program{link(shaders::vertex(), shaders::fragment(kind & HAS_SEVERAL_PICTURES, kind & IS_FILTERED))};
    glUseProgram(program.name);
    for (int slot = 0; slot < static_cast<int>(Painter::SLOTS); ++slot) {
        // Sets the program in use, hence the glUseProgram before. A name that the program lacks
        // gives location -1, which OpenGL ignores, so the loop suits each kind.
        glUniform1i(glGetUniformLocation(program.name, ("pictures[" + std::to_string(slot) + "]").c_str()), slot);
    }
    program.view = glGetUniformLocation(program.name, "view");
    program.matrix = glGetUniformLocation(program.name, "colors");
    program.offset = glGetUniformLocation(program.name, "offset");
    return program;
}
