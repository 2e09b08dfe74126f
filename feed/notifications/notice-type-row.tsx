/*
 * Draws the settings row for one type of notice, with either a switch for each channel or an
 * upgrade button, and the line of channel names used on narrow screens. Both walk the same channel
 * list in a grid of four columns, which keeps the names above their switches; a fifth channel
 * would need both grids changed. The row holds no state: it shows what the preferences say and
 * hands each flip up.
 */
import { ArrowUpRight, Lock } from "lucide-react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { SettingRow } from "~/ui/settings-section";
import { Switch } from "~/ui/switch";
import { channels } from "./channels";
import type { NoticeType } from "./notice-types";
import { type NotificationPreferences, noticeSwitch } from "./notification-preferences";

interface NoticeTypeRowProps {
  type: NoticeType;
  /**
   * Decided by the parent. A locked row has no switches, so it can't call onChange.
   */
  isLocked: boolean;
  preferences: NotificationPreferences;
  /**
   * Gets a single key made of type and channel: switching on mail for new signals hands over {
   * new_signals_email: true }.
   */
  onChange: (changes: NotificationPreferences) => void;
}

/** Names the switches below on narrow screens, where the rows have no room for it. */
export const ChannelNames = () => (
  <div
    aria-hidden
    className="sticky top-[calc(3rem+var(--top-inset))] z-10 mt-2 grid grid-cols-4 gap-2 border-b bg-card py-2 text-10 text-muted-foreground sm:hidden"
  >
    {channels.map(({ name, label, icon: Icon, isComing }) => (
      <span key={name} className="flex items-start gap-1">
        <Icon className="size-3.5 shrink-0" />
        <span>
          {label}
          {isComing && " (soon)"}
        </span>
      </span>
    ))}
  </div>
);

/** One type of notice with a switch for each channel. */
export function NoticeTypeRow({ type, isLocked, preferences, onChange }: NoticeTypeRowProps) {
  const router = useLocaleRouter();
  // A priority type keeps its badge once it is unlocked; only the lock in it goes away.
  const badge = type.isPriority && (
    <Badge variant="premium">
      {isLocked && <Lock aria-hidden className="size-2.5" />}
      TRADER+
    </Badge>
  );
  // On narrow screens an unlocked row stacks, which gives its switches the full width to line up
  // with ChannelNames. A locked row has one button and needs no such room.
  return (
    <SettingRow
      title={type.title}
      text={type.text}
      badge={badge}
      isLocked={isLocked}
      className={isLocked ? undefined : "max-sm:flex-col max-sm:items-stretch"}
    >
      {isLocked ? (
        <Button variant="outline" size="sm" onClick={() => router.push("/subscription?tab=platform")}>
          <ArrowUpRight aria-hidden />
          Upgrade
        </Button>
      ) : (
        <div className="grid shrink-0 grid-cols-4 gap-2 sm:gap-0">
          {channels.map(({ name, label, icon: Icon, isComing }) => {
            // With email_enabled off and new_signals_email on, the switch is disabled and shows
            // off. The stored choice isn't touched, so it shows on again once the channel is back.
            const { isOpen, isOn } = noticeSwitch(type.name, name, preferences);
            return (
              <div key={name} className="flex items-center gap-2 sm:w-18 sm:flex-col sm:gap-1.5">
                <Icon aria-hidden className="size-3.5 text-muted-foreground sm:hidden" />
                <span aria-hidden className="text-10 text-muted-foreground max-sm:hidden">
                  {label}
                  {isComing && " (soon)"}
                </span>
                <Switch
                  aria-label={`Toggle ${type.title} ${label}`}
                  checked={isOn}
                  disabled={!isOpen}
                  onCheckedChange={(next) => onChange({ [`${type.name}_${name}`]: next })}
                />
              </div>
            );
          })}
        </div>
      )}
    </SettingRow>
  );
}
