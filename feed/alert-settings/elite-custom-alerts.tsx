/*
 * Edits the webhook address, its secret and the filters as texts, and saves those that were
 * changed. `useChanges` takes the stored texts and supplies the values for the fields and the
 * changes for the save. On submit, `eliteColumns` turns the changes into columns, and the row that
 * comes back goes into the query's cache. Filters that can't be read stop the save before anything
 * is sent.
 */
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { useRef } from "react";
import { useChanges } from "~/core/use-changes";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { SettingsSection } from "~/ui/settings-section";
import { SubmitButton } from "~/ui/submit-button";
import { Textarea } from "~/ui/textarea";
import { type AlertPreferences, alertPreferences, saveAlertPreferences } from "./alert-preferences";
import { ConfigurationField } from "./configuration-field";
import { type EliteTexts, eliteColumns, eliteTexts, isAboutFilters } from "./elite-configuration";
import { WebhookSecretField } from "./webhook-secret-field";

/**
 * Visible only once the field has been emptied, because stored filters without any criteria appear
 * as `{}`.
 */
const sampleFilters = `{
  "providers": ["provider-id"],
  "assets": ["EUR/USD", "BTC/USD"],
  "directions": ["buy"],
  "min_win_rate": 0.7
}`;

interface EliteCustomAlertsProps {
  userId: string;
  preferences: AlertPreferences;
  /** True if the stored preferences couldn't be read; `preferences` are the defaults then. */
  isUnread: boolean;
}

/** Where else the alerts go, and which of them. */
export function EliteCustomAlerts({ userId, preferences, isUnread }: EliteCustomAlertsProps) {
  const queries = useQueryClient();
  const filters = useRef<HTMLTextAreaElement>(null);
  // Null columns become empty texts here, and the filters are laid out with an indent of two
  // spaces.
  const stored = eliteTexts(preferences);
  const { changes, values, change, settle } = useChanges(stored);
  const { mutate, isPending, error, reset } = useMutation({
    // `eliteColumns` throws on malformed filters. Inside this async function that becomes a
    // rejected promise, so it reaches `onError` just like a refusal by the backend.
    mutationFn: async (texts: Partial<EliteTexts>) => saveAlertPreferences(userId, eliteColumns(texts)),
    onSuccess: (saved, texts) => {
      // The cache gets the saved row before `settle` is told which texts were written. Those are
      // the texts this save was started with, not what may have been typed since.
      queries.setQueryData(alertPreferences(userId).queryKey, saved);
      settle(texts);
    },
    // Moves the focus to the filters only if they are the cause. After a network failure, for
    // instance, it stays where it was.
    onError: (refusal) => isAboutFilters(refusal) && filters.current?.focus(),
    meta: {
      changes: ["signal_alert_preferences"],
      done: "Custom alert configuration saved",
      failed: "Failed to save configuration",
    },
  });

  const isIdle = stored.webhook_url !== "" && !/^https:/i.test(stored.webhook_url);

  return (
    <Card>
      <SettingsSection title="Elite custom alerts">
        <form
          noValidate
          onSubmit={(event) => {
            event.preventDefault();
            // Passes the changed texts alone. An untouched secret is thus left out of the write
            // and can't overwrite one stored from another tab.
            mutate(changes);
          }}
        >
          <fieldset disabled={isUnread} className="mt-4 flex min-w-0 flex-col gap-5">
            <ConfigurationField
              label="Webhook URL"
              help="Signal events (near_entry, triggered, tp_hit, sl_hit) are POSTed to this URL as JSON. Leave empty to disable outbound webhooks."
              error={isIdle ? "Nothing is sent there: the address has to begin with https://" : undefined}
            >
              {(ties) => (
                <Input
                  {...ties}
                  type="url"
                  aria-invalid={isIdle}
                  placeholder="https://your-bot.example.com/signals"
                  className={cn(formFieldStyle, "font-mono")}
                  value={values.webhook_url}
                  onChange={({ target }) => change({ webhook_url: target.value })}
                />
              )}
            </ConfigurationField>
            <WebhookSecretField
              secret={values.webhook_secret}
              stored={stored.webhook_secret}
              onChange={(webhook_secret) => change({ webhook_secret })}
            />
            <ConfigurationField
              label="Custom filter criteria (JSON)"
              help="Only alert on signals matching ALL specified criteria. Omit a key (or leave this empty) to skip that filter."
              error={error?.message}
            >
              {(ties) => (
                <Textarea
                  {...ties}
                  ref={filters}
                  rows={6}
                  spellCheck={false}
                  aria-invalid={error !== null && isAboutFilters(error)}
                  placeholder={sampleFilters}
                  className="rounded-sm bg-field font-mono text-base leading-relaxed shadow-none sm:text-xs"
                  value={values.custom_filters}
                  onChange={({ target }) => {
                    change({ custom_filters: target.value });
                    // Clears the message about the previous text as soon as it is edited. While a
                    // save is running there is no error, so typing doesn't detach the form from
                    // that save.
                    if (error) reset();
                  }}
                />
              )}
            </ConfigurationField>
            <SubmitButton size="lg" className="self-end max-sm:h-11 max-sm:w-full" isBusy={isPending}>
              Save configuration
            </SubmitButton>
          </fieldset>
        </form>
      </SettingsSection>
    </Card>
  );
}
