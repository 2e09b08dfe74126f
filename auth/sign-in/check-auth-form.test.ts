/*
 * Pins down which fields the form checks blame, in which order, and with which message. Each row
 * of a table runs as its own test, and the registration rows list only what differs from a valid
 * form.
 */
import { expect, it } from "vitest";
import { type AuthFormValues, checkEmail, checkRegistration, phoneNumberOf } from "./check-auth-form";

/**
 * Has to pass by itself, as the first row expects no fault for `{}`. If a rule grows stricter than
 * these values, rows that have nothing to do with it fail too.
 */
const good: AuthFormValues = {
  email: "nadia@vornacle.test",
  password: "Right-horse-1",
  confirmPassword: "Right-horse-1",
  fullName: "Nadia Rehn",
  username: "",
  phone: "",
  remember: true,
  acceptsTerms: true,
};

// Fields are expected in the order of the checks, and the message belongs to the first: a wrong
// confirmation plus a blank name reports the mismatch. A filled username with "idle" has no
// message of its own and gets the general one.
it.each([
  [{}, "idle", null, null],
  [{ username: "nadia" }, "available", null, null],
  [{ username: "  " }, "idle", null, null],
  [
    { password: "abc", confirmPassword: "x" },
    "idle",
    ["password", "confirmPassword"],
    "Password must be at least 8 characters",
  ],
  [{ confirmPassword: "other", fullName: " " }, "idle", ["confirmPassword", "fullName"], "Passwords do not match"],
  [
    { email: "nadia@vornacle", acceptsTerms: false },
    "idle",
    ["email", "acceptsTerms"],
    "Please enter a valid email address",
  ],
  [{ fullName: " ", username: "ab" }, "invalid", ["fullName", "username"], "Please enter your name"],
  [{ username: "nadia" }, "checking", ["username"], "Still checking username — one sec"],
  [{ username: "nadia" }, "taken", ["username"], "That username is taken"],
  [{ username: "admin" }, "reserved", ["username"], "That username is reserved"],
  [{ username: "nadia" }, "idle", ["username"], "Please pick a valid username or leave blank"],
  [{ acceptsTerms: false }, "idle", ["acceptsTerms"], "Please accept the terms and conditions"],
] as const)("a registration with %j and the handle %s", (change, status, fields, message) => {
  // For a row with `fields` at null the `&&` yields null, which is the result for a valid form.
  expect(checkRegistration({ ...good, ...change }, status)).toEqual(fields && { fields, message });
});

// An accepted address would give undefined here, which does not equal `["email"]`, so the test
// fails as it should.
it.each(["", "nadia", "nadia @vornacle.test", "a@b@vornacle.test"])("%j is no address", (email) => {
  expect(checkEmail({ email })?.fields).toEqual(["email"]);
});

// Separators are dropped before counting: the first number keeps its plus and 11 digits. The
// refused ones have 9 digits, 16 digits, and a plus that is not at the start.
it.each([
  ["+1 (234) 567-89.00", "+12345678900"],
  ["0123456789", "0123456789"],
  ["123 456 789", null],
  ["+1234567890123456", null],
  ["12345+678900", null],
])("the phone number %j is sent as %j", (typed, sent) => expect(phoneNumberOf(typed)).toBe(sent));
