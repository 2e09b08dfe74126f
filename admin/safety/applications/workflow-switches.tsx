/*
 * Shows a fixed list of workflow rules, each with a switch, and stores whether a rule is on. The
 * list here supplies the texts and the starting values, while the workflow_settings table supplies
 * what has been switched, and the two are matched by name. A switch sends its new value through
 * useWorkflowToggle to storeWorkflow. Nothing here carries a rule out.
 */
import { queryOptions, useMutation, useQuery } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf, savedRow } from "~/core/backend/rows";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { rightNow } from "~/ui/clock";
import { QueryView } from "~/ui/query-view";
import { SettingRow, SettingsSection } from "~/ui/settings-section";
import { Skeleton } from "~/ui/skeleton";
import { Switch } from "~/ui/switch";

interface Workflow {
  /**
   * Has to equal workflow_name in the table, since settings are found and stored by it. A changed
   * name would lose the stored setting and return to the starting value.
   */
  name: string;
  title: string;
  text: string;
  /**
   * The text of the badge beside the title. It has no effect on how the switch works.
   */
  tag: string;
  /** Whether it is on until somebody switches it. */
  isOnAtFirst?: boolean;
}

/**
 * Decides which rules are listed and in what order. A stored setting whose name isn't here isn't
 * shown, and a rule without a stored setting still gets its switch.
 */
const workflows: Workflow[] = [
  {
    name: "auto_reject_inactive",
    title: "Auto-Reject Inactive",
    text: 'If status is "Pending" for 7 days, change status to "Rejected".',
    tag: "Automated",
  },
  {
    name: "advance_on_doc_upload",
    title: "Advance on Doc Upload",
    text: 'If status is "More Info", move to "Pending" upon document upload.',
    tag: "Manual",
  },
  {
    name: "myfxbook_verification",
    title: "MyFXBook Verification",
    text: "Require MyFXBook account verification during provider onboarding.",
    tag: "Automated",
    isOnAtFirst: true,
  },
];

const workflowSettings = queryOptions({
  queryKey: ["workflow-settings"],
  meta: { shows: ["workflow_settings"] },
  // Reads the settings of all workflows at once, and each switch finds its own row among them.
  queryFn: () => rowsOf(getBackendClient().from("workflow_settings").select("*")),
});

interface Switched {
  workflowName: string;
  isEnabled: boolean;
}

/**
 * The first switch of a workflow inserts its row and later ones update it, as the upsert goes by
 * workflow_name. That column needs a unique constraint for this to work.
 */
async function storeWorkflow({ workflowName, isEnabled }: Switched): Promise<void> {
  const row = {
    workflow_name: workflowName,
    is_enabled: isEnabled,
    config: {},
    updated_at: rightNow().toISOString(),
  };
  // Asks for the stored row back. With maybeSingle, an answer without a row is null and not an
  // error in itself, so savedRow gets a text for that case.
  const stored = getBackendClient()
    .from("workflow_settings")
    .upsert(row, { onConflict: "workflow_name" })
    .select()
    .maybeSingle();
  // The error is thrown again after it is logged. Otherwise the mutation would count as a success
  // and report the setting as updated.
  await savedRow(stored, "Not stored").catch((error) => {
    console.error("Error updating workflow setting:", error);
    throw error;
  });
}

const useWorkflowToggle = () =>
  useMutation({
    mutationFn: storeWorkflow,
    onError: (error) => console.error("Toggle workflow mutation error:", error),
    meta: {
      changes: ["workflow_settings"],
      done: "Workflow setting updated",
      failed: "Failed to update workflow setting",
      reason: "unsaid",
    },
  });

/** Rules that the backend applies to applications by itself. */
export function WorkflowSwitches() {
  // In the list below, a stored value wins even if it is false, and isOnAtFirst counts only where
  // none is stored. So myfxbook_verification is on without a row and off once is_enabled is false.
  const settings = useQuery(workflowSettings);
  return (
    <Card>
      <SettingsSection
        title="Automated Workflows"
        text="Toggle rules that run automatically on application status changes."
      >
        <QueryView query={settings} loading={<Skeleton className="mt-3 h-44" />} failed={{ className: "mt-3" }}>
          {(rows) => (
            <ul className="mt-2 -mb-3 divide-y">
              {workflows.map(({ name, isOnAtFirst = false, ...workflow }) => (
                <WorkflowSwitch
                  key={name}
                  {...workflow}
                  name={name}
                  isOn={rows.find((row) => row.workflow_name === name)?.is_enabled ?? isOnAtFirst}
                />
              ))}
            </ul>
          )}
        </QueryView>
      </SettingsSection>
    </Card>
  );
}

/**
 * Each switch has a mutation of its own, so only the one being stored is disabled. Its position
 * comes from isOn and not from the click, so it moves when the settings have been read again, and
 * a failed change leaves it where it was.
 */
function WorkflowSwitch({ name, title, text, tag, isOn }: Workflow & { isOn: boolean }) {
  const toggle = useWorkflowToggle();
  return (
    <SettingRow title={title} text={text} badge={<Badge variant="muted">{tag}</Badge>}>
      <Switch
        aria-label={title}
        checked={isOn}
        disabled={toggle.isPending}
        onCheckedChange={(isEnabled) => toggle.mutate({ workflowName: name, isEnabled })}
      />
    </SettingRow>
  );
}
