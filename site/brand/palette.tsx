/*
 * Shows the brand's colours as a grid of swatches that can be copied. The data lives in one array,
 * and `ColorSwatch` does the drawing and copying.
 */
import { ColorSwatch } from "./color-swatch";

/**
 * The field names are the props of `ColorSwatch`, because each entry is spread into it. "Deep
 * Canvas" and "Surface" add `border` to their class: a swatch lies on a `bg-card` card, where a
 * block of that same colour would have no visible edge.
 */
const colors = [
  {
    name: "Signal Gold",
    token: "primary",
    hex: "#F5B800",
    hsl: "hsl(43, 96%, 56%)",
    description: "Our primary brand accent. Used for CTAs, active states, and key highlights.",
    colorClass: "bg-primary",
  },
  {
    name: "Deep Canvas",
    token: "background",
    hex: "#0B0E11",
    hsl: "hsl(220, 20%, 10%)",
    description: "The page background. Gives content a professional trading-floor feel.",
    colorClass: "border bg-background",
  },
  {
    name: "Surface",
    token: "card",
    hex: "#12151A",
    hsl: "hsl(220, 14%, 7%)",
    description: "Raised cards and panels. Subtle contrast against the canvas.",
    colorClass: "border bg-card",
  },
  {
    name: "Text Primary",
    token: "foreground",
    hex: "#EAECEF",
    hsl: "hsl(220, 10%, 92%)",
    description: "Body copy and headings.",
    colorClass: "bg-foreground",
  },
  {
    name: "Text Muted",
    token: "muted-foreground",
    hex: "#848E9C",
    hsl: "hsl(220, 10%, 60%)",
    description: "Secondary copy, captions, labels, and de-emphasized content.",
    colorClass: "bg-muted-foreground",
  },
  {
    name: "Border",
    token: "border",
    hex: "#2B3139",
    hsl: "hsl(220, 12%, 16%)",
    description: "Dividers, card outlines, and input borders.",
    colorClass: "bg-border",
  },
];

/**
 * `token` doubles as the React key, so each theme name may be listed only once.
 */
export const Palette = () => (
  <ul className="grid gap-4 sm:grid-cols-2 lg:grid-cols-3">
    {colors.map((color) => (
      <li key={color.token}>
        <ColorSwatch {...color} />
      </li>
    ))}
  </ul>
);
