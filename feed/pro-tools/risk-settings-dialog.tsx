/*
 * Opens the risk settings in a dialog, whose form is loaded through a dynamic import. The open
 * state is held here, because the form has to close the dialog itself after saving or cancelling.
 */
import { SlidersHorizontal } from "lucide-react";
import { useState } from "react";
import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle, DialogTrigger } from "~/ui/dialog";

/**
 * Made once, outside the component, so that each render passes on the same script. The import has
 * no default export to offer, hence the pick by name.
 */
const settingsForm = late(() => import("./risk-settings-form").then((file) => file.RiskSettingsForm));

export function RiskSettingsDialog() {
  const [isOpen, setOpen] = useState(false);
  return (
    <Dialog open={isOpen} onOpenChange={setOpen}>
      <DialogTrigger asChild>
        <Button variant="outline" size="sm">
          <SlidersHorizontal aria-hidden />
          Risk Settings
        </Button>
      </DialogTrigger>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Risk Settings</DialogTitle>
          <DialogDescription>They stay on this device and size every signal.</DialogDescription>
        </DialogHeader>
        <LateForm script={settingsForm}>
          {(RiskSettingsForm) => <RiskSettingsForm onClose={() => setOpen(false)} />}
        </LateForm>
      </DialogContent>
    </Dialog>
  );
}
