import { use } from "react";
import { Button } from "~/ui/button";
import { FormBusy } from "~/ui/submit-button";
import { SubmitButton } from "./settings-fields";

/** The buttons below each tab. Saving stores both tabs, while "Cancel" resets only its own. */
export const TabFooter = ({ onCancel }: { onCancel: () => void }) => (
  <div className="flex flex-col-reverse gap-2 p-4 sm:flex-row sm:justify-end sm:px-5">
    {/* Changes that are being saved can't be cancelled any more. */}
    <Button type="button" variant="outline" size="xl" disabled={use(FormBusy)} onClick={onCancel}>
      Cancel
    </Button>
    <SubmitButton busyLabel="Saving..." size="xl" className="min-w-36">
      Save Changes
    </SubmitButton>
  </div>
);
