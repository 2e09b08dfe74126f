/*
 * Pins down how the backend's messages become texts, next steps and fields. The functions match on
 * words, so the tables hold typical messages and some that fit more than one rule.
 */
import { expect, it } from "vitest";
import { refusedField, registrationRefusal, signInRefusal } from "./refusals";

/**
 * Must equal the text in the code letter by letter, as the tests compare whole results.
 */
const tooMany = "Too many attempts. Please wait a moment and try again.";

// The last column is the view that follows. The suspension shows that an unknown text passes
// through unchanged and can still lead on.
it.each([
  ["Invalid login credentials", "Invalid email or password. Please try again.", null],
  ["Request rate limit reached", tooMany, null],
  ["Email not confirmed", "Please verify your email before signing in. Check your inbox.", "unconfirmed"],
  ["Your account is suspended", "Your account is suspended", "suspended"],
])("a sign-in refused with %j says %j", (message, text, next) =>
  expect(signInRefusal(message)).toEqual({ text, next }),
);

// The word "already" alone decides that the account exists.
it.each([
  ["User already registered", "An account with this email already exists. Please sign in instead.", true],
  ["Request rate limit reached", tooMany, false],
  ["Signups are closed", "Signups are closed", false],
])("a registration refused with %j says %j", (message, text, hasAccount) =>
  expect(registrationRefusal(message)).toEqual({ text, hasAccount }),
);

// The third message names both email and password; the password stands, because its rule comes
// first and only one field is kept. The last names no field and gives an empty list.
it.each([
  ["Please enter a valid email address", ["email"]],
  ["Password is known to be weak and easy to guess, please choose a different one.", ["password"]],
  ["Invalid email or password. Please try again.", ["password"]],
  ["Name is too long", ["fullName"]],
  [tooMany, []],
])("%j stands at %j", (message, fields) => expect(refusedField(message)).toEqual({ message, fields }));
