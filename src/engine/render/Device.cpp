/*
 * Opens an OpenGL ES context of its own or takes the current one, and draws lists of quads with
 * it. Both ways of opening close what was open, then SetUp makes the programs and buffers that
 * Draw uses until Close. Draw uploads all vertices at once, picks a program for each batch and
 * then waits for the picture before. The size of the target and the count of openings stand
 * outside the state that Close resets, so they outlast it.
 */
#include "engine/render/Device.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES3/gl3.h>
#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#include <stb/stb_image_write.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <cstring>
#include <string>

#include "engine/base/Log.h"
#include "engine/render/QuadList.h"
#include "engine/render/TextureArrays.h"
#include "engine/render/Textures.h"

namespace Engine {
namespace {

// With a target 800 wide `pixelSize.x` is 0.0025, so pixel 600 becomes 1.5 - 1 = 0.5. The product
// with the depth is undone by the division through w, which makes the texture follow perspective.
// The bytes of `mode` arrive as 0 to 1, and the factor 255 gives the layer and the level back.
constexpr const char* vertexShader = R"(#version 300 es
uniform highp vec2 pixelSize;
layout(location = 0) in highp vec3 position;
layout(location = 1) in highp vec2 texturePoint;
layout(location = 2) in lowp vec4 color;
layout(location = 3) in mediump vec4 emission;
layout(location = 4) in mediump vec4 mode;
out highp vec3 place;
flat out lowp vec4 tint;
flat out mediump vec3 light;
flat out lowp vec2 look;
flat out mediump float level;
void main() {
  place = vec3(texturePoint, mode.z * 255.0);
  tint = color;
  light = emission.rgb * BRIGHTEST;
  look = mode.xy;
  level = mode.w * 255.0;
  gl_Position = vec4((position.xy * pixelSize - 1.0) * position.z, 0.0, position.z);
}
)";

// Quads know their level, but each pixel of those that lean away finds its own, half a level sharper than
// usual, too.
constexpr const char* fragmentShader = R"(#version 300 es
uniform lowp sampler2DArray textures;
uniform lowp sampler2D own;
in highp vec3 place;
flat in lowp vec4 tint;
flat in mediump vec3 light;
flat in lowp vec2 look;
flat in mediump float level;
out lowp vec4 result;
void main() {
#ifdef OWN_TEXTURE
  lowp vec4 texel = texture(own, place.xy);
#elif defined(LEANS)
  lowp vec4 texel = texture(textures, place, -0.5);
#else
  lowp vec4 texel = textureLod(textures, place, level);
#endif
#ifdef LOOKS
  lowp vec3 form = mix(texel.rgb, vec3(dot(texel.rgb, vec3(0.299, 0.587, 0.114))), look.x);
  form = mix(form, texel.aaa, look.y);
  result = vec4(form, texel.a) * tint + vec4(light * texel.a, 0.0);
#else
  result = texel * tint;
#endif
}
)";

struct Program {
  GLuint name = 0;
  GLint pixelSize = 0;
};

struct State {
  EGLDisplay display = EGL_NO_DISPLAY;  // only what the device has opened itself
  EGLContext context = EGL_NO_CONTEXT;
  EGLSurface surface = EGL_NO_SURFACE;
  EGLConfig config = nullptr;

  // For what faces the viewer, without looks and with them; the same for what leans away; for own textures.
  std::array<Program, 5> programs;
  // The vertex array, which remembers the layout and the index buffer, and the two buffers.
  GLuint arrangement = 0, vertices = 0, indices = 0;
  // How many quads the index buffer covers. It falls to 0 with the rest of the state, so a new
  // context gets its indices anew.
  int indexedQuads = 0;
  GLsync lastPicture = nullptr;
};
State state;
std::atomic<bool> isOpen = false;  // loaders on other threads ask, too
uint32_t openings = 0;
int targetWidth = 1, targetHeight = 1;

GLuint CompileShader(GLenum kind, const std::string& text) {
  const GLuint shader = glCreateShader(kind);
  const char* const source = text.c_str();
  glShaderSource(shader, 1, &source, nullptr);
  glCompileShader(shader);
  GLint compiled = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
  if (!compiled) {
    char message[1000] = "";
    glGetShaderInfoLog(shader, sizeof message, nullptr, message);
    Log::Error("A shader is refused: {0}", std::string(message));
  }
  return shader;
}

