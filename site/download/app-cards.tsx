import { usePublicAddress } from "~/core/public-address";
import { supportEmail } from "~/core/settings";
import { NativeDownloadCards } from "./native-download-cards";

/** Where each kind of device gets the app from. */
export const AppCards = () => (
  <NativeDownloadCards
    androidApkUrl={usePublicAddress("/api/download/android.apk")}
    androidReleasesUrl={usePublicAddress("/releases")}
    iosInstallUrl={`mailto:${supportEmail}?subject=iOS%20TestFlight%20access`}
    iosInstallLabel="Join iOS beta list"
  />
);
