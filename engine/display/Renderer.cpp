/*
 * Turns the draw lists of a `Painter` into OpenGL ES calls, for the window or for a texture. For
 * the window, `paint` records a list and `show` sends it, as often as wanted; `drawInto` records
 * and sends in one go. Both end in `submit`, which relies on the vertex array and buffers that
 * `contextMade` left bound. Pictures and letters go to the card when they are needed, and again
 * once their texture is no longer alive.
 */
#include "engine/display/Renderer.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <stdexcept>

#include "engine/display/Stage.h"

namespace engine {

namespace {
// `u_toClip` holds a scale and then a shift. On a target 800 wide they are 2/800 and -1 for x, so
// x = 400 lands on 0, the middle.
constexpr const char* kVertexCode = R"(#version 300 es
layout(location = 0) in vec2 a_place;
layout(location = 1) in vec2 a_texture;
layout(location = 2) in vec4 a_color;
uniform vec4 u_toClip;
out highp vec2 v_texture;
out lowp vec4 v_color;
void main() {
    gl_Position = vec4(a_place * u_toClip.xy + u_toClip.zw, 0.0, 1.0);
    v_texture = a_texture;
    v_color = a_color;
}
)";

// `#version` must come before everything else in a shader, so it can't stand in `kFragmentCode`,
// which both programs share and which follows this piece.
constexpr const char* kPlainStart = "#version 300 es\n";
constexpr const char* kColoredStart = "#version 300 es\n#define COLORED\n";

constexpr int kLetterUnit = 1; // Pictures are on unit 0.

// The u of a quad tells what it shows: see the constants of `DrawList`. The more a text is faded, the less of
// the rim lies under its letters, where it would shine through.
constexpr const char* kFragmentCode = R"(
precision highp float;
uniform sampler2D u_page;
uniform sampler2D u_letters;
in highp vec2 v_texture;
in lowp vec4 v_color;
out lowp vec4 o_color;
#ifdef COLORED
uniform mat4 u_colors;
uniform vec4 u_colorBase;
#endif
void main() {
    vec4 color = v_color;
    if (v_texture.x > -0.5) {
        color *= textureLod(u_page, v_texture, 0.0);
    } else if (v_texture.x > -5.0) {
        vec2 cover = textureLod(u_letters, vec2(fract(v_texture.x), v_texture.y), 0.0).rg;
        float rim = cover.g * (1.0 - cover.r) / max(1.0 - cover.r * v_color.a, 0.001);
        color *= v_texture.x > -2.5 ? cover.r : rim;
    }
#ifdef COLORED
    vec4 plain = vec4(color.rgb / max(color.a, 0.001), color.a);
    plain = clamp(u_colors * plain + u_colorBase, 0.0, 1.0);
    color = vec4(plain.rgb * plain.a, plain.a);
#endif
    o_color = color;
}
)";

// The driver joins the pieces of `code` in their order. A shader that doesn't compile ends in an
// exception with the driver's own reason, cut to 1023 characters.
unsigned compile(unsigned kind, std::initializer_list<const char*> code) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, static_cast<GLsizei>(code.size()), code.begin(), nullptr);
    glCompileShader(shader);
    GLint isGood = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isGood);
    if (!isGood) {
        char reason[1024] = "";
        glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
        throw std::runtime_error(std::string("The graphics driver refuses a shader: ") + reason);
    }
    return shader;
}
} // namespace

// Makes OpenGL objects at once, so the context must be current by now. Until the first `paint`,
// `zoom` is 1, as both sizes are the window's.
Renderer::Renderer(Size window) : m_window(window), m_pixels(window) {
    contextMade();
}

Renderer::~Renderer() {
    m_context->isAlive = false;
}

void Renderer::contextLost() {
    m_context->isAlive = false;
}

void Renderer::contextMade() {
    // A new object instead of setting the old flag again: textures made with the old one must stay
    // dead, as their names mean nothing in the new context.
    m_context = make<GpuContext>();
    m_plain = makeProgram(kPlainStart);
    m_colored = makeProgram(kColoredStart);
    // The new index buffer is empty, so `growIndices` must fill it again. A moment of 0 makes
    // `isStillSince` false for every stage, as no unsigned number is below 0.
    m_indexedQuads = 0;
    m_paintedAt = 0;

    glGenVertexArrays(1, &m_layout);
    glGenBuffers(1, &m_vertices);
    glGenBuffers(1, &m_indices);
    glBindVertexArray(m_layout);
    glBindBuffer(GL_ARRAY_BUFFER, m_vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indices);
    const auto offset = [](std::size_t bytes) { return reinterpret_cast<const void*>(bytes); };
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, x)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, u)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), offset(offsetof(Vertex, color)));
    for (int i = 0; i < 3; ++i)
        glEnableVertexAttribArray(i);
    glEnable(GL_BLEND);
    // Colours arrive already multiplied by their alpha, hence `GL_ONE` for the source. The shader
    // with `COLORED` divides alpha out before its matrix and multiplies it in again.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

