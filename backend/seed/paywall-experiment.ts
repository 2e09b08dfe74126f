/*
 * Puts the regulars into a paywall test with a history of events for each; the assignments go in
 * first because an event carries the id of one.
 */
import type { Filling } from "./filling";
import { regulars } from "./people";
import { randomFor } from "./random";
import { idOf } from "./sample-ids";

export async function addPaywallExperiment({ ago, insert }: Filling) {
  const random = randomFor("paywall");
  const daysIn = (at: number) => 25 - at * 1.1;
  const people = regulars.map((one, at) => ({
    id: idOf(`assignment/${one.email}`),
    user_id: one.id,
    variant: at % 2 ? "blur" : "hard_lock",
    device_type: at % 3 ? "mobile" : "desktop",
    assigned_at: ago(daysIn(at)),
  }));
  await insert("signal_card_experiment_assignments", people);
  await insert(
    "signal_card_experiment_events",
    people.flatMap((one, at) => {
      const seen = random.whole(3, 9);
      const steps = [
        ...Array(seen).fill("impression"),
        ...(random.chance(0.55) ? ["cta_click"] : []),
        ...(at % 7 === 3 ? ["subscription_completed"] : []),
      ];
      // Even eleven steps bring the factor only down to 0.18, so a person's events move towards
      // today but stay in the past.
      return steps.map((event_type, step) => ({
        assignment_id: one.id,
        event_type,
        created_at: ago(daysIn(at) * (0.98 - step * 0.08)),
      }));
    }),
  );
}
