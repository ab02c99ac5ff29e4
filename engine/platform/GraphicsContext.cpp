/*
 * Sets up EGL step by step: display, configuration, context, and then makes the context current on
 * the calling thread. Each step needs the result of the one before, and a failed check throws with
 * the name of its step. The destructor undoes this in reverse.
 */
#include "engine/platform/GraphicsContext.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>

namespace Engine {

namespace {

// eglGetError reports on the latest EGL call of this thread, so call this right after the step
// that failed.
[[noreturn]] void Fail(const char* step) {
  throw std::runtime_error(fmt::format("No OpenGL ES 3 without a screen: {} failed with {:#x}", step, eglGetError()));
}

}  // namespace

GraphicsContext::GraphicsContext() {
  auto getDisplay = reinterpret_cast<PFNEGLGETPLATFORMDISPLAYEXTPROC>(eglGetProcAddress("eglGetPlatformDisplayEXT"));
  if (!getDisplay) Fail("eglGetPlatformDisplayEXT");
  _display = getDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
  if (!eglInitialize(_display, nullptr, nullptr)) Fail("eglInitialize");
  eglBindAPI(EGL_OPENGL_ES_API);

  const EGLint wanted[] = {EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT, EGL_SURFACE_TYPE, EGL_PBUFFER_BIT, EGL_NONE};
  EGLConfig config = nullptr;
  EGLint found = 0;
  // EGL also reports success when no configuration matches, so the count is checked too.
  if (!eglChooseConfig(_display, wanted, &config, 1, &found) || found == 0) Fail("eglChooseConfig");

  const EGLint version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
  _context = eglCreateContext(_display, config, EGL_NO_CONTEXT, version);
  if (!_context) Fail("eglCreateContext");
  // With no surface there is no default framebuffer to draw into; drawing needs a framebuffer
  // object.
  if (!eglMakeCurrent(_display, EGL_NO_SURFACE, EGL_NO_SURFACE, _context)) Fail("eglMakeCurrent");
}

GraphicsContext::~GraphicsContext() {
  // A context that is still current would only be marked for deletion, so it is released first.
  eglMakeCurrent(_display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
  eglDestroyContext(_display, _context);
  eglTerminate(_display);
}

}  // namespace Engine
