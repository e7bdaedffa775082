// Has the pictures and words of pages made before they are opened.
#pragma once

#include "engine/core/templates.h"
#include "engine/interface/graphic.h"

namespace engine {

/// For a picture that stands still, such as the title. Each time that it is drawn, it also draws one of the `pages`
/// where nobody sees it. The page sleeps meanwhile: none of its hooks runs, so only what its template shows is made.
struct WarmUp : Graphic {
    std::vector<Template> pages;

    void paint(const Paint&) override;

private:
    bool seen_ = false;
    std::size_t done_ = 0;
};
BOOST_DESCRIBE_STRUCT(WarmUp, (Graphic), (pages))

}  // namespace engine
