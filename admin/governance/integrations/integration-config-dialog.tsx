/*
 * Shows the form for setting up one integration: a switch, an input for each field that the
 * catalog lists, the names of its secrets, a connection test and the buttons below. What is typed
 * lives in two states, one for plain fields and one for secrets, and a submit passes only the
 * plain one through configToStore to onSave. The caller does the saving and disconnecting, reports
 * their progress through isSaving and isDisconnecting, and decides when the dialog closes after
 * them. The connection test is given only the integration's name, so it runs independently of the
 * form.
 */
import { CircleAlert, CircleCheck, Lock, PlugZap } from "lucide-react";
import { useId, useState } from "react";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { formFieldStyle } from "~/ui/field-style";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { SettingRow } from "~/ui/settings-section";
import { SubmitButton } from "~/ui/submit-button";
import { Switch } from "~/ui/switch";
import { fieldsOf, type IntegrationField, labelOf } from "./integration-catalog";
import { configToStore, type Fields, type IntegrationConfig } from "./integration-configs";
import { SecretNames } from "./secret-names";
import { useConnectionTest } from "./use-connection-test";

interface IntegrationConfigDialogProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  integration: IntegrationConfig;
  /**
   * Gets the whole config to store, not just what changed, together with the position of the
   * switch.
   */
  onSave: (config: Fields, isConnected: boolean) => void;
  isSaving: boolean;
  onDisconnect: () => void;
  isDisconnecting: boolean;
  /** Gets the names that the secrets have in the backend's store. */
  onConfigureSecrets: (names: string[]) => void;
}

