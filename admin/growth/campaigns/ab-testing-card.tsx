/*
 * Shows a short list of A/B tests inside a card, with a button that leaves creating one to the
 * caller. The tests come from the abTests query, and QueryView decides between the loading,
 * failed, empty and filled states. Tests with another status, such as drafts, are left out; if
 * none remain, the list has no children and its empty:hidden class hides it.
 */
import { useQuery } from "@tanstack/react-query";
import { FlaskConical, Plus } from "lucide-react";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { plainPercent } from "~/ui/format/percent";
import { Progress } from "~/ui/progress";
import { QueryView } from "~/ui/query-view";
import { Spinner } from "~/ui/spinner";
import { TableCard } from "~/ui/table-card";
import { type AbTest, abTests } from "./ab-tests";
import { CampaignStatus } from "./campaign-status";

/**
 * Running tests are put before scheduled ones, and the cut comes after that. With three running
 * and two scheduled tests, the three and the first scheduled one are shown.
 */
const mostShown = 4;

/** The tests that are running or will run. */
export const AbTestingCard = ({ onCreate }: { onCreate: () => void }) => (
  <TableCard
    title="A/B Testing"
    icon={FlaskConical}
    text="Test different versions of a campaign to see what performs best."
    actions={
      <Button size="sm" variant="outline" onClick={onCreate}>
        <Plus aria-hidden />
        New A/B Test
      </Button>
    }
  >
    <QueryView
      query={useQuery(abTests)}
      loading={
        <div role="status" aria-label="Loading" className="flex h-32 items-center justify-center">
          <Spinner />
        </div>
      }
      failed={{ className: "m-3 mt-0" }}
      empty={<EmptyState icon={FlaskConical} title="No A/B tests yet. Create your first test!" className="m-3 mt-0" />}
    >
      {(tests) => (
        <ul aria-label="A/B tests" className="grid gap-3 px-3 pb-3 empty:hidden md:grid-cols-2">
          {["running", "scheduled"]
            .flatMap((status) => tests.filter((test) => test.status === status))
            .slice(0, mostShown)
            .map((test) => (
              <Test key={test.id} test={test} />
            ))}
        </ul>
      )}
    </QueryView>
  </TableCard>
);

/**
 * One test with its variants, in the order in which the query returns them. An empty or null
 * description adds no paragraph, and a variant whose ctr is null is shown with a rate of zero. The
 * text and the bar use the same traffic_percentage.
 */
const Test = ({ test: { name, status, description, variants } }: { test: AbTest }) => (
  <li className="flex flex-col gap-3 rounded-lg border p-3">
    <div>
      <div className="flex items-start justify-between gap-2">
        <h3 className="min-w-0 text-xs font-semibold wrap-anywhere text-foreground">{name}</h3>
        <CampaignStatus status={status} />
      </div>
      {description && <p className="mt-1 text-xs wrap-anywhere text-muted-foreground">{description}</p>}
    </div>
    {variants.map((variant) => (
      <div key={variant.id} className="flex flex-col gap-1.5 text-xs">
        <div className="flex flex-wrap justify-between gap-x-3">
          <span className="min-w-0 font-medium wrap-anywhere text-foreground">{variant.name}</span>
          <span className="text-muted-foreground tabular-nums">
            {variant.traffic_percentage}% Traffic | CTR: {plainPercent(variant.ctr ?? 0, 1)}
          </span>
        </div>
        <Progress value={variant.traffic_percentage} aria-label={`Traffic of ${variant.name}`} />
      </div>
    ))}
  </li>
);
