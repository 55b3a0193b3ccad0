#include "player/IdleGpu.h"

#include <GLES3/gl3.h>
// Its names are no part of the ones above.
#include <GLES2/gl2ext.h>
#include <SDL2/SDL_video.h>

// All that follows is drawn only if something was seen during a query, in which there was nothing to see.
void idleGpu::begin() {
    GLuint query = 0;
    glGenQueries(1, &query);
    glBeginQuery(GL_ANY_SAMPLES_PASSED, query);
    glEndQuery(GL_ANY_SAMPLES_PASSED);
    const auto drawIfSeen =
        reinterpret_cast<PFNGLBEGINCONDITIONALRENDERNVPROC>(SDL_GL_GetProcAddress("glBeginConditionalRenderNV"));
    drawIfSeen(query, GL_QUERY_WAIT_NV);
}