Program LinkProgram(const std::string& definition) {
  const auto defined = [&](std::string text) {
    // The definitions go in after the first line, since `#version` has to stay the first thing in
    // a shader.
    return text.insert(text.find('\n') + 1, definition + "#define BRIGHTEST " +
                                                std::to_string(QuadList::brightestEmission) + "\n");
  };
  Program program{glCreateProgram()};
  for (const auto& [kind, text] :
       {std::pair(GL_VERTEX_SHADER, vertexShader), {GL_FRAGMENT_SHADER, fragmentShader}}) {
    const GLuint shader = CompileShader(kind, defined(text));
    glAttachShader(program.name, shader);
    // A shader that is still attached is only marked here, and goes together with its program.
    glDeleteShader(shader);
  }
  glLinkProgram(program.name);
  program.pixelSize = glGetUniformLocation(program.name, "pixelSize");
  glUseProgram(program.name);
  // The two samplers differ in type and may not share a texture unit. A name that the program
  // doesn't use has the location -1, which OpenGL ignores.
  glUniform1i(glGetUniformLocation(program.name, "textures"), 0);
  glUniform1i(glGetUniformLocation(program.name, "own"), 1);
  return program;
}

// Needs a current context. `isOpen` is set last, so that other threads don't see an open device
// before its programs and buffers exist.
void SetUp() {
  Textures::Clear();  // what was placed while there was no device has no pixels
  // Draw picks these by number: 2 for leaning plus 1 for looks, and 4 for own textures. A change
  // of the order has to be made there, too.
  state.programs = {LinkProgram(""), LinkProgram("#define LOOKS\n"), LinkProgram("#define LEANS\n"),
                    LinkProgram("#define LEANS\n#define LOOKS\n"),
                    LinkProgram("#define LOOKS\n#define OWN_TEXTURE\n")};
  glGenVertexArrays(1, &state.arrangement);
  glBindVertexArray(state.arrangement);
  glGenBuffers(1, &state.vertices);
  glGenBuffers(1, &state.indices);
  // Both buffers stay bound from here on: IndexQuads and Draw upload into them without binding
  // them again.
  glBindBuffer(GL_ARRAY_BUFFER, state.vertices);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, state.indices);
  using Vertex = QuadList::Vertex;
  const auto part = [](GLuint place, GLint count, GLenum type, size_t offset) {
    glEnableVertexAttribArray(place);
    // GL_TRUE maps whole numbers to the range up to 1, so a byte of 255 arrives as 1. Floats pass
    // unchanged.
    glVertexAttribPointer(place, count, type, GL_TRUE, sizeof(Vertex), reinterpret_cast<const void*>(offset));
  };
  part(0, 3, GL_FLOAT, offsetof(Vertex, position));
  part(1, 2, GL_FLOAT, offsetof(Vertex, texturePoint));
  part(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
  part(3, 4, GL_UNSIGNED_INT_2_10_10_10_REV, offsetof(Vertex, emission));
  // Takes four bytes from `grey` on as `mode`: the two looks, the layer and the level have to lie
  // side by side in the vertex.
  part(4, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, grey));
  glEnable(GL_BLEND);
  // Colors come multiplied by their alpha. That lets the shader add light with an alpha of 0,
  // which brightens without covering what lies below.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_DITHER);
  isOpen = true;
  ++openings;
}

// The indices don't depend on what is drawn, so the buffer is only refilled when it is too short.
// It at least doubles: with 100 quads covered and 120 wanted it grows to 200.
void IndexQuads(int count) {
  if (count <= state.indexedQuads) return;
  state.indexedQuads = std::max(count, state.indexedQuads * 2);
  std::vector<uint32_t> indices;
  indices.reserve(static_cast<size_t>(state.indexedQuads) * 6);
  for (uint32_t first = 0; first < static_cast<uint32_t>(state.indexedQuads) * 4; first += 4) {
    // Two triangles share the diagonal from corner 0 to 2. The second quad gets 4, 5, 6, 4, 6, 7.
    for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
  }
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof indices[0]),
               indices.data(), GL_STATIC_DRAW);
}

