/*
 * Fills four pages with text fields, markup, input fields and web views. The helpers text and
 * input put a coloured box of the field's size behind it, so that alignment, wrapping and overflow
 * show against its edges. bitmapFont and webPages also change shared objects, the font registry
 * and the Http handler, and don't change them back.
 */
#include "engine/display/Quad.h"
#include "engine/net/Http.h"
#include "engine/text/BitmapFont.h"
#include "engine/text/TextField.h"
#include "engine/text/TextInput.h"
#include "engine/web/WebView.h"
#include "tests/support/gallery/Page.h"

namespace gallery {

using namespace engine;

namespace {

constexpr Size kBox{190, 90};
constexpr std::string_view kSample = "海风吹过小岛，勇士们扬帆起航。 Sail on!";
constexpr Color kBoxColor = 0x2F6478;

Ref<TextField> text(Page& page, std::string_view caption, TextStyle style, std::string_view sample = kSample,
                    Size size = kBox) {
    Container& place = page.place(caption, size);
    place.add<Quad>({}, size.width, size.height, kBoxColor);
    // Black stands for a colour not chosen, so black text can't be asked for here. The outline's
    // colour is left alone.
    if (style.color == kBlack)
        style.color = kWhite;
    return place.add<TextField>({}, size.width, size.height, std::string(sample), style);
}

// The numbers of the role bar as a font.
void bitmapFont(Page& page) {
    constexpr std::string_view kFont = "gallery";
    std::string description = "info size=26\ncommon lineHeight=26\n";
    // Writes one line per digit, with its character code as id: 7 has 55. The digits are regions
    // of an atlas, so their places count in the whole atlas picture, and that is what the font is
    // read with below. The advance equals the width, so digits stand without a gap.
    for (char digit = '0'; digit <= '9'; ++digit) {
        const Rectangle place = page.picture(std::string("level/") + digit)->regionRect();
        description += "char id=" + std::to_string(int(digit)) + " x=" + std::to_string(int(place.x)) +
                       " y=" + std::to_string(int(place.y)) + " width=" + std::to_string(int(place.width)) +
                       " height=" + std::to_string(int(place.height)) +
                       " xadvance=" + std::to_string(int(place.width)) + "\n";
    }
    // Loads nothing; an empty list is just the way to the store.
    Result<Ref<BitmapFont>> font = BitmapFont::read(description, page.load({}).picture("role_panel"), kFont);
    if (!font)
        return;
    // Has to come before the fields that ask for the font by this name.
    BitmapFonts::instance().add(std::string(kFont), *font);
    text(page, "bitmap font", {.size = 26, .font = std::string(kFont)}, "0123456789");
    text(page, "bitmap font, centred, size 40",
         {.size = 40, .align = HAlign::Center, .vertical = VAlign::Middle, .font = std::string(kFont)},
         "2048");
}

void plain(Page& page) {
    text(page, "left, top", {});
    text(page, "centre, middle", {.align = HAlign::Center, .vertical = VAlign::Middle});
    text(page, "right, bottom", {.align = HAlign::Right, .vertical = VAlign::Bottom});
    text(page, "bold", {.bold = true});
    text(page, "italic", {.italic = true});
    text(page, "underlined", {.underline = true});
    text(page, "not wrapped", {})->setWrap(false);
    text(page, "shrunk to fit", {.size = 40})->setShrinkToFit(true);
    text(page, "spaced by 12, indent 45", {.lineSpacing = 12, .indent = 45});
    text(page, "outline", {.size = 26, .outline = {.color = 0x3A1E10, .width = 2}});
    text(page, "outline at 0.8", {.size = 26, .color = 0xFFD75E, .bold = true, .outline = {kBlack, 0.8, 2}});
    // Only the field changes its size; the box behind it stays 190 by 90 and shows the difference.
    text(page, "box follows the text", {.size = 26}, "自动大小")->setAutoSize(TextField::AutoSize::Both);
    bitmapFont(page);
}

void markup(Page& page) {
    constexpr Size kWide{560, 150};
    // Mixes nested tags, entities, a br tag, a plain line break and a link that names an event.
    text(page, "html", {},
         "<font color='#FFD75E' size='28'>大字</font>和<b>粗体</b><br>第二行 &amp; &lt;引号&gt;\n"
         "链接：<a href='event:name'>玩家的名字</a>说：<font color='#8CE08C'>你好！</font>",
         kWide)
        ->setFormat(TextField::Format::Markup);
    // The b tag is still open when font closes, and & and < stand bare.
    text(page, "broken html is shown as text", {}, "<font color='#FF0000'>红<b>粗</font> & 5 < 6", kWide)
        ->setFormat(TextField::Format::Markup);
}

Ref<TextInput> input(Page& page, std::string_view caption, std::string value) {
    constexpr Size kField{250, 40};
    Container& place = page.place(caption, kField);
    place.add<Quad>({}, kField.width, kField.height, kBoxColor);
    Ref<TextInput> input =
        place.add<TextInput>({}, kField.width, kField.height, TextStyle{.size = 24, .color = kWhite});
    // Set for each field, but only the empty one is there to show it.
    input->setPrompt("请输入名字", 0x8FB2BC);
    input->setText(std::move(value));
    return input;
}

void inputs(Page& page) {
    input(page, "empty: its prompt", "");
    input(page, "filled", "小岛勇士");
    input(page, "password", "secret")->setPassword(true);
    input(page, "too long for its field", "一个非常非常非常非常长的名字 abc");
    // Comes last, after the other fields have been made.
    input(page, "with the focus", "正在输入")->focus();
}

// Inline styles, old attributes, a list and a table in one page. It is a raw string, so its line
// breaks are part of the text.
constexpr const char* kNotice = R"(<body style="background:#fdf6e3">
<h2 align=center style="color:#a04000">海岛公告</h2>
<div style="background:#fff3d0;border:2px solid #c08030;border-radius:12px;padding:10px">
<b>春日活动</b>：登录即送 <font color=red size=5>100</font> 钻石！<br>时间：<u>三月一日</u>至<i>三月九日</i></div>
<ul><li>每天第一次登录时发放，请到邮件里领取</li><li>过期的奖励<s>不会</s>保留三天</li></ul>
<table width=100% cellspacing=0 border=1><tr><th>等级</th><th>奖励</th></tr><tr><td>10</td><td>金币</td></tr></table>
<p align=center><a href="?a=SHOP">前往商店</a></p></body>)";

void webPages(Page& page) {
    constexpr Size kView{290, 380};
    // Answers each request with 404, so no network is needed. It must be in place before the
    // second view loads; the first gets its text directly.
    Http::instance().setHandler([](const HttpRequest&) { return Http::Answer{{.status = 404}}; });
    page.show<WebView>("web page", kView, kView.width, kView.height)->loadText(kNotice);
    page.show<WebView>("a page that fails", kView, kView.width, kView.height)->load("http://nowhere/");
    // Gives both views some frames to take in their text or their failure.
    page.run(0.2);
}

} // namespace

std::vector<Exhibit> textExhibits() {
    return {{"texts", plain}, {"markup", markup}, {"inputs", inputs}, {"web", webPages}};
}

} // namespace gallery
