import { Badge } from "~/ui/badge";
import { cn } from "~/ui/cn";
import { channels } from "./channels";
import type { NotificationPreferences } from "./notification-preferences";

interface DeliveryMethodsProps {
  preferences: NotificationPreferences;
  onChange: (changes: NotificationPreferences) => void;
}

/** Opens and closes whole channels. */
export const DeliveryMethods = ({ preferences, onChange }: DeliveryMethodsProps) => (
  // biome-ignore lint/a11y/useSemanticElements: a fieldset is for a form
  <div role="group" aria-label="Delivery methods" className="mt-3 grid grid-cols-2 gap-2 lg:grid-cols-4">
    {channels.map(({ name, label, icon: Icon, isComing }) => {
      const isOn = Boolean(preferences[`${name}_enabled`]);
      return (
        <button
          key={name}
          type="button"
          aria-pressed={isOn}
          onClick={() => onChange({ [`${name}_enabled`]: !isOn })}
          className={cn(
            "flex h-11 items-center gap-2 rounded-md border px-3 text-xs font-medium transition-colors",
            isOn ? "border-primary brand-tint" : "text-muted-foreground hover:bg-secondary hover:text-foreground",
          )}
        >
          <Icon aria-hidden className="size-4 shrink-0" />
          {label}
          {isComing && (
            <Badge variant="muted" className="ml-auto">
              soon
            </Badge>
          )}
        </button>
      );
    })}
  </div>
);
