/*
 * Lays out the public side of a provider: photo, name, bio and specializations. The texts and the
 * specializations live in the shared settings form and are bound by name. The photo isn't a form
 * field, so it comes in as a property and goes out through onPick. That is why onCancel has to
 * undo both, which the parent does.
 */
import { Plus } from "lucide-react";
import { Card } from "~/ui/card";
import { ChoiceChip } from "~/ui/choice-chip";
import { SettingsSection } from "~/ui/settings-section";
import { PhotoField } from "./photo-field";
import { FormField, LongTextField, TextField, useValue } from "./settings-fields";
import { providerSpecializations } from "./settings-schema";
import { TabFooter } from "./tab-footer";

interface ProfileTabProps {
  /**
   * The preview of a newly picked photo, or else the stored address.
   */
  picture: string | null;
  onPick: (file: File) => void;
  onCancel: () => void;
}

/** What followers see of a provider. */
export function ProfileTab({ picture, onPick, onCancel }: ProfileTabProps) {
  // Read here for the portrait and the counter. The portrait uses the trimmed name, or "P" if only
  // spaces are left. The counter takes the text as typed, so " Al " counts as 4 although the
  // schema saves 2 characters.
  const name = useValue("name");
  return (
    <Card className="divide-y">
      <SettingsSection title="Profile Photo" text="This photo will be displayed on your public profile">
        <PhotoField picture={picture} name={name.trim() || "P"} onPick={onPick} />
      </SettingsSection>
      <SettingsSection title="Basic Information" text="Update your display name and bio">
        <div className="mt-4 space-y-4">
          <TextField
            name="name"
            label="Display Name"
            placeholder="Your display name"
            maxLength={50}
            help={<span className="block text-right">{name.length}/50 characters</span>}
          />
          <LongTextField
            name="description"
            label="Bio"
            placeholder="Tell followers about your trading experience and strategy..."
            maxLength={500}
            unit="characters"
          />
        </div>
      </SettingsSection>
      <SettingsSection title="Specializations" text="Select the areas you specialize in (helps followers find you)">
        <FormField
          name="specializations"
          render={({ field: { value: chosen, onChange } }) => <Specializations chosen={chosen} onChange={onChange} />}
        />
      </SettingsSection>
      <TabFooter onCancel={onCancel} />
    </Card>
  );
}

interface SpecializationsProps {
  /**
   * May hold stored words that aren't offered as chips. They stay in the list through other clicks
   * and are part of the number selected.
   */
  chosen: string[];
  /**
   * Takes the whole new list, not the word clicked. From ["Forex", "Crypto"], a click on Forex
   * gives ["Crypto"], and another click gives ["Crypto", "Forex"].
   */
  onChange: (chosen: string[]) => void;
}

/** They keep the order in which they were chosen. */
const Specializations = ({ chosen, onChange }: SpecializationsProps) => (
  <>
    <div className="mt-4 flex flex-wrap gap-2">
      {providerSpecializations.map((name) => {
        // Compares exactly, upper and lower case included. It relies on storedSettings having
        // turned an older "forex" into "Forex".
        const isChosen = chosen.includes(name);
        return (
          <ChoiceChip
            key={name}
            isChosen={isChosen}
            icon={Plus}
            onClick={() => onChange(isChosen ? chosen.filter((other) => other !== name) : [...chosen, name])}
          >
            {name}
          </ChoiceChip>
        );
      })}
    </div>
    {chosen.length > 0 && <p className="mt-3 text-xs text-muted-foreground">{chosen.length} selected</p>}
  </>
);
