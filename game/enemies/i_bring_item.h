#pragma once

namespace orbitfall {

class IBringItem {
public:
    virtual ~IBringItem() = default;
    virtual bool IsBringItems() const = 0;  // a super power-up falls where it dies
    virtual void SetIsBringItems(bool on) = 0;
};

}  // namespace orbitfall
