/*
 * Spreads the making of pages over many frames, one for each paint. `done_` moves on before
 * loading, so a page that fails to load is passed over.
 */
#include "engine/interface/warm_up.h"

#include "engine/core.h"
#include "engine/core/inner/cloner.h"
#include "engine/interface/interface.h"
#include "engine/interface/layout.h"

namespace engine {

static const Registered<WarmUp> registered;

void WarmUp::paint(const Paint&) {
    if (!std::exchange(seen_, true) || done_ == pages.size()) return;  // the first frame must not wait
    const Object* const original = the<Templates>().load(pages[done_++]);
    if (!original) return;
    const std::unique_ptr<Object> page = Cloner::clone(const_cast<Object&>(*original));  // it is in no scene
    // No hooks run on the copy, so its layouts must be arranged by hand before drawing.
    for (Layout* const layout : page->allBelow<Layout>(Among::all)) layout->arrange();
    Interface::drawUnseen(*page);
}

}  // namespace engine
