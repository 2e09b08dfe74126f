/*
 * Shows the keyboard shortcuts as a reference, grouped under small headings. It draws what the
 * groups array says and listens to no key itself, so a changed shortcut has to be entered here as
 * well as where the keys are handled. The component takes no props and keeps no state.
 */
import { Keyboard } from "lucide-react";
import { Fragment } from "react";
import { HelpSection } from "./help-section";

/** The signed-in frame handles these keys on every page. */
const groups: { label: string; shortcuts: { keys: string[]; description: string }[] }[] = [
  {
    label: "Navigation",
    shortcuts: [
      { keys: ["G", "D"], description: "Go to Dashboard" },
      { keys: ["G", "M"], description: "Go to Marketplace" },
      { keys: ["G", "S"], description: "Go to Settings" },
      { keys: ["G", "J"], description: "Go to Journal" },
    ],
  },
  {
    label: "Actions",
    shortcuts: [
      { keys: ["/"], description: "Focus search" },
      { keys: ["Esc"], description: "Close dialog / panel" },
      { keys: ["?"], description: "Show keyboard shortcuts" },
      { keys: ["N"], description: "New signal (providers)" },
    ],
  },
];

/**
 * A plus sign goes before each key but the first: G and D appear as "G + D", while a single "/"
 * stands alone. The key names are also the React keys within a shortcut, so a sequence that
 * repeats a key, such as G twice, would need another key for its Fragment. Descriptions play the
 * same part within a group.
 */
export const HelpShortcuts = () => (
  <HelpSection
    id="shortcuts"
    label="Keyboard shortcuts"
    icon={Keyboard}
    title="Keyboard Shortcuts"
    subtitle="Navigate faster with your keyboard"
  >
    {groups.map(({ label, shortcuts }) => (
      <div key={label} className="not-first:mt-4">
        <h3 className="text-10 font-semibold tracking-wider text-muted-foreground uppercase">{label}</h3>
        <ul className="mt-1 divide-y">
          {shortcuts.map(({ keys, description }) => (
            <li key={description} className="flex items-center justify-between gap-3 py-2 text-xs text-foreground">
              {description}
              <span className="flex items-center gap-1 text-muted-foreground">
                {keys.map((key, at) => (
                  <Fragment key={key}>
                    {at > 0 && "+"}
                    <kbd className="min-w-6 rounded-sm border bg-muted px-1.5 py-0.5 text-center font-mono text-10 font-medium text-foreground">
                      {key}
                    </kbd>
                  </Fragment>
                ))}
              </span>
            </li>
          ))}
        </ul>
      </div>
    ))}
  </HelpSection>
);
