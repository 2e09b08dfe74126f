/*
 * Gives the settings cards a common frame and their labelled fields a common spacing.
 */
import type { ComponentProps, ReactNode } from "react";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { LabelledControl } from "~/ui/form/labelled-control";
import { SettingsSection } from "~/ui/settings-section";

interface SettingCardProps {
  /** The list of sections links to this. */
  id: string;
  title: string;
  text?: string;
  className?: string;
  children: ReactNode;
}

/**
 * The scroll margin leaves room above the card when the section list scrolls to it.
 */
export const SettingCard = ({ id, className, ...section }: SettingCardProps) => (
  <Card id={id} className={cn("min-w-0 scroll-mt-32", className)}>
    <SettingsSection {...section} />
  </Card>
);

/**
 * A `className` that is passed in replaces the margin, since the props are spread last.
 */
export const LabelledSetting = (props: ComponentProps<typeof LabelledControl>) => (
  <LabelledControl className="mt-4" {...props} />
);
