// What analytics hear of an online match, from each of the two devices.
#pragma once

namespace online {

void reportFightStart();
void reportMatchEnd();
void reportGivingUp();

}  // namespace online
