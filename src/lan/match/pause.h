// Time stops and runs again on both phones together, at the word of either. Nothing happens outside a match.
#pragma once

namespace lan {

void pauseMatch();
void resumeMatch();

}  // namespace lan
