/*
 * Checks the score, label and messages for sample passwords, and that each special character is
 * recognised.
 */
import { expect, it } from "vitest";
import { getPasswordStrength, validatePassword } from "./password-rules";

const messages = {
  length: "Password must be at least 8 characters",
  upper: "Password must contain at least one uppercase letter",
  lower: "Password must contain at least one lowercase letter",
  digit: "Password must contain at least one number",
  special: "Password must contain at least one special character",
};
const { length, upper, lower, digit, special } = messages;

// The score is one less than the number of rules met, but not below 0: "Abcde1!" breaks only the
// length rule, meets four and scores 3. "Abcdefg12!" meets all five with 10 characters and scores
// 4; "Abcdefghi12!" has 12 and scores 5. "É" is outside A-Z and doesn't count as uppercase.
it.each([
  ["", 0, "Very Weak", [length, upper, lower, digit, special]],
  ["abc", 0, "Very Weak", [length, upper, digit, special]],
  ["abcdefgh", 1, "Weak", [upper, digit, special]],
  ["Abcdefgh", 2, "Fair", [digit, special]],
  ["Abcde1!", 3, "Good", [length]],
  ["Abcdefg12!", 4, "Strong", []],
  ["Abcdefghi12!", 5, "Very Strong", []],
  ["Éabcdef1!", 3, "Good", [upper]],
  ["Abcdefg1~` ", 3, "Good", [special]],
])("%j scores %i, %s", (password, score, label, errors) => {
  expect(getPasswordStrength(password)).toMatchObject({ score, label });
  expect(validatePassword(password)).toEqual({ valid: errors.length === 0, errors });
});

it("knows every special character", () => {
  for (const sign of `!@#$%^&*()_+-=[]{};':"\\|,.<>/?`) {
    // The sign is passed as the message, so a failure names the character that wasn't recognised.
    expect(getPasswordStrength(sign).requirements.hasSpecialChar, sign).toBe(true);
  }
});
