#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/display/DisplayObject.h"

namespace engine {

// A web page in a rectangle of the overlay scene. Raises "locationChange" with the full address for every
// change, the first load included; `preventDefault` keeps the page where it is. A page that fails shows a
// short message.
class WebView final : public DisplayObject {
public:
    WebView(double width, double height);
    ~WebView() override;

    void load(std::string address);
    void loadText(std::string html);
    void back();
    void forward();
    void reload();
    void stop();
    bool canGoBack() const;
    const std::string& address() const;
    // For tests: follows the link as a tap on it does.
    void follow(std::string_view address);

    double width() const override;
    double height() const override;
    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

private:
    struct Data;
    std::unique_ptr<Data> m_data;
};

}  // namespace engine
