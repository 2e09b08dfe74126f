import { Button } from "~/ui/button";
import { SubmitButton } from "./settings-fields";

/** Both tabs save everything; each takes back only its own. */
export const TabFooter = ({ onCancel }: { onCancel: () => void }) => (
  <div className="flex flex-col-reverse gap-2 p-4 sm:flex-row sm:justify-end sm:px-5">
    <Button type="button" variant="outline" size="xl" onClick={onCancel}>
      Cancel
    </Button>
    <SubmitButton busyLabel="Saving..." size="xl" className="min-w-36">
      Save Changes
    </SubmitButton>
  </div>
);
