/*
 * Lists the notification sounds and the vibration as rows, with a button to try each one out where
 * there is something to try, and a switch where there is a preference to change. The rows are
 * plain data, built anew at each render from the current preferences, and one loop turns them into
 * markup. A flipped switch hands its one field to `updatePreferences`, and the preferences that
 * come back decide which buttons and switches stay usable.
 */
import { Bell, type LucideIcon, Play, TrendingUp, TriangleAlert, Vibrate, Volume2, VolumeX } from "lucide-react";
import { say } from "~/core/say";
import { useNotificationSound } from "~/feed/sound/use-notification-sound";
import { type SoundPreferences, useSoundPreferences } from "~/feed/sound/use-sound-preferences";
import { vibrateDevice } from "~/feed/sound/vibrate-device";
import { Button } from "~/ui/button";
import { SettingRow } from "~/ui/settings-section";
import { Soon } from "~/ui/soon";
import { Switch } from "~/ui/switch";

/**
 * One line of the list. `title` also serves as the React key and as the accessible name of the
 * switch, so two rows can't share one.
 */
interface SoundRow {
  icon: LucideIcon;
  title: string;
  text: string;
  /** The preference that this row switches. The urgent sound has none. */
  field?: keyof SoundPreferences;
  /** The preference without which nothing in this row can be heard or felt. */
  needs?: keyof SoundPreferences;
  /**
   * `title` is the button's tooltip and, where `label` is missing, its accessible name too.
   */
  test?: { title: string; label?: string; run: () => void };
  /** True for what can be tried and chosen already, but isn't heard or felt outside this page yet. */
  isComing?: boolean;
}

function testVibration(): void {
  // A falsy result is the only sign that the device did nothing. Without the message, the press
  // would seem to have no effect.
  if (!vibrateDevice([100, 50, 100])) say("info", "Vibration not supported on this device");
}

/** The device's own switches: they hold at once, without the save button. */
export function SoundSettings() {
  const { preferences, updatePreferences } = useSoundPreferences();
  const { playSound, playSignalAlert } = useNotificationSound();

  const rows: SoundRow[] = [
    {
      icon: preferences.soundEnabled ? Volume2 : VolumeX,
      title: "Enable Sound",
      text: "Master toggle for all sound notifications",
      field: "soundEnabled",
    },
    {
      icon: Bell,
      title: "New Signal Alerts",
      text: "Play sound when new signals arrive",
      field: "newSignalSound",
      needs: "soundEnabled",
      test: { title: "Test sound", label: "Test new signal alert sound", run: () => playSignalAlert(false) },
    },
    {
      icon: TriangleAlert,
      title: "High Priority Alerts",
      text: "Urgent sound for high-risk signals",
      needs: "soundEnabled",
      test: { title: "Test urgent sound", label: "Test high priority alert sound", run: () => playSignalAlert(true) },
      isComing: true,
    },
    {
      icon: TrendingUp,
      title: "Price Alert Sounds",
      text: "Play sound when price alerts trigger",
      field: "priceAlertSound",
      needs: "soundEnabled",
      test: { title: "Test price alert sound", run: () => playSound("notification") },
      isComing: true,
    },
    {
      icon: Vibrate,
      title: "Vibration Feedback",
      text: "Vibrate on mobile when signals arrive",
      field: "vibrationEnabled",
      needs: "vibrationEnabled",
      test: { title: "Test vibration", run: testVibration },
      isComing: true,
    },
  ];

  return (
    <ul className="mt-2 -mb-3 divide-y">
      {rows.map(({ icon, title, text, field, needs, test, isComing }) => {
        // With `soundEnabled` off, the row of new signals loses both its test button and its
        // switch. The master row has no `needs`, so it is never off. The vibration row needs its
        // own field: its test button goes when vibration is off, but `needs !== field` keeps the
        // switch usable, as it could never be turned on again otherwise.
        const isOff = needs !== undefined && !preferences[needs];
        return (
          <SettingRow key={title} {...{ icon, title, text }} badge={isComing && <Soon />}>
            {test && (
              <Button
                variant="outline"
                size="icon"
                title={test.title}
                aria-label={test.label ?? test.title}
                disabled={isOff}
                onClick={test.run}
              >
                <Play aria-hidden />
              </Button>
            )}
            {field ? (
              <Switch
                aria-label={title}
                checked={preferences[field]}
                disabled={isOff && needs !== field}
                onCheckedChange={(isOn) => updatePreferences({ [field]: isOn })}
              />
            ) : (
              <span className="w-9" />
            )}
          </SettingRow>
        );
      })}
    </ul>
  );
}
