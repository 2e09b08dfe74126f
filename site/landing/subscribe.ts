/*
 * Checks a typed address, stores it and turns every outcome into a message for the visitor.
 */
import { z } from "zod";
import { isAlwaysTold } from "~/core/backend/always-told";
import { getBackendClient } from "~/core/backend/client";

export interface Subscription {
  success: boolean;
  message: string;
}

/**
 * Trimming comes first, so that a space before or after the address doesn't make it invalid.
 */
const address = z.string().trim().pipe(z.email("Please enter a valid email").max(255, "Email is too long"));

const failure: Subscription = { success: false, message: "Something went wrong. Please try again." };

/** Puts an address on the list of those who want to hear from us. Never throws. */
export async function subscribe(typed: string): Promise<Subscription> {
  const { data: email, error: fault } = address.safeParse(typed);
  if (!email) return { success: false, message: fault?.issues[0]?.message ?? failure.message };
  try {
    const { error } = await getBackendClient().from("email_subscribers").insert({ email, source: "landing_page" });
    if (!error) return { success: true, message: "Welcome! You're now on the list." };
    // 23505 is PostgreSQL's code for a broken unique constraint: the address is already there,
    // which counts as a success.
    if (error.code === "23505") return { success: true, message: "You're already subscribed!" };
    if (isAlwaysTold(error)) return { success: false, message: error.message };
    // Other database errors are only logged, and the visitor gets the general message.
    console.error("[subscribe]", error.message);
  } catch (error) {
    console.error("[subscribe]", error);
  }
  return failure;
}