// Takes its size from the target, which has to be set before. The context must exist, as it is
// made current with the new surface.
bool MakeSurface() {
  const EGLint size[] = {EGL_WIDTH, targetWidth, EGL_HEIGHT, targetHeight, EGL_NONE};
  state.surface = eglCreatePbufferSurface(state.display, state.config, size);
  return state.surface && eglMakeCurrent(state.display, state.surface, state.surface, state.context);
}

EGLDisplay MemoryDisplay() {
  const char* const extensions = eglQueryString(EGL_NO_DISPLAY, EGL_EXTENSIONS);
  // The query gives null where EGL knows no extensions without a display, so that is tested before
  // the search.
  if (extensions && std::strstr(extensions, "EGL_MESA_platform_surfaceless")) {
    return eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
  }
  return eglGetDisplay(EGL_DEFAULT_DISPLAY);
}

}  // namespace

bool Device::OpenOffscreen(int width, int height) {
  Close();
  targetWidth = std::max(1, width);
  targetHeight = std::max(1, height);
  state.display = MemoryDisplay();
  const EGLint wanted[] = {EGL_SURFACE_TYPE,
                           EGL_PBUFFER_BIT,
                           EGL_RENDERABLE_TYPE,
                           EGL_OPENGL_ES3_BIT,
                           EGL_RED_SIZE,
                           8,
                           EGL_GREEN_SIZE,
                           8,
                           EGL_BLUE_SIZE,
                           8,
                           EGL_NONE};
  const EGLint version[] = {EGL_CONTEXT_CLIENT_VERSION, 3, EGL_NONE};
  EGLint found = 0;
  if (eglInitialize(state.display, nullptr, nullptr) && eglBindAPI(EGL_OPENGL_ES_API) &&
      eglChooseConfig(state.display, wanted, &state.config, 1, &found) && found > 0) {
    state.context = eglCreateContext(state.display, state.config, EGL_NO_CONTEXT, version);
    if (state.context && MakeSurface()) {
      SetUp();
      return true;
    }
  }
  // The error is read before Close, whose own EGL calls would replace it.
  Log::Error("There is no OpenGL ES 3.0 to draw with: {0}", eglGetError());
  Close();
  return false;
}

// Leaves `state.display` unset, and by that Close knows that the context belongs to someone else
// and only deletes what was made in it.
bool Device::OpenCurrent(int width, int height) {
  Close();
  targetWidth = std::max(1, width);
  targetHeight = std::max(1, height);
  // Stays 0 when the context is too old to know the question, and so counts as too low.
  GLint version = 0;
  glGetIntegerv(GL_MAJOR_VERSION, &version);
  if (version < 3) {
    Log::Error("There is no OpenGL ES 3.0 to draw with");
    return false;
  }
  SetUp();
  return true;
}

