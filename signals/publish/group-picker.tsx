/*
 * Loads the provider's groups and binds a list of checkboxes to the form's `signal_groups`. The
 * query's result decides what shows: nothing while loading, a notice on failure, and the list only
 * from two groups up. The ticked ids live in the form alone, from where `newSignalRow` takes them
 * into the row.
 */
import { useQuery } from "@tanstack/react-query";
import { Lock } from "lucide-react";
import type { Tables } from "~/core/backend/database.gen";
import { Badge } from "~/ui/badge";
import { Checkbox } from "~/ui/checkbox";
import { Label } from "~/ui/label";
import { QueryView } from "~/ui/query-view";
import { providerGroups } from "./provider-groups";
import { Section } from "./section";
import { FormField } from "./signal-form";

/**
 * Just the columns that the list needs: the id to store, the name to show, and the flag behind the
 * "Paid" badge.
 */
type Group = Pick<Tables<"forum_categories">, "id" | "name" | "is_subscriber_only">;

/** Lets a provider choose the groups that get the signal. With a single group there is no choice. */
export function GroupPicker({ providerId }: { providerId: string }) {
  // With one group or none, nothing is drawn and `signal_groups` keeps the value it had.
  return (
    <QueryView
      query={useQuery(providerGroups(providerId))}
      loading={null}
      failed={{ title: "Couldn't load your groups", className: "p-4" }}
    >
      {(groups) => groups.length > 1 && <Groups groups={groups} />}
    </QueryView>
  );
}

function Groups({ groups }: { groups: Group[] }) {
  // Each change hands the form a new array rather than altering the old one. Ticking adds the id
  // at the end, so the ids stand in the order of ticking: "b" and then "a" gives ["b", "a"]. An
  // unset field counts as an empty list.
  return (
    <Section title="Post to Groups">
      <FormField
        name="signal_groups"
        render={({ field: { value: chosen = [], onChange } }) => (
          <div className="flex flex-col rounded-md border p-1">
            {groups.map(({ id, name, is_subscriber_only }) => (
              <Label
                key={id}
                className="flex min-h-8 pointer-coarse:min-h-10 cursor-pointer items-center gap-2.5 rounded-sm px-2 text-foreground hover:bg-muted"
              >
                <Checkbox
                  checked={chosen.includes(id)}
                  onCheckedChange={(checked) =>
                    onChange(checked ? [...chosen, id] : chosen.filter((other) => other !== id))
                  }
                />
                <span className="min-w-0 flex-1 truncate">{name}</span>
                {is_subscriber_only && (
                  <Badge variant="premium">
                    <Lock className="size-2.5" aria-hidden />
                    Paid
                  </Badge>
                )}
              </Label>
            ))}
            {chosen.length === 0 && (
              <p className="px-2 py-1.5 text-xs text-muted-foreground">
                No group selected — signal will post to General Signals, which is your channel
              </p>
            )}
          </div>
        )}
      />
    </Section>
  );
}
