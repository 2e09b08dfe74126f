/*
 * Shows the detailed cookie choices as rows with a checkbox each. The form keeps no state: the
 * parent passes the current choices in, and each tick goes back to it through `onChange` before
 * the box changes. Saving and cancelling are left to the parent as well.
 */
import { useId } from "react";
import { Button } from "~/ui/button";
import { Checkbox } from "~/ui/checkbox";
import { useSafeTranslations } from "../translation";

/** Essential cookies are always on and no choice. */
export interface CookiePreferences {
  /**
   * Stored as JSON and read back by `mayCount`, which accepts nothing but `true` here. Under
   * another name, everyone with a "custom" answer would count as having refused.
   */
  analytics: boolean;
  marketing: boolean;
}

interface CookiePreferencesFormProps {
  preferences: CookiePreferences;
  /**
   * Receives the complete choices, not just the changed one. Ticking marketing on `{ analytics:
   * true, marketing: false }` passes `{ analytics: true, marketing: true }`.
   */
  onChange: (preferences: CookiePreferences) => void;
  /**
   * Gets no choices, since the parent already has the latest from `onChange`.
   */
  onSave: () => void;
  onCancel: () => void;
}

export function CookiePreferencesForm({ preferences, onChange, onSave, onCancel }: CookiePreferencesFormProps) {
  const text = useSafeTranslations("cookies");
  return (
    <>
      <div className="mt-3 space-y-3">
        <CookieRow
          title={text("essentialTitle", { defaultValue: "Essential Cookies" })}
          description={text("essentialText", {
            defaultValue: "Required for the website to function. Cannot be disabled.",
          })}
          checked
        />
        <CookieRow
          title={text("analyticsTitle", { defaultValue: "Analytics Cookies" })}
          description={text("analyticsText", {
            defaultValue: "Help us understand how you use our website to improve it.",
          })}
          checked={preferences.analytics}
          onChange={(analytics) => onChange({ ...preferences, analytics })}
        />
        <CookieRow
          title={text("marketingTitle", { defaultValue: "Marketing Cookies" })}
          description={text("marketingText", { defaultValue: "Used to deliver personalized advertisements." })}
          checked={preferences.marketing}
          onChange={(marketing) => onChange({ ...preferences, marketing })}
        />
      </div>
      <div className="mt-4 flex gap-2">
        <Button size="lg" className="flex-1" onClick={onSave}>
          {text("save", { defaultValue: "Save Preferences" })}
        </Button>
        <Button size="lg" variant="outline" onClick={onCancel}>
          {text("cancel", { defaultValue: "Cancel" })}
        </Button>
      </div>
    </>
  );
}

interface CookieRowProps {
  title: string;
  description: string;
  checked: boolean;
  /** Without it the row can't be changed. */
  onChange?: (checked: boolean) => void;
}

/**
 * The essential row passes `checked` without `onChange`, which disables its box and leaves it
 * ticked.
 */
function CookieRow({ title, description, checked, onChange }: CookieRowProps) {
  // Ties the label and the description to the box. It must differ between rows, or a click on one
  // label would reach another row's box.
  const id = useId();
  return (
    <div className="flex items-start gap-2.5">
      <Checkbox
        id={id}
        checked={checked}
        onCheckedChange={onChange}
        disabled={!onChange}
        aria-describedby={`${id}-text`}
        className="mt-px"
      />
      <div className="text-xs">
        <label htmlFor={id} className="font-medium">
          {title}
        </label>
        <p id={`${id}-text`} className="mt-0.5 text-muted-foreground">
          {description}
        </p>
      </div>
    </div>
  );
}
