// The balance, as screens carry it. Its template is "UI/Piece/Gold".
#pragma once

#include "engine/interface/label.h"

namespace Gold {

class VyrGoldDisplayCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Label> gold;

    void refresh(int balance);

    void created() override;
};
BOOST_DESCRIBE_STRUCT(VyrGoldDisplayCtrl, (), (gold))

}  // namespace Gold
