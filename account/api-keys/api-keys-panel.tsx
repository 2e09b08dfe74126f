/*
 * Lays out the API key settings: a form that makes a key, the list of existing keys and a short
 * how-to. A new raw key travels from the form through newKey.keep into newKey.told, which puts the
 * banner on top until newKey.forget is called. The list never holds that raw value, since it comes
 * from a separate query that reads only the prefix.
 */
import { useMutation, useQuery } from "@tanstack/react-query";
import { KeyRound } from "lucide-react";
import { type FormEvent, useState } from "react";
import { LocaleLink } from "~/core/locale/locale-link";
import { useToldOnce } from "~/core/query/use-told-once";
import { say } from "~/core/say";
import { Card } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { QueryView } from "~/ui/query-view";
import { SettingsSection } from "~/ui/settings-section";
import { Spinner } from "~/ui/spinner";
import { SubmitButton } from "~/ui/submit-button";
import { useLostFocus } from "~/ui/use-lost-focus";
import { ApiKeyList } from "./api-key-list";
import { NewKeyBanner } from "./new-key-banner";
import { apiScopes, newApiKey, publicApiKeys } from "./public-api-keys";

export function ApiKeysPanel({ userId }: { userId: string }) {
  // The result goes to QueryView, which picks between spinner, error, empty text and list, so
  // ApiKeyList is handed rows only.
  const keys = useQuery(publicApiKeys(userId));
  // Kept under the user's id, so that one account's new key isn't looked up for another.
  const newKey = useToldOnce("api-key", userId);
  // Watches the same value that shows and hides the banner. When the banner goes, its focused
  // button goes too, and the panel can take focus through its tabIndex of -1.
  const panel = useLostFocus<HTMLDivElement>(newKey.told);
  return (
    <div ref={panel} tabIndex={-1} className="flex flex-col gap-4 outline-hidden">
      {newKey.told && <NewKeyBanner key={newKey.told} value={newKey.told} onDone={newKey.forget} />}
      <Card>
        <SettingsSection title="Create a new API key">
          <NewKeyForm onNewKey={newKey.keep} />
          <p className="mt-3 text-xs text-muted-foreground">
            Default scopes: <Code>{apiScopes[0]}</Code> and <Code>{apiScopes[1]}</Code>. Keys expire never by default —
            rotate them regularly for security.
          </p>
        </SettingsSection>
      </Card>
      <Card>
        <SettingsSection title="Your API keys">
          <QueryView
            query={keys}
            loading={
              <div role="status" aria-label="Loading your API keys" className="flex h-24 items-center justify-center">
                <Spinner />
              </div>
            }
            failed={{ title: "Couldn't load your API keys", className: "mt-4 p-5" }}
            empty={
              <EmptyState icon={KeyRound} title="No API keys yet. Create one above to get started." className="mt-4" />
            }
          >
            {(rows) => <ApiKeyList keys={rows} />}
          </QueryView>
        </SettingsSection>
      </Card>
      <Card>
        <SettingsSection title="How to use">
          <p className="mt-2 text-xs leading-relaxed text-muted-foreground">
            Include your key in the <Code>Authorization</Code> header: <Code>Bearer vn_...</Code>. Full reference at{" "}
            <LocaleLink to="/api-docs" className="brand-link font-medium">
              /api-docs
            </LocaleLink>
            .
          </p>
        </SettingsSection>
      </Card>
    </div>
  );
}

/**
 * Accepts undefined because apiScopes is a plain string array, whose elements may be typed as
 * possibly undefined when read by index.
 */
const Code = ({ children }: { children: string | undefined }) => (
  <code className="font-mono text-foreground">{children}</code>
);

/**
 * Hands the raw key up through onNewKey and keeps only the label itself.
 */
function NewKeyForm({ onNewKey }: { onNewKey: (key: string) => void }) {
  const [label, setLabel] = useState("");
  // The key is handed over inside mutationFn, so it has reached the panel before onSuccess runs.
  // If the request fails, neither happens, and the typed label stays for another try.
  const create = useMutation({
    // Returns nothing: the cache would keep the key as the mutation's result.
    mutationFn: async (name: string) => onNewKey(await newApiKey(name)),
    // Empties the field, so that a second press doesn't make another key with the same label.
    onSuccess: () => setLabel(""),
    meta: {
      changes: ["public_api_keys"],
      done: "API key created — copy it now, you won't see it again",
      failed: "Failed",
      reason: "after",
    },
  });
  const submit = (event: FormEvent) => {
    // Without this the browser would submit the form itself and reload the page.
    event.preventDefault();
    // " Discord bot " is sent as "Discord bot", and a label of blanks alone becomes empty and ends
    // in the error below.
    const name = label.trim();
    // Enter in the field can submit as well as the button, so a running request is checked here
    // too. Otherwise two keys could be made.
    if (create.isPending) return;
    if (name) create.mutate(name);
    else say("error", "Label is required");
  };
  return (
    <form onSubmit={submit} className="mt-4 flex gap-2">
      <Input
        aria-label="Label"
        placeholder="Label (e.g. 'Discord bot', 'Backtest script')"
        maxLength={64}
        className={`${formFieldStyle} min-w-0 flex-1`}
        value={label}
        onChange={({ target }) => setLabel(target.value)}
      />
      <SubmitButton isBusy={create.isPending} aria-label="Create" className="h-9 min-w-18 shrink-0 max-sm:h-11">
        {!create.isPending && "Create"}
      </SubmitButton>
    </form>
  );
}
