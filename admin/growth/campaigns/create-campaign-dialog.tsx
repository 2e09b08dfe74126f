/*
 * Creates a campaign from the form that campaign-form provides: campaignRow turns the values into
 * a row, and the mutation inserts it with its creator. The form state is held outside the visible
 * dialog, so it lasts through a cancel and is reset only on success.
 */
import { insertOnce } from "~/core/backend/stored-once";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { useAuth } from "~/core/session/use-auth";
import { CampaignForm, type CampaignValues, campaignRow, useCampaignForm } from "./campaign-form";
import { type DialogState, FormDialog } from "./form-dialog";

const useCreateCampaign = () => {
  const { user } = useAuth();
  return useSingleMutation({
    mutationKey: ["campaigns", "add"],
    // The creator is added here because it comes from the session and not from the form; it is
    // undefined when there is no user.
    mutationFn: (values: CampaignValues) => insertOnce("campaigns", { ...campaignRow(values), created_by: user?.id }),
    meta: { changes: ["campaigns"], done: "Campaign created successfully", failed: "Failed to create campaign" },
  });
};

/** What was typed is still there when it opens again, until the campaign has been created. */
export function CreateCampaignDialog({ open, onOpenChange }: DialogState) {
  const form = useCampaignForm();
  const create = useCreateCampaign();
  const finish = () => {
    onOpenChange(false);
    form.reset();
  };
  return (
    <FormDialog title="Create Campaign" text="A new campaign begins as a draft" open={open} onOpenChange={onOpenChange}>
      <CampaignForm
        form={form}
        isNew
        isBusy={create.isPending}
        onSubmit={(values) => create.mutate(values, { onSuccess: finish })}
        onCancel={() => onOpenChange(false)}
      />
    </FormDialog>
  );
}
