/*
 * Draws one chip for each channel, which shows whether the channel is on and reports the opposite
 * value when pressed. It keeps no state of its own.
 */
import { ChoiceChip } from "~/ui/choice-chip";
import { Soon } from "~/ui/soon";
import { channels } from "./channels";
import type { NotificationPreferences } from "./notification-preferences";

interface DeliveryMethodsProps {
  preferences: NotificationPreferences;
  /**
   * Gets only the switch that was pressed: turning email off hands over { email_enabled: false }.
   */
  onChange: (changes: NotificationPreferences) => void;
}

/** Switches for whole channels, such as mail. */
export const DeliveryMethods = ({ preferences, onChange }: DeliveryMethodsProps) => (
  // biome-ignore lint/a11y/useSemanticElements: a fieldset is for a form
  <div role="group" aria-label="Delivery methods" className="mt-3 grid grid-cols-2 gap-2 xl:grid-cols-4">
    {channels.map(({ name, label, icon: Icon, isComing }) => {
      // A missing value counts as off, so the first press on such a channel sends true.
      const isOn = Boolean(preferences[`${name}_enabled`]);
      return (
        <ChoiceChip
          key={name}
          isChosen={isOn}
          icon={Icon}
          onClick={() => onChange({ [`${name}_enabled`]: !isOn })}
          className="h-11 justify-start rounded-md max-sm:h-11"
        >
          {label}
          {isComing && <Soon className="ml-auto" />}
        </ChoiceChip>
      );
    })}
  </div>
);
