import { domainToASCII, domainToUnicode } from "node:url";
import { z } from "zod";

const wrongAddress = "Please enter a valid email address";

/**
 * Mail programs read more than one spelling of an address, such as <me@example.com>. Each would be another account, and whoever
 * opens the link for it would be in a stranger's.
 */
export const emailAddress = z
  .string()
  .trim()
  .toLowerCase()
  .max(255, { abort: true }) // the pattern takes minutes for a long text
  // Nor one that a reader's mail program would take for a web address.
  .regex(/^[^\s\p{C}"(),:;<>@[\\\]/]+@[^\s@:/]+\.[^\s@:/.]+$/u, wrongAddress)
  .refine((address) => {
    const domain = address.slice(address.indexOf("@") + 1);
    return [domainToASCII(domain), domainToUnicode(domain)].includes(domain);
  }, wrongAddress);

export const newPassword = z
  .string()
  .min(8, "Password must be at least 8 characters")
  .max(1000, "Password is too long");

/** What a page tells about a new user, such as full_name and username. */
export const metadata = z
  .record(z.string(), z.unknown())
  .nullish()
  .transform((data) => data ?? {})
  .refine(({ full_name }) => typeof full_name !== "string" || full_name.length <= 300, "Name is too long");
