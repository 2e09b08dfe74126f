/*
 * Offers push notifications in one card and explains below it which events lead to alerts. The
 * three kinds are plain information and can't be switched here. The request itself runs in the
 * wizard, which hands its result back down for the push card to show.
 */
import { Crosshair, Target, Zap } from "lucide-react";
import { StepHeading } from "~/ui/step-heading";
import { AlertKindCard } from "./alert-kind-card";
import { PushCard } from "./push-card";
import type { StepProps } from "./step-props";

interface NotificationsStepProps extends StepProps {
  /**
   * Null stands for no recorded answer; otherwise it is what `askForPush` returned.
   */
  pushGranted: boolean | null;
  onRequest: () => void;
}

export function NotificationsStep({ translate, heading, pushGranted, onRequest }: NotificationsStepProps) {
  return (
    <>
      <StepHeading ref={heading} title={translate("notificationsTitle", { defaultValue: "Turn on alerts" })}>
        Entry approaches, TP / SL hits, new messages — we'll only ping when something actually happens.
      </StepHeading>
      <PushCard granted={pushGranted} onRequest={onRequest} />
      <div className="mt-3 grid gap-3 sm:grid-cols-3">
        <AlertKindCard icon={Crosshair} label="Near entry (Trader+)" body="Signal is approaching its trigger price" />
        <AlertKindCard icon={Zap} label="Triggered" body="Order activated — trade is live" />
        <AlertKindCard icon={Target} label="TP / SL hit" body="Trade closed — outcome locked in" />
      </div>
    </>
  );
}
