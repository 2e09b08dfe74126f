import { mailTo } from "~/core/mail-to";
import { usePublicAddress } from "~/core/public-address";
import { supportEmail } from "~/core/settings";
import { NativeDownloadCards } from "./native-download-cards";

/** How each kind of device gets the app. */
export const AppCards = () => (
  <NativeDownloadCards
    androidApkUrl={usePublicAddress("/api/download/android.apk")}
    androidReleasesUrl={usePublicAddress("/releases")}
    iosInstallUrl={mailTo(supportEmail, "iOS TestFlight access")}
    iosInstallLabel="Join iOS beta list"
  />
);
