import { type ReactNode, useEffect } from "react";
import { followSystemTheme } from "./theme";

/** Keeps the page's theme in step with the choice and the system. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  useEffect(followSystemTheme, []);
  return children;
}
