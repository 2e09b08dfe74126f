/*
 * Lets the user type, generate or copy a webhook secret. The value belongs to the parent and
 * changes through onChange; nothing is saved here. The field remembers only the last key it
 * generated, and compares the value with that and with the stored one to decide whether typing is
 * allowed.
 */
import { Check, Copy, RefreshCw } from "lucide-react";
import { useState } from "react";
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { useCopied } from "~/core/use-copied";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { ConfigurationField } from "./configuration-field";
import { newWebhookSecret } from "./elite-configuration";

interface WebhookSecretFieldProps {
  secret: string;
  /**
   * What the current value is compared with. If both are "abc", the input is read-only; if both
   * are empty, it stays open for typing.
   */
  stored: string;
  onChange: (secret: string) => void;
}

/** The key that signs what is sent to the webhook. It can be read only while its field has the focus. */
export function WebhookSecretField({ secret, stored, onChange }: WebhookSecretFieldProps) {
  // The last key generated here. It starts empty, which locks nothing, since isFixed also requires
  // a secret that isn't empty. Typing "k" into an empty field matches neither key, so the input
  // stays editable.
  const [generated, setGenerated] = useState("");
  const [copied, markCopied] = useCopied();
  // A stored or generated key can't be edited, since one wrong press would make every signature invalid. One that is
  // being typed can be.
  const isFixed = secret !== "" && (secret === stored || secret === generated);

  // Works on a read-only input too, so it is the way to replace a fixed key. The same value must
  // go to the state and to the parent: if they differed, the new key would count as typed and
  // could be edited.
  const generate = () => {
    const next = newWebhookSecret();
    setGenerated(next);
    onChange(next);
  };
  const copy = async () => {
    // The check mark appears only after the copy has succeeded, so a refused clipboard leaves the
    // copy icon in place.
    if (await copyToClipboard(secret)) markCopied();
  };

  return (
    <ConfigurationField
      label="Webhook secret (HMAC-SHA256)"
      help={
        <>
          We'll sign each webhook payload with this secret in the{" "}
          <code className="font-mono text-foreground">X-Vornacle-Signature</code> header so your receiver can verify
          authenticity.
        </>
      }
    >
      {(ties) => (
        <div className="flex items-center gap-2">
          <Input
            {...ties}
            placeholder="(optional)"
            autoComplete="off"
            spellCheck={false}
            readOnly={isFixed}
            className={cn(formFieldStyle, "min-w-0 font-mono not-focus:[-webkit-text-security:disc]")}
            value={secret}
            onChange={({ target }) => onChange(target.value)}
          />
          <Button
            variant="outline"
            type="button"
            className="size-9 p-0 max-sm:size-11"
            aria-label="Generate new webhook secret"
            title="Generate new webhook secret"
            onClick={generate}
          >
            <RefreshCw aria-hidden />
          </Button>
          {secret && (
            <Button
              variant="outline"
              type="button"
              className="size-9 p-0 max-sm:size-11"
              aria-label="Copy webhook secret"
              title="Copy webhook secret"
              onClick={copy}
            >
              {copied ? <Check aria-hidden className="text-success" /> : <Copy aria-hidden />}
            </Button>
          )}
        </div>
      )}
    </ConfigurationField>
  );
}
