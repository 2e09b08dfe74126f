/*
 * Lists the integrations of two types, each in its own group, and opens the config dialog for the
 * row whose button is pressed. The press puts the row and the time of its read into state, and
 * both form the key of the mounted dialog. Whether it is open is a separate state, so closing
 * hides the dialog without unmounting it. Saving and disconnecting run in ChosenIntegration, which
 * closes the dialog once they succeed.
 */
import { useQuery } from "@tanstack/react-query";
import { ExternalLink } from "lucide-react";
import { type ReactNode, useState } from "react";
import { SettingCard } from "~/admin/governance/settings/setting-parts";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { ConnectionBadge } from "../connection-badge";
import { tileOf } from "./integration-catalog";
import { IntegrationConfigDialog } from "./integration-config-dialog";
import {
  type IntegrationConfig,
  integrationConfigs,
  useDisconnectIntegration,
  useUpdateIntegrationConfig,
} from "./integration-configs";
import { SampleKey } from "./sample-key";

/** Brokers and ways to pay. Integrations of other kinds are switched on their own page. */
export function IntegrationsCard() {
  const configs = useQuery(integrationConfigs);
  // Undefined until the first press. It isn't cleared on closing, because that would unmount the
  // dialog and lose what was typed.
  const [chosen, choose] = useState<{ row: IntegrationConfig; readAt: number }>();
  const [isOpen, setOpen] = useState(false);
  // The time of the read decides whether typed values survive. Opening a row read at 1000, closing
  // it and opening it again gives the same key, so the inputs are as they were left. If the list
  // was read again at 2000 in between, the key differs and the dialog starts from the newer row. A
  // read while it is open changes nothing, as readAt is fixed by the press.
  const open = (row: IntegrationConfig) => {
    choose({ row, readAt: configs.dataUpdatedAt });
    setOpen(true);
  };
  // Filtering keeps the order by name that the query asked for. If no row has the type, the list
  // is empty but the heading of its group stays.
  const listed = (rows: IntegrationConfig[], type: string) => (
    <ul className="mt-1 divide-y">
      {rows
        .filter(({ integration_type }) => integration_type === type)
        .map((row) => (
          <IntegrationRow key={row.id} row={row} onOpen={() => open(row)} />
        ))}
    </ul>
  );
  return (
    <SettingCard id="integrations" title="Integrations" text="Manage broker and payment gateway connections">
      <div className="mt-4 flex flex-col gap-4 divide-y *:not-last:pb-4">
        <QueryView query={configs} loading={<Skeleton className="h-96" />}>
          {(rows) => (
            <>
              <Group title="Broker Integrations">{listed(rows, "broker")}</Group>
              <Group title="Payment Gateways">{listed(rows, "payment")}</Group>
            </>
          )}
        </QueryView>
        <Group title="API Keys">
          <SampleKey />
        </Group>
      </div>
      {chosen && (
        <ChosenIntegration
          key={`${chosen.row.id} ${chosen.readAt}`}
          row={chosen.row}
          isOpen={isOpen}
          onOpenChange={setOpen}
        />
      )}
    </SettingCard>
  );
}

const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <section aria-label={title}>
    <h3 className="text-xs font-semibold text-foreground">{title}</h3>
    {children}
  </section>
);

/**
 * The badge and the button's wording follow the stored is_connected, and both wordings open the
 * same dialog. The link icon appears only on payment integrations that aren't connected.
 */
function IntegrationRow({ row, onOpen }: { row: IntegrationConfig; onOpen: () => void }) {
  const { tile, label, description } = tileOf(row.integration_name, row.integration_type);
  return (
    <li className="flex flex-wrap items-center gap-x-3 gap-y-2 py-3">
      <span
        aria-hidden
        className="flex size-9 shrink-0 items-center justify-center rounded-md border bg-secondary text-xs font-bold text-secondary-foreground"
      >
        {tile}
      </span>
      <div className="min-w-0 flex-1 basis-40">
        <h3 className="text-xs font-medium text-foreground">{label}</h3>
        <p className="mt-0.5 text-xs text-muted-foreground">{description}</p>
      </div>
      <div className="flex items-center gap-3 max-sm:w-full max-sm:justify-between">
        <ConnectionBadge isConnected={row.is_connected} otherwise="Not Connected" />
        <Button variant="outline" size="sm" className="w-24" onClick={onOpen}>
          {row.is_connected ? "Configure" : "Connect"}
          {!row.is_connected && row.integration_type === "payment" && <ExternalLink aria-hidden />}
        </Button>
      </div>
    </li>
  );
}

interface ChosenIntegrationProps {
  row: IntegrationConfig;
  isOpen: boolean;
  onOpenChange: (isOpen: boolean) => void;
}

/**
 * Holds the mutations for one chosen row, so a new key starts them afresh along with the form, and
 * no busy state passes from one integration to the next. The dialog closes only on success; after
 * a failure it stays open with what was typed. Callbacks given to mutate are skipped once the
 * component is unmounted, so a late answer for an earlier row can't close the dialog of another.
 */
function ChosenIntegration({ row, isOpen, onOpenChange }: ChosenIntegrationProps) {
  const update = useUpdateIntegrationConfig();
  const disconnect = useDisconnectIntegration();
  const close = () => onOpenChange(false);
  return (
    <IntegrationConfigDialog
      open={isOpen}
      onOpenChange={onOpenChange}
      integration={row}
      onSave={(config, isConnected) => update.mutate({ id: row.id, config, isConnected }, { onSuccess: close })}
      isSaving={update.isPending}
      onDisconnect={() => disconnect.mutate(row.id, { onSuccess: close })}
      isDisconnecting={disconnect.isPending}
      onConfigureSecrets={(names) => {
        // Nothing is stored here: the dialog closes and a notice tells which names to set. For the
        // names A and B it begins "To configure secrets (A, B), set them in".
        close();
        const where = `set them in your Cloud secrets dashboard for the ${row.integration_name} integration.`;
        say("info", `To configure secrets (${names.join(", ")}), ${where}`, { duration: 10_000 });
      }}
    />
  );
}
