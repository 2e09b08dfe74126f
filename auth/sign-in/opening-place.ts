export type AuthMode = "login" | "register" | "phone";
export type AuthView =
  | "form"
  | "forgot-password"
  | "reset-sent"
  | "sms-sent"
  | "verification-sent"
  | "unconfirmed"
  | "suspended"
  | "appeal-sent";

export interface AuthPlace {
  mode: AuthMode;
  view: AuthView;
}

const places = new Map<string | null, AuthPlace>([
  ["register", { mode: "register", view: "form" }],
  ["phone", { mode: "phone", view: "form" }],
  ["forgot-password", { mode: "login", view: "forgot-password" }],
]);

/** Where the sign-in page opens for the `mode` in its address. */
export const openingPlace = (mode: string | null): AuthPlace => places.get(mode) ?? { mode: "login", view: "form" };

/** The mode comes from the page's address, or from the link that led here. */
export const openingMode = (search: string, state: { mode?: string } | null | undefined): string | null =>
  new URLSearchParams(search).get("mode") ?? state?.mode ?? null;
