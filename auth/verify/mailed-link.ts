import type { Address } from "~/core/locale/addresses";
import { inAppPath } from "~/core/locale/in-app-path";

interface LinkKind {
  /** What the page asks, and what opening the link does, for people who didn't ask for the mail. */
  question: string;
  effect: string;
  /** The button's text, and the page's texts while the link is being opened and afterwards. */
  answer: string;
  opening: string;
  opened: string;
  /** The page with the form that sends a new link. */
  again: Address;
  /** Whether the link confirms a new account. When it no longer works, the account may be confirmed already. */
  isConfirmation?: boolean;
}

const confirmation: LinkKind = {
  question: "Confirm your email",
  effect: "This opens your new account. If you didn't sign up for Vornacle, close this page.",
  answer: "Confirm my address",
  opening: "Hold on a second while we confirm your email.",
  opened: "Email verified",
  // People who sign in before their address is confirmed are offered a new link there.
  again: "/auth",
  isConfirmation: true,
};

const opening = "Hold on a second while we check your link.";

const kinds = {
  signup: confirmation,
  email: confirmation,
  invite: confirmation,
  email_change: {
    ...confirmation,
    question: "Confirm your new email",
    effect: "Your account moves to this address. If you didn't ask for that, close this page.",
    isConfirmation: false,
  },
  magiclink: {
    question: "Sign in to Vornacle",
    effect: "The link in your message signs you in once.",
    answer: "Sign in",
    opening,
    opened: "You're signed in",
    again: "/auth?mode=phone",
  },
  recovery: {
    question: "Choose a new password",
    effect: "The link in your mail signs you in once, and you choose a password on the next page.",
    answer: "Continue",
    opening,
    opened: "Link accepted",
    again: "/auth?mode=forgot-password",
  },
} satisfies Record<string, LinkKind>;

type LinkType = keyof typeof kinds;

/** The type that a link names; one without a name confirms a new account. */
function typeIn(parameters: URLSearchParams): LinkType | null {
  const named = parameters.get("type") ?? "signup";
  return Object.hasOwn(kinds, named) ? (named as LinkType) : null;
}

export const mailedLinkKind = (query: string): LinkKind => kinds[typeIn(new URLSearchParams(query)) ?? "signup"];

interface MailedLink {
  token_hash: string;
  type: LinkType;
  /** The page to which the link leads in the end. */
  target: string;
}

/** What a mailed link asks for, or what is wrong with it. */
export function readMailedLink(query: string): MailedLink | { fault: string } {
  const parameters = new URLSearchParams(query);
  const token_hash = parameters.get("token_hash") || parameters.get("token");
  if (!token_hash) return { fault: "The verification link is incomplete. Please request a new one." };
  const type = typeIn(parameters);
  if (!type) return { fault: "Invalid verification type." };
  return { token_hash, type, target: inAppPath(parameters.get("next")) ?? "/dashboard" };
}
