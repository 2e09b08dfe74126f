/*
 * Shows whether a discount code or referral program is active, and lets an admin switch it. The
 * label, the colour and the value to store all derive from the row prop, so the button changes
 * only when the caller passes an updated row.
 */
import { useQueryClient } from "@tanstack/react-query";
import { decide } from "~/admin/decide";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";

interface ActiveButtonProps {
  table: "discount_codes" | "referral_programs";
  row: { id: string; is_active: boolean };
  /** What it switches, for screen readers. */
  of: string;
  done: string;
}

/** Switches a code or a program on and off. */
export function ActiveButton({ table, row: { id, is_active }, of, done }: ActiveButtonProps) {
  const client = useQueryClient();
  // The key holds the table and the id, which tells the mutations of different rows apart.
  const { mutate } = useSingleMutation({
    mutationKey: [table, id],
    // The value on screen is passed along with its opposite, so a press on "Deactivate" asks for
    // false.
    mutationFn: () => decide(table, { id, is_active }, { is_active: !is_active }, client),
    meta: { changes: [table], done, failed: "Failed to update it" },
  });
  const action = is_active ? "Deactivate" : "Activate";
  return (
    <Button
      variant="outline"
      size="sm"
      aria-label={`${action} ${of}`}
      className={is_active ? "text-sell" : "text-buy"}
      onClick={() => mutate()}
    >
      {action}
    </Button>
  );
}

export const ActiveBadge = ({ isActive }: { isActive: boolean }) => (
  <Badge variant={isActive ? "success" : "muted"}>{isActive ? "Active" : "Inactive"}</Badge>
);
