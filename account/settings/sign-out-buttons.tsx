/*
 * Two buttons that call the same signOut and differ in how they report its result. The first tells
 * of success either way, while the second shows an error when the result is false.
 */
import { LogOut } from "lucide-react";
import { say } from "~/core/say";
import { useAuth } from "~/core/session/use-auth";
import { useSafeTranslations } from "~/core/translation";
import { Button } from "~/ui/button";

/** Once signed out, the frame leads to the sign-in page at once, and the message appears there. */
export function SignOutHere() {
  const t = useSafeTranslations("settings");
  const { signOut } = useAuth();
  // Waits for the result, which only changes the wording.
  const leave = async () => say("success", (await signOut()) ? "Signed out successfully" : "Signed out");
  return (
    <Button variant="outline" className="shrink-0" onClick={leave}>
      <LogOut aria-hidden />
      {t("danger.signOut")}
    </Button>
  );
}

export function SignOutEverywhere() {
  const t = useSafeTranslations("settings");
  const { signOut } = useAuth();
  const leave = async () => {
    // A false result means that this device is signed out but the others weren't reached, so the
    // user has to sign in again to retry.
    if (await signOut()) say("success", "Signed out from all devices");
    else {
      say("error", "Your other devices couldn't be signed out", {
        description: "You are signed out here. Sign in and try again to reach the others.",
      });
    }
  };
  return (
    <Button variant="destructive" className="shrink-0" onClick={leave}>
      {t("security.signOutAllBtn", { defaultValue: "Sign Out All" })}
    </Button>
  );
}
