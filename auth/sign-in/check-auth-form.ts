import type { UsernameStatus } from "~/core/session/username";
import { validatePassword } from "../password-rules";

/** What the forms of the sign-in page hold. */
export interface AuthFormValues {
  email: string;
  password: string;
  confirmPassword: string;
  fullName: string;
  username: string;
  phone: string;
  remember: boolean;
  acceptsTerms: boolean;
}

export type AuthFieldName = Exclude<keyof AuthFormValues, "remember">;

export interface AuthFormFault {
  /** All wrong fields. Empty if no field is to blame. */
  fields: AuthFieldName[];
  /** The message to show, which is about the first of them. */
  message: string;
}

export const isValidEmail = (email: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email);

const usernameFaults: Partial<Record<UsernameStatus, string>> = {
  taken: "That username is taken",
  reserved: "That username is reserved",
  invalid: "Username must be 3-20 lowercase letters, digits, or underscores",
  checking: "Still checking username — one sec",
};

/**
 * Several fields can be wrong at once, but only the first message is shown. So the order of `faults` matters: passwords
 * come first.
 */
function faultOf(faults: [AuthFieldName, string | false | undefined][]): AuthFormFault | null {
  const found = faults.filter((fault): fault is [AuthFieldName, string] => Boolean(fault[1]));
  return found[0] ? { fields: found.map(([field]) => field), message: found[0][1] } : null;
}

const emailFault = (email: string) => !isValidEmail(email) && "Please enter a valid email address";

export const checkEmail = ({ email }: Pick<AuthFormValues, "email">): AuthFormFault | null =>
  faultOf([["email", emailFault(email)]]);

export function checkRegistration(values: AuthFormValues, usernameStatus: UsernameStatus): AuthFormFault | null {
  const { email, password, confirmPassword, fullName, username, acceptsTerms } = values;
  const isUsernameOpen = username.trim() !== "" && usernameStatus !== "available";
  return faultOf([
    ["password", validatePassword(password).errors[0]],
    ["confirmPassword", password !== confirmPassword && "Passwords do not match"],
    ["email", emailFault(email)],
    ["fullName", !fullName.trim() && "Please enter your name"],
    ["username", isUsernameOpen && (usernameFaults[usernameStatus] ?? "Please pick a valid username or leave blank")],
    ["acceptsTerms", !acceptsTerms && "Please accept the terms and conditions"],
  ]);
}

/** The number as it is sent, or null when it can't be one with its country code. */
export function phoneNumberOf(typed: string): string | null {
  const number = typed.replace(/[\s\-().]/g, "");
  return /^[+]?\d{10,15}$/.test(number) ? number : null;
}
