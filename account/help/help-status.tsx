/*
 * Draws the status section of the help page: a summary line and below it one row for each name in
 * services. It takes no props and keeps no state.
 */
import { Activity } from "lucide-react";
import { PulsingDot } from "~/ui/pulsing-dot";
import { HelpSection } from "./help-section";

/**
 * The names are the React keys of the rows as well, so each may occur just once.
 */
const services = [
  "Signal Engine",
  "Provider API",
  "Real-time Alerts",
  "Authentication",
  "Payment Processing",
  "Community Forum",
];

export const HelpStatus = () => (
  <HelpSection
    id="status"
    label="Platform status"
    icon={Activity}
    title="Platform Status"
    subtitle="Current status of Vornacle services"
  >
    <p className="flex items-center gap-2 rounded-md border border-buy/25 bg-buy/10 px-3 py-2.5 text-xs font-medium text-buy">
      <PulsingDot className="bg-buy" />
      All systems operational
    </p>
    <ul className="mt-2 divide-y">
      {services.map((name) => (
        <li key={name} className="flex items-center justify-between gap-3 py-2.5 text-xs text-foreground">
          {name}
          <span className="font-medium text-buy">Operational</span>
        </li>
      ))}
    </ul>
  </HelpSection>
);
