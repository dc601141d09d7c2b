// OpenGL 3.3 and OpenGL ES 3.0 share every function that we call.
#pragma once
#define GL_GLEXT_PROTOTYPES
#include <SDL2/SDL_opengl.h>
