/*
 * Makes a letter of the kind of a sign-in mail and the link it carries: a subject, one paragraph
 * and the link as its action. It sets no `unsubscribe`, so the letter is written without a link
 * that ends such mails.
 */
import type { Letter } from "./letter";

/** What a mail of the sign-in service says around its link. */
const texts: Record<string, { subject: string; paragraph: string; label: string }> = {
  signup: {
    subject: "Confirm your email address",
    paragraph:
      "Welcome to Vornacle. Confirm that this address is yours, and your account is open. If you didn't sign up, ignore this mail.",
    label: "Confirm my address",
  },
  recovery: {
    subject: "Choose a new password",
    paragraph:
      "Somebody asked for a new password for your Vornacle account. This link lasts for an hour. If it wasn't you, ignore this mail.",
    label: "Choose a new password",
  },
  email_change: {
    subject: "Confirm your new email address",
    paragraph:
      "Confirm that this address is yours, and your Vornacle account moves to it. If you didn't ask for that, ignore this mail.",
    label: "Confirm my new address",
  },
  email_changed: {
    subject: "Your email address was changed",
    paragraph:
      "Your Vornacle account has moved to another email address, and this one no longer signs you in. If it wasn't you, write to us at once.",
    label: "Write to us",
  },
};

export function linkLetter(kind: string, href: string): { subject: string } & Letter {
  // A kind without texts must not fail here: the post office also calls this for letters of the
  // queue, with their template as `kind` and an empty link, and then takes subject and HTML from
  // their payload.
  const { subject, paragraph, label } = texts[kind] ?? {
    subject: "Sign in to Vornacle",
    paragraph: "This link signs you in once.",
    label: "Sign in",
  };
  return { subject, paragraphs: [paragraph], action: { label, href } };
}
