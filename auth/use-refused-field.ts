import { type RefObject, useEffect } from "react";

/** Whenever something is refused, the field in this area that shows why gets the focus. */
export function useRefusedField(area: RefObject<HTMLElement | null>, refusal: object | null): void {
  useEffect(() => {
    if (refusal) area.current?.querySelector<HTMLElement>("[data-refused]")?.focus();
  }, [area, refusal]);
}
