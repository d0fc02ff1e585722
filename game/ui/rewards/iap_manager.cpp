#include "game/ui/rewards/iap_manager.h"

#include "game/framework/base/language_manager.h"

namespace orbitfall {

// Stands in for a store.
class TestPurchase : public Popup_Notices {
public:
    void Ask(const Purchase& purchase, const std::string& price, const Call<const Granted&>& newOnPaid) {
        Purchases::Answer(number, false);
        number = Purchases::Begin(purchase);
        onPaid = newOnPaid;
        SetPopup(Say("txt_testpurchase"), Say("txt_testpurchase_desc", price),
                 {*this, &TestPurchase::Pay},
                 {*this, &TestPurchase::Cancel});
    }

private:
    void Pay() {
        if (const std::optional<Granted> granted = Purchases::Answer(number, true)) onPaid(*granted);
    }
    void Cancel() { Purchases::Answer(number, false); }  // also after it was paid: then it changes nothing
    int number = 0;
    Call<const Granted&> onPaid;
};

std::string IAP_Manager::TextOfCost(int cost) { return Format("${0}.99", std::max(0, cost - 1)); }

std::string IAP_Manager::GetPriceText(int product) {
    return product < 0 ? std::string() : TextOfCost(allCostProducts[size_t(product)]);
}

void IAP_Manager::Buy(Node& from, const Purchase& purchase, const Call<const Granted&>& onPaid, std::string_view price) {
    TestPurchase& popup = PopupOver(BoardOf(from), &AddNotice<TestPurchase>);
    popup.Ask(purchase, price.empty() ? GetPriceText(purchase.product) : std::string(price), onPaid);
}

void IAP_Manager::DropUnanswered() {
    for (const int number : Purchases::Waiting()) Purchases::Answer(number, false);
}

}  // namespace orbitfall
