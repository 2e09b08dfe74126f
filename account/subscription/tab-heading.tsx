/*
 * Heads a tab with its title, a line of text and a note that starts with what is free in bold.
 */
import { Soon } from "~/ui/soon";

interface TabHeadingProps {
  title: string;
  /**
   * Puts the `Soon` mark beside the title; when left out, there is none.
   */
  isComing?: boolean;
  text: string;
  /** What costs nothing, and what that means. */
  free: string;
  note: string;
}

export const TabHeading = ({ title, isComing, text, free, note }: TabHeadingProps) => (
  <header className="mb-4">
    <h2 className="text-base font-semibold text-foreground">
      {title} {isComing && <Soon className="ml-1" />}
    </h2>
    <p className="mt-0.5 text-sm text-muted-foreground">{text}</p>
    <p className="mt-1 text-xs text-muted-foreground">
      <strong className="font-semibold text-foreground">{free}</strong> -- {note}
    </p>
  </header>
);