Renderer::Program Renderer::makeProgram(const char* start) const {
    const unsigned vertex = compile(GL_VERTEX_SHADER, {kVertexCode});
    const unsigned fragment = compile(GL_FRAGMENT_SHADER, {start, kFragmentCode});
    const unsigned id = glCreateProgram();
    glAttachShader(id, vertex);
    glAttachShader(id, fragment);
    glLinkProgram(id);
    // This only marks the shaders: OpenGL keeps them as long as they are attached to the program.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    GLint isGood = 0;
    glGetProgramiv(id, GL_LINK_STATUS, &isGood);
    if (!isGood)
        throw std::runtime_error("The graphics driver cannot link the shaders");
    // `glUniform1i` acts on the program in use, so this has to come first. `u_page` needs no such
    // call, since samplers start at unit 0.
    glUseProgram(id);
    glUniform1i(glGetUniformLocation(id, "u_letters"), kLetterUnit);
    return {id, glGetUniformLocation(id, "u_toClip"), glGetUniformLocation(id, "u_colors"),
            glGetUniformLocation(id, "u_colorBase")};
}

// Skips the work when the size is the same and no stage has changed since the last picture. The
// old list then stays, and `show` can send it again.
bool Renderer::paint(std::initializer_list<Stage*> stages, Size pixels) {
    const bool isSame = pixels == m_pixels &&
                        std::all_of(stages.begin(), stages.end(),
                                    [this](const Stage* stage) { return stage->isStillSince(m_paintedAt); });
    if (isSame)
        return false;
    // Must come before `zoom()`, which reads it. For a window of 800 x 600 and 1600 x 900 pixels,
    // the zoom is max(2, 1.5) = 2.
    m_pixels = pixels;
    m_paintedAt = m_painter.begin(pixels, zoom());
    for (Stage* stage : stages)
        m_painter.child(*stage);
    return true;
}

void Renderer::show(const Rectangle& part) {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    // Clearing ignores the viewport, so what lies beside `part` turns black too.
    glClear(GL_COLOR_BUFFER_BIT);
    glViewport(static_cast<int>(part.x), static_cast<int>(part.y), static_cast<int>(part.width),
               static_cast<int>(part.height));
    submit(m_painter.list(), m_pixels, Target::Window);
}

// Every quad uses the same pattern of six indices, so the buffer depends only on the number of
// quads and is rewritten only to grow. It at least doubles: after 100 quads, a list of 101 makes
// room for 200.
void Renderer::growIndices(int quads) {
    if (quads <= m_indexedQuads)
        return;
    m_indexedQuads = std::max(quads, 2 * m_indexedQuads);
    std::vector<std::uint32_t> indices;
    indices.reserve(6 * static_cast<std::size_t>(m_indexedQuads));
    for (std::uint32_t corner = 0; corner < 4u * m_indexedQuads; corner += 4) {
        // Two triangles share the edge between corners 1 and 2. The second quad gets 4, 5, 6, 5,
        // 7, 6.
        for (std::uint32_t i : {0u, 1u, 2u, 1u, 3u, 2u})
            indices.push_back(corner + i);
    }
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof indices[0]),
                 indices.data(), GL_STATIC_DRAW);
}

void Renderer::submit(const DrawList& list, Size size, Target target) {
    growIndices(list.quadCount());
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(4 * sizeof(Vertex)) * list.quadCount(),
                 list.vertices(), GL_STREAM_DRAW);
    // The first row of a texture is its top one, that of the window the bottom one: only this is flipped.
    const float flip = target == Target::Window ? -1 : 1;
    // With the shift set below, y = 0 lands on +1 in the window, its top edge, and on -1 in a
    // texture, its first row.
    const float width = static_cast<float>(2 / size.width);
    const float height = static_cast<float>(2 / size.height) * flip;
    // Starts empty on each call, so the first run always sets `toClip` anew: the size and the flip
    // may differ from those of the last call.
    const Program* active = nullptr;
    LetterPage* letters = nullptr;
    for (const DrawList::Run& run : list.runs()) {
        // `onCard` brings the picture to the graphics card when it is first used.
        if (run.page)
            onCard(*run.page).bind();
        if (run.letters && run.letters != letters) {
            letters = run.letters.get();
            bindLetters(*letters);
        }
        const Program& program = run.colors == DrawList::kNoColors ? m_plain : m_colored;
        if (&program != active) {
            active = &program;
            glUseProgram(program.id);
            glUniform4f(program.toClip, width, height, -1, -flip);
        }
        if (run.colors != DrawList::kNoColors) {
            const ColorMatrix& m = list.colors(run.colors);
            // The matrix has four rows of five. The fifth number of each row is what gets added
            // and goes to `colorBase`; the others are passed row by row, which is why OpenGL is
            // told to transpose them.
            const float shares[16] = {m[0],  m[1],  m[2],  m[3],  m[5],  m[6],  m[7],  m[8],
                                      m[10], m[11], m[12], m[13], m[15], m[16], m[17], m[18]};
            glUniformMatrix4fv(program.colors, 1, GL_TRUE, shares);
            glUniform4f(program.colorBase, m[4], m[9], m[14], m[19]);
        }
        glDrawElements(GL_TRIANGLES, 6 * run.count, GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(6 * sizeof(std::uint32_t) * run.first));
    }
}

