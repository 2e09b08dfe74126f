/** The one set of rules for a new password, in the order in which they are told. */
const rules = [
  {
    key: "minLength",
    isMet: (password: string) => password.length >= 8,
    message: "Password must be at least 8 characters",
    line: "At least 8 characters",
  },
  {
    key: "hasUppercase",
    isMet: (password: string) => /[A-Z]/.test(password),
    message: "Password must contain at least one uppercase letter",
    line: "One uppercase letter (A-Z)",
  },
  {
    key: "hasLowercase",
    isMet: (password: string) => /[a-z]/.test(password),
    message: "Password must contain at least one lowercase letter",
    line: "One lowercase letter (a-z)",
  },
  {
    key: "hasNumber",
    isMet: (password: string) => /[0-9]/.test(password),
    message: "Password must contain at least one number",
    line: "One number (0-9)",
  },
  {
    key: "hasSpecialChar",
    isMet: (password: string) => /[!@#$%^&*()_+\-=[\]{};':"\\|,.<>/?]/.test(password),
    message: "Password must contain at least one special character",
    line: "One special character (!@#$%...)",
  },
] as const;

export type PasswordRequirements = Record<(typeof rules)[number]["key"], boolean>;

export interface PasswordStrength {
  /** From 0 to 5. */
  score: number;
  label: string;
  /** The theme's colour for it, as a CSS value. */
  color: string;
  requirements: PasswordRequirements;
}

export const requirementLines = rules.map(({ key, line }) => ({ key, line }));

/** Whether a password may be used, and every rule that it breaks. */
export function validatePassword(password: string): { valid: boolean; errors: string[] } {
  if (typeof password !== "string") return { valid: false, errors: ["Invalid password"] };
  const errors = rules.filter(({ isMet }) => !isMet(password)).map(({ message }) => message);
  return { valid: errors.length === 0, errors };
}

const sell = "hsl(var(--sell))";
const warning = "hsl(var(--warning))";
const buy = "hsl(var(--buy))";

/** The grades by the number of rules that a password meets. One that meets all of them is graded by its length. */
const grades = [
  { score: 0, label: "Very Weak", color: sell },
  { score: 0, label: "Very Weak", color: sell },
  { score: 1, label: "Weak", color: sell },
  { score: 2, label: "Fair", color: warning },
  { score: 3, label: "Good", color: buy },
  { score: 4, label: "Strong", color: buy },
] as const;
const best = { score: 5, label: "Very Strong", color: buy };

export function getPasswordStrength(password: string): PasswordStrength {
  const requirements = Object.fromEntries(
    rules.map(({ key, isMet }) => [key, isMet(password)]),
  ) as PasswordRequirements;
  const met = Object.values(requirements).filter(Boolean).length;
  const grade = met === rules.length && password.length >= 12 ? best : (grades[met] ?? grades[0]);
  return { ...grade, requirements };
}
