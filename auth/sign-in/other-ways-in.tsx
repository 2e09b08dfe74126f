/*
 * Draws what stands below the email form: the Google button with its divider, and the link that
 * switches between login and register. The mode belongs to the parent, so a click only reports the
 * wanted one.
 */
import { googleClientId } from "~/core/settings";
import { GoogleSignInButton } from "./google-sign-in-button";

interface OtherWaysInProps {
  /**
   * Leaves out the phone mode, as the switch knows just these two.
   */
  mode: "login" | "register";
  /**
   * Gets the mode to go to, not the current one: `register` when pressed in login mode.
   */
  onSwitch: (mode: "login" | "register") => void;
}

/** Below the form: Google, where it is set up, and the way from signing in to registering and back. */
export function OtherWaysIn({ mode, onSwitch }: OtherWaysInProps) {
  const isNew = mode === "register";
  // With an empty client id the divider goes along with the button, and the Google script is never
  // asked for from here.
  return (
    <div className="mt-6 flex flex-col gap-6">
      {googleClientId && (
        <>
          <p className="flex items-center gap-3 text-xs text-muted-foreground before:h-px before:flex-1 before:bg-border after:h-px after:flex-1 after:bg-border">
            or sign in with
          </p>
          <GoogleSignInButton />
        </>
      )}
      <p className="text-center text-xs text-muted-foreground">
        {isNew ? "Already have an account?" : "Don't have an account?"}{" "}
        <button
          type="button"
          onClick={() => onSwitch(isNew ? "login" : "register")}
          className="reach rounded-sm py-1 font-semibold brand-link"
        >
          {isNew ? "Sign in now" : "Sign up now"}
        </button>
      </p>
    </div>
  );
}
