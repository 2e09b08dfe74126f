import type { LucideIcon } from "lucide-react";
import { Button, type ButtonProps } from "~/ui/button";

interface RowIconProps extends ButtonProps {
  icon: LucideIcon;
  /** What it does. */
  name: string;
  /** What it does that to, for screen readers. */
  of: string;
  /** The colour of a "yes" or a "no". */
  tone?: "buy" | "sell";
}

const tones = { buy: "border-buy/40 text-buy", sell: "border-sell/40 text-sell" };

/** One of several things that can be done with a row. */
export const RowIcon = ({ icon: Icon, name, of, tone, ...button }: RowIconProps) => (
  <Button
    variant={tone ? "outline" : "ghost"}
    size="icon"
    title={name}
    aria-label={`${name}: ${of}`}
    className={tone && tones[tone]}
    {...button}
  >
    <Icon aria-hidden />
  </Button>
);
