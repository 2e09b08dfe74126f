/*
 * Draws the marks of X and Facebook as inline SVG in the colour of the surrounding text. Both go
 * through one shared frame and differ only in their path.
 */
import type { ComponentProps } from "react";

/** Marks of other services, which the icon set leaves out. */
function Mark({ path, ...rest }: { path: string } & ComponentProps<"svg">) {
  // `rest` comes last, so a caller can set a class and can also override the defaults before it.
  // The paths are drawn for a box of 24 by 24.
  return (
    <svg viewBox="0 0 24 24" fill="currentColor" aria-hidden="true" {...rest}>
      <path d={path} />
    </svg>
  );
}

export const XMark = (props: ComponentProps<"svg">) => (
  <Mark
    path="M18.24 2.25h3.31l-7.23 8.26 8.5 11.24h-6.65l-5.21-6.82-5.97 6.82H1.68l7.73-8.84L1.25 2.25h6.83l4.71 6.23zm-1.16 17.52h1.83L7.08 4.13H5.12z"
    {...props}
  />
);

export const FacebookMark = (props: ComponentProps<"svg">) => (
  <Mark
    path="M14 13.5h2.5l1-4H14v-2c0-1.03 0-2 2-2h1.5V2.14C17.17 2.1 15.94 2 14.64 2 11.93 2 10 3.66 10 6.7v2.8H7v4h3V22h4z"
    {...props}
  />
);
