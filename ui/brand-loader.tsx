/*
 * Shows the pulsing brand mark while something loads, at five sizes, with an optional caption. The
 * wrapper is a live status region that carries the accessible name, so the image itself is hidden
 * from screen readers. A smaller form without a caption and a bare mark for buttons complete it.
 */
import { cn } from "./cn";

/**
 * `mark` is in pixels, as a number, because it feeds both the box's inline style and the image's
 * width and height. `caption` is a class.
 */
const sizes = {
  xs: { mark: 16, caption: "text-10" },
  sm: { mark: 24, caption: "text-10" },
  md: { mark: 40, caption: "text-xs" },
  lg: { mark: 64, caption: "text-xs" },
  xl: { mark: 96, caption: "text-sm" },
};

type BrandLoaderProps = {
  size?: keyof typeof sizes;
  /** The caption; it also names the wait to screen readers when it isn't shown. */
  text?: string;
  /**
   * Hides only the visible caption; `text` still becomes the `aria-label`.
   */
  showText?: boolean;
  className?: string;
};

export function BrandLoader({ size = "md", text, showText = true, className }: BrandLoaderProps) {
  const { mark, caption } = sizes[size];
  // The glow is scaled by 1.3 and may spill over its box: at `md` it is 52px wide around a 40px
  // mark, 6px more on each side. An empty `text` counts as none, so the label falls back to
  // "Loading" and no caption is drawn.
  return (
    <div
      role="status"
      aria-label={text || "Loading"}
      className={cn("flex flex-col items-center justify-center gap-2.5", className)}
    >
      <div className="relative" style={{ width: mark, height: mark }}>
        <div className="absolute inset-0 scale-130 animate-[vornacle-glow-anim_2s_ease-in-out_infinite] rounded-full bg-primary/20 blur-md" />
        <img
          src="/vornacle-mark.png"
          alt=""
          aria-hidden
          width={mark}
          height={mark}
          className="relative size-full animate-[vornacle-pulse-anim_2s_ease-in-out_infinite] object-contain drop-shadow-[0_0_8px_hsl(var(--primary)/0.4)]"
        />
      </div>
      {showText && text && (
        <span
          className={cn(
            "animate-[vornacle-text-fade-anim_2s_ease-in-out_infinite] font-medium tracking-wide text-muted-foreground",
            caption,
          )}
        >
          {text}
        </span>
      )}
      <span className="sr-only">Loading</span>
    </div>
  );
}

/**
 * It passes no `text`, so its label is "Loading".
 */
export const BrandLoaderSmall = ({ className }: { className?: string }) => (
  <BrandLoader size="sm" showText={false} className={className} />
);

/** The mark alone, before a button's label while the button's action runs. */
export const BrandMarkPulse = ({ className }: { className?: string }) => (
  <img
    src="/vornacle-mark.png"
    alt=""
    aria-hidden
    width={16}
    height={16}
    className={cn(
      "size-4 shrink-0 animate-[vornacle-inline-pulse-anim_1.2s_ease-in-out_infinite] object-contain drop-shadow-[0_0_4px_hsl(var(--primary)/0.3)]",
      className,
    )}
  />
);