/** What was typed stays while the dialog is closed. It starts with the stored values only when it is mounted anew. */
export function IntegrationConfigDialog({ open, onOpenChange, integration, ...on }: IntegrationConfigDialogProps) {
  const { integration_name: name, is_connected: wasConnected } = integration;
  // React reads this start value at mount only, so a new `integration` prop alone leaves the
  // inputs as they are; the caller has to change the key to load other values. The state may also
  // hold keys that have no input here, which configToStore sorts out on saving.
  const [typed, setTyped] = useState(integration.config);
  // Secrets are kept apart from the other fields, so that no save can take them along.
  const [secrets, setSecrets] = useState<Fields>({});
  // Moving the switch stores nothing until the form is submitted. The Disconnect button, the
  // description and the hints follow wasConnected instead, so they don't change with it.
  const [isOn, setOn] = useState(wasConnected);
  const test = useConnectionTest(name);
  // The footer stands outside the form element, so the save button is tied to the form by this id.
  const id = useId();
  // Empty for an integration without known fields. The dialog then has no inputs and no part about
  // secrets, and a save changes only the connection state, since configToStore hands back the old
  // config.
  const fields = fieldsOf(name);
  const secretFields = fields.filter(({ isSecret }) => isSecret);

  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Configure {labelOf(name)}</DialogTitle>
          <DialogDescription>
            {wasConnected
              ? "Update your integration settings or disconnect"
              : "Enter your credentials to connect this integration"}
          </DialogDescription>
        </DialogHeader>
        <form
          id={id}
          className="flex flex-col gap-4"
          onSubmit={(event) => {
            // Without this the browser would submit the form itself and load the page anew.
            event.preventDefault();
            // Pressing Enter in an input can submit the form too, so a save that is still running
            // is checked for here and not left to the button alone.
            if (!on.isSaving) on.onSave(configToStore(integration, typed), isOn);
          }}
        >
          <ul className="rounded-md border px-3">
            <SettingRow title="Enable Integration" text="Toggle to activate this integration">
              <Switch aria-label="Enable Integration" checked={isOn} onCheckedChange={setOn} />
            </SettingRow>
          </ul>
          {secretFields.length > 0 && (
            <p className="flex gap-2 text-xs leading-relaxed text-muted-foreground">
              <Lock aria-hidden className="mt-0.5 size-3.5 shrink-0 text-primary" />
              <span>
                <strong className="font-semibold text-foreground">Secure Storage:</strong> Sensitive credentials (marked
                with a lock) are stored encrypted in Cloud secrets, not in the database.
              </span>
            </p>
          )}
          {fields.map((field) => {
            // Both pairs have the same shape, so FieldInput needn't know which state its value
            // belongs to. Choosing the setter together with the values keeps a typed secret out of
            // `typed`, the only state that a submit reads.
            const [values, setValues] = field.isSecret ? [secrets, setSecrets] : [typed, setTyped];
            return (
              <FieldInput
                key={field.key}
                field={field}
                isKept={field.isSecret && wasConnected}
                value={values[field.key] ?? ""}
                onChange={(value) => setValues({ ...values, [field.key]: value })}
              />
            );
          })}
        </form>
        {secretFields.length > 0 && (
          <SecretNames integration={name} fields={secretFields} onConfigure={on.onConfigureSecrets} />
        )}
        <ConnectionTest test={test} />
        <DialogFooter>
          {wasConnected && (
            <SubmitButton
              type="button"
              variant="destructive"
              size="lg"
              className="sm:mr-auto"
              disabled={on.isSaving}
              isBusy={on.isDisconnecting}
              busyLabel="Disconnecting..."
              onClick={on.onDisconnect}
            >
              Disconnect
            </SubmitButton>
          )}
          <Button type="button" variant="outline" size="lg" onClick={() => onOpenChange(false)}>
            Cancel
          </Button>
          <SubmitButton form={id} size="lg" isBusy={on.isSaving} busyLabel="Saving...">
            Save Changes
          </SubmitButton>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

interface FieldInputProps {
  field: IntegrationField;
  /** Whether the backend's store may hold the value already. */
  isKept: boolean;
  value: string;
  onChange: (value: string) => void;
}

/**
 * A controlled input that holds no value of its own. With isKept, dashes replace the field's
 * placeholder and a hint appears below; aria-describedby is set only then, because otherwise it
 * would point to an element that isn't there. A secret asks for "new-password", which tells
 * browsers not to fill in a password they have saved.
 */
function FieldInput({ field, isKept, value, onChange }: FieldInputProps) {
  const id = useId();
  return (
    <div className="flex flex-col gap-1.5">
      <div className="flex items-center gap-2">
        <Label htmlFor={id}>{field.label}</Label>
        {field.isSecret && (
          <Badge variant="muted">
            <Lock aria-hidden className="size-2.5" />
            Encrypted
          </Badge>
        )}
      </div>
      <Input
        id={id}
        type={field.type}
        placeholder={isKept ? "------------" : field.placeholder}
        value={value}
        onChange={({ target }) => onChange(target.value)}
        autoComplete={field.isSecret ? "new-password" : "off"}
        autoCapitalize="none"
        spellCheck={false}
        aria-describedby={isKept ? `${id}hint` : undefined}
        className={formFieldStyle}
      />
      {isKept && (
        <p id={`${id}hint`} className="text-xs text-muted-foreground">
          Leave empty to keep existing value
        </p>
      )}
    </div>
  );
}

/**
 * The keys are the four states that a mutation of TanStack Query can be in, so looking up
 * test.status finds a pair in each case. `as const` makes each pair a tuple; without it, label and
 * icon would both get the mixed type of text or component.
 */
const testLooks = {
  idle: ["Test Connection", PlugZap],
  pending: ["Testing...", PlugZap],
  success: ["Connection Successful", CircleCheck],
  error: ["Connection Failed", CircleAlert],
} as const;

/**
 * The paragraph is rendered even while it has no text, because screen readers announce changes in
 * a status region that is already on the page. Its text is the message of a passed test or that of
 * the error. Starting another test clears both, so an old answer doesn't stand beside
 * "Testing...". A passed test without a message leaves it empty, and the button alone shows the
 * result.
 */
function ConnectionTest({ test }: { test: ReturnType<typeof useConnectionTest> }) {
  const [label, icon] = testLooks[test.status];
  return (
    <div>
      <SubmitButton
        type="button"
        variant="outline"
        size="lg"
        className="w-full"
        icon={icon}
        isBusy={test.isPending}
        onClick={() => test.mutate()}
      >
        {label}
      </SubmitButton>
      <p
        role="status"
        className={test.isSuccess ? "text-xs text-buy not-empty:mt-1.5" : "text-xs text-primary not-empty:mt-1.5"}
      >
        {test.data ?? test.error?.message}
      </p>
    </div>
  );
}
