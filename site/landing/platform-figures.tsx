/*
 * Shows three large figures of the service and, below them, a row of short marks with icons. The
 * figures come in as props and are formatted here; labels, captions and marks are fixed texts.
 */
import { Headset, LockKeyhole, type LucideIcon, ShieldCheck, UserLock } from "lucide-react";
import type { Figures } from "~/site/built/figures";
import { grouped } from "~/ui/format/counts";
import { plainPercent } from "~/ui/format/percent";
import { LandingSection, SectionHead } from "./section";

/**
 * Each icon is the component itself, not a drawn element. The list below takes it under a
 * capitalised name, because JSX would read a lower-case one as an HTML tag.
 */
const marks: [icon: LucideIcon, name: string][] = [
  [LockKeyhole, "SSL Secured"],
  [ShieldCheck, "MyFXBook Verified"],
  [UserLock, "GDPR Compliant"],
  [Headset, "24/7 Support"],
];

/** The figures of the service when the site was built. */
export function PlatformFigures({ traders, signals, win_rate }: Figures) {
  // Each tile holds figure, label and caption in this order, which the markup below relies on. The
  // labels also serve as keys, so they must differ.
  const tiles = [
    [grouped(traders), "Active Traders", "Traders trust Vornacle"],
    [grouped(signals), "Signals Shared", "Verified trading signals"],
    [plainPercent(win_rate), "Avg Win Rate", "Top provider performance"],
  ];
  // The tiles are written from caption to figure and shown in reverse, so the figure stands on
  // top.
  return (
    <LandingSection headingId="figures-heading" isBand>
      <SectionHead
        id="figures-heading"
        badge="Market Leadership"
        title="Powering the Future of Signal Trading"
        text="Join the fastest-growing trading signals platform trusted by traders worldwide."
      />
      <dl className="mt-10 grid gap-8 sm:grid-cols-3 sm:divide-x">
        {tiles.map(([figure, label, caption]) => (
          <div key={label} className="flex flex-col-reverse justify-end sm:not-first:pl-8">
            <dd className="mt-0.5 text-sm text-muted-foreground">{caption}</dd>
            <dt className="mt-3 text-sm font-semibold">{label}</dt>
            <dd className="figure text-5xl font-bold tracking-tighter lg:text-6xl">{figure}</dd>
          </div>
        ))}
      </dl>
      <ul className="mt-10 flex flex-wrap gap-x-8 gap-y-3 border-t pt-6 text-sm text-muted-foreground">
        {marks.map(([Icon, name]) => (
          <li key={name} className="flex items-center gap-2">
            <Icon aria-hidden className="size-4" />
            {name}
          </li>
        ))}
      </ul>
    </LandingSection>
  );
}
