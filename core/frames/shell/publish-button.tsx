/*
 * Draws the button in two shapes: full width with its label or, when collapsed, a small square
 * with the plus sign alone, which then needs `aria-label` for its name.
 */
import { Plus } from "lucide-react";
import { useState } from "react";
import { Button } from "~/ui/button";

/** Opens the publish dialog from every page of the provider view. */
export function PublishButton({ label, collapsed }: { label: string; collapsed: boolean }) {
  const [, setOpen] = useState(false);
  return (
    <Button
      size={collapsed ? "icon" : "lg"}
      aria-label={collapsed ? "Create new signal" : undefined}
      onClick={() => setOpen(true)}
      className={collapsed ? "mx-auto size-9" : "w-full"}
    >
      <Plus aria-hidden />
      {!collapsed && label}
    </Button>
  );
}
