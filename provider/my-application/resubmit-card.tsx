/*
 * Frames the resubmission form in a card and loads the form's code through a dynamic import, while
 * the heading and hint are drawn without it.
 */
import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { Card } from "~/ui/card";
import type { ProviderApplication } from "./own-application";

/**
 * The import yields the whole module, so the component is picked out by its name.
 */
const resubmitForm = late(() => import("./resubmit-form").then((file) => file.ResubmitForm));

interface ResubmitProps {
  application: ProviderApplication;
  onClose: () => void;
}

export const ResubmitCard = (props: ResubmitProps) => (
  <Card className="p-4">
    <h2 className="text-sm font-semibold text-foreground">Update Your Application</h2>
    <p className="mt-0.5 mb-4 text-xs text-muted-foreground">
      Make changes to your application and resubmit for review
    </p>
    <LateForm script={resubmitForm}>{(ResubmitForm) => <ResubmitForm {...props} />}</LateForm>
  </Card>
);
