/*
 * Lists the names under which an integration's secrets are to be set, with a copy button for each,
 * and passes all of them to onConfigure on request. The list and the handler both build a name
 * with secretName from the integration and the field's key, so they agree. Only keys and labels
 * come in here, not the values typed in the dialog.
 */
import { Check, Copy } from "lucide-react";
import { copyAndSay } from "~/core/copy-and-say";
import { useCopied } from "~/core/use-copied";
import { Button } from "~/ui/button";
import { secretName } from "./integration-catalog";

interface SecretNamesProps {
  integration: string;
  fields: { key: string; label: string }[];
  onConfigure: (names: string[]) => void;
}

/** The console names the secrets. They are filled in where the backend keeps them. */
export const SecretNames = ({ integration, fields, onConfigure }: SecretNamesProps) => (
  <section aria-label="Manage Secure Credentials" className="rounded-md border bg-muted/40 p-3">
    <h3 className="text-xs font-semibold text-foreground">Manage Secure Credentials</h3>
    <ul className="mt-1 divide-y">
      {fields.map(({ key, label }) => (
        <SecretName key={key} label={label} name={secretName(integration, key)} />
      ))}
    </ul>
    <Button
      type="button"
      variant="outline"
      className="mt-2 w-full"
      onClick={() => onConfigure(fields.map(({ key }) => secretName(integration, key)))}
    >
      Configure Secrets in Cloud
    </Button>
  </section>
);

/**
 * Each row is a component because each needs its own copied state, and hooks can't be called
 * inside the loop over the fields.
 */
function SecretName({ label, name }: { label: string; name: string }) {
  const [copied, markCopied] = useCopied();
  const copy = async () => {
    // The check mark waits for the result of the copy, so it doesn't appear when copyAndSay
    // answers with false.
    if (await copyAndSay(name, `Copied ${name} to clipboard`)) markCopied();
  };
  return (
    <li className="flex items-center gap-3 py-2 text-xs">
      <span className="min-w-0 flex-1">
        <span className="block text-muted-foreground">{label}</span>
        <code className="block font-mono wrap-anywhere text-foreground">{name}</code>
      </span>
      <Button type="button" variant="ghost" size="icon" aria-label={`Copy ${name}`} onClick={copy}>
        {copied ? <Check aria-hidden className="text-success" /> : <Copy aria-hidden />}
      </Button>
    </li>
  );
}