// Can be called at any stage, also after an opening that failed halfway. OpenGL's objects go
// first, as deleting them needs the context that is released after them.
void Device::Close() {
  if (isOpen) {
    Textures::Clear();
    if (state.lastPicture) glDeleteSync(state.lastPicture);
    for (const Program& program : state.programs) glDeleteProgram(program.name);
    glDeleteVertexArrays(1, &state.arrangement);
    glDeleteBuffers(1, &state.vertices);
    glDeleteBuffers(1, &state.indices);
  }
  if (state.display != EGL_NO_DISPLAY) {
    // A context that is still current would only be marked for destruction, so it is released
    // first.
    eglMakeCurrent(state.display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    if (state.surface != EGL_NO_SURFACE) eglDestroySurface(state.display, state.surface);
    if (state.context != EGL_NO_CONTEXT) eglDestroyContext(state.display, state.context);
    // The display itself stays: ending it would unload the driver, which leaves memory behind each time.
  }
  state = {};
  isOpen = false;
}

bool Device::IsOpen() { return isOpen; }

uint32_t Device::Openings() { return openings; }

Vector2 Device::Size() { return {targetWidth, targetHeight}; }

void Device::Resize(int width, int height) {
  width = std::max(1, width);
  height = std::max(1, height);
  if (width == targetWidth && height == targetHeight) return;
  targetWidth = width;
  targetHeight = height;
  // A window's surface belongs to its owner, so there the new numbers are enough. A surface in
  // memory has a fixed size and is made anew, while the context stays with all its textures and
  // programs.
  if (state.surface == EGL_NO_SURFACE) return;
  eglMakeCurrent(state.display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
  eglDestroySurface(state.display, state.surface);
  if (!MakeSurface()) Log::Error("No room for pictures of {0} x {1} pixels", width, height);
}

// At most one picture is on its way, or a driver that nobody waits for collects them without end.
static void WaitForLastPicture() {
  if (state.lastPicture) {
    constexpr GLuint64 longest = 1'000'000'000;
    // The flag sends the commands off, as a fence that was never sent might not be reached. The
    // limit is in nanoseconds, so a driver that hangs costs one second here.
    glClientWaitSync(state.lastPicture, GL_SYNC_FLUSH_COMMANDS_BIT, longest);
    glDeleteSync(state.lastPicture);
  }
  // This fence stands behind the picture just drawn, and the next call waits for it. So the
  // program can be one picture ahead of the driver.
  state.lastPicture = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
}

void Device::Draw(const QuadList& quads, const Color& ground) {
  if (!isOpen) return;
  glViewport(0, 0, targetWidth, targetHeight);
  glClearColor(ground.r, ground.g, ground.b, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  IndexQuads(quads.QuadCount());
  // Fresh storage for each picture lets the driver go on reading the last one's vertices
  // meanwhile.
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(quads.Vertices().size_bytes()),
               quads.Vertices().data(), GL_STREAM_DRAW);
  // Uniforms belong to a program, so each needs the size, which may have changed since the last
  // picture.
  for (const Program& program : state.programs) {
    glUseProgram(program.name);
    glUniform2f(program.pixelSize, 2.0f / static_cast<float>(targetWidth),
                2.0f / static_cast<float>(targetHeight));
  }
  for (const QuadList::Batch& batch : quads.Batches()) {
    // What comes out as 0 is an ordinary texture, and is drawn with the program for own textures
    // from unit 1.
    const uint32_t array = batch.texture == QuadList::sharedTextures ? Textures::Array()
                           : IsTextureArray(batch.texture)           ? batch.texture
                                                                     : 0;
    glUseProgram(state.programs[array ? 2 * batch.leans + batch.hasLooks : 4].name);
    glActiveTexture(array ? GL_TEXTURE0 : GL_TEXTURE1);
    glBindTexture(array ? GL_TEXTURE_2D_ARRAY : GL_TEXTURE_2D, array ? array : batch.texture);
    // The offset counts in bytes: a batch that starts at quad 10 begins at 10 * 6 * 4 = 240.
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.quadCount * 6), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(batch.firstQuad * 6 * sizeof(uint32_t)));
  }
  Textures::NextFrame();
  WaitForLastPicture();
}

void Device::Finish() {
  if (isOpen) glFinish();
}

std::vector<uint8_t> Device::ReadPixels() {
  const size_t row = static_cast<size_t>(targetWidth) * 4;
  // While the device is closed this is returned as it is, all zeros but of the full size.
  std::vector<uint8_t> pixels(row * targetHeight);
  if (!isOpen) return pixels;
  glReadPixels(0, 0, targetWidth, targetHeight, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  // OpenGL gives the lowest row first, so rows change places around the middle. With 5 rows, 0 and
  // 4 swap, then 1 and 3, and row 2 stays.
  for (int y = 0; y < targetHeight / 2; ++y) {
    std::swap_ranges(&pixels[y * row], &pixels[y * row] + row, &pixels[(targetHeight - 1 - y) * row]);
  }
  return pixels;
}

bool Device::SavePicture(const std::string& file) {
  std::vector<uint8_t> pixels = ReadPixels();
  // Makes the file opaque, whatever alpha the target holds.
  for (size_t alpha = 3; alpha < pixels.size(); alpha += 4) pixels[alpha] = 255;
  if (stbi_write_png(file.c_str(), targetWidth, targetHeight, 4, pixels.data(), targetWidth * 4)) return true;
  Log::Error("{0} can't be written", file);
  return false;
}

}  // namespace Engine
