/*
 * Works out how each variant of the signal card paywall experiment does. Assignments and events of
 * the chosen range are loaded at the same time and joined in memory by the assignment's id, since
 * the events as loaded carry no variant. The calculation is a plain function apart from the query,
 * so it can be tested without a backend.
 */
import { queryOptions } from "@tanstack/react-query";
import { subDays } from "date-fns/subDays";
import { shareOf } from "~/admin/share-of";
import { getBackendClient } from "~/core/backend/client";
import { allByKey } from "~/core/backend/rows";
import { rightNow } from "~/ui/clock";

export type ExperimentRange = "7d" | "14d" | "30d";

/**
 * The Record type makes a range without a number of days fail to compile.
 */
const daysOf: Record<ExperimentRange, number> = { "7d": 7, "14d": 14, "30d": 30 };

/**
 * Sets which variants are reported and in which order. Assignments with another value are ignored,
 * and a variant without users still gets its entry, with zeros.
 */
const variants = ["blur", "hard_lock"] as const;

interface Assignment {
  id: string;
  variant: string;
  device_type: string | null;
}

interface ExperimentEvent {
  assignment_id: string;
  event_type: string;
}

export interface VariantMetrics {
  variant: (typeof variants)[number];
  totalUsers: number;
  impressions: number;
  ctaClicks: number;
  subscriptionsCompleted: number;
  /** In percent of the impressions. */
  clickThroughRate: number;
  /** In percent of the users. Somebody who subscribes twice counts twice. */
  conversionRate: number;
  /**
   * Whoever isn't marked as "mobile" counts as desktop, also where the type is null, so the two
   * add up to totalUsers.
   */
  devices: { mobile: number; desktop: number };
}

/** The figures of each variant, for people who were assigned within the range and what they did in it. */
export function variantMetrics(assignments: Assignment[], events: ExperimentEvent[]): VariantMetrics[] {
  // Knows only the assignments it was given. An event of somebody assigned before the range finds
  // no variant here and is dropped, as its user isn't in totalUsers either.
  const variantOf = new Map(assignments.map(({ id, variant }) => [id, variant]));
  return variants.map((variant) => {
    const users = assignments.filter((one) => one.variant === variant);
    const own = events.filter(({ assignment_id }) => variantOf.get(assignment_id) === variant);
    const count = (type: string) => own.filter(({ event_type }) => event_type === type).length;
    const mobile = users.filter(({ device_type }) => device_type === "mobile").length;
    const [impressions, ctaClicks, completed] = [
      count("impression"),
      count("cta_click"),
      count("subscription_completed"),
    ];
    return {
      variant,
      totalUsers: users.length,
      impressions,
      ctaClicks,
      subscriptionsCompleted: completed,
      clickThroughRate: shareOf(ctaClicks, impressions),
      conversionRate: shareOf(completed, users.length),
      devices: { mobile, desktop: users.length - mobile },
    };
  });
}

export const paywallExperiment = (range: ExperimentRange) =>
  queryOptions({
    queryKey: ["experiment-variant-metrics", range],
    meta: { shows: ["signal_card_experiment_assignments", "signal_card_experiment_events"] },
    queryFn: async () => {
      const client = getBackendClient();
      // Goes back from this very moment, not from midnight. Both queries use the same start, so
      // they cover the same time.
      const start = subDays(rightNow(), daysOf[range]).toISOString();
      // The id of an event is selected only because allByKey is told to go by it; the figures
      // don't use it.
      const [assignments, events] = await Promise.all([
        allByKey("id", () =>
          client
            .from("signal_card_experiment_assignments")
            .select("id, variant, device_type")
            .gte("assigned_at", start),
        ),
        allByKey("id", () =>
          client.from("signal_card_experiment_events").select("id, assignment_id, event_type").gte("created_at", start),
        ),
      ]);
      return variantMetrics(assignments, events);
    },
    refetchOnMount: "always",
  });