// Answers the page's living texture or makes a new one. A page that is drawn into starts from its
// size alone, the others from their pixels.
GpuTexture& Renderer::onCard(TexturePage& page) {
    if (page.m_gpu && page.m_gpu->isAlive())
        return *page.m_gpu;
    if (page.m_use == TexturePage::Use::DrawnInto) {
        // Another picture may be under way: the rest of it must still go to its own target.
        GLint target = 0;
        glGetIntegerv(GL_FRAMEBUFFER_BINDING, &target);
        page.m_gpu = make<GpuTexture>(m_context, page.m_width, page.m_height);
        glBindFramebuffer(GL_FRAMEBUFFER, target);
        return *page.m_gpu;
    }
    if (page.m_pixels.pixels.empty() && page.m_again)
        page.m_pixels = page.m_again();
    page.m_gpu = make<GpuTexture>(m_context, page.m_pixels);
    // Pixels that `m_again` can supply once more needn't stay in memory. Without it they are kept,
    // as a new context will need them.
    if (page.m_again)
        page.m_pixels = {};
    return *page.m_gpu;
}

// Sends only the areas in `m_fresh`. A new texture has nothing yet, so all rows in use count as
// fresh.
void Renderer::bindLetters(LetterPage& page) {
    glActiveTexture(GL_TEXTURE0 + kLetterUnit);
    if (!page.m_gpu || !page.m_gpu->isAlive()) {
        page.m_gpu = GpuTexture::forLetters(m_context);
        page.m_fresh = {{0, 0, LetterPage::kSide, page.m_usedRows}};
    }
    page.m_gpu->bind();
    for (const LetterPage::Area& area : page.m_fresh)
        page.m_gpu->putLetters(area, page.m_pixels.data());
    page.m_fresh.clear();
    // Back to unit 0, or the next picture that `submit` binds would replace the letters.
    glActiveTexture(GL_TEXTURE0);
}

void Renderer::drawInto(TexturePage& page, DisplayObject& object, const Matrix& place) {
    const Size size{static_cast<double>(page.width()), static_cast<double>(page.height())};
    // A painter of its own leaves the list in `m_painter` untouched, which `show` may still send.
    Painter painter;
    painter.begin(size);
    painter.alone(object, place, m_painter.sceneScale());
    onCard(page).bindAsTarget();
    glViewport(0, 0, page.width(), page.height());
    submit(painter.list(), size, Target::Texture);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // The stages that show this page haven't changed themselves, so `paint` would otherwise take
    // the window's picture for the same as before.
    m_paintedAt = 0;
}

void Renderer::clear(TexturePage& page) {
    onCard(page).bindAsTarget();
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    m_paintedAt = 0;
}

// Needs no turning, unlike `readWindow`: `submit` draws into textures with the top row first, and
// the rows are read in that order.
Bitmap Renderer::read(TexturePage& page, int x, int y, int width, int height) {
    Bitmap bitmap{width, height, 0, std::vector<std::uint8_t>(4 * static_cast<std::size_t>(width) * height)};
    onCard(page).bindAsTarget();
    glReadPixels(x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    return bitmap;
}

Bitmap Renderer::readWindow() {
    const int width = static_cast<int>(m_window.width);
    const int height = static_cast<int>(m_window.height);
    const std::size_t row = 4 * static_cast<std::size_t>(width);
    Bitmap bitmap{width, height, 0, std::vector<std::uint8_t>(row * height)};
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
    // OpenGL hands over the bottom row first, so the rows swap places from the outside in. With 5
    // rows, 0 and 4 swap, then 1 and 3, and row 2 stays.
    for (int top = 0, bottom = height - 1; top < bottom; ++top, --bottom)
        std::swap_ranges(&bitmap.pixels[row * top], &bitmap.pixels[row * top] + row,
                         &bitmap.pixels[row * bottom]);
    return bitmap;
}

} // namespace engine
