/*
 * Connects litehtml to the program's fonts, resources and cairo canvas for one page. PageLayout
 * calls beginDocument() before it makes a document and setView() when the size changes, and sets a
 * canvas just for the time of painting. In between, litehtml calls the overrides, which share the
 * page's address, the view and the canvas. A tapped link goes the other way: on_anchor_click
 * stores it and takeLink() fetches it.
 */
#pragma once

#include <litehtml/litehtml.h>

#include <string>

#include "engine/base/Geometry.h"
#include "engine/web/PageResources.h"

using cairo_t = struct _cairo;

namespace engine {

// What the page layout asks of us: letters, pictures, and drawing all of it. Only PageLayout's .cpp includes
// this.
class PageContainer final : public litehtml::document_container {
public:
    // Keeps a reference to `resources`, which must outlive the container. `address` is what
    // relative references start from.
    PageContainer(PageResources& resources, std::string address);

    void beginDocument(); // Counts imports from 0 again.
    // Only stores the size; the caller has to render again.
    void setView(Size view) { m_view = view; }
    // Not owned. It must be null again before the canvas goes away.
    void setCanvas(cairo_t* cairo) { m_cairo = cairo; }
    // The link that was tapped since the last call; empty when there was none.
    std::string takeLink();

    // The family is ignored. The caller owns the returned handle and ends it with delete_font.
    litehtml::uint_ptr create_font(const char* face, int size, int weight, litehtml::font_style style,
                                   unsigned int decoration, litehtml::font_metrics* metrics) override;
    void delete_font(litehtml::uint_ptr font) override;
    int text_width(const char* text, litehtml::uint_ptr font) override;
    void draw_text(litehtml::uint_ptr canvas, const char* text, litehtml::uint_ptr font,
                   litehtml::web_color color, const litehtml::position& place) override;
    int pt_to_px(int points) const override;
    int get_default_font_size() const override;
    const char* get_default_font_name() const override;
    void draw_list_marker(litehtml::uint_ptr canvas, const litehtml::list_marker& marker) override;
    void load_image(const char* source, const char* base, bool redraws) override;
    void get_image_size(const char* source, const char* base, litehtml::size& size) override;
    void draw_background(litehtml::uint_ptr canvas, const litehtml::background_paint& background) override;
    void draw_borders(litehtml::uint_ptr canvas, const litehtml::borders& borders,
                      const litehtml::position& place, bool isRoot) override;
    void set_caption(const char*) override {}
    void set_base_url(const char* address) override;
    void link(const std::shared_ptr<litehtml::document>&, const litehtml::element::ptr&) override {}
    void on_anchor_click(const char* address, const litehtml::element::ptr& element) override;
    void set_cursor(const char*) override {}
    void transform_text(std::string& text, litehtml::text_transform transform) override;
    // Hands out words and single spaces in the order of the text. The strings are valid only
    // during the call.
    void split_text(const char* text, const std::function<void(const char*)>& onWord,
                    const std::function<void(const char*)>& onSpace) override;
    // Leaves `text` and `base` alone when the sheet isn't there or a limit is reached.
    void import_css(std::string& text, const std::string& address, std::string& base) override;
    void set_clip(const litehtml::position& place, const litehtml::border_radiuses& radiuses, bool isWide,
                  bool isHigh) override;
    void del_clip() override;
    void get_client_rect(litehtml::position& client) const override;
    std::shared_ptr<litehtml::element> create_element(const char*, const litehtml::string_map&,
                                                      const std::shared_ptr<litehtml::document>&) override {
        return nullptr; // The layout makes all of them itself.
    }
    void get_media_features(litehtml::media_features& media) const override;
    void get_language(std::string& language, std::string& culture) const override;

private:
    std::string resolve(const char* reference, const char* base) const;

    PageResources& m_resources;
    // Starts as the address of the page; set_base_url replaces it.
    std::string m_address;
    Size m_view;
    cairo_t* m_cairo = nullptr;
    // Saves on the present canvas still to be restored. setCanvas doesn't reset it, so clips must
    // be balanced before the canvas changes.
    int m_clips = 0;
    int m_imports = 0;
    std::size_t m_importedBytes = 0;
    std::string m_link;
};

} // namespace engine
