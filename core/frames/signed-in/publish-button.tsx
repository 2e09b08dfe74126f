/*
 * Draws the button that runs `onClick`, full-width with its label or, when collapsed, as a small
 * square with an icon.
 */
import { Plus } from "lucide-react";
import { Button } from "~/ui/button";

interface PublishButtonProps {
  label: string;
  collapsed: boolean;
  onClick: () => void;
}

/** Opens the publish dialog from every page of the provider view. */
export function PublishButton({ label, collapsed, onClick }: PublishButtonProps) {
  // The icon is hidden from assistive technology, so the collapsed button needs an `aria-label`;
  // otherwise the visible label names it.
  return (
    <Button
      size={collapsed ? "icon" : "lg"}
      aria-label={collapsed ? "Create new signal" : undefined}
      onClick={onClick}
      className={collapsed ? "mx-auto size-9" : "w-full"}
    >
      <Plus aria-hidden />
      {!collapsed && label}
    </Button>
  );
}
