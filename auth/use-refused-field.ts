import { type RefObject, useEffect } from "react";

/** After each refusal, the focus goes to the field in `area` that shows the reason. */
export function useRefusedField(area: RefObject<HTMLElement | null>, refusal: object | null): void {
  useEffect(() => {
    if (refusal) area.current?.querySelector<HTMLElement>("[data-refused]")?.focus();
  }, [area, refusal]);
}
