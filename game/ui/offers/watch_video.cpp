/*
 * Starts a rewarded video or says why there is none, and after some adverts between screens offers
 * the membership. Both functions work on the board of the given node.
 */
#include "game/ui/offers/watch_video.h"

#include "game/framework/base/language_manager.h"
#include "game/framework/base/network.h"
#include "game/ui/offers/premium_offer.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

// A type of its own, so that PopupOver can tell this notice from other Popup_Notices.
class NoVideo : public Popup_Notices {};

void WatchVideo(Node& from, AdPos place, const Call<>& onDue) {
    Node& board = BoardOf(from);
    const bool isOnline = Network::InternetAccess();
    // Whoever skips adverts needs neither a connection nor a loaded video, so that is asked first.
    if (AdsCaller::IsSkipRewardedAd() || (isOnline && AdsCaller::IsRewardedVideoReady())) {
        const auto tell = [onDue](bool isDue) { if (isDue) onDue(); };
        // The call is tied to the board's first component, so the board must have at least one.
        return AdsCaller::ShowRewardedVideo(place, {}, {*board.Components().front(), tell});
    }
    NoVideo& notice = PopupOver(board, &AddNotice<NoVideo>);
    notice.SetPopup(Say(isOnline ? "txt_testvideo" : "txt_nointernet"), Say(isOnline ? "txt_novideo" : "txt_nointernet_desc"));
}

void ShowAdvert(Node& from) {
    Node& board = BoardOf(from);
    AdsCaller::CallHomeInterstitial({*board.Components().front(), [&board] { OfferPremium(board); }});
}

}  // namespace orbitfall
